namespace Orbolo;

/// <summary>
/// The player's home: five tabs side by side, the middle one with the level map and the banners of the events. The page may be kept or
/// made anew between two entries, so everything that belongs to one entry is set when it begins.
/// </summary>
public partial class LevelSceneHandler : PageHandler, IPathProvider, ICoinBarProvider
{
    const int HomePage = (int)LevelSceneMenu.TYPE.HOME, StorePage = (int)LevelSceneMenu.TYPE.STORE;

    /// <summary>How the lobby is entered.</summary>
    /// <param name="From">The page before it.</param>
    /// <param name="IsForcedSceneTransition">The level has ended, and the player is on the way to the next try.</param>
    public sealed record Param(string? From, int FocusLevelNum, bool IsForcedSceneTransition, bool DidWin)
    {
        public Param(string? from) : this(from, LevelDataManager.Instance.LastUnlockedLevelNumber, false, false)
        {
        }
    }

    const float SecondsBetweenLooks = 10;

    static bool isFirstEnter = true;

    [Bound] internal Canvas canvas = null!;
    [Bound] internal Camera subCamera = null!;
    [Bound] internal UiRaycaster currencyRaycaster = null!, bottomTabRaycaster = null!, rootCanvasRaycaster = null!;
    [Bound] internal UiRaycaster playAreaRaycaster = null!, bannerIconRaycaster = null!;
    [Bound] internal LevelScrollView levelScrollView = null!;
    [Bound] internal LevelSceneOverlayHandler overlayHandler = null!;
    [Bound] internal PlayButton playButton = null!;
    [Bound] internal ScrollPage scrollPage = null!;
    [Bound] internal LevelSceneMenu bottomMenu = null!;
    [Bound] internal StorePopupHandler storeTab = null!;
    [Bound] internal TeamRoot teamRoot = null!;
    [Bound(Optional = true)] internal CollectionTabView? collectionTab;
    [Bound] internal LeaderboardRoot leaderboardRoot = null!;

    LevelSceneLayerManager? layerManager;
    ForcePopupManager? forcePopupManager;

    /// <summary>Entries of today since the application started, this one included.</summary>
    public static int OpenCount { get; private set; }

    public Param? SceneParam { get; private set; }

    /// <summary>When the lobby was entered last. Each entry has a page of its own.</summary>
    public static DateTime SessionTime { get; private set; }

    public CoinStatusBarHandler CoinBar => overlayHandler.coin;
    public Transform PlayButtonTransform => playButton.transform;
    public LevelSceneOverlayHandler OverlayHandler => overlayHandler;
    public Transform ProfileTransform => overlayHandler.profileBanner.transform;
    public bool IsStoreTab => scrollPage != null && scrollPage.CurrentIndex == StorePage;
    public bool IsHomeTab => scrollPage != null && scrollPage.CurrentIndex == HomePage;
    public PlayButton.State PlayButtonState => playButton.CurState;
    public bool IsActiveLeagueScene => levelScrollView.IsActiveLeagueScene && levelScrollView.IsLeagueSceneLoaded;

    /// <summary>The map shows, and nothing moves or is about to open.</summary>
    public bool IsLobbyIdle =>
        exposureSession is null && !isClearLobbyFlowActive && !Scene.IsPopupBusy && !Scene.IsChanging
        && scrollPage.DestinationIndex == HomePage && scrollPage.IsAtDestination(1)
        && (overlayHandler == null || overlayHandler.IsOverlayAtRest);

    public string GetPath() => Scene.LevelSceneName;

    /// <summary>For a start that goes straight into a level.</summary>
    public static void ClearFirstEnter() => isFirstEnter = false;

    protected override void OnCreate()
    {
        ZelqLogger.Log("LevelSceneHandler.OnCreate");
        forcePopupManager = FindPart<ForcePopupManager>();
        layerManager = FindPart<LevelSceneLayerManager>();
    }

    T? FindPart<T>() where T : Component
    {
        var part = Get<T>();
        DebugWrapper.CheckAssert(part != null, static () => $"LevelSceneHandler.OnCreate::can not find {typeof(T).Name}");
        return part;
    }

