/*
 * Joins the battle, adds points, claims rewards and closes an ended battle, each by a request to
 * TeamBattleApi that is checked against EventData first. Joining, sending points and completing
 * are followed by UpdateAsync, so that the local data come from the server. Points earned in a
 * maintenance go to TeamBattlePointCache, and FlushPendingPointAsync uploads them later, at the
 * end of a refresh or on entering. Since a refresh can change the battle or the team, the state is
 * tested again after it.
 */
namespace ZelqPlatform.ZoziDedude.Template;

// What the player does to the battle on the server.
partial class TeamBattleEventDataHandler
{
    /// <summary>
    /// Keeps a second upload from starting while one runs, since a refresh and
    /// FlushPendingPointOnEnter can both ask for it.
    /// </summary>
    bool flushingPendingPoint;

    /// <param name="entryPoint">Where the join began, for its log.</param>
    public async Task<bool> JoinEventAsync(
        string? myTeamId, string? tier, CancellationToken cancellationToken = default, string? entryPoint = null)
    {
        if (EventData.EventState != TeamBattleEventState.OpenButNotJoined)
            return false;
        // Both values are taken before the refresh, which may replace the battle in EventData.
        var eventId = EventData.EventId;
        var logEventName = TeamEventThemeProvider.Get(EventData.Theme).logEventName;
        var join = await TeamBattleApi.EventJoinAsync(eventId, myTeamId, tier, cancellationToken);
        // Runs after a failed join too, because the refreshed rankings decide below whether the
        // team is in.
        await UpdateAsync(cancellationToken);
        if (!join.Ok && join.Error != DBErrorCode.AlreadyJoinedEvent)
        {
            // The server may have taken the team in all the same.
            LogJoinFailureVerdict(join.Error, IsTeamInBattle);
            if (!IsTeamInBattle)
                return false;
        }
        // The team can be in while the player himself can't take part; then the join succeeds but
        // isn't reported.
        if (EventData.CanParticipate)
            TeamBattleLogHelper.SendJoinLog(isForcedJoin: false, entryPoint, eventId, logEventName);
        return true;
    }

    /// <summary>True when they count. Only a maintenance keeps them for later; without a network they are lost.</summary>
    public async Task<bool> AddPointAsync(int point, CancellationToken cancellationToken = default)
    {
        if (!IsTeamInBattle)
            return false;
        if (!EventData.CanParticipate)
            return SkipPoints("the player doesn't take part");
        if (TeamBattleApi.Offline)
            return SkipPoints("offline");
        if (TrovaneHelper.IsServiceUnavailable)
        {
            TeamBattlePointCache.Add(EventData.EventId, point);
            // Counted now for the lobby; the later upload doesn't add to it again.
            AddedPoint += point;
            ZelqLogger.Log($"{Log}AddPointAsync : service unavailable, {point} kept on the device");
            return true;
        }
        // The battle may have ended since the last refresh, so both conditions are tested once
        // more before points are sent.
        if (EventData.Expired)
        {
            await UpdateAsync(cancellationToken);
            if (!IsTeamInBattle)
                return SkipPoints("after the refresh the team is in no battle");
            if (!EventData.CanParticipate)
                return SkipPoints("after the refresh the player doesn't take part");
        }
        return await SendPointsAsync(point, cancellationToken);
    }

    public void FlushPendingPointOnEnter(CancellationToken cancellationToken) => FlushPendingPointAsync(cancellationToken).Forget();

    /// <summary>Null when no answer came, so that the claim may have arrived.</summary>
    public Task<bool?> ConfirmTeamRewardAsync(string reward, CancellationToken cancellationToken = default) => ConfirmAsync(
        () => TeamBattleApi.GetRewardAsync(EventData.EventId, EventData.JoinedMyTeamId, reward, cancellationToken));

    /// <inheritdoc cref="ConfirmTeamRewardAsync"/>
    public Task<bool?> ConfirmContributionRewardAsync(int myRank, CancellationToken cancellationToken = default) => ConfirmAsync(
        () => TeamBattleApi.GetContributionRewardAsync(EventData.EventId, EventData.JoinedMyTeamId, myRank, cancellationToken));

    /// <summary>
    /// Changes only the local flag, so that listeners see the claim at once, before any new
    /// rankings.
    /// </summary>
    public void MarkRewardClaimed(RewardFrom from)
    {
        if (from == RewardFrom.Contribution)
            EventData.ContributionRewardClaimed = true;
        else
            EventData.TeamRewardClaimed = true;
        NotifyChanged();
    }

    /// <summary>Tells the server that the player is done with the ended battle.</summary>
    public async Task<bool> CompleteEventAsync(CancellationToken cancellationToken = default) => IsEnded && await RefreshAfter(
        TeamBattleApi.CompleteEventAsync(EventData.EventId, EventData.JoinedMyTeamId, cancellationToken), cancellationToken);

