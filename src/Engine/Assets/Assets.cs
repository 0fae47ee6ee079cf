using System.Runtime.InteropServices;

namespace Orbolo.Engine;

/// <summary>
/// Finds things by path and type: <c>Assets.Load&lt;SpriteAtlas&gt;("Kit")</c>. What was loaded once is kept, and the next
/// call returns the same object. Each kind of asset registers how it is read.
/// </summary>
public static class Assets
{
    static readonly Dictionary<Type, AssetKind> kinds = [];
    static readonly Dictionary<(Type, string), object> loaded = [];

    // What was released, as long as somebody uses it or the memory wasn't needed.
    static readonly Dictionary<(Type, string), WeakReference> released = [];
    static readonly Dictionary<(Type, string), Task> loading = [];

    // What workers read before anybody asks for it.
    static readonly Dictionary<(Type, string), Task<object?>> ahead = [];

    const long WorthwhileBytes = 48 << 20;
    static long memoryAtRelease;

    /// <summary>
    /// A kind that is one file each: <c>content/FOLDER/PATH + ending</c>. The file may be read on a worker, so
    /// <paramref name="read"/> touches nothing but its arguments.
    /// </summary>
    /// <param name="isKept">Stays in memory to the end.</param>
    public static void AddFiles<T>(string folder, string ending, Func<string, byte[], T> read, bool isKept = false) where T : class =>
        kinds[typeof(T)] = new FileKind(folder, ending, read) { IsKept = isKept };

    /// <summary>A kind that comes from elsewhere, such as objects that code makes. Null means there is none.</summary>
    public static void AddMade<T>(Func<string, T?> make, Func<string, IEnumerable<string>>? list = null) where T : class =>
        kinds[typeof(T)] = new MadeKind(make, list);

    /// <summary>The asset, or null when there is none. A damaged one is logged and counts as absent.</summary>
    public static T? Load<T>(string path) where T : class
    {
        if (Known<T>(path) is { } known)
            return known;
        var made = ahead.Remove((typeof(T), path), out var read) ? read.GetAwaiter().GetResult() : KindOf<T>().Load(path);
        return Keep(path, (T?)made);
    }

    /// <summary>Has workers read all files of this type in a folder, because they will be wanted in a moment.</summary>
    public static void ReadAhead<T>(string folder) where T : class
    {
        var kind = KindOf<T>();
        foreach (var path in kind.List(folder))
            if (Known<T>(path) is null)
                ahead[(typeof(T), path)] = Workers.Run(() => kind.Load(path));
    }

    /// <summary>Reads files on a worker. Several calls for one asset share the work.</summary>
    public static Task<T?> LoadAsync<T>(string path) where T : class
    {
        var key = (typeof(T), path);
        if (Known<T>(path) is { } known)
            return Task.FromResult((T?)known);
        if (loading.TryGetValue(key, out var running))
            return (Task<T?>)running;
        var task = LoadOnWorker<T>(path);
        if (!task.IsCompleted)
            loading[key] = task;
        return task;
    }

    static async Task<T?> LoadOnWorker<T>(string path) where T : class
    {
        var kind = KindOf<T>();
        var made = kind is FileKind ? await Workers.Run(() => kind.Load(path)) : kind.Load(path);
        loading.Remove((typeof(T), path));
        return Load(path, (T?)made);
    }

    /// <summary>Everything of this type in a folder and the folders in it, by path.</summary>
    public static List<T> LoadFolder<T>(string folder) where T : class
    {
        var found = new List<T>();
        foreach (var path in KindOf<T>().List(folder))
            if (Load<T>(path) is { } asset)
                found.Add(asset);
        return found;
    }

    /// <summary>The paths that <see cref="LoadFolder"/> would load.</summary>
    public static IReadOnlyList<string> List<T>(string folder) where T : class => [.. KindOf<T>().List(folder)];

    /// <summary>Forgets one asset; the next call reads it again.</summary>
    public static void Release<T>(string path) where T : class
    {
        loaded.Remove((typeof(T), path));
        released.Remove((typeof(T), path));
    }

    /// <summary>
    /// Gives back the memory of every asset that nobody uses any more, while the game goes on. Looking for it holds up a frame, so that
    /// only happens once there is much more than the last time.
    /// </summary>
    public static void ReleaseUnused()
    {
        foreach (var (key, asset) in loaded)
            if (!kinds[key.Item1].IsKept)
                released[key] = new(asset);
        foreach (var key in released.Keys)
            loaded.Remove(key);
        if (GC.GetTotalMemory(forceFullCollection: false) < memoryAtRelease + WorthwhileBytes)
            return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        memoryAtRelease = GC.GetTotalMemory(forceFullCollection: false);
    }

    static T? Known<T>(string path) where T : class
    {
        var key = (typeof(T), path);
        if (loaded.TryGetValue(key, out var asset))
            return (T)asset;
        return released.Remove(key, out var old) ? Keep(path, (T?)old.Target) : null;
    }

    // Another call may have loaded the same asset while a worker was reading; all callers get one object.
    static T? Load<T>(string path, T? made) where T : class =>
        Known<T>(path) ?? Keep(path, made);

    static T? Keep<T>(string path, T? made) where T : class
    {
        if (made is not null)
            CollectionsMarshal.GetValueRefOrAddDefault(loaded, (typeof(T), path), out _) = made;
        return made;
    }

    static AssetKind KindOf<T>() => kinds.GetValueOrDefault(typeof(T))
        ?? throw new InvalidOperationException(
            $"Nobody has said how a {typeof(T).Name} is loaded. Call Assets.AddFiles or Assets.AddMade at the start.");

    internal static void Reset()
    {
        loaded.Clear();
        released.Clear();
        loading.Clear();
        ahead.Clear();
        AtlasLoader.Register();
        TextAsset.Register();
        AddMade<Template>(Templates.Get);
    }
}
