/*
 * Sends the player's chat, heart, team and gift requests. Each public method checks its arguments,
 * packs them into a record and gives it to EmitStringAsJsonAsync, which waits for a connected and
 * registered socket or gives up after a time limit. True mostly means that the request was
 * emitted, not that the server accepted it; the answer comes later through the connector's events.
 * EnteredTeamList, _chatLogUpdated and LastCallTimes let some methods skip a request that isn't
 * needed.
 */
using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using static ZelqPlatform.Band.Database.ZelquarServer.ZelqChatConstants;
using static ZelqPlatform.Band.Database.ZelquarServer.ZelqChatDataConverter;

namespace ZelqPlatform.Band.Database.ZelquarServer;

// Requests. Each answers whether it was handed to the socket; none waits for the server.
static partial class ZelqChatServerConnector
{
    const float HeartCheckSeconds = 3600;

    /// <summary>
    /// Holds the time of the last permitted call by method name, in seconds of Time.Real. It lives
    /// in memory, so a restart of the program clears it.
    /// </summary>
    static readonly ConcurrentDictionary<string, float> LastCallTimes = new();

    public static async Task<bool> EnterTeamChatAsync(string teamId, bool isForceEnter)
    {
        if (string.IsNullOrEmpty(teamId))
        {
            ZelqLogger.LogWarning("ZelqChatServerConnector :: EnterTeamChatAsync Rejected, teamId is null or empty");
            return false;
        }
        // Without isForceEnter a team already in the list counts as done, and nothing is sent.
        // Forcing sends the request again, for when the server may no longer know of the earlier
        // one.
        if (!isForceEnter && EnteredTeamList.Contains(teamId))
        {
            ZelqLogger.Log("ZelqChatServerConnector :: EnterTeamChatAsync already entered");
            return true;
        }
        if (LacksBand()
            || !await EmitStringAsJsonAsync(EnterTeamChatEvent, new EnterTeamChatRequestData(teamId, band.MyUserId, band.MyUserName)))
            return false;
        // Added only after the emit, so a timeout leaves the team out of the list and the next
        // call tries again.
        EnteredTeamList.Add(teamId);
        return true;
    }

    public static async Task<bool> LeaveTeamChatAsync(string teamId)
    {
        Expect(teamId);
        // A team that was never entered counts as left: the answer is true and nothing is sent.
        if (!EnteredTeamList.Contains(teamId))
            return true;
        if (LacksBand()
            || !await EmitStringAsJsonAsync(LeaveTeamChatEvent, new LeaveTeamChatRequestData(teamId, band.MyUserId, band.MyUserName)))
            return false;
        // Removed only after the emit, so that a failed attempt to leave can be repeated.
        EnteredTeamList.Remove(teamId);
        return true;
    }

    /// <summary>
    /// The checks run from left to right, so an empty teamId or a log already received gives false
    /// without waiting for the socket. False therefore doesn't always mean failure.
    /// </summary>
    public static async Task<bool> RequestAllChatLogAsync(string teamId, bool forceRequest) =>
        Expect(teamId) && (forceRequest || !_chatLogUpdated)
        && await EmitStringAsJsonAsync(ChatLogEvent, new ChatLogRequestData(teamId, band.MyUserId));

    public static Task<bool> SendChatAsync(
        string teamId, string userId, string userName, ChatType chatType, string message, ChatSubType chatSubType)
    {
        // The results of Expect are not read here, so a missing value is reported but doesn't hold
        // the request back. Most of the methods below work the same way.
        Expect(teamId);
        Expect(userId);
        Expect(userName);
        Assertion.Check(chatType != ChatType.None, "ZelqChatServerConnector :: SendChatAsync : chatType is None");
        Expect(message);
        // The enums become the strings of ZelqChatConstants; a value the tables don't know goes
        // out as the unknown type or the default subtype.
        var type = ConvertChatTypeToChatTypeString(chatType);
        var subType = ConvertChatSubTypeToChatSubTypeString(chatSubType);
        return EmitStringAsJsonAsync(ChatEvent, new ChatRequestData(teamId, type, subType, userId, userName, message));
    }

    public static Task<bool> RequestHeartAsync(string teamId, string userId, string userName, ChatType chatType, string message)
    {
        Expect(teamId);
        Expect(userId);
        Expect(userName);
        // The type still comes from the caller and is sent as its letter, so the check reports a
        // call meant for SendChatAsync.
        Assertion.Check(chatType == ChatType.HeartRequest, "ZelqChatServerConnector :: RequestHeartAsync : chatType is not HeartRequest");
        Expect(message);
        var request = new RequestHeartData(teamId, ConvertChatTypeToChatTypeString(chatType), userId, userName, message);
        return EmitStringAsJsonAsync(RequestHeartEvent, request);
    }

    public static Task<bool> DeleteChatAsync(string teamId, string chatId)
    {
        Expect(teamId);
        Expect(chatId);
        return EmitStringAsJsonAsync(DeleteChatEvent, new DeleteChatRequestData(teamId, chatId));
    }

    public static Task<bool> KickAsync(string teamId, string kickedUserId)
    {
        Expect(teamId);
        Expect(kickedUserId);
        return EmitStringAsJsonAsync(KickEvent, new KickRequestData(teamId, kickedUserId));
    }

