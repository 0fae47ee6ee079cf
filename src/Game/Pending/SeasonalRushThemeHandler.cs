/*
 * Reports that no theme applies: CurrentTheme is null and ValidRushTheme is false, so the two
 * agree, and a caller must test for null before it reads a theme's colours.
 */
namespace Orbolo;

/// <summary>No season runs.</summary>
public static class SeasonalRushThemeHandler
{
    public static string InLevelIconName => "";
    public static SeasonalRushTheme? CurrentTheme => null;

    public static bool ValidRushTheme() => false;
}

public sealed class SeasonalRushTheme
{
    public string titleFontColor = "Blue";
    public string seasonEventKey = "";
    public Tint seasonIconTextColor = Tint.White;
}
