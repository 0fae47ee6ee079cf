/*
 * Slides a text bubble out of a banner, holds it and slides it back in. Show enters the bubble in
 * one of two static lists and starts the sequence; every way of hiding ends in switching the
 * object off, and OnDisable then takes it out of the list. AnyVisible depends on that last step.
 * The two components further down fill in a label and show their bubble through BannerBubbles.
 */
namespace Orbolo;

/// <summary>The small bubble that slides out of a banner and says something for some seconds.</summary>
public class BannerTextBubble : Component
{
    const float MoveDuration = .3f;

    /// <summary>Popups of the lobby wait until none of the first is seen; the others don't hold them up.</summary>
    static readonly List<BannerTextBubble> visibleBubbles = [], idleBubbles = [];

    [Bound] internal RectTransform moveRoot = null!;
    [Bound(Optional = true)] internal HueSaturationController? bodyHueColor;
    [Bound] internal float hiddenPositionX = -260, shownPositionX;

    [NotCopied] Tween bubbleSequence;
    /// <summary>
    /// Set only during the early slide of HideNow, not during the one that ends the normal
    /// sequence.
    /// </summary>
    [NotCopied] bool isHidingNow;

    public static bool AnyVisible => visibleBubbles.Count > 0;

    /// <summary>
    /// With a hideDelay of 2 the bubble is out after 0.3 seconds, when onOpened runs, and gone
    /// after 2.6.
    /// </summary>
    public ZelqResult Show(float hideDelay, Action? onOpened = null, bool holdsPopups = true)
    {
        SoundWrapper.Play("banner_slide");
        gameObject.SetActive(true);
        isHidingNow = false;
        // A bubble shown again while still out would otherwise stand in a list twice, or in both.
        Forget();
        (holdsPopups ? visibleBubbles : idleBubbles).Add(this);
        // The former sequence must end here, or its SwitchOff would cut the new showing short.
        bubbleSequence.Kill();
        moveRoot.AnchoredPosition = moveRoot.AnchoredPosition with { X = hiddenPositionX };
        bubbleSequence = Tween.Sequence().LinkTo(gameObject)
            .Append(Tween.MoveAnchoredX(moveRoot, shownPositionX, MoveDuration).Ease(Ease.OutBack, 1))
            .Call(() => onOpened?.Invoke())
            .Wait(hideDelay)
            .Append(SlideOut())
            .OnComplete(SwitchOff);
        return ZelqResult.Success;
    }

    Tween SlideOut() => Tween.MoveAnchoredX(moveRoot, hiddenPositionX, MoveDuration).Ease(Ease.InBack, 1);

    void SwitchOff() => gameObject.SetActive(false);

    public void HideNow()
    {
        // A second call would restart the slide, so it is ignored until the bubble is shown again
        // or switched off.
        if (isHidingNow || !gameObject.ActiveInHierarchy)
            return;
        isHidingNow = true;
        bubbleSequence.Kill();
        bubbleSequence = SlideOut().LinkTo(gameObject).OnComplete(SwitchOff);
    }

    public void HideImmediate()
    {
        bubbleSequence.Kill();
        SwitchOff();
    }

    public static void HideAllImmediate()
    {
        // Goes through a copy, because switching a bubble off removes it from its list during the
        // loop.
        foreach (var bubble in (BannerTextBubble[])[.. visibleBubbles, .. idleBubbles])
            bubble.Live()?.HideImmediate();
    }

    public static void HideIdleNow()
    {
        // No copy is needed: HideNow only starts a slide, and the list changes when that ends.
        foreach (var bubble in idleBubbles)
            bubble.Live()?.HideNow();
    }

    public ZelqResult SetBodyColor(float hue, float saturation, float lightness)
    {
        // CheckAssert answers true when the condition does not hold, so without a controller
        // nothing is coloured and the caller gets Failure.
        if (DebugWrapper.CheckAssert(bodyHueColor != null, static () => "message box HueSaturationController is null"))
            return ZelqResult.Failure;
        bodyHueColor.SetValues(hue, saturation, lightness);
        return ZelqResult.Success;
    }

    protected override void OnDisable()
    {
        bubbleSequence.Kill();
        isHidingNow = false;
        Forget();
    }

    /// <summary>
    /// Tries both lists, since the bubble doesn't remember which it is in; removing an absent entry
    /// does nothing.
    /// </summary>
    void Forget()
    {
        visibleBubbles.Remove(this);
        idleBubbles.Remove(this);
    }
}

/// <summary>Says why a banner can't be opened yet.</summary>
public class BannerLockHintBubble : Component
{
    [Bound(Optional = true)] internal BannerTextBubble? bubble;
    [Bound(Optional = true)] internal Label? messageText;

    public ZelqResult Show(string message, float hideDelay) => BannerBubbles.Show(bubble, messageText, message, hideDelay);
}

/// <summary>Says how much a banner has just collected.</summary>
public class EventCurrencyTextBubble : Component
{
    [Bound(Optional = true)] internal BannerTextBubble? bubble;
    [Bound(Optional = true)] internal Label? countText;

    public ZelqResult Show(int count, float hideDelay) =>
        BannerBubbles.Show(bubble, countText, count.ToString(System.Globalization.CultureInfo.InvariantCulture), hideDelay);
}

static class BannerBubbles
{
    /// <summary>
    /// Leaves holdsPopups at its default, so lock hints and currency bubbles make the lobby's
    /// popups wait. The text is set first, so that the bubble never slides out with the old one.
    /// </summary>
    internal static ZelqResult Show(BannerTextBubble? bubble, Label? label, string text, float hideDelay)
    {
        if (DebugWrapper.CheckAssert(bubble != null, static () => "BannerTextBubble is null"))
            return ZelqResult.Failure;
        RtlTextHelper.SetText(label, text);
        return bubble.Show(hideDelay);
    }
}
