namespace Orbolo;

// Which parts of the lobby take input while the popups of an entry run.
public partial class LevelSceneHandler
{
    /// <summary>The tabs rest on the home tab, or are on their way to it.</summary>
    public bool IsHomeTabIntent => scrollPage != null && scrollPage.DestinationIndex == (int)LevelSceneMenu.TYPE.HOME;

    /// <summary>Changes nothing that is as it should be, and never fights a drag.</summary>
    [CalledPerFrame]
    public void RefreshLobbyUiLockForFlow()
    {
        var isHome = IsHomeTabIntent;
        if (exposureGate is null)
        {
            var isBusy = isClearLobbyFlowActive || forcePopupManager != null && forcePopupManager.IsSessionActive;
            ApplyExposureGate(isBusy && isHome ? LobbyInput.None : LobbyInput.All);
            return;
        }
        if (isHome)
            Scene.ReleaseForcedPopups();
        ApplyExposureGate(exposureGate.Resolve(isHome));
    }

    [CalledPerFrame]
    void ApplyExposureGate(LobbyInput input)
    {
        if (!input.LobbyUi && scrollPage != null && scrollPage.Dragging)
            return;
        SetLobbyUiInteractable(input.LobbyUi);
        SetGameplayRaycastEnabled(input.LevelButtons, input.PlayButton, input.BannerIcons);
    }

    [CalledPerFrame]
    void SetLobbyUiInteractable(bool interactable)
    {
        if (isLobbyUiLocked == !interactable)
            return;
        isLobbyUiLocked = !interactable;
        currencyRaycaster.Live()?.Enabled = interactable;
        bottomTabRaycaster.Live()?.Enabled = interactable;
        if (interactable)
            scrollPage.Live()?.Unlock();
        else
            scrollPage.Live()?.Lock();
    }

    [CalledPerFrame]
    void SetGameplayRaycastEnabled(bool levelNodes, bool playArea, bool bannerIcons)
    {
        SetOwnedRaycaster(rootCanvasRaycaster, ref isLevelNodeRaycastBlocked, levelNodes);
        SetOwnedRaycaster(playAreaRaycaster, ref isPlayAreaRaycastBlocked, playArea);
        SetOwnedRaycaster(bannerIconRaycaster, ref isBannerIconRaycastBlocked, bannerIcons);
    }
}
