namespace ZelqPlatform.AnalyticsBase;

/// <summary>Where an event goes, and what kind a sender is.</summary>
[Flags]
public enum ANALYTICS_TYPE
{
    NONE = 0,

    /// <summary>The game's own log collector.</summary>
    QUILLON = 1,
    FIREBASE = 2,
    APPSFLYER = 4,
    ALL = 7,
}

/// <summary>Takes events to one destination.</summary>
public interface IAnalyticsSender
{
    ANALYTICS_TYPE AnalyticsType { get; }

    /// <summary>Gives positional values the names that this destination knows them by.</summary>
    EventParameters MakeParamsFromValues(object?[] paramValues);

    int SendLog(string eventName, EventParameters eventParameters, ANALYTICS_TYPE analyticsType = ANALYTICS_TYPE.NONE);
}

/// <summary>A sender that collects events and sends some at a time.</summary>
public interface IAnalyticsRequestableSender : IAnalyticsSender
{
    /// <summary>Milliseconds.</summary>
    int Interval { set; }

    int RequestCountAtOnce { set; }
}

public interface IAdEventSender
{
    void SendAdEventRequest(EventParameters? adEventParam);
}

public interface IPurchaseEventSender
{
    void SendPurchaseEventRequest(EventParameters? purchaseEventParam);
}

public interface IUserPropertyListener
{
    void OnSetUserProperty(string key, string? value);
}

/// <summary>Reads the one table of user properties when it makes a record.</summary>
public interface IUserPropertyHolder
{
    static Dictionary<string, string?> UserProperty => UserProperties.Table;
}

static class UserProperties
{
    internal static readonly Dictionary<string, string?> Table = [];
}

/// <summary>There is one sender of each kind.</summary>
public sealed class AnalyticsSenderComparer : IEqualityComparer<IAnalyticsSender>
{
    public bool Equals(IAnalyticsSender? x, IAnalyticsSender? y) => x?.AnalyticsType == y?.AnalyticsType;

    public int GetHashCode(IAnalyticsSender obj) => GetHashCode();
}

/// <summary>Only writes to the log.</summary>
public sealed class AnalyticsMockSender : IAnalyticsSender, IUserPropertyHolder
{
    readonly Dictionary<string, string?> userProperty = [];

    public ANALYTICS_TYPE AnalyticsType => ANALYTICS_TYPE.NONE;

    public EventParameters MakeParamsFromValues(object?[] paramValues) => EventParameters.CreateDictFromValues(paramValues);

    public int SendLog(string eventName, EventParameters eventParameters, ANALYTICS_TYPE analyticsType = ANALYTICS_TYPE.NONE)
    {
        eventParameters.AddUserProperties(userProperty);
        ZelqLogger.Log($"AnalyticsMockSender.SendLog::eventName:{eventName}, data:{eventParameters.ToJson()}");
        return ZelqConstants.Success;
    }
}

public class InvalidAnalyticsSenderException : Exception
{
    public InvalidAnalyticsSenderException() { }

    public InvalidAnalyticsSenderException(string message) : base(message) { }

    public InvalidAnalyticsSenderException(string message, Exception inner) : base(message, inner) { }
}
