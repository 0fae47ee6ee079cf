/*
 * Puts the season pass into the popup registry and runs the steps behind its rows. The row
 * builders insert two reward rows, swap older rows for newer steps and create the sale row. A row
 * is due by the pass manager's flags, and its step checks again when its turn comes, since popups
 * or time in between may have changed them. The steps then write those flags, which keeps a
 * finished popup from coming back.
 */
namespace Orbolo;

// The season pass: its lesson, chests that were reached, its sale, and what an ended season still owes.
public partial class LevelSceneHandler
{
    static SeasonPassManager Pass => SeasonPassManager.Instance;

    [NonTryCatchable]
    static void AddPassUnclaimedRows(List<PopupRegistration> registry)
    {
        // The old row goes before the search, because removing it later would shift the index
        // found here. The new rows stand ahead of the first reward row, or at the end when there
        // is none.
        RemoveRows(registry, nameof(ShowSeasonPassEndPopups));
        var first = registry.FindIndex(static row => row.Rule.Kind == PopupKind.Reward);
        registry.InsertRange(first < 0 ? registry.Count : first,
        [
            Row(PassUnclaimedRewardsKey, PopupKind.Reward, static () => SeasonPassManager.HasUnclaimedRewards,
                Pass.QueueUnclaimedRewardsAsync),
            Row(PassUnclaimedEndlessKeysKey, PopupKind.Reward, static () => SeasonPassManager.HasUnclaimedEndlessKeys,
                Pass.QueueUnclaimedEndlessKeysAsync),
        ]);
    }

    [NonTryCatchable]
    void ReplacePassLegacyRows(List<PopupRegistration> registry)
    {
        Rebuild(registry, nameof(ShowSeasonPassTutorial), IsPassTutorialDue, ShowPassTutorialAsync);
        // Each old row is rebuilt under its own name, so that only its check and its step change.
        Rebuild(registry, nameof(ShowSeasonPassPopup), static _ => EvaluatePassProgress(), ShowPassProgressAsync);
    }

    static PopupRegistration CreatePassSaleRow() => Row(PassSaleKey, PopupKind.Product, IsPassSaleDue, ShowPassSaleAsync);

    static bool IsPassTutorialDue() => Pass.IsAvailableLevel && !Pass.ShowFirstSeasonpass;
    static bool IsPassSaleDue() => Pass.IsPassSaleEnabled() && !Pass.ShowPassPopupWithSale;

    static PopupEvaluation EvaluatePassProgress()
    {
        if (!Pass.HasClearedRewardChestTier() && !Pass.HasReachedEndlessBonusMilestone())
            return PopupEvaluation.None;
        var data = Pass.UserData;
        var point = PassMilestoneCount(
            Pass.GetTier(data.progress), Pass.MaxTier, Pass.IsClearAllTierIfProgress(data.progress), data.endlessBonusKeys);
        // The key changes with the season, with the progress last checked and with the bonus keys
        // last checked, so a later milestone isn't taken for an earlier one.
        return PopupEvaluation.Ready($"{data.seasonNumber}:{data.lastCheckedProgress}:{Pass.LastCheckedEndlessBonusKeys}", point);
    }

    /// <summary>
    /// A milestone tier counts once the player is past it, hence the minus one. Nothing lies past
    /// the last tier, so clearing everything adds it separately, and only then do endless keys
    /// count. With milestones of 5 tiers and 10 keys, tier 30 of 30, all cleared, with 25 keys
    /// gives 29 / 5 = 5, plus 1, plus 2, so 8.
    /// </summary>
    internal static int PassMilestoneCount(int tier, int maxTier, bool isAllCleared, int endlessKeys) =>
        (tier - 1) / PassTierMilestone + (isAllCleared
            ? (maxTier % PassTierMilestone == 0 ? 1 : 0) + endlessKeys / PassEndlessKeysMilestone
            : 0);

    static void StartPassSaleIfEligible()
    {
        if (Pass.IsPassSaleEnabled() && !Pass.EnableAlreadyPassSale())
            Pass.SetSeasonPassTimerWithSale();
    }

    [NonTryCatchable]
    async Task<PopupResult> ShowPassTutorialAsync(Action? onShown)
    {
        if (!IsPassTutorialDue())
            return ProductNotShown;
        if (!Pass.ShowSeasonPlayTutorial())
        {
            // There is no lesson to show, so the flag is set here and the row completes. Otherwise
            // it would stay due on each entry.
            Pass.ShowFirstSeasonpass = true;
            return UnlockDoneWithoutShowing;
        }

        Pass.IsNeedToTutorial = true;
        var pointing = new SeasonPassPlayTutorialPopup.Param
        {
            btn = overlayHandler.GetSeasonPassBannerBtn(),
            isMessage = false,
            isOutSideClose = false,
            showTapToContinue = false,
            tutorialIndicatorLocalY = 50,
            tutorialIndicatorFlipX = true,
        };
        PopupResult result;
        // The pages can't be swiped while the lesson points at the banner. The finally block
        // unlocks them even if the popup throws, and Live guards against a page that has gone
        // meanwhile.
        scrollPage.Lock();
        try
        {
            result = await Scene.QueueWithOutcomeAsync(nameof(SeasonPassPlayTutorialPopup), pointing, onShown);
        }
        finally
        {
            scrollPage.Live()?.Unlock();
        }
        if (result.IsClosed)
            Pass.ShowFirstSeasonpass = true;
        // The step lasts until no popup is busy, so that the next row doesn't open over one that
        // followed the lesson. The null test ends the wait when this page is destroyed.
        await Wait.Until(() => this == null || !Scene.IsPopupBusy);
        return result;
    }

    [NonTryCatchable]
    static Task<PopupResult> ShowPassProgressAsync(Action? onShown)
    {
        // A chest takes precedence: the endless part is forced only when its milestone alone made
        // the popup due.
        var hasChest = Pass.HasClearedRewardChestTier();
        var param = new SeasonPassPopup.Param { from = "levelscene_exposure", showForceEndlessPopup = !hasChest };
        return QueueIf(hasChest || Pass.HasReachedEndlessBonusMilestone(), nameof(SeasonPassPopup), param, onShown);
    }

    [NonTryCatchable]
    static Task<PopupResult> ShowPassSaleAsync(Action? onShown)
    {
        // The timer has to start first, because the condition below also asks whether the sale is
        // running.
        StartPassSaleIfEligible();
        var param = new BuyPremiumPassPopup.Param(Scene.LevelSceneName, static output => BuyPremiumPassPopup.Celebrate(output));
        return QueueIf(IsPassSaleDue() && Pass.IsRunningPassSale(), nameof(BuyPremiumPassPopup), param, onShown);
    }

    public Task<bool> QueueSeasonPassPopup(bool isFirst) =>
        RunPassOpener(nameof(QueueSeasonPassPopup), SeasonPassBanner.QueueSeasonPassPopup);

    /// <summary>For developers: as if a level had brought so many keys.</summary>
    public ZelqResult SeasonPassTestCollect(int howMany)
    {
        Pass.OnGameStart();
        Pass.CheckAddProgress(SeasonPassMissionType.ClearLevel, howMany, 1);
        return Pass.OnClearStage();
    }

    /// <summary>
    /// Answers false whatever happens, since opening the pass never means that the player pressed
    /// Play.
    /// </summary>
    [SkipExecTimeCheck]
    static async Task<bool> RunPassOpener(string name, Func<Task> open)
    {
        LogOpener(name);
        await open();
        return false;
    }
}
