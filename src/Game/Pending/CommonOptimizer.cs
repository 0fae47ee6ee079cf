namespace Orbolo;

public static class CommonOptimizer
{
    /// <summary>Frees memory before something large is loaded.</summary>
    public static ZelqResult Clear() => PoolWrapper.ClearAllPooledObjects();
}
