/*
 * Lays out rewards as a row of pooled cells and sends them off on a claim. OnWillEnter checks and
 * stores the rewards, and OnDidEnter starts ShowRewardsAsync, which fills displayDrawers and then
 * offers the button. ClaimAsync flies those same cells, hands them back to the pool and empties
 * the list.
 */
namespace Orbolo.TidyMart;

/// <summary>
/// Shows rewards that are paid already in a row, and flies them home when they are claimed. No flow opens it: the final
/// reward comes in a gift box.
/// </summary>
public class TidyMartRewardPopup : RewardClaimPopup
{
    const float RewardDisplayScale = 2, RewardFlyScale = 1.3f, RewardPopDuration = .4f;

    [Bound] internal RectTransform rewardObjRoot = null!;
    [Bound] internal RewardTitle rewardTitle = null!;

    readonly List<RewardDrawer> displayDrawers = [];

    IReadOnlyList<RewardInfo> rewards = [];

    /// <param name="initCoinAmount">The coins before the grant; negative for what the wallet holds.</param>
    public sealed record Param(IReadOnlyList<RewardInfo>? rewards, int initCoinAmount);

    public override ZelqResult OnWillEnter(object? param)
    {
        // Comes before the base call, so a missing or empty list is refused before anything is set
        // up.
        if (param is not Param { rewards: [_, ..] given, initCoinAmount: var initCoinAmount })
            return Refuse(ZelqResult.Failure);
        base.OnWillEnter(param);
        // From here on the resolved list counts, for the row as well as for the coin bar.
        rewards = CollectionRewardGate.Resolve(given);
        rewardTitle.Init("Grand Prize");
        OfferClaim(false);
        HideCoins(initCoinAmount);
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        ShowRewardsAsync().Forget();
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    protected override async Task ClaimAsync()
    {
        OfferClaim(false);
        // The bar appears only if there are coins among the rewards.
        coinStatusBarHandler.gameObject.SetActive(HasCoin(rewards));
        // Brings the cells from size 2 down to 1.3 before they leave.
        displayDrawers.ForEach(cell => cell.Scaled(RewardFlyScale));
        await FlyAsync(displayDrawers);
        // Cells that were destroyed during the flight are skipped.
        foreach (var cell in displayDrawers.Where(cell => cell != null))
        {
            // Ends running tweens first, so none goes on moving a cell that the pool has lent out
            // again.
            Tweens.Complete(cell.transform);
            PoolWrapper.Abandon(cell.gameObject);
        }
        displayDrawers.Clear();
    }

    [Template(nameof(TidyMartRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<TidyMartRewardPopup>((popup, root) =>
    {
        root.RewardLight(0);
        popup.rewardTitle = root.RewardTitle().At(0, 400);
        popup.rewardObjRoot = root.Rect("Rewards", 0, 0);
        popup.BuildClaim(root);
    });

    void OfferClaim(bool isOffered)
    {
        btnClaim.gameObject.SetActive(isOffered);
        rewardTitle.descText!.gameObject.SetActive(isOffered);
    }

    [SkipExecTimeCheck]
    async Task ShowRewardsAsync()
    {
        using var held = new ScreenMultiLock();
        // Places are worked out for the full count, so a reward for which the pool has no cell
        // leaves a gap while the others keep their places.
        foreach (var (reward, x) in rewards.Zip(TokenBoardPopup.GetSpreadPositions(rewards.Count)))
        {
            if (PoolWrapper.GetItem<RewardDrawer>(RewardDrawer.PoolName, rewardObjRoot).Data.Live() is not { } cell)
                continue;
            cell.DrawNewReward(reward, true);
            // The places are those of cells in their own size.
            cell.transform.LocalPosition = new(x * RewardDisplayScale, 0, 0);
            cell.SetActiveGainParticle(true);
            // Not awaited, so the cells pop up together; the single wait below lasts just as long
            // and covers them all.
            _ = Tween.Scale(cell.transform, 0, RewardDisplayScale, RewardPopDuration).Ease(Ease.OutBack);
            displayDrawers.Add(cell);
        }
        SoundWrapper.Play(TidyMartPopup.StageClearSound);
        await Wait.Seconds(RewardPopDuration, Alive);
        OfferClaim(true);
    }
}
