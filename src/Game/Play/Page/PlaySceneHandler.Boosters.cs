/*
 * Decides which boosters are open in a level, shows that on their buttons and arms the one that is
 * clicked. Each click method asks CanArm, plays a sound and gives Arm a callback into puzzleCtrl,
 * which changes the ball; Arm chooses where the booster comes from. Arming takes nothing from the
 * stock: ConsumeItem does so later, and OnUseItem reports the use. CheckUnlockItem has to run
 * before SetItemActive and the clicks, as they read the flags that it sets.
 */
using System.Globalization;

namespace Orbolo;

// The boosters that a player arms during a level.
partial class PlaySceneHandler
{
    /// <summary>A tutorial wants the booster to be used, so it can't be put back.</summary>
    bool forceUseItem;

    /// <summary>Swaps in this level.</summary>
    int ballChangeCount;

    /// <summary>The beam is a stronger one.</summary>
    bool isSuperBooster;
    SuperBoosterManager.SuperBoosterType superBoosterType;

    /// <summary>
    /// The ids of these buttons are also the ones that Wallet counts by, so a changed id has to
    /// change in both places.
    /// </summary>
    public Item Fire => overlayHandler.GetItemButtonByItemId("fire");
    public Item Rainbow => overlayHandler.GetItemButtonByItemId("rainbow");
    public Item Lightning => overlayHandler.GetItemButtonByItemId("lightning");
    public Item Beam => overlayHandler.GetItemButtonByItemId("beam");

    public ZelqResult CheckUnlockItem()
    {
        // The highest int passes all four comparisons, so in the editor every booster is open,
        // whatever level is being tried.
        var level = isEdit ? int.MaxValue : currentlevel!.levelNumber;
        puzzleCtrl.isUnlockFire = level >= TutorialInfo.BombLevel;
        puzzleCtrl.isUnlockLightning = level >= TutorialInfo.LightningLevel;
        puzzleCtrl.isUnlockRainbow = level >= TutorialInfo.RainbowLevel;
        puzzleCtrl.isUnlockBeam = level >= TutorialInfo.BeamShotLevel;
        return ZelqResult.Success;
    }

