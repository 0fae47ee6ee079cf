/*
 * Counts watched videos in Preferences against the limit from AdManager. IsAdExposureLimitReached
 * also begins a new day, so it has to run before the count can be relied on.
 * IncrementVideoExposureCount adds a view, and RaiseOnVideoShowSuccess tells listeners the current
 * figures, so it belongs after the increment.
 */
using System.Globalization;

namespace ZelqPlatform.Promotion;

/// <summary>Limits the videos of one day of the server. All instances share one count.</summary>
public sealed class VideoLimitManager
{
    const string TodayVideoExposureCountKey = "AdLimitManager_TodayVideoExposureCount";
    const string LastVideoWatchedDateKey = "AdLimitManager_LastVideoWatchedDate";

    const string description =
        "Unable to watch more reward ads today due to daily limit restrictions. \n" +
        "You have watched {2} out of {3} ads today.\n" +
        "Please wait for {0} hours and {1} minutes until tomorrow.";

    /// <summary>Gets today's count and the limit.</summary>
    public event Action<string, string>? OnVideoShowSuccess;

    /// <summary>
    /// Needs AdManager.Instance; without it, reading the limit or the count throws.
    /// </summary>
    public int DailyAdViewLimit => AdManager.Instance!.RewardDailyLimit;

    public int TodayVideoExposureCount
    {
        // Cut to the limit: a stored 7 with a limit of 5 reads as 5.
        get => Math.Min(Preferences.GetInt(TodayVideoExposureCountKey), DailyAdViewLimit);
        private set
        {
            Preferences.SetInt(TodayVideoExposureCountKey, value);
            Preferences.Save();
        }
    }

    static string LastVideoWatchedDate
    {
        get
        {
            // The default is a past day, so the first check on a new installation resets the
            // count.
            var date = Preferences.GetText(LastVideoWatchedDateKey, "2024-07-03");
            ZelqLogger.Log($"AdLimitManager :: Get LastVideoWatchedDate : {date}");
            return date;
        }
        set
        {
            ZelqLogger.Log($"AdLimitManager :: Set LastVideoWatchedDate to {value}");
            Preferences.SetText(LastVideoWatchedDateKey, value);
            Preferences.Save();
        }
    }

    /// <summary>The first call of a day starts the count over.</summary>
    public bool IsAdExposureLimitReached()
    {
        // The days are compared as text, so the invariant culture keeps the device's calendar from
        // changing it.
        var today = GetTodayDateUtc().ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        if (LastVideoWatchedDate != today)
            ResetTodayVideoExposureCount(today);
        return TodayVideoExposureCount >= DailyAdViewLimit;
    }

    public int IncrementVideoExposureCount()
    {
        TodayVideoExposureCount++;
        return ZelqConstants.Success;
    }

    public int RaiseOnVideoShowSuccess()
    {
        OnVideoShowSuccess?.Invoke(TodayVideoExposureCount.ToString(), DailyAdViewLimit.ToString());
        return ZelqConstants.Success;
    }

    /// <summary>
    /// At 22:30 server time this gives 1 hour and 30 minutes.
    /// </summary>
    public TimeSpan GetTimeRemainingUntilMidnight() => GetTodayDateUtc().AddDays(1) - ServerTime.Instance.GetServerTime();

    public int ShowDefaultAdLimitReachedDialog(Video.AdShowStatusResult result)
    {
        // A using declaration accepts null, so no second lock is made when one is held already.
        using var held = ScreenLock.IsLock ? null : new ScreenLock(enableCurtain: true);
        var left = result.timeToNextAdReset;
        var message = LocalizedStringFormatter.Format(
            description, left.Hours, left.Minutes, result.todayAdExposureCount, result.maxAdExposureCount);
        var title = LocalizationHelper.GetString("Reward Ad Limit Reached Today")!;
        Platform.SystemAlert(title, message, LocalizationHelper.GetString("OK")!, null, static _ => { });
        return ZelqConstants.Success;
    }

    static DateTime GetTodayDateUtc() => ServerTime.Instance.GetServerTime().Date;

    void ResetTodayVideoExposureCount(string today)
    {
        // Zero is saved before the date: if the game ends between the two, the old date makes the
        // next check reset again.
        TodayVideoExposureCount = 0;
        LastVideoWatchedDate = today;
    }
}
