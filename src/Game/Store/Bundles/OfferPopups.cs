namespace Orbolo;

/// <summary>Opens the popup that sells an offer, whichever it is.</summary>
public static class OfferPopups
{
    /// <param name="onClosed">Gets true after a purchase.</param>
    public static ZelqResult Show(FinalOffer offer, How how, string from, Action<object?>? onClosed = null)
    {
        if (offer.Template.BundleType != BundleType.Package)
            return Scene.ShowPopup(nameof(BundlePopup), new BundlePopup.Param(offer, how, from, Common.DifficultyType.Normal), onClosed);

        return OfferService.Instance.GetFinalPackageBundle(offer.Template.ProductId) is { } package
            ? Scene.ShowPopup(nameof(ThreeChoicesDealPopup), new ThreeChoicesDealPopup.Param(package, how, from), onClosed)
            : ZelqResult.Failure;
    }
}
