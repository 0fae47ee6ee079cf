/*
 * Presents a battle that isn't open. The helper gives fixed answers, takes the user's id from
 * TeamDBController and shares one EventDataHandler, whose EventData is NotOpen and has no current
 * event. Adding points or banning a user completes at once and changes nothing; AddedPoint alone
 * keeps what is written to it.
 */
namespace Orbolo;

/// <summary>Closed.</summary>
public static class TeamBattleHelper
{
    public static TeamBattleEventDataHandler EventDataHandler { get; } = new();

    public static Task RefreshOnEntryAsync() => Task.CompletedTask;

    /// <summary>
    /// The default is value 0, which is Hidden.
    /// </summary>
    public static TeamBattleScreenState State => default;
    public static bool HasSeenLeaderboardThisSeason => false;
    public static string MyUserId => TeamDBController.Instance.MyData.UId;
    /// <summary>
    /// chatExtra has no influence: "banner" gives "banner_teammatch" with or without it.
    /// </summary>
    public static string ChatBannerTemplateName(string baseName, string? chatExtra) => baseName + "_teammatch";

    public static int UnlockLevel => int.MaxValue;
    public static bool Initialized => false;
    public static bool CanPlayTeamBattleLevel() => false;
}

public sealed class TeamBattleEventDataHandler
{
    public Task<ZelqResult> AddPointAsync(int point, CancellationToken alive = default) => Task.FromResult(ZelqResult.Success);

    /// <summary>
    /// The null event info means there is no start or end time to read, so callers must test it
    /// first.
    /// </summary>
    public TeamBattleEventData EventData { get; } = new("", TeamBattleEventState.NotOpen, null);

    public Task MakeUserBannedAsync(string userId) => Task.CompletedTask;

    public int AddedPoint { get; set; }
}

public sealed record TeamBattleEventData(string EventId, TeamBattleEventState EventState, TeamBattleEventData.EventInfo? CurrentOngoingEventInfo)
{
    public PlayerInfo? MyInfo => null;

    public sealed record PlayerInfo(bool canParticipate);

    public sealed record EventInfo(DateTime startTime, DateTime endTime);
    public object? MyTeamInfo => null;
    public TeamBattleTheme Theme => TeamBattleTheme.TeamMatch;
}

/// <summary>
/// Unknown is 0, so a state that was never set differs from NotOpen, which is 4.
/// </summary>
public enum TeamBattleEventState { Unknown = 0, HasUnrewardedEvent = 1, OpenButNotJoined = 2, OpenAndJoined = 3, NotOpen = 4 }

public enum TeamBattleTheme { TeamMatch = 0, TeamCookoff = 1 }
