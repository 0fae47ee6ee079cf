namespace Orbolo;

/// <summary>Tells of new sizes of the screen, once the canvases have them.</summary>
public class ScreenLayoutWatcher : Component
{
    public static event Action<int, int, Box>? LayoutChanged;

    protected override void OnEnable() => Screen.OnResized += Tell;

    protected override void OnDisable() => Screen.OnResized -= Tell;

    static void Tell()
    {
        Canvas.UpdateAll();
        LayoutChanged?.Invoke(Screen.Width, Screen.Height, Screen.SafeArea);
    }
}
