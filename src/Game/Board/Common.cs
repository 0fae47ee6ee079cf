namespace Orbolo;

public static class Common
{
    /// <summary>The grade of a level.</summary>
    public enum DifficultyType
    {
        Normal = 0,
        Hard = 1,
        SuperHard = 2,
        Count = 3,
    }
}
