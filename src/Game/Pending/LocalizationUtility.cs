/*
 * Writes a rank as # and the number: 3 becomes #3.
 */
namespace Orbolo;

public static class LocalizationUtility
{
    public static string GetOrdinalText(int rank) => $"#{rank}";
}
