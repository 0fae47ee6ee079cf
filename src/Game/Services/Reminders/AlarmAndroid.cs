/*
 * Passes reminders to the native scheduler, which is told to cancel them by index alone. Alarm
 * calls in here and keeps the list itself; nothing here changes it. The scheduler answers a
 * refusal with false, which is logged while the method still returns Success, so the result
 * doesn't tell whether the device agreed.
 */
using System.Globalization;

namespace Quennick;

/// <summary>Hands reminders to the device. A refusal is only logged.</summary>
public static class AlarmAndroid
{
    static NativeObject Scheduler => NativeObject.Class("com.quennick.LocalNotification").Call<NativeObject>("instance");

    public static int Register(
        int index, string title, string message, DateTime date, bool isSoundEnabled, bool bigText, string? pictureName, string? background)
    {
        Assertion.Check(!string.IsNullOrEmpty(title), "AlarmAndroid.Register title instance is null or empty");
        Assertion.Check(!string.IsNullOrEmpty(message), "AlarmAndroid.Register messgae instance is null or empty");
        // The invariant culture fixes the separators and calendar; the current culture could put
        // others in for the slash and colon. Month comes before day, and hours run to 23.
        var dateText = date.ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture);
        // Message goes before title, the reverse of this method's own order; both are strings, so
        // a swap would still compile.
        var isScheduled = Scheduler.Call<bool>(
            "registNotification", message, title, dateText, isSoundEnabled, index, bigText, pictureName, background);
        ZelqLogger.Log($"AlarmRegister : {Word(isScheduled)}  ({title} - {dateText})");
        return ZelqConstants.Success;
    }

    /// <param name="index">Only checked; the entries name what is cancelled.</param>
    public static int Unregister(List<Alarm.Entry> unregisterEntrys, int index)
    {
        Assertion.Check(index >= 0, "AlarmAndroid.Unregister index instance is less than 0");
        if (UnregisterEntries(unregisterEntrys) is > 0 and var failCount)
            ZelqLogger.Log($"AlarmUnregister failCnt : {failCount}");
        return ZelqConstants.Success;
    }

    public static int AllUnregister(List<Alarm.Entry> entrys)
    {
        if (UnregisterEntries(entrys) is > 0 and var failCount)
            ZelqLogger.Log($"AllUnregister failCnt : {failCount}");
        return ZelqConstants.Success;
    }

    /// <returns>How many the device refused to cancel.</returns>
    [NonTryCatchable]
    static int UnregisterEntries(List<Alarm.Entry> entries)
    {
        var failCount = 0;
        foreach (var entry in entries)
        {
            var isCancelled = Scheduler.Call<bool>("unregistNotification", entry.index);
            // A refusal is counted and the loop goes on: three entries with one refused give 1,
            // and the others are still cancelled.
            failCount += isCancelled ? 0 : 1;
            ZelqLogger.Log("AlarmUnregister : " + Word(isCancelled));
        }
        return failCount;
    }

    static string Word(bool isDone) => isDone ? "Success" : "Fail";
}
