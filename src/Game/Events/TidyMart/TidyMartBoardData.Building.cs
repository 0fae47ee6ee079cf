/*
 * Makes new boards. Build reads one pattern per layer, front first, gives each letter a random
 * object id, gathers the rows of each shelf and then shuffles the shelves. BuildStuck skips the
 * patterns and deals full rows straight from the shuffled pool. One Random serves a whole build,
 * so changing the order of the draws changes the board that a given seed yields.
 */
namespace Orbolo.TidyMart;

// A stage's pattern fixes which goods are alike. Chance decides what they are, the order of the shelves, and the gaps in each row.
public sealed partial class TidyMartBoardData
{
    const string EmptyToken = "EMPTY";

    public static TidyMartBoardData Build(int stageNumber, Random? rng = null)
    {
        rng ??= NewRandom();
        var patterns = TidyMartStageConfig.GetStagePattern(stageNumber);
        var letterToObject = BuildLetterMapping(patterns, rng);
        var tokensByLayer = patterns.Select(SplitCells).ToList();
        var board = new TidyMartBoardData();
        // The first pattern sets the number of shelves. A later pattern with fewer cells counts as
        // EMPTY for the rest.
        for (var cellIdx = 0; cellIdx < tokensByLayer[0].Length; cellIdx++)
        {
            var cell = new TidyMartCell();
            foreach (var tokens in tokensByLayer)
                cell.layers.Add(BuildLayer(tokens.ElementAtOrDefault(cellIdx) ?? EmptyToken, letterToObject, rng));
            // Only rows at the back are dropped, up to the last one that holds a good.
            TrimTrailingEmptyLayers(cell);
            ValidateNoDuplicateKindAcrossLayers(cell, stageNumber, cellIdx);
            board.cells.Add(cell);
        }
        // Shuffled after the check above, so the cell index in its message is the place in the
        // pattern.
        board.cells.ShuffleInPlace(rng);
        return board;
    }

    /// <summary>For developers: a board without a move. None where the stage has fewer kinds than shelves.</summary>
    public static TidyMartBoardData? BuildStuck(int stageNumber, Random? rng = null)
    {
        var (cellCount, _, kindCount, _, _) = TidyMartStageConfig.GetStageMeta(stageNumber);
        if (kindCount < cellCount)
            return null;
        var pool = ShuffledPool(rng ?? NewRandom());
        var board = new TidyMartBoardData { cells = [.. Enumerable.Range(0, cellCount).Select(_ => new TidyMartCell())] };
        // With four shelves and goods a to d, the twelve goods split into abc, dab, cda and bcd.
        // All front slots are full, and each kind shows three times, as Rescue needs.
        AppendLayers(board, Thrice(pool[..cellCount]));
        // The kinds left over go into rows behind. When there are as many kinds as shelves, this
        // adds nothing.
        AppendLayers(board, Thrice(pool[cellCount..kindCount]));
        return board;

        // Repeats the whole list and not each good in turn, which would put three alike side by
        // side.
        static List<int> Thrice(List<int> goods) => [.. goods, .. goods, .. goods];
    }

    static Random NewRandom() => new(Rng.NewSeed());

    static List<int> ShuffledPool(Random rng)
    {
        var pool = Enumerable.Range(0, TidyMartStageConfig.ObjectPoolSize).ToList();
        pool.ShuffleInPlace(rng);
        return pool;
    }

    static Dictionary<char, int> BuildLetterMapping(string[] layerPatterns, Random rng)
    {
        var letters = layerPatterns.SelectMany(SplitCells).SelectMany(LettersOf).Distinct().ToList();
        var pool = ShuffledPool(rng);
        DebugWrapper.CheckAssert(pool.Count >= letters.Count,
            () => $"TidyMartBoardData.Build - 스테이지 종류 수({letters.Count})가 오브젝트 풀({pool.Count})을 초과");
        // Zip stops at the shorter list, so a letter beyond the pool would get no id and
        // BuildLayer would pass over it.
        return letters.Zip(pool).ToDictionary();
    }

    static string[] SplitCells(string layerPattern) => layerPattern.Split('/', StringSplitOptions.TrimEntries);

    /// <summary>
    /// EMPTY has to be caught first, or its own capitals would be read as goods. Characters other
    /// than A to Z are ignored.
    /// </summary>
    static IEnumerable<char> LettersOf(string token) =>
        token.Equals(EmptyToken, StringComparison.OrdinalIgnoreCase) ? [] : token.Where(char.IsAsciiLetterUpper);

    static TidyMartLayer BuildLayer(string token, Dictionary<char, int> letterToObject, Random rng)
    {
        var layer = TidyMartLayer.Of(LettersOf(token).Where(letterToObject.ContainsKey).Select(letter => letterToObject[letter]));
        // Of puts the gaps last, so this shuffle is what spreads them over the row.
        layer.slots.ShuffleInPlace(rng);
        return layer;
    }

    static void TrimTrailingEmptyLayers(TidyMartCell cell)
    {
        while (cell.layers is [.., { IsAllEmpty: true }])
            cell.layers.RemoveAt(cell.layers.Count - 1);
    }

    static void ValidateNoDuplicateKindAcrossLayers(TidyMartCell cell, int stageNumber, int cellIdx)
    {
        HashSet<int> seen = [];
        // Distinct within a row lets two alike stand side by side; only a kind that comes back in
        // another row of the shelf fails.
        foreach (var kind in cell.layers.SelectMany(layer => layer.slots.Distinct()).Where(kind => kind != Empty))
            DebugWrapper.CheckAssert(
                seen.Add(kind), () => $"TidyMartBoardData - Stage {stageNumber} cell {cellIdx}: 동일 칸 레이어 간 오브젝트 종류 중복");
    }

    static void AppendLayers(TidyMartBoardData board, List<int> objects)
    {
        // The index wraps round: with four shelves, the fifth row goes behind the first shelf's
        // front row.
        foreach (var (i, row) in objects.Chunk(SlotsPerCell).Index())
            board.cells[i % board.CellCount].layers.Add(TidyMartLayer.Of(row));
    }
}
