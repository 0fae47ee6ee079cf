using System.Globalization;

namespace Quennick;

/// <summary>Hands reminders to the device. A refusal is only logged.</summary>
public static class AlarmAndroid
{
    static NativeObject Scheduler => NativeObject.Class("com.quennick.LocalNotification").Call<NativeObject>("instance");

    public static int Register(
        int index, string title, string message, DateTime date, bool isSoundEnabled, bool bigText, string? pictureName, string? background)
    {
        var dateText = date.ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture);
        var isScheduled = Scheduler.Call<bool>("registNotification", message, title, dateText, isSoundEnabled, index, bigText, pictureName, background);
        ZelqLogger.Log($"AlarmRegister : {Word(isScheduled)}  ({title} - {dateText})");
        return ZelqConstants.Success;
    }

    /// <param name="caller">Opens the line that counts the refusals.</param>
    public static int Unregister(IEnumerable<Alarm.Entry> entries, string caller)
    {
        var failCount = 0;
        foreach (var entry in entries)
        {
            var isCancelled = Scheduler.Call<bool>("unregistNotification", entry.index);
            failCount += isCancelled ? 0 : 1;
            ZelqLogger.Log("AlarmUnregister : " + Word(isCancelled));
        }
        if (failCount > 0)
            ZelqLogger.Log($"{caller} failCnt : {failCount}");
        return ZelqConstants.Success;
    }

    static string Word(bool isDone) => isDone ? "Success" : "Fail";
}
