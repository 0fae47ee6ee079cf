namespace ZelqPlatform.ZoziDedude.Template;

// The server hands a reward out once. The next rankings settle a claim whose answer was lost.
partial class TeamBattleRewardClaimSequence
{
    const string ClaimKind = "team_battle";

    /// <param name="EventName">The theme's, for the logs.</param>
    internal sealed record NotedClaim(string EventId, RewardFrom From, List<RewardInfo> Rewards, string EventName)
    {
        internal string Id => $"{EventId}_{From}";
    }

    internal static List<NotedClaim> Unanswered => [.. OpenClaims.Unanswered<NotedClaim>(ClaimKind).Values];

    /// <param name="claims">Those that were open before the rankings were asked for.</param>
    internal static void Settle(List<NotedClaim> claims)
    {
        foreach (var claim in claims.Where(static claim => claim.EventId == Data.EventId))
            if (claim.From == RewardFrom.Team ? Data.TeamRewardClaimed : Data.ContributionRewardClaimed)
                SorvanicHelper.AfterSync(() => Grant(claim)).Forget();
            else
                OpenClaims.Settle(ClaimKind, claim.Id);
    }

    /// <summary>Pays a claim that the server has booked, once.</summary>
    static void Grant(NotedClaim claim)
    {
        // One step on the disk, so that no kill finds a note beside a wallet that has the rewards.
        using (Preferences.Together())
        {
            if (!OpenClaims.Settle(ClaimKind, claim.Id))
                return;
            var place = TeamBattleHelper.LogWhereOf(claim.EventName);
            var isOwn = claim.From == RewardFrom.Contribution;
            if (isOwn)
                TeamBattleLocalContributionClaim.Mark(claim.EventId);
            GiveRewards(claim.Rewards, place + (isOwn ? "_contribution" : "_team"), place);
        }
        TeamBattleLogHelper.SendClaimLog(claim.EventId, claim.EventName);
    }
}
