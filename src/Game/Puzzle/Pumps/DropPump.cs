namespace Orbolo;

// What one phase of a turn leaves for another.
partial class DropPump
{
    public List<BubbleSet> dropBubbleSets { get; private set; } = [];
    public List<BubbleSet> wingBubbleSets { get; private set; } = [];
    internal readonly List<BubbleHandler> fairies = [];
    internal readonly List<BubbleHandler> orbBubbles = [];
    internal readonly List<BubbleSet> generatorSets = [];

    public ZelqResult SetUnlinkBubbles(List<BubbleSet> dropSets, List<BubbleSet> wingSets)
    {
        dropBubbleSets = dropSets;
        wingBubbleSets = wingSets;
        return ZelqResult.Success;
    }

    /// <summary>Gives back what waits for its effect. Falling bubbles are given back by their routines.</summary>
    public ZelqResult ClearList()
    {
        foreach (var set in wingBubbleSets.Concat(generatorSets))
        {
            BubblePoolManager.Instance.Abandon(set.Rizuzi);
            BubblePoolManager.Instance.Abandon(set.Cover);
        }
        foreach (var bubble in fairies.Concat(orbBubbles))
            BubblePoolManager.Instance.Abandon(bubble);
        wingBubbleSets.Clear();
        generatorSets.Clear();
        fairies.Clear();
        orbBubbles.Clear();
        return ZelqResult.Success;
    }
}
