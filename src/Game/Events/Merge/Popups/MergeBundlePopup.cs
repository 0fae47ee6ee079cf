/*
 * Offers the daily bundle and tells its opener the outcome through the closing value, which is
 * false when the player closes it without buying. OnWillEnter dresses the popup from the season's
 * theme and looks up the offer. A tap on the button runs BuyAsync, and purchasing refuses closing,
 * escape and a second tap while that is under way.
 */
namespace Orbolo.Merge;

/// <summary>Sells the daily bundle of seeds, and closes with true once it is bought and granted.</summary>
public class MergeBundlePopup : BasePopupHandler
{
    [Bound] internal CustomButton btnBuy = null!;
    [Bound] internal Label txtTitle = null!, txtDesc = null!, txtPrice = null!, txtAmount = null!;
    [Bound] internal Image illust = null!, seedImage = null!, scenery = null!;

    bool purchasing;
    /// <summary>
    /// The description's material from before a theme first replaced it, needed again for themes
    /// that name no font colour.
    /// </summary>
    Material? defaultDescMaterial;

    public override bool CanEscape() => base.CanEscape() && !purchasing;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        var theme = MergeTheme.Current;
        MergeSeasonAssets.ApplyImage(illust, theme.bundleIllustImage);
        MergeSeasonAssets.ApplyImage(scenery, theme.topBgImage);
        purchasing = false;
        txtTitle.Tinted(theme.bundleTitleColor).Write(theme.bundleTitle, MergeKit.Seeds);
        txtDesc.Tinted(theme.bundleDescColor).Write(theme.bundleDesc, MergeConfig.DailyBundleSeedCount, MergeKit.Seeds);
        // Must be read before the assignment below. Only the first entry stores it; a later one
        // would take a season's letters for the default.
        defaultDescMaterial ??= txtDesc.Material;
        var letters = theme.bundleDescFontColor.Length > 0 ? MergeKit.Letters(theme.bundleDescFontColor, isThick: false) : null;
        txtDesc.Material = letters ?? defaultDescMaterial;
        txtAmount.SetNumber(MergeConfig.DailyBundleSeedCount);
        seedImage.SetNative(theme.GetSprite(MergeConfig.A(1)));
        // Without an offer the price is blank and the button stays disabled.
        var offer = MergeBundleOffer.GetOffer();
        txtPrice.Text = offer?.Price ?? "";
        btnBuy.Interactable = offer != null;
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidLeave()
    {
        MergeSeasonAssets.ReleaseImage(illust);
        return base.OnDidLeave();
    }

    public override void OnClickClose()
    {
        if (!purchasing)
            Scene.CloseByNamePopup(nameof(MergeBundlePopup), false);
    }

    [Template(nameof(MergeBundlePopup))]
    static GameObject Build() =>
        EventFrame.Start<MergeBundlePopup>(MergeLooks.Look with { Title = "", Key = KeyColour.Honey }, "", (popup, start) =>
        {
            popup.txtTitle = start.Title.titleText;
            popup.txtDesc = start.Message;
            popup.illust = start.Illustration();
            popup.scenery = start.Scenery();
            var well = start.Room.Well(250, 92).At(0, 14);
            popup.seedImage = well.Picture("merge_a1").At(-56, 0).Scaled(.84f);
            popup.txtAmount = well.Label("", TextLook.Number with { Size = 52 }, 110).At(40, 0);
            popup.btnBuy = start.Button.Named("Buy").OnClick(popup.OnClickBuy);
            popup.txtPrice = start.Button.GetInChildren<Label>(includeInactive: true)!;
        }, button: "", room: 90);

    void OnClickBuy()
    {
        if (!purchasing)
            BuyAsync().Forget();
    }

    [SkipExecTimeCheck]
    async Task BuyAsync()
    {
        // Set before the first await, so a second tap already finds it. The finally block clears
        // it after a failed purchase too, and the player can then retry or close.
        purchasing = true;
        try
        {
            if (!await MergeBundleOffer.PurchaseAsync(MergeBundleOffer.GetOffer(), "merge_daily_bundle"))
                return;
            MergeLogHelper.SendPurchase(MergeBundleOffer.ProductId);
            // Granted before the null test: the seeds arrive even if the popup has gone, and only
            // the closing depends on it.
            MergeBundleOffer.GrantDailyBundle();
            if (this != null)
                Scene.CloseByNamePopup(nameof(MergeBundlePopup), true);
        }
        finally
        {
            purchasing = false;
        }
    }
}
