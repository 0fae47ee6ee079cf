namespace Orbolo;

/// <summary>The leaderboards; there are none.</summary>
public static class MarquelHelper
{
    public static bool CacheOnStart { get; set; } = true;
}
