/*
 * Shows the running holiday's banner picture, or a default one, whenever the object is enabled.
 * OnEnable stops early if the season isn't valid or no picture could be shown; otherwise it sets
 * the background, the hand, and the picture's pivot, size, scale and position. The hand is kept in
 * handImage so that OnDisable can clear it.
 */
namespace Orbolo;

/// <summary>Gives the holiday bundle's banner the picture of the holiday that runs.</summary>
public class HolidayBundleSpriteChanger : Component
{
    internal string? spriteNameDefault;
    internal bool setNativeSize;
    /// <summary>
    /// Places the default picture only; a holiday's own banner uses the offset of its look.
    /// </summary>
    internal Vector2 iconOffset = new(0, 4);

    [Bound] internal Image targetImage = null!;
    [Bound(Optional = true)] internal GameObject? defaultBg;

    /// <summary>Holds the pointing hand that some holidays have.</summary>
    [Bound(Optional = true)] internal Transform? decoPos;

    Image? handImage;

    static bool IsMasterDataset => PlayerInfo.Prefix == "MASTER";

    protected override void OnEnable()
    {
        if (!SeasonHelper.IsValidateCurSeason(SeasonHelper.CurrentSeason))
            return;

        var look = SeasonHelper.CurrentSeasonalDashData?.bundleData;
        // Outside the MASTER dataset the B picture wins if the look names one; otherwise both get
        // bundleBannerSprite.
        var own = look?.GetBannerSprite(IsMasterDataset);
        var hasOwn = !string.IsNullOrEmpty(own);
        if (!StoreItemBundle.Show(targetImage, hasOwn ? own : spriteNameDefault))
            return;

        SetDefaultBg();
        decoPos.Live()?.gameObject.SetActive(!string.IsNullOrEmpty(look?.BannerHandSprite));
        // The previous hand is passed in and the result kept, so one field follows the hand across
        // enables.
        handImage = SeasonDecoOverlay.Apply(handImage, decoPos, look?.BannerHandSprite, look?.bundleBannerHandOffset ?? default);
        targetImage.Rect.Pivot = targetImage.Sprite!.Pivot;
        if (setNativeSize)
            targetImage.SetNativeSize();
        targetImage.Scaled(hasOwn && look!.isScaleUp ? look.isScaleUpOffset : 1);
        targetImage.transform.LocalPosition = new(hasOwn ? look!.offset : iconOffset, 0);
    }

    protected override void OnDisable() => handImage = SeasonDecoOverlay.Clear(handImage);

    void SetDefaultBg() => defaultBg.Live()?.SetActive(!SeasonHelper.IsSeasonRunning(SeasonType.Spring));
}
