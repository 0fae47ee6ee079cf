namespace Orbolo;

/// <summary>
/// Lets the screen grow light again where a curtain was, instead of at one stroke. It only looks like one, and takes no touches.
/// </summary>
public class ClearingCurtain : Component
{
    const float Seconds = .14f;

    static ClearingCurtain? known;

    [Bound] internal Canvas canvas = null!;
    [Bound] internal Image image = null!;

    Tween fade;
    IPageHandler? page;

    /// <param name="shade">What the curtain covered the screen with.</param>
    internal static void Begin(Canvas gone, Tint shade)
    {
        if (shade.A <= 0)
            return;
        var clearing = known.Live() ?? (known = Templates.Create(nameof(ClearingCurtain))!.Get<ClearingCurtain>()!);
        clearing.Clear(gone, shade);
    }

    /// <summary>Another curtain covers the screen at once.</summary>
    internal static void End() => known.Live()?.gameObject.SetActive(false);

    void Clear(Canvas gone, Tint shade)
    {
        (canvas.Camera, canvas.SortingLayer, canvas.Order) = (gone.Camera, gone.SortingLayer, gone.Order);
        ScreenContentArea.Attach(canvas);
        gameObject.SetActive(true);
        Tweens.Kill(image);
        image.Color = shade;
        fade = Tween.Alpha(image, 0, Seconds).Ease(Ease.OutQuad).Unscaled().OnComplete(End);
        page = PageManager.CurrentPage;
    }

    /// <summary>While the page goes dark it stands still: the page would light up before.</summary>
    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (!PageManager.IsChanging)
            fade.Play();
        else if (ReferenceEquals(PageManager.CurrentPage, page))
            fade.Pause();
        else
            End();
    }

    /// <summary>A page that was left goes from memory.</summary>
    protected override void OnDisable() => page = null;

    [Template(nameof(ClearingCurtain))]
    static GameObject Build()
    {
        var root = GameObject.Rect(nameof(ClearingCurtain));
        var clearing = root.Add<ClearingCurtain>();
        clearing.canvas = root.Add<Canvas>();
        clearing.image = clearing.Rect("Curtain").Fill().Add<Image>().Tinted(Pal.LagoonDark);
        return root;
    }
}
