/*
 * Runs the team chat page and keeps its list in step with the service. OnEnable attaches the table
 * and the listeners, and OnDisable undoes this and empties the list and its size cache. Redraw,
 * chat changes and saved collections lead to UpdateChatAsync, which waits until the team can be
 * shown, rebuilds ChatMsgs, refreshes the table and scrolls if need be. A change to a single shown
 * message goes through Replace instead, which touches only its entry and its row.
 */
using ZelqPlatform.Band.Database.ZelquarServer;
using static Orbolo.TeamKit;

namespace Orbolo;

/// <summary>The chat of the player's team, the newest message at the foot.</summary>
public partial class TeamChatUI : TeamUIBase, IChatItemClickListener
{
    const float ScrollSeconds = .5f;

    [Bound] internal TeamInfoHolder teamInfoHolder = null!;
    [Bound] internal TableView tableView = null!;

    [NotCopied] CancellationTokenSource? _cts;

    /// <summary>Notices from before it stay hidden.</summary>
    DateTime _systemMessageCutTime;

    /// <summary>The list jumps to its foot; only after the player's own message does it glide.</summary>
    bool isForceBottom = true;

    /// <summary>What is shown, by time.</summary>
    [NotCopied] public List<ChatMessage> ChatMsgs { get; } = [];

    protected override void OnEnable()
    {
        isForceBottom = true;
        tableView.Attach(TableViewOnGetTotalCellItemCount, TableViewOnGetCellItemSize, TableViewOnGetCellItem, TableViewOnReleaseCellItem);
        // Each listener added here is removed in OnDisable. A new one needs both lines, or it
        // would be called once more after every time the page is enabled.
        TeamDBController.OnMyChatValueChanged.AddListener(TeamDBControllerOnMyChatValueChangedCallback);
        TeamDBController.OnReceiveGiftRequestedAction.AddListener(OnRewardReceived);
        TeamDBController.OnTransferGiftRequestedAction.AddListener(OnTransferGiftRequested);
        CollectionManager.Saved += OnCollectionSaved;
        TeamBattleTitleHelper.OnTitlesUpdated += OnTeamBattleTitlesUpdated;
        ProfileManager.OnMyProfileChanged += OnMyProfileChanged;
        TeamBattleTitleHelper.EnsureLoadedAsync(Service.MyData.TeamId).Forget();
    }

    protected override void OnDisable()
    {
        CtsHelper.TryRelease(ref _cts);
        tableView.Detach();
        TeamDBController.OnMyChatValueChanged.RemoveListener(TeamDBControllerOnMyChatValueChangedCallback);
        TeamDBController.OnReceiveGiftRequestedAction.RemoveListener(OnRewardReceived);
        TeamDBController.OnTransferGiftRequestedAction.RemoveListener(OnTransferGiftRequested);
        CollectionManager.Saved -= OnCollectionSaved;
        TeamBattleTitleHelper.OnTitlesUpdated -= OnTeamBattleTitlesUpdated;
        ProfileManager.OnMyProfileChanged -= OnMyProfileChanged;
        ResetScrollViewKeyboardOffset();
        ChatMsgs.Clear();
        talkSizes.Clear();
    }

    /// <summary>
    /// Moves the cut to the present, so that ordinary system notices sent earlier drop out when the
    /// list is next calculated. It does not redraw by itself. Until the first call the cut is the
    /// earliest possible date and hides nothing.
    /// </summary>
    public ZelqResult UpdateSystemMessageCutTime()
    {
        _systemMessageCutTime = DateTimeWrapper.NowUtc;
        return ZelqResult.Success;
    }

    public override ZelqResult Activate()
    {
        base.Activate();
        return Redraw();
    }

    public override ZelqResult Redraw()
    {
        teamInfoHolder.Setup(Service.TeamData);
        UpdateChatAsync(forceFocusBottom: true, isForceBottom).Forget();
        CheckCollectionReceives();
        return ZelqResult.Success;
    }

    public override ZelqResult Leave()
    {
        tableView.ClearAllCells();
        return ZelqResult.Success;
    }

    public override ZelqResult Abandon() => ZelqResult.Success;

    /// <summary>Waits until there is a team to show; a later call takes the place of one that still waits.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> UpdateChatAsync(bool forceFocusBottom, bool instant)
    {
        if (TrovaneHelper.IsServiceUnavailable)
        {
            ZelqLogger.Log("TeamChatUI.UpdateChatAsync :: skipped, service unavailable");
            return ZelqResult.Success;
        }
        try
        {
            CtsHelper.ReAllocate(ref _cts);
            // There is no time limit: the wait ends when CanShowChat holds or the token is
            // cancelled. Cancelling is a normal way out, which is why it is reported as a success.
            await Deadline.Until(CanShowChat, float.PositiveInfinity, _cts!.Token);
        }
        catch (OperationCanceledException)
        {
            ZelqLogger.Log("TeamChatUI.UpdateChatAsync :: cancelled");
            return ZelqResult.Success;
        }
        CtsHelper.TryRelease(ref _cts);
        // The player may have gone into a level during the wait, so the scene is looked at only
        // now.
        if (Scene.IsInPlayScene)
            return ZelqResult.Success;

        // Both values must be read before ChatMsgs is rebuilt. With 40 messages shown and a 41st
        // arriving, the question is whether index 39 has a row; asked after the rebuild it would
        // be about index 40, which has had none yet.
        var wasAtBottom = IsShowingBottom();
        var newestBefore = ChatMsgs.LastOrDefault().UId;
        CalculateDisplayableChats(Service.Chats);
        tableView.RefreshAll();
        // A player who has scrolled up to read is left there unless the caller insists. The pop-in
        // is only for a new last message that arrives while the foot is in view, so a refresh with
        // the same last message does not repeat it.
        if (wasAtBottom || forceFocusBottom)
            ShowBottom(instant, isNews: wasAtBottom && ChatMsgs.LastOrDefault().UId != newestBefore);
        isForceBottom = true;
        return ZelqResult.Success;
    }

