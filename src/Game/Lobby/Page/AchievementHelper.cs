/*
 * Two saved flags per key drive the reporting: earned, used only for achievements tied to an
 * event, and reported, set once the service has accepted the key. Level achievements need no
 * earned flag, as they follow from the highest cleared level. Recording an event saves its flag
 * and starts a sync, which makes passes over the eligible keys not yet reported. The static
 * isSyncing admits one sync at a time, and reportingKeys keeps a key from being sent again while
 * its answer is awaited.
 */
using ZelqPlatform.GameCenter;

namespace Orbolo;

/// <summary>Reports what the player has achieved to the games service, one at a time, until it has taken each.</summary>
public static class AchievementHelper
{
    const double CompleteProgress = 100;
    const int RetryCount = 6;
    const float RetryIntervalSeconds = 5, ReportIntervalSeconds = 2;
    const string EarnedPrefix = "ACHIEVEMENT_EARNED_", ReportedPrefix = "ACHIEVEMENT_REPORTED_";
    const string FullPower = "achievementFullPower", FirstFlight = "achievementFirstFlight";
    const string NiceToMeetYou = "achievementNiceToMeetYou", FirstBeam = "achievementFirstBeam";

    /// <summary>
    /// Must stay in ascending order of level, because the search stops at the first one not
    /// reached. A highest cleared level of 60 yields those for 3, 10 and 50.
    /// </summary>
    static readonly (string Key, int Level)[] LevelAchievements =
    [
        ("achievementFirstPop", 3),
        ("achievementBubbleCadet", 10),
        ("achievementPopEnthusiast", 50),
        ("achievementCenturyPopper", 100),
        ("achievementPopaholic", 200),
        ("achievementBubbleExpert", 300),
        ("achievementBubbleMaster", 400),
        ("achievementPopLegend", 500),
        ("achievementBubbleWizard", 600),
        ("achievementGrandPopmaster", 700),
        ("achievementBubbleGuru", 800),
        ("achievementMythicalPopper", 900),
        ("achievementUltimatePopper", 1000),
    ];

    static readonly string[] EventAchievementKeys = [FullPower, FirstFlight, NiceToMeetYou, FirstBeam];

    /// <summary>Reports that aren't answered yet.</summary>
    static readonly HashSet<string> reportingKeys = [];

    static bool isSyncing;

    public static ZelqResult OnBeamFired(bool isSuperBeam) => RecordEventAchievement(isSuperBeam ? FullPower : FirstBeam);

    public static ZelqResult OnButterflyStageCleared() => RecordEventAchievement(FirstFlight);

    public static ZelqResult OnNicknameSet() => RecordEventAchievement(NiceToMeetYou);

    public static ZelqResult RecordEventAchievement(string key)
    {
        if (IsReported(key))
            return ZelqResult.Success;
        // Saved before the sync starts, so an event isn't lost if the report fails or the game is
        // closed; a later sync finds it again.
        if (!IsEarned(key))
            Mark(EarnedPrefix + key);
        Sync();
        return ZelqResult.Success;
    }

    public static string GetReportedPrefsKey(string key) => ReportedPrefix + key;

    public static bool IsReported(string key) => Preferences.GetInt(GetReportedPrefsKey(key)) == 1;

    public static void SetReported(string key) => Mark(GetReportedPrefsKey(key));

    /// <summary>Looks anew at each key that it comes to.</summary>
    public static IEnumerable<string> GetEligibleAchievementKeys() => LevelAchievements
        .TakeWhile(achievement => PlayerInfo.HighestClearedLevelNumber >= achievement.Level)
        .Select(achievement => achievement.Key)
        .Concat(EventAchievementKeys.Where(IsEarned));

    /// <summary>
    /// A key that has been sent but not answered still counts as pending.
    /// </summary>
    public static bool HasPendingAchievement() => !GetEligibleAchievementKeys().All(IsReported);

    public static void Sync() => SyncAsync().Forget();

    [SkipExecTimeCheck]
    public static async Task SyncAsync()
    {
        // A call during a running sync can simply leave: the running one looks at the keys anew in
        // each pass, as long as it has attempts left.
        if (isSyncing)
            return;
        isSyncing = true;
        try
        {
            for (var attempt = 0; attempt < RetryCount && HasPendingAchievement(); attempt++)
            {
                await ReportPendingAchievementsAsync();
                // Gives the answers time to arrive before the next pass. The wait ignores the time
                // scale, so slowed or stopped game time doesn't hold it up.
                if (HasPendingAchievement())
                    await Wait.UnscaledSeconds(RetryIntervalSeconds);
            }
        }
        finally
        {
            // Keys that were never answered are skipped for the rest of this sync; clearing the
            // set lets the next one send them again.
            reportingKeys.Clear();
            isSyncing = false;
        }
    }

    [SkipExecTimeCheck]
    public static async Task ReportPendingAchievementsAsync()
    {
        var isFirst = true;
        // The filter is applied key by key as the loop goes on, so answers that came in during a
        // wait are taken into account.
        foreach (var key in GetEligibleAchievementKeys().Where(key => !IsReported(key) && !reportingKeys.Contains(key)))
        {
            // Waits between two reports but not before the first: three keys take two waits, 4
            // seconds in all.
            if (!isFirst)
                await Wait.UnscaledSeconds(ReportIntervalSeconds);
            isFirst = false;
            // Added before the call, since an answer arriving within it would otherwise be removed
            // first and the key then stay in the set.
            reportingKeys.Add(key);
            Client.ReportAchievementProgress(key, CompleteProgress, isTaken =>
            {
                // A refused key leaves the set without being marked, so the next pass tries it
                // again.
                reportingKeys.Remove(key);
                if (isTaken)
                    SetReported(key);
            });
        }
    }

    static bool IsEarned(string key) => Preferences.GetInt(EarnedPrefix + key) == 1;

    static void Mark(string preference)
    {
        Preferences.SetInt(preference, 1);
        Preferences.Save();
    }
}
