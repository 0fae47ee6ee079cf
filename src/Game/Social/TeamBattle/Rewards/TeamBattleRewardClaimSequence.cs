/*
 * Claims battle rewards from the server, pays them into the wallet and shows them. ClaimAsync
 * handles one origin, and RunPendingAsync handles all that are left, then completes the event and
 * shows the popups last. Both go through ConfirmAndGrantAsync, which notes the claim before it
 * asks the server and pays through Grant only after a yes. Its answer has three meanings that
 * callers must keep apart: a filled list, an empty list and null.
 */
using GameReward = Orbolo.RewardInfo;

namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>Claims the two rewards of an ended battle: the server agrees, the wallet gets them, a popup shows them.</summary>
[SkipExecTimeCheck]
public static partial class TeamBattleRewardClaimSequence
{
    const string Log = "TeamBattleRewardClaimSequence :: ";

    /// <summary>
    /// Set and cleared by RunPendingAsync alone, so it says nothing about a ClaimAsync under way.
    /// </summary>
    static bool running;

    /// <summary>What was left is being claimed behind the closed popup.</summary>
    public static bool IsRunning => running;

    static TeamBattleEventDataHandler Handler => TeamBattleHelper.EventDataHandler;
    static TeamBattleEventData Data => TeamBattleHelper.EventData;

    /// <summary>True when the rewards of this origin are the player's now, or were before.</summary>
    public static async Task<bool> ClaimAsync(
        RewardFrom from, List<RewardInfo>? receivableRewards, Anchors? anchors, CancellationToken cancellationToken)
    {
        // Read before the first await, so that the popup keeps the theme with which the claim
        // began.
        var theme = TeamBattleHelper.CurrentTheme;
        // Null means failure. An empty list counts as success, and PlayRewardPopupAsync then shows
        // nothing.
        if (await ConfirmAndGrantAsync(from, receivableRewards, cancellationToken) is not { } granted)
            return false;
        await PlayRewardPopupAsync(granted, anchors, theme, cancellationToken);
        return true;
    }

    /// <summary>Claims all that is left, completes the battle, and then shows in the lobby what was granted.</summary>
    public static async Task RunPendingAsync(Anchors? anchors = null)
    {
        var receivable = Data.GetMyReceivableRewards();
        // No await lies between this test and the setting of the flag, so a call that comes during
        // a run returns at once.
        if (running || !TeamBattleFsm.IsEnded(TeamBattleHelper.State) || receivable.Count == 0 || !Data.CanParticipate
            || TeamBattleApi.Offline)
            return;
        running = true;
        try
        {
            var theme = TeamBattleHelper.CurrentTheme;
            // Filled by ClaimEachAsync as it goes, so rewards granted before a failure are still
            // shown. The filter below is lazy and looks at the scene anew before each popup.
            List<List<RewardInfo>> granted = [];
            // The event is completed only when each origin went through. If the team claim
            // succeeds and the contribution fails, it stays open.
            if (await ClaimEachAsync(receivable, granted))
                await CompleteWithRetryAsync(default);
            // The player may have gone on meanwhile.
            foreach (var rewards in granted.Where(static _ => Scene.IsInLevelScene && !Scene.IsChanging))
                await PlayRewardPopupAsync(rewards, anchors, theme, default);
        }
        finally
        {
            running = false;
        }
    }

    public static async Task<int> CompleteEventAsync(CancellationToken cancellationToken = default)
    {
        ZelqLogger.Log(Log + "CompleteEventAsync :: Start !!");
        return await Handler.CompleteEventAsync(cancellationToken) ? ZelqConstants.Success : ZelqConstants.Fail;
    }

    /// <summary>
    /// The second try runs only after the first has failed, and the warning comes only after both.
    /// Callers aren't told of the failure.
    /// </summary>
    internal static async Task CompleteWithRetryAsync(CancellationToken cancellationToken)
    {
        if (await CompleteEventAsync(cancellationToken) != ZelqConstants.Success
            && await CompleteEventAsync(cancellationToken) != ZelqConstants.Success)
            ZelqLogger.LogWarning(Log + "the completion failed, the event stays unclaimed until the next entry");
    }

    /// <summary>False at the first claim that fails.</summary>
    static async Task<bool> ClaimEachAsync(List<RewardInfo> receivable, List<List<RewardInfo>> granted)
    {
        // Distinct keeps the order of first appearance: Team, Team, Contribution makes two claims,
        // the team's first. They run one after the other.
        foreach (var from in receivable.Select(static reward => reward.from).Distinct())
        {
            if (await ConfirmAndGrantAsync(from, receivable, default) is not { } rewards)
                return false;
            granted.Add(rewards);
        }
        return true;
    }

