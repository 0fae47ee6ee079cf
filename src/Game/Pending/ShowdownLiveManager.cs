namespace Orbolo;

/// <summary>A race against others; closed.</summary>
public class ShowdownLiveManager : BaseEventManager
{
    public static ShowdownLiveManager Instance { get; } = new();

    public ZelqResult OnLevelCleared(ShowdownLiveDifficulty difficulty, bool hasDoubleBuff) => ZelqResult.Success;
    public ZelqResult OnLevelFailed() => ZelqResult.Success;
}

public enum ShowdownLiveDifficulty { Normal = 0, Hard = 1, SuperHard = 2 }
