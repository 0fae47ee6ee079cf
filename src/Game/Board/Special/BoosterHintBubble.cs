/*
 * Pops up a hint, holds it and hides it again through one tween sequence. Show starts the sequence
 * and its completion calls Hide, which can also be called earlier. Both kill the running sequence
 * first, so an old one can't hide a hint that was just shown anew.
 */
namespace Orbolo;

/// <summary>A hint over a booster that pops up, stays for a while and goes.</summary>
public class BoosterHintBubble : CustomUIBehaviour
{
    [Bound] internal Transform scaleRoot = null!;
    [Bound] internal RectTransform anchorRoot = null!;
    [Bound(Optional = true)] internal GameObject? bgUpper;
    [Bound] internal GameObject bgLower = null!;
    [Bound] internal Label messageText = null!;
    [Bound] internal CanvasGroup canvasGroup = null!;

    Tween _appearTween;

    public object? Data { get; private set; }

    public ZelqResult Show()
    {
        // With hints turned off in the player's settings this still reports success, though
        // nothing appears.
        if (!PlayerInfo.EnableBoosterHints)
            return ZelqResult.Success;

        bgLower.SetActive(true);
        gameObject.SetActive(true);
        _appearTween.Kill();
        scaleRoot.LocalScale = Vector3.Zero;
        canvasGroup.Alpha = 0;
        // Scale and alpha run together for 0.2 seconds, then the wait of 2 follows, so Hide comes
        // after about 2.2.
        _appearTween = Tween.Sequence().LinkTo(this)
            .Append(Tween.Scale(scaleRoot, 1, 0.2f).Ease(Ease.OutBack))
            .Join(Tween.Alpha(canvasGroup, 1, 0.2f))
            .Wait(2)
            .OnComplete(() => Hide());
        return ZelqResult.Success;
    }

    public ZelqResult Hide()
    {
        _appearTween.Kill();
        _appearTween = default;
        Data = null;
        scaleRoot.LocalScale = Vector3.Zero;
        gameObject.SetActive(false);
        return ZelqResult.Success;
    }
}
