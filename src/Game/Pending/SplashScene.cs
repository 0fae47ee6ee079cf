/*
 * Builds two scenes from templates. The splash puts a title canvas on its camera along with a
 * GameStarter, whose OnStart launches Director.Start; LoadTexts is a separate step that sets up
 * the localization. The main scene holds the camera, the layout watcher and a RecordSaver, which
 * writes the level records when the app pauses or quits.
 */
namespace Orbolo;

/// <summary>The first scene: the title while the game gets ready.</summary>
static class SplashScene
{
    /// <summary>
    /// A high order, so that the title covers pages drawn with a lower one.
    /// </summary>
    const int AbovePages = 500;

    [Template("Splash")]
    static GameObject Build()
    {
        var camera = new GameObject("Main Camera").Add<Camera>();
        camera.Background = Pal.LagoonDark;
        var title = camera.transform.CanvasBelow("Title");
        title.Order = AbovePages;
        title.Backdrop("bg_title");
        title.Picture("logo").Pivot(.5f, .5f).At(0, 196);
        camera.Add<GameStarter>();
        return camera.gameObject;
    }

    sealed class GameStarter : Component
    {
        /// <summary>
        /// Not awaited: OnStart returns at once and the start-up goes on by itself.
        /// </summary>
        protected override void OnStart() => Director.Start().Forget();
    }

    /// <summary>The texts of the device's language.</summary>
    internal static void LoadTexts()
    {
        // The manager is set first so that it is in place when Initialize runs.
        LocalizationHelper.SetManager(new CustomLocalizationManager());
        LocalizationHelper.Initialize(LocalizationGlobalSetting.CreateForWordsOnly());
    }
}

/// <summary>The scene in which all pages stand.</summary>
static class MainScene
{
    [Template("GameScene")]
    static GameObject Build()
    {
        var scene = new GameObject("GameScene");
        new GameObject("Main Camera", scene.transform).Add<Camera>().Background = Pal.LagoonDark;
        scene.Add<ScreenLayoutWatcher>();
        scene.Add<RecordSaver>();
        return scene;
    }

    /// <summary>Tries count also when no level was cleared since.</summary>
    sealed class RecordSaver : Component
    {
        protected override void OnApplicationPause(bool isPaused)
        {
            // The same callback also comes on resume, with false, and then there is nothing to
            // save.
            if (isPaused)
                UserLevelData.SaveAllRecords(forceSave: false);
        }

        /// <summary>
        /// A quit need not follow a pause, so the records are saved here too.
        /// </summary>
        protected override void OnApplicationQuit() => UserLevelData.SaveAllRecords(forceSave: false);
    }
}
