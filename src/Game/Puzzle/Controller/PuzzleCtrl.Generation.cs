/*
 * Builds the board of the current level, either from a saved snapshot or from the level's entries.
 * GenerateBoard clears what the last level left, prepares difficulty, covers and colours, and lets
 * CreateBubbles choose between the snapshot, the runs by column and the base way with optional
 * colour clusters. CreateSeasonalTokens belongs after it, because it relies on isRestoringBoard,
 * which GenerateBoard sets.
 */
namespace Orbolo;

// Building the board of a level.
partial class PuzzleCtrl
{
    /// <summary>After every build.</summary>
    public static event Action? OnBoardGenerated;

    public bool GenerateBoard()
    {
        ZelqLogger.Log("PuzzleCtrl.GenerateBoard");
        InitClearBubbles();
        grid.Init();
        var ddInfo = GetDynamicDifficultyInfo();
        var dynamicCovers = CopyCovers(currentLevel);
        var originalColors = new List<int>(currentLevel.boardCondition.color);
        // Two entries for the same cell would make ToDictionary throw, so a level may have one
        // bubble per cell.
        var bubbleDataMap = currentLevel.bubbles.ToDictionary(bubble => new Cell(bubble.x, bubble.y));

        pendingCheckpoint = PlaySessionLifecycle.None;
        // This must be read before CreateBubbles, which clears RestoreContext.
        isRestoringBoard = RestoreContext is not null;
        var isBuilt = CreateBubbles(ddInfo, dynamicCovers, originalColors, bubbleDataMap);
        OnBoardGenerated?.Invoke();
        return isBuilt;
    }

    bool CreateBubbles(DynamicDifficultyInfo ddInfo, OrderedDictionary<int, Data.Rizuzi> dynamicCovers,
        List<int> originalColors, Dictionary<Cell, Data.Rizuzi> bubbleDataMap)
    {
        if (RestoreContext is { } snapshot)
        {
            // Cleared before use, so a snapshot serves for one build and the next start takes the
            // level's entries again.
            RestoreContext = null;
            return CreateBubblesFromSnapshot(snapshot);
        }
        if (BubbleConstants.IsApplyCreateRandBubble || PlayerInfo.Prefix == DataSetHelper.ExpandSet)
            return CreateBubblesWithRand(ddInfo, dynamicCovers, originalColors);

        // The flag must be set before the bubbles are made, since CreateBubblesOnBase collects the
        // cluster cells by it. The clusters themselves come afterwards, as they recolour bubbles
        // on the grid. If they fail, the result of the build stays the same.
        isAvailableColorGroup = BubbleConstants.IsApplyColorGroupBubble || originalColors.Count >= 2;
        var isBuilt = CreateBubblesOnBase(ddInfo, dynamicCovers, originalColors, bubbleDataMap);
        if (isAvailableColorGroup)
            GenerateColorGroup(ddInfo, bubbleDataMap);
        return isBuilt;
    }

    /// <summary>Makes the bubbles from the level's entries. One that fails doesn't keep the others from being made.</summary>
    bool CreateBubblesOnBase(DynamicDifficultyInfo ddInfo, OrderedDictionary<int, Data.Rizuzi> dynamicCovers,
        List<int> originalColors, Dictionary<Cell, Data.Rizuzi> bubbleDataMap)
    {
        // The bands have to exist before the loop, because AddColorGroupdDictionary looks up every
        // band it tries.
        if (isAvailableColorGroup || BubbleConstants.IsApplyColorGroupBubbleWithGizmo)
            SetArrangeInGroup();
        var assistTable = GetAssistTable();
        var butterflyCells = GenerateButterfliesByLine(dynamicCovers);

        var isBuilt = true;
        for (var i = currentLevel.bubbles.Count - 1; i >= 0; i--)
        {
            var bubble = currentLevel.bubbles[i];
            // The kind is changed on a copy, so the level's entry keeps its own for the next
            // start.
            if (butterflyCells.Contains((bubble.x, bubble.y)))
                bubble = new(bubble) { Kind = BubbleType.Butterfly };
            if (isAvailableColorGroup)
                AddColorGroupdDictionary(bubble, bubbleDataMap);

            var colors = ddInfo.ColorsOf(bubble.y, originalColors);
            // A morph bubble gets the line's colours in both places, so it isn't offered those
            // that the difficulty took from its line.
            isBuilt &= grid.Create(bubble, bubble.Kind == BubbleType.Morph ? colors : originalColors, colors, assistTable,
                isReadyRandBubble: false);
        }

        // This has to come before the loop, so that covers it adds to the dictionary are created
        // too.
        GenerateCovers(dynamicCovers);
        foreach (var cover in dynamicCovers.Values)
            grid.Create(cover, originalColors, ddInfo.reducedColors, randomAssistsInfo: null, isReadyRandBubble: false);
        return isBuilt;
    }

