namespace ZelqModule.CommonLog.Sending;

/// <summary>The names of the ready-made records.</summary>
public static class Constants
{
    public const string
        ChanceInfoEventName = "Chanceinfo",
        ClearInfoEventName = "Clearinfo",
        ClearInfoNarrownessEventName = "Clearinfo_Narrowness",
        TillowInfoEventName = "Tillow",
        PerformanceInfoEventName = "Performanceinfo",
        LoadingTimeEventName = "Loadingtime",
        BootTimeEventName = "BootTime";
}

/// <summary>Takes a record: a name, and texts whose order is their meaning.</summary>
public interface IAnalyticsTemplate
{
    int LogEvent(string logName, params string?[] parameters);
}

/// <summary>Hands records to the analytics hub.</summary>
public sealed class AnalyticsHelper : IAnalyticsTemplate
{
    public int LogEvent(string logName, params string?[] parameters)
    {
        ZelqPlatform.AnalyticsBase.AnalyticsHelper.LogEvent(logName, (object?[])parameters);
        return ZelqConstants.Success;
    }
}

/// <summary>Only keeps the last record.</summary>
public sealed class MockAnalytics : IAnalyticsTemplate
{
    public readonly record struct LastLog(string logName, string?[] parameters);

    public LastLog lastLog;

    public int LogEvent(string logName, params string?[] parameters)
    {
        lastLog = new(logName, parameters);
        return ZelqConstants.Success;
    }
}

public static class LogHelper
{
    static readonly IAnalyticsTemplate analyticsTemplate = new AnalyticsHelper();

    public static int Log(string logName, params string?[] parameters)
    {
        analyticsTemplate.LogEvent(logName, parameters);
        return ZelqConstants.Success;
    }

    /// <summary>A number as it stands in a record, the same on every device.</summary>
    internal static string Text<T>(this T number, string? format = null) where T : struct, IFormattable =>
        number.ToString(format, System.Globalization.CultureInfo.InvariantCulture);
}
