/*
 * Sends the battle's requests and turns each outcome into a TeamBattleApiResult, so callers test a
 * value instead of catching exceptions. The public methods only build the request; both forms of
 * CallAsync end in the generic one, which checks for a blocked connection, awaits the server and
 * classifies the error. TeamBattleErrorHandler sorts the error codes into kinds, by which callers
 * decide whether a failure is final or may pass.
 */
using Server = ZelqPlatform.ZoziDedude.TeamBattleServerHelper;

namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>Expected: a refusal that the flow reckons with. Fatal: the server will never accept this request.</summary>
public enum TeamBattleErrorKind { None = 0, Expected = 1, Retryable = 2, Fatal = 3 }

/// <summary>
/// Data counts only when Ok is true; a blocked or failed call leaves it at its default. Kind tells
/// apart a refusal from a failure that another try may get past.
/// </summary>
public readonly record struct TeamBattleApiResult<T>(bool Ok, T? Data, DBErrorCode Error, TeamBattleErrorKind Kind);

public static class TeamBattleErrorHandler
{
    /// <summary>
    /// A code that isn't listed, UnknownError among them, counts as retryable. A new code that is a
    /// final refusal must therefore be added here, or callers will treat it as a passing failure.
    /// </summary>
    public static TeamBattleErrorKind Classify(DBErrorCode error) => error switch
    {
        DBErrorCode.NoError => TeamBattleErrorKind.None,
        DBErrorCode.InvalidInput or DBErrorCode.NotFoundEvent or DBErrorCode.CannotJoinEvent => TeamBattleErrorKind.Fatal,
        DBErrorCode.NeedTeam or DBErrorCode.AlreadyJoinedEvent => TeamBattleErrorKind.Expected,
        DBErrorCode.NotFoundEventTeam or DBErrorCode.NotFoundEventMember => TeamBattleErrorKind.Expected,
        _ => TeamBattleErrorKind.Retryable,
    };

    /// <summary>Classifies and logs.</summary>
    public static TeamBattleErrorKind Handle(string api, DBErrorCode error)
    {
        // Expected refusals get no log line, as they belong to normal play.
        var kind = Classify(error);
        if (kind == TeamBattleErrorKind.Retryable)
            ZelqLogger.LogWarning($"TeamBattleApi :: {api} : {error} (retryable)");
        else if (kind == TeamBattleErrorKind.Fatal)
            ZelqLogger.LogError($"TeamBattleApi :: {api} : {error} (fatal)");
        return kind;
    }
}

/// <summary>The battle's one door to its service. It sends nothing while offline or in a maintenance, and never throws.</summary>
[NonTryCatchable]
public static class TeamBattleApi
{
    public static bool Offline => !Reachability.IsOnline;

    /// <summary>
    /// Null means that requests may go out. Offline is tested first, so it is the reason given when
    /// both hold.
    /// </summary>
    public static string? BlockedReason() => Offline ? "offline" : TrovaneHelper.IsServiceUnavailable ? "service unavailable" : null;

    public static Task<TeamBattleApiResult<GetOngoingResponse>> GetOngoingAsync(CancellationToken cancellationToken) =>
        CallAsync(nameof(GetOngoingAsync), static token => Server.GetOngoingAsync(default, token), cancellationToken);

    public static Task<TeamBattleApiResult<ClickBattleResponse>> ClickBattleAsync(
        string eventId, string teamId, CancellationToken cancellationToken) =>
        CallAsync(nameof(ClickBattleAsync), token => Server.ClickBattleAsync(new(teamId, eventId), token), cancellationToken);

    /// <summary>A failure isn't logged: only the refreshed data tell whether it is one.</summary>
    public static Task<TeamBattleApiResult<bool>> EventJoinAsync(
        string eventId, string? teamId, string? tier, CancellationToken cancellationToken) =>
        CallAsync(
            nameof(EventJoinAsync), token => Server.EventJoinAsync(new(teamId, eventId, tier), token), cancellationToken, deferLog: true);

    public static Task<TeamBattleApiResult<bool>> UpdatePointAsync(
        string eventId, string teamId, int point, CancellationToken cancellationToken) =>
        CallAsync(nameof(UpdatePointAsync), token => Server.UpdatePointAsync(new(eventId, teamId, point), token), cancellationToken);

