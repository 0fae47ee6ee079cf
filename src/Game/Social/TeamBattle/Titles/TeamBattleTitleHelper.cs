/*
 * Loads and keeps the contribution titles of team members, by team and then by user. Screens call
 * EnsureLoadedAsync, listen to OnTitlesUpdated and then ask GetTitle, which answers from the cache
 * alone and gives None while titles are disabled or hidden. A change of event id empties the
 * cache, and an epoch number keeps replies that were requested earlier from entering it.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>
/// None must stay 0, because GetTitle relies on the default value for users who are not in the
/// list.
/// </summary>
public enum TeamBattleTitle { None = 0, Mvp = 1, Ace = 2 }

public static class TeamBattleTitleExtension
{
    public static TeamBattleTitle FromRank(int rank) => rank switch
    {
        1 => TeamBattleTitle.Mvp,
        2 or 3 => TeamBattleTitle.Ace,
        _ => TeamBattleTitle.None,
    };

    public static string? ToText(this TeamBattleTitle title) =>
        title.HasTitle() ? LocalizationHelper.GetString(title == TeamBattleTitle.Mvp ? "Team MVP" : "Team Ace") : "";

    public static bool HasTitle(this TeamBattleTitle title) => title != TeamBattleTitle.None;
}

/// <summary>The titles that the members of teams won in the last battle. Each team's are loaded once for an event.</summary>
[SkipExecTimeCheck]
public static class TeamBattleTitleHelper
{
    static readonly Dictionary<string, Dictionary<string, TeamBattleTitle>> cache = [];
    static readonly Dictionary<string, Task> inflight = [];

    /// <summary>Keeps a slow load of the last season out of this one's cache.</summary>
    static int cacheEpoch;

    static string lastKnownEventId = "";

    /// <summary>
    /// Raised after loads, after clearing and on gate changes, so a handler should ask for its
    /// title again and not assume that one has arrived.
    /// </summary>
    public static event Action? OnTitlesUpdated;

    public static bool IsEnabled => TeamBattleHelper.ThemeHasContributionTitle;

    /// <summary>No battle runs or waits with its rewards.</summary>
    public static bool IsVisibleOnCommonSurfaces =>
        !TeamBattleFsm.IsRunning(TeamBattleHelper.State) && TeamBattleHelper.State != TeamBattleScreenState.EndedUnclaimed;

    public static TeamBattleTitle GetTitle(string? teamId, string? userId) =>
        IsEnabled && IsVisibleOnCommonSurfaces && cache.TryGetValue(teamId ?? "", out var titles)
            ? titles.GetValueOrDefault(userId ?? "")
            : TeamBattleTitle.None;

    public static Task EnsureLoadedAsync(string? teamId, CancellationToken cancellation = default)
    {
        if (string.IsNullOrEmpty(teamId) || !IsEnabled || !IsVisibleOnCommonSurfaces || cache.ContainsKey(teamId))
            return Task.CompletedTask;
        // Callers during a load share its task, which heeds only the first caller's token. A
        // finished entry is replaced, so a failed load can be retried.
        return inflight.GetValueOrDefault(teamId) is { IsCompleted: false } running
            ? running
            : inflight[teamId] = LoadAsync(teamId, cancellation);
    }

    public static void ClearCache()
    {
        cache.Clear();
        inflight.Clear();
        cacheEpoch++;
        OnTitlesUpdated?.Invoke();
    }

    public static void InvalidateIfSeasonChanged()
    {
        var eventId = TeamBattleHelper.EventData.EventId;
        if (eventId == "" || eventId == lastKnownEventId)
            return;
        // Stored before the cache is cleared, so a listener that calls back into this method
        // returns at once.
        lastKnownEventId = eventId;
        ClearCache();
    }

    /// <summary>The screens look again whether titles may show.</summary>
    public static void NotifyGateChanged() => OnTitlesUpdated?.Invoke();

    static async Task LoadAsync(string teamId, CancellationToken cancellation)
    {
        var epoch = cacheEpoch;
        var reply = await TeamBattleApi.GetMemberTitlesAsync(teamId, cancellation);
        // Leaves before touching inflight, whose entry for this team may by now belong to a newer
        // load.
        if (epoch != cacheEpoch)
            return;
        inflight.Remove(teamId);
        if (!reply.Ok)
            return;
        // Stored even when no title follows, so a team without titles is not requested again.
        var titles = cache[teamId] = [];
        foreach (var record in reply.Data!.titles ?? [])
            if (record is { userId.Length: > 0 } && TeamBattleTitleExtension.FromRank(record.rank) is var title && title.HasTitle())
                titles[record.userId] = title;
        OnTitlesUpdated?.Invoke();
    }
}
