/*
 * Supplies push settings and log lines, and cancels reminders that should no longer come. The
 * cancelling goes through Alarm: one path walks a fixed list of keys, the other picks entries by
 * their date, either today's or, when the app version has changed, the whole list.
 * Alarm.Unregister expects the caller's key while Alarm.entrys holds it with the prefix, so the
 * second path has to strip it.
 */
namespace Orbolo;

public sealed class PushInitializer : IPushInitializer
{
    /// <summary>
    /// The span crosses midnight and its end is exclusive. TieredAggregatePush.WillBeDropped
    /// compares with the same constants: 21:59 passes, 22:00 and 8:59 are dropped, 9:00 passes.
    /// </summary>
    public const int DoNotDisturbStart = 22, DoNotDisturbEnd = 9;

    public string PushTitle => "Orbolo";
    public int DoNotDisturbStartHour => DoNotDisturbStart;
    public int DoNotDisturbEndHour => DoNotDisturbEnd;
    public IRecorder RecordHandler => new PlayerPrefsCacheRecorder();
}

public sealed class PushLogger : IPushEvent
{
    public void OnRegister(PushInfo info) => Write("Register", info);

    public void OnUnregister(PushInfo info) => Write("Unregister", info);

    public void OnEnabled(bool isEnabled) { }

    static void Write(string what, PushInfo info)
    {
        if (Define.IsTesting)
            ColoredDebug.Log($"[Push] {what} {info.key} -> {info.date}:{info.title}", DebugColor.Yellow);
    }
}

/// <summary>Cancels what older versions may have scheduled under keys that are no longer used.</summary>
public static class RetiredPushKeys
{
    static readonly string[] Keys =
    [
        "StarRacePush_Play0", "StarRacePush_Play1", "StarRacePush_Play2", "TeamBattlePush_endSoon", "TeamBattlePush_finished",
        "ShowdownLivePush_BeforeEnd", "ShowdownLivePush_Start", "ShowdownLivePush_LastDay", "ShowdownLivePush_Result",
        "ShowdownLivePush_NextStart", "TreasureHuntPush_1", "TreasureHuntPush_2", "TreasureHuntPush_3",
    ];

    public static ZelqResult UnregisterAll()
    {
        foreach (var key in Keys)
            Alarm.Unregister(key);
        return ZelqResult.Success;
    }
}

/// <summary>Who has started the game today needs no reminder today.</summary>
public static class TodayAlarmCleaner
{
    const string CleanedVersionKey = "PushCleanedAppVersion";

    public static ZelqResult UnregisterToday() => UnregisterToday(DateTimeWrapper.Now.Date);

    public static ZelqResult UnregisterToday(DateTime today) => Unregister(date => date.Date == today.Date);

    public static ZelqResult Unregister(Func<DateTime, bool> match)
    {
        // Copied to a list first, because Alarm.Unregister removes from entrys and would break an
        // enumeration still running over it.
        var keys = Alarm.entrys.Where(entry => entry?.key is not null && match(entry.GetDateTime())).Select(entry => entry.key!).ToList();
        foreach (var key in keys.Where(key => key.StartsWith(Alarm.PREFIX, StringComparison.Ordinal)))
            Alarm.Unregister(key[Alarm.PREFIX.Length..]);
        return ZelqResult.Success;
    }

    public static ZelqResult UnregisterAllOnVersionChange()
    {
        if (Preferences.GetText(CleanedVersionKey, "") == AppInfo.Version)
            return ZelqResult.Success;
        var result = Unregister(static _ => true);
        // Stored only after success, so a failed sweep is repeated at the next call.
        if (!result.HasError())
            Preferences.SetText(CleanedVersionKey, AppInfo.Version);
        return result;
    }
}
