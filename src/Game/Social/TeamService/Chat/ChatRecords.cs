/*
 * Holds the plain data exchanged with the chat server: log records and answers that arrive, and
 * requests that are sent. Json.NET fills and writes them by member name, so renaming a member
 * changes the wire format. The connector builds the requests and reads the answers, while the
 * converter turns ChatLogData into the game's ChatMessage. ChatLogData is altered on the way: the
 * connector may replace its senders and drop its requestData.
 */
namespace ZelqPlatform.Band.Database.ZelquarServer;

/// <summary>A message as it travels.</summary>
public sealed class ChatLogData
{
    /// <summary>
    /// The converter passes this on as the message's UId, the id by which a message can be told
    /// from others.
    /// </summary>
    public string _id = null!;
    public string teamId = null!;
    public string? type;
    public string? subType;
    public string userId = null!;
    public string userName = null!;

    /// <summary>The text.</summary>
    public string context = null!;

    /// <summary>JSON.</summary>
    public string? extra;

    /// <summary>Who has answered this request for lives.</summary>
    public List<string>? senders;

    /// <summary>
    /// This becomes the send time of the game's message. Of the dates below, expiredAt is carried
    /// over just for an item request that still has its requestData.
    /// </summary>
    public DateTime createdAt;
    public DateTime updatedAt;
    public string giftId = null!;
    public bool canReceiveReward;
    public Dictionary<string, int>? reward;
    public DateTime expiredAt;
    public RequestGiftData? requestData = new();
}

/// <summary>
/// Progress of a request for items. The converter copies it into the ChatMessage, where a null list
/// of contributors becomes an empty one and a null item id an empty string.
/// </summary>
public sealed class RequestGiftData
{
    public int goalCount;
    public int currentCount;
    public RequestGiftRequestInfo requestInfo;
    public List<string>? contributors = [];
}

/// <summary>What is asked for: of a badge, its season and its number.</summary>
public record struct RequestGiftRequestInfo(string? id, int index);

/// <summary>
/// The shape of the JSON inside ChatLogData.extra. For a chat log its list replaces the record's
/// senders, which the game then sees as HeartSenderIdList.
/// </summary>
public record struct ChatExtraData(List<string>? sender);

/// <summary>
/// Comes in two ways: in a list from the server, or built by OnHeartReceived, which knows just the
/// sender's name and leaves both ids empty. A handler for the second kind can't look anyone up by
/// id.
/// </summary>
public record struct HeartData(string _id, string userId, string senderName);

// What arrives.

public record struct RequestInfoResponseData(string? cid);

public record struct EnterTeamResultResponseData(bool result);

public record struct LeaveTeamResultResponseData(bool result);

public record struct DeleteChatResponseData(string chatId);

/// <summary>
/// Names the player who was removed; the connector acts on it when that is the local player.
/// </summary>
public record struct KickData(string userId);

public record struct HeartReceivedData(string userName);

public record struct RaiseHeartCountReceivedData(string teamId, string requestUserId, string senderUserId, string type);

public struct ReceiveGiftRequestResponseData
{
    public bool success;
    public string chatId;
    public string message;
}

public struct SendGiftRequestResponseData
{
    public bool success;
    public string message;
}

public struct RequestGiftRequestResponseData
{
    public bool success;
    public string message;
}

public struct TransferGiftRequestResponseData
{
    public bool success;
    public string message;
    public ChatLogData? chat;
}

// What is sent.

/// <summary>In the packet that connects: it tells the server who speaks.</summary>
public record struct ConnectAuthData(string? token);

/// <summary>
/// The answer to the server's requestInfo. Requests wait until it has been sent.
/// </summary>
public record struct SendInfo(string userId);

public record struct EnterTeamChatRequestData(string teamId, string userId, string userName);

public record struct LeaveTeamChatRequestData(string teamId, string userId, string userName);

public record struct ChatLogRequestData(string teamId, string userId);

public record struct ChatRequestData(string teamId, string type, string subType, string userId, string userName, string message);

public record struct RequestHeartData(string teamId, string type, string requestUserId, string requestUserName, string message);

public record struct DeleteChatRequestData(string teamId, string chatId);

public record struct KickRequestData(string teamId, string userId);

/// <summary>
/// SendHeartAsync leaves chatId null, so the heart is tied to the player who asked and to no
/// message.
/// </summary>
public record struct HeartSendData(string teamId, string requestUserId, string senderUserId, string senderUserName, string? chatId = null);

public record struct HeartListRequestData(string userId);

public record struct HeartMessageReceivedData(string userId);

public record struct JoinPrivateTeamResultRequest(string teamId, bool result, string requestUserId);

/// <summary>
/// The user comes before the team here, while SendGiftRequestAsync takes the team first. Both are
/// strings, so the compiler won't notice a swap.
/// </summary>
public record struct SendGiftRequestData(string userId, string teamId, string name, string eventId, string subType);

public record struct ReceiveGiftRequestData(string userId, string chatId, string giftId);

public record struct RequestGiftRequestData(
    string userId, string teamId, string name, RequestGiftRequestInfo requestInfo, int goalCount, string eventId, string subType);

public record struct TransferGiftRequestData(string userId, string teamId, string chatId, string senderName, int count);
