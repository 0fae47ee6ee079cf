namespace Optimization.Localization;

public static class LocalizationUtility
{
    public const string OrdinalTextKey = "Ordinal";

    /// <summary>"1st", "2nd", "3rd", "4th", in the player's language.</summary>
    public static string GetOrdinalText(int rank) =>
        rank is >= 1 and <= 3
        ? LocalizationHelper.GetString($"{OrdinalTextKey}_{rank}")!
        : LocalizedStringFormatter.Format(OrdinalTextKey, rank);
}
