namespace Orbolo;

public static class AchievementHelper
{
    public static void Sync()
    {
    }
}
