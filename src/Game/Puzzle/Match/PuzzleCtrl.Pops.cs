namespace Orbolo;

// The pop of a bubble that reaches no others.
partial class PuzzleCtrl
{
    /// <summary>More bubbles than this pop with the larger burst.</summary>
    const int StrongMatch = 9;

    /// <param name="matchBubbles">What the running match has popped.</param>
    /// <param name="nextMatchBubbles">What it will.</param>
    /// <param name="cover">What lies over the bubble.</param>
    public ZelqResult MatchOtherBubble(BubbleHandler bubble, List<BubbleHandler> matchBubbles,
        List<BubbleHandler> nextMatchBubbles, BubbleHandler? cover, int soundIndex, bool isHitBeam)
    {
        var type = bubble.bubbleInfo.Kind;
        var color = bubble.bubbleInfo.c;
        AddMoveIfNeeded(bubble);
        if (!bubble.ForceDestroy && !IsDestroyType(type) && type != BubbleType.GhostDisable && bubble.state != BubbleState.MagicMatch)
        {
            scoreInfo.matchBubbles.Remove(bubble);
            matchBubbles.Remove(bubble);
            return ZelqResult.Success;
        }

        var (isDestroy, isColorSplash, result) = ProcessOtherBubbleMatchLogic(bubble, type, color, matchBubbles,
            nextMatchBubbles, cover, soundIndex);
        if (!isDestroy)
            return result;

        if (!grid.Destroy(CellOf(bubble)).HasError() && type == BubbleType.Butterfly)
            OnButterflyCollected(bubble);
        onPopBubble?.Invoke(GameMode, (int)type, DuoColor.First(color));
        CollectOrangeBubble(bubble, color);
        CollectSeasonalBubble(bubble);
        if (bubble.hitBubble.Live() is not { } hit)
        {
            // Nothing will play, so nothing else would give the view back.
            scoreInfo.matchBubbles.Remove(bubble);
            BubblePoolManager.Instance.Abandon(bubble);
            return result;
        }
        StartRoutine(bubble.CoAnimationMatch(new(
            hit.bubbleInfo.Kind, soundIndex, IsScore: true, hit.bubbleInfo.c,
            GetMatchIntensity(matchBubbles.Count + nextMatchBubbles.Count - 1), effectContainer, MatchOtherBubbleFinished,
            bubble.effectTime, isHitBeam, isColorSplash, ShakeBoard)));
        return result;
    }

    /// <summary>Applies the rule of its kind, then that of a cover which strikes others.</summary>
    (bool IsDestroy, bool IsColorSplash, ZelqResult Result) ProcessOtherBubbleMatchLogic(
        BubbleHandler bubble, BubbleType type, int color, List<BubbleHandler> matchBubbles,
        List<BubbleHandler> nextMatchBubbles, BubbleHandler? cover, int soundIndex)
    {
        var result = ApplyKind(bubble, type, color, matchBubbles, nextMatchBubbles, soundIndex, out var isDestroy);
        // Also a bubble that its rule has taken off the board sets its cover off, or that would be left over an empty cell.
        if (cover.Live() is not { } over || !IsRemoteCover(over.bubbleInfo.t) || !isDestroy && grid.Get(CellOf(over)) != null)
            return (isDestroy, false, result);
        return SetOff(over) ? (isDestroy, over.bubbleInfo.Kind == BubbleType.ColorSplash, result) : (false, false, result);
    }

    /// <param name="isDestroy">The bubble is to go. Most rules take it off the board themselves, or leave it there.</param>
    [NonTryCatchable]
    ZelqResult ApplyKind(BubbleHandler bubble, BubbleType type, int color, List<BubbleHandler> matchBubbles,
        List<BubbleHandler> nextMatchBubbles, int soundIndex, out bool isDestroy)
    {
        isDestroy = false;
        switch (type)
        {
            case BubbleType.Ice: return MatchIceBubble(bubble, matchBubbles, out isDestroy);
            case BubbleType.Cloud: return MatchCloudBubble(bubble);
            case BubbleType.Wood: return MatchWoodBubble(bubble, color);
            case BubbleType.Chain: return MatchChainBubble(bubble);
            case BubbleType.Balloon: return MatchBalloonBubble(bubble);
            case BubbleType.Bulb: return MatchBulbBubble(bubble, color);
            case BubbleType.LuckyPouch: return MatchLuckyPouchBubble(bubble, color);
            case BubbleType.WaterBalloon: return MatchWaterballoonBubble(bubble, nextMatchBubbles);
            case BubbleType.Orb: return OnMatchOrb(bubble);
            case BubbleType.Fireball: return OnMatchFireBall(bubble);
            case BubbleType.SparkBall: return OnMatchSparkBall(bubble);
            case BubbleType.BonusMove: return MatchBonusMoveBubble(bubble);
            case BubbleType.ColorPinWheel: return OnMatchColorPinWheel(bubble);
            case BubbleType.ColorSparkBall1 or BubbleType.ColorSparkBall2
                or BubbleType.ColorSparkBall3: return OnMatchColorSparkBall(bubble);
            case BubbleType.Capsule: return MatchCapsule(bubble);
            case BubbleType.Key:
                OnMatchKey(bubble);
                return ZelqResult.Success;
        }
        isDestroy = true;
        if (type == BubbleType.Paint)
            return MatchPaintBubble(bubble);
        return IsDuoMatch(bubble, type, color) ? MatchDuoBubble(bubble, type, soundIndex, out isDestroy) : ZelqResult.Success;
    }

    /// <summary>The cover strikes others later in the turn. False when it already waits for that; it protects its bubble then.</summary>
    [NonTryCatchable]
    bool SetOff(BubbleHandler cover)
    {
        if (dropPump.fairies.Contains(cover))
            return false;
        cover.PlayAnimation("ready", true);
        dropPump.fairies.Add(cover);
        cover.StartDisableTimer();
        if (cover.bubbleInfo.Kind == BubbleType.Spark)
            CollectSparkBubble(cover);
        return true;
    }

    /// <summary>Some bubbles add moves or take them.</summary>
    public ZelqResult AddMoveIfNeeded(BubbleHandler bubble)
    {
        var change = bubble.bubbleInfo.Kind switch
        {
            BubbleType.Plus => 2,
            BubbleType.Minus => -2,
            BubbleType.BonusMove => bubble.bonusMove.Live()?.AddMoveValue ?? 0,
            _ => (int?)null,
        };
        if (change is not { } moves)
            return ZelqResult.Success;
        remainCount += moves;
        ExtraMovesInPlay += Math.Max(moves, 0);
        RaiseRemainCountChanged(moves);
        return ZelqResult.Success;
    }

    [FailureValue(1)]
    public int GetMatchIntensity(int matchCount) => matchCount > StrongMatch && itemShooter == null ? 2 : 1;
}