    public static Task<bool> ResponsePrivateTeamEnterAsync(string teamId, string requestUserId, bool result)
    {
        Expect(teamId);
        Expect(requestUserId);
        // The record takes the result before the user, unlike this method's parameters.
        return EmitStringAsJsonAsync(JoinPrivateTeamResultEvent, new JoinPrivateTeamResultRequest(teamId, result, requestUserId));
    }

    public static Task<bool> SendHeartAsync(string teamId, string requestUserId)
    {
        Expect(teamId);
        Expect(requestUserId);
        // The sender is the local player, taken from band, which must be set by now; requestUserId
        // is the one who asked.
        return EmitStringAsJsonAsync(SendHeartEvent, new HeartSendData(teamId, requestUserId, band.MyUserId, band.MyUserName));
    }

    /// <summary>Asks for the lives that came while the player was away; once an hour at most.</summary>
    public static async Task<bool> CheckHeartMessageAsync(string userId)
    {
        Expect(userId);
        // The hour counts from the permitted call, whatever becomes of the emit. After a call at
        // second 100, one at 3000 gives false and one at 3700 goes through.
        return CanInvoke(nameof(CheckHeartMessageAsync), HeartCheckSeconds)
            && await EmitStringAsJsonAsync(CheckHeartMessageEvent, new HeartListRequestData(userId));
    }

    public static Task<bool> HeartMessageReceiveOk(string userId)
    {
        Expect(userId);
        var request = new HeartMessageReceivedData(userId);
        ZelqLogger.Log($"ZelqChatServerConnector :: HeartMessageReceiveOk request only : {request}");
        return EmitStringAsJsonAsync(HeartMessageReceiveEvent, request);
    }

    public static Task<bool> SendGiftRequestAsync(string teamId, string userId, string userName, string eventId, string subType)
    {
        ExpectAll([teamId, userId, userName, eventId, subType]);
        return EmitStringAsJsonAsync(SendGiftRequestEvent, new SendGiftRequestData(userId, teamId, userName, eventId, subType));
    }

    public static Task<bool> ReceiveGiftRequestAsync(string userId, string chatId, string giftId)
    {
        ExpectAll([userId, chatId, giftId]);
        return EmitStringAsJsonAsync(ReceiveGiftRequestEvent, new ReceiveGiftRequestData(userId, chatId, giftId));
    }

    public static Task<bool> RequestGiftRequestAsync(
        string userId, string teamId, string name, RequestGiftRequestInfo requestInfo, int goalCount, string eventId, string subType)
    {
        // The item id is tested because RequestGiftRequestInfo allows null there. The goal, event
        // id and subtype go out as given.
        ExpectAll([userId, teamId, name, requestInfo.id]);
        var request = new RequestGiftRequestData(userId, teamId, name, requestInfo, goalCount, eventId, subType);
        return EmitStringAsJsonAsync(RequestGiftRequestEvent, request);
    }

    public static Task<bool> TransferGiftRequestAsync(string userId, string teamId, string chatId, string senderName, int count)
    {
        ExpectAll([userId, teamId, chatId, senderName]);
        return EmitStringAsJsonAsync(TransferGiftRequestEvent, new TransferGiftRequestData(userId, teamId, chatId, senderName, count));
    }

    /// <summary>
    /// The common way out for the requests above. Without a socketManager it answers false at once
    /// and doesn't wait, since there is no connection to hope for.
    /// </summary>
    static async Task<bool> EmitStringAsJsonAsync(string eventType, object objectData)
    {
        if (socketManager is null)
            return false;
        ZelqLogger.Log("ZelqChatServerConnector :: EmitStringAsJSONAsync eventType:" + eventType);
        // Both are needed: a socket can be connected before the server has been told who the
        // player is. The condition reads static state, so OnRequestInfoEvent can fulfil it while
        // this waits.
        if (await Deadline.Until(static () => Connected && registered, TimeoutSec))
        {
            socketManager.Socket.Emit(eventType, objectData);
            return true;
        }
        ZelqLogger.LogWarning(
            $"ZelqChatServerConnector :: EmitStringAsJSONAsync eventType:{eventType}, error:The operation has timed out.");
        return false;
    }

    static bool CanInvoke(string name, float cooldown)
    {
        var now = (float)Time.Real;
        // A name not seen before passes, and so does a call exactly cooldown seconds after the
        // last. A refused call leaves the stored time alone, so repeated tries don't prolong the
        // wait.
        if (LastCallTimes.TryGetValue(name, out var last) && now - last < cooldown)
            return false;
        LastCallTimes[name] = now;
        return true;
    }

    /// <summary>Logs what is missing.</summary>
    static bool Expect(
        string? value, [CallerArgumentExpression(nameof(value))] string name = "", [CallerMemberName] string operation = "") =>
        !Assertion.Fails(!string.IsNullOrEmpty(value), $"ZelqChatServerConnector :: {operation} : {name} is null or empty");

    static void ExpectAll(string?[] values, [CallerMemberName] string operation = "")
    {
        // Inside the loop the compiler would name each argument "value", so a fixed label is
        // given. The operation is handed on so that the log names the request and not ExpectAll.
        foreach (var value in values)
            Expect(value, "an argument", operation);
    }
}
