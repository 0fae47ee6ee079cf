/*
 * Answers the popup plan's questions from the round manager that a subclass supplies as Game. It
 * stores nothing, so each answer follows the manager's present state.
 */
namespace Orbolo;

/// <summary>What the lobby's plan of popups asks of a token mini-game.</summary>
public abstract class TokenRoundSeasonStatus : IEventSeasonStatus
{
    public bool HasUnseenPreviousResult => Game is { IsAvailableLevel: true, HasExpiredTokens: true };

    public RewardPresence PreviousReward => HasUnseenPreviousResult ? RewardPresence.Yes : RewardPresence.No;

    public bool BlocksNextRoundUntilConfirmed => false;

    public bool IsCurrentSeasonActive => Game.IsAvailableLevel && IsRoundRunning && !Game.Record.IsFinished;

    public bool CanJoinNow => false;

    /// <summary>
    /// A timer that is missing or done gives 0, which IsRoundRunning takes as no round.
    /// </summary>
    public long CurrentPeriodEndUtcTicks =>
        Game.RoundTimer is { IsDone: false } timer ? DateTimeWrapper.ToUtc(timer.DestTime, latest: true).Ticks : 0;

    public bool IsRoundRunning => CurrentPeriodEndUtcTicks > 0;

    protected abstract TokenRoundManager Game { get; }
}
