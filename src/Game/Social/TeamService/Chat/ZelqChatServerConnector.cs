/*
 * Opens and closes the one chat socket and hands its events to handlers. Init has to store the
 * band first; then ConnectAsync or Reconnect reaches InitSocketIO, which notes the account, builds
 * a SocketManager, registers the handlers and opens it. The static fields hold the state of the
 * present connection: a null socketManager means that none exists, while one that is not null may
 * still be connecting. DisposeSocketIO sets it back to null, and until then InitSocketIO refuses
 * to build another.
 */
using Newtonsoft.Json.Linq;
using Orbolo.Sockets;
using ZelqPlatform.Band.Database.ZelquarServer.Parser;
using static ZelqPlatform.Band.Database.ZelquarServer.ZelqChatConstants;

namespace ZelqPlatform.Band.Database.ZelquarServer;

/// <summary>Owns the chat's connection. Its socket delivers on the main thread, so all events are raised there.</summary>
static partial class ZelqChatServerConnector
{
    /// <summary>
    /// Serves twice: as the socket's own timeout and as the longest wait in ConnectAsync.
    /// </summary>
    static readonly float TimeoutSec = BandConfig.TimeOutSecond;

    /// <summary>The rooms entered on this connection.</summary>
    static readonly List<string> EnteredTeamList = [];

    static SocketManager? socketManager;
    static Band band = null!;

    /// <summary>The account that the connection was opened for.</summary>
    static string? speaker;

    /// <summary>The server's question who speaks has been answered.</summary>
    static bool registered;

    static bool _connecting;
    static bool _disconnecting;

    /// <summary>A whole log has arrived since the rooms were forgotten.</summary>
    static bool _chatLogUpdated;

    public static bool Connected => socketManager is { State: SocketState.Open };

    static bool Initialized { get; set; }

    /// <summary>
    /// A later call replaces the band but leaves an existing socket alone. That socket's Auth
    /// callback reads the static field, so it takes its token from the new band from then on.
    /// </summary>
    public static int Init(Band? band)
    {
        if (band is null)
        {
            ZelqLogger.Log("ZelqChatServerConnector :: Init failed, band is null");
            return Refuse("band is null");
        }
        ZelqLogger.Log("ZelqChatServerConnector :: Init ChatServerURL : " + band.ChatServerURL);
        ZelqChatServerConnector.band = band;
        Initialized = true;
        return ZelqConstants.Success;
    }

    /// <summary>After a failure the connection goes on trying by itself.</summary>
    public static async Task<bool> ConnectAsync()
    {
        if (Connected)
        {
            ZelqLogger.Log("ZelqChatServerConnector :: ConnectAsync : passed, already connected");
            return true;
        }
        if (_connecting)
        {
            ZelqLogger.LogWarning("ZelqChatServerConnector :: ConnectAsync : cancelled, already connecting");
            return false;
        }

        // Set before the first await, so that a second call made during the wait is turned away
        // with false instead of starting its own.
        _connecting = true;
        try
        {
            // The return code is not needed here. If an earlier attempt timed out, its manager
            // still exists, InitSocketIO refuses with a warning, and the wait below simply watches
            // that same socket.
            InitSocketIO();
            // Running out of time is thrown, so that it takes the same way as a failure while
            // opening: one warning in the catch, then false. The manager is not disposed, which
            // lets a late connection still succeed.
            return await Deadline.Until(static () => Connected, TimeoutSec) ? true : throw new TimeoutException();
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning($"ZelqChatServerConnector :: ConnectAsync, error : {exception}");
            return false;
        }
        finally
        {
            _connecting = false;
        }
    }

    /// <summary>True also without a connection.</summary>
    public static bool SpeaksFor(string userId) => socketManager is null || speaker == userId;

    /// <summary>Opens the connection anew, for the present account.</summary>
    public static int Reconnect()
    {
        // The order matters: InitSocketIO refuses while a manager exists, so the old one must go
        // first. The caches are emptied before the new socket opens, because rooms entered on the
        // old connection do not count on the new one.
        DisposeSocketIO();
        ClearAllCache();
        return InitSocketIO();
    }

