namespace Orbolo;

/// <summary>The event that collects bubbles; closed.</summary>
public class CollectEventManager : Singleton<CollectEventManager>
{
    public int CollectCountInGame { get; set; }
    public bool ShouldCountSparkBubble => false;
    public bool ShouldCountOrangeBubble => false;

    public bool IsRunning() => false;

    public bool IsAllStepClear() => false;
}
