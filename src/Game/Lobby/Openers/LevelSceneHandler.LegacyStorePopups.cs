/*
 * Offers the lobby popups of Coin Dash, the season pass, the piggy bank, the lucky box and free
 * coins. The Coin Dash methods share SkipIntroPopupOnce: the last-chance popup sets it, and a
 * later intro or step popup takes it and stays away once, so the last chance has to run first.
 * Pass methods hand their steps to RunPassOpener. The others work out a due condition and leave
 * the showing to QueueLegacyIf.
 */
namespace Orbolo;

// The older popup methods of the store and the passes. The registry takes its keys from their names, and runs steps in their place.
public partial class LevelSceneHandler
{
    [SkipExecTimeCheck]
    public async Task<bool> ShowCoinDashLastChancePopup(bool isFirst)
    {
        LogOpener();
        if (!CoinDashManager.HasUnclaimedRewardsFromLastSeason() || CoinDashManager.WasPurchasedLastSeason())
            return false;

        // Too few coins drop the old season without a popup. Exactly LastChanceMinCoins is enough
        // to show it.
        if (CoinDashManager.GetLastSeasonEarnableCoins() < LastChanceMinCoins)
            CoinDashManager.ClearLastSeasonData();
        else
        {
            await QueueFountain(nameof(CoinDashPopup), new CoinDashPopup.Param { isLastChance = true }, onShown: null);
            // Set only after a last chance was shown, so dropping the old season doesn't hold back
            // the intro.
            CoinDashManager.SkipIntroPopupOnce = true;
        }
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowCoinDashIntroPopup(bool isFirst)
    {
        LogOpener();
        // The skip is taken first, so it is used up here even when the intro wasn't due.
        if (!TakeFountainSkip() && CoinDashManager.ShouldForceShowPopup())
        {
            CoinDashManager.MarkPopupShown();
            await QueueLadder(focusStep: -1, onShown: null);
        }
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowCoinDashAchievedStepPopup(bool isFirst)
    {
        LogOpener();
        // The order is the reverse of the intro's: the skip is taken only if a step is pending.
        // Step 0 counts as pending; a negative value doesn't.
        if (CoinDashManager.PendingAchievedStep >= 0 && !TakeFountainSkip())
            await QueueLadder(focusStep: -1, onShown: null);
        return false;
    }

    /// <summary>
    /// Reading also resets: after one last chance the first call answers true and the next false.
    /// Call it only where the skip should be spent.
    /// </summary>
    static bool TakeFountainSkip()
    {
        var skips = CoinDashManager.SkipIntroPopupOnce;
        CoinDashManager.SkipIntroPopupOnce = false;
        return skips;
    }

    public Task<bool> ShowSeasonPassTutorial(bool isFirst) =>
        RunPassOpener(nameof(ShowSeasonPassTutorial), () => ShowPassTutorialAsync(null));
    public Task<bool> ShowSeasonPassPopup(bool isFirst) =>
        RunPassOpener(nameof(ShowSeasonPassPopup), static () => ShowPassProgressAsync(null));
    public Task<bool> ShowSeasonPassSalePopup(bool isFirst) =>
        RunPassOpener(nameof(ShowSeasonPassSalePopup), static () => ShowPassSaleAsync(null));

    public Task<bool> ShowSeasonPassEndPopups(bool isFirst) => RunPassOpener(nameof(ShowSeasonPassEndPopups), static async () =>
    {
        // Awaited in turn, so the endless bonus can't open over the unclaimed rewards.
        await Pass.ShowUnclaimedRewardPopupIfExists();
        await Pass.ShowEndlessBonusPopupForUnclaimedKeysIfExists();
    });

    [SkipExecTimeCheck]
    public async Task<bool> ShowPiggyBankPopup(bool isFirst)
    {
        LogOpener();
        return await QueueLegacyIf(PiggyBankManager.IsPiggyBankPopupTime(), "PiggyBankPopup", How.EVENT_EXPOSURE);
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowPiggyBankPopupUnLockLevel(bool isFirst)
    {
        LogOpener();
        var isDue = PiggyBankManager.IsFirstUnlockTime() || PiggyBankManager.IsFirstFullTime();
        // Live() guards the callback, since the overlay may be gone by the time the popup closes.
        return await QueueLegacyIf(
            isDue, "PiggyBankPopup", How.EVENT_EXPOSURE, onClosed: _ => overlayHandler.Live()?.CheckShowBannersCount());
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowLuckyBoxPopup(bool isFirst)
    {
        LogOpener();
        // Both routes share this daily mark, so either one showing the box silences the other
        // until tomorrow.
        if (PlayerPrefsHelper.GetDidToday(ProductLuckyBoxShownKey))
            return false;
        var box = LuckyBoxManager.Instance;
        // The first showing asks only for the opening time. A repeat needs the level, no
        // completion today, no cooldown and enough entries today.
        var isDue = isFirst
            ? box.IsOpenPopupTime
            : box is { IsAvailableLevel: true, IsDoneToday: false, IsInCooldown: false }
                && ForcePopupManager.HasReachedEnterCountLimitToday;
        return await QueueLegacyIf(isDue, nameof(LuckyBoxPopup), new LuckyBoxPopup.Param(How.START_EXPOSURE, isFirst), MarkLuckyBoxShown);
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowFreeCoinPopup(bool isFirst)
    {
        LogOpener();
        // The video check runs last, only when the rest holds. Exactly
        // MostFreeCoinVideosBeforeOffer views still pass; one more stops the offer.
        var isDue = Profile.DailySessionCount == 1 && !PlayerPrefsHelper.GetDidToday(FreeCoinShownKey)
            && PlayerPrefsHelper.GetCountToday(FreeCoinHelper.TodayViewCountKey, 0) <= MostFreeCoinVideosBeforeOffer
            && RewardVideoAd.IsPossibleToShowVideo(false);
        return await QueueLegacyIf(
            isDue, "FreeCoinsPopup", How.EVENT_EXPOSURE, static () => PlayerPrefsHelper.SetDidNow(FreeCoinShownKey, true));
    }
}
