/*
 * Shows the outcome of a finished round and hands out its prize. SetFinalReward draws the rank
 * message, the button label and the box animation. ClaimAsync later takes the pending result from
 * the manager, shows the rewards if there are some, and then opens the transition popup with the
 * claimed rank, whose answer becomes its own.
 */
namespace Orbolo;

// After the end: the final rank, and the claim that leads on to the next round.
public partial class BlastMineMainPopup
{
    public static RewardChestBase.EventType GetChestEventType(int rank) =>
        rank == 1 ? RewardChestBase.EventType.BlastMineRewardsChest : RewardChestBase.EventType.BlastMineRewardsSingle;

    public static void SetTitleDecoStage(GameObject deco, int stage)
    {
        if (deco.transform.AllInChildren<Label>(includeInactive: true).Find(text => text.gameObject.Name == "Stage").Live() is { } label)
            BlastMineLook.WriteStage(label, stage);
    }

    /// <summary>Answers what the transition closed with. A round of an earlier day has none.</summary>
    [NonTryCatchable]
    protected override async Task<object?> ClaimAsync()
    {
        // Stage and day are read before ClaimPendingResult because they describe the pending
        // claim, which that call settles.
        var stage = Manager.PendingClaimStage;
        var skipTransition = Manager.IsPendingClaimFromPreviousDay;
        var rank = Manager.ClaimPendingResult(out var granted).FinalRank;
        if (granted.Count > 0)
            await ShowRewardsAsync(granted, stage, rank);
        // The page can be destroyed while the rewards are on screen, so it is checked again after
        // the await. A rank below 1 has nothing to lead on to.
        if (this == null || skipTransition || rank < 1)
            return null;
        gameObject.SetActive(false);
        return await Scene.ShowAsync(nameof(BlastMineTransitionPopup), rank);
    }

    void SetFinalReward()
    {
        var rank = isConnected ? Manager.GetMyRank() : 0;
        RtlTextHelper.SetText(descText, rank >= 1 ? BlastMineTexts.GetResultMessage(rank) : "");
        // The label alone depends on the rank, and both run OnClickContinue. Offline the rank is
        // 0, which gives an empty message and "Continue".
        SetActionButton(rank is >= 1 and <= BlastMineSeasonStatus.RewardRankLimit ? "Claim" : "Continue", OnClickContinue);
        SetBoxAnimationByRank(rank);
    }

    void SetBoxAnimationByRank(int rank)
    {
        if (rank == 1)
            box.Get<Animator>()!.Play("wait");
    }

    [NonTryCatchable]
    Task ShowRewardsAsync(List<RewardInfo> granted, int stage, int rank)
    {
        Manager.LoadAtlas();
        var rewards = EventRewardChestPreview.ResolveRewards(granted);
        var title = RewardChestNewPopup.TitleSpec.Rank(BlastMineLook.RewardTitleDecoName, rank, deco => SetTitleDecoStage(deco, stage));
        // Rank 1 opens a chest. Another rank lets its prize fly out of the player's row, or shows
        // no body if that row has no single prize cell.
        var cell = rank == 1 ? null : tableView.FindMyRewardCell();
        var body = rank == 1
            ? RewardChestNewPopup.Body.Chest
            : cell != null ? RewardChestNewPopup.Body.FlyIn : RewardChestNewPopup.Body.None;
        return Scene.ShowAsync(nameof(RewardChestNewPopup), new RewardChestNewPopup.Param(
            rewards, title, body, GetChestEventType(rank), stage, useConfetti: true,
            flyFrom: cell == null ? null : RewardChestNewPopup.FlySource.AllFrom(rewards, cell.transform, useScale: true),
            onFlyStart: () => cell.Live()?.gameObject.SetActive(false)));
    }
}
