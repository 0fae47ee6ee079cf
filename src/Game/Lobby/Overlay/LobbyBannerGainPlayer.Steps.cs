/*
 * Decides for each banner whether the cleared level has left it a gain, and turns that into an
 * effect or a silent commit. A step works out its condition and hands it to Gain with the effect
 * and, where a counter has to be dropped, an action that zeroes it. Effects are started and
 * collected in runningAnims without being awaited, so they overlap and the run waits for them
 * together. Gains marked by a flag are used up in the step itself, before Gain is called, and so
 * need no commit action.
 */
namespace Orbolo;

// When each banner has a gain, how it is shown, and how it is committed without being shown.
partial class LobbyBannerGainPlayer
{
    /// <param name="effect">Takes the event's counter itself.</param>
    /// <param name="commit">Drops the counter in its place.</param>
    Task<bool> Gain(bool playAnimation, bool isPending, Func<Task> effect, Action? commit = null)
    {
        // The effect starts here and only its task is kept, so a failure inside an async effect
        // comes to light when the run awaits the list, not in this step.
        if (isPending && playAnimation)
            runningAnims.Add(effect());
        else if (isPending)
            commit?.Invoke();
        // True means that there was a gain, even if it was only committed.
        return Task.FromResult(isPending);
    }

    Task<bool> PlaySeasonPassAsync(bool playAnimation)
    {
        if (!IsShown(seasonPass))
            return Task.FromResult(false);
        var pass = SeasonPassManager.Instance;
        var isPending = pass is { IsAvailableDay: true, IsAvailableLevel: true, IsNeedToUpdate: true };
        // Lowered before the effect starts, so a second call finds nothing pending. Without a gain
        // the badge is updated right away; with one it waits until the effect has ended or the
        // commit has dropped the count.
        if (isPending)
            pass.IsNeedToUpdate = false;
        else
            pass.UpdateBadge();
        return Gain(playAnimation, isPending, ShowSeasonPassThenUpdateAsync, () =>
        {
            // Zeroed before the badge is updated, so that the badge is worked out without the
            // added count.
            pass.AddedCount = 0;
            pass.UpdateBadge();
        });
    }

    async Task<ZelqResult> ShowSeasonPassThenUpdateAsync()
    {
        var result = await seasonPass!.ShowCollectEffect(ctx.AnimMultiplier);
        SeasonPassManager.Instance.UpdateBadge();
        return result;
    }

    /// <summary>The one gain that is granted here, and not by the level.</summary>
    Task<bool> PlayPiggyBankAsync(bool playAnimation)
    {
        // PiggyBankCoin reads both the score and the level without a null check, so neither may be
        // missing.
        if (!IsShown(piggyBank) || ctx is not { ScoreInfo: not null, Level: not null })
            return Task.FromResult(false);
        if (PiggyBankManager.State == PIGGYBANK_STATE.NONE)
            PiggyBankManager.State = PIGGYBANK_STATE.READY;
        // Runs when only committing too, because this call is what adds the coins; there is
        // nothing left for a commit action to do. The amount already contains RewardMultiplier,
        // while AnimMultiplier goes to the effect alone. Taking this step twice for one level
        // would add the coins twice.
        var added = piggyBank.PiggyBankUpdate(ctx.PiggyBankCoin);
        return Gain(playAnimation, added > 0, () => piggyBank.ShowCollectEffect(ctx.AnimMultiplier, added));
    }

    /// <summary>
    /// The condition is worked out before Gain is entered, and the effect runs only if it holds.
    /// That is why the banner can be used there without another null check.
    /// </summary>
    Task<bool> PlayCoinDashAsync(bool playAnimation) => Gain(playAnimation,
        IsShown(coinDash) && CoinDashManager.IsAvailable() && CoinDashManager.AddedClearCount >= 1,
        () => coinDash!.ShowCollectEffect(),
        () => CoinDashManager.AddedClearCount = 0);

    /// <summary>
    /// Only a level played in league mode counts, and only while the player's ranking is alive. No
    /// counter is kept, so committing does nothing.
    /// </summary>
    Task<bool> PlayLeagueAsync(bool playAnimation) => Gain(playAnimation,
        IsShown(league) && ctx.GameMode == GameMode.League && VantrelLeagueHelper.IsRankingAliveIn(VantrelLeagueHelper.GetMyData()),
        () => league!.ShowCollectEffect(ctx.RewardMultiplier, ctx.AnimMultiplier));