    public static Task<bool> DisconnectAsync()
    {
        if (socketManager is null)
        {
            ZelqLogger.Log("ZelqChatServerConnector :: DisconnectAsync : passed, already disconnected");
            return Task.FromResult(true);
        }
        if (_disconnecting)
        {
            ZelqLogger.LogWarning("ZelqChatServerConnector :: DisconnectAsync : cancelled, already disconnecting");
            return Task.FromResult(false);
        }

        _disconnecting = true;
        // Nothing is awaited here, so the flag is true just while DisposeSocketIO runs and can
        // stop only a call made from within it.
        DisposeSocketIO();
        _disconnecting = false;
        return Task.FromResult(true);
    }

    /// <summary>Forgets the rooms and their log, so that both are asked for again.</summary>
    public static int ClearTeamChatCache()
    {
        EnteredTeamList.Clear();
        _chatLogUpdated = false;
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Goes further than ClearTeamChatCache: the answer to who speaks belongs to a connection and
    /// must be given again on the next one, whereas a mere change of rooms leaves it valid.
    /// </summary>
    public static int ClearAllCache()
    {
        registered = false;
        return ClearTeamChatCache();
    }

    static int InitSocketIO()
    {
        if (!Initialized)
            return Refuse("InitSocketIO must be called after Init");
        if (socketManager is not null)
            return Refuse("ZelqChatServerConnector :: InitSocketIO socketManager is not null");
        if (Assertion.Fails(band is not null, "ZelqChatServerConnector :: InitSocketIO : band is null"))
            return ZelqConstants.Fail;
        if (string.IsNullOrEmpty(band.MyUserId))
            return Refuse("InitSocketIO UserId is null or empty");

        // Noted before opening, so that SpeaksFor can tell after a login whether this socket still
        // belongs to the account in band.MyUserId.
        speaker = band.MyUserId;
        // Auth is a callback, not a value: the token is read from the band when the socket asks
        // for it, so one renewed in the meantime is used without building a new manager.
        socketManager = new SocketManager(band.ChatServerURL + "/socket/", new ChatPacketParser())
        {
            Timeout = TimeoutSec,
            Auth = static () => new ConnectAuthData(band.AccessToken),
        };
        // The handlers must be in place before Open, or an early connect or error event would find
        // nobody listening.
        Listen(socketManager.Socket);
        socketManager.Open();
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Handlers belong to the socket passed in, so every newly built manager needs this call. The
    /// type argument is what the payload is read as; the log and single chats stay raw JSON for
    /// their handlers to interpret.
    /// </summary>
    static void Listen(Socket socket)
    {
        socket.On<RequestInfoResponseData>(RequestInfoEvent, OnRequestInfoEvent);
        socket.On<EnterTeamResultResponseData>(EnterTeamResultEvent, OnEnterTeamResultEvent);
        socket.On<JObject>(ChatEvent, OnChatEvent);
        socket.On<JArray>(ChatLogEvent, OnChatLogEvent);
        socket.On<HeartReceivedData>(HeartReceiveEvent, OnHeartReceived);
        socket.On<RaiseHeartCountReceivedData>(RaiseHeartCountEvent, OnRaiseHeartCountEvent);
        socket.On<List<HeartData>?>(HeartMessageEvent, OnHeartMessageEvent);
        socket.On<DeleteChatResponseData>(DeleteChatEvent, OnDeleteChatEvent);
        socket.On<KickData>(KickEvent, OnKickEvent);
        socket.On<LeaveTeamResultResponseData>(LeaveTeamResultEvent, OnLeaveTeamResultEvent);
        socket.On<ConnectResponse>(Socket.Connect, OnConnected);
        socket.On(Socket.Disconnect, OnDisconnected);
        socket.On<SocketError>(Socket.Error, OnError);
        socket.On<ReceiveGiftRequestResponseData>(ReceiveGiftRequestEvent, OnReceiveGiftRequestEvent);
        socket.On<SendGiftRequestResponseData>(SendGiftRequestEvent, OnSendGiftRequestEvent);
        socket.On<RequestGiftRequestResponseData>(RequestGiftRequestEvent, OnRequestGiftRequestEvent);
        socket.On<TransferGiftRequestResponseData>(TransferGiftRequestEvent, OnTransferGiftRequestEvent);
    }

    /// <summary>
    /// Succeeds without a connection too. The rooms, speaker and registered keep their values, so a
    /// caller that opens anew must clear the caches itself, as Reconnect does.
    /// </summary>
    static int DisposeSocketIO()
    {
        socketManager?.Close();
        socketManager = null;
        return ZelqConstants.Success;
    }

    static int Refuse(string why)
    {
        ZelqLogger.LogWarning(why);
        return ZelqConstants.Fail;
    }
}
