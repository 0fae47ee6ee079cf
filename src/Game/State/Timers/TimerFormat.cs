namespace Orbolo;

/// <summary>How a remaining time is written.</summary>
public enum TimerFormat
{
    /// <summary>"1d 05:03:07"</summary>
    Default = 0,

    /// <summary>"3d 4h", "2 Days", and on the last day "05:03:07".</summary>
    Event = 1,

    /// <inheritdoc cref="Event"/>
    Bundle = 2,

    /// <summary>"1d 5h ", "45m"</summary>
    Reward = 3,

    /// <summary>"25:03:07", with all hours.</summary>
    ReadyBooster = 4,
}
