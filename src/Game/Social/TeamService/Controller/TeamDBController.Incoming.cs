/*
 * Applies what the chat connector reports to the team's messages and passes it on to the band and
 * to the screens' events. ListenToChat and StopListeningToChat tie the handlers to the connector's
 * static events. Messages live twice, in the list Chats and in ChatDict by UId, and a handler that
 * changes one must keep the other in step before it raises OnMyChatValueChanged. A new connection
 * leads to entering the chat room, and a lost one to clearing the connector's caches.
 */
using ZelqPlatform.Band.Database.ZelquarServer;
using Chat = ZelqPlatform.Band.Database.ZelquarServer.ZelqChatServerConnector;

namespace ZelqPlatform.Band;

// What the chat socket reports.
public sealed partial class TeamDBController
{
    /// <summary>
    /// The sender who brings a request to this count completes it, and it leaves the chat.
    /// </summary>
    const int MostHeartSenders = 5;

    /// <summary>The server has confirmed a life that the player sent.</summary>
    bool _isHeartRaised;

    /// <summary>
    /// Checked where messages come in as well as where they go out, so a restricted player neither
    /// reads nor writes normal talk but still gets requests and notices.
    /// </summary>
    static bool IsTalkRestricted => Controllers.IsRestricted(Restrictions.Chat);

    /// <summary>
    /// Must be paired with StopListeningToChat. A second call without it would subscribe the
    /// handlers twice, and one received life would be handed to the band two times.
    /// </summary>
    void ListenToChat()
    {
        Chat.OnlineHeartReceived += OnOnlineHeartReceived;
        Chat.OfflineHeartReceived += OnOfflineHeartReceived;
        Chat.KickedRequested += OnKickedRequested;
        Chat.TeamInvited += OnTeamInvited;
        Chat.ChatMessageAdded += OnChatMessageAdded;
        Chat.ChatMessageDeleted += OnChatMessageRemoved;
        Chat.ChatMessageListUpdated += OnChatMessageListUpdated;
        Chat.HeartCountRaised += OnHeartCountRaised;
        Chat.SocketStatusChanged += OnSocketStatusChanged;
        Chat.OnReceiveGiftRequested += OnReceiveGiftRequested;
        Chat.OnSendGiftRequested += OnSendGiftRequested;
        Chat.OnRequestGiftRequested += OnRequestGiftRequested;
        Chat.OnTransferGiftRequested += OnTransferGiftRequested;
    }

    /// <summary>
    /// Mirrors ListenToChat entry by entry. The events are static, so a handler left out here would
    /// go on running and keep this controller in memory.
    /// </summary>
    void StopListeningToChat()
    {
        Chat.OnlineHeartReceived -= OnOnlineHeartReceived;
        Chat.OfflineHeartReceived -= OnOfflineHeartReceived;
        Chat.KickedRequested -= OnKickedRequested;
        Chat.TeamInvited -= OnTeamInvited;
        Chat.ChatMessageAdded -= OnChatMessageAdded;
        Chat.ChatMessageDeleted -= OnChatMessageRemoved;
        Chat.ChatMessageListUpdated -= OnChatMessageListUpdated;
        Chat.HeartCountRaised -= OnHeartCountRaised;
        Chat.SocketStatusChanged -= OnSocketStatusChanged;
        Chat.OnReceiveGiftRequested -= OnReceiveGiftRequested;
        Chat.OnSendGiftRequested -= OnSendGiftRequested;
        Chat.OnRequestGiftRequested -= OnRequestGiftRequested;
        Chat.OnTransferGiftRequested -= OnTransferGiftRequested;
    }

    /// <summary>
    /// Serves new and changed messages alike: the UId decides which it is. One without a UId is
    /// dropped, since it could not be indexed.
    /// </summary>
    internal void OnChatMessageAdded(ChatMessage chatMessage)
    {
        var id = chatMessage.UId;
        if (Assertion.Fails(!string.IsNullOrEmpty(id), "TeamDBController :: OnChatMessageAdded chatMessage.UId can't be null"))
            return;
        if (IsTalkRestricted && chatMessage.Type == ChatType.Normal)
            return;

        // A known message is replaced at its old position, so an update does not move it to the
        // end. Adding it again would show it twice, and Dictionary.Add throws on a key that
        // exists.
        if (ChatDict.ContainsKey(id))
        {
            ZelqLogger.Log("TeamDBController :: OnChatMessageUpdated(via Added) chatId: " + id);
            ChangeMessage(id, _ => chatMessage);
        }
        else
        {
            ZelqLogger.Log("TeamDBController :: OnChatMessageAdded message: " + chatMessage.Message);
            Chats.Add(chatMessage);
            ChatDict.Add(id, chatMessage);
        }
        // ChangeMessage tells nobody, so this one call announces the replacement as well as the
        // addition.
        OnMyChatValueChanged.ThrottleInvoke(Chats);
    }

