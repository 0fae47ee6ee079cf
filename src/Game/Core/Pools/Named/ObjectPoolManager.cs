namespace ZelqModule.ObjectPooling;

/// <summary>
/// Keeps objects that are no longer shown, by pool name, and hands them out again. <see cref="GetObject(string, Transform?)"/>
/// takes one, <see cref="ReturnObject"/> gives it back.
/// </summary>
public sealed partial class ObjectPoolManager : SingletonComponent<ObjectPoolManager>
{
    readonly Dictionary<string, IPool> pools = [];
    Transform originsParentTr = null!;

    public override void Init()
    {
        originsParentTr = MakeHolder("Original Objects");
        originsParentTr.gameObject.SetActive(false);
        foreach (var preset in ObjectPoolingPresets.Load()?.presets ?? [])
            RegisterPreset(preset);
    }

    /// <summary>A failure ends the set-up: the presets before this one stay, those after it are left out.</summary>
    [NonTryCatchable]
    void RegisterPreset(PresetPoolTemplate preset)
    {
        var template = Templates.Get(preset.template);
        var name = string.IsNullOrWhiteSpace(preset.name) ? template!.Name : preset.name;
        if (pools.ContainsKey(name))
            throw new InvalidDataException($"Two preset pools are called \"{name}\".");
        pools.Add(name, new Pool(name, template, original: null, MakeHolder(name + " Object Pool"), preset.initialCount, isPreset: true));
    }

    public bool Contains(string poolName) => pools.ContainsKey(poolName);

    /// <summary>False when there is a pool of this name already.</summary>
    public bool RegisterPool(string poolName, Template? template, int initialCount = 0) =>
        Assertion.Check(template is not null,
            "ObjectPoolManager.RegisterPool: the template to register must not be null.") == ZelqConstants.Success
        && Register(poolName, template!, original: null, initialCount);

    /// <summary>Takes a copy of the object as it is now; later changes to it don't reach the pool.</summary>
    public bool RegisterPool(string poolName, GameObject? template, int initialCount = 0)
    {
        if (Assertion.Check(template != null,
            "ObjectPoolManager.RegisterPool: the template to register must not be null.") != ZelqConstants.Success)
            return false;
        if (IsRegistered(poolName))
            return false;

        var original = template!.Copy(originsParentTr);
        return Register(poolName, new Template(template.Name, () => original.Copy()), original, initialCount);
    }

    bool Register(string poolName, Template template, GameObject? original, int initialCount)
    {
        if (IsRegistered(poolName))
            return false;

        pools.Add(poolName, new Pool(poolName, template, original, MakeHolder(poolName + " Object Pool"), initialCount, isPreset: false));
        return true;
    }

    bool IsRegistered(string poolName)
    {
        if (!pools.ContainsKey(poolName))
            return false;
        ZelqLogger.Log("Already registered pool.");
        return true;
    }

    /// <summary>Takes an object out of a pool, makes one when none waits, and puts it under the parent.</summary>
    public GameObject? GetObject(string poolName, Transform? parent) => Find(poolName)?.GetObject(parent);

    /// <summary>Takes an object and answers with its component; null when it has none, and the object stays taken.</summary>
    public T? GetObject<T>(string poolName, Transform? parent) where T : class => GetObject(poolName, parent).Live()?.Get<T>();

    /// <summary>Gives an object back to the pool that made it. One without a pool is destroyed.</summary>
    public int ReturnObject(GameObject? go)
    {
        if (go == null)
            return ZelqConstants.Success;

        if (!go.TryGet<PoolObject>(out var marker))
            return Discard(go, " Object is not pooling object");
        if (!pools.TryGetValue(marker.poolName, out var pool))
            return Discard(go, " has not pool");

        pool.AddToPool(marker);
        return ZelqConstants.Success;
    }

    static int Discard(GameObject go, string reason)
    {
        ZelqLogger.LogWarning(go.Name + reason);
        DestroyNow(go);
        return ZelqConstants.Success;
    }

    /// <summary>Sees to it that at least so many objects wait in a pool.</summary>
    public int PreparePool(string poolName, int prepareCount)
    {
        if (Find(poolName) is not { } pool || prepareCount < 1)
            return ZelqConstants.Success;

        var taken = new List<GameObject?>(prepareCount);
        for (var i = 0; i < prepareCount; i++)
            taken.Add(pool.GetObject(transform));
        foreach (var go in taken)
            ReturnObject(go);
        return ZelqConstants.Success;
    }

    IPool? Find(string poolName)
    {
        if (pools.TryGetValue(poolName, out var pool))
            return pool;
        ZelqLogger.Log($"Unregistered pool. {poolName}");
        return null;
    }

    Transform MakeHolder(string name)
    {
        var holder = new GameObject(name);
        holder.transform.SetParent(transform, keepWorld: false);
        return holder.transform;
    }
}
