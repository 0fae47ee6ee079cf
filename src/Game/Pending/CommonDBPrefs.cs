namespace Orbolo;

/// <summary>The profile that other players see; there is none without an account.</summary>
public static class CommonDBPrefs
{
    public static bool IsReady => false;

    public static int GetInt(string key, int defaultValue) => defaultValue;

    public static void SetInt(string key, int value)
    {
    }

    public static int Save() => ZelqConstants.Success;
}
