namespace Orbolo;

/// <summary>Where a spark comes from. Its cover keeps it in its colour field.</summary>
public enum SparkSpawnType
{
    Default = 0,
    Dynamic = 1,
    Capsule = 2,
}
