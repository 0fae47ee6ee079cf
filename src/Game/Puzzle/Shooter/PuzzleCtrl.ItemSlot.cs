namespace Orbolo;

// The item ball that stands in the launcher instead of its bubbles.
partial class PuzzleCtrl
{
    /// <summary>What <see cref="itemShooter"/> shows. After its shot the pool may have given the view to another bubble.</summary>
    Data.Rizuzi? armedItem;

    /// <summary>Shows an item ball; the bubbles that wait shrink away until it is shot or cancelled.</summary>
    public ZelqResult CreateItemShooter(Data.Rizuzi initShooter, bool isActiveCancle, bool isSuper)
    {
        if (ballChangeState != BallChangeState.None)
            return ZelqResult.Success;

        if (itemShooter == null)
        {
            itemShooter = BubblePoolManager.Instance.GetItem(shooterBoard.transform);
            if (itemShooter == null)
                return ZelqResult.Failure;
            itemShooter.transform.LocalScale = new(Coordinate.sizeX);
            itemShooter.Name = "shooter";
        }
        else if (CurrentItemType() == BubbleType.MiniLightning)
            OnMiniLightningCancelled(); // it goes back to the machine, and another item takes its place
        ballChangeState = BallChangeState.Change;
        ShowAsShooter(itemShooter, initShooter, isSuper);
        armedItem = initShooter;
        itemShooter.transform.Position = currentPosition.Position - Vector3.UnitZ;
        StartRoutine(itemShooter.CoAppearBubble(() => ballChangeState = BallChangeState.None));

        shooterBubble = Hide(shooter) ?? shooterBubble;
        nextShooterBubble = Hide(nextShooter) ?? nextShooterBubble;
        thirdShooterBubble = Hide(thirdShooter) ?? thirdShooterBubble;
        btnCancel.SetActive(isActiveCancle);
        itemForm.SetActive(false);
        return ChangeMirrorBubble(initShooter);
    }

    /// <summary>Answers with the record of a bubble that was there to hide.</summary>
    Data.Rizuzi? Hide(BubbleHandler? slot)
    {
        if (slot.Live() is not { gameObject.ActiveSelf: true } bubble)
            return null;
        StartRoutine(bubble.CoDisappearBubble(() => bubble.gameObject.SetActive(false)));
        return bubble.bubbleInfo;
    }

    static void ShowAsShooter(BubbleHandler bubble, Data.Rizuzi info, bool isSuper)
    {
        bubble.SetData(info, BubbleState.Stay, isSuper, isShooter: true);
        if (isSuper && info.Kind == BubbleType.Beam)
            bubble.SetShake(true);
    }

    /// <summary>Takes the item ball away and brings the waiting bubbles back.</summary>
    public ZelqResult ItemCancel()
    {
        if (ballChangeState != BallChangeState.None)
            return ZelqResult.Success;

        if (itemShooter != null && ReferenceEquals(itemShooter.bubbleInfo, armedItem))
        {
            if (itemShooter.bubbleInfo.Kind == BubbleType.MiniLightning)
                OnMiniLightningCancelled();
            itemShooter.ReleaseShooterGuide();
            BubblePoolManager.Instance.Abandon(itemShooter);
        }
        itemShooter = null;
        if (shooter != null)
        {
            ballChangeState = BallChangeState.Change;
            ZelqLogger.Log($"remain count : {remainCount}, shooter: {shooter}, shooterBubble: {shooterBubble}");
            Return(shooter, shooterBubble ?? shooter.bubbleInfo, 1, () =>
            {
                ballChangeState = BallChangeState.None;
                _canChangeItem = true;
            });
        }
        ReturnWaiting();

        btnCancel.SetActive(false);
        itemForm.SetActive(true);
        SetReadyEffect(shooter, true);
        SetReadyEffectIfShown(nextShooter, false);
        SetReadyEffectIfShown(thirdShooter, false);
        CheckRemainShooter();
        return ChangeMirrorBubble(shooter.Live()?.bubbleInfo);
    }

    void ReturnWaiting()
    {
        if (nextShooter != null && remainCount >= 2)
        {
            ZelqLogger.Log($"remain count : {remainCount}, nextShooter: {nextShooter}, nextShooterBubble: {nextShooterBubble}");
            Return(nextShooter, nextShooter.bubbleInfo, nextScale, whenBack: null);
        }
        if (nextShooter == null && remainCount >= 2)
            CreateNextShooter(startGame: true, CheckShooterColors(), isContinue: false);
        if (isTripleSwap && remainCount >= 3 && thirdShooter == null)
            CreateNextShooter(startGame: true, CheckShooterColors(), isContinue: false);
        if (thirdShooter != null && remainCount >= 3)
        {
            ZelqLogger.Log($"remain count : {remainCount}, thirdShooter: {thirdShooter}, thirdShooterBubble: {thirdShooterBubble}");
            Return(thirdShooter, thirdShooterBubble ?? thirdShooter.bubbleInfo, thirdScale, whenBack: null);
        }
        // A slot that is hidden when the next item comes must not get this one's bubble.
        shooterBubble = nextShooterBubble = thirdShooterBubble = null;
    }

    void Return(BubbleHandler slot, Data.Rizuzi info, float scale, Action? whenBack)
    {
        slot.gameObject.SetActive(true);
        RedrawShooterSlot(slot, info);
        StartRoutine(slot.CoAppearBubble(whenBack, scale));
    }

    void SetReadyEffectIfShown(BubbleHandler? slot, bool isActive)
    {
        if (slot.Live() is { gameObject.ActiveSelf: true } bubble)
            SetReadyEffect(bubble, isActive);
    }
}
