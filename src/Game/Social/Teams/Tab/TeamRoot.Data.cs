using static Orbolo.TeamKit;

namespace Orbolo;

// Keeping the team's data fresh, and what the service reports.
public partial class TeamRoot
{
    const float ValidWithinSeconds = 3, AnswerWithinSeconds = 5;

    /// <summary>Messages after which the members have been read anew.</summary>
    static readonly HashSet<string> seenNews = [];

    [NotCopied] CancellationTokenSource? _cts;

    /// <summary>The socket was connected, and isn't now.</summary>
    bool isChatLost;

    public static bool IsUpdating { get; private set; }

    protected override void OnEnable()
    {
        TeamDBController.OnConnectionChanged.AddListener(OnChangeDBConnection);
        TeamDBController.OnMyDataValueChanged.AddListener(OnChangeMyData);
        TeamDBController.OnMyChatValueChanged.AddListener(UpdateChat);
        TeamDBController.OnSocketDisconnectedAction += OnChatLost;
        TeamDBController.OnSocketConnectedAction += OnChatConnected;
        CountGifts();
    }

    protected override void OnDisable()
    {
        TeamDBController.OnConnectionChanged.RemoveListener(OnChangeDBConnection);
        TeamDBController.OnMyDataValueChanged.RemoveListener(OnChangeMyData);
        TeamDBController.OnMyChatValueChanged.RemoveListener(UpdateChat);
        TeamDBController.OnSocketDisconnectedAction -= OnChatLost;
        TeamDBController.OnSocketConnectedAction -= OnChatConnected;
    }

    protected override void OnDestroy()
    {
        BandChestManager.Instance.CancelAllNetworkOperations();
        CtsHelper.TryRelease(ref _cts);
    }

    protected override void OnApplicationQuit() => Service.Clear();

    [SkipExecTimeCheck]
    public async Task<ZelqResult> RefreshAsync(bool onlyData, Action? afterRefresh)
    {
        IsUpdating = true;
        try
        {
            if (!Service.IsOpen)
            {
                afterRefresh?.Invoke();
                return ZelqResult.Success;
            }

            UpdateTutorialBadge();
            CtsHelper.ReAllocate(ref _cts);
            if (!onlyData || CurrentTabIndex == TabIndex.None)
                loadingStateIndicator.SetState(LoadingStateIndicator.LoadingState.Loading);
            if (Reachability.IsOnline)
            {
                var wasCancelled = !await Reload(_cts!);
                afterRefresh?.Invoke();
                if (wasCancelled)
                    return ZelqResult.Success;
            }
            if (!Reachability.IsOnline)
                afterRefresh?.Invoke();
            return ZelqResult.Success;
        }
        finally
        {
            IsUpdating = false;

            // A player who came to the tab meanwhile still looks at the loading state.
            if (this != null && (!onlyData || isOnTeamTab && CurrentTabIndex == TabIndex.None))
                Redraw();
        }
    }

    /// <summary>Tells the team the player's level and league medals.</summary>
    public static async Task<DBResult> UpdateMyScoreAsync()
    {
        if (Define.IsServerContentRestricted)
            return DBErrorCode.None;
        var leagueScore = (await VantrelLeagueHelper.GetMyDataAsync())?.score ?? 0;
        return await Service.UpdateMyScoreAsync(PlayerInfo.HighestClearedLevelNumber + 1, leagueScore);
    }

    /// <summary>
    /// What this game uploads has the week before its marks, so it never equals them: each refresh tells of the last clear.
    /// </summary>
    public ZelqResult UploadMetadataIfNeeded()
    {
        if (!Service.HasTeam() || Service.FindMember(Service.MyData.UId)?.MetaData is not { } stored)
            return ZelqResult.Success;
        if (stored.GetValueOrDefault(BandCustom.ThisWeekKey) != BandCustom.GetThisWeekVisitState()
            || stored.GetValueOrDefault(BandCustom.LastWeekKey) != BandCustom.GetLastWeekVisitState())
            Service.UploadMyTeamMemberMetaDataAsync().Forget();
        return ZelqResult.Success;
    }