    /// <summary>In the list and in its index alike, without telling anybody.</summary>
    public void ChangeMessage(string chatId, Func<ChatMessage, ChatMessage> change)
    {
        // An unknown id changes nothing, and the function is not run. Otherwise it runs once and
        // its result goes to both collections, because messages are replaced by changed copies and
        // an old one left in the index would be stale.
        var index = Chats.FindIndex(chat => chat.UId == chatId);
        if (index >= 0)
            ChatDict[chatId] = Chats[index] = change(Chats[index]);
    }

    /// <summary>
    /// Replaces the whole chat. The list passed in is filtered in place and then kept as Chats, so
    /// the caller gives it up; OnHeartCountRaised even passes Chats itself to have the index
    /// rebuilt.
    /// </summary>
    internal void OnChatMessageListUpdated(List<ChatMessage>? chatMessages)
    {
        if (Assertion.Fails(chatMessages is not null, "TeamDBController :: OnChatMessageListUpdated : chatMessages can't be null"))
            return;
        if (IsTalkRestricted)
            chatMessages.RemoveAll(chat => chat.Type == ChatType.Normal);

        var index = new Dictionary<string, ChatMessage>();
        // TryAdd fills the index while the list is being filtered, so both end with the same
        // messages. The first of two equal ids wins: from a, b, a and one without an id, a and b
        // remain.
        chatMessages.RemoveAll(chat => string.IsNullOrEmpty(chat.UId) || !index.TryAdd(chat.UId, chat));
        ZelqLogger.Log($"TeamDBController :: OnChatMessageListUpdated count: {chatMessages.Count}");
        Chats = chatMessages;
        ChatDict = index;
        OnMyChatValueChanged.ThrottleInvoke(Chats);
    }

    /// <summary>
    /// An id that is not in the chat removes nothing, yet the listeners are still told.
    /// </summary>
    void OnChatMessageRemoved(string chatId)
    {
        if (Assertion.Fails(!string.IsNullOrEmpty(chatId), "TeamDBController :: OnChatMessageRemoved : chatId can't be null or empty"))
            return;
        ChatDict.Remove(chatId);
        var count = Chats.RemoveAll(chat => chat.UId == chatId);
        ZelqLogger.Log($"TeamDBController :: OnChatMessageRemoved chatId: {chatId}, removeCount:{count}");
        OnMyChatValueChanged.ThrottleInvoke(Chats);
    }

    void OnOnlineHeartReceived(HeartData heartData)
    {
        var name = heartData.senderName;
        if (Assertion.Fails(!string.IsNullOrEmpty(name), "TeamDBController :: OnOnlineHeartReceived : senderName can't be null or empty"))
            return;
        ZelqLogger.Log("TeamDBController :: OnOnlineHeartReceived senderName: " + name);
        ReceiveHeart(heartData);
    }

    /// <summary>
    /// Lives that arrived while the player was away come as one list. An empty one is normal and
    /// needs no answer.
    /// </summary>
    void OnOfflineHeartReceived(List<HeartData>? heartDataList)
    {
        if (Assertion.Fails(heartDataList is not null, "TeamDBController :: OnOfflineHeartReceived : heartDataList can't be null"))
            return;
        ZelqLogger.Log($"TeamDBController :: OnHeartReceived Received heart count: {heartDataList.Count}");
        heartDataList.ForEach(ReceiveHeart);
        // One acknowledgement covers the whole list and is sent after the lives were handed over.
        // If handing over throws, it is not sent.
        if (heartDataList.Count > 0)
            Chat.HeartMessageReceiveOk(band.MyUserId).Forget();
    }

    /// <summary>
    /// The band is told in two forms: by the sender's name alone, and as a Heart that also carries
    /// the ids.
    /// </summary>
    void ReceiveHeart(HeartData heart)
    {
        band.AfterReceiveHeart(heart.senderName);
        band.AfterReceiveHeart(new Heart(heart._id, heart.userId, heart.senderName));
    }

