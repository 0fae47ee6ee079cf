namespace Orbolo.Engine;

/// <summary>
/// One loaded scene: a name and the objects at its top. A scene is made by the template of its name; several can be
/// loaded at once, and one of them is active: new objects without a parent go there.
/// </summary>
public sealed class SceneTree
{
    static readonly List<SceneTree> loaded = [];
    static SceneTree kept = new("(kept)");
    readonly List<GameObject> roots = [];

    SceneTree(string name) => Name = name;

    public string Name { get; }

    public bool IsLoaded { get; private set; }

    public IReadOnlyList<GameObject> Roots => roots;

    public static SceneTree? Active { get; private set; }

    public static IReadOnlyList<SceneTree> Loaded => loaded;

    /// <summary>Holds the objects that stay when scenes go.</summary>
    internal static SceneTree Kept => kept;

    public static event Action<SceneTree>? OnLoaded;

    public static event Action<SceneTree>? OnUnloaded;

    public static SceneTree? Find(string name) => loaded.Find(scene => scene.Name == name);

    /// <summary>
    /// Builds a scene. The first one, and one that isn't additive, becomes the active one; a scene that isn't additive
    /// first ends all others. The scene stands at the end of the frame's task step or, if it is slow to build, some frames later.
    /// </summary>
    public static async Task<SceneTree> Load(string name, bool additive = false, IProgress<float>? progress = null)
    {
        progress?.Report(0);
        await Wait.NextFrame();
        var template = Templates.Get(name)
            ?? throw new ArgumentException($"There is no scene \"{name}\": no method carries [Template(\"{name}\")].");
        if (progress is SceneLoad { AllowsActivation: false } held)
        {
            held.Report(SceneLoad.Ready);
            await Wait.Until(() => held.AllowsActivation);
        }
        if (!additive)
            foreach (var old in loaded.ToArray())
                Unload(old);
        var scene = Begin(name, makeActive: !additive || Active is null);
        template.BuildInto(scene);
        progress?.Report(1);
        OnLoaded?.Invoke(scene);
        return scene;
    }

    /// <summary>An empty scene, at once; tests start from one.</summary>
    public static SceneTree Begin(string name, bool makeActive = true)
    {
        var scene = new SceneTree(name) { IsLoaded = true };
        loaded.Add(scene);
        if (makeActive)
            Active = scene;
        return scene;
    }

    public void MakeActive() => Active = this;

    /// <summary>Ends the scene and everything in it before this call returns.</summary>
    public static void Unload(SceneTree scene)
    {
        if (!loaded.Remove(scene))
            return;
        scene.IsLoaded = false;
        while (scene.roots.Count > 0)
            EngineObject.DestroyNow(scene.roots[^1]);
        if (Active == scene)
            Active = loaded.LastOrDefault();
        OnUnloaded?.Invoke(scene);
    }

    internal static GameObject? FindObject(string name)
    {
        foreach (var scene in loaded.Append(kept))
            foreach (var root in scene.roots)
                if (root is { ActiveInHierarchy: true, IsDoomed: false }
                    && (root.Name == name ? root : root.transform.FindDeep(name, isActive: true)?.gameObject) is { } found)
                    return found;
        return null;
    }

    /// <summary>The first active component of this class in any scene, or null.</summary>
    public static T? FindComponent<T>(bool includeInactive = false) where T : class
    {
        foreach (var scene in loaded.Append(kept))
            for (var i = 0; i < scene.roots.Count; i++)
                if (!scene.roots[i].IsDoomed && scene.roots[i].GetInChildren<T>(includeInactive) is { } found)
                    return found;
        return null;
    }

    /// <summary>Every object at the top of a scene, those kept across scenes included.</summary>
    public static IEnumerable<GameObject> AllRoots() => loaded.Append(kept).SelectMany(scene => scene.roots.ToArray());

    internal static void Adopt(GameObject root, SceneTree? into = null)
    {
        if (Template.IsBuilding)
        {
            Template.Leftover(root);
            return;
        }
        into ??= Active ?? Begin("Main");
        root.RootOf = into;
        into.roots.Add(root);
    }

    internal static void Forget(GameObject root)
    {
        root.RootOf?.roots.Remove(root);
        root.RootOf = null;
    }

    internal static void KeepAcrossScenes(GameObject target)
    {
        target.transform.SetParent(null);
        if (target.RootOf == kept || target.RootOf is null)
            return;
        Forget(target);
        Adopt(target, kept);
        DrawList.TreeChanged();
    }

    internal static int RootIndexOf(GameObject root) => root.RootOf?.roots.IndexOf(root) ?? 0;

    /// <summary>
    /// Above 0 when the first object's scene is drawn later: scenes stand in the order in which they were loaded, and what is kept
    /// across them comes last.
    /// </summary>
    internal static int CompareScenes(GameObject a, GameObject b)
    {
        return ReferenceEquals(a.RootOf, b.RootOf) ? 0 : PlaceOf(a.RootOf).CompareTo(PlaceOf(b.RootOf));
        static int PlaceOf(SceneTree? scene) => scene is null ? -1 : scene == kept ? int.MaxValue : loaded.IndexOf(scene);
    }

    internal static void MoveRoot(GameObject root, int index)
    {
        if (root.RootOf is not { } scene)
            return;
        scene.roots.Remove(root);
        scene.roots.Insert(Math.Clamp(index, 0, scene.roots.Count), root);
        DrawList.TreeChanged();
    }

    internal static void Reset()
    {
        // Again when hooks made something new on the way.
        for (var round = 0; round < 100 && loaded.Count + kept.roots.Count > 0; round++)
        {
            foreach (var scene in loaded.ToArray())
                Unload(scene);
            while (kept.roots.Count > 0)
                EngineObject.DestroyNow(kept.roots[^1]);
        }
        loaded.Clear();
        kept = new("(kept)");
        Active = null;
        OnLoaded = null;
        OnUnloaded = null;
    }
}
