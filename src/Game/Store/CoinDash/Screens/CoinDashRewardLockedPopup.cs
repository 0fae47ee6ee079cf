/*
 * Sells the product through delegates that the opener passes in Param; the popup grants nothing
 * itself. OnWillEnter keeps the Param and writes the price on the button, a tap awaits OnPurchase,
 * and a success asks for the popup to close before OnPurchaseSucceeded is called.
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
    bool isPurchaseRequested;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        opening = param as Param;
        // A missing Param, or a price that is null or empty, leaves the word "Buy" on the button.
        RtlTextHelper.SetText(priceText, opening?.PriceText is { Length: > 0 } price ? price : LocalizationHelper.GetString("Buy"));
        return ZelqResult.Success;
    }

    public void OnClickPurchase() => OnClickPurchaseAsync().Forget();

    [SkipExecTimeCheck]
    async Task OnClickPurchaseAsync()
    {
        if (isPurchaseRequested || opening?.OnPurchase is not { } purchase)
            return;

        // Set before the await, so that a second tap is dropped while the purchase runs. The
        // answer then replaces it: false allows another try, true keeps the button spent.
        isPurchaseRequested = true;
        isPurchaseRequested = await purchase();
        if (!isPurchaseRequested)
            return;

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
