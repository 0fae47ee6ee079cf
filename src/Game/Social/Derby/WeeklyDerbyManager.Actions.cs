/*
 * Carries out what moves the player on in the derby: the start after a login, joining, scoring and
 * claiming. A cleared level goes into WeeklyDerbyScoreCache first, and from there through
 * FlushOfflineScoreAsync and UploadAsync to the service, so points outlast a failed upload. Both
 * ways into a week run through EnterSeasonAsync, which shares _refreshing with the refreshes,
 * while _flushing keeps uploads apart. Rewards are written down on the device before they are
 * paid, and InitAsync pays what an interrupted claim left behind.
 */
using ZelqPlatform.VantrelWeekly;
using static Orbolo.VantrelWeekly.WeeklyDerbyConstants;

namespace Orbolo.VantrelWeekly;

/// <param name="Rewards">What was granted; none after a failure.</param>
public readonly record struct ClaimResult(bool Success, List<RewardInfo>? Rewards);

// What changes the player's standing: joining, his points, and his reward.
partial class WeeklyDerbyManager
{
    /// <summary>Points are on their way.</summary>
    bool _flushing;

    /// <summary>After each login.</summary>
    [SkipExecTimeCheck]
    public async Task InitAsync()
    {
        // The account comes first: it clears what another account left, which RecoverPendingGrant
        // would otherwise pay to this one. That recovery stands before the checks below, so it
        // runs offline too.
        await FollowAccountAsync();
        RecoverPendingGrant();
        if (!IsUnlocked || !IsOnline)
            Fsm.Set(IsUnlocked ? WeeklyDerbyState.Offline : WeeklyDerbyState.Locked);
        if (!IsOnline || !IsNearUnlock)
            return;
        await RefreshAsync();
        // Needs the week that the refresh has fetched, as waiting points are looked up by its id.
        await FlushOfflineScoreAsync();
    }

    public Task<bool> JoinAsync() => EnterSeasonAsync("JoinAsync", mustBeAlive: false);

    /// <summary>From the result of a week into the next one.</summary>
    public Task<bool> AdvanceToNextSeasonAsync() => EnterSeasonAsync("Advance", mustBeAlive: true);

    /// <summary>A cleared level is one point, which waits on the device until the service has it.</summary>
    public ZelqResult ReportClear()
    {
        if (IsOnline && (Fsm.State == WeeklyDerbyState.Locked && IsNearUnlock || Fsm.State == WeeklyDerbyState.Offline))
            RefreshAsync().Forget();
        // An entry on the leaderboard is enough, so a clear still counts while the state is
        // Offline if the week held here has the player in it.
        if (Fsm.State != WeeklyDerbyState.Participating && !IsEffectivelyJoined)
            return ZelqResult.Success;
        WeeklyDerbyScoreCache.Add(CurrentId, 1);
        FlushOfflineScoreAsync().Forget();
        return ZelqResult.Success;
    }

    /// <summary>Goes on in the background until no point waits.</summary>
    [SkipExecTimeCheck]
    public async Task FlushOfflineScoreAsync()
    {
        if (CurrentId is not { } id || WeeklyDerbyScoreCache.Get(id) <= 0)
            return;
        // Asked for before the next check, so that points held up by a running upload or a missing
        // connection get a later try too.
        Retries.GoOnAsync(nameof(WeeklyDerbyManager), TryAgainAsync).Forget();
        if (_flushing || !IsOnline)
            return;

        Result result;
        // A second upload at the same time would send the same waiting points again. The finally
        // block must clear this, or FollowAccountAsync would wait for ever.
        _flushing = true;
        try
        {
            result = await UploadAsync(id);
        }
        finally
        {
            _flushing = false;
        }

        // An accepted upload counts as a group refresh too. An error that isn't about the
        // connection asks for a full refresh if the week is missing or over; other errors are
        // logged, and the points stay for the retry.
        if (!result.HasError())
        {
            MarkGroupFresh();
            WeeklyDerbyLogger.SendEventLog(EventInfoStatus.Progress, id, MyRankOf(Current), MyScoreOf(Current));
            OnRankingRefreshed?.Invoke();
        }
        else if (!IsConnectivityError(result.error) && NeedFullRefresh)
            RefreshStateAsync(forceFull: true).Forget();
        else
            LogRequestFailed("Flush", result);
    }

