/*
 * Serves the Coin Fountain with two small popups beside its ladder. CoinDashRewardLockedPopup gets
 * the purchase as a delegate, waits for its answer, and on success closes before it calls its
 * opener back. CoinDashUnclaimedPopup pays nothing itself: from the reward and the earlier wallet
 * count it only plays the coins flying in, then closes. Each takes its own Param record, and each
 * has a Build template that fills the bound fields before the popup is entered.
 */
namespace Orbolo;

/// <summary>Comes when a step is reached but the cycle's product isn't bought, and sells that.</summary>
public class CoinDashRewardLockedPopup : BasePopupHandler
{
    /// <param name="OnPurchase">Answers whether it was bought.</param>
    /// <param name="OnPurchaseSucceeded">Called when the popup has closed.</param>
    public sealed record Param(string PriceText, Func<Task<bool>>? OnPurchase, Action? OnPurchaseSucceeded);

    [Bound] internal Label priceText = null!;

    Param? opening;
    /// <summary>
    /// True from the tap until the purchase fails. After a success it stays true, so a tap while
    /// the popup is closing can't buy again.
    /// </summary>
    bool isPurchaseRequested;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        opening = param as Param;
        // Without a price, as when the product has no offer, the button reads "Buy" instead of
        // standing empty.
        RtlTextHelper.SetText(priceText, opening?.PriceText is { Length: > 0 } price ? price : LocalizationHelper.GetString("Buy"));
        return ZelqResult.Success;
    }

    public void OnClickPurchase() => OnClickPurchaseAsync().Forget();

    [SkipExecTimeCheck]
    async Task OnClickPurchaseAsync()
    {
        if (isPurchaseRequested || opening?.OnPurchase is not { } purchase)
            return;

        isPurchaseRequested = true;
        // The answer becomes the new state of the latch: false frees the button for another try,
        // true keeps it shut.
        isPurchaseRequested = await purchase();
        if (!isPurchaseRequested)
            return;

        // The popup closes first, because the callback plays the unlock on the ladder beneath it.
        Scene.CloseByNamePopup(nameof(CoinDashRewardLockedPopup));
        opening.OnPurchaseSucceeded?.Invoke();
    }

    [Template(nameof(CoinDashRewardLockedPopup))]
    static GameObject Build() => PopupFrame.Build<CoinDashRewardLockedPopup>("Reward Locked", new(600, 720), (popup, body) =>
    {
        CoinDashPopup.Garden(body.OfferScene("fountain_scene", top: 24).Scaled(.84f));
        body.Icon("icon_lock", 120).FromTop(160, 350);
        body.Label("Unlock the Coin Fountain to claim every reward you reach!", TextLook.Body with { Size = 28 }, lines: 2).FromTop(0, 480);
        popup.priceText = body.NoticeButton("").Named("Buy").OnClick(popup.OnClickPurchase).GetInChildren<Label>(includeInactive: true)!;
    }, Tone.Yellow);
}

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

    /// <summary>
    /// The way out leads through OnClickClaim, which lets the coins fly before the popup closes.
    /// </summary>
    public override bool HandleClickOutside => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not Param opening)
            return this.RefuseParam();

        rewardTitle.Init(CoinDashPopup.TitleKey, useDescText: false);
        itemCounHandler.FindAndUpdate([opening.Reward]);
        // The wallet has the coins already, so the bar must begin at the earlier count. With 500
        // before and a reward of 300 it shows 500, and the coins that fly in account for the rest.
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
        // The time scale is shared by all tweens, so a speed set while the popup was open must not
        // outlast it.
        Tweens.TimeScale = 1;
        return base.OnWillLeave();
    }

    public override void OnClickEscape()
    {
        if (CanEscape())
            OnClickClaim();
    }

    /// <summary>
    /// The latch lets the coins fly and the popup close just once, however often the button or
    /// escape is pressed.
    /// </summary>
    public void OnClickClaim()
    {
        if (!isClaimed)
            ClaimProcess().Forget();
        isClaimed = true;
    }

    async Task AppearAsync()
    {
        // The screen is locked until the button has appeared, so that nobody can claim while the
        // stack is still growing.
        using var screenLock = new ScreenMultiLock(enableCurtain: false);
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
        // The stack starts at scale 0, and the text and the button start switched off; AppearAsync
        // brings them in, in that order.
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
