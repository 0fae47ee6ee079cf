/*
 * Takes a player through an event's numbered seasons by comparing the initializer's calendar and
 * clock with two stored marks, the last season joined and the last settled. A season is joined
 * with ActivateSeason while it runs, turns pending when its time is over, and is closed by
 * FinalizeSeason. These methods and the resets write to the recorder first and then notify the
 * listeners on Subject, so listeners see the new state.
 */
namespace SeasonalEvent;

/// <summary>Runs the numbered seasons of an event: each is joined once and settled once. Misuse is asserted and changes nothing.</summary>
public class SeasonManager(ISeasonInitializer initializer, string eventName)
{
    /// <summary>Stands for the season of now, or the last one joined; and for none.</summary>
    const int NoSeason = -1;

    public virtual ISeasonInitializer Initializer { get; } = initializer;
    /// <summary>
    /// The event name is the prefix of the stored keys, so renaming an event makes its earlier
    /// progress unreachable.
    /// </summary>
    public virtual SeasonRecorder Recorder { get; } = new(eventName, initializer.Recorder);

    /// <summary>For <see cref="ISeasonalEventListener"/>s.</summary>
    public Subscribable Subject { get; } = new();

    public virtual DateTime Now => Initializer.TimeGetter.Now;

    public bool OnSeason() => OnSeason(out _);

    public virtual bool OnSeason(out int seasonIndex)
    {
        seasonIndex = IndexAt(Now);
        return seasonIndex != NoSeason;
    }

    public virtual int GetCurrentSeasonIndex() => OnSeason(out var seasonIndex) ? seasonIndex : NoSeason;

    public virtual SeasonalDatum? GetDatum(int seasonIndex) => Initializer.TryGetSeasonDatum(seasonIndex, out var datum) ? datum : null;

    /// <summary>
    /// Calendar dates pass through ToLocal before they are compared with Now. IndexAt hands over
    /// the clock's time unchanged, so the initializer's lookup must accept that.
    /// </summary>
    public DateTime GetStartDate(SeasonalDatum season) => Initializer.ToLocal(season.startDate);

    public DateTime GetEndDate(SeasonalDatum season) => Initializer.ToLocal(season.endDate);

    public virtual DateTime GetStartDate(int seasonIndex = NoSeason) =>
        DatumOrCurrent(seasonIndex) is { } season ? GetStartDate(season) : default;

    public virtual DateTime GetEndDate(int seasonIndex = NoSeason) =>
        DatumOrCurrent(seasonIndex) is { } season ? GetEndDate(season) : default;

    public virtual int GetNextSeasonIndex(int maxCheckDayCount)
    {
        // During a season the answer is simply the following number, which isn't looked up in the
        // calendar.
        if (OnSeason(out var current))
            return current + 1;
        // Probes the calendar at this time of day on each coming day, and returns the first season
        // that covers such a moment.
        for (var days = 1; days <= maxCheckDayCount; days++)
            if (IndexAt(Now.AddDays(days)) is var index and not NoSeason)
                return index;
        Debugger.Assert(false, "다음 시즌이 존재하지 않습니다.");
        return NoSeason;
    }

    public SeasonStatus GetSeasonStatus(int seasonIndex) => GetSeasonStatus(GetDatum(seasonIndex));

    public SeasonStatus GetSeasonStatus(SeasonalDatum? season)
    {
        if (season is null)
            return SeasonStatus.None;
        // Read once, so that the start and end tests judge the same moment.
        var now = Now;
        if (now < GetStartDate(season))
            return SeasonStatus.NotStarted;
        // Must come before the joined test, since both marks cover all lower numbers. After
        // joining season 5, season 4 counts as settled and is Finalized here, even if it was never
        // joined.
        if (IsSeasonFinalized(season.seasonIndex))
            return SeasonStatus.Finalized;
        var isOver = now >= GetEndDate(season);
        if (IsSeasonActivated(season.seasonIndex))
            return isOver ? SeasonStatus.Pending : SeasonStatus.OnGoing;
        return isOver ? SeasonStatus.NotStartedAndOverSeason : SeasonStatus.NotActivated;
    }

