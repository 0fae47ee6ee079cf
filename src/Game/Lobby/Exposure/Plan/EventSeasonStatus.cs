namespace Orbolo.PopupExposure;

public enum RewardPresence
{
    No = 0,
    Yes = 1,
    Unknown = 2,
}

public enum BannerMode
{
    Hidden = 0,
    Current = 1,
    Ended = 2,
}

/// <summary>What a timed event tells the lobby of its seasons.</summary>
public interface IEventSeasonStatus
{
    bool HasUnseenPreviousResult { get; }

    /// <summary>Whether that result carries a reward to collect.</summary>
    RewardPresence PreviousReward { get; }

    bool BlocksNextRoundUntilConfirmed { get; }

    bool IsCurrentSeasonActive { get; }

    bool CanJoinNow { get; }

    long CurrentPeriodEndUtcTicks { get; }
}

[NonTryCatchable]
public static class BannerModeResolver
{
    /// <summary>A result that wasn't seen comes before the running season.</summary>
    public static BannerMode Resolve(IEventSeasonStatus? status) => status switch
    {
        { HasUnseenPreviousResult: true } => BannerMode.Ended,
        { IsCurrentSeasonActive: true } => BannerMode.Current,
        _ => BannerMode.Hidden,
    };
}

/// <summary>
/// An ended season has two rows, of which one is due: the reward row when
/// there is something to collect, else the result row.
/// </summary>
[NonTryCatchable]
public static class ResultSplit
{
    public static PopupEvaluation Evaluate(IEventSeasonStatus? status, bool isRewardRow, string? seasonKey)
    {
        if (status is not { HasUnseenPreviousResult: true })
            return PopupEvaluation.None;
        var reward = status.PreviousReward;
        if (reward == RewardPresence.Unknown)
            return PopupEvaluation.Unknown;
        return PopupEvaluation.ReadyIf(isRewardRow == (reward == RewardPresence.Yes), seasonKey);
    }
}
