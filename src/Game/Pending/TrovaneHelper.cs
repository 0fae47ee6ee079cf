namespace ZelqPlatform.Trovane;

/// <summary>The account; until there is one, the installation counts as the user.</summary>
public static class TrovaneHelper
{
    /// <summary>Null while no login is stored.</summary>
    public static string? UserId { get; internal set; } = Profile.UUID;

    public static bool IsSocialLoggedIn => false;
    public static bool IsServiceUnavailable => false;
}