    /// <summary>Bars a member who has left, or was removed.</summary>
    /// <param name="battle">The <see cref="RunningBattle"/> from before he went.</param>
    public async Task<bool> MakeUserBannedAsync(
        (string EventId, string TeamId)? battle, string? bannedUserId, CancellationToken cancellationToken = default) =>
        battle is (var eventId, var teamId) && await RefreshAfter(
            TeamBattleApi.MakeUserBannedAsync(eventId, teamId, bannedUserId, cancellationToken), cancellationToken);

    static bool SkipPoints(string why)
    {
        ZelqLogger.Log($"{Log}AddPointAsync : not collected, {why}");
        return false;
    }

    /// <summary>
    /// The request comes as a function so that nothing is sent unless a result is waiting. A
    /// refusal gives false and a retryable failure null, which includes a request held back while
    /// offline.
    /// </summary>
    async Task<bool?> ConfirmAsync(Func<Task<TeamBattleApiResult<bool>>> claim)
    {
        if (!IsEnded)
            return false;
        var result = await claim();
        return result.Kind == TeamBattleErrorKind.Retryable ? null : result.Ok;
    }

    /// <summary>
    /// The request is already under way when it is passed in, so callers must put their conditions
    /// before the call, as they do with &amp;&amp;.
    /// </summary>
    async Task<bool> RefreshAfter(Task<TeamBattleApiResult<bool>> call, CancellationToken cancellationToken)
    {
        var isDone = (await call).Ok;
        if (isDone)
            await UpdateAsync(cancellationToken);
        return isDone;
    }

    async Task<bool> SendPointsAsync(int point, CancellationToken cancellationToken)
    {
        // AddedPoint grows before the refresh, so listeners that it notifies already see the new
        // sum. A failed send still refreshes, but its points aren't kept.
        var isSent = (await TeamBattleApi.UpdatePointAsync(EventData.EventId, EventData.JoinedMyTeamId, point, cancellationToken)).Ok;
        if (isSent)
            AddedPoint += point;
        else
            ZelqLogger.LogWarning($"{Log}AddPointAsync : sending failed, {point} not collected");
        await UpdateAsync(cancellationToken);
        if (isSent)
            TeamBattleLogHelper.SendProgressLog();
        return isSent;
    }

    async Task FlushPendingPointAsync(CancellationToken cancellationToken)
    {
        if (TrovaneHelper.IsServiceUnavailable || flushingPendingPoint || cancellationToken.IsCancellationRequested)
            return;
        // Held fixed for the whole upload, so that points kept for this battle aren't read, sent
        // or consumed under another id if EventData changes meanwhile.
        var eventId = EventData.EventId;
        // Comes before the check of participation, so it also happens when there is nothing to
        // upload to.
        TeamBattlePointCache.DiscardIfStale(eventId);
        if (!IsTeamInBattle || !EventData.CanParticipate)
            return;
        flushingPendingPoint = true;
        try
        {
            // Only the reading and consuming of the cache is passed here; the two requests follow
            // in RunAsync. They take no cancellation token, so leaving the screen doesn't cut off
            // an upload that has begun.
            var upload = new PointUpload(
                "TEAM_BATTLE_POINTS", eventId, () => TeamBattlePointCache.Get(eventId),
                points => TeamBattlePointCache.Consume(eventId, points));
            await upload.RunAsync(() => ReadOwnPointsAsync(eventId), points => SendKeptPointsAsync(eventId, points));
        }
        finally
        {
            flushingPendingPoint = false;
        }
    }

    /// <summary>
    /// Asks for the rankings directly. UpdateAsync would wait for the running refresh, which itself
    /// may be waiting for this upload. Null means that the points aren't known.
    /// </summary>
    async Task<int?> ReadOwnPointsAsync(string eventId)
    {
        var teamId = EventData.JoinedMyTeamId;
        var rankings = await TeamBattleApi.ClickBattleAsync(eventId, teamId, default);
        if (!rankings.Ok)
            return null;
        EventData.UpdateWithClickBattle(rankings.Data!, teamId);
        return EventData.MyInfo?.point;
    }

    /// <summary>
    /// Leaves AddedPoint alone, as AddPointAsync counted these points when it kept them.
    /// </summary>
    async Task<bool> SendKeptPointsAsync(string eventId, int points)
    {
        var isSent = (await TeamBattleApi.UpdatePointAsync(eventId, EventData.JoinedMyTeamId, points, default)).Ok;
        if (!isSent)
            ZelqLogger.Log($"{Log}FlushPendingPointAsync : sending failed, {points} stay kept");
        return isSent;
    }

    /// <summary>
    /// Catches up on the log that EventJoinAsync held back, now that the refresh has shown whether
    /// the team is in.
    /// </summary>
    void LogJoinFailureVerdict(DBErrorCode error, bool joined)
    {
        if (!joined)
            TeamBattleErrorHandler.Handle(nameof(TeamBattleApi.EventJoinAsync), error);
        else if (EventData.MyMemberMissingOnServer)
            ZelqLogger.Log($"{Log}JoinEventAsync : {error}; the team has joined, but the player has left a team before");
        else
            ZelqLogger.LogWarning($"{Log}JoinEventAsync : {error}, although the team takes part");
    }
}
