using ZelqModule.ResourceCacheSystem;

namespace Orbolo.Screens;

/// <summary>Popups as the game opens them.</summary>
static class UiScreens
{
    /// <summary>The game as it is when its first scene stands, with a lobby-coloured page behind.</summary>
    internal static Transform Begin(string background = "bg_map")
    {
        StaticState.StartOver();
        StartupHooks.Run(StartupPhase.SubsystemRegistration);
        SplashScene.LoadTexts();
        var camera = new GameObject("Main Camera").Add<Camera>();
        camera.IsMain = true;
        RegistryAssets.Register();
        SpriteCacheWrapper.AddSpriteCacheScriptable(SpriteCacheWrapper.BaseSpriteCacheScriptableName);
        var page = camera.CanvasBelow("Page");
        page.transform.SetParent(null);
        page.Picture(background).Pivot(.5f, .5f).Sized(1186, 1280);
        return page.transform;
    }

    [Screen("popup-question", Seconds = 1)]
    internal static void Question()
    {
        Begin();
        CommonTwoButtonPopup.Show("Cautions!", "If you buy double tickets, it will cost your coins!", "No", "Yes");
    }

    [Screen("popup-notice", Seconds = 1)]
    internal static void Notice()
    {
        Begin();
        CommonOneButtonPopup.Show("Try Again", "Store is currently unavailable. Could you try again in a minute?", "OK");
        ToastPopup2.Instance!.Show("Copied!");
    }
}
