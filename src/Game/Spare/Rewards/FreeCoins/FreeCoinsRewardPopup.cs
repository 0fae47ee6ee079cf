/*
 * Gives one reward as the popup opens and then plays it out. OnWillEnter grants and draws the
 * reward, OnDidEnter starts the delay that brings up the claim button, and the claim only runs the
 * flight and closes the popup. The button therefore gives nothing itself. Clicks outside and the
 * Escape key are turned off, which leaves the button as the player's way on.
 */
namespace Orbolo;

/// <summary>Grants the one reward that is its parameter, and shows it coming out of a gift box.</summary>
public class FreeCoinsRewardPopup : BasePopupHandler
{
    const float ClaimAfterSeconds = 1.3f;

    [Bound] internal RewardDrawerHolder drawerHolder = null!;
    [Bound] internal CustomButton btnClaim = null!;
    [Bound] internal RewardAnimator rewardAnimator = null!;
    [Bound] internal CoinStatusBarHandler coinBar = null!;
    [Bound] internal Label titleText = null!;
    [Bound] internal Animator chestAnimator = null!;
    [Bound] internal RewardTitle rewardTitle = null!;
    [Bound] internal GameObject rewardDesc = null!, plate = null!;

    RewardInfo? rwd;
    bool isProcessClaim, isExistCoin;

    public override bool HandleClickOutside => false;
    public override bool HandleEscapeKey => false;
    public override string? PopupSoundEnter => "";

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // A failed check closes the popup before anything has been granted.
        if (!Validator.ValidateSerializeFields(this))
            return Scene.CloseByNamePopup(nameof(FreeCoinsRewardPopup));
        btnClaim.gameObject.SetActive(false);
        rewardDesc.SetActive(false);
        rewardTitle.Init();
        titleText.Write("Reward");
        coinBar.gameObject.SetActive(false);

        // The parameter must be a RewardInfo. Another type throws here and null throws on the next
        // line, both ahead of the grant.
        rwd = (RewardInfo)param!;
        isExistCoin = rwd.ItemId == Common.ITEM_COIN;
        RewardManager.GiveRewards(TillowStatus.EARN_AD, "daily_freecoins", "attend", rwd);
        drawerHolder.DrawDrawers([rwd], glow: true, useNewDrawer: true);
        chestAnimator.SetTrigger("1");
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        SoundWrapper.Play("clear_gift");
        DelayOpenClaimButton().Forget();
        return ZelqResult.Success;
    }

    public void OnClickClaim()
    {
        // The flight takes time, and a second press during it would start another one. The flag is
        // not reset, so one popup is claimed once.
        if (isProcessClaim)
            return;
        isProcessClaim = true;
        coinBar.gameObject.SetActive(isExistCoin);
        coinBar.Refresh();
        ProcessClaim().Forget();
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> DelayOpenClaimButton()
    {
        await Wait.Seconds(ClaimAfterSeconds, Alive);
        btnClaim.gameObject.SetActive(true);
        rewardDesc.SetActive(true);
        // The plate is placed only after the wait, at the spot where the first cell stands by
        // then.
        plate.transform.Position = drawerHolder.GetDrawers()[0].transform.Position;
        plate.ShowPlate(.3f);
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> ProcessClaim()
    {
        plate.SetActive(false);
        // The clip would hold the cells in their places.
        chestAnimator.Enabled = false;
        // Only cells that are on show may fly; inactive ones are left out.
        var cells = drawerHolder.GetDrawers().FindAll(static cell => cell.gameObject.ActiveInHierarchy);
        await rewardAnimator.PlayAnimationAsync(new(
            cells, btnClaim.transform, coinBar.GetIconTransform(), profileEndTr: null, coinBar,
            endCallback: () => coinBar.Refresh(), stayInterval: 0, useGlow: true));
        // The popup may have been destroyed during the flight, and then there is nothing left to
        // close.
        return this != null ? Scene.CloseByNamePopup(nameof(FreeCoinsRewardPopup)) : ZelqResult.Success;
    }

    [Template(nameof(FreeCoinsRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<FreeCoinsRewardPopup>((popup, root) =>
    {
        root.RewardLight(0);
        popup.plate = root.RewardPlate().Off().gameObject;
        // The title comes before the two lines below, which take their label and description from
        // it.
        popup.rewardTitle = root.RewardTitle().At(0, 460);
        popup.titleText = popup.rewardTitle.titleText;
        popup.rewardDesc = popup.rewardTitle.descText!.gameObject;
        popup.btnClaim = root.ClaimButton().OnClick(popup.OnClickClaim);
        popup.coinBar = root.OfferCoins();
        var box = root.GiftBox();
        popup.chestAnimator = box.animator;
        popup.drawerHolder = box.drawerHolder!;
        popup.rewardAnimator = root.RewardFlight();
    });
}
