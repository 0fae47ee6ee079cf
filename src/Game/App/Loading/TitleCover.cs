namespace Orbolo;

/// <summary>The loading screen's picture, kept over the window from the end of its scene until the first page stands.</summary>
sealed class TitleCover : Component
{
    const float FadeSeconds = .25f;

    /// <summary>Below the strips at the sides of a wide window.</summary>
    const int Order = 32000;

    internal static TitleCover KeepCopyOf(Canvas title)
    {
        var copy = title.gameObject.Copy();
        copy.KeepAcrossScenes();
        var canvas = copy.Get<Canvas>()!;
        canvas.Mode = CanvasMode.Overlay;
        canvas.Order = Order;
        copy.Add<CanvasGroup>().BlocksInput = false;
        return copy.Add<TitleCover>();
    }

    Image Landscape => GetInChildren<Image>()!;

    /// <summary>Its landscape goes on in the strips beside it. The loading scene has to be gone: it empties them.</summary>
    internal void FillSides() => SharedSideBackground.Existing.Live()?.SetLoadingBackground(Landscape);

    protected override void OnEnable() => Screen.IsCovered = true;

    protected override void OnDisable()
    {
        Screen.IsCovered = false;
        SharedSideBackground.Existing.Live()?.ResetLoadingBackground(Landscape);
    }

    protected override void OnUpdate()
    {
        if (Scene.CurrentScene() == null || Scene.IsChanging)
            return;
        FadeSides();
        Enabled = false;
        Tween.Alpha(Get<CanvasGroup>(), 0, FadeSeconds).Unscaled().OnComplete(() =>
        {
            Destroy(gameObject);
            FreePictures().Forget();
        });
    }

    /// <summary>The strips take their own picture back at once, below copies that fade with the title.</summary>
    static void FadeSides()
    {
        if (SharedSideBackground.Existing.Live()?.Background.Live() is not { } sides)
            return;
        foreach (var strip in (RectTransform[])[sides.leftSide, sides.rightSide])
        {
            var copy = strip.gameObject.Copy(sides.transform);
            Tween.Alpha(copy.Add<CanvasGroup>(), 0, FadeSeconds).Unscaled().OnComplete(() => Destroy(copy));
        }
    }

    /// <summary>The title is seen once in a run, and its landscape is the largest picture of all.</summary>
    static async Task FreePictures()
    {
        const float Seconds = 1;
        await Wait.Seconds(Seconds * 2);
        Sprites.FreeUnseen(Seconds);
    }
}
