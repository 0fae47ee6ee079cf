using static Orbolo.ModuleContextHelper;

namespace Orbolo;

// The avatar that comes with a holiday's bundle. It is settled as the popup opens: the holiday can end before the bundle is bought.
public partial class BundlePopup
{
    const string TitleTemplate = "SeasonBundleTitle", PayloadAvatar = "avatar";

    string avatar = "";
    SeasonalBundleData? holiday;

    static string AvatarForSale =>
        Scene.CurrentPopup.Live() is BundlePopup seller ? seller.avatar : StoreInfo.HolidayBundleInfo.AvatarItemId;

    /// <summary>Keeps the avatar with the purchase, in case that it is finished in a later run.</summary>
    public static Dictionary<string, string>? CreatePendingPayload(string productId) =>
        productId == seasonSaleId && AvatarForSale is { Length: > 0 } avatar
            ? new() { [PayloadAvatar] = avatar }
            : null;

    public static void OnPendingPurchaseRecovered(RewardData reward) =>
        GainSeasonalAvatar(reward.Payload?.GetValueOrDefault(PayloadAvatar) ?? "");

    /// <param name="avatar">Settled before the purchase; empty for that of the current season.</param>
    /// <returns>False when there is none, or the player has it.</returns>
    public static bool GainSeasonalAvatar(string avatar)
    {
        if (avatar is "")
        {
            if (DebugWrapper.CheckAssert(SeasonHelper.CurrentSeasonalDashData is not null,
                static () => "BundlePopup.GainSeasonalAvatar::SeasonHelper.CurrentSeasonalDashData is null"))
                return false;
            avatar = StoreInfo.HolidayBundleInfo.AvatarItemId;
        }
        if (avatar is "" || Wallet.GetItemCount(avatar) >= 1)
            return false;

        Wallet.Gain(avatar, 1);
        Wallet.Save();
        return true;
    }

    RewardChestNewPopup.Param AvatarRewardPopupParam()
    {
        var bundleTitle = holiday?.BundleTitle;
        var title = RewardChestNewPopup.TitleSpec.WithBanner(
            TitleTemplate, main: new("You've unlocked\na new avatar reward!"),
            bannerText: bundleTitle is null ? null : new(bundleTitle, isLocalized: true), configureBanner: ApplySeasonBundleTitleLook);
        return new([new(avatar, 1)], title, RewardChestNewPopup.Body.None);
    }

    void ApplySeasonBundleTitleLook(GameObject banner)
    {
        if (holiday is not null)
            banner.Get<HolidayRibbon>().Live()?.Dress(holiday);
    }

    [Template(TitleTemplate)]
    static GameObject BuildTitle()
    {
        var root = GameObject.Rect(TitleTemplate).rect.Sized(600, 160);
        HolidayRibbon.Around(root, root.Ribbon("", width: 440));
        return root.gameObject;
    }
}
