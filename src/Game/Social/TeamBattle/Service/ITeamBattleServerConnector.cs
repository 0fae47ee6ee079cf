/*
 * Sets out the calls to the battle's service and the results they answer with, one bare and one
 * with data. Failures come back as a code, so a caller has to compare Error with NoError before
 * relying on Data.
 */
namespace ZelqPlatform.ZoziDedude;

/// <summary>
/// NoError is 0 and therefore the default of the type.
/// </summary>
public enum DBErrorCode
{
    NoError = 0,
    Cancelled = 1,
    TrovaneNotReady = 2,
    InvalidInput = 3,

    /// <summary>The team doesn't take part.</summary>
    NeedTeam = 4,

    AlreadyJoinedEvent = 5,
    NotFoundEvent = 6,
    NotFoundEventTeam = 7,
    NotFoundEventMember = 8,
    CannotJoinEvent = 9,
    UnknownError = 10,
}

/// <summary>
/// A default value reads as success because of that zero, so a failure must be built with its code.
/// </summary>
public readonly record struct DBResult(DBErrorCode Error)
{
    public override string ToString() => $"[DBResult:{Error}]";
}

/// <param name="Data">An empty record after a failure.</param>
public readonly record struct DBResult<T>(DBErrorCode Error, T Data)
{
    /// <summary>
    /// For successes only; a failure goes through the constructor that takes the code.
    /// </summary>
    public DBResult(T data) : this(DBErrorCode.NoError, data)
    {
    }

    public override string ToString() => $"[DBResult:{Error}, Data:{Data}]";
}

/// <summary>The calls of the battle's service. None throws.</summary>
public interface ITeamBattleServerConnector
{
    Task<DBResult<GetOngoingResponse>> GetOngoingAsync(GetOngoingRequest request, CancellationToken token);
    Task<DBResult<ClickBattleResponse>> ClickBattleAsync(ClickBattleRequest request, CancellationToken token);
    Task<DBResult> EventJoinAsync(EventsJoinRequest request, CancellationToken token);
    Task<DBResult> UpdatePointAsync(UpdatePointRequest request, CancellationToken token);
    /// <summary>
    /// Sends the reward itself as text, whereas the contribution call below sends only a ranking.
    /// </summary>
    Task<DBResult> GetRewardAsync(GetRewardRequest request, CancellationToken token);
    Task<DBResult> GetContributionRewardAsync(GetContributionRewardRequest request, CancellationToken token);
    Task<DBResult> CompleteEventAsync(CompleteEventRequest request, CancellationToken token);
    Task<DBResult<GetMemberTitlesResponse>> GetMemberTitlesAsync(GetMemberTitlesRequest request, CancellationToken token);
}
