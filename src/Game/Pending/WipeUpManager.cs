/*
 * Answers for a climb event that is closed: it is unavailable, scores nothing and has no user
 * data. Level and server calls report success without changing anything, so a level can report its
 * start and end here without first asking whether the event is open. AddedScoreCount and the
 * first-shot flag just hold what callers set.
 */
namespace Orbolo;

/// <summary>A climb with three ropes; closed.</summary>
public class WipeUpManager : BaseEventManager
{
    public override int UnlockLevel => int.MaxValue;
    public static WipeUpManager Instance { get; } = new();

    public bool levelFirstShotFired;

    public ZelqResult OnLevelStarted() => ZelqResult.Success;
    public ZelqResult OnLevelCleared(bool isHard, bool isSuperHard, int rewardMultiplier) => ZelqResult.Success;
    public ZelqResult OnLevelFailed(bool isEligiblePlay) => ZelqResult.Success;
    public Task<ZelqResult> ShowLevelEndViewAsync() => Task.FromResult(ZelqResult.Success);

    public WipeUpUserData? UserData => null;
    /// <summary>
    /// Both times come from the saved schedule, not from this class, and the result says whether
    /// they could be read.
    /// </summary>
    public bool TryGetStoredRoundWindow(out DateTime startUtc, out DateTime endUtc) => LiveOpsContentSchedule.TryReadSavedWindow(0, 0, out startUtc, out endUtc);
    public ZelqResult CheckTimer() => ZelqResult.Success;

    public bool IsEventAvailable => false;
    public int AddedScoreCount { get; set; }
    public ZelqResult ResetEvent(bool dataSync) => ZelqResult.Success;
    public ZelqResult UpdateFromServer(string json) => ZelqResult.Success;

    public bool IsScoringActive => false;
    public bool WillLoseRopeOnFail => false;
}

public sealed record WipeUpUserData(string seasonKey, bool HasData, bool HasUnclaimedReward, int lifeRope = 0);

public sealed class WipeUpCompactData
{
    /// <summary>
    /// The argument is not read, so null is accepted and still gives an object.
    /// </summary>
    public static WipeUpCompactData FromUserData(WipeUpUserData? userData) => new();
}
