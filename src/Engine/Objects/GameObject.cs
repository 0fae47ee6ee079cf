namespace Orbolo.Engine;

/// <summary>A node of the scene: a name, a transform, an active flag, a layer and components.</summary>
public sealed partial class GameObject : EngineObject
{
    /// <summary>Most objects have a transform and one more.</summary>
    readonly List<Component> components = new(2);
    bool activeSelf = true;

    public GameObject(string name, Transform? parent = null) : this(name, parent, isRect: false) { }

    GameObject(string name, Transform? parent, bool isRect)
    {
        Name = name;
        transform = isRect ? new RectTransform() : new Transform();
        transform.Attach(this);
        components.Add(transform);
        if (parent is not null)
            transform.SetParent(parent, keepWorld: false);
        else
            SceneTree.Adopt(this);
        Lifecycle.Refresh(this);
    }

    /// <summary>An object with a <see cref="RectTransform"/>, as everything on a canvas has.</summary>
    public static GameObject Rect(string name, Transform? parent = null) => new(name, parent, isRect: true);

    public override string Name { get; set; }

    /// <summary>Free to use by the game, for example to find the areas that a touch may hit.</summary>
    public string Layer { get; set; } = "Default";

    public Transform transform { get; }

    /// <summary>The transform as a rectangle; only for objects made with <see cref="Rect"/>.</summary>
    public RectTransform rect => (RectTransform)transform;

    /// <summary>The object's own switch.</summary>
    public bool ActiveSelf => activeSelf;

    /// <summary>True when this object and all above it are switched on and stand in a scene.</summary>
    public bool ActiveInHierarchy => IsAwake || Lifecycle.IsSwitchingOn && IsSwitchedOn;

    /// <summary>Its hooks have been told that it is active.</summary>
    [NotCopied] internal bool IsAwake { get; set; }

    bool IsSwitchedOn => activeSelf && !IsEnding && (transform.Parent is { } above ? above.gameObject.IsSwitchedOn : RootOf is not null);

    /// <summary>The scene that this object stands in, or null while its template is being built.</summary>
    public SceneTree? Scene
    {
        get
        {
            var top = transform;
            while (top.Parent is { } above)
                top = above;
            return top.gameObject.RootOf;
        }
    }

    /// <summary>For an object without a parent: its scene.</summary>
    [NotCopied] internal SceneTree? RootOf { get; set; }

    public IReadOnlyList<Component> Components => components;

    public void SetActive(bool active)
    {
        if (activeSelf == active || IsDestroyed)
            return;
        activeSelf = active;
        LayoutRunner.ChildChanged(transform);
        Lifecycle.Refresh(this);
    }

    public T Add<T>() where T : Component, new()
    {
        var component = new T();
        AddCore(component);
        return component;
    }

    public Component Add(Type type)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        AddCore(component);
        return component;
    }

    void AddCore(Component component)
    {
        if (component is Transform)
            throw new ArgumentException("An object has its transform from the start; use GameObject.Rect for a rectangle.");
        component.Attach(this);
        components.Add(component);
        Lifecycle.Refresh(component);
    }

    /// <summary>The first component of this class or interface, or null.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsDoomed)
                return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public bool TryGet<T>([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out T? component) where T : class =>
        (component = Get<T>()) is not null;

    /// <summary>The first one on this object or below it, depth first in child order.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class =>
        includeInactive || ActiveInHierarchy ? FindBelow<T>(includeInactive) : null;

    // What is below counts by its own switch: while this object is being switched on, its children still wait for their turn.

    T? FindBelow<T>(bool includeInactive) where T : class
    {
        if (Get<T>() is { } own)
            return own;
        for (var i = 0; i < transform.ChildCount; i++)
        {
            var child = transform.GetChild(i).gameObject;
            if ((includeInactive || child.activeSelf) && !child.IsDoomed && child.FindBelow<T>(includeInactive) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The nearest one on this object or above it.</summary>
    public T? GetInParents<T>(bool includeInactive = false) where T : class
    {
        for (Transform? at = transform; at is not null; at = at.Parent)
            if ((includeInactive || at.gameObject.ActiveInHierarchy) && at.gameObject.Get<T>() is { } found)
                return found;
        return null;
    }

    public List<T> AllInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        AllInChildren(found, includeInactive);
        return found;
    }

    /// <summary>Adds to a list of the caller's, which allocates nothing when the list is large enough.</summary>
    public void AllInChildren<T>(List<T> into, bool includeInactive = false) where T : class
    {
        if (includeInactive || ActiveInHierarchy)
            AddBelow(into, includeInactive);
    }

    void AddBelow<T>(List<T> into, bool includeInactive) where T : class
    {
        foreach (var component in components)
            if (component is T match && !component.IsDoomed)
                into.Add(match);
        for (var i = 0; i < transform.ChildCount; i++)
        {
            var child = transform.GetChild(i).gameObject;
            if ((includeInactive || child.activeSelf) && !child.IsDoomed)
                child.AddBelow(into, includeInactive);
        }
    }

    /// <summary>Moves the object out of its scene, so that unloading that scene leaves it alone.</summary>
    public void KeepAcrossScenes() => SceneTree.KeepAcrossScenes(this);

    /// <summary>The first active object of this name in any scene, or null. For rare look-ups only.</summary>
    public static GameObject? Find(string name) => SceneTree.FindObject(name);

    internal void Forget(Component component) => components.Remove(component);

    internal override void DestroyCore() => Lifecycle.Kill(this);

    internal void AttachCopy(Component component)
    {
        component.Attach(this);
        components.Add(component);
    }
}
