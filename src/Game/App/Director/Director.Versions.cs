/*
 * Migrates saved player data when the game starts under a newer version. CheckSyncVersion compares
 * the version stored by the run before with a row of gates and runs the repairs whose gates it
 * hasn't reached; two of them read the old JSON records, one for each level, through OldRecordKey
 * and write to PlayerInfo. HandleUpdateUserAction is a separate way in for single actions, judged
 * by the version of the installation and an optional one-time flag.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Orbolo;

// Repairs what older versions have saved.
partial class Director
{
    const string LastSavedVersionKey = "LAST_SAVED_VERSION_KEY_asdf";
    const int MostOldRecords = 4000;

    /// <summary>Runs the repairs that the version of the run before hadn't yet passed. Each is tried in one run only.</summary>
    public static ZelqResult CheckSyncVersion()
    {
        ZelqLogger.Log("Director.CheckSyncVersion");
        var stored = Preferences.GetText(LastSavedVersionKey, LoadingHandler.OldVersion);
        // Has to follow the read above, which would otherwise find the present version instead of
        // the one before.
        Preferences.SetText(LastSavedVersionKey, AppInfo.Version);
        // CheckAssert answers true on failure, so a stored text that is no version returns here,
        // before any repair.
        if (DebugWrapper.CheckAssert(Version.TryParse(stored, out var previous),
            static () => "Director.CheckSyncVersion::Version is not valid"))
            return new(ZelqResultType.Fail, "Have To Monitor");

        if (previous <= Gate("22.0125.00"))
            StoreUpdateRewardPopup.MarkPending();
        var result = previous < Gate("22.0316.00") ? CheckSync220316() : ZelqResult.Success;
        // Comes after CheckSync220316, since the stars are summed up to the highest cleared level,
        // which that repair may raise.
        if (previous < Gate("22.0413.00"))
            CheckSync220413();
        // Version compares the first number first, so every 22.x version is older than 2611.1.0.
        if (previous < Gate("2611.1.0"))
            RemoveWeekendQuest();
        return result;
    }

    [NonTryCatchable]
    static Version Gate(string version)
    {
        ZelqLogger.Log("Director.CheckSyncVersion::" + version);
        // Leading zeros don't count: 22.0125.00 becomes 22.125.0.
        return Version.Parse(version);
    }

    /// <summary>Rebuilds the highest cleared level from the oldest records.</summary>
    public static ZelqResult CheckSync220316()
    {
        // Record i belongs to level i + 1. From a highest cleared level of 0, three cleared
        // records and then an uncleared one give 3. An empty record is passed over; a missing key
        // ends the walk.
        for (var i = 0; i < MostOldRecords && Preferences.Has(OldRecordKey(i)); i++)
        {
            if (Preferences.GetText(OldRecordKey(i)) is not { Length: > 0 } text)
                continue;
            if (JObject.Parse(text).Value<bool?>("isClear") != true || i < PlayerInfo.HighestClearedLevelNumber)
                break;
            PlayerInfo.HighestClearedLevelNumber = i + 1;
        }
        return ZelqResult.Success;
    }

    /// <summary>Rebuilds the total of stars from the oldest records.</summary>
    [MustBeVoid]
    public static void CheckSync220413() =>
        PlayerInfo.TotalStarCount = Enumerable.Range(0, PlayerInfo.HighestClearedLevelNumber).Sum(OldStarCount);

    [NonTryCatchable]
    static int OldStarCount(int index)
    {
        try
        {
            return Preferences.GetText(OldRecordKey(index)) is { Length: > 0 } text ? JObject.Parse(text).Value<int?>("starCount") ?? 0 : 0;
        }
        catch (JsonException exception)
        {
            // A record that isn't valid JSON is reported and counts as 0 stars, so the rest of the
            // sum is kept.
            DebugWrapper.CheckAssert(false, () => $"Director.CheckSyncVersion::Exception occured {exception}");
            return 0;
        }
    }

    /// <summary>
    /// The index counts from 0: 20, which is level 21, gives packages.Episode2.levels.0.
    /// </summary>
    static string OldRecordKey(int index) => $"packages.Episode{index / LevelsInEpisode + 1}.levels.{index % LevelsInEpisode}";

    [NonTryCatchable]
    static void RemoveWeekendQuest()
    {
        Preferences.Delete("WEEKEND_QUEST");
        Preferences.Delete("WEEKEND_QUEST_REWARD");
        Preferences.Delete("PREV_STARTDATE_QUEST");
        LocalTimerManager.RemoveTimer("WEEKEND_EVENT_TIMER_KEY");
    }

    /// <summary>Runs something for players who installed before a version: once with a flag, otherwise at every call.</summary>
    public static ZelqResult HandleUpdateUserAction(ZelqVersion targetVersion, string? flagKey, string logTitle, Action? action)
    {
        ZelqLogger.Log("Director.HandleUpdateUserAction::" + logTitle);
        if (DebugWrapper.CheckAssert(action is not null, () => $"Director.HandleUpdateUserAction::{logTitle}:parameters must not be null"))
            return ZelqResult.Failure;
        try
        {
            // The install version is asked first, so a newer installation leaves its flag
            // untouched. Success is also the answer when nothing had to run.
            if (new ZelqVersion(Profile.InstallVersion) < targetVersion && TakeFlag(flagKey))
                action();
            return ZelqResult.Success;
        }
        catch (Exception exception)
        {
            DebugWrapper.LogError($"{logTitle}:{exception}");
            return ZelqResult.Failure;
        }
    }

    static bool TakeFlag(string? flagKey)
    {
        if (string.IsNullOrWhiteSpace(flagKey))
            return true;
        // A flag that was never stored reads as true, which lets the first call through.
        if (!PlayerPrefsHelper.GetBool(flagKey, true))
            return false;
        // Cleared before the action runs, so an action that throws isn't run again under this key.
        PlayerPrefsHelper.SetBool(flagKey, false);
        return true;
    }
}
