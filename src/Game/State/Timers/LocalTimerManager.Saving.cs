/*
 * Turns timers into JSON in the preferences and back. SetTimer saves through here at each change,
 * and TryGetTimer loads from here only what its cache doesn't hold.
 */
using System.Globalization;

namespace Orbolo;

// How a timer lies in the preferences, under its own key.
public static partial class LocalTimerManager
{
    /// <summary>
    /// Holds whole seconds and no time zone, so fractions are lost and the kind is stored
    /// separately. Timers saved in another format would no longer be read.
    /// </summary>
    public const string TimerDateFormat = "yyyy/MM/dd HH:mm:ss";

    sealed class SerializedTimer
    {
        public string startTimeString = "";
        public string destTimeString = "";
        /// <summary>
        /// One kind for both dates, taken from the end; the start gets it too when read.
        /// </summary>
        public int dateTimeKind;
    }

    public static ZelqResult SaveTimer(string key, Timer timer)
    {
        Preferences.SetText(key, Json.Default.Write(new SerializedTimer
        {
            startTimeString = timer.StartTime.ToString(TimerDateFormat, CultureInfo.InvariantCulture),
            destTimeString = timer.DestTime.ToString(TimerDateFormat, CultureInfo.InvariantCulture),
            dateTimeKind = (int)timer.DestTime.Kind,
        }));
        Preferences.Save();
        return ZelqResult.Success;
    }

    /// <summary>Null when there is none, or none that can be read.</summary>
    public static Timer? LoadTimer(string key)
    {
        var text = Preferences.GetText(key);
        return text is "" ? null : ReadTimer(text);
    }

    [NonTryCatchable]
    static Timer? ReadTimer(string text)
    {
        if (DebugWrapper.CheckAssert(
            Json.Default.TryRead<SerializedTimer>(text, out var stored), () => $"LocalTimerManager.LoadTimer::not a timer: {text}"))
            return null;
        // Parsing leaves the kind unspecified. SpecifyKind only labels the date and doesn't shift
        // its hours, so the clock time comes back as it was written.
        return TryRead(stored!.startTimeString, out var start) && TryRead(stored.destTimeString, out var end)
            ? new(DateTime.SpecifyKind(start, (DateTimeKind)stored.dateTimeKind),
                DateTime.SpecifyKind(end, (DateTimeKind)stored.dateTimeKind))
            : null;
    }

    static bool TryRead(string text, out DateTime date) =>
        DateTime.TryParseExact(text, TimerDateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out date);
}
