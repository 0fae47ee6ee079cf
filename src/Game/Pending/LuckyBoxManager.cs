namespace Orbolo;

/// <summary>Closed.</summary>
public class LuckyBoxManager : BaseEventManager
{
    public override int UnlockLevel => int.MaxValue;
    public static LuckyBoxManager Instance { get; } = new();
}
