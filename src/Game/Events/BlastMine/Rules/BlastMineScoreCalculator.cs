/*
 * Turns a won level into points: the bubbles destroyed, times the difficulty's factor, times two
 * with the buff, so 7 bubbles on Hard with the buff give 7 x 3 x 2 = 42.
 */
namespace Orbolo;

public enum BlastMineDifficulty { Normal = 0, Hard = 1, SuperHard = 2 }

/// <summary>What the bubbles are worth that bombs destroyed in a won level.</summary>
[NonTryCatchable]
public static class BlastMineScoreCalculator
{
    public static int DifficultyMultiplier(BlastMineDifficulty difficulty) =>
        difficulty switch { BlastMineDifficulty.Hard => 3, BlastMineDifficulty.SuperHard => 5, _ => 1 };

    /// <summary>
    /// A negative count is taken as zero.
    /// </summary>
    public static int Compute(int destroyedCount, BlastMineDifficulty difficulty, bool hasDoubleBuff) =>
        Math.Max(destroyedCount, 0) * DifficultyMultiplier(difficulty) * (hasDoubleBuff ? 2 : 1);

    public static BlastMineDifficulty FromEngineDifficulty(Common.DifficultyType type) => type switch
    {
        Common.DifficultyType.Hard => BlastMineDifficulty.Hard,
        Common.DifficultyType.SuperHard => BlastMineDifficulty.SuperHard,
        _ => BlastMineDifficulty.Normal,
    };
}
