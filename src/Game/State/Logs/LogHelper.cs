namespace Orbolo;

/// <summary>Analytics of the game.</summary>
public static partial class LogHelper
{
    public static void AnalyticsLog(string eventName, params object[] values)
    {
        if (Define.IsEngineEditor || Profile.IsLogLocal || Profile.IsEnableCheat)
            EngineLog.Info($"<color=lime>AnalyticsHelper.LogEvent: event_name={eventName}, {string.Join(", ", values)}</color>");
        AnalyticsHelper.LogEvent(eventName, values);
    }

    /// <summary>Pieces of 99 letters, which is what a value may hold.</summary>
    public static IEnumerable<string> GetSplitString(string origin) => origin.Chunk(99).Select(static piece => new string(piece));
}
