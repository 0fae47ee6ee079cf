namespace Orbolo.Engine;

/// <summary>Components that take part in a step, in the order in which they joined. It may change while it runs.</summary>
sealed class HookList
{
    readonly Dictionary<Component, int> places = new(ReferenceEqualityComparer.Instance);
    Component?[] items = new Component?[64];
    int count;

    internal bool HasAny => places.Count > 0;

    internal void Add(Component component)
    {
        if (!places.TryAdd(component, count))
            return;
        if (count == items.Length)
            Array.Resize(ref items, count * 2);
        items[count++] = component;
    }

    internal void Remove(Component component)
    {
        if (places.Remove(component, out var place))
            items[place] = null;
    }

    internal void Clear()
    {
        places.Clear();
        Array.Clear(items);
        count = 0;
    }

    /// <summary>Calls the hook of each one that was there at the beginning and still is.</summary>
    internal void Run(Action<Component> hook)
    {
        var end = count;
        for (var i = 0; i < end; i++)
            if (items[i] is { } component)
                Lifecycle.Guarded(component, hook);
        Compact();
    }

    void Compact()
    {
        if (places.Count == count)
            return;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            if (items[i] is not { } component)
                continue;
            items[kept] = component;
            places[component] = kept++;
        }
        Array.Clear(items, kept, count - kept);
        count = kept;
    }
}
