/*
 * Brings the overlay's banners in line with the state of their events. Redraw hides the right
 * column and then runs RefreshAllBanners, at once or a frame later while the scene changes.
 * Banners that can be drawn from local state are done in place, and RedrawEventBanners closes the
 * round by arranging the columns. Contest, chest and team banners finish later and arrange the
 * columns again themselves, so the order of the banners can change after RefreshAllBanners has
 * returned.
 */
namespace Orbolo;

// Every banner is asked to show what it has now. One that fails doesn't stop the others.
partial class LevelSceneOverlayHandler
{
    /// <summary>Where the columns stand with the collect bar above them, and without it.</summary>
    const float SidesBelowCollectBar = -110, SidesAtTop = 5;

    /// <summary>
    /// A button type without an entry here gets no offer from RedrawBundleButtonByType.
    /// </summary>
    static readonly Dictionary<BundleButtonType, string> ProductIdByBundleButtonType = new()
    {
        [BundleButtonType.SeasonalBundle] = "seasonSale",
        [BundleButtonType.WeekendBundle] = "weekendSale",
        [BundleButtonType.LevelClearBundle] = "levelClearBundle",
        [BundleButtonType.ThreeChoiceDeal] = "3ChoicesDeal",
    };

    public ZelqResult Redraw(bool didWin)
    {
        ZelqLogger.Log("LevelSceneOverlayHandler.Redraw");
        HideAll();
        // These two are drawn at once even while the scene changes; only the full refresh is put
        // off.
        RedrawCollectEventBanner();
        RedrawProfileBanner();
        if (Scene.IsChanging)
            RefreshBannersNextAsync().Forget();
        else
            RefreshAllBanners();
        return coin.Refresh();
    }

    /// <summary>A page that is still covered has time: what fills it is already much for one frame.</summary>
    [SkipExecTimeCheck]
    async Task RefreshBannersNextAsync()
    {
        await Wait.NextFrame(Alive);
        RefreshAllBanners();
    }

