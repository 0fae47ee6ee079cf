/*
 * Builds the popup's view once as a template and ties its controls to the handlers in the other
 * parts of the class. The end of the timer leads to OnCycleEnd and the price button to
 * OnClickPurchase. Garden is also used by CoinDashRewardLockedPopup, which shows the same fountain
 * at a smaller scale.
 */
namespace Orbolo;

public partial class CoinDashPopup
{
    /// <summary>
    /// CoinDashUnclaimedPopup uses it too, so both carry the same title.
    /// </summary>
    internal const string TitleKey = "Zovaro Dovaverur";

    /// <summary>
    /// The height of the list while the product is on sale, and what it gains afterwards: 458 + 126
    /// = 584.
    /// </summary>
    const float ListHeight = 458, ButtonRoom = 126;

    [Template(nameof(CoinDashPopup))]
    static GameObject Build() => PopupFrame.BuildBare<CoinDashPopup>((popup, root) =>
    {
        var panel = root.Panel(664, 1128).At(0, -52);
        PopupFrame.ComeAndGo(popup, panel);
        Garden(panel.OfferScene("fountain_scene"));
        popup.timer = panel.TimerPill().FromTop(0, 432);
        popup.timer.onTimerEnd.Add(popup.OnCycleEnd);
        popup.descText = panel.Label("", TextLook.Heading with { Size = 28 }, 604).FromTop(0, 480);

        // The pivot is at the upper edge, so a change of height in RefreshPurchaseButton moves
        // only the lower edge, down into the room of the purchase button.
        var well = panel.Well(624, ListHeight).Pivot(.5f, 1).FromTop(0, 510);
        popup.questScrollRect = well.List(624, ListHeight).Fill(0, 4, 0, 4);
        var purchase = panel.Rect("Purchase", 624, 110).FromTop(0, 1038);
        popup.purchaseRoot = purchase.gameObject;
        popup.priceText = purchase.Button("", Tone.Green, 340, 104).Named("Buy").OnClick(popup.OnClickPurchase)
            .GetInChildren<Label>(includeInactive: true)!;
        popup.discountText = purchase.PercentSeal(242, 0);

        panel.OfferRibbon(TitleKey, KeyColour.Honey, 430);
        panel.OfferClose();
        popup.coinBar = root.OfferCoins();
    });

    /// <summary>The fountain, from which coins leap to both sides.</summary>
    internal static void Garden(Image scene)
    {
        scene.Rays(800, KeyColour.Pink.Light with { A = .45f }).At(0, 10);
        scene.Picture("fountain_hero").At(0, -38);
        scene.Rect("Coins").At(0, 84).Add<Particles>().Local().Stream(3).From(Emitter.Point(90, 100))
            .Speed(210, 290).Gravity(420).Life(1.3f).Size(30, 38).Tumble(200).Fade(.1f, .8f).Look(Sprites.Get("coin"));
        scene.Twinkles(420, 240).At(0, 20);
    }
}
