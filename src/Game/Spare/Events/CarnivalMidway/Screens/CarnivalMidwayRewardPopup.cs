/*
 * Opens on coins that the wallet already holds and plays their arrival. OnWillEnter sets the bar
 * back by the prize and fills the reward cell, still unseen; OnDidEnter starts ShowRewardAsync,
 * which grows the cell and then turns the claim button on. ClaimAsync flies the cell, and
 * OnDidLeave tells the opener, provided isClaimed is set.
 */
namespace Orbolo.CarnivalMidway;

/// <summary>Shows a stage's coins, which are paid already, and flies them into its bar.</summary>
public class CarnivalMidwayRewardPopup : RewardClaimPopup
{
    public class Param
    {
        public int stageIndex, coinAmount;

        /// <summary>Called when the popup has left after its claim.</summary>
        public Action? onClaimComplete;
    }

    [Bound] internal GameObject plate = null!;
    [Bound] internal RewardDrawer _rewardDrawer = null!;
    [Bound] internal RewardTitle rewardTitle = null!;

    /// <summary>
    /// An empty Param from the start, so OnDidLeave finds no callback when OnWillEnter has refused
    /// its argument.
    /// </summary>
    Param _param = new();

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // CheckAssert gives true when its condition fails, so the cast below meets only a Param.
        if (DebugWrapper.CheckAssert(param is Param, static () => "CarnivalMidwayRewardPopup: Param is null"))
            return Scene.CloseByNamePopup(nameof(CarnivalMidwayRewardPopup));
        _param = (Param)param;
        rewardTitle.Init();
        // With 150 coins in the wallet and a prize of 50, the bar starts at 100.
        coinStatusBarHandler.SetCoinText(Wallet.GetItemCount("coin") - _param.coinAmount);
        _rewardDrawer.DrawNewReward(RewardInfo.Coin(_param.coinAmount), glow: true);
        _rewardDrawer.transform.LocalScale = Vector3.Zero;
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        ShowRewardAsync().Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidLeave()
    {
        var result = base.OnDidLeave();
        if (isClaimed)
            _param.onClaimComplete?.Invoke();
        return result;
    }

    [SkipExecTimeCheck]
    protected override async Task ClaimAsync()
    {
        plate.SetActive(false);
        btnClaim.Off();
        coinStatusBarHandler.gameObject.SetActive(true);
        await FlyAsync([_rewardDrawer]);
    }

    [Template(nameof(CarnivalMidwayRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<CarnivalMidwayRewardPopup>((popup, root) =>
    {
        root.RewardLight(0);
        popup.rewardTitle = root.RewardTitle().At(0, 340);
        popup.plate = root.RewardPlate().Scaled(1.5f).gameObject;
        popup._rewardDrawer = root.Rect("Reward").Scaled(1.6f).RewardCell();
        popup.BuildClaim(root);
        popup.btnClaim.At(0, -380).Off();
    });

    [NonTryCatchable]
    async Task ShowRewardAsync()
    {
        // Held to the end of the method, also when one of the waits is cancelled.
        using var _ = new ScreenMultiLock();
        await Tween.Scale(_rewardDrawer.transform, 1, .35f).Ease(Ease.OutBack).Await(Alive);
        await Wait.Seconds(.3f, Alive);
        btnClaim.gameObject.SetActive(true);
    }
}
