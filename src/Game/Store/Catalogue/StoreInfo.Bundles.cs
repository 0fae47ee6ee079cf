/*
 * Adds to StoreInfo the two bundles whose look can't be fixed when the store's table is built. The
 * holiday bundle asks SeasonHelper again on each read of a property, so the same object follows a
 * change of season without a rebuild of the table. The level bundle has fixed pictures but a title
 * that still needs a number.
 */
using static Orbolo.ModuleContextHelper;

namespace Orbolo;

public static partial class StoreInfo
{
    /// <summary>Looks as the holiday that runs at the moment.</summary>
    public sealed class StoreBundleHoliday(string itemId, string dummyItemId = "")
        : StoreBundleInfo(itemId, isOnlyOneChance: true, dummyItemId: dummyItemId)
    {
        /// <summary>
        /// May be null, and then every property below falls back to a value of its own. Nothing is
        /// cached, so two properties read around a change of season can belong to different
        /// holidays.
        /// </summary>
        public SeasonalBundleData? BundleData => SeasonHelper.GetCurrentSeasonalBundleData();

        /// <summary>
        /// An empty title falls back like a missing one; the picture names below replace only null.
        /// </summary>
        public override string Title => BundleData?.storeTitle is { Length: > 0 } title ? title : "Holiday Sale";
        public override string TreasureSpriteNameInStorePopup => BundleData?.treasureSpriteNameInStore ?? "";
        public override string TitleImage => BundleData?.titleRibbonHeaderSprite ?? "";
        public override string TimerImage => BundleData?.timerSprite ?? "";
        public override string bgName => BundleData?.bgSprite ?? "";
        public override Tint TitleColor => BundleData?.storeTitleColor ?? Tint.Bytes(0, 0, 0, 200);

        /// <summary>The avatar that comes with it; empty for none.</summary>
        public string AvatarItemId => BundleData?.avatarType switch
        {
            SeasonalBundleData.AvatarType.Christmas => avatarChristmasItemId,
            SeasonalBundleData.AvatarType.NewYear => avatarNewYearItemId,
            SeasonalBundleData.AvatarType.Valentine1 => avatarValentine1ItemId,
            SeasonalBundleData.AvatarType.PATRICK1 => avatarPatrick1ItemId,
            SeasonalBundleData.AvatarType.Easter1 => avatarEaster1ItemId,
            SeasonalBundleData.AvatarType.Spring1 => avatarSpring1ItemId,
            SeasonalBundleData.AvatarType.Western1 => avatarWestern1ItemId,
            SeasonalBundleData.AvatarType.Independence => avatar4thofjulyItemId,
            SeasonalBundleData.AvatarType.Summer1 => avatarSummer1ItemId,
            SeasonalBundleData.AvatarType.Music1 => avatarMusic1ItemId,
            SeasonalBundleData.AvatarType.Football => avatarFootballItemId,
            SeasonalBundleData.AvatarType.Halloween2026_1 => avatarHalloween2026_1ItemId,
            SeasonalBundleData.AvatarType.Thanksgiving2026_1 => avatarThanksgiving2026_1ItemId,
            _ => "",
        };

        /// <summary>
        /// Without a holiday avatar this passes an empty id on to ProfileManager. A new season
        /// avatar needs its case in AvatarItemId first, or it ends up here as empty too.
        /// </summary>
        public ProfileManager.AvatarType AvatarType => ProfileManager.GetAvatarTypeByItemId(AvatarItemId);
    }

    /// <summary>
    /// Passes no title to the base class because Title is overridden with a pattern: for level 25,
    /// "Lv. {0} Clear!" is to read "Lv. 25 Clear!".
    /// </summary>
    public sealed class StoreBundleLevelClear() : StoreBundleInfo(
        levelClearBundleId, bgName: "img_storebg_purple", treasureSpriteName: "img_episodebundle", beforeCoin: 400, showBonus: true,
        isOnlyOneChance: true)
    {
        /// <summary>The row fills in the level.</summary>
        public override string Title => "Lv. {0} Clear!";
    }
}
