/*
 * Connects clicks on the lobby's banners with what the lobby does after their popups close. Each
 * click handler passes its banner a callback, and the callback looks up the lobby at that moment,
 * because the scene may have changed while the popup was open. Play answers go on to the lobby,
 * while league and rush results have paths of their own.
 */
using System.Globalization;

namespace Orbolo;

// These banners open their popups themselves; what follows when one closes is up to the lobby, if the player is still there.
partial class LevelSceneOverlayHandler
{
    public void OnClickVantrelRaceBanner() => vantrelRaceBanner.OnClickBanner(AfterEventPopup);

    public void OnClickStarRaceBanner() => starRaceBanner.OnClickBanner(AfterEventPopup);

    public void OnClickSeasonPassBanner() => seasonPassBanner.OnClickBanner(() => AfterEventPopup(pressedPlay: false));

    public void OnClickCollectEventBanner() => collectEventBanner.OnClickBtn(AfterEventPopup);

    public void OnClickBandChestBanner() => bandChestBanner.OnClickButton(AfterBandChestPopup).Forget();

    public void OnClickLeagueBanner() => leagueBanner.OnClickBanner(AfterLeaguePopup);

    public void OnClickSeasonalRushBanner() => seasonalRushBanner.OnClickBanner(AfterRushPopup);

    /// <summary>Ends when the popup has closed.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowRaceProgressPopupAsync(bool isVantrel)
    {
        BaseRaceSceneBanner banner = isVantrel ? vantrelRaceBanner : starRaceBanner;
        // With null for the callback, AfterEventPopup isn't handed over here; the caller awaits
        // the result and decides what follows. A missing banner gives Failure.
        return banner == null ? ZelqResult.Failure : await banner.ClickBannerAsync(null);
    }

    static void AfterEventPopup(bool pressedPlay) => Lobby.Live()?.AfterEventPopup(pressedPlay);

    static void AfterBandChestPopup(bool goToPlay)
    {
        if (Lobby.Live() is not { } lobby)
            return;
        // Opening the ready popup isn't awaited, so the menu alert is refreshed without waiting
        // for the player there.
        if (goToPlay)
            lobby.ResolveAndOpenReadyPopupAsync().Forget();
        lobby.RefreshBottomMenuAlert();
    }

    static void AfterLeaguePopup(LeaguePopup.ReturnValue retValue)
    {
        if (Lobby.Live() is not { } lobby)
            return;
        lobby.RefreshBottomMenuAlert();
        // A finished league goes to its end process alone; returning here keeps the map move and
        // the play click below from running as well.
        if (retValue == LeaguePopup.ReturnValue.End)
        {
            lobby.LeagueEndProcessAsync(2).Forget();
            return;
        }
        if (!lobby.IsActiveLeagueScene)
            lobby.MoveToLeagueScene(0, showTutorial: true).Forget();
        // The move above is not awaited, so the level button is pressed without waiting for the
        // map to arrive.
        if (retValue == LeaguePopup.ReturnValue.PressedPlay)
            lobby.OnClickLevelButton(-1, GameMode.League, isForceForCheat: false);
    }

    void AfterRushPopup(SeasonalRushProgressPopup.ReturnValue ret)
    {
        if (ret != SeasonalRushProgressPopup.ReturnValue.End)
        {
            AfterEventPopup(ret == SeasonalRushProgressPopup.ReturnValue.PressedPlay);
            return;
        }
        // The round is formatted independently of the device's language, so its digits stay the
        // same everywhere.
        var round = VantrelRushHelper.CurrentSeasonalRushRoundCount.ToString(CultureInfo.InvariantCulture);
        var param = new SeasonalRushPopup.Param(DateTimeWrapper.MinValue, SeasonalRushPopup.State.End, round);
        Scene.ShowPopup(nameof(SeasonalRushPopup), param, answer =>
        {
            // The answer may come after the overlay has been destroyed, hence the check on this
            // before its banner is touched.
            if (answer is SeasonalRushPopup.ReturnValue.End && this != null)
                UpdateSeasonalRushBanner();
        });
    }
}
