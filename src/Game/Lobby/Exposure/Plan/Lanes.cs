namespace Orbolo.PopupExposure;

/// <summary>The lanes of the lobby's popups, in the order in which they run.</summary>
public enum PopupKind
{
    /// <summary>Notices, welcome back, the daily reward, mail.</summary>
    Mandatory = 0,

    /// <summary>Rewards that were left unclaimed.</summary>
    Reward = 1,

    /// <summary>The first popup of a feature that the player has just reached.</summary>
    Unlock = 2,

    /// <summary>Milestones of running events.</summary>
    Progress = 3,

    /// <summary>The end of a season that left no reward.</summary>
    Result = 4,

    /// <summary>A new season.</summary>
    Start = 5,

    /// <summary>Offers and sales.</summary>
    Product = 6,
}

/// <summary>The lane of a row, and how the row differs from the others in it.</summary>
/// <param name="MinOrdinal">The first entry of the day on which it may show; 0 for its lane's.</param>
/// <param name="HoldIfEarly">Progress that comes too early in the day waits, instead of counting as seen.</param>
/// <param name="Exempt">A result or start that may show on any entry, and leaves no mark for its season.</param>
/// <param name="Group">Of the starts that share one, only the first shows.</param>
public readonly record struct LaneRule(
    PopupKind Kind, int MinOrdinal = 0, bool HoldIfEarly = false, bool Exempt = false, string? Group = null)
{
    public static implicit operator LaneRule(PopupKind kind) => new(kind);
}

public enum EntryKind
{
    Normal = 0,
    ReturnWin = 1,
    ReturnLose = 2,

    /// <summary>A login has replaced the device's data with the server's.</summary>
    ServerOverwrite = 3,
}

/// <summary>One arrival in the lobby.</summary>
/// <param name="DayKey">The local date, as 20270310.</param>
/// <param name="Ordinal">Which entry of that day it is, from 1.</param>
public readonly record struct EntryContext(int DayKey, int Ordinal, EntryKind Kind, long NowUtcTicks);

public enum EntryDecision
{
    Show = 0,

    /// <summary>Too early today; the row stays as it is.</summary>
    Hold = 1,

    /// <summary>A result or start on another entry than its own.</summary>
    Pass = 2,

    /// <summary>Early progress, which counts as seen.</summary>
    Consume = 3,
}

/// <summary>When the first popup of a feature becomes due.</summary>
/// <param name="UnlockLevel">The highest cleared level from which it is.</param>
/// <param name="SeenBeforeLedger">Whether the player met the feature before there was a ledger; without it the level tells.</param>
public readonly record struct UnlockRule(string PopupKey, int UnlockLevel, Func<bool>? SeenBeforeLedger = null);
