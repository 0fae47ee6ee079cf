/*
 * Answers for a flight that isn't running: updates, resets and popups succeed or complete at once,
 * and the counts are fixed at 0. The streak flags, isNeedToUpdate and currentLevelPath keep what
 * callers write. UpdateToTheMoonDataFail is the one method that calls back.
 */
namespace Orbolo;

/// <summary>A flight over a row of wins; closed.</summary>
public class ToTheMoonManager : BaseEventManager
{
    public override int UnlockLevel => int.MaxValue;
    public static ToTheMoonManager Instance { get; } = new();

    public readonly record struct Progress(int winingCount, bool isFinishEvent);

    public string currentLevelPath = "";

    public static bool isRunning => false;
    /// <summary>
    /// The default has winingCount 0 and isFinishEvent false.
    /// </summary>
    public Progress UserData => default;

    public ZelqResult UpdateToTheMoonDataClear() => ZelqResult.Success;
    public ZelqResult UpdateToTheMoonDataContinue(int usedCoin) => ZelqResult.Success;
    public Task<ZelqResult> ShowToTheMoonPopup() => Task.FromResult(ZelqResult.Success);

    public Task<ZelqResult> UpdateToTheMoonDataFail(bool isForceFail, Action? onComplete)
    {
        // Runs before the method returns, so the callback is finished before the caller can await
        // the task; null is skipped.
        onComplete?.Invoke();
        return Task.FromResult(ZelqResult.Success);
    }
    public ZelqResult CheckDailyTimer() => ZelqResult.Success;

    public bool isNeedToUpdate { get; set; }
    public bool StreakWonThisRound { get; set; }
    public bool StreakFailedThisRound { get; set; }
    /// <summary>
    /// The accessors are empty: subscribing is allowed, but the handler isn't kept or called.
    /// </summary>
    public event Action? OnToTheMoonPopupClosed { add { } remove { } }
    public ZelqResult ResetEvent(bool dataSync) => ZelqResult.Success;
    public ZelqResult UpdateFromServer(string json) => ZelqResult.Success;
    public bool CanShowEnterPopup => false;
    public bool IsActivePeriod => false;
    public int TodayToTheMoonTryCount => 0;
    public int CurrentMilestone => 0;
    /// <summary>
    /// The flag isn't read and the count isn't capped: 2 gives "2/3" and 5 gives "5/3".
    /// </summary>
    public string? GetMilestoneLevelText(int winCount, bool showMilestoneCompletion) => $"{winCount}/3";
    public Task<object?> ShowToTheMoonStartPopupAsync(bool isForce) => Task.FromResult<object?>(null);

    public ZelqResult MigrateUpdateUserOnEntry() => ZelqResult.Success;
}
