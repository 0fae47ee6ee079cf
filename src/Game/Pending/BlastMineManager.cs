namespace Orbolo;

/// <summary>The event that counts what bombs destroy; closed.</summary>
public static class BlastMineManager
{
    public static bool IsScoringActive => false;
}
