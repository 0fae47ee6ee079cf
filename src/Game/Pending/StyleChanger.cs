namespace Orbolo;

/// <summary>Restyles a part of a screen for the grade of a level.</summary>
public abstract class StyleChanger : Component
{
    public abstract ZelqResult Change(Common.DifficultyType type, object? param);
}
