using ZelqPlatform.VantrelWeekly;

namespace Orbolo.VantrelWeekly;

public enum WeeklyDerbyState
{
    Unknown = 0,
    Locked = 1,
    UnlockedNotJoined = 2,
    Participating = 3,

    /// <summary>The reward of a finished week waits.</summary>
    EndedUnclaimedRanked = 4,

    /// <summary>A finished week brought no reward, and hasn't been looked at.</summary>
    EndedUnclaimedUnranked = 5,

    Offline = 6,
    NoSchedule = 7,
}

public readonly record struct WeeklyDerbyContext(
    bool Unlocked, bool Online, bool HasActiveSeason, bool Joined, bool HasLastUnviewed, bool HasReward, int MyLastRank);

public sealed class WeeklyDerbyFsm
{
    public event Action<WeeklyDerbyState>? OnStateChanged;

    public WeeklyDerbyState State { get; private set; }

    /// <summary>A finished week comes before the one that runs.</summary>
    public static WeeklyDerbyState Evaluate(WeeklyDerbyContext context) => context switch
    {
        { Unlocked: false } => WeeklyDerbyState.Locked,
        { Online: false } => WeeklyDerbyState.Offline,
        { HasReward: true } => WeeklyDerbyState.EndedUnclaimedRanked,
        { HasLastUnviewed: true } => WeeklyDerbyState.EndedUnclaimedUnranked,
        { HasActiveSeason: false } => WeeklyDerbyState.NoSchedule,
        { Joined: false } => WeeklyDerbyState.UnlockedNotJoined,
        _ => WeeklyDerbyState.Participating,
    };

    public void Set(WeeklyDerbyState next)
    {
        if (next == State)
            return;
        State = next;
        OnStateChanged?.Invoke(next);
    }
}

public static class WeeklyDerbyConstants
{
    public const string RootBadgePath = "WeeklyDerby", OpenBadgePath = "WeeklyDerby/Open", RewardBadgePath = "WeeklyDerby/Reward";
    public const string TimerKey = "WEEKLY_DERBY_TIMER_KEY";
    public const string RewardWhere = "event_weeklyderby", LiveOpsEventId = "weekly_derby";
    public const int OfflineScoreCap = 999, DefaultUnlockLevel = 42, DefaultGroupCacheTtlSeconds = 60;

    public const string
        PrefsPendingScore = "WEEKLY_DERBY_PENDING_SCORE",
        PrefsPendingRanking = "WEEKLY_DERBY_PENDING_RANKING",
        PrefsLastViewedSeason = "WEEKLY_DERBY_LAST_VIEWED_SEASON",
        PrefsJoinedSeason = "WEEKLY_DERBY_JOINED_SEASON",
        PrefsOpenBadgeDismissed = "WEEKLY_DERBY_OPEN_BADGE_DISMISSED",
        PrefsUnanswered = "WEEKLY_DERBY_UNANSWERED_UPLOAD",
        PrefsPendingGrant = "WEEKLY_DERBY_PENDING_GRANT",
        PrefsAccount = "WEEKLY_DERBY_ACCOUNT";

    /// <summary>What the service answers between two weeks.</summary>
    public const string ReasonNoAliveRanking = "no alive ranking";

    public const string NoScheduleTitle = "<color=#ffe226>Weekly Derby</color> Coming Soon!";
    public const string NoScheduleMessage = "We’re setting up the next derby right now!\nPlease hold on just a moment!";

    public static bool IsEnded(this WeeklyDerbyState state) =>
        state is WeeklyDerbyState.EndedUnclaimedRanked or WeeklyDerbyState.EndedUnclaimedUnranked;
}

public class WeeklyDerbyBadgeInitializer() : RedDotInitializer(WeeklyDerbyConstants.RootBadgePath);

/// <summary>A player of a group.</summary>
public readonly record struct WeeklyDerbyEntry(string UserId, VantrelWeeklyLeaderboardData? Data, bool IsMe)
{
    public int Rank => Data?.rank ?? int.MaxValue;

    /// <summary>By rank; those without one come last.</summary>
    [FailureValue(Neutral.Empty)]
    public static List<WeeklyDerbyEntry> BuildSorted(Dictionary<string, VantrelWeeklyLeaderboardData?>? leaderboard, string? myId) =>
    [
        .. (leaderboard ?? [])
            .Where(static item => item.Value is not null)
            .Select(item => new WeeklyDerbyEntry(item.Key, item.Value, !string.IsNullOrEmpty(myId) && item.Key == myId))
            .OrderBy(static entry => entry.Rank < 1 ? int.MaxValue : entry.Rank),
    ];
}
