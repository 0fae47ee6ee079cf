/*
 * Sends the player's chat messages, requests for lives and gift actions through the chat
 * connector. The methods first look for an obstacle and return its code without contacting the
 * server; otherwise they start the request, and Sent turns its bool into a result. SendHeartAsync
 * goes further and waits for _isHeartRaised, which OnHeartCountRaised sets when the server reports
 * the life.
 */
using ZelqPlatform.Band.Database.ZelquarServer;
using ZelqPlatform.Band.TeamLog;
using static ZelqPlatform.Band.DBErrorCode;
using Chat = ZelqPlatform.Band.Database.ZelquarServer.ZelqChatServerConnector;

namespace ZelqPlatform.Band;

// Talk, lives and gifts. Success says that a request has left; the server's answer comes as an event.
public sealed partial class TeamDBController
{
    const float HeartConfirmationSeconds = 2;

    /// <summary>
    /// The age restriction comes first, so a player who is both restricted and banned gets
    /// AgeRestricted.
    /// </summary>
    static DBErrorCode TalkObstacle => IsTalkRestricted ? AgeRestricted : IsTeamChatBanned() ? ChatBannedUser : None;

    /// <summary>
    /// Both parts must hold: a ban for some other reason leaves the team chat open.
    /// </summary>
    public static bool IsTeamChatBanned() =>
        TrovaneHelper.IsBanned && TrovaneHelper.BanInfos.Any(ban => ban.Reason == RestrictionType.TeamChatBan);

    public async Task<DBResult> SendNormalChatMessageAsync(string message)
    {
        if (TeamObstacle != None)
            return TeamObstacle;
        var result = await SendChatMessageAsync(band.MyTeamId, band.MyUserId, band.MyUserName, ChatType.Normal, message, ChatSubType.None);
        if (result.error == None)
            SendLog(TeamLogAction.Chat);
        return result;
    }

    public async Task<DBResult> SendChatMessageAsync(
        string teamId, string userId, string userName, ChatType chatType, string message, ChatSubType chatSubType)
    {
        if (!IsTeamDBValid)
            return NoInternetConnection;
        // Restriction and ban apply to typed talk alone. Other types, such as the system notice
        // sent when a member is accepted, must pass even if this player may not talk.
        if (chatType == ChatType.Normal && TalkObstacle != None)
            return TalkObstacle;
        return await Sent(Chat.SendChatAsync(teamId, userId, userName, chatType, message, chatSubType));
    }

    /// <summary>
    /// Needs no permission to talk, so a banned player's game can still remove messages.
    /// </summary>
    public async Task<DBResult> DeleteChatMessageAsync(string teamId, string chatId) =>
        IsTeamDBValid ? await Sent(Chat.DeleteChatAsync(teamId, chatId)) : NoInternetConnection;

    /// <summary>It takes the place of the player's request before.</summary>
    public async Task<DBResult> RequestHeartAsync()
    {
        if (TeamObstacle != None)
            return TeamObstacle;
        // Started before the new request is sent, so that the search is for the old one. Its end
        // is not awaited, and a failed deletion does not stop the new request.
        DeleteHeartRequestOf(band.MyUserId).Forget();
        var text = band.GetHeartRequestSystemMessage(band.MyUserName);
        await Chat.RequestHeartAsync(band.MyTeamId, band.MyUserId, band.MyUserName, ChatType.HeartRequest, text);
        SendLog(TeamLogAction.Ask_Lives);
        band.AfterRequestHeart();
        return None;
    }

    public async Task<DBResult> SendHeartAsync(ChatMessage heartMessage)
    {
        if (TeamObstacle != None)
            return TeamObstacle;
        if (!await Chat.SendHeartAsync(band.MyTeamId, heartMessage.SenderId))
            return TransactionFail;

        // The flag is still true from the last confirmed life. Without this reset the wait below
        // would end at once.
        _isHeartRaised = false;
        if (!await Deadline.Until(() => _isHeartRaised, HeartConfirmationSeconds))
        {
            ZelqLogger.LogWarning("TeamDBController :: SendHeartAsync : TimeoutException");
            // With no confirmation after two seconds the life is counted here as if the server had
            // reported it, so the request on screen moves on. Forcing a new entry into the room
            // then brings the chat back in line with the server.
            OnHeartCountRaised(heartMessage.SenderId, band.MyUserId);
            Chat.EnterTeamChatAsync(band.MyTeamId, isForceEnter: true).Forget();
        }
        // Raised before the upload, because UploadMetaData reads HelpCount when it is called: from
        // 7 it sends "8". This happens with or without the confirmation, since the request itself
        // did leave.
        band.HelpCount++;
        UploadMetaData().Forget();
        SendLog(TeamLogAction.Help);
        band.AfterSendHeart();
        return None;
    }

    /// <summary>A gift to the whole team. Only <see cref="OnSendGiftRequestedAction"/> tells whether it has left.</summary>
    public async Task<DBResult> SendGiftRequestAsync(string eventId, string subTypeName)
    {
        if (TeamObstacle != None)
            return TeamObstacle;
        await Chat.SendGiftRequestAsync(band.MyTeamId, band.MyUserId, band.MyUserName, eventId, subTypeName);
        return None;
    }

    public async Task<DBResult> ReceiveGiftRequestAsync(string userId, string chatId, string giftId) =>
        TeamObstacle != None ? TeamObstacle : await Sent(Chat.ReceiveGiftRequestAsync(userId, chatId, giftId));

    /// <summary>Asks the team for an item.</summary>
    public async Task<DBResult> RequestGiftRequestAsync(
        string userId, string teamId, string name, RequestGiftRequestInfo requestInfo, int goalCount, string eventId, string subType) =>
        TeamObstacle != None
            ? TeamObstacle
            : await Sent(Chat.RequestGiftRequestAsync(userId, teamId, name, requestInfo, goalCount, eventId, subType));

    /// <summary>Answers a teammate's request for an item.</summary>
    public async Task<DBResult> TransferGiftRequestAsync(string userId, string teamId, string chatId, string senderName, int count) =>
        TeamObstacle != None ? TeamObstacle : await Sent(Chat.TransferGiftRequestAsync(userId, teamId, chatId, senderName, count));

    /// <summary>
    /// Takes a request already started. Callers therefore put the call behind their check, where
    /// the conditional leaves it unevaluated when there is an obstacle.
    /// </summary>
    static async Task<DBResult> Sent(Task<bool> request) => await request ? None : TransactionFail;
}
