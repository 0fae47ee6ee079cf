namespace ZelqModule.Gondrel;

/// <summary>A layer that is shown and hidden by its name, whatever page and popups are open.</summary>
public class OverlayHandler : Component, IHandler
{
    public virtual void OnWillEnter(object? param)
    {
    }

    public virtual void OnDidEnter(object? param)
    {
    }

    public virtual void OnWillLeave()
    {
    }

    public virtual void OnDidLeave()
    {
    }
}

/// <summary>Shows and hides overlays by the names of their objects.</summary>
public static class OverlayManager
{
    static readonly Dictionary<string, OverlayHandler> overlays = [];

    public static int Show(string name, object? param = null)
    {
        var overlay = overlays[name];
        if (overlay.gameObject.ActiveSelf)
            return ZelqConstants.Success;
        overlay.gameObject.SetActive(true);
        overlay.OnWillEnter(param);
        overlay.OnDidEnter(param);
        return ZelqConstants.Success;
    }

    public static int Close(string name)
    {
        var overlay = overlays[name];
        if (!overlay.gameObject.ActiveSelf)
            return ZelqConstants.Success;
        overlay.OnWillLeave();
        overlay.OnDidLeave();
        overlay.gameObject.SetActive(false);
        return ZelqConstants.Success;
    }

    public static int Add(string name, OverlayHandler overlay)
    {
        overlays.Add(name, overlay);
        return ZelqConstants.Success;
    }

    public static int Remove(string name)
    {
        overlays.Remove(name);
        return ZelqConstants.Success;
    }

    [FailureValue(false)]
    public static bool IsActive(string name) => overlays[name].gameObject.ActiveSelf;
}

/// <summary>Hides the overlays below it and makes them known for as long as it lives. Popups of an older screen are forgotten.</summary>
public class OverlayParent : Component
{
    OverlayHandler[] overlays = [];

    protected override void OnCreate()
    {
        PopupManager.Clear();
        overlays = [.. AllInChildren<OverlayHandler>(includeInactive: true)];
        foreach (var overlay in overlays)
        {
            overlay.gameObject.SetActive(false);
            OverlayManager.Add(overlay.gameObject.Name, overlay);
        }
    }

    protected override void OnDestroy()
    {
        foreach (var overlay in overlays)
            OverlayManager.Remove(overlay.gameObject.Name);
    }
}
