/*
 * Keeps the boards in one static dictionary and passes each call on to the board of the given key.
 * Find looks the board up, and when there is none the caller gets a neutral answer such as an
 * empty list, rank 0 or NotStarted. Register must therefore come before the calls that should have
 * an effect, and Confirm ends a board's stay. The overloads without a time pass on
 * LocalDummyClock.Now.
 */
namespace Orbolo;

/// <summary>
/// The boards of simulated rivals, by the key of their event's round. An event registers its key anew in every run, and the
/// board restores itself. A key that isn't registered answers as one that nobody has joined.
/// </summary>
[NonTryCatchable]
public static class LocalDummyRegistry
{
    static readonly Dictionary<string, LocalDummyInstance> Instances = [];

    /// <summary>Replaces a board of the same key: ask <see cref="IsRegistered"/> first.</summary>
    public static void Register(
        string? eventKey, LocalDummyConfig? config, LocalDummyRuleSet? rules,
        ILocalDummyHost? host, ILocalDummyStorage? storage, IDummyProfileProvider? profiles)
    {
        // A null or empty key is ignored without a message. The new board reads no save yet; that
        // waits for its first use.
        if (!string.IsNullOrEmpty(eventKey))
            Instances[eventKey] = new(eventKey, config, rules, host, storage, profiles);
    }

    public static bool IsRegistered(string eventKey) => Instances.ContainsKey(eventKey);

    /// <summary>
    /// A live view of the dictionary and not a copy: registering a new key while enumerating it
    /// makes the enumeration throw.
    /// </summary>
    public static IReadOnlyCollection<string> GetRegisteredKeys() => Instances.Keys;

    /// <summary>Its save stays.</summary>
    public static void Unregister(string eventKey) => Instances.Remove(eventKey);

    public static void Join(string eventKey, DateTime nowUtc) => Find(eventKey)?.Join(nowUtc);

    /// <summary>
    /// Doesn't initialize the board, so asking is no join; Tick and GetLeaderboard, by contrast, do
    /// set it up.
    /// </summary>
    public static bool HasJoined(string eventKey) => Find(eventKey)?.HasJoined() ?? false;

    public static void Tick(string eventKey, DateTime nowUtc) => Find(eventKey)?.Tick(nowUtc);

    public static void TickAll(DateTime nowUtc)
    {
        // Tick initializes a board at need, so a registered board that wasn't joined yet is joined
        // here. An exception from one board ends the loop before the rest are reached.
        foreach (var board in Instances.Values)
            board.Tick(nowUtc);
    }

    public static IReadOnlyList<LeaderboardEntry> GetLeaderboard(string eventKey, DateTime nowUtc) =>
        Find(eventKey)?.GetLeaderboard(nowUtc) ?? [];

    /// <summary>
    /// Real ranks start at 1, so 0 can only mean that no board has this key.
    /// </summary>
    public static int GetPlayerRank(string eventKey, DateTime nowUtc) => Find(eventKey)?.GetPlayerRank(nowUtc) ?? 0;

    public static IReadOnlyList<LocalDummyRewardInfo> GetRewards(string eventKey, int rank) => Find(eventKey)?.GetRewards(rank) ?? [];

    public static IReadOnlyList<LocalDummyRewardInfo> GetPlayerRewards(string eventKey, DateTime nowUtc) =>
        Find(eventKey)?.GetPlayerRewards(nowUtc) ?? [];

    public static int GetDummyRevealOffsetMinutes(string eventKey, int dummyId, DateTime nowUtc) =>
        Find(eventKey)?.GetDummyRevealOffsetMinutes(dummyId, nowUtc) ?? 0;

    /// <summary>
    /// An unknown key gives back the time that was passed in.
    /// </summary>
    public static DateTime GetLastSimulatedAtUtc(string eventKey, DateTime nowUtc) =>
        Find(eventKey)?.GetLastSimulatedAtUtc(nowUtc) ?? nowUtc;

    public static bool IsParticipating(string eventKey, DateTime nowUtc) => Find(eventKey)?.IsParticipating(nowUtc) ?? false;

    public static LocalDummyPhase GetPhase(string eventKey, DateTime nowUtc) =>
        Find(eventKey)?.GetPhase(nowUtc) ?? LocalDummyPhase.NotStarted;

    public static bool NeedsConfirm(string eventKey, DateTime nowUtc) => Find(eventKey)?.NeedsConfirm(nowUtc) ?? false;

    /// <summary>Answers the result once, and forgets the board.</summary>
    public static EventResult Confirm(string eventKey, DateTime nowUtc)
    {
        // Unregistering comes after the result, so a board whose Confirm throws stays registered.
        // A second call finds no board and answers rank 0 without rewards.
        var result = Find(eventKey)?.Confirm(nowUtc) ?? new(0, []);
        Unregister(eventKey);
        return result;
    }

    /// <summary>
    /// Null both for an unknown key and for a board that hasn't been used yet.
    /// </summary>
    public static string? ExportJson(string eventKey) => Find(eventKey)?.ExportJson();

    public static bool ApplyExternalData(string eventKey, string? json) => Find(eventKey)?.ApplyExternalData(json) ?? false;

    // The same at the present time.

    public static void Join(string eventKey) => Join(eventKey, LocalDummyClock.Now);

    public static void Tick(string eventKey) => Tick(eventKey, LocalDummyClock.Now);

    public static void TickAll() => TickAll(LocalDummyClock.Now);

    /// <summary>
    /// Takes its own time at each call; calls whose answers must agree should share one nowUtc
    /// through the longer overloads.
    /// </summary>
    public static IReadOnlyList<LeaderboardEntry> GetLeaderboard(string eventKey) => GetLeaderboard(eventKey, LocalDummyClock.Now);

    public static int GetPlayerRank(string eventKey) => GetPlayerRank(eventKey, LocalDummyClock.Now);

    public static IReadOnlyList<LocalDummyRewardInfo> GetPlayerRewards(string eventKey) => GetPlayerRewards(eventKey, LocalDummyClock.Now);

    public static bool IsParticipating(string eventKey) => IsParticipating(eventKey, LocalDummyClock.Now);

    public static LocalDummyPhase GetPhase(string eventKey) => GetPhase(eventKey, LocalDummyClock.Now);

    public static bool NeedsConfirm(string eventKey) => NeedsConfirm(eventKey, LocalDummyClock.Now);

    public static EventResult Confirm(string eventKey) => Confirm(eventKey, LocalDummyClock.Now);

    /// <summary>
    /// The key must not be null, since the dictionary throws on it.
    /// </summary>
    static LocalDummyInstance? Find(string eventKey) => Instances.GetValueOrDefault(eventKey);
}
