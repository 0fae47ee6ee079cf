using System.Runtime.CompilerServices;
using ZelqPlatform.Band.Database.ZelquarServer;
using ZelqPlatform.Band.TeamLog;
using ZelqPlatform.Band.TestOption;
using Chat = ZelqPlatform.Band.Database.ZelquarServer.ZelqChatServerConnector;

namespace ZelqPlatform.Band;

/// <summary>
/// The game's one door to teams: the player's team, his standing in it and its chat. All of it belongs to the main thread.
/// </summary>
public sealed partial class TeamDBController : Singleton<TeamDBController>, IApplicationEventListener
{
    const float ThrottleSeconds = .1f;

    public static readonly ThrottleAction<List<ChatMessage>> OnMyChatValueChanged = new(ThrottleSeconds);
    public static readonly ThrottleAction<User, Team> OnMyDataValueChanged = new(ThrottleSeconds);
    public static readonly ThrottleAction<bool> OnConnectionChanged = new(ThrottleSeconds);

    /// <summary>Success, the gift's chat id, the server's words.</summary>
    public static readonly ThrottleAction<bool, string, string> OnReceiveGiftRequestedAction = new(ThrottleSeconds);

    public static readonly ThrottleAction<bool, string> OnSendGiftRequestedAction = new(ThrottleSeconds);
    public static readonly ThrottleAction<bool, string> OnRequestGiftRequestedAction = new(ThrottleSeconds);
    public static readonly ThrottleAction<bool, string, ChatLogData?> OnTransferGiftRequestedAction = new(ThrottleSeconds);

    List<string> pendingTeamIdList = [];
    bool localInitialized;
    Band band = null!;

    public static event Action? OnSocketConnectedAction;
    public static event Action? OnSocketDisconnectedAction;

    /// <summary>Every answer to the claim of a gift, with its chat id; the throttled event keeps only the last of several.</summary>
    public static event Action<bool, string>? OnGiftClaimAnswered;

    /// <summary>In the order of arrival. It may be replaced at any time, so don't keep it.</summary>
    public List<ChatMessage> Chats { get; set; } = [];

    /// <summary>The same messages by id.</summary>
    public Dictionary<string, ChatMessage> ChatDict { get; set; } = [];

    /// <summary>The player's own team, as it was read last.</summary>
    public Team TeamData { get; set; }

    public TeamDBTestOption TestOption { get; set; }
    public int callbackOrder => 0;

    /// <summary>The network can be reached. That says nothing of the socket.</summary>
    public bool IsConnected { get; private set; }

    public User MyData => band?.GetUserData() ?? default;
    public bool IsOpen => band?.IsOpen ?? false;
    public bool IsSocketConnected => Chat.Connected;
    public bool Initialized => localInitialized && TrovaneHelper.IsReady;
    public bool IsTeamDBValid => IsConnected && Initialized;

    /// <summary>Doesn't connect; see <see cref="ManuallyConnectSocketAsync"/>.</summary>
    public int Initialize(Band band)
    {
        if (localInitialized)
            return ZelqConstants.Fail;

        this.band = band;
        Assertion.Check(band is not null, "TeamDBController :: Initialize : band is null");
        Chat.Init(band);
        GlobalNetworkChecker.SetCheckerWithEngineDefault(maxTryCount: 5, tryInterval: 2, reachableInterval: 600);
        ListenToChat();
        GlobalNetworkChecker.OnNetworkStateChanged += OnNetworkStateChanged;
        ReplacedSave.Leaving += ForgetTeamOfOther;
        TrovaneHelper.OnCompleteSocialLogin += OnSocialLogin;
        ApplicationEventHelper.AddListener(this);
        localInitialized = true;
        return ZelqConstants.Success;
    }

    public int Clear()
    {
        if (!localInitialized)
            return ZelqConstants.Fail;

        GlobalNetworkChecker.OnNetworkStateChanged -= OnNetworkStateChanged;
        ReplacedSave.Leaving -= ForgetTeamOfOther;
        TrovaneHelper.OnCompleteSocialLogin -= OnSocialLogin;
        StopListeningToChat();
        Chat.DisconnectAsync().Forget();
        ApplicationEventHelper.RemoveListener(this);
        IsConnected = false;
        Chats?.Clear();
        ChatDict?.Clear();
        TeamData = default;
        localInitialized = false;
        return ZelqConstants.Success;
    }

