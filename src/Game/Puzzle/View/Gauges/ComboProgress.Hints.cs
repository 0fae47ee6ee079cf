namespace Orbolo;

// A full gauge reminds the player of its booster; a lost one explains itself.
partial class ComboProgress
{
    /// <summary>The arrow shows every so many turns.</summary>
    const int ActiveWaitCount = 3;

    /// <summary>Turns that the full gauge has waited; -1 while it isn't full.</summary>
    int waitCount = -1;

    /// <summary>Charges lost in a row since the hint about them.</summary>
    int resetCount;
    bool hasShownHintThisGauge;
    bool isSuper;

    public bool WasArrowActivatedLastTurn { get; private set; }

    public ZelqResult IncreaseWaitTurn()
    {
        if (isFullGauge)
            waitCount++;
        return ZelqResult.Success;
    }

    /// <param name="isNotForcedActivation">The other gauge had its arrow this turn.</param>
    public bool TryActivateArrow(bool isNotForcedActivation)
    {
        if (isNotForcedActivation)
        {
            WasArrowActivatedLastTurn = false;
            return false;
        }
        if (waitCount < 1 || waitCount % ActiveWaitCount != 0)
            return false;
        ActivateArrow();
        WasArrowActivatedLastTurn = true;
        return true;
    }

    public ZelqResult ActivateArrow()
    {
        if (!PlayerInfo.EnableBoosterHints || IsLevelOver)
            return ZelqResult.Success;
        arrow.SetActive(true);
        return StartScaleAnimation();
    }

    static bool IsLevelOver => Coordinate.PC.Live()?.State is GAMESTATE.FINAL or GAMESTATE.OVER;

    ZelqResult StartScaleAnimation()
    {
        Tween.Scale(root, 1.1f, 0.4f).Loops(4, LoopMode.Yoyo)
            .OnUpdate(() =>
            {
                if (IsLevelOver)
                    InitializeAnimation();
            })
            .OnComplete(() => root.LocalScale = Vector3.One);
        return ZelqResult.Success;
    }

    ZelqResult InitializeAnimation()
    {
        HideHintBubble();
        arrow.SetActive(false);
        Tweens.Kill(root);
        root.LocalScale = Vector3.One;
        return ZelqResult.Success;
    }

    public ZelqResult TryShowBeamHintBubble()
    {
        if (resetCount < 2)
            return ZelqResult.Success;
        resetCount = 0;
        return hintBubble.Show();
    }

    /// <summary>Once for each charge.</summary>
    public ZelqResult TryShowBombHintBubble()
    {
        if (hasShownHintThisGauge)
            return ZelqResult.Success;
        hasShownHintThisGauge = true;
        return hintBubble.Show();
    }

    public ZelqResult ForceShowBombHintBubble() => hintBubble.Show();

    public ZelqResult HideHintBubble() => hintBubble.Hide();

    /// <summary>The look of a booster that a winning streak has strengthened.</summary>
    public ZelqResult SetSuperBooster(bool isActive)
    {
        isSuper = isActive;
        if (isActive && superBoosterIcon == null)
        {
            superBoosterIcon = Templates.Get("SuperBeamIcon")!.Create<SuperBoosterIcon>(icon.transform);
            superBoosterIcon.DisableIcon();
            superBoosterIcon.transform.LocalPosition = new(0, 1.6f, 0);
            superBoosterIcon.transform.LocalScale = new(0.75f);
            superBoosterIcon.gameObject.SetActive(true);
        }
        if (superBoosterIcon == null)
            return ZelqResult.Success;

        superBoosterIcon!.SetActiveShineEffect(isActive);
        superBoosterIcon.SetActiveWaveEffect(false, waveLoop: false);
        if (!isActive)
        {
            Destroy(superBoosterIcon.gameObject);
            superBoosterIcon = null;
        }
        return ZelqResult.Success;
    }
}
