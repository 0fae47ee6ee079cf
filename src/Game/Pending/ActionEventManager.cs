namespace Orbolo;

public static class ActionEventManager
{
    public static void AddValue(string key, int value)
    {
    }
}