    async Task<bool> TryAgainAsync()
    {
        await FlushOfflineScoreAsync();
        return WeeklyDerbyScoreCache.Get(CurrentId) <= 0;
    }

    /// <summary>The state stays as it is, so that the screen can show what was won.</summary>
    [SkipExecTimeCheck]
    public async Task<ClaimResult> ClaimRewardsAsync()
    {
        var waiting = await VantrelWeeklyHelper.GetRewardsAsync();
        if (HasFailed("Claim GetRewards", waiting))
            return default;

        RecoverOwedPrize(waiting.data);
        var granted = new List<RewardInfo>();
        var rankingIds = new List<string>();
        foreach (var record in waiting.data?.rewardDataList ?? [])
        {
            if (record?.rankingId is not { Length: > 0 } id)
            {
                DebugWrapper.LogWarning($"WeeklyDerby.Claim malformed rewardData: rankingId empty (rewards={record?.reward?.Count})");
                continue;
            }
            rankingIds.Add(id);
            // Just the record of the last week gets the player's rank; the others pass 0, for
            // which RewardsOf adds no badge pack.
            if (record.reward is { Count: > 0 })
                granted.AddRange(RewardsOf(id == IdOf(Last) ? MyLastRank : 0, record.reward));
        }

        if (rankingIds.Count > 0)
        {
            var groupId = waiting.data!.rewardDataList!.First(record => record?.rankingId == rankingIds[0])!.groupId;
            // The debt is noted before the service is told to give the rewards up, so a claim cut
            // off in between leaves a trace for RecoverOwedPrize.
            OwedPrizes.Note(LiveOpsEventId, groupId, RewardWhere, granted);
            if (HasFailed("Claim Receive", await VantrelWeeklyHelper.ReceiveRewardsAsync(rankingIds)))
                return default;
            List<RewardInfo> unpaid;
            // One save moves the debt from OwedPrizes to the pending grant, so that it isn't left
            // in both or in neither. If Settle returns false, nothing is paid here, though the
            // caller still gets the full list.
            using (Preferences.Together())
            {
                unpaid = OwedPrizes.Settle(LiveOpsEventId, groupId) ? granted : [];
                WeeklyDerbyScoreCache.SetPendingGrant(WeeklyDerbyScoreCache.SerializeRewards(unpaid));
            }
            WeeklyDerbyLogger.SendClaimLog(IdOf(Last) ?? rankingIds[0], MyLastRank, MyScoreOf(Last));
            Grant(unpaid);
        }
        _hasReward = false;
        BadgeWrapper.TryRemoveAndUpdate(RewardBadgePath);
        return new(true, granted);
    }

    /// <summary>The service's items for a rank, with the badge pack that the rank may have.</summary>
    [FailureValue(Neutral.Empty)]
    public static List<RewardInfo> RewardsOf(int rank, IReadOnlyDictionary<string, int>? items) =>
        rank < 1
            ? VantrelCommon.ToRewards(items)
            : [.. LiveopsPackOverlay.Apply(LiveopsPackSource.WeeklyDerby, rank, VantrelCommon.ToRewards(items))];

    static void RecoverOwedPrize(VantrelWeeklyRankingResultData? waiting) =>
        OwedPrizes.Recover(LiveOpsEventId, (waiting?.rewardDataList ?? []).Select(static record => record?.groupId));

    /// <summary>
    /// The service adds whatever it is sent. After an upload without an answer, his score there tells whether it arrived.
    /// </summary>
    [NonTryCatchable]
    async Task<Result> UploadAsync(string id)
    {
        // Example: 3 points left when the score was 10. If the service now shows 13 or more, they
        // arrived and are taken off; if it shows 10, none are, and what waits is sent below. A
        // failed read keeps the mark for the next try.
        if (WeeklyDerbyScoreCache.GetUnanswered(id) is var (scoreBefore, points))
        {
            var read = await VantrelWeeklyHelper.UpdateGroupAsync(Current);
            if (read.HasError())
                return read;
            WeeklyDerbyScoreCache.Answer(id, MyScoreOf(Current) >= scoreBefore + points ? points : 0);
            if (WeeklyDerbyScoreCache.Get(id) == 0 || CurrentId != id)
                return read;
        }

        var pending = WeeklyDerbyScoreCache.Get(id);
        // Stored before sending, so that an upload without an answer can be checked next time; an
        // error leaves it in place. Points earned during the upload stay: 4 waiting less 3 sent
        // leaves 1.
        WeeklyDerbyScoreCache.SetUnanswered(id, MyScoreOf(Current), pending);
        var result = await VantrelWeeklyHelper.AddScoreAsync(Current, (uint)pending);
        if (!result.HasError())
            WeeklyDerbyScoreCache.Answer(id, pending);
        return result;
    }

