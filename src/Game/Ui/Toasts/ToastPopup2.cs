namespace Orbolo;

/// <summary>
/// A short answer to what the player did: it rises where it is shown and is gone. Popups take it with them when they leave.
/// </summary>
public class ToastPopup2 : Component
{
    const float Rise = 100, Seconds = 2, SmallestScale = .1f;

    static ToastPopup2? instance;

    [Bound] internal RectTransform tweenTf = null!;
    [Bound] internal Label messageText = null!;

    Vector2? orgPos;
    int shownInFrame;
    (float Size, float Min, float Max)? original;

    public static ToastPopup2? Instance => instance.Live() ?? (instance = ToastMaker.Make<ToastPopup2>());

    /// <param name="screenPos">Where it begins, in pixels; its own place without one.</param>
    public ZelqResult Show(string message, bool needLocalize = true, Vector2? screenPos = null, float fontScale = 1)
    {
        gameObject.SetActive(true);
        shownInFrame = Time.Frame;
        SetFontScale(Math.Max(fontScale, SmallestScale));
        RtlTextHelper.SetText(messageText, needLocalize ? LocalizationHelper.GetString(message) : message);

        var ownPlace = orgPos ??= tweenTf.AnchoredPosition;
        var startY = (screenPos is { } pixel ? CanvasPoint.ToLocal((RectTransform)tweenTf.Parent!, pixel) : ownPlace).Y;
        Tweens.Kill(tweenTf);
        Tween.MoveAnchoredY(tweenTf, startY + Rise, Seconds).From(startY).Id(tweenTf).LinkTo(gameObject)
            .OnComplete(() => gameObject.SetActive(false));
        return ZelqResult.Success;
    }

    void SetFontScale(float scale)
    {
        var (size, min, max) = original ??= (messageText.FontSize, messageText.FontSizeMin, messageText.FontSizeMax);
        messageText.FontSize = size * scale;
        messageText.FontSizeMin = min * scale;
        messageText.FontSizeMax = max * scale;
    }

    public ZelqResult Hide()
    {
        if (!gameObject.ActiveSelf)
            return ZelqResult.Success;
        Tweens.Kill(tweenTf);
        gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    /// <summary>Makes no toast where there was none.</summary>
    public static void HideIfActive()
    {
        instance.Live()?.Hide();
    }

    /// <summary>One that came in this frame tells of what happens now.</summary>
    public static void HideIfOlder()
    {
        if (instance.Live()?.shownInFrame < Time.Frame)
            HideIfActive();
    }

    public ZelqResult ShowError() => Show("We're sorry,\nPlease try again.");
}
