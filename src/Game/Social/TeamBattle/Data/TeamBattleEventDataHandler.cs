/*
 * Refreshes the battle's data in two steps, first which battle counts and then the rankings for
 * one team, then uploads kept points and notifies listeners. UpdateAsync either joins a refresh
 * that runs for the same team or starts a new one with a higher generation number. After each
 * request the generation is compared, and an outdated refresh stops without writing its answer.
 * Only the newest one clears the running state and releases the waiting callers.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>Keeps the battle's data up to date. Refreshes for one team share their requests, and only the newest refresh writes.</summary>
[SkipExecTimeCheck]
public sealed partial class TeamBattleEventDataHandler
{
    const string Log = "TeamBattleEventDataHandler :: ";

    public readonly TeamBattleEventData EventData = new();

    bool updating;
    string? inflightTeamId;
    /// <summary>
    /// Raised by each new refresh and never lowered, so a refresh is outdated as soon as its own
    /// number differs.
    /// </summary>
    int updateGeneration;
    /// <summary>
    /// Callers who joined a running refresh. If a newer one for another team takes over, they wait
    /// for that one and get its result.
    /// </summary>
    List<Completion<bool>>? updateWaiters;

    public event Action<TeamBattleEventData>? OnChangedEventData;

    /// <summary>Points that haven't flown into the lobby's banner yet.</summary>
    public int AddedPoint { get; set; }

    /// <summary>The running battle of the player's team. Who has left his team has none.</summary>
    public (string EventId, string TeamId)? RunningBattle => IsTeamInBattle ? (EventData.EventId, EventData.JoinedMyTeamId) : null;

    bool IsEnded => EventData.EventState == TeamBattleEventState.HasUnrewardedEvent;
    bool IsTeamInBattle => EventData.EventState == TeamBattleEventState.OpenAndJoined;

    /// <summary>True when the refresh came to its end.</summary>
    public Task<bool> UpdateAsync(CancellationToken cancellationToken = default)
    {
        var teamId = CurrentQueryTeamId();
        // The token of a caller who joins isn't used, so cancelling it doesn't end his wait.
        if (updating && inflightTeamId == teamId)
        {
            var waiter = new Completion<bool>();
            (updateWaiters ??= []).Add(waiter);
            return waiter.Task;
        }
        // Both fields are set before the call, because the refresh may finish without ever waiting
        // and clear them in its finally block.
        updating = true;
        inflightTeamId = teamId;
        return UpdateInternalAsync(cancellationToken);
    }

    /// <summary>The rankings belonged to the team that the player has left. A result stays with the team that played it.</summary>
    public void InvalidateParticipation()
    {
        if (EventData.JoinedMyTeamId == "" || IsEnded)
            return;
        EventData.ClearParticipation();
        NotifyChanged();
    }

    public void NotifyChanged() => OnChangedEventData?.Invoke(EventData);

    /// <summary>
    /// A result is asked for with the team that played it, even if the player has changed teams
    /// since.
    /// </summary>
    string? CurrentQueryTeamId() => IsEnded ? EventData.JoinedMyTeamId : TeamBattleHelper.MyTeamId;

    async Task<bool> UpdateInternalAsync(CancellationToken cancellationToken)
    {
        var generation = ++updateGeneration;
        var result = false;
        try
        {
            if (TrovaneHelper.IsDisconnectedByServiceUnavailable && !TrovaneHelper.IsServiceUnavailable)
                await ServerUnavailableNotice.TryReconnectAsync();
            if (TeamBattleApi.Offline || !await FetchEventAsync(generation, cancellationToken)
                || !await FetchRankingsAsync(generation, cancellationToken))
                return false;
            // Needs the fresh rankings, which tell whether the player takes part. It can take
            // several requests, hence the check after it.
            await FlushPendingPointAsync(cancellationToken);
            if (IsStale(generation))
                return false;
            NotifyChanged();
            return result = true;
        }
        finally
        {
            // An outdated refresh leaves the fields and the waiters to the newer one. Early
            // returns and exceptions get here with result still false.
            if (generation == updateGeneration)
            {
                // Cleared before the waiters are released, so that one who refreshes again at once
                // starts anew and doesn't join a refresh that is over.
                inflightTeamId = null;
                updating = false;
                FlushUpdateWaiters(result);
            }
        }
    }

    /// <summary>False when a newer refresh has begun meanwhile.</summary>
    async Task<bool> FetchEventAsync(int generation, CancellationToken cancellationToken)
    {
        // Until the data expire the battle is taken as known, and only the rankings are fetched.
        if (!EventData.Expired)
            return true;
        var ongoing = await TeamBattleApi.GetOngoingAsync(cancellationToken);
        if (IsStale(generation))
            return false;
        // A failed request keeps the old data and isn't the end of the refresh; the rankings are
        // still asked for.
        if (ongoing.Ok)
            EventData.UpdateWithOngoing(ongoing.Data!);
        return true;
    }

    /// <inheritdoc cref="FetchEventAsync"/>
    async Task<bool> FetchRankingsAsync(int generation, CancellationToken cancellationToken)
    {
        // Asked again and not passed in, because FetchEventAsync may just have switched to an
        // ended battle with its own team.
        var myTeamId = CurrentQueryTeamId();
        if (!IsEnded && !EventData.IsParticipationValidFor(myTeamId))
            EventData.ClearParticipation();
        // Without a battle or a team there are no rankings to fetch, and the refresh still counts
        // as complete.
        if (EventData.EventId == "" || string.IsNullOrEmpty(myTeamId))
            return true;
        // Read before the request goes out, so Settle gets the value from that moment and not one
        // that changed while the answer was on its way.
        var unanswered = TeamBattleRewardClaimSequence.Unanswered;
        var rankings = await TeamBattleApi.ClickBattleAsync(EventData.EventId, myTeamId, cancellationToken);
        if (IsStale(generation))
            return false;
        // A final refusal counts as a response, so that ShouldDeferResult stops holding the result
        // back. A retryable failure doesn't, and the next refresh may still bring the rankings.
        if (rankings.Ok)
        {
            EventData.UpdateWithClickBattle(rankings.Data!, myTeamId);
            TeamBattleRewardClaimSequence.Settle(unanswered);
        }
        else if (rankings.Kind != TeamBattleErrorKind.Retryable)
            EventData.MarkRankingResponded();
        return true;
    }

    bool IsStale(int generation)
    {
        if (generation != updateGeneration)
            ZelqLogger.Log($"{Log}UpdateAsync : dropped the answer of refresh {generation}, {updateGeneration} has begun");
        return generation != updateGeneration;
    }

    void FlushUpdateWaiters(bool result)
    {
        // The list is detached first, so a waiter who calls UpdateAsync as he is released adds to
        // a new list and not to the one being walked.
        var waiters = updateWaiters;
        updateWaiters = null;
        waiters?.ForEach(waiter => waiter.TrySetResult(result));
    }
}
