namespace Orbolo;

/// <summary>A kind of level that a rival may win, and what it multiplies his points by.</summary>
public class BlastMineLevelTypeChance
{
    public string label = "";
    public float chance;
    public int scoreMultiplier = 1;
}

/// <summary>How the rivals of all stages play. The table of that name overrides what it names.</summary>
[NonTryCatchable]
public class BlastMineTuning
{
    public int firstDelaySeconds = 60;

    public BlastMineLevelTypeChance[]? levelTypes =
    [
        new() { label = "일반", chance = .75f },
        new() { label = "하드", chance = .2f, scoreMultiplier = 3 },
        new() { label = "슈퍼하드", chance = .05f, scoreMultiplier = 5 },
    ];

    /// <summary>An ace who leads the player by this gap when the last stretch begins scores no more.</summary>
    public int aceStopBeforeEndSeconds = 180, aceStopScoreGap = 30;

    /// <summary>How long the board stands still after the player has scored.</summary>
    public int overtakeProtectionSeconds = 120;

    public BlastMineLevelTypeChance? RollLevelType(double u)
    {
        var sum = 0d;
        foreach (var type in levelTypes ?? [])
        {
            sum += type.chance;
            if (sum > u)
                return type;
        }
        return levelTypes?.LastOrDefault();
    }

    public int RollScoreMultiplier(double u) => RollLevelType(u)?.scoreMultiplier ?? 1;

    public float ExpectedMultiplier() => levelTypes is { Length: > 0 } ? levelTypes.Sum(type => type.chance * type.scoreMultiplier) : 1;
}