    /// <summary>
    /// Comes from the socket, and also from SendHeartAsync when the confirmation is late. The first
    /// id is the player who asked, the second the one who gave.
    /// </summary>
    internal void OnHeartCountRaised(string requestUserId, string senderUserId)
    {
        // The single | evaluates both checks, so that two missing ids are both reported; || would
        // stop after the first.
        if (Assertion.Fails(!string.IsNullOrEmpty(requestUserId), "TeamDBController :: OnHeartCountRaised : requestUserId is null or empty")
            | Assertion.Fails(
                !string.IsNullOrEmpty(senderUserId), "TeamDBController :: OnHeartCountRaised : senderUserId is null or empty"))
            return;
        ZelqLogger.Log($"TeamDBController :: OnHeartCountRaised requestUserId:{requestUserId}, senderUserId: {senderUserId}");
        // Finds the first open request of that player. If there is none, nothing changes and
        // nobody is told.
        var index = Chats.FindIndex(chat => chat.SenderId == requestUserId && chat.Type == ChatType.HeartRequest);
        if (index < 0)
            return;

        var senders = Chats[index].HeartSenderIdList;
        senders.Add(senderUserId);
        // Ends the wait in SendHeartAsync. A life from a teammate raises the count as well but
        // must not pass for the player's own.
        if (senderUserId == band.MyUserId)
        {
            ZelqLogger.Log("TeamDBController :: OnHeartCountRaised : My heart raise request");
            _isHeartRaised = true;
        }
        // With four senders before, the fifth makes the count 5 and the request goes; with three
        // before, it stays at 4.
        if (senders.Count >= MostHeartSenders)
            Chats.RemoveAt(index);
        // RemoveAt touched just the list. Passing it through here builds a matching index and
        // tells the listeners.
        OnChatMessageListUpdated(Chats);
    }

    void OnKickedRequested(string kickedUserId)
    {
        if (Assertion.Fails(!string.IsNullOrEmpty(kickedUserId), "TeamDBController :: OnKickedRequested : kickedUserId is null or empty"))
            return;
        ZelqLogger.Log("TeamDBController :: OnKickedRequested kickedUserId: " + kickedUserId);
        // The room is left before the standing is read anew, because that reading may empty
        // MyTeamId, and then the id of the room would be lost.
        Chat.LeaveTeamChatAsync(band.MyTeamId).Forget();
        UpdateMyInfoAsync().Forget();
    }

    /// <summary>A closed team has accepted the player.</summary>
    void OnTeamInvited(string teamId)
    {
        if (Assertion.Fails(!string.IsNullOrEmpty(teamId), "TeamDBController :: OnTeamInvited : teamId can't be null or empty"))
            return;
        ZelqLogger.Log("TeamDBController :: OnTeamInvited teamId: " + teamId);
        UpdateMyInfoAsync().Forget();
    }

    /// <summary>
    /// Other values than Connected and Disconnected are merely logged.
    /// </summary>
    void OnSocketStatusChanged(SocketStatusEvent value)
    {
        ZelqLogger.Log($"TeamDBController :: OnSocketStatusChanged : {value}");
        if (value == SocketStatusEvent.Connected)
        {
            // Asks for lives that came while there was no connection; they arrive through
            // OnOfflineHeartReceived.
            if (band.EnableHeartSystem)
                Chat.CheckHeartMessageAsync(band.MyUserId).Forget();
            ConnectChatRoom();
            OnSocketConnectedAction?.Invoke();
        }
        else if (value == SocketStatusEvent.Disconnected)
        {
            // The server knows nothing of the old rooms after a break. If they stayed noted as
            // entered, the next connection could take them for open.
            Chat.ClearAllCache();
            OnSocketDisconnectedAction?.Invoke();
        }
    }

    void OnReceiveGiftRequested(ReceiveGiftRequestResponseData data)
    {
        ZelqLogger.Log($"TeamDBController :: OnReceiveGiftRequested : {data}");
        // Done before the events below, so that a listener already finds the gift as taken. After
        // a refusal the message stays as it is and can be claimed again.
        if (data.success)
            ChangeMessage(data.chatId, gift => gift with { CanReceiveReward = false });
        // This event is raised at once, whereas the next goes through ThrottleInvoke and should
        // not be relied on for immediate handling.
        OnGiftClaimAnswered?.Invoke(data.success, data.chatId);
        OnReceiveGiftRequestedAction.ThrottleInvoke(data.success, data.chatId, data.message);
    }

    void OnSendGiftRequested(SendGiftRequestResponseData data)
    {
        ZelqLogger.Log($"TeamDBController :: OnSendGiftRequested : {data}");
        OnSendGiftRequestedAction.ThrottleInvoke(data.success, data.message);
    }

    void OnRequestGiftRequested(RequestGiftRequestResponseData data)
    {
        ZelqLogger.Log($"TeamDBController :: OnRequestGiftRequested : {data}");
        OnRequestGiftRequestedAction.ThrottleInvoke(data.success, data.message);
    }

    /// <summary>
    /// Unlike the other gift answers this one passes a chat along to the listeners. The stored
    /// messages are not changed here.
    /// </summary>
    void OnTransferGiftRequested(TransferGiftRequestResponseData data)
    {
        ZelqLogger.Log($"TeamDBController :: OnTransferGiftRequested : {data}");
        OnTransferGiftRequestedAction.ThrottleInvoke(data.success, data.message, data.chat);
    }
}
