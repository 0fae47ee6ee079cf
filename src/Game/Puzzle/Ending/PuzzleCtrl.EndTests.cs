namespace Orbolo;

// Whether a level is cleared or failed.
partial class PuzzleCtrl
{
    /// <summary>Asked at the end of a turn. When the answer is yes, the clear phase is set to wait a moment.</summary>
    public bool TrySetClear()
    {
        if (currentLevel.butterflyCount >= 1)
        {
            if (grid.IsRemainBubble((int)BubbleType.Butterfly))
                return false;
            clearPump.SetWaitTime(true, 0.75f);
            return true;
        }

        grid.HandleInvisibleBubbles();
        DetectAndRecoverInvisibleShooter();
        var left = grid.GetRemainColorBubbleCount();
        missionHandler.SetAllBurstMission(left);
        clearPump.SetWaitTime(true, 0.5f);
        if (left >= 1)
            return false;
        missionHandler.MissionClear();
        return true;
    }

    /// <summary>The same question without any effect. A colour bubble that still flies in counts as left.</summary>
    public bool IsClear() =>
        grid.GetRemainColorBubbleCount() < 1
        && !dropPump.wingBubbleSets.Exists(static set => IsColorType(set.Rizuzi.bubbleInfo.t, ignoreMirror: true));

    public bool IsFailLevel() => IsOverMove();

    public bool IsOverMove() => remainCount < 1;

    /// <summary>A launcher bubble that nobody can see would stop the player.</summary>
    public ZelqResult DetectAndRecoverInvisibleShooter()
    {
        RecoverInvisibleShooter(shooter, "shooter", remainCount > 0);
        RecoverInvisibleShooter(nextShooter, "nextShooter", remainCount > 1);
        RecoverInvisibleShooter(thirdShooter, "thirdShooter", isTripleSwap && remainCount > 2);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    void RecoverInvisibleShooter(BubbleHandler? bubble, string slot, bool shouldBeActive)
    {
        if (!shouldBeActive || bubble.Live() is not { bubbleInfo: { } info } lost || lost.IsActiveAnyObject(out var reason))
            return;
        if (invisibleShooterLogged.Add(lost))
            lost.SendErrorLog($"Invisible shooter detected at slot={slot} ({reason}), t={info.t}, c={info.c}");
        lost.gameObject.SetActive(true);
        lost.SetData(info, BubbleState.Stay, isSuper: false, isShooter: true);
    }
}