    async Task<bool> PlaySeasonalRushAsync(bool playAnimation)
    {
        if (!IsShown(seasonalRush) || !VantrelRushHelper.IsUnlock || !VantrelRushHelper.ShowBannerGainAnim)
            return false;
        // Lowered before the await below, so that a second call during the fetch doesn't play the
        // same gain again. It stays down even if the ranking turns out not to be alive.
        VantrelRushHelper.ShowBannerGainAnim = false;
        // When only committing, the ranking isn't fetched: lowering the flag was all there was to
        // do. When playing, the banner is checked once more, since it may have been destroyed
        // during the await.
        var isPending = !playAnimation
            || VantrelRushHelper.IsRankingAliveIn(await VantrelRushHelper.GetMyDataAsync()) && seasonalRush != null;
        return await Gain(playAnimation, isPending, () => seasonalRush!.ShowCollectEffect(ctx.AnimMultiplier, ctx.SeasonalRushTokenCount));
    }

    /// <summary>
    /// A repeated clear moves the dash only in league mode. The level is tested here because the
    /// effect reads its number.
    /// </summary>
    Task<bool> PlaySeasonalDashAsync(bool playAnimation) => Gain(playAnimation,
        IsShown(seasonalDash) && !seasonalDash!.IsLockedPreview && ctx.Level is not null
            && (ctx.IsFirstClear || ctx.GameMode == GameMode.League),
        () => seasonalDash!.ShowCollectEffect(DashProgressBefore(ctx.Level!.levelNumber), ctx.Level.levelNumber));

    /// <summary>
    /// Gives the effect its starting value. A count-based season takes the clear as already
    /// counted, so a count of 7 gives 6. Otherwise level 120 gives 119, or 120 itself when the
    /// start level number is -1, which equals the end value passed to the effect.
    /// </summary>
    static int DashProgressBefore(int levelNumber)
    {
        if (SeasonHelper.CurrentSeasonalDashData is { isCountBased: true })
            return SeasonalDash.ClearedLevelCount - 1;
        return SeasonalDash.GetSeasonalDashStartLevelNumber() == -1 ? levelNumber : levelNumber - 1;
    }

    Task<bool> PlayStarRaceAsync(bool playAnimation)
    {
        var isPending = IsShown(starRace) && IsRaceGainAnimable(StarRaceHelper.VantrelState) && StarRaceHelper.ShowVantrelBannerGainAnim;
        // Lowered only when the gain is used now, shown or not. If the banner is hidden or the
        // state doesn't fit, the flag stays up for a later run.
        if (isPending)
            StarRaceHelper.ShowVantrelBannerGainAnim = false;
        return Gain(
            playAnimation, isPending, () => PlayRaceGainAsync(starRace!, StarRaceHelper.VantrelState != VantrelRaceHelperState.Stable));
    }

    /// <summary>
    /// Follows the star race's rules with its own state and flag. The state is read again when the
    /// effect starts, and anything but Stable asks for a redraw afterwards.
    /// </summary>
    Task<bool> PlayVantrelRaceAsync(bool playAnimation)
    {
        var isPending = IsShown(vantrelRace) && IsRaceGainAnimable(VantrelRaceHelper.VantrelState)
            && VantrelRaceHelper.ShowVantrelBannerGainAnim;
        if (isPending)
            VantrelRaceHelper.ShowVantrelBannerGainAnim = false;
        return Gain(
            playAnimation, isPending,
            () => PlayRaceGainAsync(vantrelRace!, VantrelRaceHelper.VantrelState != VantrelRaceHelperState.Stable));
    }

    static bool IsRaceGainAnimable(VantrelRaceHelperState state) =>
        state is VantrelRaceHelperState.Stable or VantrelRaceHelperState.ReEnter or VantrelRaceHelperState.EndEvent;

    /// <param name="reRedrawAfter">The level has ended the race.</param>
    static async Task<ZelqResult> PlayRaceGainAsync(BaseRaceSceneBanner banner, bool reRedrawAfter)
    {
        var result = await banner.ShowCollectEffect();
        // Waits for the effect first, so that the redraw doesn't change the banner under it. The
        // banner may have been destroyed meanwhile. The redraw has no influence on the result
        // returned.
        if (reRedrawAfter && banner != null)
            await banner.UpdateAndRedrawAsync(null);
        return result;
    }

