namespace Orbolo;

/// <summary>What an event adds in code to its table of rivals.</summary>
public abstract class LocalDummyRuleSet
{
    public abstract IOvertakePolicy? Overtake { get; }

    /// <summary>None for the usual scoring.</summary>
    public virtual IDummyScoreModel? Score => null;
}

public interface IDummyScoreModel
{
    /// <summary>The points that a rival gains in a slot.</summary>
    int GetSlotDelta(in DummyScoreContext ctx);
}

public interface IOvertakePolicy
{
    /// <summary>How many of the rivals who would pass the player in a slot may do so.</summary>
    int GetAllowedOvertakeCount(in OvertakeContext ctx);
}

/// <summary>The player before a slot, and how many rivals would pass him in it.</summary>
public readonly record struct OvertakeContext(int PlayerRank, int PlayerScore, int OvertakingCandidateCount);

/// <summary>One rival in one slot, for an event's own score model.</summary>
/// <param name="Offline">The player was away during the slot.</param>
/// <param name="PreJoin">It began before the player joined.</param>
[NonTryCatchable]
public readonly record struct DummyScoreContext(
    int Seed, int DummyId, DummyType Type, DummyTypeConfig TypeConfig, int Tier, float TierMultiplier,
    int CurrentScore, int PlayerScore, int PlayerRank, long Slot, int IntervalMinutes,
    DateTime SlotStartUtc, DateTime SlotEndUtc, DateTime EventStartUtc, DateTime EventEndUtc, bool Offline, bool PreJoin)
{
    /// <summary>Events draw with salts from here up, and so never repeat a draw of the usual scoring.</summary>
    public const int ContentSaltMin = 100;

    /// <summary>Since the event's start.</summary>
    public double SlotStartSeconds => Math.Max(0, (SlotStartUtc - EventStartUtc).TotalSeconds);

    public double SlotEndSeconds => (SlotEndUtc - EventStartUtc).TotalSeconds;

    /// <summary>From 0 to 1, both included; always the same for one rival of one board.</summary>
    public double Rand(long sequence, int salt)
    {
        var h = SeedHash.Combine(Seed, DummyId, sequence, salt);
        h = unchecked((h ^ (h >> 16)) * 0x7FEB352D);
        h = unchecked((h ^ (h >> 15)) * (int)0x846CA68B);
        return SeedHash.ToUnit(h ^ (h >> 16));
    }
}

/// <summary>The event that a board belongs to.</summary>
public interface ILocalDummyHost
{
    int GetPlayerScore();

    DateTime EventStartUtc { get; }

    DateTime EventEndUtc { get; }

    int CurrentTier { get; }

    string? UserId { get; }
}

/// <summary>Where an event keeps the saved texts of its boards.</summary>
public interface ILocalDummyStorage
{
    void Save(string eventKey, string json);

    /// <summary>Also asked only to see whether there is one: it must change nothing.</summary>
    string? Load(string eventKey);

    void Delete(string eventKey);
}

/// <summary>What the indices that are drawn for a rival's profile stand for.</summary>
public interface IDummyProfileProvider
{
    int FrameCount { get; }

    int AvatarCount { get; }

    /// <summary>0 takes the names of <see cref="LocalDummyNicknamePool"/>.</summary>
    int NicknameCount { get; }

    int GoldenNameCount { get; }

    int NameDecoCount { get; }

    string GetNickname(int nicknameIdx);

    int GetAvatarId(int avatarIdx);

    int GetFrameId(int frameIdx);

    int GetGoldenName(int goldenIdx);

    int GetNameDeco(int nameDecoIdx);
}
