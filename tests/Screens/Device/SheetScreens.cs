/*
 * Shows the sheets that a device or its services would put over the game. Begin sets up the canvas
 * and then a fresh Desk as the outside world, which has to be there before anything is asked. Some
 * screens pass a Question to Ask directly, the others reach their sheet through the sign-in, help
 * or games service.
 */
using Orbolo.Device.Games;
using Orbolo.Device.HelpDesk;
using Orbolo.Device.SignIn;

namespace Orbolo.Screens;

/// <summary>The device's own screens.</summary>
static class SheetScreens
{
    [Screen("sheet-purchase", Seconds = 0.5f)]
    internal static void Purchase() => Ask(new(
        QuestionKind.Purchase, "Great Bundle", "Play money. No real money is charged.", ["Confirm", "Cancel"], [])
    {
        Tag = "Stand-in shop",
        Price = "¤9.99",
    });

    [Screen("sheet-video", Seconds = 1.2f)]
    internal static void Video() =>
        Ask(new(QuestionKind.Ad, "", "", [], []) { Tag = "Stand-in, not a real ad", Seconds = 3, IsRewarded = true });

    /// <summary>
    /// The same question as in Video, pictured later: after 2.4 seconds instead of 1.2.
    /// </summary>
    [Screen("sheet-video-end", Seconds = 2.4f)]
    internal static void VideoEnd() => Video();

    [Screen("sheet-links", Seconds = 0.5f)]
    internal static void Links() => Ask(new(QuestionKind.Buttons, "Welcome", "Please read these before you play.", ["OK"],
        [("Terms of Service", Pages.AddressOf("terms")), ("Privacy", Pages.AddressOf("privacy"))]));

    [Screen("sheet-sign-in", Seconds = 0.5f)]
    internal static void SignIn()
    {
        Begin();
        new GoogleAuth().SignIn(static (_, _, _) => { });
    }

    [Screen("sheet-help", Seconds = 0.5f)]
    internal static void Help()
    {
        Begin();
        HelpshiftSdk.GetInstance()!.ShowFAQs(null);
    }

    [Screen("sheet-achievements", Seconds = 0.8f)]
    internal static void Achievements()
    {
        Begin();
        var games = PlayGamesPlatform.Instance;
        // Each step waits for the callback of the one before, so the list opens only after the
        // progress has been reported.
        games.Authenticate(_ => games.ReportProgress("first-pop", 100, _ => games.ShowAchievementsUI(null)));
    }

    static void Begin()
    {
        UiScreens.Begin();
        Outside.World = new Desk();
    }

    static void Ask(Question question)
    {
        Begin();
        // Not awaited, because the answer would come only from a tap and the picture needs the
        // question open.
        Outside.Ask(question).Forget();
    }
}
