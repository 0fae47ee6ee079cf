/*
 * Gives the game one static entry to two separate stores: game objects by item name in
 * PoolObjectManager, and plain objects by class in PoolClassManager. Nearly all calls are passed
 * straight on; the state held here is ClearFlag, which decides whether the two clearing calls for
 * game objects reach their manager. Plain objects are taken with GetClass and handed back with
 * ReturnClass, game objects with GetObject and ReturnObject.
 */
namespace ZelqModule.QNPool;

/// <summary>
/// Objects that are used again: <c>Pool.GetObject("Cell", list)</c> takes one, <c>Pool.ReturnObject(cell)</c> gives it back.
/// Also keeps plain objects, by their class.
/// </summary>
public static class Pool
{
    public const string RecordModeToDeviceKey = "QNPoolRecordModeToDevice";
    public const string RecordSimpleModeKey = "QNPoolRecordSimpleMode";

    public enum ClearFlagTypes
    {
        None = 0,

        /// <summary>Pools are cleared only by force.</summary>
        DontClear = 1,
    }

    /// <summary>
    /// Starts as None, so clearing is allowed until somebody sets DontClear. The setting is static
    /// and holds for all callers until it is changed again.
    /// </summary>
    public static ClearFlagTypes ClearFlag { get; set; }

    static PoolObjectManager Manager => PoolObjectManager.Instance;
    /// <summary>
    /// The class manager is made the first time this is read, and the same one serves from then on.
    /// </summary>
    static PoolClassManager Classes => PoolClassManager.Instance;

    public static GameObject? GetObject(string itemName, Transform? parent = null) => Manager.Get(itemName, parent);
    public static T? GetObject<T>(string itemName, Transform? parent = null) where T : class => Manager.Get<T>(itemName, parent);
    /// <summary>
    /// The class name without its namespace serves as the item name, so GetObject&lt;Cell&gt;()
    /// asks for "Cell". Renaming the class therefore changes which pool is used.
    /// </summary>
    public static T? GetObject<T>(Transform? parent = null) where T : class => Manager.Get<T>(typeof(T).Name, parent);
    public static Task<GameObject?> GetObjectAsync(string itemName, Transform? parent = null) => Manager.GetAsync(itemName, parent);
    public static Task<T?> GetObjectAsync<T>(string itemName, Transform? parent = null) where T : class =>
        Manager.GetAsync<T>(itemName, parent);
    public static int ReturnObject(GameObject? go) => Manager.Return(go);

    public static bool RegisterPoolObject(string itemName) => Manager.RegisterPool(itemName);
    public static bool RegisterPoolObject(string itemName, Template? mold) => Manager.RegisterPool(itemName, mold);

    /// <summary>Objects are copied from this one, which therefore has to stay.</summary>
    public static bool RegisterPoolObject(string itemName, GameObject? mold) =>
        Manager.RegisterPool(itemName, mold == null ? null : new Template(mold.Name, () => mold.Copy()));

    /// <summary>
    /// Goes to the manager without asking MayClear, so DontClear doesn't hold it back.
    /// </summary>
    public static bool UnregisterPoolObject(string itemName) => Manager.UnregisterPool(itemName, false);
    public static bool ContainsObject(string itemName) => Manager.ContainsPoolInfo(itemName);
    public static int GetPreparedObjectCount(string itemName) => Manager.GetPreparedCount(itemName);

    public static int WarmUpObject(string itemName, int count) => Manager.WarmUp(itemName, count);
    public static Task<int> WarmUpObjectAsync(string itemName, int count, float targetFrameRate = -1, int delayFrame = 1) =>
        Manager.WarmUpAsync(itemName, count, targetFrameRate, delayFrame);

    public static Task<int> WarmUpObjectByRecordAsync(List<PoolSetting.WarmUpInfo> warmUpInfos,
        IProgress<(int completed, int total)>? progress = null, float targetFrameRate = -1, int delayFrame = 1) =>
        Manager.WarmUpByRecordAsync(warmUpInfos, progress, targetFrameRate, delayFrame);

    public static List<PoolSetting.WarmUpInfo> GetWarmUpObjectInfosFromSetting() => Manager.PoolSetting.warmUpInfos;

    /// <summary>For the authoring tools; the game's own tables stay as they are.</summary>
    public static int SetWarmUpObjectInfosEditorOnly(List<PoolSetting.WarmUpInfo>? warmUpInfos) => ZelqConstants.Success;

    /// <summary>The pool survives all clearing.</summary>
    public static int AddIgnoreClearPoolObject(string itemName) => Manager.AddIgnoreClearPool(itemName);
    public static int RemoveIgnoreClearPoolObject(string itemName) => Manager.RemoveIgnoreClearPool(itemName);

    /// <summary>
    /// A blocked call also answers Success, so the result doesn't tell whether anything was
    /// cleared. The force argument is used up here; the manager receives only the name and
    /// withoutWarmUpObjects.
    /// </summary>
    public static int ClearTargetPoolObject(string itemName, bool force = false, bool withoutWarmUpObjects = false) =>
        MayClear(force) ? Manager.ClearTargetPool(itemName, withoutWarmUpObjects) : ZelqConstants.Success;

    public static int ClearAllPoolObject(bool force = false, bool withoutWarmUpObjects = false) =>
        MayClear(force) ? Manager.ClearAllPool(withoutWarmUpObjects) : ZelqConstants.Success;

    /// <summary>
    /// With DontClear set, ClearAllPoolObject() does nothing while ClearAllPoolObject(force: true)
    /// goes through. The flag is compared as a whole value, not bit by bit, so a further enum value
    /// would permit clearing unless it is added here.
    /// </summary>
    static bool MayClear(bool force) => force || ClearFlag != ClearFlagTypes.DontClear;

    [MustBeVoid]
    public static void SubscribePoolObject(IPoolEvent listener) => Manager.SubjectManager.SubscribeSubjects(listener);

    [MustBeVoid]
    public static void UnsubscribePoolObject(IPoolEvent listener) => Manager.SubjectManager.UnsubscribeSubjects(listener);

    public static IPoolRecorder? GetRecorder() => Manager.Recorder;

    public static int WarmUpClass<T>(int count) where T : class, IPoolClass, new() => Classes.WarmUp<T>(count);
    public static T GetClass<T>() where T : class, IPoolClass, new() => Classes.Get<T>();
    /// <summary>
    /// Files the object under its runtime class, whatever type the caller holds it as. Null is
    /// logged and answered with Fail.
    /// </summary>
    public static int ReturnClass(IPoolClass? obj) => Classes.Return(obj);
    /// <summary>
    /// Neither this nor ClearAllClasses looks at ClearFlag; both drop the waiting plain objects at
    /// once.
    /// </summary>
    public static int ClearClass<T>() where T : class, IPoolClass => Classes.Clear<T>();
    public static int ClearAllClasses() => Classes.ClearAll();
}
