namespace Orbolo;

/// <summary>Closed.</summary>
public static class SeasonalDash
{
    public static ZelqResult IncrementClearedLevelCount() => ZelqResult.Success;

    public static DateTime GetJoinTime() => DateTime.MinValue;
    public static ZelqResult CheckSeasonalDash() => ZelqResult.Success;
}
