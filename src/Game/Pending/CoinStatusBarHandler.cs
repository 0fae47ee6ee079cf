namespace Orbolo;

/// <summary>The bars that show the coins; there are none.</summary>
public static class CoinStatusBarHandler
{
    public static ZelqResult UpdateAll() => ZelqResult.Success;
}
