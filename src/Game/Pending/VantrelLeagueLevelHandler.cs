namespace Orbolo;

public static class VantrelLeagueLevelHandler
{
    /// <summary>-1 without a league.</summary>
    public static Task<int> GetCurrentLevelNumber() => Task.FromResult(-1);
}
