/*
 * Gives the quest screens their seasonal pictures, lettering and names, and builds two shared
 * templates. Pictures come by key from SpriteCacheWrapper, so the season's atlas has to be
 * registered first, which DailyQuestThemeHandler does. Missing pictures and materials leave the
 * element as it was.
 */
using static Orbolo.DailyQuestConstants;

namespace Orbolo;

/// <summary>What the screens of the quests share.</summary>
static class DailyQuestLook
{
    internal const string TitleTemplate = "DailyQuestTitle", AddedItemEffect = "AddedItemEffect";
    const string JourneyLetters = "MikadoBold_Normal_Red_Outline_Shadow_Thick", RushLetters = "MikadoBold_Normal_Blue_Outline_Shadow_Thick";

    internal static string GetSeasonFontMaterialKey(DailyQuestSeasonType season) =>
        season == DailyQuestSeasonType.Rush ? RushLetters : JourneyLetters;

    /// <summary>
    /// False for a null or empty key as well as for a sprite that isn't found; the sprite is then
    /// null.
    /// </summary>
    internal static bool TryGetThemeSprite(string? key, out Sprite? sprite) =>
        (sprite = string.IsNullOrEmpty(key) ? null : SpriteCacheWrapper.Get(key).Data) is not null;

    /// <summary>A picture that isn't found leaves the one before.</summary>
    internal static void Wear(this Image image, string? key, bool setNativeSize = false)
    {
        if (!TryGetThemeSprite(key, out var sprite))
            return;
        image.Sprite = sprite;
        if (setNativeSize)
            image.SetNativeSize();
    }

    /// <summary>
    /// Without the season's material the label keeps its own.
    /// </summary>
    internal static void WearLetters(this Label label, DailyQuestSeasonType season) =>
        label.Material = MaterialCacheHelper.Get(GetSeasonFontMaterialKey(season)) ?? label.Material;

    internal static string Title(DailyQuestSeasonType season) => LocalizationHelper.GetString(GetTitleKey(season))!;

    /// <summary>Highlighted, for a sentence.</summary>
    internal static string TokenName(DailyQuestSeasonType season) =>
        Common.HighLight(LocalizationHelper.GetString(GetTokenNameKey(season))!, isHardMode: false);

    [Template(TitleTemplate)]
    static GameObject BuildTitle()
    {
        var root = GameObject.Rect(TitleTemplate).rect.Sized(600, 160);
        // The ribbon starts without text; FinalRewardTitle writes the season's title and picture
        // into the label and image it finds inside.
        root.Ribbon("", width: 440);
        return root.gameObject;
    }

    [Template(AddedItemEffect)]
    static GameObject BuildAddedItem()
    {
        var root = GameObject.Rect(AddedItemEffect);
        root.Add<EffectHandler>();
        var burst = root.transform.Group("burst");
        // The parts are sized in small units and scaled up here: a reach of 1.4 becomes 1.4 × 56 =
        // 78.4.
        burst.LocalScale = new(56);
        burst.Wave(Tint.White, 1.8f, .4f);
        burst.Glints(12, (Tint.White, KeyColour.Leaf.Light), reach: 1.4f);
        return root;
    }
}
