namespace Orbolo;

/// <summary>A hint over a booster's gauge, for two seconds.</summary>
public class BoosterHintBubble : CustomUIBehaviour
{
    [Bound] internal Transform scaleRoot = null!;
    [Bound] internal RectTransform anchorRoot = null!;
    [Bound] internal GameObject bgUpper = null!;
    [Bound] internal GameObject bgLower = null!;
    [Bound] internal Label messageText = null!;
    [Bound] internal CanvasGroup canvasGroup = null!;

    Tween _appearTween;

    /// <summary>What the hint is about; forgotten when it hides.</summary>
    public object? Data { get; private set; }

    public ZelqResult Show()
    {
        if (!PlayerInfo.EnableBoosterHints)
            return ZelqResult.Success;
        bgLower.SetActive(true);
        Appear();
        return ZelqResult.Success;
    }

    void Appear()
    {
        gameObject.SetActive(true);
        _appearTween.Kill();
        scaleRoot.LocalScale = Vector3.Zero;
        _appearTween = Tween.Sequence()
            .Append(Tween.Scale(scaleRoot, 1, 0.2f).Ease(Ease.OutBack))
            .Join(Tween.Alpha(canvasGroup, 1, 0.2f))
            .Wait(2)
            .LinkTo(this)
            .OnComplete(() => Hide());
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