    /// <summary>The right column; those that are due come back by themselves.</summary>
    public ZelqResult HideAll()
    {
        // With the column about to be emptied, a banner left in this list would look as if it had
        // room again and make OnUpdate start a refresh.
        crowdedOut.Clear();
        // The children are copied first, so the loop doesn't depend on the live list while banners
        // are switched off.
        foreach (var banner in rightBannerTf.Children.ToArray())
            banner.gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    public ZelqResult RefreshAllBanners()
    {
        // The arranging at the end adds whatever still doesn't fit. Entries from the last round
        // would pile up and keep OnUpdate refreshing.
        crowdedOut.Clear();
        userSurveyBanner.Live()?.Redraw();
        RefreshDailyQuestBanner();
        RedrawGemDigBanner();
        RedrawTidyMartBanner();
        RedrawMergeBanner();
        RedrawAncientPulseBanner();
        RedrawWipeUpBanner();
        RedrawShowdownLiveBanner();
        RedrawBlastMineBanner();
        RedrawMoonlitHarvestBanner();
        RedrawToTheMoonBanner();
        RedrawCarnivalMidwayBanner();
        RedrawCollectEventBanner();
        RefreshLuckyBoxBanner();
        RefreshSeasonalDashBanner();
        UpdateContestBanners();
        UpdateBandChestBanner();
        UpdateTeamBattleBanner();
        RefreshSeasonPassBanner();
        piggyBankBanner.Redraw();
        RefreshCoinDashBanner();
        RedrawBundleBanners();
        // This stays last, because it counts the banners that the calls above have switched on or
        // off.
        RedrawEventBanners();
        return ZelqResult.Success;
    }

    /// <summary>The banners that have no field here, and then the order of all.</summary>
    public void RedrawEventBanners()
    {
        foreach (var banner in eventBanners)
            banner.Redraw();
        CheckShowBannersCount();
    }

    /// <summary>
    /// Gives callers that expect a result a plain Success. For the redraws that end in Forget it
    /// only says that the work was started, not that it is done.
    /// </summary>
    static ZelqResult Run(Action redraw)
    {
        redraw();
        return ZelqResult.Success;
    }

    public ZelqResult RedrawGemDigBanner() => Run(() => gemDigBanner.Redraw());

    public ZelqResult RedrawTidyMartBanner() => Run(() => tidyMartBanner.Redraw());

    public ZelqResult RedrawMergeBanner() => Run(() => mergeBanner.Live()?.Redraw());

    public ZelqResult RedrawWipeUpBanner() => Run(() => wipeUpBanner.Live()?.Redraw());

    public ZelqResult RefreshSeasonalDashBanner() => Run(() => seasonalDashBanner.Redraw());

    public ZelqResult RefreshCoinDashBanner() => Run(() => coinDashBanner.Redraw());

    public ZelqResult RefreshCarnivalMidwayBanner() => Run(() => carnivalMidwayBanner.Redraw());

    public void RedrawCarnivalMidwayBanner() => carnivalMidwayBanner.Redraw();

    public void RedrawToTheMoonBanner() => toTheMoonBanner.Redraw();

    public void RefreshLuckyBoxBanner() => luckyBoxBanner.Live()?.Redraw();

    /// <summary>
    /// The timer is checked before the redraw, so a season that has just ended or begun is already
    /// known when the banner draws itself. CheckAndRedraw keeps this order for all its callers.
    /// </summary>
    public ZelqResult RedrawAncientPulseBanner() =>
        CheckAndRedraw(ancientPulseBanner, static () => AncientPulseManager.Instance.CheckTimer());

    public ZelqResult RedrawShowdownLiveBanner() =>
        CheckAndRedraw(showdownLiveBanner, static () => ShowdownLiveManager.Instance.CheckTimer());

    public ZelqResult RedrawBlastMineBanner() => CheckAndRedraw(blastMineBanner, static () => BlastMineManager.Instance.CheckTimer());

    public ZelqResult RedrawMoonlitHarvestBanner() =>
        CheckAndRedraw(moonlitHarvestBanner, static () => MoonlitHarvestManager.Instance.CheckTimer());

    static ZelqResult CheckAndRedraw(BaseOverlayPack? banner, Action checkTimer)
    {
        // Without a banner the timer isn't checked here either.
        if (banner == null)
            return ZelqResult.Success;
        checkTimer();
        banner.Redraw();
        return ZelqResult.Success;
    }

    public ZelqResult RefreshDailyQuestBanner()
    {
        // The baseline has to be there before the banner reads its progress.
        BootEventInitializer.SeedDailyQuestEventBaseline();
        dailyQuestBanner.Redraw();
        return ZelqResult.Success;
    }

    public ZelqResult RefreshSeasonPassBanner()
    {
        var pass = SeasonPassManager.Instance;
        // Hidden first, so that the early return leaves no banner from a pass that is no longer
        // available. It is switched on again before Refresh, which therefore works on an active
        // object.
        seasonPassBanner.gameObject.SetActive(false);
        if (!pass.IsAvailableDay || !pass.IsAvailableLevel)
            return ZelqResult.Success;
        seasonPassBanner.gameObject.SetActive(true);
        seasonPassBanner.Refresh();
        pass.UpdateBadge();
        return ZelqResult.Success;
    }

    public ZelqResult RedrawProfileBanner()
    {
        profileBanner.Live()?.Redraw();
        playerPlate.Redraw();
        LevelNavigatorController.Instance.UpdateAvatarOnMyNavigator();
        return ZelqResult.Success;
    }

    public void RedrawCollectEventBanner()
    {
        var manager = CollectEventManager.Instance;
        var isLocked = !manager.IsAvailableLevel;
        // A locked event is previewed shortly before its level. With an unlock level of 30 and a
        // window of 5, it shows from 25 cleared levels on, as 25 + 5 reaches 30, but not at 24.
        // Once unlocked, only the event's time and period count.
        var isShown = isLocked
            ? PlayerInfo.HighestClearedLevelNumber + LiveOpsExposureHelper.ExposureLevelWindow >= manager.UnlockLevel
            : manager.IsCollectEventTime() && manager.IsInPeriod();
        collectEventBanner.gameObject.SetActive(isShown);
        if (isShown && isLocked)
        {
            collectEventBanner.ShowLocked(manager.UnlockLevel);
        }
        else if (isShown)
        {
            collectEventBanner.Redraw();
            if (manager.NeedToShowSeasonOpenBadge())
                BadgeWrapper.TryAddAndUpdate(CollectEventManager.BadgePath);
        }
        // The columns move down to -110 when the bar shows and up to 5 when it doesn't. The side
        // root moves as a whole, so its X is kept.
        var y = collectEventBanner.gameObject.ActiveSelf ? SidesBelowCollectBar : SidesAtTop;
        sideRootTf.AnchoredPosition = sideRootTf.AnchoredPosition with { Y = y };
    }

    // These ask a server, and put the columns in order again when it has answered.

    public void UpdateContestBanners()
    {
        UpdateVantrelRaceBanner();
        UpdateStarRaceBanner();
        // A general refresh must not move the map, so the league banner is updated without scene
        // handling.
        UpdateLeagueBanner(needHandlingToLoadScene: false);
        UpdateSeasonalRushBanner();
    }

    public ZelqResult UpdateVantrelRaceBanner() => Run(() => vantrelRaceBanner.UpdateAndRedrawAsync(OnRaceBannerUpdated).Forget());

    public ZelqResult UpdateStarRaceBanner() => Run(() => starRaceBanner.UpdateAndRedrawAsync(OnRaceBannerUpdated).Forget());

    public ZelqResult UpdateSeasonalRushBanner() => Run(() => seasonalRushBanner.RefreshAsync(CheckShowBannersCount).Forget());

    public void UpdateBandChestBanner() => bandChestBanner.UpdateAndRedrawAsync(CheckShowBannersCount).Forget();

    public void UpdateTeamBattleBanner() => UpdateTeamBattleBannerAsync().Forget();

    /// <param name="needHandlingToLoadScene">Takes the map to the league when the player is in one.</param>
    public ZelqResult UpdateLeagueBanner(bool needHandlingToLoadScene) =>
        Run(() => UpdateLeagueBannerAsync(needHandlingToLoadScene).Forget());

    /// <summary>A race can take Blast Mine's place.</summary>
    void OnRaceBannerUpdated()
    {
        // The race banner may have appeared or gone with the answer, so the columns are counted
        // again before Blast Mine is drawn.
        CheckShowBannersCount();
        RedrawBlastMineBanner();
    }

    [SkipExecTimeCheck]
    async Task UpdateTeamBattleBannerAsync()
    {
        await TeamBattleHelper.RefreshOnEntryAsync();
        // The overlay can be destroyed during the request; its columns must not be touched then.
        if (this == null)
            return;
        teamBattleBanner.Live()?.Redraw();
        CheckShowBannersCount();
    }

    [SkipExecTimeCheck]
    async Task UpdateLeagueBannerAsync(bool needHandlingToLoadScene)
    {
        await leagueBanner.RefreshAsync();
        CheckShowBannersCount();
        // An ended league counts as being in one, so the player is still taken there to see the
        // result.
        var isInLeague = VantrelLeagueHelper.CurState is VantrelLeagueHelper.State.InProgress or VantrelLeagueHelper.State.End;
        // The banner and the columns are up to date by now in either case; only the map and the
        // play button depend on this test.
        if (!needHandlingToLoadScene || !isInLeague || Lobby.Live() is not { } lobby)
            return;
        if (!lobby.IsActiveLeagueScene)
            lobby.MoveToLeagueScene(2, showTutorial: true).Forget();
        else if (lobby.PlayButtonState == PlayButton.State.League)
            lobby.SetPlayButton(isLeagueScene: true, isForce: true);
    }

    public ZelqResult RedrawBundleBanners()
    {
        var iconOffers = new Dictionary<string, FinalOffer>();
        // A null list counts as empty, which draws every button without an offer.
        foreach (var offer in OfferService.Instance.GetOffers(DisplayMethodType.Icon) ?? [])
        {
            // Offers without a template or product id are skipped. If two share an id, the first
            // one in the list wins.
            if (offer.Template is { ProductId: { } id })
                iconOffers.TryAdd(id, offer);
        }

        // Each drawer holds a pair. Its buttons are drawn first, and the drawer itself last, when
        // both have been given their offers.
        foreach (var drawer in (ReadOnlySpan<BundlePairDrawerBanner>)[goldenPiggyGroup, seasonWeekendGroup, levelClearThreeChoiceGroup])
        {
            RedrawBundleButtonByType(drawer.GetPrimary<BundleButton>(), iconOffers);
            RedrawBundleButtonByType(drawer.GetSecondary<BundleButton>(), iconOffers);
            // Only this drawer has a lucky draw among its alternates. The primary place is tried
            // first and the secondary one if that isn't alive.
            if (drawer == levelClearThreeChoiceGroup)
                (drawer.GetAlternatePrimary<LuckyDrawBanner>().Live() ?? drawer.GetAlternateSecondary<LuckyDrawBanner>()).Live()?.Redraw();
            drawer.Redraw();
        }
        return ZelqResult.Success;
    }

    static void RedrawBundleButtonByType(BundleButton? button, Dictionary<string, FinalOffer> iconOffers)
    {
        if (button == null)
            return;
        // The seasonal bundle steps back while the lucky draw claims its place. It is then drawn
        // with a null offer, just like a button whose product has none.
        var givesWay = button.Type == BundleButtonType.SeasonalBundle && LuckyDrawManager.Instance.HidesSeasonBundleBanner;
        var offer = ProductIdByBundleButtonType.TryGetValue(button.Type, out var id) && !givesWay ? iconOffers.GetValueOrDefault(id) : null;
        button.Redraw(offer, null);
    }

    /// <summary>Lets the banners of the streaks say what the last level did to them.</summary>
    public void ShowStreakGuidanceBanners(bool didWin)
    {
        // A win speaks only through the two streak banners that show progress. A loss also reaches
        // the showdown and Wipe Up, whose banners may be missing.
        if (didWin)
        {
            carnivalMidwayBanner.ShowStreakProgressGuidanceIfNeeded();
            toTheMoonBanner.ShowStreakProgressGuidanceIfNeeded();
            return;
        }
        carnivalMidwayBanner.ShowStreakFailGuidanceIfNeeded();
        toTheMoonBanner.ShowStreakFailGuidanceIfNeeded();
        showdownLiveBanner.Live()?.ShowStreakFailGuidanceIfNeeded();
        wipeUpBanner.Live()?.ShowRopeBreakGuidanceIfNeeded();
    }

    public void StartAncientPulseMatchGuide() => ancientPulseBanner.Live()?.StartMatchGuide();

    public void StopAncientPulseMatchGuide() => ancientPulseBanner.Live()?.StopMatchGuide();
}
