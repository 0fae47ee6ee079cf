/*
 * Shows common popups, toasts and tutorial marks on a page without a running level. Begin is the
 * shared ground for these and for the other sheets of parts: it resets the state, starts the
 * services that popups need and returns the page to build on. Each screen calls it first and then
 * opens its popup, and the Seconds of its attribute let the opening animation play before the
 * picture.
 */
using ZelqModule.ResourceCacheSystem;

namespace Orbolo.Screens;

/// <summary>Popups as the game opens them.</summary>
static class UiScreens
{
    /// <summary>The game as it is when its first scene stands, with a landscape behind.</summary>
    internal static Transform Begin(string background = "bg_play")
    {
        // State left by an earlier screen is cleared before anything is set up, as clearing it
        // later would undo the steps below. Texts, wallet, materials and sprites are then ready
        // before a caller opens a popup that uses them.
        StaticState.StartOver();
        StartupHooks.Run(StartupPhase.SubsystemRegistration);
        LoadingHandler.LoadTexts();
        new TillowInstance().OpenWallet();
        var camera = new GameObject("Main Camera").Add<Camera>();
        camera.IsMain = true;
        RegistryAssets.Register();
        MaterialCacheHelper.InitializeManually([Assets.Load<MaterialCacheScriptable>(nameof(MaterialCacheScriptable))]);
        SpriteCacheWrapper.AddSpriteCacheScriptable(SpriteCacheWrapper.BaseSpriteCacheScriptableName);
        var page = camera.CanvasBelow("Page");
        // Takes the page out from under the camera, so that it stands as a root of its own.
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

    [Screen("popup-success", Seconds = 1)]
    internal static void Success()
    {
        Begin();
        Scene.ShowPopup(nameof(CommonOneButtonPopup), CommonOneButtonPopup.Success("Your purchases are restored."));
    }

    [Screen("popup-alert", Seconds = 1)]
    internal static void Alert()
    {
        Begin();
        Scene.ShowPopup("AlertPopup", AlertPopupHandler.ALERT_TYPE.INTERNET);
    }

    [Screen("popup-compensation", Seconds = 2.4f)]
    internal static void Compensation()
    {
        Begin();
        Scene.ShowPopup("AlertPopup", AlertPopupHandler.ALERT_TYPE.VIDEO_FAIL_REWARD);
        // Presses the green button 1.1 seconds in, when the popup has had time to open. The popup
        // is looked up only then, not when the call is planned, and the rest of the 2.4 seconds
        // shows what the press leads to.
        Tween.Call(1.1f, () => Scene.CurrentPopup!.GetInChildren<CustomButtonGreen>()!.Press());
    }

    /// <summary>The strips beside the column, best seen with --size 1280x960.</summary>
    [Screen("side-background", Seconds = 1)]
    internal static void Sides()
    {
        // The page is kept because ApplyTo narrows its object to the content column, which leaves
        // the strips beside it to the shared background.
        var page = Begin();
        SharedSideBackground.EnsureExists();
        ScreenContentArea.ApplyTo(page.gameObject);
        CommonOneButtonPopup.Show("Try Again", "Purchase has been cancelled.");
    }

    [Screen("tutorial-hand", Seconds = 1)]
    internal static void Hand()
    {
        var page = Begin();
        var button = page.MainButton("OK").At(0, 100);
        button.ShowTutorialIndicator(0, needToShowHand: true);
        page.Button("Yes").At(0, -200).ShowTutorialIndicator(180, needToShowHand: false);
    }

    [Screen("page-spotlight", Seconds = .8f)]
    internal static void Spotlight()
    {
        Begin();
        // Started without waiting for its end, so the picture at .8 seconds catches the transition
        // on its way.
        new ZelqModule.Gondrel.SpotlightTransition(3).TransitionOut(null!).Forget();
    }

    [Screen("toasts", Seconds = 1)]
    internal static void Toasts()
    {
        Begin();
        // Two different toast classes are shown at once, to see that they don't cover each other's
        // words.
        ToastPopup.Instance!.ShowError();
        ToastPopup2.Instance!.Show("Copied!");
    }
}
