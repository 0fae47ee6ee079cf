namespace Orbolo;

// The avatar that comes with a holiday's bundle.
public partial class BundlePopup
{
    const string TitleTemplate = "SeasonBundleTitle";

    /// <returns>False when there is none, or the player has it.</returns>
    public static bool GainSeasonalAvatar()
    {
        // A purchase that was finished late may come after its season.
        if (DebugWrapper.CheckAssert(SeasonHelper.CurrentSeasonalDashData is not null,
            static () => "BundlePopup.GainSeasonalAvatar::SeasonHelper.CurrentSeasonalDashData is null"))
            return false;
        var avatar = StoreInfo.HolidayBundleInfo.AvatarItemId;
        if (avatar is "" || Wallet.GetItemCount(avatar) >= 1)
            return false;

        Wallet.Gain(avatar, 1);
        Wallet.Save();
        return true;
    }

    static RewardChestNewPopup.Param AvatarRewardPopupParam()
    {
        var bundleTitle = SeasonHelper.CurrentSeasonalDashData?.bundleData?.BundleTitle;
        var title = RewardChestNewPopup.TitleSpec.WithBanner(
            TitleTemplate, main: new("You've unlocked\na new avatar reward!"),
            bannerText: bundleTitle is null ? null : new(bundleTitle, isLocalized: true), configureBanner: ApplySeasonBundleTitleLook);
        return new([new(StoreInfo.HolidayBundleInfo.AvatarItemId, 1)], title, RewardChestNewPopup.Body.None);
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
