namespace ZelqModule.ObjectPooling;

/// <summary>Put on every object that a pool makes, so that it can be given back without saying where it came from.</summary>
public sealed class PoolObject : Component
{
    public string poolName = "";

    /// <summary>True while the object waits in its pool.</summary>
    public bool isPooled;
}
