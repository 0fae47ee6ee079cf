/*
 * Settles a finished round when the player leaves the ranking. Close, Play and Escape meet in
 * Leave, which either closes at once or starts CloseProcessInternal. That confirms the result,
 * stores the settlement, and then pays through ClaimProcess or closes through CloseSettled. The
 * flags isClicked and isGetReward keep a second click from settling twice, and the data comes from
 * rushData, which OnWillEnter must have set.
 */
namespace ZelqPlatform.VantrelRush.Template;

// After the round, Close and Play confirm the result first, and pay what the podium has won.
partial class SeasonalRushProgressPopup
{
    const string RewardPlace = "event_seasonal_rush";

    /// <summary>
    /// isClicked makes Leave ignore clicks from the start of settling until ClaimProcess or
    /// OnWillLeave resets it. isGetReward tells Leave that the claim is done and that closing is
    /// all that remains.
    /// </summary>
    bool isClicked, isGetReward;

    static ReturnValue AfterRound => VantrelRushHelper.IsFinalRound ? ReturnValue.End : ReturnValue.Normal;

    string? GroupId => rushData.leaderboardData?.groupId;

    public override void OnClickEscape()
    {
        if (CanEscape())
            ClosePopup();
    }

    // For developers: the steps of the popup, each by itself.
    public void TestForceTutorialPopup() => ShowForceTutorialPopup(CancellationToken.None).Forget();

    public void TestClaim() => ClaimProcess();

    public void TestCloseProcessInternal() => CloseProcessInternal().Forget();

    void ClosePopup() => Leave(ReturnValue.Normal);

    void OnClickPlayButton() => Leave(ReturnValue.PressedPlay);