    /// <summary>What was granted: nothing when another device has it, null when the claim failed.</summary>
    static async Task<List<RewardInfo>?> ConfirmAndGrantAsync(
        RewardFrom from, List<RewardInfo>? receivableRewards, CancellationToken cancellationToken)
    {
        ZelqLogger.Log($"TeamBattleRewardClaimSequence :: ConfirmAndGrantAsync :: Start !! from:{from}");
        // A null list, or one without this origin, counts as a failed claim.
        if (receivableRewards?.FindAll(reward => reward.from == from) is not { Count: > 0 } rewardList)
            return null;
        var isOwn = from == RewardFrom.Contribution;
        if (isOwn && Data.ContributionRewardClaimed)
        {
            ZelqLogger.LogWarning(Log + "the server has recorded the contribution reward already, it isn't asked for again");
            return [];
        }

        var claim = new NotedClaim(Data.EventId, from, rewardList, TeamBattleHelper.ThemeLogEventName);
        // Looked up before the note is opened, or this try's own note could pass for an earlier
        // one.
        var isRepeated = Unanswered.Exists(open => open.Id == claim.Id);
        // True is a yes, false a refusal, and null leaves the outcome unknown. It starts as true
        // for the branch that grants without asking.
        bool? isAccepted = true;
        using (OpenClaims.Open(ClaimKind, claim.Id, claim))
        {
            if (isOwn && Data.ContributionRewardMissingOnServer)
                ZelqLogger.LogWarning($"{Log}the server has no contribution entry in {claim.EventId}, the reward is granted locally");
            else
                isAccepted = await (isOwn
                    ? ConfirmContributionRewardAsync(cancellationToken)
                    : ConfirmTeamRewardAsync(rewardList, cancellationToken));
        }
        if (isAccepted == true)
        {
            // Grant pays only if it is the one to settle the note, so a claim that was settled
            // elsewhere isn't paid twice.
            Handler.MarkRewardClaimed(from);
            Grant(claim);
            return rewardList;
        }

        // A first try is refused for what another device has taken; a later one also for what the first has taken.
        var isOpen = isAccepted is null || isRepeated;
        if (!isOpen)
            OpenClaims.Settle(ClaimKind, claim.Id);
        // Null when the server doesn't show the claim as taken. If it does, a refused first try
        // gives an empty list, since the reward went elsewhere. An unknown or repeated try gives
        // the rewards to show without paying them here: its note stays open for Settle.
        return !await IsAlreadyClaimedOnServerAsync(from, cancellationToken) ? null : isOpen ? rewardList : [];
    }

    static Task<bool?> ConfirmTeamRewardAsync(List<RewardInfo> rewardList, CancellationToken cancellationToken)
    {
        // The first line with a server payload speaks for the whole list. Failing that, the lines
        // are joined with '|', leaving out collection packs.
        var reward = rewardList.Find(static line => !string.IsNullOrEmpty(line.serverPayload))?.serverPayload
            ?? string.Join('|', rewardList.Where(static line => !CollectionPackItem.IsPack(line.rewardId)));
        return Handler.ConfirmTeamRewardAsync(reward, cancellationToken);
    }

    /// <summary>
    /// Without the player's entry there is no rank to send, so nothing is asked. The false counts
    /// as a refusal, which settles the note of a first try.
    /// </summary>
    static async Task<bool?> ConfirmContributionRewardAsync(CancellationToken cancellationToken)
    {
        if (Data.MyInfo is { } me)
            return await Handler.ConfirmContributionRewardAsync(me.rank, cancellationToken);
        ZelqLogger.LogWarning(Log + "the contribution claim is put off: the player's entry is missing");
        return false;
    }

    /// <summary>
    /// True only when a fresh update no longer lists the origin as receivable. A failed update
    /// proves nothing and gives false.
    /// </summary>
    static async Task<bool> IsAlreadyClaimedOnServerAsync(RewardFrom from, CancellationToken cancellationToken)
    {
        if (!await Handler.UpdateAsync(cancellationToken) || Data.GetMyReceivableRewards().Exists(reward => reward.from == from))
            return false;
        ZelqLogger.LogWarning($"{Log}the {from} claim was refused but is recorded already, going on without a grant");
        return true;
    }

    static void GiveRewards(List<RewardInfo> rewards, string where, string logWhere)
    {
        GameReward[] granted = [.. rewards.Select(static reward => reward.ToGlobalReward())];
        // The journal is written before the wallet is touched and cleared only after success, so
        // that RecoverIfPending can pay what an interruption or an error left out.
        TeamBattleRewardGrantJournal.Write(granted, where);
        if (RewardManager.GiveRewardsEarn(where, logWhere, granted).HasError())
            ZelqLogger.LogError($"{Log}GiveRewards : the grant of {where} failed, and the server has recorded the claim already");
        else
            TeamBattleRewardGrantJournal.Clear();
    }
}
