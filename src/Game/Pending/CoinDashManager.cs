namespace Orbolo;

/// <summary>Closed.</summary>
public static class CoinDashManager
{
    public static int OnLevelCleared() => -1;
}
