namespace Orbolo;

/// <summary>What the player bought; nothing yet.</summary>
public static class Tillow
{
    public static bool IsRich => false;
}