    public static Task<TeamBattleApiResult<bool>> GetRewardAsync(
        string eventId, string teamId, string reward, CancellationToken cancellationToken) =>
        CallAsync(nameof(GetRewardAsync), token => Server.GetRewardAsync(new(teamId, eventId, reward), token), cancellationToken);

    /// <summary>
    /// The server takes the reward as text, so rank 3 goes out as "3".
    /// </summary>
    public static Task<TeamBattleApiResult<bool>> GetContributionRewardAsync(
        string eventId, string teamId, int ranking, CancellationToken cancellationToken) => CallAsync(
        nameof(GetContributionRewardAsync), token => Server.GetContributionRewardAsync(new(teamId, eventId, $"{ranking}"), token),
        cancellationToken);

    public static Task<TeamBattleApiResult<bool>> CompleteEventAsync(string eventId, string teamId, CancellationToken cancellationToken) =>
        CallAsync(
            nameof(CompleteEventAsync), token => Server.CompleteEventAsync(new(teamId, eventId, TeamBattleHelper.MyUserId), token),
            cancellationToken);

    public static Task<TeamBattleApiResult<GetMemberTitlesResponse>> GetMemberTitlesAsync(
        string teamId, CancellationToken cancellationToken) =>
        CallAsync(nameof(GetMemberTitlesAsync), token => Server.GetMemberTitlesAsync(new(teamId), token), cancellationToken);

    /// <summary>
    /// Uses the same server call as CompleteEventAsync, but with the id of another member in place
    /// of the player's own.
    /// </summary>
    public static Task<TeamBattleApiResult<bool>> MakeUserBannedAsync(
        string eventId, string teamId, string? targetUserId, CancellationToken cancellationToken) =>
        CallAsync(
            nameof(MakeUserBannedAsync), token => Server.CompleteEventAsync(new(teamId, eventId, targetUserId), token), cancellationToken);

    /// <summary>
    /// For server calls that answer with an error code alone. It adds a bool that is true on
    /// NoError, so that they can share the generic path below.
    /// </summary>
    static Task<TeamBattleApiResult<bool>> CallAsync(
        string api, Func<CancellationToken, Task<DBResult>> call, CancellationToken cancellationToken, bool deferLog = false)
    {
        // The local function returns a DBResult<bool>, which selects the generic overload; this is
        // no recursion.
        return CallAsync(api, WithVerdict, cancellationToken, deferLog);

        async Task<DBResult<bool>> WithVerdict(CancellationToken token)
        {
            var error = (await call(token)).Error;
            return new(error, error == DBErrorCode.NoError);
        }
    }

    /// <summary>
    /// With deferLog a refusal by the server is only classified, and the caller has to log it once
    /// it knows more, as JoinEventAsync does. A skipped call and an exception are logged in either
    /// case.
    /// </summary>
    static async Task<TeamBattleApiResult<T>> CallAsync<T>(
        string api, Func<CancellationToken, Task<DBResult<T>>> call, CancellationToken cancellationToken, bool deferLog = false)
    {
        // Nothing is sent when blocked. The result is retryable with UnknownError, so a caller
        // can't tell it from a request that failed on its way.
        if (BlockedReason() is { } reason)
            return Failed<T>(api, DBErrorCode.UnknownError, reason);
        try
        {
            var (error, data) = await call(cancellationToken);
            var kind = deferLog ? TeamBattleErrorHandler.Classify(error) : TeamBattleErrorHandler.Handle(api, error);
            return new(error == DBErrorCode.NoError, data, error, kind);
        }
        catch (Exception exception)
        {
            // Cancellation that surfaces as an exception ends here too. Callers then get a
            // retryable result and not a cancelled task, so they must check their token themselves
            // if they need to know.
            ZelqLogger.LogError(exception.ToString());
            return new(false, default, DBErrorCode.UnknownError, TeamBattleErrorKind.Retryable);
        }
    }

    static TeamBattleApiResult<T> Failed<T>(string api, DBErrorCode error, string skipReason)
    {
        ZelqLogger.Log($"TeamBattleApi :: {api} : skipped ({skipReason})");
        return new(false, default, error, TeamBattleErrorKind.Retryable);
    }
}
