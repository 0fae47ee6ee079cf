/*
 * Scores a blast as zero whatever the count, difficulty or buff, and hands a difficulty back
 * unchanged.
 */
namespace Orbolo;

public static class BlastMineScoreCalculator
{
    public static int Compute(int destroyedCount, Common.DifficultyType difficulty, bool hasDoubleBuff) => 0;

    public static Common.DifficultyType FromEngineDifficulty(Common.DifficultyType type) => type;
}
