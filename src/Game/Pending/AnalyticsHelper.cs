namespace Orbolo;

/// <summary>The analytics hub; nothing is sent.</summary>
public static class AnalyticsHelper
{
    public static bool LogEvent(string eventName, params object[] values) => true;
}
