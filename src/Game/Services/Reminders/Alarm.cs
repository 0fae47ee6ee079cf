/*
 * Keeps the list of scheduled reminders in step with the device and with Preferences. Each
 * reminder lives in three places: an Entry in entrys, stored as JSON under ListKey; its index,
 * stored under the prefixed key; and the device's own schedule, reached through AlarmAndroid by
 * that index. Registering first cancels what the key had, then picks a free index and writes all
 * three; unregistering finds the index by key and clears all three. Within Together, the JSON is
 * written only when the outermost step ends.
 */
using Newtonsoft.Json;
using ZelqModule.TimeUtility;

namespace Quennick;

/// <summary>
/// The reminders that the game has scheduled, by the callers' keys. An entry
/// stays until it is unregistered, also after its time.
/// </summary>
public static class Alarm
{
    public sealed class Entry
    {
        /// <summary>The caller's key behind the prefix.</summary>
        public string? key;

        /// <summary>What the device knows it by.</summary>
        public int index;

        public string title = "", msg = "";

        /// <summary>Is made again after a reload.</summary>
        public bool shouldKeep;

        [JsonProperty] int dateTimeLowBits, dateTimeHighBits;

        public Entry()
        {
        }

        public Entry(Entry other)
        {
            key = other.key;
            index = other.index;
            title = other.title;
            msg = other.msg;
            shouldKeep = other.shouldKeep;
            dateTimeLowBits = other.dateTimeLowBits;
            dateTimeHighBits = other.dateTimeHighBits;
        }

        /// <summary>On the device's own clock.</summary>
        public DateTime GetDateTime() => ((long)dateTimeHighBits << 32 | (uint)dateTimeLowBits).ToDateTime();

        /// <summary>
        /// Splits the stamp into two ints that GetDateTime joins. A stamp of 6442450944 gives a low
        /// half of -2147483648 and a high half of 1; the cast to uint there turns the low half back
        /// into 2147483648, where sign extension would overwrite the high half.
        /// </summary>
        public int SetDateTime(DateTime dateTime)
        {
            var stamp = dateTime.ToTimestamp();
            dateTimeLowBits = unchecked((int)stamp);
            dateTimeHighBits = (int)(stamp >> 32);
            return ZelqConstants.Success;
        }
    }

    public const string PREFIX = "QN_ALARM_";

    const string ListKey = "Alarm";

    /// <summary>
    /// Counts the steps now open, so that steps can be nested.
    /// </summary>
    static int openSteps;
    static bool isStoreDue;

    /// <summary>
    /// Loaded on first use and then the one live list; a change made to it directly is not passed
    /// on to the device.
    /// </summary>
    public static List<Entry> entrys => field ??= Load();
    public static int AlarmCount => entrys.Count;

    /// <summary>A time that has passed registers nothing.</summary>
    public static int Register(
        string key, string title, string message, DateTime alarmTime,
        bool isSoundEnabled = true, bool bigText = false, string? pictureName = null, string? background = null, bool shouldKeep = false)
    {
        if (alarmTime > DateTimeWrapper.Now)
            RegisterInternal(key, title, message, alarmTime, isSoundEnabled, bigText, pictureName, background, shouldKeep);
        return ZelqConstants.Success;
    }

    /// <summary>Takes the place of an earlier one under the same key.</summary>
    public static int Register(
        string key, string title, string message, double intervalHours,
        bool isSoundEnabled = true, bool bigText = false, string? pictureName = null, string? background = null, bool shouldKeep = false) =>
        RegisterInternal(
            key, title, message, DateTimeWrapper.Now.AddHours(intervalHours), isSoundEnabled, bigText, pictureName, background, shouldKeep);

