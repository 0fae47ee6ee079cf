/*
 * Adds collected event tokens to the totals and shows them on the board. The public methods turn
 * counts and places into CollectInfo records through CreateOrangeCollectObjects and
 * CreateSeasonalCollectObjects, and these raise the event totals while they build the records.
 * CreateCollectObjectsFromInfos then takes pooled objects, places them with GetAdjustedPosition
 * and starts them. Records must therefore be built once for each collection, or the tokens count
 * twice.
 */
namespace Orbolo;

// Tokens that events collect during a level, shown as "+3" where they were.
partial class PuzzleCtrl
{
    const float CollectSpacing = 1.2f;
    /// <summary>
    /// Least distance from the centre of an outer object to minX or maxX.
    /// </summary>
    const float CollectMargin = 0.6f;

    /// <summary>Shows what a phase of the turn collected: one object for each event, at its first place.</summary>
    public ZelqResult CreateAllCollectObjects()
    {
        if (collectOrangePosList.Count == 0 && collectSeasonalList.Count == 0)
            return ZelqResult.Success;
        var infos = new List<CollectInfo>();
        // Each entry stands for one token, so the length of the list is the count and its first
        // entry the place.
        if (collectOrangePosList.Count > 0)
            infos.AddRange(CreateOrangeCollectObjects(collectOrangePosList[0], collectOrangePosList.Count));
        if (collectSeasonalList.Count > 0)
            infos.AddRange(CreateSeasonalCollectObjects(collectSeasonalList[0], collectSeasonalList.Count));
        // Emptied once counted, or the next phase would count the same tokens again.
        collectOrangePosList.Clear();
        collectSeasonalList.Clear();
        return infos.Count > 0 ? CreateCollectObjectsFromInfos(infos) : ZelqResult.Success;
    }

    /// <summary>The same for what fell. Always false: one group for each fall.</summary>
    public bool ShowDropCollectObject(int orangeDropCount, int seasonalDropCount, Vector3 spawnPos)
    {
        // A count of 0 gives an empty list, so a fall without tokens shows nothing.
        List<CollectInfo> infos = [.. CreateOrangeCollectObjects(spawnPos, orangeDropCount),
            .. CreateSeasonalCollectObjects(spawnPos, seasonalDropCount)];
        if (infos.Count > 0)
            CreateCollectObjectsFromInfos(infos);
        return false;
    }

    /// <summary>A booster took the place of a bubble with a token.</summary>
    public ZelqResult CheckToGetSeasonlIcon(Transform targetPos)
    {
        CreateCollectObjectsFromInfos(CreateSeasonalCollectObjects(targetPos.Position, 1));
        VantrelRushHelper.SetTryLevelHistory(currentLevel.levelNumber);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Adds the tokens to the event at once, before anything shows: 3 tokens at a multiplier of 2
    /// add 6 and show as 6. If no object can be had from the pool later, the count still stands.
    /// </summary>
    [FailureValue(Neutral.Empty)]
    List<CollectInfo> CreateOrangeCollectObjects(Vector3 spawnPos, int orangeCount)
    {
        if (orangeCount <= 0)
            return [];
        var count = orangeCount * CurRewardMultiplier;
        CollectEventManager.Instance.CollectCountInGame += count;
        // Read here and captured, so that look and speed follow the state at the time of counting.
        var isSpark = CollectEventManager.Instance.ShouldCountSparkBubble;
        return [new(spawnPos, count, (shown, number) =>
        {
            if (isSpark)
                shown.SpriteChange(CollectEventObject.SparkCode);
            else
                shown.SpriteChange((int)BubbleColor.Orange, 0);
            shown.Play(number, isSpark ? 0.5f : 0.75f, null).Forget();
        }, CollectType.Orange)];
    }

    /// <summary>
    /// Works like the orange one, but adds to SeasonalTokenCount and leaves the look to the season.
    /// </summary>
    [FailureValue(Neutral.Empty)]
    List<CollectInfo> CreateSeasonalCollectObjects(Vector3 spawnPos, int seasonalCollectCount)
    {
        if (seasonalCollectCount <= 0)
            return [];
        var count = seasonalCollectCount * CurRewardMultiplier;
        VantrelRushHelper.SeasonalTokenCount += count;
        return [new(spawnPos, count, static (shown, number) =>
        {
            shown.SpriteChangeWithSeason();
            shown.Play(number, 0.75f, null).Forget();
        }, CollectType.Seasonal)];
    }

    /// <summary>
    /// An empty list is a Failure here, which is why callers test for it first or pass a count of
    /// 1.
    /// </summary>
    ZelqResult CreateCollectObjectsFromInfos(List<CollectInfo> collectInfos)
    {
        if (collectInfos.Count == 0)
            return ZelqResult.Failure;
        // Objects at equal positions share a row, ordered by CollectType: Orange (0) stands left
        // of Seasonal (2).
        foreach (var place in collectInfos.GroupBy(static info => info.Position))
        {
            var all = place.OrderBy(static info => info.Type).ToList();
            for (var i = 0; i < all.Count; i++)
            {
                var taken = PoolWrapper.GetItem<CollectEventObject>("CollectEventObject", effectContainer);
                // Without an object the place in the row stays empty, as i and all.Count still
                // include it.
                if (taken.HasError())
                    continue;
                // Placed before SetupAction, which starts the animation.
                taken.Data.transform.Position = GetAdjustedPosition(place.Key + new Vector3(0.4f, -0.4f, 0), i, all.Count);
                all[i].SetupAction(taken.Data, all[i].Count);
            }
        }
        return ZelqResult.Success;
    }

    /// <summary>Several at one place stand in a row that stays between the walls.</summary>
    [FailureValue(Member = nameof(originalPos))]
    internal Vector3 GetAdjustedPosition(Vector3 originalPos, int index, int totalCount)
    {
        if (totalCount < 2)
            return originalPos;
        // Two objects at X 0 make a width of 1.2 and stand at -0.6 and 0.6. With minX at -0.5 the
        // first would come too near the wall, so the row moves to 0.1 and 1.3.
        var width = (totalCount - 1) * CollectSpacing;
        var first = originalPos.X - width / 2;
        if (first - CollectMargin < minX)
            first = minX + CollectMargin;
        else if (first + width + CollectMargin > maxX)
            first = maxX - width - CollectMargin;
        return originalPos with { X = first + index * CollectSpacing };
    }

    /// <summary>Tokens on bubbles that fell. A level that was cleared before has none left to give.</summary>
    [FailureValue(0)]
    public int GetCollectSeasonalDropCount(List<BubbleHandler> dropBubbles) =>
        GameMode != GameMode.League && PlayerInfo.HighestClearedLevelNumber >= currentLevel.levelNumber
            ? 0
            : dropBubbles.Count(static bubble => bubble.bubbleInfo.Kind == BubbleType.Normal && bubble.HasSeasonalIcon);

    public async Task<ZelqResult> ShowRushPlayTutorialPopup(GameObject targetPos)
    {
        if (VantrelRushHelper.curState != VantrelRushHelper.State.Stable || VantrelRushHelper.IsShownSeasonalRushTutorialPopup == 1)
            return ZelqResult.Success;
        // Made on first need and kept for later calls until ClearSeasonalHandler drops it.
        seasonalCollectHandler ??= new(this);
        await seasonalCollectHandler.ShowRushPlayTutorialPopup(targetPos.transform, Alive);
        return ZelqResult.Success;
    }

    public ZelqResult ClearSeasonalHandler()
    {
        seasonalCollectHandler?.Clear();
        seasonalCollectHandler = null;
        return ZelqResult.Success;
    }
}
