namespace Orbolo;

/// <summary>The level that the store's log names.</summary>
public static class TillowStage
{
    public static string? StageName { get; private set; }

    public static ZelqResult SetStageName(string? name)
    {
        StageName = name;
        return ZelqResult.Success;
    }
}
