/*
 * Raises the stored star total to the sum of the records, and never lowers it.
 */
namespace Orbolo;

partial class UserLevelData
{
    /// <summary>Repairs a total of stars that has fallen below what the records hold.</summary>
    public static ZelqResult RecalculateTotalStarCountIfLower()
    {
        // The records are empty until they are loaded, and the sum would be 0.
        if (Initialize() is var result && result.HasError())
            return result;
        // Stars of 3, 2 and 5 count as 3 + 2 + 3 = 8.
        var sum = records
            .Where(static level => level.Key >= 1 && level.Key <= PlayerInfo.HighestClearedLevelNumber)
            .Sum(static level => Math.Clamp(level.Value.starCount, 0, 3));
        var added = sum - PlayerInfo.TotalStarCount;
        if (added <= 0)
            return ZelqResult.Success;
        PlayerInfo.TotalStarCount = sum;
        LogHelper.AnalyticsLog("StarCountRepair", added, sum);
        return ZelqResult.Success;
    }
}
