namespace Orbolo;

/// <summary>Counts what advertisers want to know; nothing is sent.</summary>
public static class ActionEventManager
{
    public static void AddValue(string key, int value)
    {
    }

    public static void SetValue(string key, int value)
    {
    }
}
