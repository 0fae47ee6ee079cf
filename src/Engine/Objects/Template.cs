namespace Orbolo.Engine;

/// <summary>
/// A method that builds an object tree. No hook runs while it builds: the tree comes to life when it is whole and stands
/// in its place, so creation hooks find every field set.
/// </summary>
public sealed class Template(string name, Func<GameObject> build)
{
    static readonly Stack<List<GameObject>> building = new();

    /// <summary>For tools that watch what the game shows.</summary>
    public static event Action<Template, GameObject>? Made;

    public string Name => name;

    /// <summary>The class whose method builds it.</summary>
    public Type Builder => build.Method.DeclaringType!;

    internal System.Reflection.MethodInfo Method => build.Method;

    internal static bool IsBuilding => building.Count > 0;

    /// <summary>Makes a new instance. It is named after its template.</summary>
    public GameObject Create(Transform? parent = null, bool active = true)
    {
        var made = Build(out var leftovers);
        made.Name = name[(name.LastIndexOf('/') + 1)..];
        foreach (var other in leftovers)
        {
            EngineLog.Error($"The template \"{name}\" left {other.Name} without a parent.");
            EngineObject.DestroyNow(other);
        }
        if (!active)
            made.SetActive(false);
        if (parent is not null)
            made.transform.SetParent(parent, keepWorld: false);
        else
            SceneTree.Adopt(made);
        Lifecycle.Refresh(made);
        Made?.Invoke(this, made);
        return made;
    }

    /// <summary>Makes a new instance and returns its component of this class.</summary>
    public T Create<T>(Transform? parent = null, bool active = true) where T : class
    {
        var made = Create(parent, active);
        return made.GetInChildren<T>(includeInactive: true)
            ?? throw new InvalidOperationException($"The template \"{name}\" has no {typeof(T).Name}.");
    }

    /// <summary>A scene's template may make several objects without a parent; all of them go to its top, with their own names.</summary>
    internal void BuildInto(SceneTree scene)
    {
        var made = Build(out var others);
        foreach (var root in others.Prepend(made))
            SceneTree.Adopt(root, scene);
        foreach (var root in others.Prepend(made))
            Lifecycle.Refresh(root);
        Made?.Invoke(this, made);
    }

    GameObject Build(out List<GameObject> leftovers)
    {
        building.Push([]);
        try
        {
            var made = build();
            leftovers = building.Peek();
            leftovers.RemoveAll(other => ReferenceEquals(other, made) || other.transform.Parent is not null || other.IsDestroyed);
            return made;
        }
        finally
        {
            building.Pop();
        }
    }

    internal static void Leftover(GameObject root) => building.Peek().Add(root);
}

/// <summary>All templates by name. The table is written at build time from the methods that carry [Template].</summary>
public static class Templates
{
    static readonly Dictionary<string, Template> all = [];

    public static IReadOnlyCollection<Template> All => all.Values;

    public static void Register(string name, Func<GameObject> build)
    {
        // The same method comes again when a test starts the game over.
        if (all.TryGetValue(name, out var known) && known.Method != build.Method)
            throw new ArgumentException($"Two templates are called \"{name}\".");
        all[name] = new(name, build);
    }

    public static Template? Get(string name) => all.GetValueOrDefault(name);

    /// <summary>Makes a new instance, or logs that the template is missing and returns null.</summary>
    public static GameObject? Create(string name, Transform? parent = null, bool active = true)
    {
        if (Get(name) is { } template)
            return template.Create(parent, active);
        EngineLog.Error($"There is no template \"{name}\".");
        return null;
    }
}
