namespace Orbolo;

/// <summary>Tells screens when the size of the window or its safe area has changed.</summary>
public class ScreenLayoutWatcher : Component
{
    /// <summary>Called with the width, the height and the safe area, all in pixels.</summary>
    public static event Action<int, int, Box>? SafeAreaChanged;

    /// <summary>Called after the content areas were laid out anew.</summary>
    public static event Action<int, int, Box>? LayoutChanged;

    int lastWidth, lastHeight;
    Box lastSafeArea;
    bool hasSnapshot;

    [CalledPerFrame]
    protected override void OnLateUpdate() => ApplyScreenSize(Screen.Width, Screen.Height, Screen.SafeArea);

    [CalledPerFrame]
    internal void ApplyScreenSize(int width, int height, Box safeArea)
    {
        if (width < 1 || height < 1 || hasSnapshot && (width, height, safeArea) == (lastWidth, lastHeight, lastSafeArea))
            return;
        lastWidth = width;
        lastHeight = height;
        lastSafeArea = safeArea;
        hasSnapshot = true;
        Raise(SafeAreaChanged);
        Canvas.UpdateAll();
        ScreenContentArea.RefreshAll();
        Canvas.UpdateAll();
        Raise(LayoutChanged);
        SharedSideBackground.Existing.Live()?.RefreshLayout();
    }

    void Raise(Action<int, int, Box>? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Tell(listener);
    }

    /// <summary>Apart, so that a listener that fails doesn't keep the others from being told.</summary>
    void Tell(Action<int, int, Box> listener) => listener(lastWidth, lastHeight, lastSafeArea);
}