    void GenerateCovers(OrderedDictionary<int, Data.Rizuzi> dynamicCovers)
    {
        GenerateSparksByLine(dynamicCovers, currentLevel.sparkLineGroupSize, currentLevel.sparksPerGroup);
        GenerateColorSplashByLine(dynamicCovers, currentLevel.colorSplashLineGroupSize, currentLevel.colorSplashesPerGroup);
    }

    /// <summary>A copy, since the level's own weights are needed again at the next start.</summary>
    List<Data.RandomAssistsInfo> GetAssistTable()
    {
        var table = (currentLevel.randomAssistsInfo ?? [])
            .ConvertAll(assist => new Data.RandomAssistsInfo(assist.type, assist.probability));
        CalculateRandomAssistsProbability(table);
        return table;
    }

    /// <summary>Turns weights into rising limits in percent.</summary>
    public static ZelqResult CalculateRandomAssistsProbability(List<Data.RandomAssistsInfo>? randomAssistsInfo)
    {
        // CheckAssert returns true when the condition does not hold, so a missing table ends here.
        if (DebugWrapper.CheckAssert(randomAssistsInfo is not null, () => "CalculateRandomAssistsProbability::randomAssistsInfo is null"))
            return ZelqResult.Failure;

        // As a float the sum keeps the shares below from being cut to 0 or 1. Weights 1, 1 and 2
        // become the limits 25, 50 and 100, while 1, 1 and 1 become 33, 66 and 99, as each share
        // loses its fraction. If the sum is 0 the division is skipped and the limits are 0.
        float weightSum = randomAssistsInfo.Sum(assist => assist.probability);
        var limit = 0;
        foreach (var assist in randomAssistsInfo)
        {
            if (weightSum > 0)
                limit += (int)(assist.probability / weightSum * 100);
            assist.probability = limit;
        }
        return ZelqResult.Success;
    }

    /// <summary>Gives back what is left of the last level's clear bonus.</summary>
    public ZelqResult InitClearBubbles()
    {
        // The bubbles go back to the pool before the list is emptied, since afterwards nothing
        // here would know them.
        foreach (var bubble in clearBubbles)
            BubblePoolManager.Instance.Abandon(bubble);
        clearBubbles.Clear();
        collectOrangePosList.Clear();
        return ZelqResult.Success;
    }

    /// <summary>A restored board has its tokens already.</summary>
    public ZelqResult CreateSeasonalTokens()
    {
        ZelqLogger.Log("PuzzleCtrl.CreateSeasonalTokens");
        if (isRestoringBoard)
        {
            // The flag is used up here, so a further call without a new restore goes on to create
            // tokens.
            isRestoringBoard = false;
            return ZelqResult.Success;
        }
        // Tokens need the stable state, and a board that a solver plays gets none; both cases
        // count as success.
        if (VantrelRushHelper.curState != VantrelRushHelper.State.Stable || isSolverRunning || SolverManager.Instance.IsActive)
            return ZelqResult.Success;

        // The handler is made at the first need and kept for the levels that follow.
        seasonalCollectHandler ??= new(this);
        return seasonalCollectHandler.CreateIcons(GameMode, currentLevel.levelNumber,
            UserLevelData.GetReTryCount(currentLevel.levelNumber), tryCount);
    }
}
