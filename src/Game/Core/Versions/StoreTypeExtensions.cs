/*
 * Turns a store into a short text and back, with one table for labels and one for abbreviations.
 * ToLabel and ToAbbr look the store up directly; FromLabel and FromAbbr hand their table to Find,
 * which searches it by value and ignores case. The two sets of names aren't interchangeable: the
 * Windows store is "windows" in one and "ms" in the other. Constants gives read-only access to the
 * same tables.
 */
using static ZelqPlatform.Core.PlatformContext;

namespace ZelqPlatform.Core;

/// <summary>The stores' names in the names of resources and in what is sent.</summary>
public static class StoreTypeExtensions
{
    internal static readonly Dictionary<StoreType, string> storeLabels = new()
    {
        [StoreType.None] = "none",
        [StoreType.AppleStore] = "ios",
        [StoreType.GoogleStore] = "android",
        [StoreType.AmazonStore] = "amazon",
        [StoreType.MacAppStore] = "macosx",
        [StoreType.WindowsStore] = "windows",
        [StoreType.WindowsStandAlone] = "windowsstandalone",
        [StoreType.LinuxStandAlone] = "linux",
    };

    internal static readonly Dictionary<StoreType, string> storeAbbr = new()
    {
        [StoreType.None] = "none",
        [StoreType.AppleStore] = "ap",
        [StoreType.GoogleStore] = "go",
        [StoreType.AmazonStore] = "am",
        [StoreType.MacAppStore] = "ma",
        [StoreType.WindowsStore] = "ms",
        [StoreType.WindowsStandAlone] = "windowsstandalone",
        [StoreType.LinuxStandAlone] = "linux",
    };

    /// <summary>
    /// A store without an entry gives an empty text, not an exception.
    /// </summary>
    public static string ToLabel(this StoreType store) => storeLabels.GetValueOrDefault(store, "");
    public static string ToAbbr(this StoreType store) => storeAbbr.GetValueOrDefault(store, "");

    [FailureValue(StoreType.None)]
    public static StoreType FromLabel(string label) => Find(storeLabels, label, "Unknown StoreLabel: ");

    [FailureValue(StoreType.None)]
    public static StoreType FromAbbr(string abbreviation) => Find(storeAbbr, abbreviation, "Unknown StoreAbbr: ");

    [NonTryCatchable]
    static StoreType Find(Dictionary<StoreType, string> names, string name, string unknown)
    {
        // The first match wins, so two stores in a table must not share a name.
        foreach (var (store, known) in names)
            if (known.Equals(name, StringComparison.OrdinalIgnoreCase))
                return store;
        // Null ends up here too, as it equals no name; "none" is a known name and has returned
        // before.
        Assertion.Check(false, $"{unknown}{name}. It may perform actions that are not appropriate for the current store");
        return StoreType.None;
    }
}

[Obsolete("Use ToLabel and FromLabel of StoreTypeExtensions.")]
public static class Constants
{
    public static IReadOnlyDictionary<StoreType, string> storeLabels => StoreTypeExtensions.storeLabels;
    public static IReadOnlyDictionary<StoreType, string> storeAbbr => StoreTypeExtensions.storeAbbr;
}
