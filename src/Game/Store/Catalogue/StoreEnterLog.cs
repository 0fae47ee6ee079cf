/*
 * Sends one analytics event per visit to the store, with the entry point as its value.
 */
namespace Orbolo;

/// <summary>Tells the analytics from where the player went to the store.</summary>
public static class StoreEnterLog
{
    public const string EventName = "shop_enter";
    public const string ENTRY_MAINSCENE = "main";
    public const string ENTRY_COIN_PLUS = "coin";
    public const string ENTRY_READY = "ready";
    public const string ENTRY_PLAYSCENE = "playscene";
    public const string ENTRY_CONTINUE = "continue";
    public const string ENTRY_UNKNOWN = "unknown";

    /// <summary>
    /// A null or empty entry is sent as "unknown"; other text goes out unchanged, even if no
    /// constant matches it.
    /// </summary>
    public static void Send(string? entry) => LogHelper.AnalyticsLog(EventName, string.IsNullOrEmpty(entry) ? ENTRY_UNKNOWN : entry);
}
