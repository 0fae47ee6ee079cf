/*
 * Shows the running cycle's discount, its total of coins and its price, and opens the fountain's
 * popup on a tap. Init passes on to UpdatePrice, which is also handed to the popup as its
 * callback, so the banner is refreshed through the same path.
 */
namespace Orbolo;

/// <summary>Advertises the Coin Fountain when the moves have run out. The purchase is the popup's.</summary>
public class GoldenChallengeBanner : BaseContinueBanner
{
    [Bound] internal CustomButton btn = null!;
    [Bound] internal Label discountText = null!, earnUpToText = null!;

    protected override void OnStart() => btn.Clicked.Add(OnClickBtn);

    public override ZelqResult Init(string levelInfo, int addMoveCount)
    {
        base.Init(levelInfo, addMoveCount);
        return UpdatePrice();
    }

    public ZelqResult UpdatePrice()
    {
        // The popup's callback may come when the banner is already gone, hence the test of this.
        // Without a running cycle the texts stay as they are; both cases count as Success.
        if (this == null || CoinDashManager.GetCurrentTierConfig() is not { } config)
            return ZelqResult.Success;

        RtlTextHelper.SetText(discountText, OfferValueBadge.PercentText(config.discountRate, "Off!"));
        earnUpToText.Write("Earn up to {0} Coins!", config.TotalCoins);
        offer = OfferService.Instance.GetOfferByProductId(config.productId);
        // With no offer for the product the button keeps its former text, which is empty after
        // Build.
        if (offer is not null)
            btn.UpdateText(offer.Price, needLocalize: false);
        return ZelqResult.Success;
    }

    public void OnClickBtn() => Scene.ShowPopup(nameof(CoinDashPopup), null, _ => UpdatePrice());

    [Template(nameof(GoldenChallengeBanner))]
    static GameObject Build()
    {
        var banner = GameObject.Rect(nameof(GoldenChallengeBanner)).rect.Sized(Width, Height).Add<GoldenChallengeBanner>();
        banner.bundleType = ContinueBundleType.GOLDENCHALLENGE;
        banner.Box("card_grape", Width, Height);
        banner.Picture("fountain_hero").At(-196, 6).Scaled(.58f);
        banner.Words(CoinDashPopup.TitleKey, 36, KeyColour.Grape, 360).At(100, 60);
        banner.earnUpToText = banner.Words("", 25, KeyColour.Grape, 360).At(100, 18);
        banner.btn = banner.Button("", Tone.Green, 210, 72).At(50, -44).Named("Buy");
        banner.discountText = banner.PercentSeal(228, -42, scale: .8f);
        return banner.gameObject;
    }
}
