using ZelqModule.Gondrel;

namespace Orbolo.Screens;

/// <summary>Popups as the game opens them.</summary>
static class UiScreens
{
    /// <summary>The game as it is when its first scene stands, with a lobby-coloured page behind.</summary>
    internal static Transform Begin()
    {
        StaticState.StartOver();
        StartupHooks.Run(StartupPhase.SubsystemRegistration);
        SplashScene.LoadTexts();
        var camera = new GameObject("Main Camera").Add<Camera>();
        camera.IsMain = true;
        var page = camera.CanvasBelow("Page");
        page.transform.SetParent(null);
        page.Icon("bg_map", 1280).Sized(1186, 1280).KeepsAspect = false;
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
