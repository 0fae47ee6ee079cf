namespace Orbolo;

/// <summary>What the lobby's plan of popups asks of Gem Dig.</summary>
public sealed class GemDigSeasonStatus : IEventSeasonStatus
{
    public static GemDigSeasonStatus Instance { get; } = new();

    public bool HasUnseenPreviousResult => Manager.UserData.tutorialCompleted
        && IsLeftover(Manager.IsAvailableLevel, IsRoundRunning && !Manager.HasLeftoverRound, Manager.UserData.pickaxes);

    public RewardPresence PreviousReward => HasUnseenPreviousResult ? RewardPresence.Yes : RewardPresence.No;

    public bool BlocksNextRoundUntilConfirmed => false;

    public bool IsCurrentSeasonActive => Manager.IsAvailableLevel && IsRoundRunning && !Manager.UserData.isFinished;

    public bool CanJoinNow => false;

    public long CurrentPeriodEndUtcTicks => GemDigManager.RoundTimer is { IsDone: false } timer ? DateTimeWrapper.ToUtc(timer.DestTime, latest: true).Ticks : 0;

    public bool IsRoundRunning => CurrentPeriodEndUtcTicks > 0;

    static GemDigManager Manager => GemDigManager.Instance;

    public static bool IsLeftover(bool isAvailableLevel, bool isBoardRoundRunning, int pickaxes) => isAvailableLevel && pickaxes > 0 && !isBoardRoundRunning;
}
