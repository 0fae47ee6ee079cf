namespace ZelqModule.Gondrel;

/// <summary>Tells others when pages come and go, right after the page itself heard.</summary>
public static class GameSceneEvent
{
    public static event Action? OnWillEnter, OnDidEnter, OnWillLeave, OnDidLeave;

    internal static int PublishOnWillEnter() => LifecycleEvent.Publish("GameSceneEvent.PublishOnWillEnter", OnWillEnter);
    internal static int PublishOnDidEnter() => LifecycleEvent.Publish("GameSceneEvent.PublishOnDidEnter", OnDidEnter);
    internal static int PublishOnWillLeave() => LifecycleEvent.Publish("GameSceneEvent.PublishOnWillLeave", OnWillLeave);
    internal static int PublishOnDidLeave() => LifecycleEvent.Publish("GameSceneEvent.PublishOnDidLeave", OnDidLeave);
}

/// <summary>The same for the popups of <see cref="PopupManager"/>.</summary>
public static class PopupEvent
{
    public static event Action? OnWillEnter, OnDidEnter, OnWillLeave, OnDidLeave;

    internal static int PublishOnWillEnter() => LifecycleEvent.Publish("PopupEvent.PublishOnWillEnter", OnWillEnter);
    internal static int PublishOnDidEnter() => LifecycleEvent.Publish("PopupEvent.PublishOnDidEnter", OnDidEnter);
    internal static int PublishOnWillLeave() => LifecycleEvent.Publish("PopupEvent.PublishOnWillLeave", OnWillLeave);
    internal static int PublishOnDidLeave() => LifecycleEvent.Publish("PopupEvent.PublishOnDidLeave", OnDidLeave);
}

static class LifecycleEvent
{
    /// <summary>A listener that fails keeps those after it from hearing.</summary>
    internal static int Publish(string name, Action? listeners)
    {
        Debugger.Verbose(name + " START");
        listeners?.Invoke();
        return ZelqConstants.Success;
    }
}
