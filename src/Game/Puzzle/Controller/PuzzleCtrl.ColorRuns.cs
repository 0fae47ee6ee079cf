/*
 * Builds a board whose random colours form vertical runs. CreateBubblesWithRand copies the level's
 * entries into a context, then ProcessNormalColumns goes through the columns from right to left
 * and each from below, while ProcessRandomBubble carries the current run in the shared
 * ColorContext. ProcessMaxXColumn follows and colours the right column after its neighbours on the
 * grid. Covers are created last, from the dictionary that the earlier steps were given.
 */
namespace Orbolo;

// The other way to colour a board: column by column from below, in runs of one colour.
partial class PuzzleCtrl
{
    /// <summary>The random-assist table of the build that runs.</summary>
    List<Data.RandomAssistsInfo> runAssistTable = [];

    public bool CreateBubblesWithRand(DynamicDifficultyInfo ddInfo, OrderedDictionary<int, Data.Rizuzi> dynamicCovers,
        List<int> originalColors)
    {
        ZelqLogger.Log("PuzzleCtrl.CreateBubblesWithRand");
        var butterflyCells = GenerateButterfliesByLine(dynamicCovers);
        var ctx = BuildGenerationContext(dynamicCovers, originalColors);
        foreach (var cell in butterflyCells)
            if (ctx.BubblesOnLevel.TryGetValue(cell, out var bubble))
                bubble.Kind = BubbleType.Butterfly;
        // The columns read this table through CreateBubbleWithCover, so it has to be set before
        // they are processed.
        runAssistTable = GetAssistTable();

        var isBuilt = ProcessNormalColumns(ctx, ddInfo);
        // The right column picks colours from bubbles that already stand, so it must come second.
        // The operator doesn't short-circuit: this column is made even when the others failed.
        isBuilt &= ProcessMaxXColumn(ctx, ddInfo);
        GenerateCovers(dynamicCovers);
        foreach (var cover in dynamicCovers.Values)
            isBuilt &= grid.Create(cover, originalColors, ddInfo.ColorsOf(cover.y, originalColors), randomAssistsInfo: null,
                isReadyRandBubble: false);
        return isBuilt;
    }

    BubbleGenerationContext BuildGenerationContext(OrderedDictionary<int, Data.Rizuzi> dynamicCovers, List<int> originalColors)
    {
        var height = currentLevel.bubbles[^1].y;
        // The sections are lines at 30 and 60 percent of the height, cut to whole numbers: for
        // height 21 they are 6 and 12. The entries are copied because kinds and colours are
        // written into them, which must not reach the level's own data.
        return new()
        {
            StartHeight = height,
            MaxX = Coordinate.width - 1,
            Section1 = (int)(height * 0.3f),
            Section2 = (int)(height * 0.6f),
            OriginalColors = originalColors,
            DynamicCovers = dynamicCovers,
            BubblesOnLevel = currentLevel.bubbles.ToDictionary(bubble => new Cell(bubble.x, bubble.y), bubble => new Data.Rizuzi(bubble)),
            ColorContext = new(),
        };
    }

    bool ProcessNormalColumns(BubbleGenerationContext ctx, DynamicDifficultyInfo ddInfo)
    {
        for (var x = ctx.MaxX - 1; x >= 0; x--)
        {
            for (var y = ctx.StartHeight; y >= 0; y--)
            {
                if (y == ctx.StartHeight || y == ctx.Section2 || y == ctx.Section1)
                    ctx.ColorContext.Reset();
                // A gap is skipped without a reset, so a run may go on above it.
                if (!ctx.BubblesOnLevel.TryGetValue((x, y), out var bubble))
                    continue;

                var colors = ddInfo.ColorsOf(y, ctx.OriginalColors);
                RandomBubbleCalculator.SetSectionState(y, ctx.Section1, ctx.Section2, ref ctx.ColorContext);
                var isCreated = bubble.c == BubbleHandler.RandomColor
                    ? ProcessStatefulBubble(bubble, ddInfo, colors, ctx.DynamicCovers, ctx.ColorContext)
                    : CreateBubbleWithCover(bubble, new(ddInfo, colors, ctx.DynamicCovers, IsChangingRandColor: false, colors));
                if (!isCreated)
                    return false;
            }
        }
        return true;
    }

