namespace Orbolo;

public partial class UIBlocker
{
    /// <summary>Popups ask for a nearly black curtain; this lets the screen behind it stay in sight.</summary>
    const float Lightness = .82f;

    [Template(PoolName)]
    static GameObject Build()
    {
        var root = GameObject.Rect(PoolName);
        var blocker = root.Add<UIBlocker>();
        blocker.canvas = root.Add<Canvas>();
        root.Add<UiRaycaster>();
        root.Add<CanvasGroup>().Alpha = Lightness;
        blocker.image = blocker.Rect("Curtain").Fill().Add<Image>().Tinted(Pal.LagoonDark);
        return root;
    }
}
