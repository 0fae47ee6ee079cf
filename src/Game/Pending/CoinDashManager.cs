/*
 * Reports no purchase, no pending reset, and -1 for a cleared level.
 */
namespace Orbolo;

/// <summary>Closed.</summary>
public static class CoinDashManager
{
    public static int OnLevelCleared() => -1;

    public static bool HasPendingReset => false;
    public static bool HasPurchased => false;
    public static DateTime PendingCycleEndUtc => default;
}
