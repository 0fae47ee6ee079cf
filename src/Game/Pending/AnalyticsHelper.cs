/*
 * Takes the game's analytics calls and discards them. The log methods return true whatever they
 * are given, so true means that the call was accepted, not that something was recorded.
 */
namespace Orbolo;

/// <summary>The analytics hub; nothing is sent.</summary>
public static class AnalyticsHelper
{
    public static bool LogEvent(string eventName, params object[] values) => true;

    /// <summary>
    /// A call with a type and a dictionary binds here rather than to the params overload, because
    /// its arguments fit exactly.
    /// </summary>
    public static bool LogEvent(string eventName, ANALYTICS_TYPE analyticsType, IReadOnlyDictionary<string, string> parameters) => true;

    public static bool LogItemBuy(string item, int count, int total, string? where, float unitPrice) => true;

    public static bool LogItemEarn(string item, int count, int total, string? where, float unitPrice) => true;

    public static bool LogItemUse(string item, int count, int total, string? where, float unitPrice) => true;

    public static bool StartStageEvent(string stage, int level) => true;

    public static bool EndStageEvent(bool state, int starCount, float narrowness, int level) => true;

    public static bool SetUserProperty(string name, string value) => true;
    public static bool LogAccountDeleteFailed(string reason) => true;
    /// <summary>
    /// The sender is not kept, so adding one twice changes nothing.
    /// </summary>
    public static int AddSender(object sender) => ZelqConstants.Success;
    public static bool LogAccountDeleteSucceed(string? loginBridgeToken) => true;
}

/// <summary>
/// Each value is a bit of its own, so targets can be combined: QUILLON | APPSFLYER is 5.
/// </summary>
public enum ANALYTICS_TYPE { QUILLON = 1, FIREBASE = 2, APPSFLYER = 4 }

/// <summary>Why free coins are offered.</summary>
public enum How { NONE, START_EXPOSURE, EVENT_EXPOSURE, LACK_OF_COIN, ICON_TOUCH }
