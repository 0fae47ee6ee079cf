/*
 * Works out the points of a win and the time window of a round. The schedule goes by the weekday
 * of the start alone: Friday means the present form, and any other day a legacy round with its own
 * window and numbering.
 */
namespace Orbolo;

public enum MoonlitHarvestDifficulty { Normal = 0, Hard = 1, SuperHard = 2 }

/// <summary>What a won level is worth.</summary>
[NonTryCatchable]
public static class MoonlitHarvestScoreCalculator
{
    public static int BaseAmount(MoonlitHarvestDifficulty difficulty) =>
        difficulty switch { MoonlitHarvestDifficulty.Hard => 3, MoonlitHarvestDifficulty.SuperHard => 5, _ => 1 };

    public static int Compute(MoonlitHarvestDifficulty difficulty, bool hasDoubleBuff) => BaseAmount(difficulty) * (hasDoubleBuff ? 2 : 1);
}

/// <summary>One round of three days, from Friday. Keys of other days come from the time when it had two rounds in a week.</summary>
[NonTryCatchable]
public sealed class MoonlitHarvestSchedule()
    : RivalRaceSchedule(MoonlitHarvestManager.EventId, "MoonlitHarvest", DayOfWeek.Monday, session: false)
{
    const int RoundDays = 2, UtcRoundDays = 3;

    public static MoonlitHarvestSchedule Instance { get; } = new();

    public static bool IsLegacyKey(string? eventKey) => TryParseStartDay(eventKey, out var day) && IsLegacy(day);

    /// <summary>
    /// A legacy number counts two-day steps from the week's anchor, so a start 2 days after it
    /// gives 2 / 2 + 1 = 2.
    /// </summary>
    public override (DateTime Week, int Number) PlaceOf(DateTime startUtc) =>
        IsLegacy(startUtc) ? (WeekAnchorUtc(startUtc), (startUtc - WeekAnchorUtc(startUtc)).Days / RoundDays + 1) : (startUtc, 1);

    /// <summary>
    /// A legacy window ends two days after day itself, however late it starts; the others last a
    /// full 72 hours from UtcStartHour.
    /// </summary>
    protected override (DateTime Start, DateTime End) WindowOf(DateTime day) => IsLegacy(day)
        ? (day.AddMinutes(StartMinuteOfDay), day.AddDays(RoundDays))
        : (day.AddHours(UtcStartHour), day.AddHours(UtcStartHour).AddDays(UtcRoundDays));

    static bool IsLegacy(DateTime day) => day.DayOfWeek != DayOfWeek.Friday;
}
