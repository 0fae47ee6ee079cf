/*
 * Measures play time from two marks in game time and keeps totals, counts and their days in the
 * preferences. sessionStartTime is the base of ElapseTime and of the accumulated time;
 * extraDailySessionTime marks how far today's total has been counted. Init sets both marks, and
 * they have to be set before the times mean anything. The daily properties write when read: they
 * notice a new UTC day by comparing the stored date with Today. The frame rates are apart from
 * this, in a queue in memory.
 */
using System.Globalization;

namespace ZelqPlatform.Core;

// How long and how often the player plays. All times are seconds of game time.
public static partial class Profile
{
    const int KeptFrameRates = 120;

    /// <summary>
    /// One place more than is kept, because a new sample goes in before the oldest leaves.
    /// </summary>
    static readonly Queue<float> fpsHistory = new(KeptFrameRates + 1);
    static float sessionStartTime;
    static float extraDailySessionTime;

    static float Now => (float)Time.Now;
    static string Today => Time.UtcNow.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    /// <summary>Since the start or the last return from a pause.</summary>
    public static float ElapseTime => Now - sessionStartTime;

    public static int UpdateSessionStartTime()
    {
        sessionStartTime = Now;
        return ZelqConstants.Success;
    }

    internal static int UpdateExtraDailySessionTime()
    {
        extraDailySessionTime = Now;
        return ZelqConstants.Success;
    }

    /// <summary>What was played today (UTC). Reading it also counts the time since the last reading.</summary>
    public static float DailySessionTime
    {
        get
        {
            var isToday = Preferences.GetText("DailySessionDate") == Today;
            // With 100 stored, the mark at 50 and the clock at 80, this gives 130. On a new day,
            // or with no stored time, the total starts from ElapseTime instead.
            var played = isToday && Preferences.Has("DailySessionTime")
                ? Preferences.GetFloat("DailySessionTime") + Now - extraDailySessionTime
                : ElapseTime;
            Preferences.SetText("DailySessionDate", Today);
            Preferences.SetFloat("DailySessionTime", played);
            Preferences.Save();
            // Moves the mark to now; otherwise the next reading would add the same seconds again.
            UpdateExtraDailySessionTime();
            return played;
        }
    }

    public static int DailySessionCount
    {
        get
        {
            if (Preferences.GetText("DailySessionCountDate") == Today)
                return Preferences.GetInt("DailySessionCount");
            // The date goes first so that the Save in the setter covers both. The assignment below
            // yields 0 without running this getter again.
            Preferences.SetText("DailySessionCountDate", Today);
            return DailySessionCount = 0;
        }
        set
        {
            Preferences.SetInt("DailySessionCount", value);
            Preferences.Save();
        }
    }

    public static float AccumSessionTime
    {
        // Reading adds the running session to the stored value, while setting stores the value as
        // given. Whoever stores a total just read must also call UpdateSessionStartTime: with 100
        // stored and 20 elapsed it reads 120, and stored back without that call it would read 140.
        get => Preferences.GetFloat("AccumSessionTime") + ElapseTime;
        set
        {
            Preferences.SetFloat("AccumSessionTime", value);
            Preferences.Save();
        }
    }

    public static int AccumSessionCount
    {
        get => Preferences.GetInt("AccumSessionCount");
        set
        {
            Preferences.SetInt("AccumSessionCount", value);
            Preferences.Save();
        }
    }

    /// <summary>The statistics are due again.</summary>
    public static bool IsServerReportDate
    {
        get
        {
            // A missing or unreadable time counts as due. A readable one is compared with the
            // local time, and the very moment itself isn't due yet.
            if (!Preferences.Has("UserStaticsReportTime"))
                return true;
            var stored = Preferences.GetText("UserStaticsReportTime");
            if (DateTime.TryParse(stored, out var due))
                return Time.LocalNow > due;
            ZelqLogger.LogWarning($"Profile.IsServerReportDate DateTime Parse error{stored}, error message : not a date");
            return true;
        }
    }

    /// <summary>Megabytes.</summary>
    public static float UsedMemory => NativeInterface.GetUsedMemoryByMegabytes();

    /// <summary>The mean of the last samples; a billion while there is none.</summary>
    public static float FPS => fpsHistory.Count > 0 ? fpsHistory.Average() : 1e9f;

    /// <summary>
    /// After the 121st sample the first one is dropped, so FPS is the mean of at most 120.
    /// </summary>
    public static int UpdateFPSHistory(float fps)
    {
        fpsHistory.Enqueue(fps);
        if (fpsHistory.Count > KeptFrameRates)
            fpsHistory.Dequeue();
        return ZelqConstants.Success;
    }
}
