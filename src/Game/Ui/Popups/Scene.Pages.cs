/*
 * Switches between pages made from the templates under "Scenes/". ChangeTo remembers the live
 * current page in prevPage, makes the wanted one if pageInsntaces has no live instance, asks
 * PageManager for the change and starts DestroyAsync without waiting for it. DestroyAsync waits
 * until the switch is over and destroys the remembered page, so coming back to it later builds it
 * anew.
 */
namespace Orbolo;

public static partial class Scene
{
    public const string LevelSceneName = "LevelScene";
    public const string PlaySceneName = "PlayScene";
    public const string EditSceneName = "EditScene";

    static IPageHandler? prevPage;
    static readonly Dictionary<string, GameObject> pageInsntaces = [];
    static Transform? sceneRoot;

    public static IPageHandler? CurrentScene() => PageManager.CurrentPage.Live();

    public static string? CurrentSceneName => CurrentScene()?.GetName();
    public static bool IsInLevelScene => CurrentSceneName == LevelSceneName;
    public static bool IsInPlayScene => CurrentSceneName == PlaySceneName;
    public static bool IsChanging => PageManager.IsChanging;

    /// <summary>Makes the page if need be and switches to it. The page before it ends with the switch.</summary>
    public static ZelqResult ChangeTo(string sceneName, object? param = null)
    {
        // Success means that the switch was asked for, not that it is over; IsChanging tells that.
        ZelqLogger.Log($"Scene.ChangeTo({sceneName})");
        // The root is kept between calls and looked up again once it is gone, for instance with
        // the engine scene it belonged to.
        sceneRoot = sceneRoot.Live() ?? SceneTree.Active?.Roots.FirstOrDefault(static root => root.Name == "GameScene").Live()?.transform;
        if (!sceneRoot.IsAlive())
        {
            DebugWrapper.CheckAssert(false, static () => "Scene.ChangeTo::can not find GameScene Object");
            return new(ZelqResultType.Fail, "Scene.ChangeTo::no GameScene among the root objects of the active scene");
        }
        if (PageManager.CurrentPage.Live() is { } current)
            prevPage = current;
        // An entry may outlive its object, so being in the dictionary isn't enough; a dead page is
        // made again.
        if (!pageInsntaces.TryGetValue(sceneName, out var known) || !known.IsAlive())
        {
            var made = MakePage(sceneName, sceneRoot);
            if (made.HasError())
                return made;
        }
        if (sceneName == LevelSceneName)
            SpriteCacheWrapper.AddSpriteCacheScriptable(SpriteCacheWrapper.LevelSceneSpriteCacheScriptableName);
        PageManager.Change(sceneName, param);
        // Has to follow Change: DestroyAsync judges by PageManager, and if the old page is still
        // current with no change running, it returns and leaves that page standing.
        DestroyAsync().Forget();
        return ZelqResult.Success;
    }

    static ZelqResult MakePage(string sceneName, Transform parent)
    {
        ZelqLogger.Log("Scene.ChangeTo::Load Scene");
        if (Templates.Get("Scenes/" + sceneName)?.Create(parent, active: false).Live() is not { } page)
            return new(ZelqResultType.Fail, $"Scene.ChangeTo::there is no template \"Scenes/{sceneName}\"");
        ScreenContentArea.ApplyTo(page);
        page.Name = sceneName;
        // The page is registered only once its handler is found, so neither the dictionary nor
        // PageManager gets an entry that can't be shown.
        if (page.Get<IPageHandler>() is not { } handler)
            return new(ZelqResultType.Fail, $"Scene.ChangeTo::{sceneName} has no page handler");

        ZelqLogger.Log("Scene.ChangeTo::Add Scene");
        // What is left of a page that something else destroyed gives way.
        PageManager.Remove(sceneName);
        pageInsntaces[sceneName] = page;
        PageManager.Add(sceneName, handler);
        return ZelqResult.Success;
    }

    /// <summary>Ends the page before the current one, once the switch is over.</summary>
    [SkipExecTimeCheck]
    public static async Task<ZelqResult> DestroyAsync()
    {
        ZelqLogger.Log("Scene.DestroyAsync");
        // Works on a copy, because another ChangeTo may put a new page into prevPage during the
        // waits below.
        if (prevPage is not { } old)
            return ZelqResult.Success;
        while (ReferenceEquals(PageManager.CurrentPage, old) && PageManager.IsChanging)
            await Wait.NextFrame();
        if (!ReferenceEquals(PageManager.CurrentPage, old))
            await Wait.NextFrame(); // entering the new page has filled this one
        if (ReferenceEquals(PageManager.CurrentPage, old))
            return ZelqResult.Success; // there was no change, or the player is back already

        // GetName has to give the key that ChangeTo used, or the page isn't found and stays.
        // Taking the entry out first also means that a second call for the same page finds nothing
        // left to destroy.
        if (old.Live()?.GetName() is { } name && pageInsntaces.Remove(name, out var page))
        {
            ZelqLogger.Log("Scene.DestroyAsync::Remove and Destroy");
            PageManager.Remove(name);
            if (ReferenceEquals(prevPage, old))
                prevPage = null; // or all of it would stay in memory until the next switch
            EngineObject.Destroy(page);
            await Wait.EndOfFrame();
            Assets.ReleaseUnused();
        }
        ZelqLogger.Log("Scene.DestroyAsync::End");
        return ZelqResult.Success;
    }
}
