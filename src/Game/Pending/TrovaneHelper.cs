namespace ZelqPlatform.Trovane;

/// <summary>The account; there is none.</summary>
public static class TrovaneHelper
{
    /// <summary>Null while no login is stored.</summary>
    public static string? UserId => null;

    public static bool IsSocialLoggedIn => false;
    public static bool IsServiceUnavailable => false;
}
