using ZelqPlatform.Sorvanic;

namespace Orbolo;

/// <summary>
/// Each round of an event has one record. When the clock leads the event to another round, forwards or back, the record of the round
/// that it leaves waits here, so that a clock that was wrong for a while takes nothing.
/// </summary>
/// <typeparam name="T">The event's record, with what else belongs to its round.</typeparam>
sealed class LeftRounds<T>(string eventId) where T : class
{
    const int KeptRounds = 6;

    readonly string key = LeftRounds.KeyPrefix + eventId;

    sealed record Entry(string Round, T Record);

    /// <summary>The oldest first.</summary>
    List<Entry> Entries => EventRecords.Find<List<Entry>>(key) ?? [];

    public bool Has(string round) => Entries.Exists(entry => entry.Round == round);

    /// <param name="record">What the end of the round has paid is marked as claimed in it.</param>
    public void Keep(string round, T record) => Store(Entries.Where(entry => entry.Round != round).Append(new(round, record)));

    /// <summary>The event goes on with it, so it no longer waits. Null for a round that has yet to begin.</summary>
    public T? TakeBack(string round)
    {
        var entries = Entries;
        if (entries.Find(entry => entry.Round == round) is not { } found)
            return null;
        Store(entries.Where(entry => entry != found));
        return found.Record;
    }

    void Store(IEnumerable<Entry> entries) => Preferences.SetText(key, JsonWrapper.Serialize(entries.TakeLast(KeptRounds)));
}

/// <summary>They belong to the save that the device had.</summary>
static class LeftRounds
{
    internal const string KeyPrefix = "LEFT_ROUNDS_";

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void FollowSave() => ReplacedSave.Forgetting += static () =>
    {
        foreach (var key in Preferences.Keys.Where(static key => key.StartsWith(KeyPrefix, StringComparison.Ordinal)).ToList())
            Preferences.Delete(key);
    };
}