    bool ProcessStatefulBubble(Data.Rizuzi bubble, DynamicDifficultyInfo ddInfo, List<int> originalColors,
        OrderedDictionary<int, Data.Rizuzi> dynamicCovers, RandomColorContext context)
    {
        // With fewer than two colours there is nothing to choose, so the bubble keeps its random
        // mark and grid.Create is told not to change the colour.
        var isColored = originalColors.Count >= 2 && RandomBubbleCalculator.IsUsableRandomColorBubble(bubble.t);
        if (isColored)
        {
            // Equal start and reduce rates turn runs off for the section: the context is reset
            // before each coloured bubble, so each gets a fresh draw.
            var hasNoRuns =
                BubbleConstants.RandomBubbleStartRates[context.sectionId] == BubbleConstants.RandomBubbleReduceRates[context.sectionId];
            if (hasNoRuns || context.PrevBubbleData is { } previous && RandomBubbleCalculator.ComparePrevBubbleType(previous, bubble))
                context.Reset();
            bubble.c = ProcessRandomBubble(bubble, originalColors, context);
            context.PrevBubbleData = bubble;
        }
        return CreateBubbleWithCover(bubble, new(ddInfo, originalColors, dynamicCovers, isColored, originalColors));
    }

    [FailureValue(0)]
    int ProcessRandomBubble(Data.Rizuzi bubble, List<int> colorPool, RandomColorContext context)
    {
        var isSingle = bubble.Kind != BubbleType.Duo;
        // The first bubble of a run draws freely, the second repeats it without a draw, and from
        // the third on the rates decide.
        var color = context.CurrentCount switch
        {
            0 => RandomBubbleCalculator.GetRandomBubbleColor(colorPool, -1, isSingle),
            1 => context.CurrentColor,
            _ => RandomBubbleCalculator.GetRandomBubbleColorWithRate(colorPool, context, isSingle),
        };
        // A run that draws 4 has count 1, the repeated 4 makes it 2, and another 4 makes it 3. If
        // the third draw is 2 instead, the count is 1 again and the next bubble repeats 2. So a
        // run is at least two long unless a reset cuts it.
        context.CurrentCount = context.CurrentCount > 0 && color == context.CurrentColor ? context.CurrentCount + 1 : 1;
        context.CurrentColor = color;
        return color;
    }

    /// <summary>The right column only exists on even lines, so it has no runs of its own.</summary>
    bool ProcessMaxXColumn(BubbleGenerationContext ctx, DynamicDifficultyInfo ddInfo)
    {
        for (var y = ctx.StartHeight; y >= 0; y--)
            if (ctx.BubblesOnLevel.TryGetValue((ctx.MaxX, y), out var bubble)
                && !ProcessMaxXBubble(bubble, ddInfo, ddInfo.ColorsOf(y, ctx.OriginalColors), ctx.DynamicCovers))
                return false;
        return true;
    }

    bool ProcessMaxXBubble(Data.Rizuzi bubble, DynamicDifficultyInfo ddInfo, List<int> originalColors,
        OrderedDictionary<int, Data.Rizuzi> dynamicCovers)
    {
        var isColored = bubble.c == BubbleHandler.RandomColor && originalColors.Count >= 2
            && RandomBubbleCalculator.IsUsableRandomColorBubble(bubble.t);
        if (isColored)
        {
            var isDuo = bubble.Kind == BubbleType.Duo;
            // Duo bubbles copy duo neighbours, and others copy normal neighbours that aren't duo.
            // The draw is over neighbours, not colours: with 3, 3 and 5 around it, 3 has two
            // chances in three. Without such a neighbour the colour comes from the line's pool.
            var alike = grid.GetNeighborBubbles(bubble.x, bubble.y).FindAll(neighbor =>
                isDuo
                ? IsDuoBubble(neighbor.bubbleInfo)
                : neighbor.bubbleInfo.Kind == BubbleType.Normal && !IsDuoBubble(neighbor.bubbleInfo));
            bubble.c = alike.Count > 0
                ? alike[Rng.Range(0, alike.Count)].bubbleInfo.c
                : RandomBubbleCalculator.GetRandomBubbleColor(originalColors, -1, !isDuo);
        }
        return CreateBubbleWithCover(bubble, new(ddInfo, originalColors, dynamicCovers, isColored, originalColors));
    }

    bool CreateBubbleWithCover(Data.Rizuzi bubble, BubbleCreationContext context) =>
        grid.Create(bubble, context.OriginalColors, context.AvailableColors, runAssistTable, context.IsChangingRandColor);
}