    protected override void OnEnable()
    {
        ZelqLogger.Log("LevelSceneHandler.OnEnable");
        canvas.Camera = CameraController.MainCamera;
        LoginManager.onSuccessLogin += OnSuccessLogin;
        GlobalNetworkChecker.OnNetworkStateChanged += OnNetworkStateChanged;
        VantrelHelper.BecameReady += overlayHandler.UpdateContestBanners;
        TeamDBController.OnConnectionChanged.AddListener(OnTeamServiceConnected);
        ShopItemHelper.onShopItemStatusChanged += OnShopItemStatusChanged;
        scrollPage.onMoveTo += OnMoved;
        scrollPage.onEndDrag += OnEndDrag;
        scrollPage.onDrag += OnDrag;
        scrollPage.onStable += OnStable;
        StartRoutine(LookForServer());
    }

    protected override void OnDisable()
    {
        ZelqLogger.Log("LevelSceneHandler.OnDisable");
        LoginManager.onSuccessLogin -= OnSuccessLogin;
        GlobalNetworkChecker.OnNetworkStateChanged -= OnNetworkStateChanged;
        VantrelHelper.BecameReady -= overlayHandler.UpdateContestBanners;
        TeamDBController.OnConnectionChanged.RemoveListener(OnTeamServiceConnected);
        ShopItemHelper.onShopItemStatusChanged -= OnShopItemStatusChanged;
        scrollPage.onMoveTo -= OnMoved;
        scrollPage.onEndDrag -= OnEndDrag;
        scrollPage.onDrag -= OnDrag;
        scrollPage.onStable -= OnStable;
    }

    protected override void OnDestroy()
    {
        ZelqLogger.Log("LevelSceneHandler.OnDestroy");
        overlayHandler = null!;
    }

    void OnNetworkStateChanged(bool reachable)
    {
        if (reachable && TrovaneHelper.CurrentState != LoginState.Connected)
            ReconnectAsync().Forget();
    }

    /// <summary>No change of the network tells that a server which was away at the start has come.</summary>
    IEnumerator LookForServer()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenLooks);
            if (TrovaneHelper.CurrentState != LoginState.Disconnected)
                continue;
            var look = ReconnectToServerAsync();
            while (!look.IsCompleted)
                yield return null;
        }
    }

    [SkipExecTimeCheck]
    async Task ReconnectToServerAsync()
    {
        var (_, _, isThere) = await ZelqPlatform.Trovane.Backend.CheckNetwork();
        if (isThere && this != null)
            await ReconnectAsync();
    }

    [SkipExecTimeCheck]
    async Task ReconnectAsync()
    {
        await TrovaneHelper.ManualInitAsync();
        await VantrelHelper.Instance.UpdateAll();
        if (this == null)
            return;
        overlayHandler.Redraw(didWin: false);
        overlayHandler.UpdateLeagueBanner(needHandlingToLoadScene: true);
        RefreshTeamTabAsync(withScreenLock: false, onlyData: true).Forget();
    }

    /// <summary>After a login that brought another save, everything is drawn anew.</summary>
    void OnSuccessLogin(bool didOverwriteFromServer, SyncResult result)
    {
        ZelqLogger.Log("LevelSceneHandler.OnSuccessLogin");
        if (!didOverwriteFromServer)
            return;
        if (ProfileManager.Instance.CachedName is var name && !string.IsNullOrWhiteSpace(name))
            RegisterName(name).Forget();
        scrollPage.MoveTo(HomePage, isOnMoveToAction: true);
        bottomMenu.Select(LevelSceneMenu.TYPE.HOME, instant: true);
        ShowCoinBar();
        overlayHandler.settingButton.SetActive(true);
        overlayHandler.dictionaryButton.SetActive(true);
        overlayHandler.RedrawProfileBanner();
        RefreshScene(LevelDataManager.Instance.LastUnlockedLevelNumber, isNoRefresh: false);
        if (forcePopupManager != null)
            RunOverwriteExposureFlowAsync().Forget();
    }

    void OnShopItemStatusChanged(string? caller)
    {
        if (caller != "StoreTab")
            storeTab.RefreshStore(true);
    }
}
