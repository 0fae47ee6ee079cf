/*
 * Sells a fixed pack of tickets for coins in two steps: the buy button checks the balance, then a
 * caution popup asks, and the answer true leads to the trade in BuyTicket. Too few coins lead to
 * the store instead. While the question stands, isAsking blocks a second one and the coin bar is
 * lifted over the curtain. The popup closes with true after a trade and with false through
 * OnClickClose; DoubleTicketIcon awaits that result to redraw itself.
 */
namespace Orbolo;

/// <summary>Trades coins for double tickets. Closes with whether they were bought.</summary>
public class BuyDoubleTicketPopupHandler : BasePopupHandler, IPathProvider
{
    public const string PopupName = "BuyDoubleTicketPopup";
    const int CoinBarOrderOverCurtain = 996;

    [Bound] internal CoinStatusBarHandler coinBar = null!;
    internal int productPrice = 1000, ticketAmount = 50;

    string where = "";
    bool isAsking;

    /// <summary>
    /// The exact price is enough: with a price of 1000, a balance of 1000 can pay and 999 goes to
    /// the store.
    /// </summary>
    bool CanPay => Wallet.GetItemCount(Common.ITEM_COIN) >= productPrice;

    public string GetPath() => PopupName;

    public override ZelqResult OnWillEnter(object? param)
    {
        // DoubleTicketIcon passes its placement as param. FailPopup gives "fail"; null or another
        // value gives "ready", and BuyTicket hands the word to the exchange log.
        base.OnWillEnter(param);
        where = param is DoubleTicketIcon.IconPlacement.FailPopup ? "fail" : "ready";
        return coinBar.Refresh();
    }

    public void OnClickInfoBtn() => Scene.ShowPopup(nameof(DoubleTicketTutorialPopup));

    public override void OnClickClose() => Scene.CloseByNamePopup(PopupName, false);

    public override void OnClickEscape()
    {
        if (HandleEscapeKey && CanEscape())
            OnClickClose();
    }

    public void OnClickBuyBtn()
    {
        if (CanPay)
        {
            ShowCautionPopup();
            return;
        }
        StoreEnterLog.Send("ready");
        Scene.ShowPopup("StorePopup", new StorePopupHandler.Param($"{PopupName}/BtnBuy", productPrice), _ => coinBar.Live()?.Refresh());
    }

    ZelqResult ShowCautionPopup()
    {
        // A second tap while the question stands counts as handled, so two answers can't buy
        // twice.
        if (isAsking)
            return ZelqResult.Success;
        isAsking = true;
        SetCoinBarAboveCurtain(true);
        const string Question = "If you buy double tickets, it will cost your coins!";
        return CommonTwoButtonPopup.Show("Cautions!", Question, "Cancel", "Continue", handleClickOutside: false, callback: answer =>
        {
            // The answer may come after the popup is destroyed, when neither its fields nor its
            // coin bar may be touched.
            if (this == null)
                return;
            isAsking = false;
            SetCoinBarAboveCurtain(false);
            if (answer is true)
                BuyTicket();
        });
    }

    void SetCoinBarAboveCurtain(bool isAbove)
    {
        var own = coinBar.gameObject.GetOrAdd<Canvas>();
        // The raycaster is off while the bar is lifted, so the bar shows the balance beside the
        // question but takes no taps.
        coinBar.gameObject.GetOrAdd<UiRaycaster>().Enabled = !isAbove;
        own.OverridesSorting = isAbove;
        if (isAbove)
        {
            own.SortingLayer = Canvas!.SortingLayer;
            own.Order = Canvas.Order + CoinBarOrderOverCurtain;
        }
    }

    /// <summary>The coins may have gone while the question stood, as when another device's state came in.</summary>
    ZelqResult BuyTicket()
    {
        // A failure here leaves the popup open and the wallet untouched.
        if (!CanPay)
            return ZelqResult.Failure;
        // The spending, the gain and the save stay in one batch, so that coins are not stored as
        // gone without their tickets.
        using (Preferences.Together())
        {
            Wallet.Use(Common.ITEM_COIN, productPrice);
            Wallet.Gain(DoubleTicketBuffManager.ItemId, ticketAmount, "iap");
            Wallet.Save();
        }
        TillowLogger.ExchangeLog(where, Common.ITEM_COIN, productPrice, DoubleTicketBuffManager.ItemId, ticketAmount);
        return Scene.CloseByNamePopup(PopupName, true);
    }

    [Template(PopupName)]
    static GameObject Build() => PopupFrame.Build<BuyDoubleTicketPopupHandler>("Double Ticket", new(600, 720), (popup, body) =>
    {
        var window = body.PaperWindow("window_grape", 552, 380).At(0, 130);
        window.Rays(640, Tint.Hex(0xD9B0FF, .6f));
        DoubleTicketIcon.Build(window, DoubleTicketIcon.IconPlacement.BuyPopup, 240).At(0, -4).Bobbing();
        window.Label($"+{popup.ticketAmount}", new(64, Pal.White, Outline: Tone.Purple), 200).At(130, -118);
        window.RoundButton("info", size: 52).At(-232, -146).OnClick(popup.OnClickInfoBtn);
        body.Label("A ticket doubles all that a new level gives to your events!", new(30, Pal.Ink), 520, lines: 2).At(0, -126);
        body.MainButton("").Named("Buy").At(0, -256).OnClick(popup.OnClickBuyBtn)
            .GetButtonText()!.Text = $"<sprite=0> {popup.productPrice:N0}";
        popup.coinBar = body.CornerCoins();
    });
}
