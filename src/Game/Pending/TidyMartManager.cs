/*
 * Reports an event that isn't available: level results, timer, reset and server data return
 * success without effect, and AddedTokenCount alone keeps what is written. RoundSchedule differs
 * from the fixed answers, as it asks LiveOpsContentSchedule on each read.
 */
namespace Orbolo;

/// <summary>A shop to tidy up; closed.</summary>
public class TidyMartManager : Singleton<TidyMartManager>
{
    public bool IsEventAvailable => false;

    public ZelqResult OnLevelCleared(bool isHard, bool isSuperHard, int levelNumber, int rewardMultiplier) => ZelqResult.Success;

    public TidyMartUserData? UserData => null;
    /// <summary>
    /// The default is DateTime.MinValue, so the end of a leftover round lies in the past.
    /// </summary>
    public DateTime LeftoverRoundEndUtc => default;
    public ZelqResult CheckTimer() => ZelqResult.Success;
    public ZelqResult Initialize() => ZelqResult.Success;
    public bool IsTimerRunning => false;
    public int ClearedStageCountForQuest => 0;

    public int AddedTokenCount { get; set; }
    public ZelqResult ResetEvent(bool dataSync) => ZelqResult.Success;
    public ZelqResult UpdateFromServer(string json) => ZelqResult.Success;

    public int UnlockLevel => int.MaxValue;
    public ZelqResult SendAutoJoinLog() => ZelqResult.Success;
    public bool IsRoundAvailableLevel => false;
    public LiveOpsSchedule RoundSchedule => LiveOpsContentSchedule.Get("tidy_mart");
}

public sealed record TidyMartUserData(bool HasData);

public sealed class TidyMartCompactData
{
    /// <summary>
    /// Accepts the null that UserData gives; the argument isn't read and each call makes a new
    /// object.
    /// </summary>
    public static TidyMartCompactData FromUserData(TidyMartUserData? userData) => new();
}
