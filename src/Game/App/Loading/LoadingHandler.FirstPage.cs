/*
 * Starts loading the page that the player will probably see while the platform comes up, and
 * settles the choice in HandOverAsync. StartEarlyPreload leaves its requests in static fields at
 * the end of PrepareAsync. HandOverAsync, the last phase of LoadingStart, asks the same questions
 * again, awaits what was started and loads what the lobby still lacks. A wrong guess therefore
 * costs time or memory, but doesn't decide the page.
 */
namespace Orbolo;

// Guesses early which page comes first, decides at the end, and hands over.
partial class LoadingHandler
{
    static bool CreatePoolDuringPlatformInit => true;

    static Task<Template?>? earlyLobbyPageRequest;
    static Task<SpriteCacheScriptable?>? earlyLobbySpriteCacheRequest;
    static Task<Template?>? earlyPlayPageRequest;
    /// <summary>
    /// The guess as it was made. LoadLevelDataAsync reads it to start caching level 1 as soon as
    /// the metadata is there.
    /// </summary>
    static bool earlyPathIsFirstEnter;
    static Task<ZelqResult>? earlyFirstLevelCache;

    static bool hasEarlyFirstLevelCache => earlyFirstLevelCache is not null;

    static bool IsFirstPlayEver => !DeepLinkLevelHelper.HasLevelParam() && PlayerInfo.HighestClearedLevelNumber == 0;

    static ZelqResult StartEarlyPreload()
    {
        earlyPathIsFirstEnter = IsFirstPlayEver;
        // A deep link rules out the play page here. With 40 cleared levels, a snapshot file leads
        // to the play page, but the same file and a level link lead to the lobby; 0 cleared and no
        // link is a first start.
        if (earlyPathIsFirstEnter || !DeepLinkLevelHelper.HasLevelParam() && PlaySessionRestoreManager.HasSnapshotFile())
        {
            earlyPlayPageRequest = LoadPage(Scene.PlaySceneName);
        }
        else
        {
            earlyLobbyPageRequest = LoadPage(Scene.LevelSceneName);
            earlyLobbySpriteCacheRequest = LoadLobbyPictures();
        }
        if (CreatePoolDuringPlatformInit)
            CreatePoolDuringPlatformInitAsync().Forget();
        return ZelqResult.Success;
    }

    static Task<Template?> LoadPage(string name) => Assets.LoadAsync<Template>("Scenes/" + name);

    static Task<SpriteCacheScriptable?> LoadLobbyPictures() =>
        Assets.LoadAsync<SpriteCacheScriptable>(SpriteCacheWrapper.LevelSceneSpriteCacheScriptableName);

    static async Task CreatePoolDuringPlatformInitAsync()
    {
        // Keeps the creation of the pool out of the frame in which the page requests start.
        await Wait.NextFrame();
        _ = ObjectPoolManager.Instance;
    }

    static void StartCachingFirstLevel() => earlyFirstLevelCache = LevelCachingManager.Instance.CachingLevelAsync(1, needMasterSet: false);

    [NonTryCatchable]
    async Task HandOverAsync()
    {
        // The cloud save may have brought cleared levels since the guess.
        var isFirstEnterEver = IsFirstPlayEver;
        if (isFirstEnterEver)
        {
            // Not yet started if the early guess was no first start. Either way the level is
            // awaited before the Director moves on.
            if (!hasEarlyFirstLevelCache)
                StartCachingFirstLevel();
            await earlyFirstLevelCache!;
            ProfileManager.Instance.SetRandomProfile();
        }

        PlaySessionRestoreManager.SettleNotes();
        // A first start doesn't look for a snapshot, so the two flags are never both true.
        var hasRestoreTarget = !isFirstEnterEver && await FindRestoreTargetAsync();
        // The loading scene stays until the preloads are done, so the player keeps seeing it
        // during the wait.
        await FinishPreloadsAsync(isPlayPage: isFirstEnterEver || hasRestoreTarget);
        UnloadLoadingScene();

        ZelqLogger.Log("LoadingHandler.LoadingStart::Set active scene Play");
        // PrepareAsync has loaded this scene additively; without that, Find would have nothing to
        // return.
        SceneTree.Find(Common.PlaySceneName)!.MakeActive();
        // Not awaited, so the completed load is reported while the Director may still be at work.
        Director.MoveToPlayScene(isFirstEnterEver, hasRestoreTarget).Forget();
        ConnectionStepLogHelper.SendLoadComplete();
    }

    [NonTryCatchable]
    static async Task<bool> FindRestoreTargetAsync()
    {
        // A linked level goes before a saved session, whose snapshot is discarded.
        if (DeepLinkLevelHelper.HasLevelParam())
        {
            PlaySessionRestoreManager.DiscardForDeepLink();
            return false;
        }
        if (!await TryPrepareRestoreLevelAsync())
            return false;
        if (PlaySessionRestoreManager.PendingSnapshot is { IsLeague: true })
            BootEventInitializer.RunOnlineAsync().Forget();
        return true;
    }

    internal static async Task<bool> TryPrepareRestoreLevelAsync()
    {
        // The target is peeked at first, because the snapshot can be validated only against its
        // loaded level. If either step fails, there is no restore and the lobby comes.
        if (!PlaySessionRestoreManager.TryPeekTarget(out var levelNumber, out var gameMode))
            return false;
        var level = await LevelCachingManager.Instance.GetOrLoadLevelAsync(levelNumber,
            needMasterSet: (GameMode)gameMode == GameMode.League);
        return PlaySessionRestoreManager.TryLoadValidated(level, out _);
    }

    [NonTryCatchable]
    static async Task FinishPreloadsAsync(bool isPlayPage)
    {
        if (!isPlayPage)
            await PreloadLobbyAsync();
        if (earlyPlayPageRequest is null)
            return;
        // Awaited even if the lobby comes after all, so that the request has ended before it is
        // dropped. The field is cleared before ReleaseUnused, as it would still hold the template.
        await earlyPlayPageRequest;
        if (isPlayPage)
            return;
        earlyPlayPageRequest = null;
        Assets.ReleaseUnused();
    }

    static async Task PreloadLobbyAsync()
    {
        // The early requests ran side by side; without them the page and then the pictures are
        // loaded here, one after the other.
        await (earlyLobbyPageRequest ?? LoadPage(Scene.LevelSceneName));
        await (earlyLobbySpriteCacheRequest ?? LoadLobbyPictures());
        _ = ObjectPoolManager.Instance;
    }

    [NonTryCatchable]
    void UnloadLoadingScene()
    {
        // The title belongs to the scene that is about to go, so the copy must be made before the
        // unload.
        var cover = TitleCover.KeepCopyOf(title);
        ZelqLogger.Log("LoadingHandler.LoadingStart::Unload Loading scene start");
        var loading = SceneTree.Find(Common.LoadingSceneName)!;
        SceneTree.Unload(loading);
        cover.FillSides();
        ZelqLogger.Log("LoadingHandler.LoadingStart::Unload Loading scene end");
        // Must follow the unload: LoadingThemeHandler.OnDestroy is what fills the list of
        // textures.
        LoadingThemeHandler.UnloadReleasedTextures();
        // A scene that stays loaded is reported, but the handover goes on.
        if (loading.IsLoaded)
            ReportCritical("the unload of the loading scene failed");
    }
}
