namespace Orbolo;

/// <summary>
/// How many stages an event's last rounds have paid. A record is emptied when its round is over; this keeps a clock that is set back
/// into that round from paying them again.
/// </summary>
public sealed class PaidRounds(string eventId)
{
    const int KeptRounds = 12;

    string PreferenceKey => "PaidRounds_" + eventId;

    /// <summary>Each is "round=stages", the oldest first.</summary>
    string[] Entries => Preferences.GetText(PreferenceKey).Split(';', StringSplitOptions.RemoveEmptyEntries);

    public int StagesOf(string? round) =>
        Array.Find(Entries, entry => IsOf(entry, round))?.Split('=') is [_, var text] && int.TryParse(text, out var stages) ? stages : 0;

    public void Remember(string? round, int stages)
    {
        if (stages > StagesOf(round))
            Store(Without(round).Append($"{round}={stages}").TakeLast(KeptRounds));
    }

    public void Forget(string? round) => Store(Without(round));

    static bool IsOf(string entry, string? round) => entry.StartsWith(round + "=", StringComparison.Ordinal);

    IEnumerable<string> Without(string? round) => Entries.Where(entry => !IsOf(entry, round));

    void Store(IEnumerable<string> entries) => Preferences.SetText(PreferenceKey, string.Join(';', entries));
}
