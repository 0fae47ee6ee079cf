/*
 * Holds the idle objects of one item in a queue, under a root object of its own. GetObject takes
 * from the queue or makes a new object, and ReturnObject puts one back; objects that are handed
 * out aren't tracked here. Recycler.IsPooled tells the two states apart and must change together
 * with the queue. Clearing destroys idle objects, and once none is left also the root, after which
 * the manager has to forget this instance.
 */
namespace ZelqModule.QNPool;

public sealed partial class PoolObjectManager
{
    /// <summary>One pool. It knows only what lies in it, and grows whenever more is asked for.</summary>
    internal sealed class PoolInfo
    {
        readonly Queue<Recycler> pooledObjects = new();
        readonly PoolObjectManager manager;
        readonly string itemName;
        readonly Template template;
        readonly Transform rootTransform;

        public PoolInfo(string itemName, Template template, PoolObjectManager manager)
        {
            this.itemName = itemName;
            this.template = template;
            this.manager = manager;
            var root = new GameObject(itemName + "_Root", manager.transform);
            root.SetActive(false);
            rootTransform = root.transform;
        }

        public int PoolObjectCount => pooledObjects.Count;

        [NonTryCatchable]
        public Recycler GetObject(string itemName)
        {
            Recycler? recycler = null;
            // Objects can be destroyed while they wait, so dead entries are dropped until a live
            // one turns up or the queue is empty. With a dead object in front of a live one, the
            // second is handed out and the queue is two shorter.
            while (recycler == null && pooledObjects.TryDequeue(out var waiting))
                recycler = waiting.Live();
            recycler = recycler.Live() ?? CreateObject(itemName);
            // Pool names ignore letter case, so the object takes the spelling used in this
            // request.
            recycler.ItemName = itemName;
            recycler.IsPooled = false;
            return recycler;
        }

        /// <summary>
        /// The new object isn't queued. GetObject hands it out, while warming up passes it to the
        /// manager's Return, which accepts it because IsPooled is false.
        /// </summary>
        [NonTryCatchable]
        public Recycler CreateObject(string itemName)
        {
            var made = template.Create();
            ZelqLogger.Log($"<color=orange>PoolInfo.GetObject : Instantiate: {template.Name}, {PoolObjectCount}</color>");
            var recycler = made.GetOrAdd<Recycler>();
            recycler.ItemName = itemName;
            recycler.IsPooled = false;
            manager.TellInstantiate(itemName);
            return recycler;
        }

        /// <summary>An object that lies here already is left alone.</summary>
        public int ReturnObject(Recycler recycler)
        {
            // Without this check an object returned twice would lie in the queue twice and could
            // be handed to two callers.
            if (recycler.IsPooled)
                return ZelqConstants.Fail;
            recycler.Release();
            recycler.IsPooled = true;
            recycler.transform.SetParent(rootTransform);
            pooledObjects.Enqueue(recycler);
            manager.TellAbandon(recycler.ItemName);
            return ZelqConstants.Success;
        }

        public bool ClearAll() => ClearImpl(PoolObjectCount, 0);

        /// <summary>Keeps as many as are made beforehand.</summary>
        public bool ClearWithoutWarmUpObject() =>
            ClearImpl(PoolObjectCount, Math.Max(0, manager.PoolSetting.warmUpInfos.Find(info => info.itemName == itemName)?.count ?? 0));

        /// <summary>Destroys the oldest ones. True when none is left, and the pool is over.</summary>
        bool ClearImpl(int poolCount, int targetCount)
        {
            // Dead entries are dequeued and counted like live ones, but only live ones need
            // destroying. With 5 waiting and a target of 2, three leave the queue, the root stays
            // and the result is false; with a target of 0 the root goes too and the result is
            // true.
            while (PoolObjectCount > targetCount)
                if (pooledObjects.Dequeue() is var oldest && oldest.IsAlive())
                    Destroy(oldest.gameObject);
            if (PoolObjectCount == 0)
                Destroy(rootTransform.gameObject);
            ZelqLogger.Log($"PoolInfo.ClearImpl : {itemName}: ({PoolObjectCount} / {poolCount})");
            return PoolObjectCount == 0;
        }
    }
}
