namespace Optimization.Wrappers;

public static class CommonOptimizer
{
    /// <summary>Frees memory when a page is left, and before an ad.</summary>
    public static ZelqResult Clear() => PoolWrapper.ClearAllPooledObjects();
}
