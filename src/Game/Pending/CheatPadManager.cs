namespace Orbolo;

public static class CheatPadManager
{
    public static bool IsActive() => false;
}
