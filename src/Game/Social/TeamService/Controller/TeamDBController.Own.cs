/*
 * Keeps the band and TeamData in line with the player's record on the server. UpdateMyInfoAsync
 * reads the record, and TakeStanding sorts the answer: a waiting player keeps a list of teams, a
 * member gets his team loaded and his chat room entered. ForgetTeam clears the local team. After
 * each await in this reading the user id is compared again, because a login may have changed the
 * account. OnSocialLogin starts the same reading after giving the socket to the new account.
 */
using static ZelqPlatform.Band.DBErrorCode;
using Chat = ZelqPlatform.Band.Database.ZelquarServer.ZelqChatServerConnector;
using Rest = ZelqPlatform.Band.Database.ZelquarServer.ZelqTeamServerConnector;

namespace ZelqPlatform.Band;

// The player's own record on the server, and the connection of the socket.
public sealed partial class TeamDBController
{
    /// <summary>
    /// Guards ManuallyConnectSocketAsync alone; the connector has its own flag for other callers.
    /// </summary>
    bool socketConnecting;

    /// <summary>Reads the player's standing and his team anew.</summary>
    public async Task<int> UpdateMyInfoAsync()
    {
        if (!IsTeamDBValid)
            return ZelqConstants.Fail;

        // Asked for before the request goes out. They are followed up at the end, once the
        // standing is known; if the reading fails or the account changes, the early returns leave
        // them alone.
        var entries = OpenClaims.Unanswered<string>(EntryClaim);
        var userId = band.MyUserId;
        var (error, me) = await Rest.GetMyTeamMemberInfoAsync(band.AccessToken, new());
        if (userId != band.MyUserId)
            return ZelqConstants.Fail; // another account's, which the player has left meanwhile
        if (error == None)
            await TakeStanding(me);
        else if (error == NotExistUserID)
        {
            // The server has no record of this player, which is a valid answer: the rooms and the
            // team are emptied and the method still reports success.
            Chat.ClearTeamChatCache();
            ForgetTeam(waitingFor: []);
        }
        else
        {
            ZelqLogger.LogWarning($"TeamDBController :: UpdateMyInfoAsync : GetMyTeamMemberInfoAsync failed, error: {error}");
            return ZelqConstants.Fail;
        }
        foreach (var (teamId, enteredFrom) in entries)
            SorvanicHelper.AfterSync(() => GoOnAfterEntry(teamId, enteredFrom).Forget()).Forget();
        OnMyDataChanged();
        return ZelqConstants.Success;
    }

    /// <summary>The device may have another account now: its team, its talk and its own connection.</summary>
    void OnSocialLogin(LoginResult result, LoginBridge.TYPE type)
    {
        // Nothing to do if the socket already speaks for this account. Without a socket SpeaksFor
        // is true as well, so a login does not open one.
        if (result is not (LoginResult.Success or LoginResult.SuccessWithResolveDuplicateLogin) || Chat.SpeaksFor(band.MyUserId))
            return;
        // The foreign team goes before the new socket opens, so that the new connection does not
        // start out with the other account's team and chat.
        ForgetTeamOfOther();
        Chat.Reconnect();
        UpdateMyInfoAsync().Forget();
    }

    void ForgetTeamOfOther()
    {
        // A member list without the present account must be another account's. If he is in it, the
        // team stays until the server has been read.
        if (HasTeam() && FindMember(band.MyUserId) is null)
            ForgetTeam(waitingFor: []);
    }

    /// <param name="score1">The level.</param>
    /// <param name="score2">League medals.</param>
    public async Task<DBResult> UpdateMyScoreAsync(int score1, int score2) =>
        TeamObstacle != None ? TeamObstacle : await Rest.UpdateTeamMemberScoreAsync(band.AccessToken, new(band, score1, score2));

