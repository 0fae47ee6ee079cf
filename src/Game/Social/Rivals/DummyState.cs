namespace Orbolo;

/// <summary>One simulated rival.</summary>
[NonTryCatchable]
public class DummyState
{
    /// <summary>Its place in the table, and its name in every draw.</summary>
    public int id;
    public int frameIdx, avatarIdx, nicknameIdx;
    public string? nickname;
    public int goldenName, nameDeco, level, starCount;
    public DummyType type;

    /// <summary>It is on the board from so many minutes after the player's join. Until then it doesn't score.</summary>
    public int revealOffsetMinutes;
    public int score;

    /// <summary>What it has gained in and outside of its play sessions since the board was built or restored.</summary>
    public int activeGain, inactiveGain;

    public bool IsRevealedAt(int minutesSinceJoin) => minutesSinceJoin >= revealOffsetMinutes;
}

/// <summary>One row of a board. The player's has -1 for the three ids, and no nickname.</summary>
/// <param name="Rank">From 1; never shared.</param>
/// <param name="IsActiveNow">The rival is in one of its play sessions.</param>
public readonly record struct LeaderboardEntry(
    int Rank, bool IsUser, int DummyId, int Score, int FrameIdx, int AvatarIdx, string? Nickname, DummyType Type = default,
    bool IsActiveNow = false, int ActiveGain = 0, int InactiveGain = 0, int GoldenName = 0, int Level = 0, int StarCount = 0,
    int NameDeco = 0);

/// <summary>The rivals' names. Saved boards hold indices into it, so its order never changes.</summary>
[NonTryCatchable]
public static class LocalDummyNicknamePool
{
    const string Table = "Server/Nicknames";

    static readonly string[] Names = Json.Default.TryRead(DataFile.Load(Table), out string[]? names) ? names ?? [] : [];

    public static int Count => Names.Length;

    public static string Get(int index) => Count == 0 ? $"Player{index}" : Names[Math.Clamp(index, 0, Count - 1)];
}
