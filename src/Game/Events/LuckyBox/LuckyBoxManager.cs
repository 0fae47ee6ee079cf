/*
 * Keeps the lucky box progress in preferences: today's count, the time of the last opening, the
 * streak day and the last reward. Whether a box may be opened, and of which stage, is worked out
 * from these values and the clock at each read. To open a box, the popup reads CurrentStage, calls
 * RollReward, pays, and then calls MarkRewarded and MarkOpenedToday. Changes to count, time or
 * streak end in NotifyStateChanged, so that listeners can read the new state.
 */
namespace Orbolo.LuckyBox;

/// <summary>Four free boxes on each local day, four hours apart. They get better on the second and third day in a row.</summary>
public sealed class LuckyBoxManager : BaseEventManager
{
    public const string LiveOpsEventId = "lucky_box", BadgePath = "EventTab/LuckyBox", NotiPromptKey = "LUCKY_BOX_NOTI_PROMPT_KEY";
    public const int DefaultUnlockLevel = 50, MAX_DAILY_COUNT = 4, MAX_STAGE = 3, STAGE_TWO_DAY = 2, STAGE_THREE_DAY = 3;

    internal const string LastOpenTimeKey = "LUCKY_BOX_LAST_OPEN_TIME_KEY", TodayCountKey = "LUCKY_BOX_TODAY_COUNT_KEY";
    const string ConsecutiveDayKey = "LUCKY_BOX_CONSECUTIVE_DAY_KEY";
    const string LastRewardStageKey = "LUCKY_BOX_LAST_REWARD_STAGE_KEY", LastRewardIndexKey = "LUCKY_BOX_LAST_REWARD_INDEX_KEY";

    public static readonly TimeSpan Cooldown = TimeSpan.FromHours(4);

    public event Action? OnLuckyBoxStateChanged;

    public static LuckyBoxManager Instance { get; } = new();

    public LiveOpsGateValue Gate => LiveOps.Gate(LiveOpsEventId, DefaultUnlockLevel);

    public override int UnlockLevel => Gate.UnlockLevel;

    public override bool IsAvailableLevel => Gate.IsAvailable(PlayerInfo.HighestClearedLevelNumber);

    public int TodayOpenCount => PlayerPrefsHelper.GetCountToday(TodayCountKey, 0);

    public int RemainingChancesToday => Math.Max(0, MAX_DAILY_COUNT - TodayOpenCount);

    public bool IsDoneToday => RemainingChancesToday < 1;

    public DateTime NextAvailableTime => LastOpenTime + Cooldown;

    /// <summary>
    /// The wait holds only within a day: with no box opened today, the first is free at once, even
    /// if the last was opened an hour before midnight.
    /// </summary>
    public bool IsInCooldown => !IsDoneToday && TodayOpenCount > 0 && NextAvailableTime > DateTimeWrapper.Now;

    public bool IsAvailable => IsAvailableLevel && !IsDoneToday && !IsInCooldown;

    /// <summary>
    /// True until the popup has been shown once; LuckyBoxPopup sets the mark when it opens.
    /// </summary>
    public bool IsOpenPopupTime => IsAvailableLevel && !BasePopupHandler.HaveEverSeen(nameof(LuckyBoxPopup));

    public int ConsecutiveDay { get => Preferences.GetInt(ConsecutiveDayKey); set => Preferences.SetInt(ConsecutiveDayKey, value); }

    public int LastRewardStage { get => Preferences.GetInt(LastRewardStageKey); set => Preferences.SetInt(LastRewardStageKey, value); }

    public int LastRewardIndex { get => Preferences.GetInt(LastRewardIndexKey, -1); set => Preferences.SetInt(LastRewardIndexKey, value); }

    /// <summary>The day of the streak that a box opened now would count as.</summary>
    public int EffectiveStreakDay => (DateTimeWrapper.Today - LastOpenTime.Date).Days switch
    {
        0 => Math.Max(1, ConsecutiveDay),
        1 => Math.Min(Math.Max(1, ConsecutiveDay) + 1, MAX_STAGE),
        _ => 1,
    };

    /// <summary>
    /// With a stored day of 1 and the last box yesterday, the streak day is 2 and so is the stage.
    /// A stored 3 stays 3, and a missed day, or a clock set back by a day, leads to stage 1.
    /// </summary>
    public int CurrentStage => EffectiveStreakDay switch { >= STAGE_THREE_DAY => 3, STAGE_TWO_DAY => 2, _ => 1 };

