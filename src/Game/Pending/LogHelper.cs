/*
 * Accepts analytics calls and drops them; both bodies are empty, so the arguments have no effect.
 */
namespace Orbolo;

/// <summary>Analytics; nothing is sent.</summary>
public static class LogHelper
{
    public static void AnalyticsLog(string eventName, params object[] values)
    {
    }

    public static void SendCustomContinue(string transactionId, TillowStatus status, string where, string item, int count, string levelInfo, bool flag)
    {
    }
}
