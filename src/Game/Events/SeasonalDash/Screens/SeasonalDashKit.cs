/*
 * Gives the screens of the dash their common look, names and small building parts. Templates call
 * Whitened, SeasonGift and CheckSeal while they are built; DressTitle and Find bring in the
 * season's colours and pictures later.
 */
namespace Orbolo;

/// <summary>What the screens of the dash share. Their templates are neutral; the season dresses them when they open.</summary>
static class SeasonalDashKit
{
    internal const string TitleTemplate = "SeasonalDash_Title", TutorialPopup = "SeasonalDashTutorialPopup";

    internal static readonly EventLook Look = new("Seasonal Dash", KeyColour.Navy, "scene_night", "icon_gift");

    /// <summary>Gives a title the white ribbon that a season tints.</summary>
    internal static Image Whitened(this TitleHolder title)
    {
        // The ribbon image sits on the same object as the title, and DressTitle depends on that to
        // get from the image back to the title.
        var ribbon = title.Get<Image>()!;
        ribbon.Sprite = Sprites.Get("dash_ribbon");
        title.titleText.InkOutlined();
        return ribbon;
    }

    internal static void DressTitle(this SeasonalDashData data, Image ribbon)
    {
        ribbon.Color = data.SeasonalTitleRibbonColor;
        ribbon.Get<TitleHolder>()!.SetTitle(data.titleName);
    }

    /// <summary>
    /// An empty name gives null without asking the cache, so callers can pass on a season's missing
    /// name.
    /// </summary>
    internal static Sprite? Find(string? name) => string.IsNullOrEmpty(name) ? null : SpriteCacheWrapper.Get(name).Data;

    /// <summary>
    /// Number 0 stands for no number and sets isNoneAutoSetting; with 2 the changer gets reward
    /// index 2 and the flag is false.
    /// </summary>
    internal static SeasonalRewardBoxChanger SeasonGift(this Component parent, float size, int number = 0)
    {
        var box = parent.Icon("icon_gift", size).Named("Box");
        return box.With<SeasonalRewardBoxChanger>(changer =>
            (changer.boxIconSmall, changer.rewardIndex, changer.isNoneAutoSetting) = (box.gameObject, number, number == 0));
    }

    /// <summary>
    /// Comes back hidden; the caller switches it on when its box is done.
    /// </summary>
    internal static GameObject CheckSeal(this Component parent, float x, float y)
    {
        var seal = parent.Icon("round_leaf", 56).At(x, y).Named("Check");
        seal.Mark("check", Tone.Green, 40).At(0, 2);
        return seal.Off().gameObject;
    }

    [Template(TitleTemplate)]
    static GameObject BuildTitle()
    {
        var root = GameObject.Rect(TitleTemplate).rect.Sized(600, 160);
        root.EventTitle(Look).Whitened();
        return root.gameObject;
    }
}
