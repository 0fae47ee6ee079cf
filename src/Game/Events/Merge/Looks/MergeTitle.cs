/*
 * Shows the event's title for a theme key: text, colour, lettering, ribbon picture and a
 * decoration in front and behind. Apply can be called again with another key; it keeps a
 * decoration whose name is unchanged, and Release destroys both. Build makes the title in code,
 * and BuildBanner wraps it as a template.
 */
namespace Orbolo.Merge;

/// <summary>The event's name on a ribbon, in the look of a season.</summary>
public class MergeTitle : Component
{
    [Bound] internal Label txtTitle = null!;
    [Bound] internal Image[] backImages = null!;
    [Bound] internal Transform decoFrontSlot = null!, decoBackSlot = null!;

    GameObject? decoFront, decoBack;
    Material? defaultTitleMaterial;

    /// <param name="themeKey">Null for the season in play.</param>
    public void Apply(string? themeKey)
    {
        txtTitle.Write(MergeSeasonInfo.EventNameOf(themeKey));
        txtTitle.Color = MergeSeasonInfo.TitleTextColorOf(themeKey);
        // Remembered before the first overwrite, so that a look without lettering of its own
        // returns to the built material and not to the last season's.
        defaultTitleMaterial ??= txtTitle.Material;
        txtTitle.Material = MergeKit.Letters(MergeSeasonInfo.TitleFontColorOf(themeKey), isThick: true) ?? defaultTitleMaterial;
        foreach (var image in backImages)
            image.SetSprite(MergeSeasonInfo.TitleBgSpriteOf(themeKey));
        decoFront = Attach(decoFrontSlot, MergeSeasonInfo.TitleDecoFrontTemplateOf(themeKey), decoFront);
        decoBack = Attach(decoBackSlot, MergeSeasonInfo.TitleDecoBackTemplateOf(themeKey), decoBack);
    }

    public void Release()
    {
        MergeSeasonAssets.ReleaseTemplate(decoFront);
        MergeSeasonAssets.ReleaseTemplate(decoBack);
        // Cleared so that the next Apply attaches new decorations instead of comparing names with
        // a destroyed one.
        decoFront = null;
        decoBack = null;
    }

    internal static MergeTitle Build(Component parent)
    {
        var title = parent.Rect("Merge title", 380, 92).Add<MergeTitle>();
        title.decoBackSlot = title.Rect("Behind");
        var ribbon = title.Ribbon("", Tone.Green);
        title.txtTitle = ribbon.titleText;
        title.backImages = [ribbon.Get<Image>()!];
        title.decoFrontSlot = title.Rect("Before");
        return title;
    }

    [Template(MergeRewardPopup.CommonTitleBannerName)]
    static GameObject BuildBanner()
    {
        var banner = GameObject.Rect(MergeRewardPopup.CommonTitleBannerName).rect.Sized(600, 160);
        Build(banner).Scaled(1.15f);
        return banner.gameObject;
    }

    static GameObject? Attach(Transform slot, string? templateName, GameObject? held)
    {
        // With nothing held, children already in the slot aren't known to this title and would
        // show beside the new decoration.
        if (held == null)
        {
            foreach (var leftover in slot.Children)
                Destroy(leftover.gameObject);
        }
        return MergeSeasonAssets.AttachTemplate(slot, templateName, held);
    }
}
