/*
 * Covers the screen with a coloured image while PageManager changes pages. ChangeAsync awaits
 * TransitionOut, swaps the pages in the dark, then awaits TransitionIn; both run the same Fade
 * with opposite ends. The canvas and its image are made on first use, kept for later changes, and
 * made anew once the image is gone.
 */
namespace ZelqModule.Gondrel;

/// <summary>Fades to a colour and back.</summary>
/// <param name="duration">Seconds of both ways together.</param>
public class FadeTransition(float duration) : IPageTransition
{
    Tint _fadeColor = Tint.Black;
    Image? _fadeImage;
    Canvas? _fadeCanvas;

    public float Duration { get; set; } = duration;

    /// <summary>Its alpha doesn't count.</summary>
    public Tint FadeColor
    {
        get => _fadeColor;
        set
        {
            _fadeColor = value;
            // Keeps the alpha that the image has now, so a new colour doesn't disturb a running
            // fade.
            FadeImage.Color = value with { A = FadeImage.Color.A };
        }
    }

    public Image FadeImage
    {
        get
        {
            if (_fadeImage.Live() is { } known)
                return known;
            _fadeCanvas = TransitionCanvas.Make("[FadeTransition]");
            _fadeImage = GameObject.Rect("Image", _fadeCanvas.transform).Add<Image>();
            _fadeImage.Rect.Stretch();
            return _fadeImage;
        }
    }

    [SkipExecTimeCheck]
    public Task<int> TransitionOut(IPageHandler outPage) => Fade(0, 1);

    [SkipExecTimeCheck]
    public Task<int> TransitionIn(IPageHandler page) => Fade(1, 0);

    [SkipExecTimeCheck]
    async Task<int> Fade(float from, float to)
    {
        var start = Time.Now;
        // Must come before _fadeCanvas is used, since the getter creates both.
        var image = FadeImage;
        image.Color = _fadeColor with { A = from };
        _fadeCanvas!.gameObject.SetActive(true);
        while (image.Alpha != to)
        {
            // Each way takes half of Duration: with 1, a quarter of a second gives .5. The clamp
            // lets alpha land exactly on the end value, which the loop waits for.
            var done = Duration > 0 ? Math.Clamp((float)(Time.Now - start) / (Duration * .5f), 0, 1) : 1;
            image.Alpha = from + (to - from) * done;
            await Wait.NextFrame(image.Alive);
        }
        _fadeCanvas.gameObject.SetActive(to > 0); // dark until the next page is there
        return ZelqConstants.Success;
    }
}

static class TransitionCanvas
{
    const int Order = 1000;

    /// <summary>Above all that cameras see, until its scene ends.</summary>
    internal static Canvas Make(string name)
    {
        var canvas = GameObject.Rect(name).Add<Canvas>();
        canvas.Mode = CanvasMode.Overlay;
        canvas.Order = Order;
        Canvas.UpdateAll();
        return canvas;
    }
}
