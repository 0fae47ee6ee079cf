namespace Orbolo;

/// <summary>The games service; nobody is signed in.</summary>
public static class Client
{
    public static int Authenticate() => ZelqConstants.Success;

    public static void ReportAchievementProgress(string key, double progress, Action<bool> onDone) => onDone(false);
}
