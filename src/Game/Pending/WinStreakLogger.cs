namespace Orbolo;

public static class WinStreakLogger
{
    public static void RecordItemUsage(string item, int count)
    {
    }
}
