/*
 * Shows one list of granted rewards in the chest popup. PlayRewardPopupAsync gets a start point
 * from GetRewardPositionAsync and hands it to ShowRewardPopupAsync, which chooses title, body and
 * skin. The first reward's origin and rank stand for the whole list, so a list must not mix them.
 */
using Body = Orbolo.RewardChestNewPopup.Body;
using Skin = Orbolo.RewardChestBase.EventType;

namespace ZelqPlatform.ZoziDedude.Template;

partial class TeamBattleRewardClaimSequence
{
    /// <summary>Where on the screen the rewards fly from.</summary>
    public sealed record Anchors(Vector3 TeamRewardPosition, Func<CancellationToken, Task<Vector3>>? GetContributionRewardPositionAsync);

    static async Task PlayRewardPopupAsync(
        List<RewardInfo> rewards, Anchors? anchors, TeamBattleTheme theme, CancellationToken cancellationToken)
    {
        if (rewards.Count == 0)
            return;
        var start = await GetRewardPositionAsync(rewards[0].from, anchors, cancellationToken);
        await ShowRewardPopupAsync(rewards, start, theme, skipEntranceAnimation: anchors is null);
    }

    /// <summary>
    /// The contribution position is asked for only when it is needed, by a callback that may wait.
    /// Without anchors or a callback the answer is the zero vector.
    /// </summary>
    static Task<Vector3> GetRewardPositionAsync(RewardFrom from, Anchors? anchors, CancellationToken cancellationToken) =>
        from == RewardFrom.Team
            ? Task.FromResult(anchors?.TeamRewardPosition ?? default)
            : anchors?.GetContributionRewardPositionAsync?.Invoke(cancellationToken) ?? Task.FromResult(Vector3.Zero);

    static async Task ShowRewardPopupAsync(
        List<RewardInfo> rewards, Vector3 rewardPosition, TeamBattleTheme theme, bool skipEntranceAnimation)
    {
        var isTeams = rewards[0].from == RewardFrom.Team;
        var rank = rewards[0].rank;
        var shown = RewardInfo.Resolve(rewards);
        // A team reward of two items at rank 1 opens as a chest. With one item it flies in, or has
        // no body when the entrance is skipped or the position is nowhere.
        var body = isTeams && shown.Count >= 2 && rank is >= 1 and <= Contests.ChestRanks ? Body.Chest
            : skipEntranceAnimation || rewardPosition.IsNowhere() ? Body.None
            : Body.FlyIn;
        var param = new RewardChestNewPopup.Param(
            shown, isTeams ? TeamBattleHelper.TeamRankRewardTitle(theme, rank) : TeamBattleHelper.ContributionRewardTitle(theme, rank),
            body,
            theme == TeamBattleTheme.TeamCookoff ? Skin.TeamCookoffRankChest : Skin.TeamMatchRankChest, rank, useConfetti: true,
            flyFrom: shown.ConvertAll(reward => new RewardChestNewPopup.FlySource(reward.ItemId, rewardPosition)));

        await Scene.ShowAsync(nameof(RewardChestNewPopup), param);
    }
}