    /// <summary>Joins the season that runs.</summary>
    public virtual void ActivateSeason(int seasonIndex = NoSeason)
    {
        var current = GetCurrentSeasonIndex();
        var index = seasonIndex == NoSeason ? current : seasonIndex;
        // The first matching reason wins. If season 5 was joined last, asking for 3 reports it as
        // already activated rather than as not current.
        var misuse = index == NoSeason ? "현재 시즌기간이 아니라서 시즌을 시작할 수 없습니다."
            : IsSeasonActivated(index) ? $"이미 활성화된 시즌입니다.: {index}"
            : index != current ? $"시즌 시작 전이라서 활성화할 수 없습니다. 현재시즌: {current}, 타겟시즌: {index}"
            : null;
        if (Refuses(misuse))
            return;
        // This also moves the settled mark to the season before, without any OnFinalizeSeason. A
        // pending season 3 is no longer reported once 4 is joined, so settle it first if listeners
        // need that call.
        Recorder.SetLastSeason(index);
        Tell(listener => listener.OnActivateSeason(index));
    }

    public virtual bool IsSeasonActivated(int seasonIndex) => Recorder.GetActivated(seasonIndex);

    public virtual int GetLastActivatedSeasonIndex() => Recorder.GetLastActiveSeason();

    public bool IsFirstSeason() => GetLastActivatedSeasonIndex() == NoSeason;

    /// <summary>A season that was joined, is over and isn't settled.</summary>
    public virtual bool TryGetPendingSeasonIndex(out int seasonIndex)
    {
        var last = GetLastActivatedSeasonIndex();
        // When nothing was ever joined, last is -1 and counts as finalized, so the result is
        // NoSeason either way.
        seasonIndex = IsSeasonFinalized(last) ? NoSeason : last;
        return seasonIndex != NoSeason && seasonIndex != GetCurrentSeasonIndex();
    }

    /// <summary>Settles the season that was joined last.</summary>
    public virtual void FinalizeSeason(int seasonIndex = NoSeason)
    {
        var last = GetLastActivatedSeasonIndex();
        // Only the season joined last can be settled. Its end date isn't consulted, so callers who
        // want it to be over should ask TryGetPendingSeasonIndex first.
        var index = seasonIndex == NoSeason ? last : seasonIndex;
        var misuse = index == NoSeason ? "마지막으로 시작한 시즌이 없습니다."
            : index != last ? $"마지막으로 시작된 시즌은 {last}으로, {index}와 다릅니다."
            : IsSeasonFinalized(index) ? $"이미 종료 처리된 시즌입니다. :{index}"
            : null;
        if (Refuses(misuse))
            return;
        Recorder.Finalize(index);
        Tell(listener => listener.OnFinalizeSeason(index));
    }

    public virtual bool IsSeasonFinalized(int seasonIndex) => Recorder.GetFinalized(seasonIndex);

    public virtual void ResetSeasonRecord(int seasonIndex)
    {
        // Puts the joined mark just before this season and clears the settled mark. As the marks
        // belong to the whole event, later seasons no longer count as joined either.
        Recorder.Reset(seasonIndex);
        Tell(listener => listener.OnResetSeason(seasonIndex));
    }

    public virtual void ResetAllSeasonRecord()
    {
        Recorder.ResetAll();
        Tell(listener => listener.OnResetAllSeasons());
    }

    [FailureValue(NoSeason)]
    int IndexAt(DateTime date) => Initializer.TryGetSeasonDatum(date, out var datum) ? datum!.seasonIndex : NoSeason;

    /// <summary>
    /// A given index is used as it is. Otherwise OnSeason overwrites the parameter with the running
    /// season; if none runs, Refuses asserts and returns true, which gives null and a default date
    /// to the callers.
    /// </summary>
    SeasonalDatum? DatumOrCurrent(int seasonIndex) =>
        seasonIndex != NoSeason || OnSeason(out seasonIndex) || !Refuses("현재 시즌 기간이 아닙니다.") ? GetDatum(seasonIndex) : null;

    /// <summary>
    /// Returns the verdict besides asserting, so that callers still stop where an assertion doesn't
    /// interrupt the run.
    /// </summary>
    static bool Refuses(string? misuse)
    {
        Debugger.Assert(misuse is null, misuse);
        return misuse is not null;
    }

    void Tell(Action<ISeasonalEventListener> news) => Subject.Subject.InvokeSubjects(news);
}