    /// <summary>Nothing of the account before is shown, sent or paid.</summary>
    [SkipExecTimeCheck]
    async Task FollowAccountAsync()
    {
        if (!WeeklyDerbyScoreCache.HandOver(TrovaneHelper.UserId))
            return;
        // A request still running could write the old account's weeks or points back after the
        // clearing.
        while (_refreshing || _flushing)
            await TaskSelector.NextFrame();
        WeeklyDerbyScoreCache.ClearAll();
        Current = Last = null;
        _hasReward = _hasLastUnviewed = false;
    }

    static void RecoverPendingGrant()
    {
        if (WeeklyDerbyScoreCache.GetPendingGrant() is not { Length: > 0 } text)
            return;
        var rewards = WeeklyDerbyScoreCache.ParseRewards(text);
        if (rewards.Count > 0)
            DebugWrapper.LogWarning($"WeeklyDerby.RecoverPendingGrant: {rewards.Count} rewards re-granted");
        Grant(rewards);
    }

    /// <summary>The rewards and the end of their record are saved as one, or they could be paid twice.</summary>
    static void Grant(List<RewardInfo> rewards)
    {
        using var _ = Preferences.Together();
        if (rewards.Count > 0)
            RewardManager.GiveRewardsEarn(RewardWhere, RewardWhere, [.. rewards]);
        WeeklyDerbyScoreCache.ClearPendingGrant();
    }

    [SkipExecTimeCheck]
    async Task<bool> EnterSeasonAsync(string where, bool mustBeAlive)
    {
        if (!IsOnline)
        {
            Fsm.Set(WeeklyDerbyState.Offline);
            return false;
        }
        // Waits for its turn where RefreshStateAsync returns, so a join isn't lost to a refresh
        // that happens to run.
        while (_refreshing)
            await TaskSelector.NextFrame();
        _refreshing = true;
        try
        {
            var result = await VantrelWeeklyHelper.GetCurrentRankingAndGroupAsync(ProfileManager.Instance.GetOrCreateName());
            // A week that is over is refused when advancing, while JoinAsync takes it as it comes.
            if (result.HasError() || result.data is not { rankingData: { } ranking } week || mustBeAlive && !ranking.isAlive)
            {
                LogRequestFailed(where, result);
                if (IsConnectivityError(result.error))
                    Fsm.Set(WeeklyDerbyState.Offline);
                return false;
            }
            // Must come before Begin, which sets Last to null and with it the week to be closed.
            await CloseLastSeasonAsync(week);
            Begin(week);
            await FlushOfflineScoreAsync();
            OnRankingRefreshed?.Invoke();
            return true;
        }
        finally
        {
            _refreshing = false;
        }
    }

    static void LogJoinOnce(VantrelWeeklyRankingAndGroupData season)
    {
        if (IdOf(season) is { } id && !WeeklyDerbyScoreCache.IsJoinedSeason(id))
            WeeklyDerbyLogger.SendEventLog(EventInfoStatus.Join, id, MyRankOf(season), MyScoreOf(season));
    }

    void Begin(VantrelWeeklyRankingAndGroupData week)
    {
        Current = week;
        Last = null;
        _hasReward = false;
        _hasLastUnviewed = false;
        // Logged before the mark is stored, since LogJoinOnce stays silent for a week that is
        // already marked.
        LogJoinOnce(week);
        WeeklyDerbyScoreCache.SetJoinedSeason(CurrentId);
        BadgeWrapper.TryRemoveAndUpdate(RewardBadgePath);
        BadgeWrapper.TryRemoveAndUpdate(OpenBadgePath);
        Fsm.Set(WeeklyDerbyState.Participating);
    }
}
