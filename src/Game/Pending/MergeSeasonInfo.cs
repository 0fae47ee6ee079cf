/*
 * Knows no merge season: names and keys are empty for any theme or date, and the seed sprite is
 * null.
 */
namespace Orbolo;

public static class MergeSeasonInfo
{
    public static Sprite? SeedSprite => null;
    public static string EventNameOf(string themeKey) => "";
    public static string SeedNamePluralOf(string themeKey) => "";
}

public static class MergeSeasonSchedule
{
    public static string FindKey(DateTime date) => "";
}
