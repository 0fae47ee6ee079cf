/*
 * Shows the gem dig as closed: not available, without user data or timer, and with an unlock level
 * out of reach. Results, resets and server updates report success and change nothing. Only the
 * schedule is looked up elsewhere, under gem_dig.
 */
namespace Orbolo;

/// <summary>A dig for gems; closed.</summary>
public class GemDigManager : Singleton<GemDigManager>
{
    public bool IsEventAvailable => false;

    public ZelqResult OnLevelCleared(bool isHard, bool isSuperHard, int levelNumber, int rewardMultiplier) => ZelqResult.Success;

    public GemDigUserData? UserData => null;
    /// <summary>
    /// The default is the earliest DateTime there is, so a leftover round reads as long over.
    /// </summary>
    public DateTime LeftoverRoundEndUtc => default;
    public ZelqResult CheckTimer() => ZelqResult.Success;
    public ZelqResult Initialize() => ZelqResult.Success;
    public bool IsTimerRunning => false;
    public int ClearedStageCountForQuest => 0;

    public int AddedPickaxeCount { get; set; }
    public ZelqResult ResetEvent(bool dataSync) => ZelqResult.Success;
    public ZelqResult UpdateFromServer(string json) => ZelqResult.Success;

    public int UnlockLevel => int.MaxValue;
    public ZelqResult SendAutoJoinLog() => ZelqResult.Success;
    public bool IsRoundAvailableLevel => false;
    public LiveOpsSchedule RoundSchedule => LiveOpsContentSchedule.Get("gem_dig");
}

public sealed record GemDigUserData(bool HasData);

public sealed class GemDigCompactData
{
    /// <summary>
    /// The argument isn't read, so null gives a new, empty object as well.
    /// </summary>
    public static GemDigCompactData FromUserData(GemDigUserData? userData) => new();
}
