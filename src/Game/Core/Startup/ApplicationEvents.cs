namespace ZelqPlatform.Core;

/// <summary>Hears when the application gains or loses focus, is paused or resumed, and quits.</summary>
public interface IApplicationEventListener
{
    /// <summary>Lower ones are called earlier.</summary>
    int callbackOrder { get; }

    void HandleAppFocus(bool focused) { }
    void HandleAppPause(bool paused) { }
    void HandleAppQuit() { }
}

/// <summary>Called on every pass of the debug GUI.</summary>
public interface IGuiDrawListener
{
    void HandleGuiDraw();
}

/// <summary>Where modules without a component of their own hear of the application's events.</summary>
public static class ApplicationEventHelper
{
    internal static readonly HashSet<IApplicationEventListener> listeners = [];
    internal static readonly HashSet<IGuiDrawListener> guiListeners = [];

    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void Initialize()
    {
        ZelqLogger.Log($"-------- ApplicationEventHelper :: Initialize :: create {nameof(ApplicationEventComponent)}");
        var relay = new GameObject("ZelqPlatformBaseApplicationEventHelper");
        relay.KeepAcrossScenes();
        relay.Add<ApplicationEventComponent>();
    }

    public static int AddListener(IApplicationEventListener listener)
    {
        listeners.Add(listener);
        return ZelqConstants.Success;
    }

    public static int RemoveListener(IApplicationEventListener listener)
    {
        listeners.Remove(listener);
        return ZelqConstants.Success;
    }

    public static int AddGuiListener(IGuiDrawListener listener)
    {
        guiListeners.Add(listener);
        return ZelqConstants.Success;
    }

    public static int RemoveGuiListener(IGuiDrawListener listener)
    {
        guiListeners.Remove(listener);
        return ZelqConstants.Success;
    }
}

/// <summary>Hands the application's events to the listeners, in their order. One that fails ends it for those after it.</summary>
public sealed class ApplicationEventComponent : Component
{
    protected override void OnCreate() =>
        ZelqLogger.Log($"-------- {nameof(ApplicationEventComponent)} :: {nameof(OnCreate)} !! :: InstanceId : {gameObject.InstanceId}");

    protected override void OnApplicationFocus(bool hasFocus) =>
        Relay(nameof(OnApplicationFocus), listener => listener.HandleAppFocus(hasFocus));

    protected override void OnApplicationPause(bool isPaused) =>
        Relay(nameof(OnApplicationPause), listener => listener.HandleAppPause(isPaused));

    protected override void OnApplicationQuit() => Relay(nameof(OnApplicationQuit), listener => listener.HandleAppQuit());

    /// <summary>The pass of the debug GUI: once a frame, when everything has moved.</summary>
    [CalledPerFrame]
    protected override void OnLateUpdate()
    {
        foreach (var listener in ApplicationEventHelper.guiListeners)
            listener.HandleGuiDraw();
    }

    static void Relay(string name, Action<IApplicationEventListener> call)
    {
        var prefix = $"-------- {nameof(ApplicationEventComponent)} :: {name} :: ";
        ZelqLogger.Log(prefix + "Start");
        foreach (var listener in GetSortedlisteners())
        {
            ZelqLogger.Log($"{prefix}in Loop :: event : {listener.GetType().FullName}");
            call(listener);
        }
        ZelqLogger.Log(prefix + "End");
    }

    /// <summary>A copy: who comes or goes meanwhile counts from the next event on.</summary>
    static List<IApplicationEventListener> GetSortedlisteners() =>
        [.. ApplicationEventHelper.listeners.OrderBy(listener => listener.callbackOrder)];
}
