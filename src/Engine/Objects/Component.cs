namespace Orbolo.Engine;

/// <summary>
/// Behaviour of a game object. The hooks run in this order: OnCreate (once, when the object is first active), OnEnable,
/// OnStart (once, before the first update), OnUpdate, OnLateUpdate, OnDisable, OnDestroy.
/// </summary>
public abstract partial class Component : EngineObject
{
    [NotCopied] GameObject owner = null!;
    [NotCopied] Transform place = null!;
    [NotCopied] internal bool IsCreated;
    [NotCopied] internal bool IsOn;
    [NotCopied] internal bool IsStarted;
    [NotCopied] CancellationTokenSource? lifetime;
    bool enabled = true;

    public GameObject gameObject => owner;

    public Transform transform => place;

    public override string Name { get => owner.Name; set => owner.Name = value; }

    /// <summary>The component's own switch. It works only while its object is active too.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            Lifecycle.Refresh(this);
        }
    }

    public bool IsActiveAndEnabled => IsOn;

    /// <summary>Cancelled when this component is destroyed. Hand it to everything that waits.</summary>
    public CancellationToken Alive
    {
        get
        {
            if (IsDestroyed)
                return new CancellationToken(canceled: true);
            return (lifetime ??= new CancellationTokenSource()).Token;
        }
    }

    protected internal virtual void OnCreate() { }
    protected internal virtual void OnEnable() { }
    protected internal virtual void OnStart() { }
    protected internal virtual void OnFixedUpdate() { }
    protected internal virtual void OnUpdate() { }
    protected internal virtual void OnLateUpdate() { }
    protected internal virtual void OnDisable() { }
    protected internal virtual void OnDestroy() { }

    /// <summary>The size of the object's rectangle changed. Runs in the layout step.</summary>
    protected internal virtual void OnResized() { }
    protected internal virtual void OnChildrenChanged() { }
    protected internal virtual void OnParentChanged() { }

    protected internal virtual void OnApplicationFocus(bool hasFocus) { }
    protected internal virtual void OnApplicationPause(bool isPaused) { }
    protected internal virtual void OnApplicationQuit() { }

    public T Add<T>() where T : Component, new() => owner.Add<T>();
    public T? Get<T>() where T : class => owner.Get<T>();
    public T? GetInChildren<T>(bool includeInactive = false) where T : class => owner.GetInChildren<T>(includeInactive);
    public T? GetInParents<T>(bool includeInactive = false) where T : class => owner.GetInParents<T>(includeInactive);
    public List<T> AllInChildren<T>(bool includeInactive = false) where T : class => owner.AllInChildren<T>(includeInactive);

    internal void Attach(GameObject to) => (owner, place) = (to, to.transform);

    internal override void DestroyCore()
    {
        Lifecycle.Kill(this);
        owner.Forget(this);
    }

    internal void EndLifetime()
    {
        if (lifetime is not { } ending)
            return;
        lifetime = null;
        MainThread.Cancel(ending, this);
        ending.Dispose();
    }
}
