/*
 * Hands out game objects by item name and takes them back for reuse, creating a pool the first
 * time its name is needed. Get makes sure of the pool through CheckPoolInfo, then GetImpl takes an
 * object, places it, activates it and tells the listeners. Return finds the pool again by the name
 * stored in the object's Recycler. The dictionary poolInfos is shared with the clearing and
 * warm-up code, and each pool calls back into TellInstantiate and TellAbandon.
 */
namespace ZelqModule.QNPool;

/// <summary>
/// Keeps objects by item name. A pool is found by the name of its template, in any letter case, when it is first asked for.
/// Reached through <see cref="Pool"/>.
/// </summary>
public sealed partial class PoolObjectManager : SingletonComponent<PoolObjectManager>
{
    readonly Dictionary<string, PoolInfo> poolInfos = new(StringComparer.OrdinalIgnoreCase);
    /// <summary>
    /// Paths whose templates are being looked up asynchronously; an entry lives only as long as the
    /// request.
    /// </summary>
    readonly HashSet<string> resourceLoadAsyncTasks = [];
    readonly HashSet<string> ignoreClearPoolItemNames = new(StringComparer.OrdinalIgnoreCase);
    /// <summary>
    /// Loaded at the first use of the PoolSetting property and kept. While it is null, each access
    /// tries to load it again.
    /// </summary>
    PoolSetting? poolSetting;

    public SubjectManager SubjectManager { get; } = new();

    /// <summary>Null unless the use of the pools is recorded.</summary>
    public IPoolRecorder? Recorder { get; private set; }

    internal PoolSetting PoolSetting
    {
        get
        {
            poolSetting ??= DataFile.Load(PoolSetting.AssetName) is { } text ? Json.Default.Read<PoolSetting>(text) : null;
            Assertion.Check(poolSetting is not null, "QNPoolSetting 오브젝트가 없습니다. 생성해주세요.");
            return poolSetting!;
        }
    }

    public override void Init()
    {
        // This only registers pools, without making objects in them. Null entries in the table are
        // skipped.
        foreach (var name in PoolSetting.templates)
            if (name is not null)
                CheckPoolInfo(Templates.Get(name));
        if (Configuration.Get(Pool.RecordModeToDeviceKey, false))
            ApplyRecordMode();
    }

    // Finding pools

    public bool ContainsPoolInfo(string? itemName) => TryGetPoolInfo(itemName, out _);

    bool TryGetPoolInfo(string? itemName, out PoolInfo? poolInfo)
    {
        // The out value is null whenever the result is false. The test for null also shields the
        // dictionary, whose lookup throws on a null key.
        poolInfo = null;
        return !string.IsNullOrEmpty(itemName) && poolInfos.TryGetValue(itemName, out poolInfo);
    }

    PoolInfo? GetPoolInfo(string itemName)
    {
        if (TryGetPoolInfo(itemName, out var poolInfo))
            return poolInfo;
        ZelqLogger.LogError($"PoolObjectManager.GetPoolInfo : Not contains poolInfos(itemName: {itemName})");
        return null;
    }

    /// <summary>
    /// True also when the pool was there already, whereas the overload with a template returns
    /// false in that case.
    /// </summary>
    public bool RegisterPool(string itemName) => CheckPoolInfo(itemName);

    public bool RegisterPool(string itemName, Template? mold)
    {
        if (ContainsPoolInfo(itemName))
            return false;
        if (mold is null)
        {
            ZelqLogger.LogError("PoolObjectManager.RegisterPool : mold is null");
            return false;
        }
        // The pool is filed under the given name, whatever the template is called, unlike pools
        // made by CheckPoolInfo.
        poolInfos.Add(itemName, new PoolInfo(itemName, mold, this));
        return true;
    }

    /// <summary>Sees to it that there is a pool of this name.</summary>
    bool CheckPoolInfo(string itemName)
    {
        if (ContainsPoolInfo(itemName))
            return true;
        var path = PoolSetting.templatePath;
        // The configured folder goes first and the bare name is the fallback. With a path of
        // "Items" and the name "Coin", "Items/Coin" is tried, then "Coin".
        var template = path is "" ? null : Templates.Get($"{path}/{itemName}");
        template ??= Templates.Get(itemName);
        Assertion.Check(template is not null, $"PoolObjectManager.CheckPoolInfo : template is null(itemName: {itemName})");
        return CheckPoolInfo(template);
    }

