namespace Orbolo;

/// <summary>The clouds in which the road ends. At the very top they say that more levels will come.</summary>
public class ComingSoonClouds : Component
{
    const float FadeDuration = 0.6f;

    [Bound] internal Label text = null!;
    [Bound] internal RectTransform thisRect = null!, center = null!;

    bool isTextShown;

    public RectTransform RectTr => thisRect;
    public RectTransform Center => center;

    protected override void OnEnable()
    {
        text.gameObject.SetActive(false);
        isTextShown = false;
    }

    /// <summary>Fades only when it changes.</summary>
    public ZelqResult ShowText(bool isShown) => isShown == isTextShown ? ZelqResult.Success : isShown ? FadeInText() : FadeOutText();

    public ZelqResult FadeInText()
    {
        isTextShown = true;
        Tweens.Kill(text, complete: true);
        text.gameObject.SetActive(true);
        Tween.Color(text, Tint.Clear, Tint.White, FadeDuration);
        return ZelqResult.Success;
    }

    public ZelqResult FadeOutText()
    {
        isTextShown = false;
        Tweens.Kill(text);
        Tween.Color(text, Tint.Clear, FadeDuration);
        return ZelqResult.Success;
    }
}
