using static Orbolo.ModuleContextHelper;

namespace Orbolo;

// The avatar that comes with a holiday's bundle. It is settled when the purchase begins: the holiday can end before the shop answers.
public partial class BundlePopup
{
    const string TitleTemplate = "SeasonBundleTitle", PayloadAvatar = "avatar";

    string avatar = "";

    /// <summary>Keeps the avatar with the purchase, in case that it is finished in a later run.</summary>
    public static Dictionary<string, string>? CreatePendingPayload(string productId) =>
        productId == seasonSaleId && StoreInfo.HolidayBundleInfo.AvatarItemId is { Length: > 0 } avatar
            ? new() { [PayloadAvatar] = avatar }
            : null;

    public static void OnPendingPurchaseRecovered(RewardData reward) =>
        GainSeasonalAvatar(reward.Payload?.GetValueOrDefault(PayloadAvatar) ?? "");

    /// <param name="avatar">Settled when the purchase began; empty for that of the current season.</param>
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
        var bundleTitle = SeasonHelper.CurrentSeasonalDashData?.bundleData?.BundleTitle;
        var title = RewardChestNewPopup.TitleSpec.WithBanner(
            TitleTemplate, main: new("You've unlocked\na new avatar reward!"),
            bannerText: bundleTitle is null ? null : new(bundleTitle, isLocalized: true), configureBanner: ApplySeasonBundleTitleLook);
        return new([new(avatar, 1)], title, RewardChestNewPopup.Body.None);
    }

    static void ApplySeasonBundleTitleLook(GameObject banner)
    {
        if (SeasonHelper.CurrentSeasonalDashData?.bundleData is { } look)
            banner.Get<HolidayRibbon>().Live()?.Dress(look);
    }

    [Template(TitleTemplate)]
    static GameObject BuildTitle()
    {
        var root = GameObject.Rect(TitleTemplate).rect.Sized(600, 160);
        HolidayRibbon.Around(root, root.Ribbon("", width: 440));
        return root.gameObject;
    }
}
