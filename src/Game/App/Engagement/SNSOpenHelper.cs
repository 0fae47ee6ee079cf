/*
 * Decides whether the invitation may appear and records the player's answer. IsCanShow reads the
 * stored flag and the timer, which SetDisablePopup and SetReopenTimer write: the flag ends the
 * invitation for good, the timer only puts it off.
 */
namespace Orbolo;

/// <summary>The one-off invitation to the game's page of news: for two weeks, with three days of rest after each no.</summary>
public static class SNSOpenHelper
{
    public const string PopupName = "SNSOpenPopup";

    const int unlockLevel = 20;
    const string TimerKeys = "SNS_REOPEN_TIMER_KEY";
    const string ShownKeys = "SNS_OPEN_POPUP_SHOWN";

    static readonly DateTime startDate = new(2026, 5, 27);
    /// <summary>
    /// Ends a second before midnight, so the last day still counts.
    /// </summary>
    static readonly DateTime endDate = new(2026, 6, 10, 23, 59, 59);

    static string TargetUrl => Configuration.Get("CommunityUrl", Pages.AddressOf("community"));

    /// <summary>
    /// Strictly above, so clearing level 20 isn't enough and 21 is.
    /// </summary>
    public static bool IsOpen => PlayerInfo.HighestClearedLevelNumber > unlockLevel;

    public static bool IsCanShow() =>
        IsOpen && !PlayerPrefsHelper.GetBool(ShownKeys) && SeasonHelper.IsInPeriod((startDate, endDate))
        && !LocalTimerManager.IsRunning(TimerKeys);

    public static ZelqResult SetReopenTimer()
    {
        // A running timer is left alone, so another no doesn't lengthen the rest.
        if (!LocalTimerManager.IsRunning(TimerKeys))
            LocalTimerManager.SetTimer(TimerKeys, DateTimeWrapper.Now, DateTimeWrapper.Now.AddDays(3));
        return ZelqResult.Success;
    }

    public static ZelqResult SetDisablePopup()
    {
        PlayerPrefsHelper.SetBool(ShownKeys, true);
        return ZelqResult.Success;
    }

    public static ZelqResult OpenCommunityUrl()
    {
        Outside.OpenUrl(TargetUrl).Forget();
        return ZelqResult.Success;
    }
}
