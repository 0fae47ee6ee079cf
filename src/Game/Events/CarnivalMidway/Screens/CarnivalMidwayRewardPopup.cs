/*
 * Runs in two steps: on entry the reward pops up and the claim button appears, and on the claim
 * the coins fly into the bar. The bar starts from the balance without this reward and counts up to
 * the true one, so no money changes hands here. After the flight the popup closes itself and then
 * calls onClaimComplete.
 */
namespace Orbolo.CarnivalMidway;

/// <summary>Shows a stage's coins, which are paid already, and flies them into its bar.</summary>
public class CarnivalMidwayRewardPopup : BasePopupHandler
{
    public class Param
    {
        public int stageIndex, coinAmount;
        public Action? onClaimComplete;
    }

    [Bound] internal CoinStatusBarHandler coinStatusBarHandler = null!;
    [Bound] internal RewardAnimator rewardAnimator = null!;
    [Bound] internal GameObject btnClaim = null!, plate = null!;
    [Bound] internal RewardDrawer _rewardDrawer = null!;
    [Bound] internal RewardTitle rewardTitle = null!;

    Param _param = new();
    bool _claimed;

    /// <summary>
    /// Taps outside and the escape key are both turned off, which leaves the claim button as the
    /// player's way on and keeps onClaimComplete from being skipped.
    /// </summary>
    public override bool HandleClickOutside => false;

    public override bool HandleEscapeKey => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (DebugWrapper.CheckAssert(param is Param, static () => "CarnivalMidwayRewardPopup: Param is null"))
            return Scene.CloseByNamePopup(nameof(CarnivalMidwayRewardPopup));
        _param = (Param)param!;
        rewardTitle.Init();
        // The wallet already holds the reward, so it is taken off for display: with 500 in the
        // wallet and a reward of 100, the bar starts at 400.
        coinStatusBarHandler.SetCoinText(Wallet.GetItemCount("coin") - _param.coinAmount);
        _rewardDrawer.DrawNewReward(RewardInfo.Coin(_param.coinAmount), glow: true);
        // ShowRewardAsync grows it from zero, so it must be hidden before the popup is seen.
        _rewardDrawer.transform.LocalScale = Vector3.Zero;
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        ShowRewardAsync().Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        rewardAnimator.ResetSpeed();
        return base.OnWillLeave();
    }

    [Template(nameof(CarnivalMidwayRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<CarnivalMidwayRewardPopup>((popup, root) =>
    {
        root.RewardLight(0);
        popup.rewardTitle = root.RewardTitle().At(0, 340);
        popup.plate = root.RewardPlate().Scaled(1.5f).gameObject;
        popup._rewardDrawer = root.Rect("Reward").Scaled(1.6f).RewardCell();
        popup.btnClaim = root.ClaimButton().At(0, -380).OnClick(popup.OnClickClaim).Off().gameObject;
        popup.coinStatusBarHandler = root.CoinCounter().OverPageCoins().Off();
        popup.rewardAnimator = root.RewardFlight();
    });

    /// <summary>
    /// The lock lasts until the method ends, so it is released after the claim button appears,
    /// about .65 s in.
    /// </summary>
    [NonTryCatchable]
    async Task ShowRewardAsync()
    {
        using var _ = new ScreenMultiLock();
        await Tween.Scale(_rewardDrawer.transform, 1, .35f).Ease(Ease.OutBack).Await(Alive);
        await Wait.Seconds(.3f, Alive);
        btnClaim.SetActive(true);
    }

    void OnClickClaim()
    {
        if (!_claimed)
            GainAnimationAsync().Forget();
    }

    [NonTryCatchable]
    async Task GainAnimationAsync()
    {
        // Set before the first await, so a second tap cannot start another flight or call
        // onClaimComplete twice.
        _claimed = true;
        plate.SetActive(false);
        btnClaim.SetActive(false);
        var bar = coinStatusBarHandler;
        bar.gameObject.SetActive(true);
        // The callback makes the bar count up to the full wallet balance.
        await rewardAnimator.PlayAnimationAsync(
            new([_rewardDrawer], null, bar.GetIconTransform(), null, bar, () => bar.AnimateText(Wallet.GetItemCount("coin")),
                stayInterval: 0, useGlow: true));
        // Closed before the callback runs, so whatever the callback opens does not meet this
        // popup.
        Scene.CloseByNamePopup(nameof(CarnivalMidwayRewardPopup));
        _param.onClaimComplete?.Invoke();
    }
}