    Task<bool> PlayBandChestAsync(bool playAnimation)
    {
        var chest = BandChestManager.Instance;
        // Stricter than the races: only the Stable state lets the chest play, and in another state
        // its flag is left as it is.
        var isPending = IsShown(bandChest) && chest.managerState == BandChestManager.BandChestManagerState.Stable
            && chest.ShowBannerGainAnim;
        if (isPending)
            chest.ShowBannerGainAnim = false;
        return Gain(playAnimation, isPending, () => bandChest!.ShowCollectEffect(ctx.AnimMultiplier));
    }

    /// <summary>
    /// The added points are both the sign of a gain and its store. Once the effect or the commit
    /// has taken them, a further run finds 0 and plays nothing.
    /// </summary>
    Task<bool> PlayTeamBattleAsync(bool playAnimation) => Gain(playAnimation,
        IsShown(teamBattle) && TeamBattleHelper.EventDataHandler.AddedPoint > 0,
        () => teamBattle!.ShowCollectEffect(ctx.AnimMultiplier),
        () => TeamBattleHelper.EventDataHandler.AddedPoint = 0);

    Task<bool> PlayGemDigAsync(bool playAnimation) => Gain(playAnimation,
        IsShown(gemDig) && GemDigManager.Instance is { IsEventAvailable: true, AddedPickaxeCount: > 0 },
        () => gemDig!.ShowCollectEffect(ctx.AnimMultiplier),
        () => GemDigManager.Instance.AddedPickaxeCount = 0);

    Task<bool> PlayTidyMartAsync(bool playAnimation) => Gain(playAnimation,
        IsShown(tidyMart) && TidyMartManager.Instance is { IsEventAvailable: true, AddedTokenCount: > 0 },
        () => tidyMart!.ShowCollectEffect(ctx.AnimMultiplier),
        () => TidyMartManager.Instance.AddedTokenCount = 0);

    /// <summary>
    /// The gain comes from the context of this one level, not from a counter in a manager, so there
    /// is nothing to drop when it is only committed.
    /// </summary>
    Task<bool> PlayCarnivalMidwayAsync(bool playAnimation) => Gain(playAnimation,
        IsShown(carnival) && ctx.CarnivalClearType != CarnivalMidwayClearType.None,
        () => carnival!.ShowCollectEffect());

    Task<bool> PlayShowdownLiveAsync(bool playAnimation) => PlayRivalRoundAsync(playAnimation, showdownLive, ShowdownLiveManager.Instance);

    Task<bool> PlayBlastMineAsync(bool playAnimation) => PlayRivalRoundAsync(playAnimation, blastMine, BlastMineManager.Instance);

    Task<bool> PlayMoonlitHarvestAsync(bool playAnimation) =>
        PlayRivalRoundAsync(playAnimation, moonlitHarvest, MoonlitHarvestManager.Instance);

    /// <summary>
    /// One rule for all rival boards: the round's AddedScore decides, and the commit zeroes it
    /// through the interface. A new board of this kind needs only its banner and its round.
    /// </summary>
    Task<bool> PlayRivalRoundAsync(bool playAnimation, RivalBoardBanner? banner, IRivalRound round) => Gain(playAnimation,
        IsShown(banner) && round.AddedScore > 0,
        () => banner!.ShowCollectEffect(ctx.AnimMultiplier),
        () => round.AddedScore = 0);

    Task<bool> PlayAncientPulseAsync(bool playAnimation) => Gain(playAnimation,
        IsShown(ancientPulse) && AncientPulseManager.Instance is { IsEventAvailable: true, AddedTokenCount: > 0 },
        () => ancientPulse!.ShowCollectEffect(ctx.AnimMultiplier),
        () => AncientPulseManager.Instance.AddedTokenCount = 0);

    /// <summary>
    /// With 3 added the effect plays or the count is dropped; with 0 the step answers false and
    /// touches nothing.
    /// </summary>
    Task<bool> PlayWipeUpAsync(bool playAnimation) => Gain(playAnimation,
        IsShown(wipeUp) && WipeUpManager.Instance is { IsEventAvailable: true, AddedScoreCount: > 0 },
        () => wipeUp!.ShowCollectEffect(ctx.AnimMultiplier),
        () => WipeUpManager.Instance.AddedScoreCount = 0);

    Task<bool> PlayMergeAsync(bool playAnimation) => Gain(playAnimation,
        IsShown(merge) && MergeManager.Instance is { IsEventAvailable: true, AddedSeedCount: > 0 },
        () => merge!.ShowCollectEffect(ctx.AnimMultiplier),
        () => MergeManager.Instance.AddedSeedCount = 0);
}
