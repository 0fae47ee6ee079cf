namespace SeasonalEvent;

/// <summary>One season of a calendar. It runs from its start until just before its end.</summary>
public class SeasonalDatum
{
    public int seasonIndex;
    public DateTime startDate;
    public DateTime endDate;
}

/// <summary>What a season is to the player.</summary>
public enum SeasonStatus
{
    None = 0,
    NotStarted = 1,

    /// <summary>It runs, and the player hasn't joined.</summary>
    NotActivated = 2,

    /// <summary>It is over, and the player never joined.</summary>
    NotStartedAndOverSeason = 3,

    OnGoing = 4,

    /// <summary>It is over, and waits to be settled.</summary>
    Pending = 5,

    Finalized = 6,
}

/// <summary>The calendar, the clock and the store that an event brings along.</summary>
public interface ISeasonInitializer
{
    ITimeGetter TimeGetter { get; }
    IRecorder Recorder { get; }

    bool TryGetSeasonDatum(DateTime dateTime, out SeasonalDatum? datum);
    bool TryGetSeasonDatum(int seasonIndex, out SeasonalDatum? datum);

    /// <summary>From a date of the calendar to the time of the clock.</summary>
    DateTime ToLocal(DateTime dateTime) => dateTime;
}

public interface ISeasonalEventListener : ISubjectEvent
{
    void OnActivateSeason(int seasonIndex);
    void OnFinalizeSeason(int seasonIndex);
    void OnResetSeason(int seasonIndex);
    void OnResetAllSeasons();
}
