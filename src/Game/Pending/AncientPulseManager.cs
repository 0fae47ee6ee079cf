/*
 * Reports the event as unavailable and turns its updates into successful no-ops. The manager still
 * holds one user data object, so readers get a valid object with no tokens and no season. The
 * small data types that go with it follow below.
 */
namespace Orbolo;

/// <summary>Closed.</summary>
public class AncientPulseManager : Singleton<AncientPulseManager>
{
    public bool CanUseEnergyBall => false;

    public ZelqResult OnLevelCleared(Common.DifficultyType difficulty, bool hasDoubleBuff) => ZelqResult.Success;
    public ZelqResult CheckTimer() => ZelqResult.Success;
    public ZelqResult Initialize() => ZelqResult.Success;

    public bool IsEventAvailable => false;
    public int AddedTokenCount { get; set; }
    public ZelqResult UpdateFromServer(string json) => ZelqResult.Success;
    public bool IsAvailableLevel => false;
    public bool IsTimerRunning => false;
    /// <summary>
    /// Created once with the manager. ResetLocalData and UpdateFromServer leave it alone, so its
    /// tier stays 1.
    /// </summary>
    public AncientPulseUserData UserData { get; } = new(1, false);
    public ZelqResult ResetLocalData(int nextTier) => ZelqResult.Success;

    /// <summary>
    /// No level lies above int.MaxValue, so a check for passing the unlock level fails.
    /// </summary>
    public int UnlockLevel => int.MaxValue;
    public static bool IsEventShipped => false;
    public bool IsEnabled => false;
    public bool HasUnfilledSlotAt(DateTime atUtc) => false;
    public bool HasUnclaimedStepAtSeasonEnd() => false;
}

public sealed record AncientPulseUserData(int SeasonTier, bool isFinished)
{
    /// <summary>
    /// Mutable fields of a record count in its equality and hash code: setting one makes it unequal
    /// to an untouched copy.
    /// </summary>
    public bool isJoinLogged, isGrandPrizeClaimed;
    public int TokenCount => 0;
    public AncientPulseSeasonData? Season => null;
}

public sealed class AncientPulseCompactData
{
    /// <summary>
    /// Ignores its argument, so null works too.
    /// </summary>
    public static AncientPulseCompactData FromUserData(AncientPulseUserData? userData) => new();
}

public sealed record AncientPulseSeasonData(bool HasValidStart, DateTime StartTime, DateTime EndTime, int MatchedSlotCount);
