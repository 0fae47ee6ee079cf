/*
 * Hands out the object of a type that has waited longest, or creates one when none waits. Objects
 * come back as they were returned, so resetting them is up to the caller.
 */
namespace ZelqModule.ObjectPooling;

/// <summary>Plain objects kept for use again, by their type.</summary>
public sealed class SimplePool : Singleton<SimplePool>
{
    readonly Dictionary<Type, Queue<object>> pools = [];

    /// <summary>
    /// Creating one needs a public constructor without parameters.
    /// </summary>
    public object GetObject(Type type) =>
        pools.TryGetValue(type, out var waiting) && waiting.TryDequeue(out var idle) ? idle : Activator.CreateInstance(type)!;

    public T? GetObject<T>() where T : class => GetObject(typeof(T)) as T;

    public int ReturnObject<T>(T obj) where T : class
    {
        // The key is the declared type T, not the object's own class, so return and request must
        // name the same type.
        if (!pools.TryGetValue(typeof(T), out var waiting))
            pools[typeof(T)] = waiting = new();
        waiting.Enqueue(obj);
        return ZelqConstants.Success;
    }

    public int Clear()
    {
        foreach (var waiting in pools.Values)
            waiting.Clear();
        return ZelqConstants.Success;
    }
}
