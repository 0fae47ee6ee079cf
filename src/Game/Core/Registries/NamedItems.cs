namespace ZelqModule.ResourceCacheSystem;

/// <summary>Things of a registry by their own names.</summary>
/// <param name="kind">What they are called in the log.</param>
[NonTryCatchable]
sealed class NamedItems<T>(string kind, Func<T, string> nameOf) where T : class
{
    readonly Dictionary<string, T> items = [];

    /// <exception cref="ArgumentException">A name is there already; what came before it stays.</exception>
    public void Add(IEnumerable<T> more)
    {
        foreach (var item in more)
            items.Add(nameOf(item), item);
    }

    public void Remove(IEnumerable<T> less)
    {
        foreach (var item in less)
            items.Remove(nameOf(item));
    }

    public T? Get(string name)
    {
        if (items.TryGetValue(name, out var item))
            return item;
        EngineLog.Error($"<color=red>CANNOT FIND {kind}: {name}</color>");
        return null;
    }
}