    /// <summary>
    /// Fire and beam can be charged by playing; rainbow and lightning come from the stock, or free
    /// in the level that introduces them.
    /// </summary>
    public void SetItemActive()
    {
        ShowCharging(Fire, puzzleCtrl.hasFireBubble, puzzleCtrl.isUnlockFire, "fire");
        ShowCharging(Beam, puzzleCtrl.hasBeamBubble, puzzleCtrl.isUnlockBeam, "beam");
        Show(Rainbow, puzzleCtrl.isUnlockRainbow, IsLessonOf(TutorialInfo.RainbowLevel), "rainbow");
        Show(Lightning, puzzleCtrl.isUnlockLightning, IsLessonOf(TutorialInfo.LightningLevel), "lightning");

        static void ShowCharging(Item button, bool isCharged, bool isUnlocked, string id)
        {
            // A charge goes before the lock: the button becomes a ready booster even if the level
            // hasn't unlocked it, and its stock isn't looked up.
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

    public void OnChangedItem(InventoryItem item, int count)
    {
        // All four buttons are set anew, whichever item changed, with counts read from the wallet
        // at this moment.
        SetItemActive();
        if (item.id == "coin")
            CoinStatusBarHandler.UpdateAll();
    }

    /// <summary>
    /// The type patterns bind before the "and", so the comparison holds for all four types. Another
    /// type gives false even when it is the current one.
    /// </summary>
    public bool IsActive(BubbleType type) =>
        type is BubbleType.Lightning or BubbleType.Fire or BubbleType.Rainbow or BubbleType.Beam && puzzleCtrl.CurrentItemType() == type;

    /// <summary>
    /// While a shot is under way the shooter isn't in Stay, so a click is dropped without a sound
    /// or a store popup.
    /// </summary>
    bool CanArm(bool isUnlocked) =>
        isUnlocked && puzzleCtrl.State == GAMESTATE.PLAY && puzzleCtrl.GetShooterState() == ShooterState.Stay && puzzleCtrl.CanChangeItem;

    public void OnClickFire()
    {
        if (!CanArm(puzzleCtrl.isUnlockFire))
            return;
        // Sounds before Arm has chosen a source, so it is also heard when the store opens.
        SoundWrapper.Play("item_fire");
        Arm("fire", puzzleCtrl.hasFireBubble, canCancel => puzzleCtrl.BallFire(canCancel, isSuper: false));
    }

    public void OnClickBeam()
    {
        if (!CanArm(puzzleCtrl.isUnlockBeam) || puzzleCtrl.shooter == null)
            return;
        SoundWrapper.Play("item_firecracker");
        // The lambda reads isSuperBooster when it runs, which after a visit to the store is later
        // than the click.
        Arm("beam", puzzleCtrl.hasBeamBubble, canCancel => puzzleCtrl.BallBeam(canCancel, isSuperBooster));
    }

    public void OnClickRainbow()
    {
        // A rainbow that is already loaded is not armed a second time.
        if (!CanArm(puzzleCtrl.isUnlockRainbow) || IsActive(BubbleType.Rainbow))
            return;
        SoundWrapper.Play("item_rainbow");
        // In its lesson the rainbow is at hand even with a stock of 0, so the store stays shut.
        // Stock counts as at hand here too, so forceUseItem also holds for a rainbow from the
        // stock, unlike fire and beam.
        Arm("rainbow", IsLessonOf(TutorialInfo.RainbowLevel) || Wallet.GetItemCount("rainbow") >= 1,
            canCancel => puzzleCtrl.BallRainbow(canCancel));
    }

    public void OnClickLightning()
    {
        if (!CanArm(puzzleCtrl.isUnlockLightning) || IsActive(BubbleType.Lightning))
            return;
        SoundWrapper.Play("item_lightning");
        Arm("lightning", IsLessonOf(TutorialInfo.LightningLevel) || Wallet.GetItemCount("lightning") >= 1,
            canCancel => puzzleCtrl.BallLightning(canCancel));
    }

    /// <summary>Takes what is at hand, else one of the player's stock, which pays when it is shot, else one from the store.</summary>
    [NonTryCatchable]
    void Arm(string id, bool isAtHand, Action<bool> arm)
    {
        // Only this branch obeys forceUseItem: arm gets false, and the booster can't be cancelled,
        // while a tutorial insists on it.
        if (isAtHand)
            arm(!forceUseItem);
        else if (Wallet.GetItemCount(id) >= 1)
            arm(true);
        else
            Scene.ShowPopup("ItemStorePopup", id, result =>
            {
                // If the store closes with anything but true, nothing is armed.
                if (result is true)
                    arm(true);
            });
    }

    public void OnClickBallChange()
    {
        ballChangeCount++;
        puzzleCtrl.BallChange(instant: false);
    }

    /// <summary>
    /// Paying is kept apart from arming, so a booster that is put back before the shot costs
    /// nothing.
    /// </summary>
    public ZelqResult ConsumeItem(string itemId)
    {
        PlaySessionRestoreManager.Spend(itemId);
        return ZelqResult.Success;
    }

    /// <param name="isCombo">It was charged in this level.</param>
    public void OnUseItem(string item, bool isCombo, bool isPaid)
    {
        ReportGameStatsBoosterUsed(item, isPaid);
        // The item is named after the enum member here, "Beam", not after the wallet's id, "beam".
        if (CanReportGameStats && item == nameof(BubbleType.Beam))
            AchievementHelper.OnBeamFired(puzzleCtrl.isSuperBeam);
        // Every use counts for the quests, paid or charged; the event below is only for boosters
        // charged in this level.
        CountForQuests();
        if (!isCombo)
            return;
        var chargedAt = item == nameof(BubbleType.Beam) ? puzzleCtrl.BeamChargedRemainCount : puzzleCtrl.FireChargedRemainCount;
        // A negative count is logged as empty text, while 12 becomes "12" in any culture.
        AnalyticsHelper.LogEvent("Combo_Item", item, LevelPath, puzzleCtrl.remainCount, chargedAt < 0
            ? ""
            : chargedAt.ToString(CultureInfo.InvariantCulture));
    }

    [NonTryCatchable]
    void CountForQuests()
    {
        // The scope lasts to the end of the method, so the quest's progress and the note about it
        // both fall inside it.
        using var step = Preferences.Together();
        DailyQuestManager.UpdateProgress(DailyQuestType.UseBooster, 1, "", saveImmediately: true);
        PlaySessionRestoreManager.Note(LevelNote.QuestBooster);
    }
}
