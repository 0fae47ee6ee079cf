/*
 * Plays every outside role of a dummy leaderboard, so a test needs just this object to build and
 * steer one. Board passes it to a new LocalDummyInstance as rules, host and the rest, while the
 * mutable fields decide the player's score, the overtakes allowed and the configuration. Saved
 * outlives each board: calling Board again hands the next instance what the last one stored.
 */
namespace Orbolo.Tests.Rivals;

/// <summary>An event of a week that is its board's host, storage, profiles and rules in one.</summary>
sealed class TestEvent : LocalDummyRuleSet, ILocalDummyHost, ILocalDummyStorage, IDummyProfileProvider, IOvertakePolicy
{
    public const string Key = "harvest-7";

    /// <summary>
    /// The type counts, 2 and 10, add up to dummyCount, and the two score ranges don't overlap.
    /// Ranks from 6 on have no reward entry.
    /// </summary>
    public const string Table = """
        {
          "dummyCount": 12,
          "exposure": {},
          "types": [
            { "type": "ACE", "count": 2, "scoreRange": [20, 40], "sessionCount": 3, "priority": "Required" },
            { "type": "CASUAL", "count": 10, "scoreRange": [4, 14], "sessionCount": 1, "priority": "Optional" }
          ],
          "rewardTable": { "entries": [
            { "rankFromInclusive": 1, "rewards": [{ "rewardId": "coin", "count": 500 }] },
            { "rankFromInclusive": 2, "rankToInclusive": 5, "rewards": [{ "rewardId": "coin", "count": 50 }] }
          ] }
        }
        """;

    public static readonly DateTime Start = new(2031, 3, 3, 0, 0, 0, DateTimeKind.Utc);

    public LocalDummyConfig Config = LocalDummyConfig.Parse(Table);
    public string? Saved;
    public int PlayerScore, MayOvertake = int.MaxValue;

    public DateTime EventStartUtc => Start;

    public DateTime EventEndUtc { get; init; } = Start.AddDays(7);

    public int CurrentTier { get; init; } = 1;

    public string? UserId { get; set; } = "player";

    public int FrameCount => 3;

    public int AvatarCount => 20;

    public int NicknameCount => 0;

    public int GoldenNameCount => 0;

    public int NameDecoCount => 0;

    public override IOvertakePolicy Overtake => this;

    /// <summary>The board as a new run of the game finds it.</summary>
    public LocalDummyInstance Board(LocalDummyRuleSet? rules = null) => new(Key, Config, rules ?? this, this, this, this);

    public int GetPlayerScore() => PlayerScore;

    public int GetAllowedOvertakeCount(in OvertakeContext ctx) => MayOvertake;

    /// <summary>
    /// One slot serves every key: a save under a second key would replace the first.
    /// </summary>
    public void Save(string eventKey, string json) => Saved = json;

    public string? Load(string eventKey) => Saved;

    public void Delete(string eventKey) => Saved = null;

    public string GetNickname(int nicknameIdx) => "";

    /// <summary>
    /// Avatar ids run from 100 to 119 and frame ids from 0 to 2, so one can't pass for the other.
    /// </summary>
    public int GetAvatarId(int avatarIdx) => 100 + avatarIdx;

    public int GetFrameId(int frameIdx) => frameIdx;

    public int GetGoldenName(int goldenIdx) => 0;

    public int GetNameDeco(int nameDecoIdx) => 0;
}