    bool CheckPoolInfo(Template? template)
    {
        if (template is null)
        {
            ZelqLogger.LogError("PoolObjectManager.CheckPoolInfo : template is null");
            return false;
        }
        // The pool's name is what follows the last slash: "Items/Coin" gives "Coin". Without a
        // slash LastIndexOf returns -1, so the slice starts at 0 and keeps the whole name.
        var name = template.Name[(template.Name.LastIndexOf('/') + 1)..];
        // Add would throw on a name that exists already, even in another letter case.
        if (!ContainsPoolInfo(name))
            poolInfos.Add(name, new PoolInfo(name, template, this));
        return true;
    }

    // Taking and giving back

    public GameObject? Get(string itemName, Transform? parent)
    {
        if (CheckPoolInfo(itemName))
            return GetImpl(GetPoolInfo(itemName), itemName, parent);
        ZelqLogger.LogError($"PoolObjectManager.Get : CheckPoolInfo is false(itemName: {itemName})");
        return null;
    }

    /// <summary>Null also when the object has no such component; it stays handed out then.</summary>
    public T? Get<T>(string itemName, Transform? parent) where T : class => Get(itemName, parent).Live()?.Get<T>();

    GameObject? GetImpl(PoolInfo? poolInfo, string itemName, Transform? parent)
    {
        if (poolInfo is null)
        {
            ZelqLogger.LogError($"PoolObjectManager.GetImpl : poolInfo is null(itemName: {itemName})");
            return null;
        }
        var recycler = poolInfo.GetObject(itemName);
        // The parent is set before Reset activates the object, so it becomes active in its new
        // place and not under the pool's root.
        recycler.transform.SetParent(parent, keepWorld: false);
        recycler.Reset();
        TellGetItem(itemName);
        return recycler.gameObject;
    }

    /// <summary>
    /// Takes ownership of the object: it ends up in a pool or, when no pool can be found for it, is
    /// destroyed. Callers mustn't use it afterwards in either case.
    /// </summary>
    public int Return(GameObject? go)
    {
        if (go == null)
        {
            ZelqLogger.LogError("PoolObjectManager.Return : go is null");
            return ZelqConstants.Fail;
        }
        // The Recycler carries the pool's name, so an object without one can't be assigned to any
        // pool.
        if (!go.TryGet<Recycler>(out var recycler))
            return Discard(go, $"PoolObjectManager.Return : recycler is null(name: {go.Name})");
        // The pool may have been cleared while the object was out. This call then registers it
        // anew from its template, so the object still finds a place.
        if (!CheckPoolInfo(recycler.ItemName))
            return Discard(go, $"PoolObjectManager.Return : CheckPoolInfo is false(itemName: {recycler.ItemName})");
        if (GetPoolInfo(recycler.ItemName) is not { } poolInfo)
            return Discard(go, $"PoolObjectManager.Return : poolInfo is null(itemName: {recycler.ItemName})");

        poolInfo.ReturnObject(recycler);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The common end of failed returns: logs the reason, destroys the object at once and yields
    /// Fail for the caller to pass on.
    /// </summary>
    static int Discard(GameObject go, string reason)
    {
        ZelqLogger.LogError(reason);
        DestroyNow(go);
        return ZelqConstants.Fail;
    }

    // Telling the listeners. One that fails ends it for those after it, and doesn't disturb the pool.

    internal void TellInstantiate(string itemName)
    {
        foreach (var listener in SubjectManager.GetSubject<IPoolEvent>())
            listener.OnInstantiate(itemName, InstantiateReason.GetItem);
    }

    void TellGetItem(string itemName)
    {
        foreach (var listener in SubjectManager.GetSubject<IPoolEvent>())
            listener.OnGetItem(itemName);
    }

    internal void TellAbandon(string itemName)
    {
        foreach (var listener in SubjectManager.GetSubject<IPoolEvent>())
            listener.OnAbandon(itemName);
    }
}
