/*
 * Runs the lobby's sequence after a level and answers related questions about popups with fixed
 * values. RunExposureFlowAsync raises isClearLobbyFlowActive, plays the node celebration, the
 * navigator's move and the gains one after another, lowers the flag, and only then refreshes the
 * event states and may offer the next level.
 */
namespace Orbolo;

public partial class ForcePopupManager : Component
{
    public bool isShowing;

    public void ResetSessionStateOnEnter() => isShowing = false;
}

// An entry without popups of events: the map catches up, the gains fly, and the next level is offered.
partial class LevelSceneHandler
{
    public bool IsExposureInputLimited => false;

    public static Task<bool> ShowSuperBoosterApplyAfterClearAsync() => Task.FromResult(false);

    public Task QueueSeasonPassPopup(bool isForced) => Task.CompletedTask;

    public Task ShowLeagueTutorial() => Task.CompletedTask;

    public Task<ZelqResult> LeagueEndProcessAsync(float duration) => MoveToNormalScene(duration);

    public void ShowPendingUserSurveyOnResume()
    {
    }

    public void RefreshBannersOnResume() => overlayHandler.RefreshAllBanners();

    [NonTryCatchable]
    async Task RunExposureFlowAsync(CancellationToken token)
    {
        isClearLobbyFlowActive = true;
        try
        {
            await PlayClearedNodeCelebrationAsync();
            await MoveNavigatorToNextAsync();
            // The first two steps take no token, so a cancellation during them takes effect here,
            // before the gains start.
            token.ThrowIfCancellationRequested();
            await PlayGainSequenceAsync(token);
        }
        finally
        {
            // Runs on cancellation or failure too, so the flag can't stay set; the exception then
            // skips everything below.
            isClearLobbyFlowActive = false;
        }
        RefreshEventStatesForNextSession();
        // The idle check is made here and again inside canOpen, since the lobby's state may change
        // while the popup is being resolved.
        if (IsOnWayFromLevel && !PlayerInfo.IsMaxLevel && IsLobbyIdle)
            await ResolveAndOpenReadyPopupAsync(canOpen: () => IsLobbyIdle && !isTapUnderWay);
    }

    Task RunOverwriteExposureFlowAsync() => Task.CompletedTask;

    /// <summary>
    /// The argument isn't read; whichever session is current is dropped.
    /// </summary>
    void EndExposureSession(ExposureSession? session) => exposureSession = null;

    [CalledPerFrame]
    void RefreshLobbyUiLockForFlow()
    {
    }

    /// <summary>
    /// True releases the lock; false leaves it as it was, so an unlocked lobby stays unlocked.
    /// </summary>
    void SetLobbyUiInteractable(bool isOn) => isLobbyUiLocked = !isOn && isLobbyUiLocked;

    void SetGameplayRaycastEnabled(bool levelNodes, bool playArea, bool bannerIcons)
    {
        SetOwnedRaycaster(rootCanvasRaycaster, ref isLevelNodeRaycastBlocked, levelNodes);
        SetOwnedRaycaster(playAreaRaycaster, ref isPlayAreaRaycastBlocked, playArea);
        SetOwnedRaycaster(bannerIconRaycaster, ref isBannerIconRaycastBlocked, bannerIcons);
    }
}
