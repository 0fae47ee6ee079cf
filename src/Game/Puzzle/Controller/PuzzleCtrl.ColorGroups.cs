/*
 * Recolours random bubbles so that clusters form. SetArrangeInGroup cuts the lines into bands,
 * AddColorGroupdDictionary files the cells that may change under their band, and once the bubbles
 * stand on the grid GenerateColorGroup draws seeds from those lists and lets
 * ChangeBubblesWithGroup grow a cluster round each. The number of clusters, their size and how
 * surely they take the seed's colour come from colorPriorityCalculator, by band. The calls need
 * this order, since the later ones read the dictionaries and the grid that the earlier ones fill.
 */
namespace Orbolo;

// Random colours that gather in clusters. The board is cut into bands, and each has its own clusters.
partial class PuzzleCtrl
{
    /// <summary>Bands of a board.</summary>
    internal int divCount = 5;
    internal int minY;
    internal int maxY;
    internal int totalHeight;

    /// <summary>The first and the last line of each band.</summary>
    internal readonly Dictionary<int, (int Start, int End)> arrangeWithGroup = [];

    /// <summary>The cells of each band from which a cluster may still grow.</summary>
    internal readonly Dictionary<int, List<Cell>> colorGroupDictionary = [];

    [Bound(Optional = true)] internal ColorGroupPriorityCalculator? colorPriorityCalculator;
    [Bound(Optional = true)] internal ColorGroupGizmoLogger? colorGroupLogger;
    internal bool isAvailableColorGroup;

    public ColorGroupPriorityCalculator? ColorCalculator => colorPriorityCalculator;

    public ZelqResult SetArrangeInGroup()
    {
        // The level's entries must not be empty and must be sorted by line, as the first and the
        // last one give the range.
        minY = currentLevel.bubbles[0].y;
        maxY = currentLevel.bubbles[^1].y;
        totalHeight = maxY + 1 - minY;
        arrangeWithGroup.Clear();
        colorGroupDictionary.Clear();
        var bandHeight = totalHeight / divCount;
        for (var band = 0; band < divCount; band++)
        {
            var start = minY + band * bandHeight;
            arrangeWithGroup[band] = (start, band == divCount - 1 ? maxY : start + bandHeight - 1);
        }
        return ZelqResult.Success;
    }

    /// <summary>Fails for a cell without a random colour.</summary>
    public ZelqResult AddColorGroupdDictionary(Data.Rizuzi bubble, Dictionary<Cell, Data.Rizuzi> bubbleDataMap)
    {
        var point = new Cell(bubble.x, bubble.y);
        for (var band = 0; band < divCount; band++)
        {
            var (start, end) = arrangeWithGroup[band];
            if (bubble.y < start || bubble.y > end)
                continue;
            // Bands don't overlap, so no later one could take the cell and the search ends here.
            if (!IsAvailableChangeColorGroup(point, bubbleDataMap))
                break;
            if (!colorGroupDictionary.TryGetValue(band, out var cells))
                colorGroupDictionary[band] = cells = [];
            cells.Add(point);
            return ZelqResult.Success;
        }
        return ZelqResult.Failure;
    }

    /// <summary>
    /// The cell is judged by its entry in the map, not by the bubble on the grid. A point without
    /// an entry, such as a neighbour outside the level's cells, is refused.
    /// </summary>
    public bool IsAvailableChangeColorGroup(Cell point, Dictionary<Cell, Data.Rizuzi> bubbleDataMap) =>
        bubbleDataMap.TryGetValue(point, out var bubble) && bubble.c == BubbleHandler.RandomColor && bubble.Kind is
            BubbleType.Normal or BubbleType.GhostEnable or BubbleType.GhostDisable or BubbleType.Jar
            or BubbleType.Plus or BubbleType.Minus or BubbleType.Paint or BubbleType.Butterfly;

    public ZelqResult GenerateColorGroup(DynamicDifficultyInfo ddInfo, Dictionary<Cell, Data.Rizuzi> bubbleDataMap)
    {
        // This gives the calculator its data for the level and fails when there is no calculator,
        // which is why the code below may use it without a check.
        if (RecalculateColorGroup(DynamicDifficultyManager.GetCurrentDifficultyCoefficient(currentLevel)).HasError())
            return ZelqResult.Failure;

        for (var band = 0; band < divCount; band++)
        {
            if (!colorGroupDictionary.TryGetValue(band, out var cells))
                continue;
            // Growing a cluster also takes cells from the list, so a band can run out of seeds
            // before it has all its clusters.
            for (var count = colorPriorityCalculator!.GetCountDataWithAreaNumber(band); count > 0 && cells.Count > 0; count--)
            {
                var seed = cells[Rng.Range(0, cells.Count)];
                cells.Remove(seed);
                ChangeBubblesWithGroup(band, seed.X, seed.Y, ddInfo.applyY, currentLevel.boardCondition.color,
                    [.. ddInfo.reducedColors], bubbleDataMap);
            }
        }
        return ZelqResult.Success;
    }

    /// <summary>Grows one cluster: the cells around it take its colour, or surely another one.</summary>
    public ZelqResult ChangeBubblesWithGroup(int groupIndex, int posX, int posY, int applY,
        int[] originColors, int[] reduceColors, Dictionary<Cell, Data.Rizuzi> bubbleDataMap)
    {
        var seed = new Cell(posX, posY);
        var rate = colorPriorityCalculator!.GetRateDataWithAreaNumber(groupIndex);
        var targetColor = grid.Get(seed)!.bubbleInfo.c;
        foreach (var point in Coordinate.GetNeighborsByCount(seed, colorPriorityCalculator.GetArrangeDataWithAreaNumber(groupIndex)))
        {
            if (point == seed || !IsAvailableChangeColorGroup(point, bubbleDataMap) || grid.Get(point).Live() is not { } bubble)
                continue;

            // A cluster that reaches down into the lines that lack its colour must not bring it there.
            var colors = point.Y > applY ? reduceColors : originColors;
            // The rate is in thousandths: 700 keeps the seed's colour in 700 of 1000 draws, 0 in
            // none. A colour that the line's pool lacks is refused whatever the rate.
            bubble.bubbleInfo.c = rate >= Rng.Range(1, 1001) && colors.Contains(targetColor)
                ? targetColor
                : DrawOtherColor(colors, targetColor);
            bubble.SetData(bubble.bubbleInfo, BubbleState.Stay, isSuper: false, isShooter: false);
            if (grid.GetCover(point).Live() is { } cover && IsRemoteCover(cover.bubbleInfo.t))
                cover.SetThunder();
            // The cell can't become a seed of this band any more. A cell across the band's edge
            // isn't in this list, so it stays a candidate in its own band.
            colorGroupDictionary[groupIndex].Remove(point);
        }
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static int DrawOtherColor(int[] colors, int except)
    {
        // From 1, 2 and 5 without 2 this draws 1 or 5. When nothing else is left the excluded
        // colour itself comes back, so there is no draw from an empty array.
        var others = colors.Where(color => color != except).ToArray();
        return others.Length > 0 ? others[Rng.Range(0, others.Length)] : except;
    }

    /// <summary>Works the clusters out anew for some difficulty. The board stays as it is.</summary>
    public ZelqResult RecalculateColorGroup(int difficultyIndex)
    {
        if (colorPriorityCalculator == null || currentLevel is null)
            return ZelqResult.Failure;
        return colorPriorityCalculator.SetData(
            currentLevel.boardCondition.color.Length, (int)currentLevel.difficultyType,
            totalHeight, currentLevel.bubbles.Count, currentLevel.levelNumber, difficultyIndex);
    }
}
