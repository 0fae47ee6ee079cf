namespace ZelqPlatform.Core;

/// <summary>
/// The base of components that exist once and stay across scenes: found in the loaded scenes or made on first use.
/// A second one destroys itself.
/// </summary>
public abstract class SingletonComponent<T> : Component where T : SingletonComponent<T>, new()
{
    static T? instance;

    public static T Instance
    {
        get
        {
            instance = instance.Live() ?? SceneTree.FindComponent<T>();
            if (instance == null)
            {
                EngineLog.Warning($"No instance of {typeof(T).FullName}, a temporary one is created.");
                instance = new GameObject($"Temp Instance of {typeof(T).FullName}").Add<T>();
            }
            return instance;
        }
    }

    /// <summary>Set-up of a subclass; runs once, when this has become the instance.</summary>
    public virtual void Init()
    {
    }

    protected override void OnCreate()
    {
        gameObject.KeepAcrossScenes();
        if (instance.Live() is { } other && !ReferenceEquals(other, this))
        {
            EngineLog.Error($"SingletonComponent: there is a {typeof(T).Name} already; the second one is destroyed.");
            Destroy(this);
            return;
        }

        instance = (T)this;
        Init();
    }

    protected override void OnApplicationQuit() => instance = null;

    public int Idle() => ZelqConstants.Success;

    public bool IsValid() => ReferenceEquals(Instance, this);
}