    /// <summary>False when a later refresh has taken over.</summary>
    [SkipExecTimeCheck]
    async Task<bool> Reload(CancellationTokenSource attempt)
    {
        var alive = attempt.Token;
        try
        {
            if (!await Deadline.Until(static () => Service.IsTeamDBValid, ValidWithinSeconds, alive))
                throw new TimeoutException("The team service isn't ready.");
            isMyInfoValid = await Service.UpdateMyInfoAsync().AtMost(AnswerWithinSeconds, alive) == ZelqConstants.Success;
            if (!Service.IsSocketConnected && Service.IsOpen)
                await Service.ManuallyConnectSocketAsync().AtMost(AnswerWithinSeconds, alive);
            UploadMetadataIfNeeded();
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        catch (TimeoutException exception)
        {
            ZelqLogger.Log($"TeamRoot.RefreshAsync :: {exception.Message}");
            if (alive.IsCancellationRequested)
                return false; // given up in the same frame, and disposed of
            attempt.Cancel();
        }
        return true;
    }

    void OnChangeDBConnection(bool connected)
    {
        ZelqLogger.Log(
            $"TeamRoot.OnChangeDBConnection :: {connected}, thread {System.Environment.CurrentManagedThreadId} "
                + $"{Thread.CurrentThread.Name}");
        if (Service.IsOpen && connected)
            UpdateMyScoreAsync().Forget();
    }

    void OnChangeMyData(User user, Team team)
    {
        CountGifts();
        if (!isOnTeamTab || !Scene.IsInLevelScene)
            return;
        ZelqLogger.Log($"TeamRoot.OnChangeMyData :: {user}");
        Redraw();
    }

    void UpdateChat(List<ChatMessage>? chats)
    {
        var myId = Service.MyData.UId;
        if (chats is null || !Service.IsConnected || !Service.IsOpen || Service.FindMember(myId) is null)
            return;
        TeamGifts.SettleUnanswered(chats);
        CollectionShare.SettleUnanswered(chats);
        CountGifts();

        if (chats.Count(chat => TellsOfMembers(chat) && seenNews.Add(NewsOf(chat))) > 0)
            Service.UpdateMyInfoAsync().Forget();
    }

    /// <summary>
    /// Nobody tells a member that he is an officer now, so he looks when somebody wants to join. A new name comes with what its owner says.
    /// </summary>
    static bool TellsOfMembers(ChatMessage chat) =>
        chat.SubType is ChatSubType.Join or ChatSubType.AcceptJoin or ChatSubType.Leave or ChatSubType.Kicked
        || chat.Type == ChatType.JoinRequest && Service.MyData.Rank == MemberRank.Member
        || chat.Type == ChatType.Normal && Service.FindMember(chat.SenderId) is { } sender && sender.UserName != chat.Sender;

    /// <summary>Anybody may knock as often as he likes, so what he asks within a minute counts once.</summary>
    static string NewsOf(ChatMessage chat) => chat.Type == ChatType.JoinRequest ? $"{chat.SenderId} {chat.SendTime:g}" : chat.UId;

    /// <summary>Gifts may come, and the team may go, while no lobby is there to hear of it.</summary>
    static void CountGifts()
    {
        var badges = BadgeManager.Instance;
        badges.RemoveBadge(BadgeTypeImpl.RedDot, GiftBadgePath);
        foreach (var gift in Service.Chats.Where(static chat => chat is { Type: ChatType.Gift, CanReceiveReward: true }))
            if (gift.SenderId != Service.MyData.UId)
                badges.AddBadge(BadgeTypeImpl.RedDot, $"{GiftBadgePath}/{gift.UId}");
        badges.UpdateAllBadges();
    }

    void OnChatLost()
    {
        isChatLost = true;
        if (isOnTeamTab)
            WaitForChatAsync().Forget();
    }

    /// <summary>After a pause it is back within a second or two.</summary>
    async Task WaitForChatAsync()
    {
        ShowInsteadOfTabs(LoadingStateIndicator.LoadingState.Loading);
        if (!await Deadline.Until(() => !isChatLost, AnswerWithinSeconds, Alive) && isOnTeamTab)
            SetUIDisconnect();
    }

    /// <summary>The player may have been accepted or kicked while nobody could tell him.</summary>
    void OnChatConnected()
    {
        var needsRefresh = isChatLost || !isMyInfoValid && !IsUpdating;
        isChatLost = false;
        if (needsRefresh)
            RefreshAsync(onlyData: !isOnTeamTab, null).Forget();
    }
}
