namespace ZelqPlatform.Trovane;

public static class TrovaneHelper
{
    /// <summary>Null while no login is stored.</summary>
    public static string? UserId => null;
}
