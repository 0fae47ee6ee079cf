/*
 * Runs the league's popups in the lobby and moves the map between the league and the normal
 * levels. AddLeagueSources puts the tutorial and the recovery row first and rebuilds the older end
 * and start rows. A season's end flows from ShowLeagueResultAsync through LeagueEndProcessAsync to
 * ShowLeagueJoinAsync, and both the result and the join offer await leagueStateRefreshTask before
 * they trust the state. Since the player may leave during an await, the methods check again
 * whether the lobby may still open a popup.
 */
using System.Runtime.CompilerServices;
using LeagueState = ZelqPlatform.VantrelRush.Template.League.VantrelLeagueHelper.State;

namespace Orbolo;

// The league: its tutorial, the end of a season, the offer of the next, and the track after a stage.
public partial class LevelSceneHandler
{
    bool isLeagueTutorialShowing;

    void AddLeagueSources(List<PopupRegistration> registry)
    {
        registry.InsertRange(0,
        [
            Row(LeagueTutorialKey, PopupKind.Mandatory, NeedsLeagueTutorial,
                ShowLeagueTutorialInLeagueSceneAsync) with { ServerBacked = true },
            Row(LeagueEndRecoveryKey, PopupKind.Mandatory, NeedsLeagueEndRecovery, ShowLeagueEndRecoveryAsync),
        ]);
        // Always ready, because the league's state is settled only after the refresh that
        // ShowLeagueResultAsync awaits; that method then decides whether anything is shown.
        Rebuild(registry, nameof(ShowLeagueEndPopup), static () => true, ShowLeagueResultThenJoinAsync, IsLeaguePlay);
        // The offer is made once per entry, including when it already came straight after a
        // season's result.
        Rebuild(registry, nameof(ShowLeagueStartPopup), () => !isLeagueJoinOfferedThisEntry, ShowLeagueJoinAsync);
    }

    static bool NeedsLeagueTutorial() => VantrelLeagueHelper.CurState == LeagueState.InProgress && VantrelLeagueHelper.NeedToShowTutorial;

    /// <summary>The map still shows the stage of a league that is gone.</summary>
    bool NeedsLeagueEndRecovery() =>
        levelScrollView != null && levelScrollView.IsActiveLeagueScene && VantrelLeagueHelper.GetMyData() is null;

    static bool IsLeaguePlay(PopupResult result) => result.CloseParam is LeaguePopup.ReturnValue.PressedPlay;