    static int RegisterInternal(
        string key, string title, string message, DateTime date,
        bool isSoundEnabled, bool bigText, string? pictureName, string? background, bool shouldKeep)
    {
        Assertion.Check(!string.IsNullOrEmpty(key), "Alarm.Register key instance is null or empty");
        Assertion.Check(!string.IsNullOrEmpty(title), "Alarm.Register title instance is null or empty");
        Assertion.Check(!string.IsNullOrEmpty(message), "Alarm.Resgister message instance is null or empty");
        // Must come before the index is chosen: it frees the old index and keeps the key from
        // having two entries.
        Unregister(key);
        if (title is null || message is null)
            return ZelqConstants.Fail;

        // The smallest number not in use. With 0, 1 and 3 taken, 0 to 3 are tried and 2 is chosen;
        // n entries can't fill n + 1 numbers, so First finds one.
        var index = Enumerable.Range(0, entrys.Count + 1).First(static free => entrys.All(entry => entry.index != free));
        ZelqLogger.Log(
            $"Alarm.Register index : {index} title:{title} message:{message} date:{date} isSoundEnabled:{isSoundEnabled} bigText:{bigText}"
            + $" pictureName:{pictureName}");
        var entry = new Entry { key = PREFIX + key, index = index, title = title, msg = message, shouldKeep = shouldKeep };
        entry.SetDateTime(date);
        entrys.Add(entry);
        AlarmAndroid.Register(index, title, message, date, isSoundEnabled, bigText, pictureName, background);
        // Unregister looks the index up here; without it the key counts as not registered.
        Preferences.SetInt(entry.key, index);
        Store();
        Preferences.Save();
        return ZelqConstants.Success;
    }

    public static int Unregister(string key)
    {
        if (!Preferences.Has(PREFIX + key))
            return ZelqConstants.Fail;
        UnregisterInternal(Preferences.GetInt(PREFIX + key));
        Preferences.Delete(PREFIX + key);
        Preferences.Save();
        return ZelqConstants.Success;
    }

    static int UnregisterInternal(int index)
    {
        ZelqLogger.Log("Alarm.Unregister index:" + index);
        var cancelled = GetUnregisterEntrys(index);
        // The device is told first, from a separate list, as the entries name what to cancel.
        AlarmAndroid.Unregister(cancelled, index);
        entrys.RemoveAll(cancelled.Contains);
        Store();
        return ZelqConstants.Success;
    }

    [FailureValue(Neutral.Empty)]
    static List<Entry> GetUnregisterEntrys(int index) => entrys.FindAll(entry => entry.index == index);

    public static int AllUnregister()
    {
        ZelqLogger.Log("Alarm.AllUnregister");
        AlarmAndroid.AllUnregister(entrys);
        foreach (var entry in entrys.Where(static entry => !string.IsNullOrEmpty(entry.key)))
            Preferences.Delete(entry.key!);
        entrys.Clear();
        Store();
        return ZelqConstants.Success;
    }

    /// <summary>The settings ask for the permission whether or not a reminder was ever scheduled.</summary>
    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void Init() => NotificationHelper.Init();

    static List<Entry> Load()
    {
        ZelqLogger.Log("Alarm static initializer called");
        NotificationHelper.Init();
        // Missing or unreadable text gives an empty list, and null elements are left out.
        return Json.Default.TryRead<Entry?[]>(Preferences.GetText(ListKey), out var stored) && stored is not null
            ? [.. stored.OfType<Entry>()]
            : [];
    }

    static void Store()
    {
        // Stays set while a step is open, so that its Dispose knows there is something to write.
        isStoreDue = true;
        if (openSteps > 0)
            return;
        isStoreDue = false;
        Preferences.SetText(ListKey, Json.Default.Write(entrys));
    }

    /// <summary>For many changes at once: the list is stored when the step ends, not after each of them.</summary>
    public static IDisposable Together() => new Step();

    sealed class Step : IDisposable
    {
        public Step() => openSteps++;

        /// <summary>
        /// An inner step leaves the count above zero, so Store only marks the list as due again;
        /// the outermost writes it, if anything changed. Dispose once per step, as each call lowers
        /// the count.
        /// </summary>
        public void Dispose()
        {
            openSteps--;
            if (isStoreDue)
                Store();
        }
    }
}
