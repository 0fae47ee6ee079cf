/*
 * Gives the socket's status values and the exact strings that client and server share. The
 * connector uses the event names to send, and the converter maps the type letters and subtype
 * words to the game's enums by their place in its tables. A changed string no longer matches what
 * the other side uses.
 */
namespace ZelqPlatform.Band.Database.ZelquarServer;

public enum SocketStatusEvent { Connected = 0, Disconnected = 1, Reconnected = 2 }

/// <summary>The words of the chat socket.</summary>
public static class ZelqChatConstants
{
    /// <summary>
    /// The value is what counts on the wire, and it can differ from the constant's name:
    /// SendGiftRequestEvent is "sendGift", and "chatlog" has no capital.
    /// </summary>
    public const string
        RequestInfoEvent = "requestInfo",
        EnterTeamChatEvent = "enterTeamChat",
        EnterTeamResultEvent = "enterTeamResult",
        LeaveTeamChatEvent = "leaveTeamChat",
        LeaveTeamResultEvent = "leaveTeamResult",
        ChatLogEvent = "chatlog",
        ChatEvent = "chat",
        RequestHeartEvent = "requestHeart",
        KickEvent = "kick",
        DeleteChatEvent = "deleteChat",
        SendHeartEvent = "sendHeart",
        HeartReceiveEvent = "heartReceive",
        RaiseHeartCountEvent = "raiseHeartCount",
        CheckHeartMessageEvent = "checkHeartMessage",
        HeartMessageEvent = "heartMessage",
        HeartMessageReceiveEvent = "heartMessageReceive",
        ResponseInfoEvent = "responseInfo",
        JoinPrivateTeamResultEvent = "joinPrivateTeamResult",
        SendGiftRequestEvent = "sendGift",
        ReceiveGiftRequestEvent = "receiveGift",
        RequestGiftRequestEvent = "requestGift",
        TransferGiftRequestEvent = "transferGift";

    /// <summary>
    /// A new letter also needs its place in the converter's letters table; without one it is read
    /// as the unknown type.
    /// </summary>
    public const string
        NormalMessageType = "n",
        SystemMessageType = "s",
        HeartMessageType = "h",
        JoinMessageType = "j",
        KickMessageType = "k",
        EventMessageType = "e",
        GiftMessageType = "g",
        RequestMessageType = "r",
        UnknownMessageType = " ";

    public const string
        JoinSubType = "join",
        LeaveSubType = "leave",
        KickedSubType = "kicked",
        AcceptJoinSubType = "accept",
        PromoteSubType = "promote",
        DemoteSubType = "demote",
        PremiumSubType = "premium",
        RequestSubType = "request",
        DefaultSubType = "";
}
