/*
 * Implements one named pool as a first-in, first-out queue of inactive objects under a holder
 * transform. The constructor fills it, GetObject takes a waiting object or makes one from the
 * template, and AddToPool puts one back. Each object's PoolObject marker carries the pool's name
 * and whether it waits; the code here changes that flag together with the queue. Clearing either
 * empties the queue or also destroys the holder and the pool's own copy.
 */
namespace ZelqModule.ObjectPooling;

public sealed partial class ObjectPoolManager
{
    public interface IPool
    {
        int Clear(bool excludePresets = false);
        int ClearPooledObjects(bool excludePresets = false);
        GameObject? GetObject(Transform? parent);
        int AddToPool(PoolObject poolObj);
        bool IsPreset { get; }
    }

    /// <summary>One pool. It knows only the objects that wait in it; those that are out belong to who took them.</summary>
    sealed class Pool : IPool
    {
        readonly Queue<PoolObject> pooledObjs = new();
        readonly Template? template;
        readonly GameObject? original;
        readonly Transform poolTr;
        readonly string poolName;
        readonly int initialCount;

        /// <param name="original">The pool's own copy that its template copies, if there is one.</param>
        public Pool(string poolName, Template? template, GameObject? original, Transform poolTr, int initialCount, bool isPreset)
        {
            this.poolName = poolName;
            this.template = template;
            this.original = original;
            this.poolTr = poolTr;
            this.initialCount = initialCount;
            IsPreset = isPreset;
            // New objects go through AddToPool like returned ones, so they start inactive and
            // marked as waiting. One that couldn't be made is skipped, which leaves fewer than
            // initialCount.
            for (var i = 0; i < initialCount; i++)
                if (NewObject().Live() is { } made)
                    AddToPool(made);
        }

        public bool IsPreset { get; }

        PoolObject? NewObject()
        {
            var made = template!.Create();
            var marker = made.GetOrAdd<PoolObject>();
            // ReturnObject finds the pool by this name, and AddToPool refuses an object whose name
            // differs.
            marker.poolName = poolName;
            return marker;
        }

        public int AddToPool(PoolObject poolObj)
        {
            if (poolObj.poolName != poolName)
            {
                ZelqLogger.LogWarning("Cannot add obj to other pool!");
                return ZelqConstants.Success;
            }
            // Queuing an object twice would hand it to two takers. The refusal still answers
            // Success, so only the log shows it.
            if (poolObj.isPooled)
            {
                ZelqLogger.LogWarning("Cannot add already pooled object!");
                return ZelqConstants.Success;
            }

            poolObj.gameObject.SetActive(false);
            poolObj.transform.SetParent(poolTr, keepWorld: false);
            pooledObjs.Enqueue(poolObj);
            poolObj.isPooled = true;
            return ZelqConstants.Success;
        }

        public GameObject? GetObject(Transform? parent)
        {
            var taken = TakeWaiting().Live() ?? NewObject().Live();
            if (taken == null)
            {
                ZelqLogger.LogWarning($"[{poolName}] No object: the template may be missing, or making one from it failed.");
                return null;
            }

            // Clearing the mark lets AddToPool accept the object again later. It is activated
            // last, when it already sits under its new parent.
            taken.isPooled = false;
            taken.transform.SetParent(parent, keepWorld: false);
            taken.gameObject.SetActive(true);
            return taken.gameObject;
        }

        /// <summary>The one that waits longest; those that somebody destroyed meanwhile are dropped.</summary>
        PoolObject? TakeWaiting()
        {
            while (pooledObjs.TryDequeue(out var waiting))
                if (waiting.IsAlive())
                    return waiting;
            return null;
        }

        public int ClearPooledObjects(bool excludePresets = false)
        {
            // With initialCount 5 and 8 waiting, a spared preset pool loses its 3 oldest; with 3
            // waiting it loses none and isn't refilled.
            var kept = excludePresets && IsPreset ? initialCount : 0;
            while (pooledObjs.Count > kept)
                if (pooledObjs.Dequeue() is var waiting && waiting.IsAlive())
                    Destroy(waiting.gameObject);
            return ZelqConstants.Success;
        }

        public int Clear(bool excludePresets = false)
        {
            ClearPooledObjects(excludePresets);
            // A spared preset pool keeps its holder and stays usable, so the code must return
            // before these are destroyed.
            if (excludePresets && IsPreset)
                return ZelqConstants.Success;

            Destroy(original);
            Destroy(poolTr.gameObject);
            return ZelqConstants.Success;
        }
    }
}
