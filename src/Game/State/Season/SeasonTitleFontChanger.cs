/*
 * Chooses a colour name from one of three themes, builds a material name from it and puts that
 * material on two lists of labels, one thick and one thin. This happens whenever the component is
 * enabled; if the theme changes while it stays enabled, Refresh has to be called again.
 */
namespace Orbolo;

/// <summary>The names of the materials for titles of a season.</summary>
public static class SeasonFontMaterial
{
    public const string DefaultColor = "Blue";

    /// <summary>
    /// A null or blank colour becomes the default, so null with thick gives
    /// "MikadoBold_Normal_Blue_Outline_Shadow_Thick".
    /// </summary>
    public static string Name(string? color, bool isThick)
    {
        var known = string.IsNullOrWhiteSpace(color) ? DefaultColor : color.Trim();
        return $"MikadoBold_Normal_{known}_Outline_Shadow_{(isThick ? "Thick" : "Thin")}";
    }
}

/// <summary>Gives titles the colour of the season.</summary>
public class SeasonTitleFontChanger : Component
{
    public enum ColorSource
    {
        SeasonalBundle = 0,
        SeasonalRush = 1,
        SeasonPass = 2,
    }

    [Bound] internal ColorSource source;
    [Bound(Optional = true)] internal List<Label> thickTargets = [];
    [Bound(Optional = true)] internal List<Label> thinTargets = [];

    protected override void OnEnable() => Refresh();

    public void Refresh()
    {
        // Any missing link in these chains gives null, which Name turns into the default colour.
        var color = source switch
        {
            ColorSource.SeasonalBundle => SeasonHelper.CurrentSeasonalDashData?.bundleData?.titleFontColor,
            ColorSource.SeasonalRush => SeasonalRushThemeHandler.CurrentTheme?.titleFontColor,
            ColorSource.SeasonPass => SeasonPassManager.Instance?.Table?.titleFontColor,
            _ => null,
        };
        Apply(thickTargets, SeasonFontMaterial.Name(color, isThick: true));
        Apply(thinTargets, SeasonFontMaterial.Name(color, isThick: false));
    }

    static void Apply(List<Label> targets, string materialName)
    {
        // Without a material of that name the labels keep the one they have.
        if (targets.Count == 0 || MaterialCacheHelper.Get(materialName) is not { } material)
            return;
        foreach (var target in targets)
            if (target != null)
                target.Material = material;
    }
}
