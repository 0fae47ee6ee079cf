/*
 * Stores events that are logged on iOS while the game quits, and replays them at the next start.
 * WantsToQuit sets the flag that CanOccurCrash reads. From then on AnalyticsManager passes its
 * events to BackupLogEvent, which saves the whole list as JSON under one key. AfterSceneLoad reads
 * that list, deletes it and logs each entry through AnalyticsHelper. BindEvents has to run before
 * quitting begins, or nothing is kept.
 */
namespace ZelqPlatform.AnalyticsBase;

/// <summary>On iOS an event must not be sent while the game ends. It is kept, and logged again at the next start.</summary>
public static class BackupHandler
{
    const string BACKUP_LOGS_OBJECT_KEY = "ZelqPlatform_BackupLogs_Objects";
    /// <summary>
    /// This key and the next are only ever deleted here, never read or written.
    /// </summary>
    const string OLD_BACKUP_LOGS_ARRAY_KEY = "ZelqPlatform_BackupLogs_Array";
    const string OLD_BACKUP_LOGS_DICT_KEY = "ZelqPlatform_BackupLogs_Dict";

    public sealed class LogEventBackup
    {
        public string eventName = "";
        public ANALYTICS_TYPE analyticsType;
        public EventParameters.Data? eventParamData;

        public int Setup(string eventName, ANALYTICS_TYPE analyticsType, EventParameters eventParameters)
        {
            this.eventName = eventName;
            this.analyticsType = analyticsType;
            // Cloned, so that later changes to the caller's dictionary or array don't reach the
            // backup.
            eventParamData = eventParameters.Clone().data;
            return ZelqConstants.Success;
        }

        /// <summary>
        /// Goes through the normal LogEvent, so the consent is checked again at the replay. Without
        /// data nothing is logged, yet the answer is still Success.
        /// </summary>
        public int Send()
        {
            if (eventParamData is not null)
                AnalyticsHelper.LogEvent(eventName, analyticsType, new EventParameters(eventParamData));
            return ZelqConstants.Success;
        }
    }

    static readonly List<LogEventBackup> backupLogs = [];
    /// <summary>
    /// What the previous run left behind, unlike backupLogs, which holds the events of this run.
    /// Null if nothing readable was found.
    /// </summary>
    static LogEventBackup?[]? loadedBackupLogs;
    static bool isApplicationQuitting;

    internal static int BindEvents()
    {
        GameLoop.Quitting += WantsToQuit;
        return ZelqConstants.Success;
    }

    internal static bool CanOccurCrash() => isApplicationQuitting && ApplicationUtil.IsRuntimeIOS;

    internal static int BackupLogEvent(string eventName, ANALYTICS_TYPE analyticsType, EventParameters eventParameters)
    {
        var backup = new LogEventBackup();
        backup.Setup(eventName, analyticsType, eventParameters);
        backupLogs.Add(backup);
        // Saved after each event, because the process is ending and there may be no later moment.
        // The list is written whole, replacing the previous text.
        BackupAllLogEvent();
        return ZelqConstants.Success;
    }

    internal static LogEventBackup?[]? LoadBackupLogs()
    {
        if (!Preferences.Has(BACKUP_LOGS_OBJECT_KEY))
        {
            ZelqLogger.Log("BackupLogs not found");
            return null;
        }
        try
        {
            var text = Preferences.GetText(BACKUP_LOGS_OBJECT_KEY);
            // Text that fails the validation gives null, just as a missing key or a failed read
            // does, so callers have one case to handle.
            return JsonValidator.Validate(text) ? Json.Default.Read<LogEventBackup?[]>(text) : null;
        }
        catch (Exception exception)
        {
            Assertion.Check(false, $"LoadBackupLogs Failed {exception}");
            return null;
        }
    }

    internal static int Clear()
    {
        DeleteKeys();
        backupLogs.Clear();
        loadedBackupLogs = [];
        return ZelqConstants.Success;
    }

    [Startup(StartupPhase.AfterFirstScene)]
    internal static void AfterSceneLoad()
    {
        loadedBackupLogs = LoadBackupLogs();
        // Deleted before sending, so that a failure during the replay can't log the same events
        // again at every start. The price is that events not yet sent by then are gone.
        DeleteKeys();
        foreach (var backup in loadedBackupLogs ?? [])
            backup?.Send();
    }

    static void WantsToQuit()
    {
        ZelqLogger.Log("-------- AnalyticsManager :: WantsToQuit");
        isApplicationQuitting = true;
    }

    static void BackupAllLogEvent()
    {
        try
        {
            Preferences.SetText(BACKUP_LOGS_OBJECT_KEY, Json.Default.Write(backupLogs));
        }
        catch (Exception exception)
        {
            Assertion.Check(false, $"BackupAllLogEventArray Failed {exception}");
        }
    }

    static void DeleteKeys()
    {
        Preferences.Delete(OLD_BACKUP_LOGS_ARRAY_KEY);
        Preferences.Delete(OLD_BACKUP_LOGS_DICT_KEY);
        Preferences.Delete(BACKUP_LOGS_OBJECT_KEY);
    }
}
