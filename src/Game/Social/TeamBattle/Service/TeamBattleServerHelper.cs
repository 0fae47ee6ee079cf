/*
 * Gives the game one static way to call the battle's service while the connector behind it can be
 * exchanged. The request methods wrap their call in a lambda and pass it to Forward, together with
 * the result to give back if the call throws. Forward logs such an exception and answers with that
 * result, whose code is UnknownError.
 */
namespace ZelqPlatform.ZoziDedude;

/// <summary>Hands each call to the connector that is installed.</summary>
[NonTryCatchable]
public static class TeamBattleServerHelper
{
    /// <summary>
    /// Shared by the calls without data. Those with data take only its code and add a new empty
    /// record, so callers do not share one.
    /// </summary>
    static readonly DBResult Failure = new(DBErrorCode.UnknownError);

    static ITeamBattleServerConnector instance = new ZelqTeamBattleServerConnector();

    /// <summary>Calls under way keep the connector that they began with.</summary>
    public static int ChangeConnector(ITeamBattleServerConnector connector)
    {
        // The lambdas read this field when Forward runs them, so the next request already uses the
        // new connector.
        instance = connector;
        return ZelqConstants.Success;
    }

    public static Task<DBResult<GetOngoingResponse>> GetOngoingAsync(GetOngoingRequest request, CancellationToken token) =>
        Forward(() => instance.GetOngoingAsync(request, token), new(Failure.Error, new()));

    public static Task<DBResult<ClickBattleResponse>> ClickBattleAsync(ClickBattleRequest request, CancellationToken token) =>
        Forward(() => instance.ClickBattleAsync(request, token), new(Failure.Error, new()));

    public static Task<DBResult> EventJoinAsync(EventsJoinRequest request, CancellationToken token) =>
        Forward(() => instance.EventJoinAsync(request, token), Failure);

    public static Task<DBResult> UpdatePointAsync(UpdatePointRequest request, CancellationToken token) =>
        Forward(() => instance.UpdatePointAsync(request, token), Failure);

    public static Task<DBResult> GetRewardAsync(GetRewardRequest request, CancellationToken token) =>
        Forward(() => instance.GetRewardAsync(request, token), Failure);

    public static Task<DBResult> GetContributionRewardAsync(GetContributionRewardRequest request, CancellationToken token) =>
        Forward(() => instance.GetContributionRewardAsync(request, token), Failure);

    public static Task<DBResult> CompleteEventAsync(CompleteEventRequest request, CancellationToken token) =>
        Forward(() => instance.CompleteEventAsync(request, token), Failure);

    public static Task<DBResult<GetMemberTitlesResponse>> GetMemberTitlesAsync(GetMemberTitlesRequest request, CancellationToken token) =>
        Forward(() => instance.GetMemberTitlesAsync(request, token), new(Failure.Error, new()));

    /// <summary>The usual boundary would answer with an empty result, which reads as a success.</summary>
    static Task<T> Forward<T>(Func<Task<T>> call, T failure)
    {
        try
        {
            // The lambda is run here so that what it throws before giving a task is caught. The
            // task is returned without an await, so a fault inside it reaches the caller who
            // awaits it.
            return call();
        }
        catch (Exception exception)
        {
            ZelqLogger.LogError(exception.ToString());
            return Task.FromResult(failure);
        }
    }
}
