/*
 * Keeps a win streak beside the race's score and turns it into points. OnLevelCleared scores a win
 * by the streak before it, and OnLevelFailed sets the streak to 0 once a shot was fired. Both
 * leave notes for the banner: the streak to start from and, after a loss, StreakFailedThisRound,
 * which the banner clears. The streak lives in the base's record, so code that writes it needs
 * that record to exist.
 */
using Newtonsoft.Json;

namespace Orbolo;

public class ShowdownLiveUserData : RivalRaceUserData
{
    /// <summary>
    /// Json.NET writes lower orders first, so the streak comes ahead of members without an order.
    /// </summary>
    [JsonProperty(Order = -3)] public int winStreak;

    public override string ToString() => $"{base.ToString()} streak={winStreak}";
}

public sealed class ShowdownLiveSeasonStatus() : RivalRaceSeasonStatus(ShowdownLiveManager.Instance)
{
    public static ShowdownLiveSeasonStatus Instance { get; } = new();
}

/// <summary>The race of a day in which wins in a row multiply the points.</summary>
public sealed class ShowdownLiveManager() : RivalRaceManager("ShowdownLive", EventId, TimerKeys.ShowdownLive, ShowdownLiveSchedule.Instance)
{
    /// <summary>
    /// Being a constant, it can be used by the schedule without starting this class's static setup,
    /// which itself needs the schedule.
    /// </summary>
    public const string EventId = "showdown_live";
    public const int DefaultUnlockLevel = 55;

    public static ShowdownLiveManager Instance { get; } = new();

    public override RivalRaceLogger Logger
    {
        get;
    } = new("streakgrouprace", EventId, ShowdownLiveSchedule.Instance, endsOnlyWithRank: false);

    public override LiveOpsGateValue Gate => LiveOps.Gate(EventId, DefaultUnlockLevel);

    public int CurrentWinStreak => UserData?.winStreak ?? 0;

    /// <summary>Where the banner's row of multipliers starts from, after a win and after a loss.</summary>
    public int WinStreakBeforeGain { get; private set; }

    /// <inheritdoc cref="WinStreakBeforeGain"/>
    public int WinStreakBeforeFail { get; private set; }

    /// <summary>A streak broke, and the banner hasn't shown it yet.</summary>
    public bool StreakFailedThisRound { get; set; }

    /// <summary>
    /// Tells in advance whether OnLevelFailed would cost the player a streak.
    /// </summary>
    public bool WillBreakStreakOnFail => _levelFirstShotFired && CurrentWinStreak > 0 && IsActiveRound();

    public bool WaitsForMoonlit => MoonlitHarvestManager.Instance is { IsAvailableLevel: true, HasJoinedSeason: true };

    protected override bool WaitsForOtherRace => WaitsForMoonlit;

    protected override string RejoinMessage => "[ShowdownLive][Sync] 참여 기록 없이 시즌 키만 남아 재참여: ";

    /// <summary>
    /// The cast holds because NewRecord and Parse both make this type.
    /// </summary>
    ShowdownLiveUserData? UserData => (ShowdownLiveUserData?)_userData;

    public ZelqResult OnLevelCleared(ShowdownLiveDifficulty difficulty, bool hasDoubleBuff)
    {
        if (!TakeClear())
            return ZelqResult.Success;
        // Keeps the old value while raising the streak, so the first win of a row scores x1 and
        // the second x5.
        var before = UserData!.winStreak++;
        // While earlier points are still waiting, the start stays: after two such wins the row
        // moves from the streak before the first.
        if (AddedScore < 1)
            WinStreakBeforeGain = before;
        AddScore(ShowdownLiveScoreCalculator.Compute(difficulty, before, hasDoubleBuff), CurrentWinStreak);
        return ZelqResult.Success;
    }

    /// <summary>A level that was left before its first shot keeps the streak.</summary>
    public override ZelqResult OnLevelFailed()
    {
        if (EnsureReady() && _levelFirstShotFired)
        {
            // A streak already at 0 gives the banner no news.
            if (CurrentWinStreak > 0)
            {
                WinStreakBeforeFail = CurrentWinStreak;
                StreakFailedThisRound = true;
            }
            SetWinStreak(0);
        }
        return base.OnLevelFailed();
    }

    /// <summary>
    /// The live-ops settings are asked first, under a key such as rank_1_fallback. The default
    /// passed along is null for ranks below third.
    /// </summary>
    public override RewardInfo? GetRankPackSubstitute(int rank) =>
        LiveOpsRewardConfig.ResolveSingle(EventId, $"rank_{rank}_fallback", DefaultRankPackSubstitute(rank));

    public void CheatSetWinStreak(int winStreak)
    {
        if (EnsureReady())
            SetWinStreak(Math.Max(winStreak, 0));
    }

    protected override RivalRaceUserData NewRecord() => new ShowdownLiveUserData();

    [NonTryCatchable]
    protected override RivalRaceUserData? Parse(string json) => JsonWrapper.Deserialize<ShowdownLiveUserData>(json);

    /// <summary>
    /// A streak from an earlier round doesn't carry over into the one being joined.
    /// </summary>
    protected override void OnJoining() => UserData!.winStreak = 0;

    static RewardInfo? DefaultRankPackSubstitute(int rank) => rank switch
    {
        1 => RewardInfo.WaterBalloon(),
        2 => RewardInfo.MagicBomb(),
        3 => RewardInfo.TripleSwap(),
        _ => null,
    };

    /// <summary>
    /// Saves at once. The record must exist, which callers make sure of with EnsureReady.
    /// </summary>
    void SetWinStreak(int winStreak)
    {
        UserData!.winStreak = winStreak;
        Persist();
    }
}