    /// <summary>Says that the season is over, and leads the map back to the levels.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> LeagueEndProcessAsync(float duration)
    {
        overlayHandler.Live()?.RedrawProfileBanner();
        await Scene.QueueAsync(nameof(LeagueJoinPopup), LeagueJoinPopup.Param.AtEnd);
        await MoveToNormalScene(duration);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    async Task<PopupResult> ShowLeagueTutorialInLeagueSceneAsync(Action? onShown)
    {
        // The move is told not to show the tutorial, since this method points at the banner itself
        // right after.
        if (levelScrollView != null && !levelScrollView.IsActiveLeagueScene)
            await MoveToLeagueScene(LeagueSceneMoveDuration, showTutorial: false);
        return await PointAtLeagueBannerAsync(onShown);
    }

    [NonTryCatchable]
    async Task<PopupResult> ShowLeagueEndRecoveryAsync(Action? onShown)
    {
        if (!NeedsLeagueEndRecovery())
            return ExposureNotShown;
        overlayHandler.Live()?.RedrawProfileBanner();
        var result = await Scene.QueueWithOutcomeAsync(nameof(LeagueJoinPopup), LeagueJoinPopup.Param.AtEnd, onShown);
        // The map goes back whatever the popup's outcome, for otherwise it would stay on a league
        // without data.
        await MoveToNormalScene(0);
        return result;
    }

    [NonTryCatchable]
    async Task<PopupResult> ShowLeagueResultThenJoinAsync(Action? onShown)
    {
        var result = await ShowLeagueResultAsync(onShown);
        // The refresh starts before the join offer below, which needs the state that follows the
        // ended season.
        if (result.CloseParam is LeaguePopup.ReturnValue.End && IsStillInLobby)
            BeginRefreshLeagueStateForThisSession();
        // The offer follows only a result that closed without play. It gets no onShown, and its
        // outcome is dropped, because the row reports the result popup.
        if (result.IsClosed && !IsLeaguePlay(result) && IsStillInLobby)
            await ShowLeagueJoinAsync(null);
        return result;
    }

    [NonTryCatchable]
    async Task<PopupResult> ShowLeagueJoinAsync(Action? onShown)
    {
        await leagueStateRefreshTask;
        // The ranking is fetched only when joining is possible, and MayStillOpen comes last so
        // that it is tested after that await.
        if (VantrelLeagueHelper.CurState != LeagueState.CanJoin || await VantrelLeagueHelper.GetTargetRanking() is not { } ranking
            || !MayStillOpen)
            return ExposureNotShown;

        var param = new LeagueJoinPopup.Param(ranking.endTime, LeagueJoinPopup.State.Join);
        var result = await Scene.QueueWithOutcomeAsync(
            nameof(LeagueJoinPopup), param, Marking(() => isLeagueJoinOfferedThisEntry = true, onShown));
        if (result.CloseParam is LeagueJoinPopup.ReturnValue.Join)
        {
            // Joining asks for a move to the league scene and turns IsReadyPopupEnabled off; any
            // other answer just updates the banner.
            NeedToMoveToLeagueScene = true;
            ForcePopupManager.IsReadyPopupEnabled = false;
        }
        else
        {
            overlayHandler.Live()?.UpdateLeagueBanner(needHandlingToLoadScene: false);
        }
        return result;
    }

    /// <summary>The tiers that a stage has completed.</summary>
    [NonTryCatchable]
    static async Task<PopupResult> ShowLeagueCollectionAsync(Action? onShown)
    {
        if (!LeagueCollectionManager.Instance.NeedToShowPopup || await FetchLeagueDataAsync() is not { } data || !IsStillInLobby)
            return ExposureNotShown;
        try
        {
            // The request is a static flag, so it must be taken back even when the popup throws,
            // or a later LeaguePopup would find it still set.
            LeaguePopup.MergeCollectionRewardsRequested = true;
            return await Scene.ShowWithOutcomeAsync(nameof(LeaguePopup), data, onShown);
        }
        finally
        {
            LeaguePopup.MergeCollectionRewardsRequested = false;
        }
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowLeagueTutorial()
    {
        LogOpener();
        await PointAtLeagueBannerAsync(null);
        return false;
    }

    /// <summary>The result of a season that is over, and its closing words once it is settled.</summary>
    [NonTryCatchable]
    async Task<PopupResult> ShowLeagueResultAsync(Action? onShown, [CallerMemberName] string opener = "")
    {
        await leagueStateRefreshTask;
        if (VantrelLeagueHelper.CurState != LeagueState.End)
            return ExposureNotShown;
        var data = await FetchLeagueDataAsync();
        if (!MayStillOpen)
            return ExposureNotShown;
        if (data?.myData is null)
        {
            DebugWrapper.LogWarning($"LevelSceneHandler.{opener}::invalid data");
            return ExposureNotShown;
        }

        var result = await Scene.QueueWithOutcomeAsync(nameof(LeaguePopup), data, onShown);
        // Outside the lobby only the map's flag is reset, if the map still lives. Inside it, a
        // season's end gets its closing popup and the move back, and every other close a banner
        // update.
        if (!IsStillInLobby)
            levelScrollView.Live()?.IsActiveLeagueScene = false;
        else if (result.CloseParam is LeaguePopup.ReturnValue.End)
            await LeagueEndProcessAsync(LeagueSceneMoveDuration);
        else
            overlayHandler.Live()?.UpdateLeagueBanner(needHandlingToLoadScene: false);
        return result;
    }

    [NonTryCatchable]
    async Task<PopupResult> PointAtLeagueBannerAsync(Action? onShown)
    {
        // isLeagueTutorialShowing turns away a second call, since both the registry row and
        // ShowLeagueTutorial end up here.
        if (!NeedsLeagueTutorial() || overlayHandler.Live() is not { IsLeagueBannerActive: true } overlay || !Scene.IsInLevelScene
            || isLeagueTutorialShowing)
            return ExposureNotShown;

        PopupResult result;
        isLeagueTutorialShowing = true;
        scrollPage.Lock();
        try
        {
            var param = LeaguePopup.PointingAt(overlay.GetLeagueBannerBtn(), handY: -5);
            result = await Scene.QueueWithOutcomeAsync(nameof(SeasonPassPlayTutorialPopup), param, onShown);
            // Cleared only by a popup that closed, so an interrupted tutorial stays due.
            if (result.IsClosed)
                VantrelLeagueHelper.NeedToShowTutorial = false;
        }
        finally
        {
            // The page may be gone by now, hence Live; the flag is reset in either case so the
            // tutorial can run again.
            scrollPage.Live()?.Unlock();
            isLeagueTutorialShowing = false;
        }
        // Waits until no popup is open, so whatever comes next in the caller doesn't overlap one.
        await Wait.Until(static () => Scene.CurrentPopup == null);
        return result;
    }

    [NonTryCatchable]
    static async Task<VantrelLeagueData?> FetchLeagueDataAsync()
    {
        // The busy state lasts until the fetch ends, by success or by exception.
        using var busy = Contests.Busy();
        return await VantrelLeagueHelper.GetCurrentDataAsync(forceUpdate: false);
    }
}
