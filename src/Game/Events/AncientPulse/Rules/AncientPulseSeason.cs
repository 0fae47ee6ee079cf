/*
 * Keeps the season's times, saved rewards and goals, and slots as JSON, and turns the raw ticks
 * into dates. After reading, Validate must run before the slots are used, since the counting
 * methods expect a full array without nulls. Setting StartTime also draws a user seed where there
 * is none and deals the partner speeds from it; Validate deals them again from the same seed.
 */
using Newtonsoft.Json;
using static Orbolo.AncientPulse.Define;

namespace Orbolo.AncientPulse;

/// <summary>The season that the player is in, with its four slots. Times are UTC.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class AncientPulseSeason
{
    /// <summary>0 without a season.</summary>
    [JsonProperty("st")] public long StartTimeTicks;

    /// <summary>Of its last second.</summary>
    [JsonProperty("et")] public long EndTimeTicks;
    [JsonProperty("fr")] public string? FrameItemId;
    [JsonProperty("lr")] public LiveOpsRewardConfig.SavedRewards? LiveOpsRewards;
    [JsonProperty("lg")] public LiveOpsGoalConfig.SavedGoals? LiveOpsGoals;
    [JsonProperty("sl")] public SlotData[] SlotData = CreateSlots();
    [JsonProperty("us")] public int UserSeed;

    /// <summary>
    /// Without a setter it is written to the JSON but not read back. The null checks allow it to be
    /// asked before Validate has filled the slots.
    /// </summary>
    [JsonProperty]
    public int MatchedSlotCount => SlotData?.Count(static slot => slot?.IsMatched == true) ?? 0;

    public DateTime StartTime
    {
        get => UtcOf(StartTimeTicks);
        set
        {
            StartTimeTicks = value.Ticks;
            // A seed that exists is kept, so setting the start again doesn't change the order of
            // speeds.
            if (UserSeed == 0)
                UserSeed = NewUserSeed();
            ApplySpeedOrder();
        }
    }

    /// <summary>
    /// The upper bound leaves room for a season of default length, so adding that length can't run
    /// past the last possible date.
    /// </summary>
    public bool HasValidStart =>
        StartTimeTicks >= 1 && StartTimeTicks <= DateTime.MaxValue.Ticks - AncientPulseConfig.SeasonDurationDays * TimeSpan.TicksPerDay;

    /// <summary>
    /// The saved end counts only when it lies after the start and is a possible date. A missing
    /// one, 0, gives the default end.
    /// </summary>
    public DateTime EndTime =>
        !HasValidStart ? DateTime.MinValue
        : StartTimeTicks < EndTimeTicks && EndTimeTicks <= DateTime.MaxValue.Ticks ? UtcOf(EndTimeTicks)
        : AncientPulseConfig.DefaultEndOf(StartTime);

    /// <summary>
    /// A record without a user seed uses its start instead, so its order of speeds still has a
    /// fixed source.
    /// </summary>
    public long SeasonSeed => UserSeed != 0 ? UserSeed : StartTimeTicks;

    public static int NewUserSeed() => DummyPlayerData.NotZero(Rng.NewSeed());

    public static SlotData[] CreateSlots() =>
        [.. Enumerable.Range(0, SlotCount).Select(static index => new SlotData { Index = index, SpeedType = (DummySpeedType)index })];

    /// <summary>Repairs what was read.</summary>
    public void Validate()
    {
        if (!HasValidStart)
            StartTimeTicks = 0;
        var read = SlotData ?? [];
        // Ends with exactly SlotCount slots: if two of four were read, those stay and slots 2 and
        // 3 are new. Extra ones are dropped and nulls replaced.
        SlotData = [.. CreateSlots().Select(fresh => read.ElementAtOrDefault(fresh.Index) ?? fresh)];
        foreach (var (index, slot) in SlotData.Index())
        {
            slot.Index = index;
            slot.MySlotData ??= new();
            slot.Dummy ??= new();
        }
        // Comes last, as it writes into each slot's Dummy, which may have been null until the loop
        // above.
        ApplySpeedOrder();
    }

    /// <summary>-1 when all have a partner.</summary>
    public int GetFirstEmptySlotIndex() => Array.FindIndex(SlotData, static slot => !slot.IsMatched);

    public int GetCompletedSlotCount(int tier) => SlotData.Count(slot => slot.IsCompleted(tier));

    public int GetFullSlotCount(int tier) => SlotData.Count(slot => slot.IsFull(tier));

    /// <summary>
    /// Added up as long, so the sum itself doesn't overflow before the cast.
    /// </summary>
    public int GetTotalCombinedEP(int tier) => (int)SlotData.Sum(slot => (long)slot.GetCombinedEP(tier));

    /// <summary>Saved ticks that are no date become the nearest one.</summary>
    [NonTryCatchable]
    internal static DateTime UtcOf(long ticks) => new(Math.Clamp(ticks, 0, DateTime.MaxValue.Ticks), DateTimeKind.Utc);

    void ApplySpeedOrder()
    {
        // The slot and its partner both hold the speed and must agree, so they are set together.
        // This replaces the speed that CreateSlots took from the index.
        foreach (var (slot, speed) in SlotData.Zip(AncientPulseConfig.GetSpeedOrder(SeasonSeed)))
            slot.SpeedType = slot.Dummy.SpeedType = speed;
    }
}
