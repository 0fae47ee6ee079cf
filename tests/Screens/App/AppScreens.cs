/*
 * Pictures the loading screen at several dates and then a row of popups over one lobby. Loading
 * starts the game anew for each date, as the look depends on it, while Popups begins once and
 * opens its popups one after another by name, each with the parameter that it expects. Both take
 * pictures of their own along the way, named after the look or the popup.
 */
namespace Orbolo.Screens;

/// <summary>The loading screen in its looks, and the application's own popups over the lobby.</summary>
sealed class AppScreens : Journey
{
    [Screen("loading")]
    internal void Loading()
    {
        (string Name, string Date)[] looks =
            [("spring", "2028-03-25"), ("summer", "2028-07-01"), ("autumn", "2028-10-20"), ("winter", "2029-01-01")];
        foreach (var (name, date) in looks)
        {
            StartLoading(date);
            Picture("loading-" + name);
        }
        // A date away from the four above is left standing as the last state.
        StartLoading("2028-05-01");
    }

    [Screen("app-popups")]
    internal void Popups()
    {
        Haptics.Device = static (_, _, _) => { };
        // The settings have a button for privacy only in Europe.
        Begin(new() { Level = 130, Date = "2026-11-20 12:00", Language = UsualLanguage == "en-US" ? "en-GB" : UsualLanguage });
        PlayerInfo.EnableBoosterHints = false;
        var server = new SyncInProgressParameter(SyncInProgressParameter.Where.SERVER, "", 214, 12450, 3, 12, 0, 7);
        // Copies the server's side except for the place, the last cleared level and the coins, so
        // the two sides differ just there.
        var device = server with { where = SyncInProgressParameter.Where.CURRENT, lastClearedLevelIndex = 129, coinCount = 820 };
        (string Name, object? Param)[] popups =
        [
            ("SettingPopup", null),
            ("PausePopup", "Setting"),
            ("DictionaryPopup", null),
            ("SaveYourProgressPopup", null),
            ("SyncInProgressPopup", (server, device)),
            ("SyncInProgressConfirmPopup", server),
            ("DataSyncFailPopup", null),
            ("PrivacyPolicyPopup", null),
            ("NoticePopup", new NoticePopup.Param { Rewards = [new("coin", 200), new("fire", 2), new("inf_magicbomb", 30)] }),
            ("YulmarNoticePopup",
                new YulmarNoticePopup.Parameter(
                    "Maintenance", "On Monday the server rests for an hour from 8:00. You can play on meanwhile.")),
            ("YulmarPopup", new YulmarPopup.Parameter("Thank you!", "For being with us for a year.", "500 coins")),
            ("AgeRestrictedPopup", new AgeRestrictedPopup.Param(AgeRestrictedPopup.RestrictTypes.BUY)),
            ("UpdatePopup", null),
            ("HavingFunPopup", 0),
            ("DeviceNotiSettingPopup", null),
            ("ExitPopup", null),
            ("CommunityPopup", null),
            ("SNSOpenPopup", null),
            ("UserSurveyPopup", null),
        ];
        // Each popup is closed at once and the scene settles again before the next opens, so no
        // picture holds two.
        foreach (var (name, param) in popups)
        {
            Scene.ShowPopup(name, param);
            Settle();
            Picture("app-" + name);
            Scene.CloseImmediate();
            Settle();
        }
        Haptics.Device = null;
    }

    /// <summary>
    /// Stops on the way, when the bar is at least half full. The pattern asks for exactly one
    /// active handler, so the wait also goes on while there is none.
    /// </summary>
    void StartLoading(string date)
    {
        Make(new() { Level = 60, Date = date });
        Launch();
        WaitUntil(static () => Active<LoadingHandler>() is [{ progress.FillAmount: >= .5f }], "the bar doesn't fill");
        Frame(2);
    }
}
