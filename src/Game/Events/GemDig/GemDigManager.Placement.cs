/*
 * Gives a case's gems their places, either wholly by chance or around the player's first tap. Both
 * ways hand a row-by-row array of taken tiles to TryPlaceAllMinerals, which sorts the gems and
 * starts the recursive search. The search writes the places straight into the gem objects of
 * UserData.minerals, so nothing has to be copied back.
 */
namespace Orbolo;

// Hides the gems: the largest first, each at a place by chance, going back where the rest doesn't fit.
public sealed partial class GemDigManager
{
    static GemDigMineralData[] UnplacedMinerals(CaseData caseData) =>
        [.. caseData.Minerals.Select(spec => new GemDigMineralData { width = spec.Width, height = spec.Height })];

    /// <summary>
    /// Sorting makes a new list of the same objects, so UserData.minerals keeps the order of the
    /// case, which the suitcase slots go by.
    /// </summary>
    static bool TryPlaceAllMinerals(IEnumerable<GemDigMineralData> minerals, CaseData caseData, bool[] occupied) =>
        SolvePlacementRecursive([.. minerals.OrderByDescending(mineral => mineral.TileCount)], 0, caseData, occupied);

    /// <summary>
    /// True leaves the gems placed and their tiles marked. False leaves occupied as it was on
    /// entry, though a gem may keep the last start it was tried at.
    /// </summary>
    [NonTryCatchable]
    static bool SolvePlacementRecursive(List<GemDigMineralData> minerals, int mineralIndex, CaseData caseData, bool[] occupied)
    {
        if (mineralIndex >= minerals.Count)
            return true;
        var mineral = minerals[mineralIndex];
        List<(int Row, int Col)> places = [];
        // The last start still keeps the gem on the board: a gem 2 wide on 5 columns starts at 0
        // to 3. A gem larger than the board gets no places, and the call returns false.
        for (var row = 0; row <= caseData.BoardRows - mineral.height; row++)
        {
            for (var col = 0; col <= caseData.BoardCols - mineral.width; col++)
            {
                if (!IsAreaOccupied(row, col, mineral.height, mineral.width, occupied, caseData.BoardCols))
                    places.Add((row, col));
            }
        }
        // A Fisher-Yates shuffle, so that the first place that works is a random one. The upper
        // bound is exclusive, so last + 1 lets a place stay where it is.
        for (var last = places.Count - 1; last > 0; last--)
        {
            var other = Rng.Range(0, last + 1);
            (places[last], places[other]) = (places[other], places[last]);
        }

        foreach (var place in places)
        {
            (mineral.startRow, mineral.startCol) = place;
            OccupyTiles(mineral, occupied, caseData.BoardCols);
            if (SolvePlacementRecursive(minerals, mineralIndex + 1, caseData, occupied))
                return true;
            // Freed before the next place is tried, or this gem would block tiles it no longer
            // covers.
            UnoccupyTiles(mineral, occupied, caseData.BoardCols);
        }
        return false;
    }

    [NonTryCatchable]
    static bool IsAreaOccupied(int startRow, int startCol, int rows, int cols, bool[] occupied, int boardCols)
    {
        for (var row = startRow; row < startRow + rows; row++)
        {
            if (Array.IndexOf(occupied, true, row * boardCols + startCol, cols) >= 0)
                return true;
        }
        return false;
    }

    static void OccupyTiles(GemDigMineralData mineral, bool[] occupied, int boardCols) => MarkTiles(mineral, occupied, boardCols, true);

    static void UnoccupyTiles(GemDigMineralData mineral, bool[] occupied, int boardCols) => MarkTiles(mineral, occupied, boardCols, false);

    static void MarkTiles(GemDigMineralData mineral, bool[] occupied, int boardCols, bool isOccupied)
    {
        for (var row = mineral.startRow; row < mineral.startRow + mineral.height; row++)
            Array.Fill(occupied, isOccupied, row * boardCols + mineral.startCol, mineral.width);
    }

    void PlaceRandomMinerals(CaseData caseData)
    {
        UserData.minerals = UnplacedMinerals(caseData);
        if (!TryPlaceAllMinerals(UserData.minerals, caseData, new bool[caseData.TileCount]))
        {
            DebugWrapper.LogError($"GemDigManager.PlaceRandomMinerals - Failed to place all minerals for case {UserData.currentStageCase}. "
                + "The board might be too small or the minerals too large/many.");
        }
    }

    void PlaceMineralsWithGuarantee(int firstTapRow, int firstTapCol)
    {
        var caseData = CurrentCase;
        var minerals = UserData.minerals!;
        // Case 1 takes the first gem, the one ShowMineralView raises while the tutorial digs.
        var hit = minerals[UserData.currentStageCase == 1 ? 0 : Rng.Range(0, minerals.Length)];
        // Pulled back from the edge so that the gem fits and still covers the tap: with 5 columns,
        // a width of 2 and a tap in column 4, it starts at 3 and covers 3 and 4.
        hit.startRow = Math.Min(firstTapRow, caseData.BoardRows - hit.height);
        hit.startCol = Math.Min(firstTapCol, caseData.BoardCols - hit.width);
        var occupied = new bool[caseData.TileCount];
        OccupyTiles(hit, occupied, caseData.BoardCols);
        if (!TryPlaceAllMinerals(minerals.Where(mineral => mineral != hit), caseData, occupied))
        {
            DebugWrapper.LogError(
                "GemDigManager.PlaceMineralsWithGuarantee - Failed to place remaining minerals after guaranteeing first tap. "
                + $"Check case configuration for case {UserData.currentStageCase}.");
        }
    }
}