    static DateTime LastOpenTime => PlayerPrefsHelper.GetDateTime(LastOpenTimeKey);

    public ZelqResult MarkOpenedToday()
    {
        // The streak must be stored before CountOpen sets the last opening to now. The other way
        // round, the gap would be 0 days and the streak would never grow.
        ConsecutiveDay = Math.Min(EffectiveStreakDay, MAX_STAGE);
        return CountOpen();
    }

    public void MarkRewarded(int stage, int index) => (LastRewardStage, LastRewardIndex) = (stage, index);

    public RewardInfo[] RollReward(int stage) => RollReward(stage, out _);

    /// <summary>What the last box of this stage held doesn't come again at once.</summary>
    public RewardInfo[] RollReward(int stage, out int selectedIndex)
    {
        var table = LuckyBoxReward.GetTable(Math.Clamp(stage, 1, MAX_STAGE));
        // Stays -1 if the table is empty, which tells the caller that the coins returned come from
        // no row.
        selectedIndex = -1;
        if (!Validator.Validate(table.Length > 0, $"LuckyBoxManager.RollReward :: empty table for stage={stage}"))
            return [RewardInfo.Coin(10)];
        stage = Math.Clamp(stage, 1, MAX_STAGE);
        // An index means something only within its own table, so a reward of another stage
        // excludes nothing.
        var excluded = LastRewardStage == stage ? LastRewardIndex : -1;
        // The excluded row gets weight 0 and the roll runs over the rest. If row 0 of stage one
        // came last, the sum is 80; a roll of 25 passes row 0, loses 20 at row 1 and stops with 5
        // at row 2.
        int[] weights = [.. table.Select((entry, index) => index == excluded ? 0 : entry.Weight)];
        var roll = Rng.Range(0, weights.Sum());
        selectedIndex = 0;
        // This ends inside the table only because the roll is below the sum. A row of weight 0 is
        // passed even at roll 0.
        while (roll >= weights[selectedIndex])
            roll -= weights[selectedIndex++];
        return table[selectedIndex].Rewards;
    }

    public ZelqResult NotifyStateChanged()
    {
        OnLuckyBoxStateChanged?.Invoke();
        return ZelqResult.Success;
    }

    public ZelqResult OnDailyReset() => NotifyStateChanged();

    public ZelqResult TestReset()
    {
        PlayerPrefsHelper.SetDidNow(LastOpenTimeKey, false);
        PlayerPrefsHelper.SetDidNow(NotiPromptKey, false);
        PlayerPrefsHelper.RestoreCountToday(TodayCountKey, 0);
        ConsecutiveDay = 0;
        // Rolls use stages 1 to 3, so a stored stage of 0 excludes no row.
        MarkRewarded(0, -1);
        return NotifyStateChanged();
    }

    public void CheatReset() => TestReset();

    public void CheatSetStage(int stage)
    {
        if (stage is >= 1 and <= MAX_STAGE)
        {
            // EffectiveStreakDay adds one to a streak last fed yesterday, so stage 3 needs a
            // stored 2. Stage 1 needs a gap of two days, as yesterday would make even a stored 0
            // count as day 2.
            ConsecutiveDay = stage - 1;
            PlayerPrefsHelper.SetDateTime(LastOpenTimeKey, DateTimeWrapper.Today.AddDays(stage == 1 ? -2 : -1));
        }
        NotifyStateChanged();
    }

    public void CheatClearTodayFlag()
    {
        // Dating the last opening to yesterday also moves the streak on: a stored day of 1 now
        // counts as day 2.
        PlayerPrefsHelper.SetDateTime(LastOpenTimeKey, DateTimeWrapper.Today.AddDays(-1));
        PlayerPrefsHelper.RestoreCountToday(TodayCountKey, 0);
        NotifyStateChanged();
    }

    public void CheatConsumeOneChance()
    {
        // Uses up a chance and starts the wait, but pays nothing and leaves the stored streak day
        // as it is.
        if (!IsDoneToday)
            CountOpen();
    }

    public void CheatConsumeTodayChances()
    {
        PlayerPrefsHelper.AddCountToday(TodayCountKey, RemainingChancesToday);
        NotifyStateChanged();
    }

    ZelqResult CountOpen()
    {
        // Time and count are both written before listeners are told, so they don't see a
        // half-changed state.
        PlayerPrefsHelper.SetDidNow(LastOpenTimeKey, true);
        PlayerPrefsHelper.AddCountToday(TodayCountKey, 1);
        return NotifyStateChanged();
    }
}
