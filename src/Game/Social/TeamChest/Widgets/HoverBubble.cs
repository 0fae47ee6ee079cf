/*
 * Shows a short-lived bubble over its parent canvas, with a curtain one step behind it. Show sets
 * the sorting, the place and the data, raises the curtain and starts the fade in; the end of the
 * wait and a press on the curtain both lead to OnHide. The two share one motion, which
 * PunchAndFade replaces, so that a press cuts the wait short.
 */
namespace ZelqPlatform.BandChest;

/// <summary>A bubble before a curtain. It goes after two seconds, or with a press on the curtain.</summary>
public class HoverBubble : Component
{
    const float FadeSeconds = .2f, ShownSeconds = 2, CurtainAlpha = .8f;
    const int OrderAboveParent = 100;

    [Bound] internal Transform scaleRoot = null!;

    [NotCopied] Tween motion;

    [NotCopied] public object? Data { get; private set; }

    /// <summary>It stays where it is.</summary>
    public ZelqResult Show(object? data) => Show(Vector3.Zero, data);

    public ZelqResult Show(Vector3 position, object? data)
    {
        var canvas = gameObject.GetOrAdd<Canvas>();
        var parent = transform.GetComponentInParentRecursive<Canvas>();
        canvas.OverridesSorting = parent != null;
        if (parent != null)
        {
            canvas.SortingLayer = parent.SortingLayer;
            // With a parent at order 5 the bubble gets 105 and its curtain 104, so the curtain
            // covers the parent but not the bubble.
            canvas.Order = parent.Order + OrderAboveParent;
        }
        // Zero stands for "don't move", so this method can't place a bubble at the world's origin.
        if (position != Vector3.Zero)
            scaleRoot.Position = position;
        Data = data;
        gameObject.GetOrAdd<CanvasGroup>().Alpha = 0;
        gameObject.SetActive(true);
        UIBlocker.Setup(GetHashCode(), OnHide, canvas.SortingLayer, canvas.Order - 1, CurtainAlpha, isPointerDownHandler: true, show: true);
        PunchAndFade(.05f, 1).Wait(ShownSeconds).OnComplete(OnHide);
        return ZelqResult.Success;
    }

    public void OnHide()
    {
        UIBlocker.Hide(GetHashCode(), false);
        Data = null;
        PunchAndFade(.1f, 0).OnComplete(() => gameObject.SetActive(false));
    }

    Tween PunchAndFade(float punch, float alpha)
    {
        motion.Kill();
        // A killed punch can leave the root between sizes, so each new one starts from full scale.
        scaleRoot.LocalScale = Vector3.One;
        return motion = Tween.Sequence().LinkTo(this)
            .Append(Tween.PunchScale(scaleRoot, punch, FadeSeconds, vibrato: 1))
            .Join(Tween.Alpha(Get<CanvasGroup>(), alpha, FadeSeconds));
    }
}

/// <summary>The countdown to the end of the chest's week.</summary>
public class BandChestTimer : VantrelTimer
{
    protected override bool ChangesByTheDay => false;
}
