/*
 * Takes the server's decoded messages, checks them against the local player and team, and raises
 * static events with the result. Most handlers run inside Guarded, which logs an exception, and
 * those that concern a team go through InTeam first. Chat records pass through ToMessage and the
 * converter before anyone sees them. The handlers also keep state that the requests depend on:
 * registered opens the way for sending, _chatLogUpdated stops needless log requests, and leaving
 * or being kicked clears the team cache.
 */
using System.Runtime.CompilerServices;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Orbolo.Sockets;
using static ZelqPlatform.Band.Database.ZelquarServer.ZelqChatConstants;

namespace ZelqPlatform.Band.Database.ZelquarServer;

// What the server says, turned into the controller's events.
static partial class ZelqChatServerConnector
{
    /// <summary>A member that can't be read costs only itself, not the whole log.</summary>
    static readonly JsonSerializerSettings ChatLogSerializerSettings = new(Json.Verbatim.Settings())
    {
        NullValueHandling = NullValueHandling.Ignore,
        Error = static (_, arguments) =>
        {
            var error = arguments.ErrorContext;
            ZelqLogger.LogWarning(
                $"ZelqChatServerConnector :: JSON Deserialization Error Ignored. Path: {error.Path}, Member: {error.Member}, "
                    + $"Error: {error.Error.Message}");
            // Without this Json.NET would throw the error on to the caller, and one bad date would
            // lose every message in the list.
            error.Handled = true;
        },
    };

    public delegate void ChatMessageChangedEventHandler(ChatMessage chatMessage);
    public delegate void ChatMessageListChangedEventHandler(List<ChatMessage> chatMessageList);
    public delegate void SimpleEventHandler(string id);
    public delegate void OnlineHeartReceivedEventHandler(HeartData heartData);
    public delegate void HeartCountRaisedEventHandler(string requestUserId, string senderUserId);
    public delegate void OfflineHeartReceivedEventHandler(List<HeartData> heartDataList);
    public delegate void SocketStatusEventHandler(SocketStatusEvent status);
    public delegate void OnRecieveGiftRequestHandler(ReceiveGiftRequestResponseData data);
    public delegate void OnSendGiftRequestHandler(SendGiftRequestResponseData data);
    public delegate void OnRequestGiftRequestHandler(RequestGiftRequestResponseData data);
    public delegate void OnTransferGiftRequestHandler(TransferGiftRequestResponseData data);

    /// <summary>
    /// The events are static, so they hold on to a subscriber until it unsubscribes. Subscribers
    /// run one after another inside the handler; if one throws, those after it are not called.
    /// </summary>
    public static event ChatMessageChangedEventHandler? ChatMessageAdded;
    public static event ChatMessageListChangedEventHandler? ChatMessageListUpdated;
    public static event SimpleEventHandler? TeamInvited;
    public static event OnlineHeartReceivedEventHandler? OnlineHeartReceived;
    public static event HeartCountRaisedEventHandler? HeartCountRaised;
    public static event OfflineHeartReceivedEventHandler? OfflineHeartReceived;
    public static event SimpleEventHandler? ChatMessageDeleted;
    public static event SimpleEventHandler? KickedRequested;
    public static event SocketStatusEventHandler? SocketStatusChanged;
    public static event OnRecieveGiftRequestHandler? OnReceiveGiftRequested;
    public static event OnSendGiftRequestHandler? OnSendGiftRequested;
    public static event OnRequestGiftRequestHandler? OnRequestGiftRequested;
    public static event OnTransferGiftRequestHandler? OnTransferGiftRequested;

    /// <summary>
    /// Second half of the handshake: the server asks who is there, and the answer carries the
    /// player's id. Until this has run, EmitStringAsJsonAsync holds requests back.
    /// </summary>
    static void OnRequestInfoEvent(RequestInfoResponseData data) => Guarded(() =>
    {
        ZelqLogger.Log("ZelqChatServerConnector :: OnRequestInfoEvent cid : " + data.cid);
        Assertion.Check(!string.IsNullOrEmpty(data.cid), "ZelqChatServerConnector :: OnRequestInfoEvent : cid is null");
        if (LacksBand()
            || Assertion.Fails(socketManager is not null, "ZelqChatServerConnector :: OnRequestInfoEvent : socketManager is null"))
            return;
        // Goes straight to the socket. EmitStringAsJsonAsync would wait for registered, which is
        // set just below.
        socketManager.Socket.Emit(ResponseInfoEvent, new SendInfo(band.MyUserId));
        registered = true;
    });

