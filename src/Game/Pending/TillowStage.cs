namespace Orbolo;

public static class TillowStage
{
    public static string? StageName => null;
}
