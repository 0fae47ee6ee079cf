/*
 * Finds teams for the player and moves him in, out and through edits of his own team, by REST
 * calls with chat notices around them. The public methods check the connection, and where it
 * matters the current team, and return an error code before any call goes out. Founding and
 * joining share EnterAsync, which opens a claim around the call and, unless the answer is a plain
 * refusal, lets the standing that is read afterwards decide. GoOnAfterEntry finishes such a claim
 * with payment, greeting and log, or with a join request in the chat. Team info and the plain team
 * list are each cached for a limited time.
 */
using ZelqPlatform.Band.Database.ZelquarServer;
using ZelqPlatform.Band.TeamLog;
using static ZelqPlatform.Band.DBErrorCode;
using Chat = ZelqPlatform.Band.Database.ZelquarServer.ZelqChatServerConnector;
using Rest = ZelqPlatform.Band.Database.ZelquarServer.ZelqTeamServerConnector;

namespace ZelqPlatform.Band;

// Finding, founding, joining, editing and leaving teams.
public sealed partial class TeamDBController
{
    /// <summary>
    /// Files the claims of entry. EnterAsync, GoOnAfterEntry and Knock must use the same key
    /// together with the team id, or a claim that was opened can't be settled.
    /// </summary>
    const string EntryClaim = "TEAM_ENTRY";

    /// <summary>Stands for the id of a team that the player founds.</summary>
    const string NewTeam = "";

    const float ChatWithinSeconds = 30;

    /// <summary>
    /// One team is held, recognised by its UId, so reading another team replaces it. The default
    /// expiry lies far in the past, which makes the first call go to the server.
    /// </summary>
    DateTime teamInfoCachingExpiredTime;
    Team cachedTeamInfo;
    DateTime teamListCachingExpiredTime;
    TeamList cachedTeamList = new([]);

    /// <summary>Why nothing that needs a team can be done now; <see cref="None"/> when it can.</summary>
    DBErrorCode TeamObstacle => !IsTeamDBValid ? NoInternetConnection : HasTeam() ? None : UserNotJoinTeam;

    /// <summary>Any team, with its members.</summary>
    public async Task<DBResult<Team>> GetTeamInfoAsync(string teamId, bool forceUpdate = false)
    {
        if (!IsTeamDBValid)
            return new(NoInternetConnection, default);
        Expect(teamId);
        // The remaining time must be above zero. With an expiry of 12:05:00, a call at 12:04:30
        // has 30 seconds left and gets the cached team; at 12:05:00 Ticks is 0 and the server is
        // asked.
        if (!forceUpdate && cachedTeamInfo.UId == teamId && teamInfoCachingExpiredTime - GetServerTime() is { Ticks: > 0 } left)
        {
            ZelqLogger.Log(
                $"TeamDBController :: GetTeamInfoAsync :: return cached results, Caching will expire after {left.Seconds} sec..");
            return new(cachedTeamInfo);
        }

        var result = await Rest.GetTeamInfoAsync(band.AccessToken, new(teamId));
        // Only a success is stored. After a failure the earlier entry keeps its own expiry, and
        // the failure itself isn't remembered.
        if (result.error == None)
        {
            var span = band.TeamInfoCachingTimeSpan;
            ZelqLogger.Log($"TeamDBController :: GetTeamInfoAsync :: update cache, Caching will expire after {span.Seconds} sec..");
            cachedTeamInfo = result.data;
            teamInfoCachingExpiredTime = GetServerTime() + span;
        }
        ZelqLogger.Log($"TeamDBController :: GetTeamInfoAsync :: teamId: {teamId}, error: {result.error}");
        return result;
    }

    /// <param name="country">Null for the player's own.</param>
    public async Task<DBResult<TeamList>> GetTeamListAsync(string? country, int maxCount, bool forceUpdate = false)
    {
        if (!IsTeamDBValid)
            return new(NoInternetConnection, new([]));
        if (!forceUpdate && teamListCachingExpiredTime - GetServerTime() is { Ticks: > 0 } left)
        {
            ZelqLogger.Log(
                $"TeamDBController :: GetTeamListAsync :: return cached results, Caching will expire after {left.Seconds} sec..");
            return new(cachedTeamList);
        }

        // Teams that barred the player are removed in this call, before the list is cached. The
        // caller gets the same Teams list that the cache holds, so it should be treated as
        // read-only.
        var result = await ListJoinableTeams("", country, maxCount);
        if (result.error == None)
        {
            var span = band.TeamListCachingTimeSpan;
            ZelqLogger.Log($"TeamDBController :: GetTeamListAsync :: update cache, Caching will expire after {span.Seconds} sec..");
            cachedTeamList = result.data;
            teamListCachingExpiredTime = GetServerTime() + span;
        }
        ZelqLogger.Log($"TeamDBController :: GetTeamListAsync :: error: {result.error}");
        return result;
    }

