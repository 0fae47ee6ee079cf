namespace ZelqPlatform.AnalyticsQuillon;

public enum LogState { PENDING = 0, SENDING = 1, FAILURE = 2 }

/// <summary>One record for the log collector: an event that waits to be sent, or a critical report.</summary>
public sealed class LogSchema
{
    public Guid LogSchemaId { get; set; } = Guid.NewGuid();

    /// <summary>In UTC, by the device's clock.</summary>
    public DateTime TimeStamp { get; set; } = Time.UtcNow;

    public string EventName { get; set; } = "";

    /// <summary>The query of its request, in order and escaped.</summary>
    public Dictionary<string, string> Log { get; set; } = [];

    public LogState State { get; set; }

    public int TryCount { get; set; }
}
