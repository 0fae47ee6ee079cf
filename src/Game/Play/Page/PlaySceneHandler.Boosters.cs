namespace Orbolo;

// The boosters that a player arms during a level.
partial class PlaySceneHandler
{
    const int FireLevel = 4, BeamLevel = 8, RainbowLevel = 12, LightningLevel = 16;

    /// <summary>A tutorial wants the booster to be used, so it can't be put back.</summary>
    bool forceUseItem = false;

    /// <summary>Swaps in this level.</summary>
    int ballChangeCount;
    bool isSuperBooster = false;

    public Item Fire => overlayHandler.GetItemButtonByItemId("fire");
    public Item Rainbow => overlayHandler.GetItemButtonByItemId("rainbow");
    public Item Lightning => overlayHandler.GetItemButtonByItemId("lightning");
    public Item Beam => overlayHandler.GetItemButtonByItemId("beam");

    public ZelqResult CheckUnlockItem()
    {
        var level = isEdit ? int.MaxValue : currentlevel!.levelNumber;
        puzzleCtrl.isUnlockFire = level >= FireLevel;
        puzzleCtrl.isUnlockBeam = level >= BeamLevel;
        puzzleCtrl.isUnlockRainbow = level >= RainbowLevel;
        puzzleCtrl.isUnlockLightning = level >= LightningLevel;
        return ZelqResult.Success;
    }

    public void SetItemActive()
    {
        ShowCharging(Fire, puzzleCtrl.hasFireBubble, puzzleCtrl.isUnlockFire, "fire");
        ShowCharging(Beam, puzzleCtrl.hasBeamBubble, puzzleCtrl.isUnlockBeam, "beam");
        Show(Rainbow, puzzleCtrl.isUnlockRainbow, IsLessonOf(RainbowLevel), "rainbow");
        Show(Lightning, puzzleCtrl.isUnlockLightning, IsLessonOf(LightningLevel), "lightning");

        static void ShowCharging(Item button, bool isCharged, bool isUnlocked, string id)
        {
            if (isCharged)
                button.SetBooster();
            else
                Show(button, isUnlocked, isFree: false, id);
        }

        static void Show(Item button, bool isUnlocked, bool isFree, string id) =>
            button.SetItemActive(isUnlocked, isUnlocked, isFree, Wallet.GetItemCount(id));
    }

    /// <summary>The level that introduces a booster gives it away.</summary>
    bool IsLessonOf(int boosterLevel) => gameMode == GameMode.Normal && currentlevel!.levelNumber == boosterLevel;

    public bool IsActive(BubbleType type) =>
        type is BubbleType.Lightning or BubbleType.Fire or BubbleType.Rainbow or BubbleType.Beam && puzzleCtrl.CurrentItemType() == type;

    bool CanArm(bool isUnlocked) =>
        isUnlocked && puzzleCtrl.State == GAMESTATE.PLAY && puzzleCtrl.GetShooterState() == ShooterState.Stay && puzzleCtrl.CanChangeItem;

    public void OnClickFire()
    {
        if (!CanArm(puzzleCtrl.isUnlockFire))
            return;
        SoundWrapper.Play("item_fire");
        if (puzzleCtrl.hasFireBubble)
            puzzleCtrl.BallFire(!forceUseItem, isSuper: false);
        else
            ArmFromWallet("fire", () => puzzleCtrl.BallFire(true, isSuper: false));
    }

    public void OnClickBeam()
    {
        if (!CanArm(puzzleCtrl.isUnlockBeam) || puzzleCtrl.shooter == null)
            return;
        SoundWrapper.Play("item_firecracker");
        if (puzzleCtrl.hasBeamBubble)
            puzzleCtrl.BallBeam(!forceUseItem, isSuperBooster);
        else
            ArmFromWallet("beam", () => puzzleCtrl.BallBeam(true, isSuperBooster));
    }

    public void OnClickRainbow()
    {
        if (!CanArm(puzzleCtrl.isUnlockRainbow) || IsActive(BubbleType.Rainbow))
            return;
        SoundWrapper.Play("item_rainbow");
        if (IsLessonOf(RainbowLevel) || Wallet.GetItemCount("rainbow") >= 1)
            puzzleCtrl.BallRainbow(!forceUseItem);
        else
            ArmFromWallet("rainbow", () => puzzleCtrl.BallRainbow(true));
    }

    public void OnClickLightning()
    {
        if (!CanArm(puzzleCtrl.isUnlockLightning) || IsActive(BubbleType.Lightning))
            return;
        SoundWrapper.Play("item_lightning");
        if (IsLessonOf(LightningLevel) || Wallet.GetItemCount("lightning") >= 1)
            puzzleCtrl.BallLightning(!forceUseItem);
        else
            ArmFromWallet("lightning", () => puzzleCtrl.BallLightning(true));
    }

    /// <summary>One of the player's stock, which pays when it is shot; without any, one from the store.</summary>
    void ArmFromWallet(string id, Action arm)
    {
        if (Wallet.GetItemCount(id) >= 1)
            arm();
        else
            Scene.ShowPopup("ItemStorePopup", id, result =>
            {
                if (result is true)
                    arm();
            });
    }

    public void OnClickBallChange()
    {
        ballChangeCount++;
        puzzleCtrl.BallChange(instant: false);
    }

    public ZelqResult ConsumeItem(string itemId)
    {
        Wallet.Use(itemId, 1);
        return ZelqResult.Success;
    }

    public void OnClickAddMove() { }
}