    /// <summary>
    /// Connected means that the socket is open; requests still wait for OnRequestInfoEvent.
    /// </summary>
    static void OnConnected(ConnectResponse response)
    {
        Assertion.Check(!string.IsNullOrEmpty(response.sid), "ZelqChatServerConnector :: OnConnected : sid is null");
        ZelqLogger.Log("ZelqChatServerConnector :: OnConnected sid : " + response.sid);
        SocketStatusChanged?.Invoke(SocketStatusEvent.Connected);
    }

    static void OnDisconnected()
    {
        ZelqLogger.Log("ZelqChatServerConnector :: OnDisconnected");
        SocketStatusChanged?.Invoke(SocketStatusEvent.Disconnected);
    }

    /// <summary>
    /// The code decides only the wording; either way the error is logged and the connection left
    /// alone.
    /// </summary>
    static void OnError(SocketError error) => ZelqLogger.LogWarning(error.code == 0
        ? $"ZelqChatServerConnector :: OnError, Not Critical error : {error}"
        : $"ZelqChatServerConnector :: OnError, error : {error}");

    static void OnEnterTeamResultEvent(EnterTeamResultResponseData data) =>
        ZelqLogger.Log($"ZelqChatServerConnector :: OnEnterTeamResultEvent isSuccess:{data.result}");

    static void OnLeaveTeamResultEvent(LeaveTeamResultResponseData data)
    {
        ZelqLogger.Log($"ZelqChatServerConnector :: OnLeaveTeamResultEvent isSuccess: {data.result}");
        ClearTeamChatCache();
    }

    static void OnChatEvent(JObject payload) => Guarded(() =>
    {
        ZelqLogger.Log($"ZelqChatServerConnector :: OnChatReceived response: {payload}");
        if (LacksBand())
            return;

        // These settings skip JSON nulls, so a null member keeps the value that ChatLogData starts
        // with.
        var message = ToMessage(payload.ToObject<ChatLogData>(JsonSerializer.Create(ChatLogSerializerSettings))!);
        // A player in a team gets that team's messages, and those of another team are dropped. A
        // player without one is told of a single kind: a system message under the player's own id,
        // which is raised as TeamInvited with the team's id.
        if (!string.IsNullOrWhiteSpace(band.MyTeamId))
        {
            if (band.MyTeamId == message.TeamId)
                ChatMessageAdded?.Invoke(message);
        }
        else if (message.SenderId == band.MyUserId && message.Type == ChatType.System)
            TeamInvited?.Invoke(message.TeamId);
    });

    static void OnChatLogEvent(JArray payload)
    {
        try
        {
            ZelqLogger.Log("ZelqChatServerConnector :: OnChatLogEvent response");
            var records = payload.ToObject<List<ChatLogData>>(JsonSerializer.Create(ChatLogSerializerSettings))!;
            // The senders have to be in place before ConvertAll, because the converter copies them
            // into the message. A record whose extra is missing or unreadable keeps the senders it
            // came with.
            foreach (var record in records)
                if (JsonValidator.Validate(record.extra) && Json.Default.TryRead<ChatExtraData>(record.extra, out var extra))
                    record.senders = extra.sender;
            ChatMessageListUpdated?.Invoke(records.ConvertAll(ToMessage));
            // Set last, so that a log that failed on the way can be asked for again without
            // forceRequest.
            _chatLogUpdated = true;
        }
        catch (Exception exception)
        {
            Assertion.Check(false, "ZelqChatServerConnector::OnChatLogEvent Exception Occured:" + exception.Message);
        }
    }

