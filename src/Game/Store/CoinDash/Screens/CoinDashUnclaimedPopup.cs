/*
 * Plays the handing over of coins in three stages. OnWillEnter fills in the title, the amount and
 * the old wallet count, OnDidEnter grows the stack and then reveals the text and the button, and a
 * claim runs the coin animation and closes the popup. No step here changes the wallet, so
 * PreCoinCount has to be the count from before the grant.
 */
namespace Orbolo;

/// <summary>Shows the coins that an ended cycle still owed. They are in the wallet already.</summary>
public class CoinDashUnclaimedPopup : BasePopupHandler
{
    /// <param name="PreCoinCount">What the wallet held before.</param>
    public sealed record Param(RewardInfo Reward, int PreCoinCount);

    [Bound] internal RewardTitle rewardTitle = null!;
    [Bound] internal Transform coinStackTr = null!;
    [Bound] internal ItemCountHandler itemCounHandler = null!;
    [Bound] internal GameObject claimDesc = null!, btnClaim = null!;
    [Bound] internal CoinStatusBarHandler coinBar = null!;

    bool isClaimed;

    public override bool HandleClickOutside => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Without its Param there is no reward to show, so the popup refuses to enter, with
        // Success as the code it hands on.
        if (param is not Param opening)
            return Refuse(ZelqResult.Success);

        rewardTitle.Init(CoinDashPopup.TitleKey, useDescText: false);
        itemCounHandler.FindAndUpdate([opening.Reward]);
        coinBar.SetCountText(opening.PreCoinCount);
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        AppearAsync().Forget();
        return base.OnDidEnter(param);
    }

    public override ZelqResult OnWillLeave()
    {
        // The tween speed is shared, so it is put back here lest a changed speed carry over to
        // whatever comes next.
        Tweens.TimeScale = 1;
        return base.OnWillLeave();
    }

    public override void OnClickEscape()
    {
        // Escape takes the same path as the button, so the coin animation is played either way.
        if (CanEscape())
            OnClickClaim();
    }

    public void OnClickClaim()
    {
        // Button and escape can both lead here, and the flag lets the first one alone start the
        // animation and the closing.
        if (!isClaimed)
            ClaimProcess().Forget();
        isClaimed = true;
    }

    async Task AppearAsync()
    {
        using var screenLock = new ScreenMultiLock(enableCurtain: false);
        // Build leaves the stack at scale 0, so it grows from nothing to 1.4. The text and the
        // button, built switched off, follow .2 s after it; the screen lock is held until then.
        await Tween.Scale(coinStackTr, 1.4f, .5f).Ease(Ease.OutBack).Await(Alive);
        await Wait.Seconds(.2f, Alive);
        btnClaim.SetActive(true);
        claimDesc.SetActive(true);
    }

    async Task ClaimProcess()
    {
        await coinBar.AnimateCoins(coinStackTr);
        Scene.CloseByNamePopup(nameof(CoinDashUnclaimedPopup));
    }

    [Template(nameof(CoinDashUnclaimedPopup))]
    static GameObject Build() => PopupFrame.BuildBare<CoinDashUnclaimedPopup>((popup, root) =>
    {
        root.RewardLight(40);
        popup.rewardTitle = root.RewardTitle().At(0, 400);
        var stack = root.Rect("Coins").At(0, 40).Scaled(0);
        var fountain = stack.Picture("fountain_hero").At(0, 30).Scaled(.8f);
        stack.Twinkles(340, 260);
        popup.coinStackTr = stack;
        popup.itemCounHandler = stack.AsCoinCount(stack.CoinNumber(64, 300).At(0, -150), fountain).Get<ItemCountHandler>()!;
        popup.claimDesc = root.Label("Here are your unclaimed rewards!", new(32, Pal.Cream), 620).At(0, -330).Off().gameObject;
        popup.btnClaim = root.ClaimButton().At(0, -460).OnClick(popup.OnClickClaim).Off().gameObject;
        popup.coinBar = root.OfferCoins();
    });
}
