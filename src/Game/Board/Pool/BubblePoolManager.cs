namespace Orbolo;

/// <summary>Where bubble views come from and go back to. It knows those that are out, so that none outlives its level.</summary>
public class BubblePoolManager : SingletonComponent<BubblePoolManager>
{
    const string PoolName = "Rizuzi";

    readonly HashSet<BubbleHandler> bubblePool = [];

    /// <summary>Those that are out.</summary>
    internal IReadOnlySet<BubbleHandler> Out => bubblePool;

    public BubbleHandler? GetItem(Transform? parent = null)
    {
        var result = PoolWrapper.GetItem<BubbleHandler>(PoolName, parent);
        if (result.HasError())
            return null;

        result.Data.Initialize();
        result.Data.RegisterEventHandler();
        bubblePool.Add(result.Data);
        return result.Data;
    }

    /// <summary>A view that isn't out is only unsubscribed.</summary>
    public ZelqResult Abandon(BubbleHandler? bubble)
    {
        // A destroyed view counts: it is still subscribed.
        if (!ReferenceEquals(bubble, null))
            GiveBack(bubble, wasOut: bubblePool.Remove(bubble));
        return ZelqResult.Success;
    }

    /// <summary>Takes back all that are out.</summary>
    public ZelqResult ClearBubblePool()
    {
        foreach (var bubble in bubblePool)
            GiveBack(bubble, wasOut: true);
        bubblePool.Clear();
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static void GiveBack(BubbleHandler bubble, bool wasOut)
    {
        bubble.UnregisterEventHandler();
        if (!wasOut || bubble == null)
            return;
        bubble.Release();
        PoolWrapper.Abandon(bubble.gameObject);
    }
}
