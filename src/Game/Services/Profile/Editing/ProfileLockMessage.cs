/*
 * Supplies the texts that tell how a locked frame or name decoration is won, with the names to put
 * in their {0}. Names are found as keys first and then localized.
 */
namespace Orbolo;

/// <summary>How a locked frame or name decoration is won. The constants are keys of texts.</summary>
public static class ProfileLockMessage
{
    public const string StyleDuringSeason = "Activate {0} to unlock this style during the season!";
    public const string StyleForever = "Complete {0} to unlock this style forever";
    public const string FrameForever = "Complete {0} to unlock this frame forever";
    public const string AncientPulseKey = "Ancient Pulse";
    public const string PremiumPassKey = "Premium Pass";

    public static string? CurrentPassName => LocalizationHelper.GetString(DisplayNameKey(SeasonPassManager.Instance.Table));
    public static string? AncientPulseName => LocalizationHelper.GetString(AncientPulseKey);

    /// <summary>
    /// A missing table and a null or empty display name all give the Premium Pass key.
    /// </summary>
    public static string DisplayNameKey(SeasonPassTable? table) => table?.seasonDisplayName is { Length: > 0 } name ? name : PremiumPassKey;

    /// <summary>
    /// A null or empty name skips the load and gets the same fallback.
    /// </summary>
    public static string PassNameKey(string? tableName) =>
        DisplayNameKey(string.IsNullOrEmpty(tableName) ? null : SeasonPassTable.Load(tableName));

    public static string? PassName(string? tableName) => LocalizationHelper.GetString(PassNameKey(tableName));
}
