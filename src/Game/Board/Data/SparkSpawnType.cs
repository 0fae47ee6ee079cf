namespace Orbolo;

/// <summary>How a spark came onto the board; its record keeps it in the place of the colour.</summary>
public enum SparkSpawnType
{
    Default = 0,
    Dynamic = 1,
    Capsule = 2,
}