    /// <summary>
    /// Passes on the id alone; removing the message from view is up to the subscribers.
    /// </summary>
    static void OnDeleteChatEvent(DeleteChatResponseData data) => InTeam(() => ChatMessageDeleted?.Invoke(data.chatId));

    static void OnKickEvent(KickData data) => InTeam(() =>
    {
        // The removal of somebody else ends here. For the local player the cache is cleared before
        // the event, so subscribers already find it empty.
        if (data.userId != band.MyUserId)
            return;
        ClearTeamChatCache();
        KickedRequested?.Invoke(data.userId);
    });

    /// <summary>
    /// The server gives a name and no ids, so the other two members are empty strings.
    /// </summary>
    static void OnHeartReceived(HeartReceivedData data) => InTeam(() => OnlineHeartReceived?.Invoke(new("", "", data.userName)));

    static void OnRaiseHeartCountEvent(RaiseHeartCountReceivedData data) =>
        InTeam(() => HeartCountRaised?.Invoke(data.requestUserId, data.senderUserId));

    /// <summary>
    /// Uses Guarded and not InTeam, so hearts also reach a player who has no team. A null list is
    /// raised as an empty one.
    /// </summary>
    static void OnHeartMessageEvent(List<HeartData>? hearts) => Guarded(() =>
    {
        ZelqLogger.Log("ZelqChatServerConnector :: OnHeartMessageEvent response");
        OfflineHeartReceived?.Invoke(hearts ?? []);
    });

    /// <summary>
    /// The four gift answers are passed on whether they succeeded or not, so a subscriber must look
    /// at success before it relies on the rest.
    /// </summary>
    static void OnReceiveGiftRequestEvent(ReceiveGiftRequestResponseData data)
    {
        LogAnswer(data);
        OnReceiveGiftRequested?.Invoke(data);
    }

    static void OnSendGiftRequestEvent(SendGiftRequestResponseData data)
    {
        LogAnswer(data);
        OnSendGiftRequested?.Invoke(data);
    }

    static void OnRequestGiftRequestEvent(RequestGiftRequestResponseData data)
    {
        LogAnswer(data);
        OnRequestGiftRequested?.Invoke(data);
    }

    static void OnTransferGiftRequestEvent(TransferGiftRequestResponseData data)
    {
        LogAnswer(data);
        OnTransferGiftRequested?.Invoke(data);
    }

    /// <summary>
    /// The compiler fills in the name of the calling handler, so a renamed handler shows up in the
    /// log under its new name.
    /// </summary>
    static void LogAnswer(object data, [CallerMemberName] string handler = "") =>
        ZelqLogger.Log($"ZelqChatServerConnector :: {handler}, data : {data}");

    static ChatMessage ToMessage(ChatLogData record)
    {
        // ChatLogData starts with an empty requestData, so a plain message would seem to have one.
        // It is kept for the letter "r" alone.
        if (record.type != RequestMessageType)
            record.requestData = null;
        return ZelqChatDataConverter.ConvertChatLogDataToChatMessage(record);
    }

    /// <summary>
    /// True means that the caller must stop: the code after it reads band without another test.
    /// </summary>
    static bool LacksBand([CallerMemberName] string operation = "") =>
        Assertion.Fails(band is not null, $"ZelqChatServerConnector :: {operation} : band is null");

    /// <summary>For what means nothing to a player without a team.</summary>
    static void InTeam(Action handle, [CallerMemberName] string handler = "")
    {
        // The name is handed on by hand here and to Guarded; otherwise the log would blame InTeam
        // and not the handler.
        if (LacksBand(handler) || string.IsNullOrWhiteSpace(band.MyTeamId))
            return;
        ZelqLogger.Log($"ZelqChatServerConnector :: {handler} response");
        Guarded(handle, handler);
    }

    static void Guarded(Action handle, [CallerMemberName] string handler = "")
    {
        // Catches what the handler and its subscribers throw while they run. Work that a
        // subscriber leaves running asynchronously is outside it.
        try
        {
            handle();
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning($"ZelqChatServerConnector :: {handler} error : {exception.Message}");
        }
    }
}
