/*
 * Hands the fields of bundleData on as flat properties of the season. Without bundle data the
 * names of sprites and texts are null, while the members that use bundleData! throw a
 * NullReferenceException. IsSeasonalBundleActive is true only when the data is there, so it is the
 * check to make before those.
 */
namespace Orbolo;

// The look of the season's bundle. Ask for its colours and measures only while it is sold.
public sealed partial class SeasonalDashData
{
    public string? SeasonalBundleBannerIcon => bundleData?.bundleBannerSprite;
    public string? SeasonalBundleBannerHand => bundleData?.bundleBannerSpriteBHand;
    /// <summary>
    /// Unlike the other measures this one can be asked without a bundle, and is then zero.
    /// </summary>
    public Vector2 SeasonalBundleBannerHandOffset => bundleData?.bundleBannerHandOffset ?? Vector2.Zero;
    public bool SeasonalBundleBannerIconIsScaleUp => bundleData!.isScaleUp;
    public Vector2 SeasonalBundleIconOffset => bundleData!.offset;
    public float SeasonalBundleIconScaleUpOffset => bundleData!.isScaleUpOffset;
    public string? SeasonalBundleTreasureSprite => bundleData?.treasureSpriteName;
    public Tint SeasonalBundleTitleColor => bundleData!.titleColor;
    public Tint SeasonalBundleItemHolderColor => bundleData!.itemHolderColor;
    public Tint SeasonalBundleInnerBgColor => bundleData!.innerBgColor;
    public string? SeasonalBundleStoreTitle => bundleData?.storeTitle;
    public string? SeasonalBundleStoreTreasure => bundleData?.treasureSpriteNameInStore;
    public string? SeasonalBundleStoreBgSprite => bundleData?.bgSprite;
    public string? SeasonalBundleStoreTitleRibbon => bundleData?.titleRibbonHeaderSprite;
    public string? SeasonalBundleStoreTimerSprite => bundleData?.timerSprite;
    public Tint SeasonalBundleStoreTitleColor => bundleData!.storeTitleColor;

    /// <summary>
    /// Null without bundle data; otherwise the bundle picks the sprite by isMaster.
    /// </summary>
    public string? SeasonalBundleBannerIconFor(bool isMaster) => bundleData?.GetBannerSprite(isMaster);
}
