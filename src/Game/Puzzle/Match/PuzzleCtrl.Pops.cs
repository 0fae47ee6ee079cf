namespace Orbolo;

// The pop of a bubble that reaches no others.
partial class PuzzleCtrl
{
    /// <summary>More bubbles than this pop with the larger burst.</summary>
    const int StrongMatch = 9;

    /// <param name="matchBubbles">What the running match has popped.</param>
    /// <param name="nextMatchBubbles">What it will.</param>
    /// <param name="cover">What lies over the bubble.</param>
    public ZelqResult MatchOtherBubble(BubbleHandler bubble, List<BubbleHandler> matchBubbles, List<BubbleHandler> nextMatchBubbles, BubbleHandler? cover, int soundIndex, bool isHitBeam)
    {
        var (type, color) = ((BubbleType)bubble.bubbleInfo.t, bubble.bubbleInfo.c);
        AddMoveIfNeeded(bubble);
        if (!bubble.ForceDestroy && !IsDestroyType(type) && type != BubbleType.GhostDisable && bubble.state != BubbleState.MagicMatch)
        {
            scoreInfo.matchBubbles.Remove(bubble);
            matchBubbles.Remove(bubble);
            return ZelqResult.Success;
        }

        var (isDestroy, isColorSplash, result) = ProcessOtherBubbleMatchLogic(bubble, type, color, matchBubbles, nextMatchBubbles, cover, soundIndex);
        if (!isDestroy)
            return result;

        if (!grid.Destroy(CellOf(bubble)).HasError() && type == BubbleType.Butterfly)
            OnButterflyCollected(bubble);
        onPopBubble?.Invoke(GameMode, (int)type, color % 10);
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
            (BubbleType)hit.bubbleInfo.t, soundIndex, IsScore: true, hit.bubbleInfo.c,
            GetMatchIntensity(matchBubbles.Count + nextMatchBubbles.Count - 1), effectContainer, MatchOtherBubbleFinished,
            bubble.effectTime, isHitBeam, isColorSplash, ShakeBoard)));
        return result;
    }

    /// <summary>The rule of each kind. Most of them take the bubble off the board themselves, or leave it there.</summary>
    (bool IsDestroy, bool IsColorSplash, ZelqResult Result) ProcessOtherBubbleMatchLogic(
        BubbleHandler bubble, BubbleType type, int color, List<BubbleHandler> matchBubbles, List<BubbleHandler> nextMatchBubbles, BubbleHandler? cover, int soundIndex)
    {
        switch (type)
        {
            case BubbleType.Ice:
                var broken = MatchIceBubble(bubble, matchBubbles, out var isIceDestroyed);
                return (isIceDestroyed, false, broken);
            case BubbleType.Paint: return (true, false, MatchPaintBubble(bubble));
            case BubbleType.Cloud: return Left(MatchCloudBubble(bubble));
            case BubbleType.Wood: return Left(MatchWoodBubble(bubble, color));
            case BubbleType.Chain: return Left(MatchChainBubble(bubble));
            case BubbleType.Balloon: return Left(MatchBalloonBubble(bubble));
            case BubbleType.Bulb: return Left(MatchBulbBubble(bubble, color));
            case BubbleType.LuckyPouch: return Left(MatchLuckyPouchBubble(bubble, color));
            case BubbleType.WaterBalloon: return Left(MatchWaterballoonBubble(bubble, nextMatchBubbles));
            case BubbleType.Orb: return Left(OnMatchOrb(bubble));
            case BubbleType.Fireball: return Left(OnMatchFireBall(bubble));
            case BubbleType.SparkBall: return Left(OnMatchSparkBall(bubble));
            case BubbleType.BonusMove: return Left(MatchBonusMoveBubble(bubble));
            case BubbleType.ColorPinWheel: return Left(OnMatchColorPinWheel(bubble));
            case BubbleType.ColorSparkBall1 or BubbleType.ColorSparkBall2 or BubbleType.ColorSparkBall3: return Left(OnMatchColorSparkBall(bubble));
            case BubbleType.Key:
                OnMatchKey(bubble);
                return Left(ZelqResult.Success);
            case BubbleType.Capsule: return Left(MatchCapsule(bubble));
        }

        if (IsDuoMatch(bubble, type, color))
        {
            var result = MatchDuoBubble(bubble, type, soundIndex, out var isDestroy);
            return (isDestroy, false, result);
        }
        return cover.Live() is { } over && IsRemoteCover(over.bubbleInfo.t) ? SetOff(over) : (true, false, ZelqResult.Success);
    }

    [NonTryCatchable]
    static (bool IsDestroy, bool IsColorSplash, ZelqResult Result) Left(ZelqResult result) => (false, false, result);

    /// <summary>A cover strikes other bubbles later in the turn. Once it waits for that, it protects its bubble.</summary>
    [NonTryCatchable]
    (bool IsDestroy, bool IsColorSplash, ZelqResult Result) SetOff(BubbleHandler cover)
    {
        if (dropPump.fairies.Contains(cover))
            return Left(ZelqResult.Success);
        cover.PlayAnimation("ready", true);
        dropPump.fairies.Add(cover);
        cover.StartDisableTimer();
        var isSpark = cover.bubbleInfo.t == (int)BubbleType.Spark;
        if (isSpark)
            CollectSparkBubble(cover);
        return (true, !isSpark, ZelqResult.Success);
    }

    /// <summary>Some bubbles add moves or take them.</summary>
    public ZelqResult AddMoveIfNeeded(BubbleHandler bubble)
    {
        var change = (BubbleType)bubble.bubbleInfo.t switch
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
