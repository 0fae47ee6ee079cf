/*
 * Decides which seals a bundle wears: a worded badge, one for a lower price, one for a higher
 * value, and percentage seals. Redraw calls SetBadge and then ShowValueBadges, and both read the
 * statuses of the current FinalOffer. A status of Notify means the change is to be announced,
 * which starts a short animation; other statuses just switch a seal on or off. The animations
 * aren't awaited, and they carry the Alive token into each wait.
 */
namespace Popup.StorePopup;

// The seals that praise an offer.
public partial class StoreItemBundle
{
    const float BadgeGrowSeconds = .15f;

    [Bound(Optional = true)] internal GameObject? badgeRoot;
    [Bound(Optional = true)] internal Image? badgeImage;
    [Bound(Optional = true)] internal Label? badgeText;

    /// <summary>For an offer that holds more than before, and for one that has become cheaper.</summary>
    [Bound(Optional = true)] internal GameObject? valueUpBadgeRoot, discountBadgeRoot;

    [Bound(Optional = true)] internal OfferValueBadge[] valueBadges = [];
    [Bound(Optional = true)] internal BundlePopupAnimation? bundlePopupAnimation;

    public ZelqResult SetBadgeText(string str)
    {
        badgeText.Live()?.Text = str;
        return ZelqResult.Success;
    }

    /// <param name="bBadgeText">Gets the same text.</param>
    void SetBadge(StoreBundleInfo bundle, Label? bBadgeText)
    {
        // A bundle with showBonus but no text still gets a badge, whose words are then built from
        // the offer's efficiency below.
        var isShown = bundle.badgeText is not "" || bundle.showBonus;
        badgeRoot.Live()?.SetActive(isShown);
        // Runs before the early return because the tier seals don't depend on the worded badge.
        TierStatusBadgeHandle(discountBadgeRoot, valueUpBadgeRoot);
        if (!isShown || badgeRoot == null)
            return;

        if (Show(badgeImage, bundle.badgeSpriteName))
            badgeImage!.SetNativeSize();
        // An efficiency of 149.6 reads "150%" with "More" on the next line. FinalOffer must be set
        // by now.
        var text = bundle.badgeText is ""
            ? LocalizedStringFormatter.Format("{0}%\nMore", (int)MathF.Round(FinalOffer!.ValueEfficiency))
            : LocalizationHelper.GetString(bundle.badgeText);
        RtlTextHelper.SetText(badgeText, text);
        RtlTextHelper.SetText(bBadgeText, text);
    }

    void TierStatusBadgeHandle(GameObject? discountBadge, GameObject? valueUpBadge)
    {
        // A lower price takes precedence: unless its status is None, the value seal stays hidden
        // even when the value has risen as well.
        var cheaper = FinalOffer!.TierDownStatus;
        var better = FinalOffer.ValueUpStatus;
        if (discountBadge != null && cheaper == OfferTierStatus.Notify)
            TierDownButtonAnimation(discountBadge, Alive).Forget();
        else
            discountBadge.Live()?.SetActive(cheaper != OfferTierStatus.None);

        if (valueUpBadge == null)
            return;

        if (cheaper == OfferTierStatus.None && better == OfferTierStatus.Notify)
        {
            ValueUpBadgeAnimation(valueUpBadge, Alive).Forget();
            return;
        }
        valueUpBadge.SetActive(cheaper == OfferTierStatus.None && better != OfferTierStatus.None);
        // Reached when no rise is announced, so a glow left from an earlier filling is turned off.
        bundlePopupAnimation.Live()?.PlayValueUpAnimation(false);
    }

    async Task TierDownButtonAnimation(GameObject discountBadge, CancellationToken token)
    {
        // Badge and price both vanish first. The price springs back after .15 seconds, and the
        // badge grows in .2 seconds later.
        discountBadge.SetActive(false);
        var price = btnBuy.Live()?.GetButtonText();
        price.Live()?.transform.LocalScale = Vector3.Zero;
        await Wait.Seconds(.15f, token);
        _ = Tween.Scale(price, 1, .3f).Ease(Ease.OutBack);
        OfferEffects.Tick(btnBuy.Live()?.transform);
        await Wait.Seconds(.2f, token);
        discountBadge.SetActive(true);
        _ = Tween.Scale(discountBadge, 0, 1, BadgeGrowSeconds);
    }

    async Task ValueUpBadgeAnimation(GameObject valueUpBadge, CancellationToken token)
    {
        // Listeners hear of it at once, before the .35 seconds of waiting for the seal.
        OnValueUp?.Invoke();
        valueUpBadge.SetActive(false);
        await Wait.Seconds(.35f, token);
        valueUpBadge.SetActive(true);
        _ = Tween.Scale(valueUpBadge, 0, 1, BadgeGrowSeconds);
        bundlePopupAnimation.Live()?.PlayValueUpAnimation(true);
    }

    void ShowValueBadges(List<RewardInfo> rewards)
    {
        // Raised once for the whole bundle, however many seals it has, and not at all if it has
        // none. Show has to come before the flight, since a seal hidden for lack of a percentage
        // must not fly in.
        var announces = valueBadges.Length > 0 && OfferValueBadge.IsValueUp(FinalOffer);
        foreach (var badge in valueBadges)
        {
            badge.Show(rewards, FinalOffer?.ShopId);
            if (announces)
                badge.PlayValueUpAppear();
        }
        if (announces)
            OnValueUp?.Invoke();
    }
}