    /// <summary>
    /// The order of the cases matters. After a claim the answer is AfterRound; offline or during
    /// the round the popup closes without settling. The wish is passed on just while the round
    /// runs: Play pressed offline after the end answers Normal, not PressedPlay. If the connection
    /// was lost since opening, Close shows an alert and stays open, while Play goes on to settling.
    /// </summary>
    void Leave(ReturnValue wish)
    {
        if (isClicked)
            return;
        HapticHelper.TryPlayHaptic(HapticType.Light);
        if (isGetReward)
            CloseWith(AfterRound);
        else if (isNoConnect || IsRunning)
            CloseWith(IsRunning ? wish : ReturnValue.Normal);
        else if (wish == ReturnValue.Normal && !Reachability.IsOnline)
            Scene.ShowPopup("AlertPopup", AlertPopupHandler.ALERT_TYPE.INTERNET);
        else
            CloseProcessInternal().Forget();
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> CloseProcessInternal()
    {
        isClicked = true;
        var ranking = rushData.rankingDocument;
        // Confirming now would settle the round although ClaimProcess, lacking the reward table,
        // would skip the prize. The player is sent away unsettled instead and can try again later.
        if (IsOnPodium && TrovaneHelper.IsServiceUnavailable && ranking?.rewardInfo is null)
        {
            ZelqLogger.Log("SeasonalRushProgressPopup :: 순위 보상 정보(rankingDocument.rewardInfo)가 없어 정산 보류");
            return await GiveUpAsync();
        }

        // Noted before Confirm is sent, with the same key, group and place that ClaimProcess gives
        // to Pay, so that the debt is on record if the app stops between the two.
        if (IsOnPodium && VantrelRushHelper.DidConfirmSeason == 0 && ranking?.rewardInfo is { } table)
            OwedPrizes.Note(
                VantrelRushHelper.RushKeyString, GroupId, RewardPlace, VantrelCommon.ToRewards(VantrelCommon.RowOf(table, MyData.rank)));
        bool isConfirmed;
        using (new ScreenMultiLock())
            isConfirmed = await VantrelRushHelper.Confirm();
        if (!isConfirmed)
            return await GiveUpAsync();

        // The using declaration lasts to the end of the method, so the payout or the close below
        // falls within it too.
        using var oneStep = Preferences.Together();
        // Taken before MarkSettled, so that it describes the state before this settlement. On a
        // podium place, 1 leads to CloseSettled without a second payout, and any other value to
        // ClaimProcess.
        var wasPaid = VantrelRushHelper.DidConfirmSeason == 1;
        VantrelRushHelper.MarkSettled(MyData);
        EndRound(ranking);
        VantrelRushHelper.PrevRanking = MyData.rank;
        VantrelRushHelper.SavePrevDataForJoinLog();
        VantrelRushHelper.SendEndLog(ranking, MyData);
        VantrelRushHelper.SetShowStartPopup = 0;
        if (IsOnPodium && !wasPaid)
            ClaimProcess();
        else
            CloseSettled();
        return ZelqResult.Success;
    }

    /// <summary>Nothing is stored, so the next opening settles again.</summary>
    [SkipExecTimeCheck]
    static async Task<ZelqResult> GiveUpAsync()
    {
        await ServerUnavailableNotice.ShowRequestFailedAsync();
        CloseWith(ReturnValue.Normal);
        return ZelqResult.Failure;
    }

    static ZelqResult EndRound(RankingDocument? rankingDocument) => VantrelRushHelper.SetNextRoundWaitTimer(rankingDocument);

    ZelqResult ClaimProcess()
    {
        // Both the ranking and its reward table are needed. Without them the popup closes as
        // settled and no prize is paid.
        if (rushData.rankingDocument is not { rewardInfo: { } table } ranking)
        {
            ZelqLogger.Log("SeasonalRushProgressPopup :: ClaimProcess : no rankingDocument. skip rank reward.");
            CloseSettled();
            return ZelqResult.Failure;
        }

        var rank = MyData.rank;
        DebugWrapper.CheckAssert(table.Count > 0, () => $"{rank} rankingDocument.rewardInfo is null");
        var rewards = VantrelCommon.ToRewards(VantrelCommon.RowOf(table, rank));
        // CheckAssert returns true on failure, so this block runs when there are rewards. With an
        // empty row nothing is paid or shown; the popup stays, and the next click closes it.
        if (!DebugWrapper.CheckAssert(rewards.Count > 0, () => $"{rank} reward data is null"))
        {
            // Paid before the reward popup opens, so the payout does not depend on the player
            // finishing the show.
            OwedPrizes.Pay(VantrelRushHelper.RushKeyString, GroupId, RewardPlace, rewards);
            VantrelRushHelper.SendClaimRewardLog(null, ranking, MyData);
            ShowRewards(EventRewardChestPreview.ResolveRewards(rewards), rank);
        }
        BadgeWrapper.TryRemoveAndUpdate(VantrelRushHelper.EventFinishBadgePath);
        // Unlocks the buttons again; isGetReward makes the next Leave close without settling.
        isClicked = false;
        isGetReward = true;
        return ZelqResult.Success;
    }

    void ShowRewards(List<RewardInfo> shown, int rank)
    {
        // A cell is sought for a single reward alone, since just one picture can fly from the
        // podium.
        var cell = shown.Count == 1 ? podiumHandler.FindSingleRewardCell(rank).Live() : null;
        var round = curRoundNum.ToString();
        var title = RewardChestNewPopup.TitleSpec.Rank(
            "SeasonalRushTitle", rank,
            banner => banner.GetInChildren<SeasonalRushRibbon>(includeInactive: true).Live()?.UpdateRoundNumber(round));
        // Several rewards at a chest rank open a chest, a single reward with a live cell flies in,
        // and the rest appear plainly, such as two rewards below the chest ranks.
        var body = shown.Count > 1 && rank is >= 1 and <= Contests.ChestRanks ? RewardChestNewPopup.Body.Chest
            : cell != null ? RewardChestNewPopup.Body.FlyIn
            : RewardChestNewPopup.Body.None;
        var param = new RewardChestNewPopup.Param(
            shown, title, body, RewardChestBase.EventType.SeasonalRushRankChest, rank, useConfetti: true,
            flyFrom: cell == null ? null : RewardChestNewPopup.FlySource.AllFrom(shown, cell, useScale: true),
            onFlyStart: () => cell.SetShown(false));
        // Settling ends when the reward popup closes, whatever its answer.
        Scene.ShowPopup(nameof(RewardChestNewPopup), param, static _ => CloseSettled());
    }

    static void CloseSettled()
    {
        BadgeWrapper.TryRemoveAndUpdate(VantrelRushHelper.EventFinishBadgePath);
        // AfterRound is read before RemoveCache runs, so the answer rests on the data of the round
        // just settled.
        CloseWith(AfterRound);
        VantrelRushHelper.RemoveCache();
    }
}
