namespace Orbolo;

// What changes by itself at the end of a turn.
partial class PuzzleCtrl
{
    const float ChangeTime = 0.3f;

    public ZelqResult ChangeBubbleWithTurn()
    {
        ChangeMetalBubble(static _ => { });
        ChangePlusMinusBubble(static _ => { });
        ChangeBonusMoveBubble(static _ => { });
        return ZelqResult.Success;
    }

    /// <summary>
    /// What a hit noted on a bubble that withstood it counts for its own turn only, and so do the weights of targets. Else a
    /// level that was restored would go on in another way.
    /// </summary>
    public ZelqResult ForgetHits()
    {
        foreach (var bubble in grid.AllBubbles(isInScreen: false))
        {
            bubble.ForceDestroy = false;
            bubble.isChange = true;
            bubble.matchedColor = bubble.bubbleInfo.c < 10
                ? bubble.bubbleInfo.c
                : -1;
        }
        BubbleStrikeInfo.ClearWeightCache();
        return ZelqResult.Success;
    }

    /// <summary>Shutters open and close. Those above the screen do so unseen.</summary>
    public ZelqResult ChangeMetalBubble(Action<float> returnTime)
    {
        var shutters = grid.GetCovers(BubbleType.ShutterOpen, BubbleType.ShutterClose);
        foreach (var shutter in shutters)
            StartRoutine(shutter.CoChangeMetalBubble(grid.CheckBubbleInScreen(shutter.bubbleInfo.y)));
        returnTime(shutters.Count > 0 ? ChangeTime : 0);
        return ZelqResult.Success;
    }

    public ZelqResult ChangePlusMinusBubble(Action<float> returnTime)
    {
        List<BubbleHandler> signs = [.. grid.GetBubbles(BubbleType.Plus), .. grid.GetBubbles(BubbleType.Minus)];
        foreach (var sign in signs)
            StartRoutine(sign.CoChangePlusMinusBubble(0));
        returnTime(signs.Count > 0 ? ChangeTime : 0);
        return ZelqResult.Success;
    }

    /// <summary>Bubbles with moves lose one a turn, from the second turn on that they are on screen.</summary>
    public ZelqResult ChangeBonusMoveBubble(Action<float> returnTime)
    {
        if (!grid.IsRemainBubble((int)BubbleType.Normal))
            return ZelqResult.Success;

        var bonuses = grid.GetBubbles(BubbleType.BonusMove);
        foreach (var bonus in bonuses)
        {
            var isOnScreen = grid.CheckBubbleInScreen(bonus.bubbleInfo.y);
            if (isOnScreen && bonus.bonusMove!.IsOnScreen)
                StartChange(bonus.CoChangeBonusMoveBubble(0));
            else
                bonus.bonusMove!.IsOnScreen = isOnScreen;
        }
        returnTime(bonuses.Count > 0 ? ChangeTime : 0);
        return ZelqResult.Success;
    }

    /// <summary>A bubble without moves left becomes a plain one, in the colour of a neighbour if there is one.</summary>
    public ZelqResult CheckBonusMoveBubble(BubbleHandler bubble)
    {
        if (bubble.bonusMove.Live() is { AddMoveValue: >= 1 })
            return ZelqResult.Success;

        int? color = null;
        foreach (var point in NeighborCells.Around(bubble.bubbleInfo.x, bubble.bubbleInfo.y))
        {
            if (grid.Get(point).Live() is not { state: BubbleState.Stay, bubbleInfo: { Kind: BubbleType.Normal } neighbor })
                continue;
            color = neighbor.c;
            if (Rng.Range(0, 2) == 0)
                break;
        }
        if (color is null)
        {
            var left = grid.GetRemainColor(Coordinate.VisibleHeight + 1);
            color = left[Rng.Range(0, left.Count)];
        }
        bubble.bubbleInfo.Kind = BubbleType.Normal;
        bubble.bubbleInfo.c = color.Value;
        bubble.state = BubbleState.Stay;
        return ZelqResult.Success;
    }

    /// <summary>Ducks turn.</summary>
    public ZelqResult ChangeRubberDuck()
    {
        foreach (var duck in grid.GetBubbles(BubbleType.RubberDuck))
            duck.AnimationRubberDuck();
        return ZelqResult.Success;
    }

    /// <summary>The player may aim again.</summary>
    public ZelqResult ChangeShooterStateAfterMatch()
    {
        ZelqLogger.Log("Called ChangeShooterStateAfterMatch");
        shooterState = ShooterState.Stay;
        return ZelqResult.Success;
    }

    public ZelqResult AnimateRemainCount(int changeCount)
    {
        StartRoutine(CoAnimateRemainCount(changeCount));
        return ZelqResult.Success;
    }

    /// <summary>Shows that bubbles changed the moves left.</summary>
    public IEnumerator CoAnimateRemainCount(int changeCount)
    {
        remainCount = Math.Max(remainCount, 0);
        yield return YieldInstructionContainer.GetWaitForSeconds(0.3f);
        var shown = PoolWrapper.GetItem<RemainPlusMinusHandler>("RemainPlusMinus", currentPosition);
        if (shown.HasError())
            yield break;
        shown.Data.transform.LocalPosition = new(0, 1, -50);
        shown.Data.SetData(changeCount);
        TellMovesLeft();
        ZelqLogger.Log("Called CoAnimateRemainCount_CheckRemainShooter()");
        CheckRemainShooter();
    }
}
