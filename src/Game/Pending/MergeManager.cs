/*
 * Answers for the merge game as an event that isn't running: no user data, no timer, an unlock
 * level of int.MaxValue, and calls that report success without changing state. The types after the
 * manager carry its data, and the log helper sends nothing.
 */
namespace Orbolo;

/// <summary>A game of merging; closed.</summary>
public class MergeManager : Singleton<MergeManager>
{
    public ZelqResult OnLevelCleared(bool isHard, bool isSuperHard, int levelNumber, int rewardMultiplier) => ZelqResult.Success;

    public MergeUserData? UserData => null;
    public ZelqResult CheckTimer() => ZelqResult.Success;
    public ZelqResult Initialize() => ZelqResult.Success;

    /// <summary>
    /// Keeps what callers assign; ResetEvent doesn't clear it.
    /// </summary>
    public int AddedSeedCount { get; set; }
    public ZelqResult ResetEvent(bool dataSync) => ZelqResult.Success;
    public ZelqResult UpdateFromServer(string json) => ZelqResult.Success;

    public bool IsEventAvailable => false;
    public bool IsTimerRunning => false;
    public bool BlocksOtherMinigames => false;

    public int UnlockLevel => int.MaxValue;
    public bool IsAvailableLevel => false;
}

public sealed record MergeUserData(bool HasData, string seasonKey, bool tutorialCompleted)
{
    /// <summary>
    /// Mutable, unlike the positional properties, yet part of the record's equality and hash code,
    /// as is bannerSeen.
    /// </summary>
    public int seed;
    public bool bannerSeen;
}

public sealed class MergeCompactData
{
    /// <summary>
    /// The argument isn't read, so null is accepted.
    /// </summary>
    public static MergeCompactData FromUserData(MergeUserData? userData) => new();
}

public static class MergeLogHelper
{
    public static void SendEntryJoin() { }
}
