/*
 * Keeps remote values in three dictionaries: Served is what is on offer, active is the copy taken
 * by ActivateAsync, and defaults is the copy of what the game set. FetchAsync only sets Info and
 * moves no values, so a change to Served reaches GetText with the next activation.
 */
namespace Orbolo.Device.Cloud;

public enum LastFetchStatus { Success, Failure, Pending }

public enum FetchFailureReason { Invalid, Throttled, Error }

public sealed record FetchInfo(LastFetchStatus LastFetchStatus, FetchFailureReason LastFetchFailureReason = default,
    DateTime ThrottledEndTime = default);

/// <summary>Remote values of the statistics service. They are the game's defaults, unless a test serves others.</summary>
public static class FirebaseRemoteConfig
{
    static Dictionary<string, string> defaults = [], active = [];

    public static StandIn StandIn { get; } = new();

    public static Dictionary<string, string> Served { get; } = [];

    public static bool IsThrottled { get; set; }

    public static FetchInfo Info { get; private set; } = new(LastFetchStatus.Pending);

    public static Task SetDefaultsAsync(Dictionary<string, string> values)
    {
        StandIn.Record(nameof(SetDefaultsAsync), values);
        defaults = new(values);
        return Wait.NextFrame().AsTask();
    }

    public static Task FetchAsync(TimeSpan cacheExpiration)
    {
        StandIn.Record(nameof(FetchAsync), cacheExpiration);
        // Throttling goes before failure: with both switched on, Info says Throttled and names an
        // end one hour from now.
        Info = IsThrottled ? new(LastFetchStatus.Failure, FetchFailureReason.Throttled, Time.UtcNow.AddHours(1))
            : StandIn.Fails ? new(LastFetchStatus.Failure, FetchFailureReason.Error)
            : new(LastFetchStatus.Success);
        return StandIn.Promise(() => true);
    }

    public static Task ActivateAsync()
    {
        StandIn.Record(nameof(ActivateAsync));
        // Replaces the whole set, so a key since removed from Served falls back to its default.
        return StandIn.Promise(() => active = new(Served));
    }

    /// <summary>
    /// An active value wins even when it is an empty text; a key found in neither gives "".
    /// </summary>
    public static string GetText(string key) => active.GetValueOrDefault(key) ?? defaults.GetValueOrDefault(key, "");
}
