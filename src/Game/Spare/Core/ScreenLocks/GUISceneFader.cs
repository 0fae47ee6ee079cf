/*
 * Init builds a full-screen picture, a routine moves the alpha of fadeColor step by step, and
 * OnLateUpdate copies that alpha to the picture each frame. Other code can therefore set fadeColor
 * directly and see it on the screen in the same way.
 */
namespace ZelqModule.Core;

/// <summary>Darkens the whole screen, or clears it again, over some seconds of game time.</summary>
public sealed class GUISceneFader : SingletonComponent<GUISceneFader>
{
    /// <summary>Only its alpha shows: the overlay is black.</summary>
    public Tint fadeColor = new(0, 0, 0, 0.3f);

    Image overlay = null!;

    public override void Init()
    {
        var canvas = GameObject.Rect("Fader", transform).Add<Canvas>();
        canvas.Mode = CanvasMode.Overlay;
        canvas.Order = short.MaxValue;
        overlay = GameObject.Rect("Overlay", canvas.transform).Add<Image>();
        overlay.Rect.Stretch();
        // Touches go through the overlay to what lies below, also while it is dark.
        overlay.IsRaycastTarget = false;
    }

    public int FadeIn(float sec) => FadeOut(sec, 0f);

    public int FadeOut(float sec, float alpha)
    {
        StartRoutine(CoChangeFadeColor(alpha, sec));
        return ZelqConstants.Success;
    }

    protected override void OnLateUpdate()
    {
        overlay.Enabled = fadeColor.A > 0;
        overlay.Color = Tint.Black with { A = fadeColor.A };
    }

    IEnumerator CoChangeFadeColor(float alpha, float totalTime)
    {
        var from = Tint.Black with { A = fadeColor.A };
        var to = Tint.Black with { A = alpha };
        for (var elapsed = 0f; elapsed < totalTime;)
        {
            // Time is added before the blend, so the last step reaches the target exactly: with
            // 0.5 seconds and frames of 0.2 the shares are 0.4, 0.8 and 1.2, which is clamped to
            // 1.
            elapsed += Time.Delta;
            fadeColor = Tint.Lerp(from, to, Math.Clamp(elapsed / totalTime, 0, 1));
            yield return null;
        }
    }
}