    /// <summary>Between two accounts the team is still that of the first.</summary>
    bool CanShowChat() =>
        IsActiveAndEnabled && TrovaneHelper.IsInitFinished && TrovaneHelper.CurrentState != LoginState.DuplicateLogin
            && Service.IsConnected && Service.HasTeam() && Service.TeamData.Members is not null;

    bool IsShowingBottom() => tableView.GetListItem(ChatMsgs.Count - 1) != null;

    void ShowBottom(bool instant, bool isNews)
    {
        if (ChatMsgs.Count == 0)
            return;
        // The table is moved first, since the last row may only come into being through that. If
        // it still has no row, the pop-in is left out.
        tableView.FocusItem(ChatMsgs.Count - 1, posRate: 1, instant ? 0 : ScrollSeconds);
        if (isNews)
            tableView.GetListItem(ChatMsgs.Count - 1).Live()?.Get<TeamChatListItem>()!.PopIn();
    }

    void TeamDBControllerOnMyChatValueChangedCallback(List<ChatMessage> chats)
    {
        // An empty list is being filled for the first time and so goes to its foot. Later changes
        // follow the foot only if it was in view.
        UpdateChatAsync(ChatMsgs.Count == 0, isForceBottom).Forget();
        CheckCollectionReceives();
    }

    void OnRewardReceived(bool success, string chatId, string message)
    {
        // A failure is told to the player, but the loop still runs, as the service may know of
        // other gifts taken meanwhile. The matches are copied with ToList because Replace writes
        // to ChatMsgs, which would break off an enumeration of it.
        if (!success)
            Toast(message);

        // Of several quick answers only the last comes here, so every gift is looked at.
        foreach (var gift in ChatMsgs.Where(chat => chat.CanReceiveReward).ToList())
            if (success && gift.UId == chatId || Service.ChatDict.TryGetValue(gift.UId, out var known) && !known.CanReceiveReward)
                Replace(gift with { CanReceiveReward = false });
    }

    void OnTransferGiftRequested(bool success, string message, ChatLogData? chatLog)
    {
        if (!success)
            Toast(message);
        // Request data can come with a failed transfer too, and the counts are then brought up to
        // date all the same.
        if (chatLog?.requestData is not { } request)
            return;

        // The service's copy is changed first, so that a later rebuild from Service.Chats starts
        // from the new counts. The shown copy follows only if the message is in the list; Find
        // gives a message with a null UId when it is not.
        Service.ChangeMessage(chatLog._id, chat => WithRequestData(chat, request));
        if (ChatMsgs.Find(chat => chat.UId == chatLog._id) is not { UId: not null } shown)
            return;
        var changed = WithRequestData(shown, request);
        // If the banner still belongs in the list, its row is updated in place. Otherwise the list
        // is rebuilt, which filters the message out.
        if (CollectionShare.ShouldShowRequestBanner(changed))
            Replace(changed);
        else
            UpdateChatAsync(forceFocusBottom: false, instant: false).Forget();
    }

    static ChatMessage WithRequestData(ChatMessage chat, RequestGiftData request) =>
        chat with { goalCount = request.goalCount, currentCount = request.currentCount, contributors = request.contributors };

    /// <summary>In the list and in its row.</summary>
    void Replace(ChatMessage changed)
    {
        // The message must be in ChatMsgs, as FindIndex would otherwise give -1 and the indexer
        // would throw; both callers take it from there. A message scrolled out of view may have no
        // row. Then only the list changes, and the row reads the new data when it is next created.
        ChatMsgs[ChatMsgs.FindIndex(chat => chat.UId == changed.UId)] = changed;
        tableView.Content!.AllInChildren<TeamChatListItem>().Find(row => row.GetChatUId() == changed.UId).Live()?.SetData(changed);
    }

    void OnCollectionSaved() => UpdateChatAsync(forceFocusBottom: false, instant: false).Forget();

    void OnTeamBattleTitlesUpdated()
    {
        TeamBattleTitleHelper.EnsureLoadedAsync(Service.MyData.TeamId).Forget();
        tableView.RefreshAll();
    }

    /// <summary>
    /// The messages stay the same and only their rows are drawn again, so ChatMsgs is not
    /// recalculated.
    /// </summary>
    void OnMyProfileChanged() => tableView.RefreshAll();

    static void CheckCollectionReceives()
    {
        // Only the lobby can show these, so in any other scene the call does nothing.
        if (Scene.CurrentScene() is LevelSceneHandler lobby)
            lobby.ShowCollectionReceivesOnTeamTab().Forget();
    }
}
