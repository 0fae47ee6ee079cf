namespace Orbolo;

/// <summary>How the player did in one level.</summary>
public class LevelRecord
{
    /// <summary>Failed tries since the last clear.</summary>
    public int reTryCount;
    public int starCount;
    public bool clearedOnFirstTry;
}
