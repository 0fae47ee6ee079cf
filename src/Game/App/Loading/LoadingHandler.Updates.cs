/*
 * Keeps a table of clean-ups and passes every row, in order, to Director.HandleUpdateUserAction
 * with its version bound, flag, title and action. PrepareAsync calls HandleUpdateUserActions once
 * the Play scene is loaded and before the early preload. OnCompleteSetUserLv stands apart from the
 * table: it answers a Profile event and sets how much is logged.
 */
namespace Orbolo;

// Clears away what older versions have left, by the version that the player first installed.
partial class LoadingHandler
{
    /// <summary>One without a flag runs at every start.</summary>
    static readonly (string Below, string? Flag, string Title, Action Run)[] migrations =
    [
        ("25.0820.00", null, "Remove Legacy PlayerPrefs", RemoveLegacyPreferences),
        ("25.0526.00", "UNREGISTERALLFORUPDATEUSER", "Unregister Legacy Alarms", UnregisterLegacyAlarms),
        ("25.0828.00", "SETFIRSTBUYFORUPDATEUSER", "Setup Version At First Buy", SetUpVersionAtFirstBuy),
        ("25.0930.00", "REMOVELEGACYLOGUPLOAD", "Remove Legacy Log Upload", static () => LogFileUploadManager.Instance.HandleUpdateUser()),
    ];

    internal static ZelqResult HandleUpdateUserActions()
    {
        ZelqLogger.Log("LoadingHandler.HandleUpdateUserActions");
        foreach (var (below, flag, title, run) in migrations)
            Director.HandleUpdateUserAction(new(below), flag, title, run);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Its row has no flag, so whatever is added here must bear being run again and again.
    /// </summary>
    [NonTryCatchable]
    static void RemoveLegacyPreferences()
    {
        Preferences.Delete("PROFILE_NAME_DATAASYNC");
        Preferences.Delete("PROFILE_FIRST_SHOW");
        Preferences.Delete("CUSTOM_IS_PURCHASE_KEY");
    }

    [NonTryCatchable]
    static void UnregisterLegacyAlarms()
    {
        Preferences.Delete("Alarm");
        Alarm.AllUnregister();
        // The second number of Range is a count: the keys end in 0 to 30. The other lists name
        // their numbers singly, since they have gaps or don't start at 0.
        DeleteNumbered("QN_ALARM_DailyAlarm", Enumerable.Range(0, 31));
        DeleteNumbered("QN_ALARM_SpecialOfferAlarm", [1, 2]);
        DeleteNumbered("QN_ALARM_HolidayPackAlarm", [1, 2, 3, 4]);
        DeleteNumbered("QN_ALARM_QuestAlarm", [0, 1, 7, 8]);
        DeleteNumbered("QN_ALARM_ChallengeAlarm", [0, 1, 2, 3, 7, 8, 9, 10]);
    }

    [NonTryCatchable]
    static void DeleteNumbered(string key, IEnumerable<int> numbers)
    {
        foreach (var number in numbers)
            Preferences.Delete(key + number);
    }

    [NonTryCatchable]
    static void SetUpVersionAtFirstBuy()
    {
        // A version that is already recorded stays. The one written here is lower than every bound
        // in the table above.
        if (PlayerInfo.VersionAtFirstBuy == "" && PlayerInfo.IsRich)
            PlayerInfo.VersionAtFirstBuy = "25.0000.00";
    }

    /// <summary>
    /// PrepareAsync subscribes this, and it replaces the log level that was set there.
    /// </summary>
    static void OnCompleteSetUserLv() => EngineLog.Least = Profile.IsLogLocal ? LogKind.Info : LogKind.Error;
}
