/*
 * Tracks failed videos by zone in memory and the last compensation in Preferences.
 * RecordVideoShowResult updates the counts; the button is judged by its own zone, while
 * IsRewardNeed looks at the zone that failed last. After a reward is given,
 * RecordAfterFailRewardGranted must be called for the daily limit to hold.
 */
namespace ZelqPlatform.Promotion;

/// <summary>
/// Counts videos for more moves that failed to show: after two the button rests, and once a day the player is compensated.
/// </summary>
public static class VideoShowFailHandleGuide
{
    const int MaxFailCountOnThisTry = 2;
    const string LastTimeRewardGrantedKey = "PromotionGuidelines_VideoShowFailHandleGuide_LastTimeRewardGranted";

    static readonly Dictionary<string, int> FailCountWithZone = [];
    static readonly PlayerPrefsRecorder Recorder = new();

    /// <summary>Of the zone that failed last.</summary>
    static int _failCount;

    static DateTime LastTimeRewardGranted => Recorder.Get(LastTimeRewardGrantedKey, DateTime.MinValue);

    public static int RecordVideoShowResult(Video.Result result, string zone)
    {
        if (result == Video.Result.COMPLETE_SHOW)
            return ResetFailCount();
        // A cancel by the player neither adds a failure nor clears earlier ones.
        if (result != Video.Result.USER_CANCELED)
        {
            AddFailCount(zone);
            AnalyticsHelper.LogEvent("VideoShowFail", zone, _failCount);
        }
        return ZelqConstants.Success;
    }

    public static int ResetFailCount()
    {
        FailCountWithZone.Clear();
        _failCount = 0;
        return ZelqConstants.Success;
    }

    public static int AddFailCount(string zone)
    {
        // Both counts get the new value: a zone's second failure stores 2, and a first failure in
        // another zone then sets _failCount to 1.
        FailCountWithZone[zone] = _failCount = GetFailCount(zone) + 1;
        return ZelqConstants.Success;
    }

    public static int GetFailCount(string zone) => FailCountWithZone.GetValueOrDefault(zone);

    public static bool IsVideoButtonEnabled(string zone) => GetFailCount(zone) < MaxFailCountOnThisTry;

    /// <summary>
    /// With no compensation stored the date is that of DateTime.MinValue, which differs from
    /// today's.
    /// </summary>
    public static bool IsRewardNeed() => _failCount >= MaxFailCountOnThisTry && LastTimeRewardGranted.Date != ContinueVideoGuide.Now.Date;

    public static int RecordAfterFailRewardGranted()
    {
        Recorder.Set(LastTimeRewardGrantedKey, ContinueVideoGuide.Now);
        return Recorder.SaveAll();
    }
}
