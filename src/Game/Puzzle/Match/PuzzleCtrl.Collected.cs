namespace Orbolo;

// What events and missions collect from bubbles that pop.
partial class PuzzleCtrl
{
    /// <summary>A butterfly flies to the nest, and its icon to the mission.</summary>
    public void OnButterflyCollected(BubbleHandler bubble)
    {
        if (nestParticles == null)
            return;
        var attempt = readyBoosterAttemptVersion;
        _pendingNestAnimCount++;
        _pendingIconAnimCount++;
        var board = shooterBoard.transform.Position;
        var above = board;
        if (Camera.Main.Live() is { } camera)
            above = camera.ScreenToWorld(camera.WorldToScreen(board) + new Vector3(0, 0.11f * Screen.Height, 0)) with { Z = board.Z };
        missionHandler.PlayButterflyFlyToMissionAnimation(
            (BubbleColor)bubble.bubbleInfo.c, bubble.transform.Position, above, nestParticles.transform.Position, effectContainer,
            () => { if (attempt == readyBoosterAttemptVersion) OnNestAnimationComplete(); }, () => OnIconArrivedAtMission());
    }

    /// <summary>An orange bubble, also one with orange as one of its colours.</summary>
    public ZelqResult CollectOrangeBubble(BubbleHandler bubble, int color)
    {
        if (color < 10)
            return CollectEventOrange(bubble, color);
        return color is 30 or 31 or 32 or 43 or 53 or 63 or 73 ? CollectEventOrange(bubble, (int)BubbleColor.Orange) : ZelqResult.Success;
    }

    public ZelqResult CollectEventOrange(BubbleHandler bubble, int color)
    {
        if (color == (int)BubbleColor.Orange && CollectEventManager.Instance.ShouldCountOrangeBubble && IsCollecting())
            collectOrangePosList.Add(bubble.transform.Position);
        return ZelqResult.Success;
    }

    public ZelqResult CollectSparkBubble(BubbleHandler bubble)
    {
        if (CollectEventManager.Instance.ShouldCountSparkBubble && IsCollecting())
            collectOrangePosList.Add(bubble.transform.Position);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    bool IsCollecting() =>
        Common.IsUnclearedOrLeague(currentLevel.levelNumber, GameMode)
        && CollectEventManager.Instance.IsRunning() && !CollectEventManager.Instance.IsAllStepClear();

    public ZelqResult CollectSeasonalBubble(BubbleHandler bubble)
    {
        if (bubble.HasSeasonalIcon)
            collectSeasonalList.Add(bubble.transform.Position);
        return ZelqResult.Success;
    }

    /// <summary>How many orange bubbles of a fall count, and whether to show it.</summary>
    public (int Count, bool Create) CheckDropCountAndCreateObj(bool restrict, List<BubbleHandler> dropBubbles)
    {
        var count = restrict ? 0 : GetCollectOrangeDropCount(dropBubbles);
        return (count, count > 0);
    }

    /// <summary>Unlike in a match, orange with yellow or purple doesn't count here.</summary>
    [FailureValue(0)]
    public int GetCollectOrangeDropCount(List<BubbleHandler> dropBubbles) =>
        CollectEventManager.Instance.ShouldCountSparkBubble || !IsCollecting()
            ? 0
            : dropBubbles.Count(static bubble => bubble.bubbleInfo.c is 3 or 30 or 31 or 32 or 43 or 53);
}