    /// <inheritdoc cref="GetTeamListAsync"/>
    public async Task<DBResult<TeamList>> SearchTeamAsync(string teamName, string? country, int maxCount) =>
        IsTeamDBValid ? await ListJoinableTeams(teamName, country, maxCount) : new(NoInternetConnection, new([]));

    /// <summary>
    /// Goes past the cache both ways: it neither reads the cached team nor replaces it.
    /// </summary>
    public async Task<DBResult<Team>> GetTeamByUIdAsync(string teamUId)
    {
        if (!IsTeamDBValid)
            return new(NoInternetConnection, default);
        Expect(teamUId);
        return await Rest.GetTeamByUIdAsync(band.AccessToken, new(teamUId));
    }

    public async Task<DBResult<Team>> CreateMyTeamAsync(string teamName, string teamDesc, int badgeIndex, int minLevel, bool isClosed)
    {
        if (!IsTeamDBValid)
            return new(NoInternetConnection, default);
        if (HasTeam())
            return new(AlreadyHasJoinedTeam, default);

        var request = new TeamCreateRequest(band, teamName, teamDesc, isClosed, minLevel, band.GetTeamMetaData($"{badgeIndex}"));
        // The id of the new team isn't known yet, so the claim is filed under NewTeam. None from
        // EnterAsync means that the standing shows a team, and only then is TeamData handed out.
        var error = await EnterAsync(NewTeam, null, async () => (await Rest.CreateTeamAsync(band.AccessToken, request)).error);
        return new(error, error == None ? TeamData : default);
    }

    /// <summary>A closed team answers <see cref="PendingJoinRequest"/>.</summary>
    /// <param name="enteredFrom">For the log.</param>
    public async Task<DBResult> JoinTeamAsync(string teamId, string? enteredFrom)
    {
        if (!IsTeamDBValid)
            return NoInternetConnection;
        if (HasTeam())
            return AlreadyHasJoinedTeam;
        Expect(teamId);
        return await EnterAsync(
            teamId, enteredFrom, async () => (await Rest.CreateTeamMemberAsync(band.AccessToken, new(band, teamId))).error);
    }

    public async Task<DBResult> EditTeamAsync(int badgeIndex, string description, bool isClosed, int minLevel)
    {
        if (TeamObstacle != None)
            return TeamObstacle;
        var request = new TeamUpdateRequest(band, description, isClosed, minLevel, new() { [Band.BadgeIndexKey] = $"{badgeIndex}" });
        // A refusal goes back unchanged and leaves TeamData as it was.
        if (await Rest.UpdateTeamAsync(band.AccessToken, request) is { error: not None } refused)
            return refused;

        // Patches the local copy instead of reading the team again. It has to come before SendLog,
        // which sends TeamData along.
        TeamData = TeamData with { BadgeIndex = badgeIndex, Description = description, MinLevel = minLevel, IsClosed = isClosed };
        SendLog(TeamLogAction.Edit);
        return None;
    }

    /// <summary>
    /// The order matters: the steps after the removal still address the old team through
    /// band.MyTeamId, band.Rank and TeamData, so the standing is read again only at the end.
    /// </summary>
    public async Task<DBResult> LeaveTeamAsync()
    {
        if (TeamObstacle != None)
            return TeamObstacle;
        var (error, reply) = await Rest.DeleteTeamMemberAsync(band.AccessToken, new(band, kicked: false));
        // An error may hide a removal that worked. If the reply got lost but the server no longer
        // places the player in this team, the method goes on as after a success, with notices and
        // log.
        if (error != None && !await IsOutOfTeam())
        {
            // That may have got no answer either.
            ReadStanding().Forget();
            return error;
        }

        await DeleteHeartRequestOf(band.MyUserId);
        PostNotice(band.GetMemberLeftSystemMessage(band.MyUserName), ChatSubType.Leave).Forget();
        // Only a leader's exit with a named successor is announced as a handover. A leaving leader
        // then causes three notices: he left, the leader left, the new one was promoted. An
        // ordinary member causes one.
        if (band.Rank == MemberRank.Leader && !string.IsNullOrEmpty(reply.newLeaderName))
        {
            PostNotice(band.GetTeamLeaderLeftSystemMessage(), ChatSubType.Leave).Forget();
            PostNotice(band.GetUserBecomeNewLeaderSystemMessage(reply.newLeaderName), ChatSubType.Promote).Forget();
        }
        Chat.LeaveTeamChatAsync(band.MyTeamId).Forget();
        SendLog(TeamLogAction.Leave);
        await ReadStanding();
        return None;
    }

    /// <summary>The server's word. A call that got no answer may have taken the player out.</summary>
    async Task<bool> IsOutOfTeam() =>
        await Rest.GetMyTeamMemberInfoAsync(band.AccessToken, new()) is { error: None or NotExistUserID, data.TeamId: var teamId }
        && teamId != band.MyTeamId;