    public async Task<DBResult> UploadMyTeamMemberMetaDataAsync()
    {
        if (!IsConnected)
            return NoInternetConnection;
        if (!Initialized)
            return NotInitialized;
        // The checks run from the general to the particular, so a player offline and without a
        // team hears about the connection first.
        return string.IsNullOrEmpty(band.MyTeamId) ? UserNotJoinTeam : await UploadMetaData();
    }

    public async Task<bool> ManuallyConnectSocketAsync()
    {
        if (socketConnecting)
        {
            ZelqLogger.LogWarning("TeamDBController :: ManuallyConnectSocketAsync rejected, already called");
            return false;
        }
        if (!Initialized)
        {
            ZelqLogger.LogWarning("TeamDBController :: ManuallyConnectSocketAsync rejected, Initialized false");
            return false;
        }

        ZelqLogger.Log("TeamDBController :: ManuallyConnectSocketAsync connecting...");
        // A second call during the wait gets false and does not share the first one's result.
        // ConnectAsync turns a failed opening into false, so the flag is reset then too.
        socketConnecting = true;
        var isConnected = await Chat.ConnectAsync();
        socketConnecting = false;
        ZelqLogger.Log($"TeamDBController :: ManuallyConnectSocketAsync connecting result:{isConnected}");
        return isConnected;
    }

    /// <summary>The socket stays as it is.</summary>
    public Task<bool> ManuallyDisconnectSocketAsync()
    {
        ZelqLogger.Log("TeamDBController :: ManuallyDisconnectSocketAsync");
        return Task.FromResult(false);
    }

    /// <inheritdoc cref="ManuallyDisconnectSocketAsync"/>
    public bool ManuallyAbortSocket() => false;

    /// <summary>
    /// Checks nothing itself: the callers must make sure of a team and set HelpCount beforehand, as
    /// it is written into the data here.
    /// </summary>
    Task<DBResult> UploadMetaData() =>
        Rest.UpdateTeamMemberMetaDataAsync(band.AccessToken, new(band, band.GetTeamMemberMetaData($"{band.HelpCount}")));

    async Task TakeStanding(TeamMember me)
    {
        band.Rank = me.Rank;
        band.MyUserName = me.UserName;
        band.Level = me.Level;
        band.Crown = me.Crown;
        band.HelpCount = me.HelpCount;
        if (me.Rank == MemberRank.Awaiting)
        {
            // The server may send no list, which counts as waiting nowhere. The list must be set
            // before ConnectChatRoom runs.
            ForgetTeam(waitingFor: me.PendingTeamList ?? []);

            // After a start the socket may have connected before it was known at which doors he waits.
            if (IsSocketConnected)
                ConnectChatRoom();
        }
        // Lower ranks have no team to load, so MyTeamId is not taken from their record.
        if (me.Rank < MemberRank.Member)
            return;

        // A member waits at no door any more.
        pendingTeamIdList.Clear();
        band.MyTeamId = me.TeamId;
        var userId = band.MyUserId;
        // If the team cannot be read, the id is already set and the former TeamData stays, and the
        // room is entered all the same. An answer that comes after a change of account is thrown
        // away.
        if (await Rest.GetTeamInfoAsync(band.AccessToken, new(me.TeamId)) is { error: None, data: var team } && userId == band.MyUserId)
        {
            TeamData = team;
            band.MyTeamName = team.Name;
        }
        ConnectChatRoom();
    }

    /// <summary>
    /// The list passed in is kept, not copied, and a later Clear empties it. No event is raised
    /// here; UpdateMyInfoAsync announces the change when it is done.
    /// </summary>
    void ForgetTeam(List<string> waitingFor)
    {
        pendingTeamIdList = waitingFor;
        band.MyTeamId = band.MyTeamName = "";
        ClearTeamData();
        // List and index are replaced together by new ones, so they stay in step, and a listener
        // still holding the old list does not see it emptied.
        Chats = [];
        ChatDict = [];
    }
}
