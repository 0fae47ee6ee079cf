namespace Orbolo;

/// <summary>Closed.</summary>
public class LuckyBoxManager : BaseEventManager
{
    public static LuckyBoxManager Instance { get; } = new();
}
