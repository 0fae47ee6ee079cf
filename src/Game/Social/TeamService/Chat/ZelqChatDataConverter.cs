/*
 * Turns a ChatLogData from the server into a ChatMessage and maps message types both ways between
 * wire strings and enums. Each table holds a string at the index equal to its enum value, so enum
 * and table must change together. Whatever a table doesn't know falls back to entry 0.
 */
using static ZelqPlatform.Band.Database.ZelquarServer.ZelqChatConstants;

namespace ZelqPlatform.Band.Database.ZelquarServer;

/// <summary>Between the messages on the wire and those of the game.</summary>
public static class ZelqChatDataConverter
{
    /// <summary>By <see cref="ChatType"/>.</summary>
    static readonly string[] letters =
    [
        UnknownMessageType, NormalMessageType, SystemMessageType, HeartMessageType, JoinMessageType,
        KickMessageType, EventMessageType, GiftMessageType, RequestMessageType,
    ];

    /// <summary>By <see cref="ChatSubType"/>.</summary>
    static readonly string[] words =
        [
            DefaultSubType, JoinSubType, LeaveSubType, KickedSubType, AcceptJoinSubType,
            PromoteSubType, DemoteSubType, PremiumSubType, RequestSubType,
        ];

    /// <summary>
    /// Missing senders become an empty list, so readers of the message needn't test for null.
    /// </summary>
    public static ChatMessage ConvertChatLogDataToChatMessage(ChatLogData chatLog)
    {
        var message = new ChatMessage
        {
            SendTime = chatLog.createdAt,
            UId = chatLog._id,
            SenderId = chatLog.userId,
            TeamId = chatLog.teamId,
            Sender = chatLog.userName,
            Message = chatLog.context,
            Type = ConvertChatTypeStringToChatType(chatLog.type),
            SubType = ConvertChatSubTypeStringToChatSubType(chatLog.subType),
            HeartSenderIdList = chatLog.senders ?? [],
            GiftId = chatLog.giftId,
            CanReceiveReward = chatLog.canReceiveReward,
            Reward = chatLog.reward,
            Extra = chatLog.extra,
        };
        Assertion.Check(
            message.Type != ChatType.None, "ZelqChatDataConverter :: ConvertChatLogDataToChatMessage : ChatType is not expected type");
        // Other messages leave here with the request members at their defaults, and so does an
        // item request that came without its data.
        if (message.Type != ChatType.ItemRequest || chatLog.requestData is not { } request)
            return message;

        return message with
        {
            goalCount = request.goalCount,
            currentCount = request.currentCount,
            itemId = request.requestInfo.id ?? "",
            itemIndex = request.requestInfo.index,
            expiredAt = chatLog.expiredAt,
            contributors = request.contributors ?? [],
        };
    }

    /// <summary>
    /// A value below zero or past the table finds nothing and gives the unknown letter, not an
    /// exception.
    /// </summary>
    public static string ConvertChatTypeToChatTypeString(ChatType chatType) =>
        letters.ElementAtOrDefault((int)chatType) ?? UnknownMessageType;

    public static string ConvertChatSubTypeToChatSubTypeString(ChatSubType chatSubType) =>
        words.ElementAtOrDefault((int)chatSubType) ?? DefaultSubType;

    /// <summary>
    /// The index is the enum value: "g" stands at 7 and gives ChatType 7. Null or an unknown letter
    /// gives -1, which Max lifts to 0.
    /// </summary>
    static ChatType ConvertChatTypeStringToChatType(string? type) => (ChatType)Math.Max(0, Array.IndexOf(letters, type));

    /// <summary>
    /// Works like the type above: "kicked" stands at 3 and gives ChatSubType 3, while an unknown
    /// word gives 0.
    /// </summary>
    static ChatSubType ConvertChatSubTypeStringToChatSubType(string? subType) => (ChatSubType)Math.Max(0, Array.IndexOf(words, subType));
}
