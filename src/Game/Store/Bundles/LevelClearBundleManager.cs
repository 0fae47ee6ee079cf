namespace Orbolo;

/// <summary>Remembers the level after which the level-clear bundle was last offered, so that it comes once for it.</summary>
public static class LevelClearBundleManager
{
    public static readonly IntPlayerPrefs levelNumber = new("LEVEL_CLEAR_BUNDLE");

    public static ZelqResult Set(int level) => levelNumber.Set(level);
}
