namespace ZelqPlatform.Core;

/// <summary>The crash reporter's library; without one nothing is reported.</summary>
public static class Crashlytics
{
    public static void SetUserId(string id)
    {
    }

    public static void SetCustomKey(string key, string value)
    {
    }

    public static void Log(string text)
    {
    }

    public static void LogException(Exception exception)
    {
    }
}
