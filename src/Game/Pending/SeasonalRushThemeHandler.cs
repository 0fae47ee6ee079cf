namespace Orbolo;

/// <summary>No season runs.</summary>
public static class SeasonalRushThemeHandler
{
    public static string InLevelIconName => "";

    public static bool ValidRushTheme() => false;
}
