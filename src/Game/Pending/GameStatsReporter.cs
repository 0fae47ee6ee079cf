/*
 * Takes reports on finished levels, progress and boosters and drops them; nothing is returned, so
 * callers have no result to check.
 */
namespace Orbolo;

/// <summary>The platform keeps no statistics.</summary>
public static class GameStatsReporter
{
    public static void ReportLevelCompleted(int levelNumber, int score, int star, bool usedContinue, bool usedPaidItem, bool isFirstAttempt)
    {
    }

    public static void ReportProgress(int highestClearedLevel)
    {
    }

    public static void ReportBoosterUsed(int levelNumber, string boosterType, bool isPaid)
    {
    }
}
