using System.Collections.Concurrent;

namespace ZelqModule.Utility;

public interface IPoolable
{
    /// <summary>Made for a pool, or taken out of one.</summary>
    void OnPrepared();

    /// <summary>Given back.</summary>
    void OnAbandoned();
}

/// <summary>A pool seen without its element type.</summary>
public interface IPool
{
    int Abandon(object used);
}

/// <summary>A pool of plain objects, safe for concurrent use. It holds only the idle ones.</summary>
public class SimplePool<T> : IPool where T : IPoolable, new()
{
    readonly ConcurrentBag<T> reserved = [];

    public SimplePool()
    {
    }

    public SimplePool(int capacity) => Reserve(capacity);

    /// <summary>Makes objects until so many are idle.</summary>
    public int Reserve(int capacity)
    {
        while (reserved.Count < capacity)
            reserved.Add(Create());
        return ZelqConstants.Success;
    }

    /// <summary>Makes so many objects more.</summary>
    public int WarmUp(int count)
    {
        for (; count > 0; count--)
            reserved.Add(Create());
        return ZelqConstants.Success;
    }

    public T Get()
    {
        if (!reserved.TryTake(out var idle))
            return Create();

        idle.OnPrepared();
        return idle;
    }

    public int Abandon(T used)
    {
        used.OnAbandoned();
        reserved.Add(used);
        return ZelqConstants.Success;
    }

    int IPool.Abandon(object used)
    {
        if (used is T own)
            Abandon(own);
        return ZelqConstants.Success;
    }

    public int Clear()
    {
        reserved.Clear();
        return ZelqConstants.Success;
    }

    protected virtual T Create()
    {
        var made = new T();
        made.OnPrepared();
        return made;
    }
}
