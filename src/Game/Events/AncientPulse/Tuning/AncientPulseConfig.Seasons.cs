namespace Orbolo.AncientPulse;

// The built-in calendar: a season every thirty days, whose prizes take turns.
public static partial class AncientPulseConfig
{
    public const int SeasonDurationDays = 11;
    const int SeasonEveryDays = 30;

    static readonly string[] SeasonItems = ["frame_ancientpulse1", "namedeco_journey1", "namedeco_holiday1", "frame_ancientpulse2"];

    static readonly DatedTable<SeasonEntry> Calendar = new(
        [SeasonAt(0, new(2026, 10, 14)), SeasonAt(1, new(2026, 11, 13))],
        Recurrence.EveryDays(SeasonEveryDays), static season => season.StartLocal, SeasonAt);

    /// <param name="EndLocal">The last second that belongs to it.</param>
    /// <param name="FrameItemId">A frame, or another item of the profile.</param>
    public readonly record struct SeasonEntry(DateTime StartLocal, DateTime EndLocal, string? FrameItemId)
    {
        public bool Contains(DateTime localTime) => StartLocal <= localTime && localTime <= EndLocal;
    }

    /// <summary>From the first one to a little beyond today.</summary>
    public static IReadOnlyList<SeasonEntry> Seasons => Calendar.Rows;

    public static bool HasAnySeason => Seasons.Count > 0;

    public static DateTime FirstSeasonStartLocal => HasAnySeason ? Seasons[0].StartLocal : DateTime.MaxValue;

    public static string DefaultFrameItemId => SeasonItems[0];

    public static RewardInfo SeasonFrameReward(string? frameItemId) =>
        new(string.IsNullOrEmpty(frameItemId) ? DefaultFrameItemId : frameItemId, 1);

    /// <summary>When an item can first be won; the last of all dates when no season names it.</summary>
    public static DateTime SeasonStartOf(string? itemId) =>
        TryFind(entry => entry.FrameItemId == itemId, out var season) ? season.StartLocal : DateTime.MaxValue;

    public static bool TryGetSeason(DateTime localTime, out SeasonEntry season) => TryFind(entry => entry.Contains(localTime), out season);

    public static bool TryGetNextSeason(DateTime localTime, out SeasonEntry season) =>
        TryFind(entry => entry.StartLocal > localTime, out season);

    public static bool TryGetSeasonByStart(DateTime startLocal, out SeasonEntry season) =>
        TryFind(entry => entry.StartLocal == startLocal, out season);

    internal static DateTime DefaultEndOf(DateTime start) => start.AddDays(SeasonDurationDays).AddSeconds(-1);

    static SeasonEntry SeasonAt(int index, DateTime start) => new(start, DefaultEndOf(start), SeasonItems[index % SeasonItems.Length]);

    static bool TryFind(Func<SeasonEntry, bool> fits, out SeasonEntry season)
    {
        season = Seasons.FirstOrDefault(fits);
        return season != default;
    }
}
