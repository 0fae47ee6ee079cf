namespace Orbolo;

/// <summary>No link has asked for a level.</summary>
public static class DeepLinkLevelHelper
{
    public static bool HasLevelParam() => false;

    public static bool IsCurrentVersion => true;
    public static int Level => 1;
    public static string LevelData => "";
    public static Task Initialize() => Task.CompletedTask;
}
