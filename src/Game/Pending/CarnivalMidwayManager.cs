/*
 * Keeps the fair shut: the unlock level is the largest int, progress is the default, and reports
 * of a win, a failure or spent coins succeed without effect. Callers share one Instance. Only the
 * two streak flags of the round keep what is written to them.
 */
namespace Orbolo;

/// <summary>A row of wins at the fair; closed.</summary>
public class CarnivalMidwayManager : BaseEventManager
{
    public override int UnlockLevel => int.MaxValue;
    public static CarnivalMidwayManager Instance { get; } = new();

    public readonly record struct Progress(int streakCount, CarnivalMidwayState eventState);

    /// <summary>
    /// The default means a streak of 0 and the state Locked, whose value is 0.
    /// </summary>
    public Progress UserData => default;
    public CarnivalMidwayClearType LastClearType => CarnivalMidwayClearType.None;
    public bool StreakFailedThisRound { get; set; }

    public ZelqResult OnUnlocked() => ZelqResult.Success;
    public ZelqResult OnFirstAttemptClear() => ZelqResult.Success;
    public ZelqResult OnFailOrRetry() => ZelqResult.Success;
    public ZelqResult UpdateUsedCoin(int amount) => ZelqResult.Success;
    public Task<ZelqResult> ShowClearProgressAsync() => Task.FromResult(ZelqResult.Success);
    /// <summary>
    /// Completes at once without a popup, so a caller that awaits it goes straight on; the override
    /// count is ignored.
    /// </summary>
    public Task<ZelqResult> ShowMainPopupSequenceAsync(CarnivalMidwayClearType clearType, int? streakCountOverride = null) => Task.FromResult(ZelqResult.Success);
    public ZelqResult CheckTimer() => ZelqResult.Success;

    public bool StreakWonThisRound { get; set; }
    public ZelqResult UpdateFromServer(string json) => ZelqResult.Success;
    public ZelqResult ResetForSync() => ZelqResult.Success;
    public int CurrentStreakGoal => 0;
}

public enum CarnivalMidwayClearType { None = 0, Middle = 1, FirstOfStage = 2, StageAchieved = 3, ResumeMinigame = 4, Fail = 5 }

/// <summary>
/// Locked must stay 0, because UserData relies on the default value meaning locked.
/// </summary>
public enum CarnivalMidwayState { Locked = 0, Active = 3 }
