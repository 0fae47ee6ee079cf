namespace Orbolo.AncientPulse;

/// <summary>The enumerations of Ancient Pulse. Their numbers are stored and logged.</summary>
public static class Define
{
    public const int SlotCount = 4;

    /// <summary>The balls that one shot loads, and the factor on its points.</summary>
    public enum SpendMultiplier { X1 = 1, X5 = 5, X10 = 10, X20 = 20, X50 = 50 }

    /// <summary>The scores of the gauge's segments.</summary>
    public enum ResultZone { X15 = 15, X20 = 20, X25 = 25 }

    public enum RuneType { Star = 0, Heart = 1, Moon = 2, Cloud = 3 }

    public enum DummySpeedType { Sync = 0, Steady = 1, Sporadic = 2, Burst = 3 }

    public enum EventState { CannotJoin = 0, CanJoin = 1, InProgress = 2, Finished = 3 }

    public enum SeasonEndReason { Expired = 0, Completed = 1 }

    public enum ShooterState { Idle = 0, Ready = 1, Moving = 2, Fired = 3, Bonus = 4, BonusMoving = 5 }

    public enum StartBlockReason
    {
        None = 0,
        NoTokens = 1,
        NotAffordable = 2,
        SeasonFinished = 3,
        SlotFull = 4,
        Busy = 5,
    }
}
