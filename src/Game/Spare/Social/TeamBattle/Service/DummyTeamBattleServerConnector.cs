/*
 * Implements the team battle calls without reading the requests. The calls go to one of two Answer
 * helpers: the generic one fills in a reply and relies on the plain one for the wait, so delay and
 * cancellation are handled in one place. Cancelling gives an error code instead of an exception.
 * The calls are virtual, so a subclass can replace single answers.
 */
namespace ZelqPlatform.ZoziDedude;

/// <summary>Answers every call after a wait with a success and empty records, without any network.</summary>
[NonTryCatchable]
public class DummyTeamBattleServerConnector : ITeamBattleServerConnector
{
    /// <summary>Milliseconds of game time.</summary>
    const int Delay = 2000;

    /// <summary>
    /// The collection is empty rather than null, so a caller can loop over it without a check.
    /// </summary>
    public virtual Task<DBResult<GetOngoingResponse>> GetOngoingAsync(GetOngoingRequest request, CancellationToken token) =>
        Answer(new GetOngoingResponse { unrewarded = [], events = new() }, token);

    public virtual Task<DBResult<ClickBattleResponse>> ClickBattleAsync(ClickBattleRequest request, CancellationToken token) =>
        Answer(new ClickBattleResponse { battle = new(), myTeam = new() }, token);

    public virtual Task<DBResult> EventJoinAsync(EventsJoinRequest request, CancellationToken token) => Answer(token);

    public virtual Task<DBResult> UpdatePointAsync(UpdatePointRequest request, CancellationToken token) => Answer(token);

    public virtual Task<DBResult> GetRewardAsync(GetRewardRequest request, CancellationToken token) => Answer(token);

    public virtual Task<DBResult> GetContributionRewardAsync(GetContributionRewardRequest request, CancellationToken token) =>
        Answer(token);

    public virtual Task<DBResult> CompleteEventAsync(CompleteEventRequest request, CancellationToken token) => Answer(token);

    public virtual Task<DBResult<GetMemberTitlesResponse>> GetMemberTitlesAsync(GetMemberTitlesRequest request, CancellationToken token) =>
        Answer(new GetMemberTitlesResponse { titles = [] }, token);

    static async Task<DBResult<T>> Answer<T>(T reply, CancellationToken token) where T : ServerResponse, new()
    {
        reply.result = ServerResponse.ResponseSuccess;
        reply.reason = "";
        // The plain overload does the waiting, and its error code decides which reply is returned.
        var error = (await Answer(token)).Error;
        // After a cancellation the prepared reply, already marked as a success, is dropped for a
        // fresh one. That is why T needs a constructor without parameters.
        return new(error, error == DBErrorCode.NoError ? reply : new());
    }

    static async Task<DBResult> Answer(CancellationToken token)
    {
        try
        {
            // The float division turns 2000 milliseconds into 2 seconds.
            await Wait.Seconds(Delay / 1000f, token);
            return new(DBErrorCode.NoError);
        }
        catch (OperationCanceledException exception)
        {
            // Only cancellation is caught and turned into a code; another exception goes on to the
            // caller.
            ZelqLogger.LogError(exception.ToString());
            return new(DBErrorCode.Cancelled);
        }
    }
}