    /// <summary>Without those that have barred the player.</summary>
    async Task<DBResult<TeamList>> ListJoinableTeams(string search, string? country, int maxCount)
    {
        var result = await Rest.GetTeamListAsync(
            band.AccessToken, new() { country = country ?? band.CurrentLocale, search = search }, maxCount);
        // Works on the list in place and accepts null for the list and for a team's BlackList. The
        // limit went out with the request, so the result can be shorter: of 20 teams with 2 that
        // bar the player, 18 remain.
        result.data.Teams?.RemoveAll(team => team.BlackList?.Contains(band.MyUserId) == true);
        return result;
    }

    /// <summary>What becomes of it is told by the player's standing: now, or as soon as that can be read.</summary>
    async Task<DBErrorCode> EnterAsync(string teamId, string? enteredFrom, Func<Task<DBErrorCode>> ask)
    {
        DBErrorCode error;
        // The scope covers the call alone and ends before the standing is read. The claim is
        // settled separately, below or in GoOnAfterEntry.
        using (OpenClaims.Open(EntryClaim, teamId, enteredFrom ?? ""))
            error = await ask();

        // A member already may be who was let in by a try without an answer.
        if (error is not (None or UnknownError or AlreadyHasJoinedTeam or AlreadyExistUID))
        {
            // A clear refusal ends the claim at once: TeamIsFull is settled and returned, while
            // UnknownError skips this block and lets the standing decide.
            OpenClaims.Settle(EntryClaim, teamId);
            return error;
        }
        await ReadStanding();
        // Any team in the standing counts as success, so AlreadyHasJoinedTeam after a lost reply
        // ends as None.
        if (!string.IsNullOrEmpty(band.MyTeamId))
            return None;
        // Here no team showed up. That is a pending request if the team is on the waiting list,
        // and otherwise a failure, also when the standing couldn't be read yet.
        return IsPendingTeamId(teamId) ? PendingJoinRequest : TransactionFail;
    }

    /// <summary>Now, or as soon as the server answers.</summary>
    async Task ReadStanding()
    {
        // Only the first attempt is awaited. If it fails, the retries run in the background and
        // this method returns, so a caller may still see the old standing.
        if (await UpdateMyInfoAsync() != ZelqConstants.Success)
            Retries.GoOnAsync(nameof(ReadStanding), async () => await UpdateMyInfoAsync() == ZelqConstants.Success).Forget();
    }

    /// <summary>The player's standing is known: whoever is in pays and greets, and who waits knocks.</summary>
    async Task GoOnAfterEntry(string teamId, string enteredFrom)
    {
        var isNew = teamId == NewTeam;
        // A founded team has no known id to compare, so being leader is the evidence. For a join
        // the ids must match: a claim for team A doesn't count while the player is in team B.
        var isIn = !string.IsNullOrEmpty(band.MyTeamId) && (isNew ? band.Rank == MemberRank.Leader : teamId == band.MyTeamId);
        if (!IsPendingTeamId(teamId))
        {
            using var _ = Preferences.Together();
            // Payment and greeting depend on Settle answering true, so a run that finds nothing to
            // settle stops here. A pending team skips this block and keeps its claim for Knock.
            if (!OpenClaims.Settle(EntryClaim, teamId) || !isIn)
                return;
            if (isNew)
                band.AfterCreateMyTeam(TeamData);
        }

        // After a start the chat comes later.
        await Deadline.Until(() => IsSocketConnected, ChatWithinSeconds);
        // Whoever is neither in nor pending has returned above, so this is a player who waits.
        if (!isIn)
        {
            await Knock(teamId);
            return;
        }
        PostNotice(band.GetMemberJoinedSystemMessage(band.MyUserName), ChatSubType.Join).Forget();
        SendLog(isNew ? TeamLogAction.Create : TeamLogAction.Join, isNew ? null : enteredFrom);
    }

    /// <summary>
    /// A join request travels as a chat message in the team's room, so the room is entered first.
    /// The claim is settled only once the message is reported as sent; otherwise it stays open.
    /// </summary>
    async Task Knock(string teamId)
    {
        var request = band.GetJoinRequestSystemMessage(band.MyUserName);
        await Chat.EnterTeamChatAsync(teamId, isForceEnter: false);
        if (await Chat.SendChatAsync(teamId, band.MyUserId, band.MyUserName, ChatType.JoinRequest, request, ChatSubType.None))
            OpenClaims.Settle(EntryClaim, teamId);
    }

    /// <summary>
    /// Does nothing when the player has no request, since the empty message has no UId. It uses
    /// band.MyTeamId and therefore must run before the standing changes.
    /// </summary>
    async Task DeleteHeartRequestOf(string userId)
    {
        if (GetHeartMessage(userId).UId is { Length: > 0 } chatId)
            await Chat.DeleteChatAsync(band.MyTeamId, chatId);
    }
}
