/*
 * Keeps idle plain objects in one queue per exact class. Get takes the oldest or makes a new one,
 * and Return uninitializes an object before queuing it.
 */
namespace ZelqModule.QNPool;

public interface IPoolClass
{
    /// <summary>The object goes back into its pool.</summary>
    int Uninitialize();
}

/// <summary>Plain objects by their class.</summary>
public sealed class PoolClassManager : Singleton<PoolClassManager>
{
    readonly Dictionary<Type, Queue<IPoolClass>> poolClasses = [];

    /// <summary>
    /// The cast holds because QueueOf is keyed by the exact class.
    /// </summary>
    public T Get<T>() where T : class, IPoolClass, new() =>
        poolClasses.TryGetValue(typeof(T), out var waiting) && waiting.TryDequeue(out var idle) ? (T)idle : new T();

    public int Return(IPoolClass? poolClass)
    {
        if (poolClass is null)
        {
            ZelqLogger.LogError("PoolClassManager.Return : poolClass is null");
            return ZelqConstants.Fail;
        }
        poolClass.Uninitialize();
        // A derived object goes to its own class's queue, so Get for the base class won't find it.
        QueueOf(poolClass.GetType()).Enqueue(poolClass);
        return ZelqConstants.Success;
    }

    /// <summary>Makes so many more.</summary>
    public int WarmUp<T>(int count) where T : class, IPoolClass, new()
    {
        var waiting = QueueOf(typeof(T));
        // Adds to what waits already: 3 waiting and a count of 2 give 5. Zero or less adds none.
        for (; count > 0; count--)
            waiting.Enqueue(new T());
        return ZelqConstants.Success;
    }

    Queue<IPoolClass> QueueOf(Type type)
    {
        if (!poolClasses.TryGetValue(type, out var waiting))
            poolClasses[type] = waiting = new();
        return waiting;
    }

    public int Clear<T>() where T : class, IPoolClass
    {
        // Objects in use are unaffected; returning one starts a new queue.
        poolClasses.Remove(typeof(T));
        return ZelqConstants.Success;
    }

    public int ClearAll()
    {
        poolClasses.Clear();
        return ZelqConstants.Success;
    }
}