    public Band GetBand() => band ?? new Band();

    public static string GetTeamBadgeSpriteKey(int badgeIndex) => Instance.GetBand().GetTeamBadgeSpriteKey(badgeIndex);

    public string GetTeamCreatePriceText() => GetBand().GetTeamCreatePriceText();

    public string GetUnlockText() => GetBand().GetUnlockText();

    public bool HasTeam() => !string.IsNullOrWhiteSpace(TeamData.UId);

    /// <summary>Whether the player has a name.</summary>
    public bool IsMyUserExist() => !string.IsNullOrWhiteSpace(MyData.Name);

    public bool IsPendingTeamId(string teamId) => pendingTeamIdList.Contains(teamId);

    /// <summary>Somebody of the player's own team.</summary>
    public TeamMember? FindMember(string? userId) => TeamData.Members?.TryGetValue(userId ?? "", out var member) == true ? member : null;

    /// <summary>His request for lives; an empty message when he has none.</summary>
    public ChatMessage GetHeartMessage(string userId) => Chats.Find(chat => chat.Type == ChatType.HeartRequest && chat.SenderId == userId);

    public static DateTime GetServerTime() => ServerTime.Instance.GetServerTime(withoutJump: true);

    public void OnMyDataChanged()
    {
        var me = MyData;
        if (Assertion.Fails(!string.IsNullOrEmpty(me.UId), "TeamDBController :: OnMyDataChanged MyData.UId can't be null"))
            return;
        ZelqLogger.Log($"TeamDBController :: OnMyDataChanged userId: {me.UId}, teamId: {me.TeamId}");
        OnMyDataValueChanged.InvokeImmediately(me, TeamData);
    }

    public void ClearTeamData() => TeamData = new() { Members = [], MetaData = [], BlackList = [] };

    /// <summary>Enters the rooms of the teams that the player waits for, and that of his own.</summary>
    public int ConnectChatRoom()
    {
        foreach (var teamId in pendingTeamIdList)
            Chat.EnterTeamChatAsync(teamId, isForceEnter: false).Forget();
        return EnterOwnRoom(isForced: false);
    }

    public int RequestAllChatLog() => EnterOwnRoom(isForced: true);

    public void SendLogForTeamRewardAction(string teamRewardEvent) => SendLog(TeamLogAction.Team_reward, teamRewardEvent);

    public void OnNetworkStateChanged(bool reachable)
    {
        IsConnected = reachable;
        OnConnectionChanged.ThrottleInvoke(reachable);
    }

    void IApplicationEventListener.HandleAppQuit() => Clear();

    int EnterOwnRoom(bool isForced)
    {
        if (string.IsNullOrEmpty(band.MyTeamId))
            return ZelqConstants.Fail;
        EnterAndAskForLog(band.MyTeamId, isForced).Forget();
        return ZelqConstants.Success;
    }

    async Task EnterAndAskForLog(string teamId, bool isForced)
    {
        await Chat.EnterTeamChatAsync(teamId, isForced);
        if (isForced || !TestOption.hasChatRequestTrouble)
            await Chat.RequestAllChatLogAsync(teamId, isForced);
    }

    void SendLog(TeamLogAction action, string? actionFrom = null) =>
        TeamLogHelper.SendTeamLog(action, TeamData, actionFrom, ANALYTICS_TYPE.QUILLON | ANALYTICS_TYPE.FIREBASE);

    /// <summary>A notice in the player's name.</summary>
    Task<bool> PostNotice(string text, ChatSubType subType) =>
        Chat.SendChatAsync(band.MyTeamId, band.MyUserId, band.MyUserName, ChatType.System, text, subType);

    /// <summary>Only logs: the call goes on.</summary>
    static void Expect(
        string? value, [CallerArgumentExpression(nameof(value))] string name = "", [CallerMemberName] string operation = "") =>
        Assertion.Check(!string.IsNullOrEmpty(value), $"TeamDBController :: {operation} :: {name} is null or empty");
}
