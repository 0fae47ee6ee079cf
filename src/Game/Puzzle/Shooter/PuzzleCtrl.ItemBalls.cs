/*
 * Four entry methods arm an item ball; they act only while the launcher rests and go through Arm
 * to CreateItemShooter. Payment waits until UseItem is called for the shot. It looks at the ball
 * in the item slot and settles the cost: a charge empties its gauge, a tutorial level gives the
 * ball away, and otherwise PayFor takes one from the stock unless a free booster covers it.
 */
namespace Orbolo;

// Arming item balls, and what a shot of one costs.
partial class PuzzleCtrl
{
    /// <summary>The play page in the logs of the player's stock.</summary>
    const string PlayScene = "playscene";

    public ZelqResult BallFire(bool isActiveCancel, bool isSuper)
    {
        // Of the four balls this one also waits for butterflies and their sparks. A refused call
        // answers Success as well, so the result doesn't tell whether a ball was armed.
        if (shooterState != ShooterState.Stay || IsButterflySuppressing)
            return ZelqResult.Success;
        isSuperBomb = isSuper;
        return Arm(BubbleType.Fire, isActiveCancel, isSuper);
    }

    public ZelqResult BallBeam(bool isActiveCancle, bool isSuper)
    {
        if (shooterState != ShooterState.Stay)
            return ZelqResult.Success;
        // Outlives this call: RedrawShooterSlot reads it when a beam ball is drawn again.
        isSuperBeam = isSuper;
        return Arm(BubbleType.Beam, isActiveCancle, isSuper);
    }

    public ZelqResult BallLightning(bool isActiveCancle) =>
        shooterState == ShooterState.Stay ? Arm(BubbleType.Lightning, isActiveCancle, isSuper: false) : ZelqResult.Success;

    public ZelqResult BallRainbow(bool isActiveCancle) =>
        shooterState == ShooterState.Stay ? Arm(BubbleType.Rainbow, isActiveCancle, isSuper: false) : ZelqResult.Success;

    [NonTryCatchable]
    ZelqResult Arm(BubbleType type, bool isActiveCancel, bool isSuper)
    {
        // While this is None, the entry methods and IsShooterIdle refuse. Stay has to come back
        // afterwards, or no further ball could be armed.
        shooterState = ShooterState.None;
        CreateItemShooter(new() { t = (int)type }, isActiveCancel, isSuper);
        shooterState = ShooterState.Stay;
        return ZelqResult.Success;
    }

    /// <summary>Normal when there is none.</summary>
    [FailureValue(BubbleType.Normal)]
    public BubbleType CurrentItemType() => itemShooter.Live()?.bubbleInfo is { } info ? info.Kind : BubbleType.Normal;

    /// <summary>Whether the shot is an item ball. It is paid for here: by its charge, by the level, or from the player's stock.</summary>
    public bool UseItem()
    {
        var type = CurrentItemType();
        // Cases with a charge stand before the plain ones. With hasFireBubble set, Fire ends at
        // the first case and the stock is untouched; without it the same type goes on to PayFor.
        switch (type)
        {
            case BubbleType.Fire when hasFireBubble:
                scoreInfo.dropCount = 0;
                fireComboProgress.InitGauge(isComboBroken: false);
                return true;
            case BubbleType.Beam when hasBeamBubble:
                beamComboProgress.InitGauge(isComboBroken: false);
                return true;
            case BubbleType.Fire:
                return PayFor("fire");
            case BubbleType.Beam:
                return PayFor("beam");
            case BubbleType.Lightning:
                // On the tutorial level PayFor doesn't run at all, so a free booster isn't used up
                // there either.
                return IsTutorialGift(type) || PayFor("lightning");
            case BubbleType.Rainbow:
                return IsTutorialGift(type) || PayFor("rainbow");
            default:
                // A mini lightning counts as an item ball but costs nothing here. Normal, which
                // also stands for an empty item slot, gives false.
                return type == BubbleType.MiniLightning;
        }
    }

    /// <summary>The level that introduces a ball gives it away.</summary>
    bool IsTutorialGift(BubbleType type) => type switch
    {
        BubbleType.Rainbow => currentLevel.levelNumber == TutorialInfo.RainbowLevel,
        BubbleType.Lightning => currentLevel.levelNumber == TutorialInfo.LightningLevel,
        _ => false,
    };

    /// <summary>Always true: the ball flies, however it was paid.</summary>
    bool PayFor(string item)
    {
        // A free booster covers one payment: the first call skips the stock and clears the flag,
        // the second takes from the stock and sets UsedPaidItem.
        if (!isFreeBooster)
        {
            ConsumeItem(item);
            UsedPaidItem = true;
        }
        isFreeBooster = false;
        return true;
    }

    bool ConsumeItem(string item)
    {
        // Without a listener among the parents nobody is told to take the item, but its use is
        // still logged below.
        if (gameObject.GetInParents<IPuzzleListener>() is { } listener)
            listener.ConsumeItem(item);
        TillowLogger.InventoryLog(TillowStatus.USE, PlayScene, item, 1);
        WinStreakLogger.RecordItemUsage(item, 1);
        return true;
    }

    public ZelqResult SetAimDisable()
    {
        if (IsAiming)
            HideAim();
        return ZelqResult.Success;
    }
}
