/*
 * Sets what a win is worth and when the rounds run. Compute multiplies the base amount, the
 * streak's multiplier and the buff: a hard win after two others, with the buff, gives 10 * 3 * 2 =
 * 60.
 */
namespace Orbolo;

public enum ShowdownLiveDifficulty { Normal = 0, Hard = 1, SuperHard = 2 }

/// <summary>What a won level is worth.</summary>
[NonTryCatchable]
public static class ShowdownLiveScoreCalculator
{
    public const int MultiplierSlotCount = 5;

    public static int BaseAmount(ShowdownLiveDifficulty difficulty) =>
        difficulty switch { ShowdownLiveDifficulty.Hard => 3, ShowdownLiveDifficulty.SuperHard => 5, _ => 1 };

    /// <summary>
    /// Its five steps match MultiplierSlotCount, and the row of slots reads its texts from here, so
    /// change both together.
    /// </summary>
    public static int StreakMultiplier(int winStreak) => winStreak switch { <= 0 => 1, 1 => 5, 2 => 10, 3 => 20, _ => 100 };

    /// <param name="winStreak">Before this win.</param>
    public static int Compute(ShowdownLiveDifficulty difficulty, int winStreak, bool hasDoubleBuff) =>
        StreakMultiplier(winStreak) * BaseAmount(difficulty) * (hasDoubleBuff ? 2 : 1);
}

/// <summary>Three rounds of a day, from Friday.</summary>
[NonTryCatchable]
public sealed class ShowdownLiveSchedule() : RivalRaceSchedule(ShowdownLiveManager.EventId, "ShowdownLive", DayOfWeek.Friday, session: true)
{
    static readonly DateTime UtcScheduleFrom = new(2026, 11, 6);

    public static ShowdownLiveSchedule Instance { get; } = new();

    /// <summary>
    /// A round that starts two days after the week's anchor is number 3.
    /// </summary>
    public override (DateTime Week, int Number) PlaceOf(DateTime startUtc) =>
        (WeekAnchorUtc(startUtc), (startUtc - WeekAnchorUtc(startUtc)).Days + 1);

    /// <summary>
    /// Later windows last 24 hours from the start hour; earlier ones end at the next midnight.
    /// </summary>
    protected override (DateTime Start, DateTime End) WindowOf(DateTime day) => day >= UtcScheduleFrom
        ? (day.AddHours(UtcStartHour), day.AddHours(UtcStartHour).AddDays(1))
        : (day.AddMinutes(StartMinuteOfDay), day.AddDays(1));
}
