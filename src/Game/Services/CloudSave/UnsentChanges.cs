namespace ZelqPlatform.Sorvanic;

/// <summary>
/// Which records have changed since the server last confirmed them. It is stored, so that a lost reply, an evening without a network
/// and a window that was closed in time cost no progress.
/// </summary>
static class UnsentChanges
{
    const string Key = "SORVANIC_UNSENT";

    /// <summary>When a record changed last in this run, as a place in the order of all changes.</summary>
    static readonly Dictionary<string, int> lastChanges = [];

    static bool isIgnoring;

    /// <summary>The server has this record as it is now.</summary>
    public static event Action<string>? Confirmed;

    /// <summary>The latest change of this run. A reply covers only what was changed before its request.</summary>
    public static int Latest { get; private set; }

    /// <summary>An installation that has noted nothing yet may have changed everything.</summary>
    public static bool Any => !Preferences.Has(Key) || Preferences.GetText(Key).Length > 0;

    public static string[] Records => Preferences.GetText(Key).Split(',', StringSplitOptions.RemoveEmptyEntries);

    public static void Note(string record)
    {
        if (isIgnoring)
            return;
        lastChanges[record] = ++Latest;
        if (Preferences.Has(Key) && !Records.Contains(record))
            Store([.. Records, record]);
    }

    /// <summary>
    /// What the game changes by itself before the first sync, until the answer is disposed, would change on every device.
    /// </summary>
    public static IDisposable IgnoreStart() =>
        new DisposeGuard(static () => isIgnoring = !SorvanicHelper.IsSyncInitialized, static () => isIgnoring = false);

    /// <summary>The server has these records as they were when <see cref="Latest"/> had this value.</summary>
    public static void Confirm(IEnumerable<string> records, int latest)
    {
        string[] confirmed = [.. records.Where(record => !HasChangedSince(record, latest))];
        if (Preferences.Has(Key))
            Store(Records.Except(confirmed));
        Tell(confirmed);
    }

    /// <summary>The server and the device had the same copy when <see cref="Latest"/> had this value.</summary>
    public static void ConfirmAll(int latest)
    {
        Store(lastChanges.Keys.Where(record => HasChangedSince(record, latest)));
        Tell(SorvanicHelper.Converters.Select(static converter => converter.Key).Where(record => !HasChangedSince(record, latest)));
    }

    static void Tell(IEnumerable<string> confirmed)
    {
        foreach (var record in confirmed)
            Confirmed?.Invoke(record);
    }

    static bool HasChangedSince(string record, int latest) => lastChanges.GetValueOrDefault(record) > latest;

    static void Store(IEnumerable<string> records)
    {
        Preferences.SetText(Key, string.Join(',', records));
        Preferences.Save();
    }
}
