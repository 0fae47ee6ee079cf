/*
 * Carries out decisions about members: accepting, declining, ranking, removing, handing over the
 * lead and renaming. The REST server decides first; after its consent the chat is told, and
 * TeamData is adjusted or read anew. The chat steps follow from that decision and do not alter the
 * result. SetRank is the shared way for promotion and demotion.
 */
using ZelqPlatform.Band.TeamLog;
using static ZelqPlatform.Band.DBErrorCode;
using Chat = ZelqPlatform.Band.Database.ZelquarServer.ZelqChatServerConnector;
using Rest = ZelqPlatform.Band.Database.ZelquarServer.ZelqTeamServerConnector;

namespace ZelqPlatform.Band;

// What a leader does with members. Who may do it is for the screens to offer and for the server to check.
public sealed partial class TeamDBController
{
    public async Task<DBResult> AcceptJoinRequestAsync(ChatMessage chatMessage)
    {
        if (!IsTeamDBValid)
            return NoInternetConnection;
        var userId = chatMessage.SenderId;
        var name = chatMessage.Sender;
        var result = await Rest.UpdateTeamMemberRankAsync(band.AccessToken, new(band, userId, MemberRank.Member));
        // The last two errors mean that the request is settled in some other way. The method goes
        // on for them, because the request must still vanish from the chat; after other errors it
        // stays, and accepting can be tried again.
        if (result.error is not (None or NotExistUserID or AlreadyHasJoinedTeam))
            return result;

        // The player hears yes only if this very call let him in. The settled cases send false.
        await Chat.ResponsePrivateTeamEnterAsync(band.MyTeamId, userId, result.error == None);
        await Chat.DeleteChatAsync(band.MyTeamId, chatMessage.UId);
        if (result.error != None)
        {
            // Another officer may have been faster.
            await UpdateMyInfoAsync();
            // The fresh member list decides. If he is in this team, the wish is fulfilled and
            // counts as success; if he joined elsewhere or no longer exists, the first error is
            // returned.
            return FindMember(userId) is null ? result : None;
        }

        // By a notice in his own name the newcomer's game learns that he is in.
        var accepted = band.GetMemberAcceptedSystemMessage(name, band.MyUserName);
        // Awaited, so that this notice is sent before the one about joining. Type System lets it
        // pass even if the officer may not talk.
        await Chat.SendChatAsync(band.MyTeamId, userId, name, ChatType.System, accepted, ChatSubType.AcceptJoin);
        await PostNotice(band.GetMemberJoinedSystemMessage(name), ChatSubType.Join);
        return None;
    }

    public async Task<DBResult> DeclineJoinRequestAsync(ChatMessage chatMessage)
    {
        if (!IsTeamDBValid)
            return NoInternetConnection;
        var result = await Rest.RefuseJoinAsync(band.AccessToken, new(band.MyTeamId, chatMessage.SenderId));
        // NotAwaitingUser is cleaned up like a success, since the request has no purpose any more,
        // but the caller still receives that error.
        if (result.error is not (None or NotAwaitingUser))
            return result;
        Chat.ResponsePrivateTeamEnterAsync(band.MyTeamId, chatMessage.SenderId, result: false).Forget();
        Chat.DeleteChatAsync(band.MyTeamId, chatMessage.UId).Forget();
        SendLog(TeamLogAction.Decline);
        return result;
    }

    public async Task<DBResult> PromoteMemberAsync(string memberId)
    {
        if (!IsTeamDBValid)
            return NoInternetConnection;
        Expect(memberId);
        var result = await SetRank(memberId, MemberRank.CoLeader);
        if (result.error == None)
            SendLog(TeamLogAction.Promote);
        return result;
    }

    public async Task<DBResult> DemoteMemberAsync(string memberId)
    {
        if (!IsTeamDBValid)
            return NoInternetConnection;
        Expect(memberId);
        return await SetRank(memberId, MemberRank.Member);
    }

    public async Task<DBResult> KickMemberAsync(string memberId, string memberName)
    {
        if (!IsTeamDBValid)
            return NoInternetConnection;
        Expect(memberId);
        Expect(memberName);
        // Nothing is announced or removed unless the server has agreed. From here on the kick is a
        // fact, so the chat steps are started without waiting and their failure does not undo it.
        if (await Rest.DeleteTeamMemberAsync(band.AccessToken, new(band, memberId, kicked: true)) is { error: not None } refused)
            return refused.error;

        Chat.KickAsync(band.MyTeamId, memberId).Forget();
        DeleteHeartRequestOf(memberId).Forget();
        PostNotice(band.GetMemberKickedOutSystemMessage(memberName, band.MyUserName), ChatSubType.Kicked).Forget();
        // Keeps the local list right without another reading. It may not have been loaded yet,
        // hence the null check.
        TeamData.Members?.Remove(memberId);
        SendLog(TeamLogAction.Kick, memberId);
        return None;
    }

    /// <summary>
    /// No ranks are changed locally; the new leader shows once the team has been read again.
    /// </summary>
    public async Task<DBResult> ChangeLeaderAsync(string teamUId, string userUId)
    {
        Expect(teamUId);
        Expect(userUId);
        return await Rest.ChangeLeaderAsync(band.AccessToken, new(teamUId, userUId));
    }

    /// <summary>The name stays stored, whatever the server says.</summary>
    public async Task<DBResult> ChangeNameAsync(string userName)
    {
        if (!IsTeamDBValid)
            return NoInternetConnection;
        Expect(userName);
        // Stored and announced before the server is asked. A player without a team therefore gets
        // UserNotJoinTeam although his name has changed.
        band.MyUserName = userName;
        OnMyDataChanged();
        return HasTeam() ? await Rest.UpdateTeamMemberScoreAsync(band.AccessToken, new(band, userName)) : UserNotJoinTeam;
    }

    async Task<DBResult> SetRank(string memberId, MemberRank rank)
    {
        var result = await Rest.UpdateTeamMemberRankAsync(band.AccessToken, new(band, memberId, rank));
        // The local copy follows after the server's consent, and only for a member it contains.
        // The member is replaced by a changed copy, so a reference taken earlier keeps the old
        // rank.
        if (result.error == None && FindMember(memberId) is { } member)
            TeamData.Members![memberId] = member with { Rank = rank };
        return result;
    }
}
