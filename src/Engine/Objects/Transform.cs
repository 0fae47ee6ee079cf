namespace Orbolo.Engine;

/// <summary>
/// Where an object stands in its parent, and its children. Angles are degrees, counter-clockwise; a smaller z is nearer
/// to the viewer; y goes up.
/// </summary>
public class Transform : Component
{
    /// <summary>Shared by all objects without children, which are most.</summary>
    static readonly List<Transform> noChildren = [];

    [NotCopied] List<Transform> children = noChildren;
    [NotCopied] Transform? parent;
    Vector3 position, angles, scale = Vector3.One;
    [NotCopied] Affine local = Affine.Identity, world = Affine.Identity;
    [NotCopied] bool isLocalStale = true, isWorldStale = true;

    /// <summary>Changes whenever any object gets another parent or another place among its siblings.</summary>
    internal static int TreeVersion { get; private set; }

    /// <summary>Changes whenever the placement in the world may have changed.</summary>
    [NotCopied] public int Version { get; private set; }

    public Transform? Parent { get => parent; set => SetParent(value); }

    public virtual Vector3 LocalPosition
    {
        get => position;
        set
        {
            if (value.Z != position.Z)
                DrawList.OrderChanged();
            position = value;
            MarkMoved();
        }
    }

    public Vector3 LocalAngles
    {
        get => angles;
        set
        {
            angles = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => scale;
        set
        {
            if (value.Z != scale.Z)
                DrawList.OrderChanged();
            scale = value;
            MarkMoved();
        }
    }

    /// <summary>The turn in the plane.</summary>
    public float LocalAngle { get => angles.Z; set => LocalAngles = angles with { Z = value }; }

    public Vector3 Position
    {
        get => World.Position;
        set => LocalPosition = parent is null ? value : parent.World.Inverse().Apply(value);
    }

    public float Angle
    {
        get => World.Angle;
        set => LocalAngle = parent is null ? value : value - parent.Angle;
    }

    /// <summary>The scale that all parents and this one make together.</summary>
    public Vector3 WorldScale
    {
        get
        {
            var s = World.Scale;
            return new(s.X, s.Y, World.ZZ);
        }
    }

    public Affine World
    {
        get
        {
            if (!isWorldStale)
                return world;
            if (isLocalStale)
            {
                local = Affine.Of(LocalPosition, angles, scale);
                isLocalStale = false;
            }
            world = parent is null ? local : parent.World.Around(local);
            isWorldStale = false;
            return world;
        }
    }

    /// <summary>From this object's own space to the world.</summary>
    public Vector3 ToWorld(Vector3 point) => World.Apply(point);

    /// <summary>From the world to this object's own space.</summary>
    public Vector3 ToLocal(Vector3 point) => World.Inverse().Apply(point);

    // Family

    public int ChildCount => children.Count;

    public Transform GetChild(int index) => children[index];

    public IReadOnlyList<Transform> Children => children;

    /// <summary>The place among the parent's children; later ones draw above earlier ones on a canvas.</summary>
    public int SiblingIndex
    {
        get => parent?.children.IndexOf(this) ?? SceneTree.RootIndexOf(gameObject);
        set
        {
            if (parent is null)
            {
                SceneTree.MoveRoot(gameObject, value);
                return;
            }
            parent.children.Remove(this);
            parent.children.Insert(Math.Clamp(value, 0, parent.children.Count), this);
            TreeVersion++;
            parent.TellChildrenChanged();
        }
    }

    public void SetAsFirstSibling() => SiblingIndex = 0;

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    /// <summary>Moves below another parent, or to the top of the scene. Either the place in the world stays, or the numbers do.</summary>
    public void SetParent(Transform? to, bool keepWorld = true)
    {
        if (ReferenceEquals(parent, to))
            return;
        if (IsDestroyed || to is { IsDestroyed: true })
            return;
        if (to is not null && to.IsInside(this))
            throw new InvalidOperationException($"{Name} can't move below its own child {to.Name}.");
        var before = keepWorld ? World : default;
        TreeVersion++;
        var old = parent;
        old?.children.Remove(this);
        if (old is null)
            SceneTree.Forget(gameObject);
        parent = to;
        if (to is not null)
            to.Adopt(this);
        else
            SceneTree.Adopt(gameObject, old!.gameObject.Scene);
        // A rectangle counts its place from another corner now.
        OnReparented();
        if (keepWorld)
            Place(before);
        MarkMoved();
        old?.TellChildrenChanged();
        to?.TellChildrenChanged();
        Lifecycle.Refresh(gameObject);
        for (var i = 0; i < gameObject.Components.Count; i++)
            if (gameObject.Components[i] is { IsOn: true } component)
                Lifecycle.Guarded(component, static c => c.OnParentChanged());
    }

    public bool IsInside(Transform other)
    {
        for (Transform? at = this; at is not null; at = at.parent)
            if (ReferenceEquals(at, other))
                return true;
        return false;
    }

    /// <summary>The object below this one at a path such as "Canvas/PopupCommon", or null.</summary>
    public Transform? FindChild(string path)
    {
        var at = this;
        foreach (var part in path.Split('/'))
        {
            at = at.children.Find(child => child.Name == part && !child.gameObject.IsDoomed);
            if (at is null)
                return null;
        }
        return at;
    }

    /// <summary>The first object of this name anywhere below, or null.</summary>
    public Transform? FindDeep(string name) => FindDeep(name, isActive: false);

    internal Transform? FindDeep(string name, bool isActive)
    {
        foreach (var child in children)
            if (child.Name == name && IsSought(child))
                return child;
        foreach (var child in children)
            if (IsSought(child) && child.FindDeep(name, isActive) is { } found)
                return found;
        return null;

        bool IsSought(Transform child) => !child.gameObject.IsDoomed && (!isActive || child.gameObject.ActiveSelf);
    }

    void Adopt(Transform child)
    {
        if (ReferenceEquals(children, noChildren))
            children = [];
        children.Add(child);
    }

    void Place(Affine target)
    {
        var inside = parent is null ? target : parent.World.Inverse().Around(target);
        LocalPosition = inside.Position;
        var size = inside.Scale;
        angles = angles with { Z = inside.Angle };
        scale = new(size.X, size.Y, inside.ZZ);
    }

    void TellChildrenChanged()
    {
        for (var i = 0; i < gameObject.Components.Count; i++)
            if (gameObject.Components[i] is { IsOn: true } component)
                Lifecycle.Guarded(component, static c => c.OnChildrenChanged());
    }

    internal void LeaveParent()
    {
        if (parent is null)
            return;
        var old = parent;
        parent = null;
        TreeVersion++;
        old.children.Remove(this);
        if (!old.IsDestroyed)
            old.TellChildrenChanged();
    }

    private protected virtual void OnReparented() { }

    private protected void MarkMoved()
    {
        isLocalStale = true;
        MarkWorldMoved();
    }

    void MarkWorldMoved()
    {
        Version++;
        if (isWorldStale)
            return;
        isWorldStale = true;
        for (var i = 0; i < children.Count; i++)
            children[i].MarkWorldMoved();
    }
}
