namespace Orbolo;

/// <summary>The bars of the page are red around hard levels, and purple around very hard ones.</summary>
static class LevelTones
{
    /// <summary>From the bars' own colour: the hue, and how strong it is.</summary>
    static readonly Vector3 hard = new(175, 20, 0), superHard = new(80, 0, 0);

    internal static Image InLevelTone(this Image picture, PlaySceneHandler page)
    {
        picture.Add<HueSaturationController>();
        var changer = picture.Add<HueChanger>();
        changer.hardHsl = hard;
        changer.superHardHsl = superHard;
        return picture.Follows(page, changer);
    }

    /// <summary>For the plain areas beyond the pictures' edges.</summary>
    internal static Image InLevelTone(this Image area, PlaySceneHandler page, Tint normal, uint hard, uint superHard)
    {
        var changer = area.Add<ColorChanger>();
        changer.normalColor32 = normal;
        changer.hardColor32 = Tint.Hex(hard);
        changer.superHardColor32 = Tint.Hex(superHard);
        return area.Tinted(normal).Follows(page, changer);
    }

    static Image Follows(this Image image, PlaySceneHandler page, StyleChanger changer)
    {
        page.styleChangers = [.. page.styleChangers ?? [], changer];
        return image;
    }
}
