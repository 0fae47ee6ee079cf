/*
 * Measures the template once and places body, tail and text from those measurements at each
 * showing. InitInternal is the path through it: it stops the last showing, sizes the bubble, flips
 * it towards its tail and switches it on at scale zero, ready for AnimateShow. Since Flip and the
 * side offset start from the stored template values and not from the current ones, a bubble can be
 * shown again and again without drifting. KeepBodyInside is a separate step for callers, and comes
 * after showing because Flip puts the tail back.
 */
namespace Orbolo;

// Where body, tail and text stand. The template has them for a tail that points down.
public partial class TextBubble
{
    bool isFlipCacheReady, isTailInsideBody, isTextInsideBody;
    Vector2 originalAnchoredPosition, tailAnchorMin, tailAnchorMax, defaultSize;
    private protected Vector2 tailAnchoredPosition;
    Vector3 tailLocalScale = Vector3.One, textLocalScale = Vector3.One;

    RectTransform? ScaleRect => scaleRoot.Live() as RectTransform;

    protected override void OnCreate() => TakeFlipCache();

    /// <summary>A bubble that was never switched on is measured when it is first shown.</summary>
    void TakeFlipCache()
    {
        if (isFlipCacheReady)
            return;
        isFlipCacheReady = true;
        originalAnchoredPosition = BodyRect.Live()?.AnchoredPosition ?? default;
        defaultSize = ScaleRect.Live()?.Size ?? default;
        if (messageText.Live() is { } text)
        {
            // Whether text and tail lie inside the body decides in Flip if they inherit its
            // mirroring.
            isTextInsideBody = BodyRect.Live() is { } around && text.transform.IsInside(around);
            textLocalScale = text.transform.LocalScale;
        }
        if (TailRect.Live() is not { } tail)
            return;
        isTailInsideBody = BodyRect.Live() is { } body && tail.IsInside(body);
        tailAnchorMin = tail.AnchorMin;
        tailAnchorMax = tail.AnchorMax;
        tailAnchoredPosition = tail.AnchoredPosition;
        tailLocalScale = tail.LocalScale;
    }

    ZelqResult InitInternal(string message, int addSortingOrder, TailDirection direction, bool alignTextToTail, bool autoFit)
    {
        // The order matters: the old tweens must not touch the new showing, and the template has
        // to be measured before ApplySize changes the size.
        KillAll();
        TakeFlipCache();
        ApplySize(message, autoFit);
        Flip(direction == TailDirection.Up, alignTextToTail);
        // Zero before SetActive, so that the bubble isn't seen at full size before it grows.
        scaleRoot.LocalScale = Vector3.Zero;
        RtlTextHelper.SetText(messageText, message);
        gameObject.SetActive(true);
        ApplySortingOrder(addSortingOrder);
        return ZelqResult.Success;
    }

    /// <summary>Mirrors the bubble so that its tail points up; the text stays upright.</summary>
    void Flip(bool isUp, bool alignTextToTail)
    {
        var upright = isUp ? -1 : 1;
        BodyRect.Live()?.LocalScale = new(1, upright, 1);
        // Text in the body inherits its -1, and a second -1 turns it upright again.
        if (isTextInsideBody)
            messageText.transform.LocalScale = textLocalScale * new Vector3(1, upright, 1);
        // A tail inside the body is mirrored along with it; one outside has to be mirrored by
        // hand. An anchor at Y 0 goes to 1, and an offset of -8 becomes 8.
        if (!isTailInsideBody && TailRect.Live() is { } tail)
        {
            tail.AnchorMin = isUp ? tailAnchorMin with { Y = 1 - tailAnchorMin.Y } : tailAnchorMin;
            tail.AnchorMax = isUp ? tailAnchorMax with { Y = 1 - tailAnchorMax.Y } : tailAnchorMax;
            tail.AnchoredPosition = tailAnchoredPosition * new Vector2(1, upright);
            tail.LocalScale = tailLocalScale * new Vector3(1, upright, 1);
        }
        // It grows away from its tail.
        ScaleRect.Live()?.Pivot = new(.5f, isUp ? 1 : 0);
        if (alignTextToTail)
            messageText.Rect.AnchoredPosition = new(0, TailTextOffsetY * upright);
    }

    /// <summary>A bubble with a canvas of its own stands just above its surroundings.</summary>
    void ApplySortingOrder(int add)
    {
        if (Get<Canvas>().Live() is not { } canvas)
            return;
        // With 0 or less the canvas gives up its own order and sorts with its surroundings.
        canvas.OverridesSorting = add > 0;
        if (add > 0 && transform.GetParentCanvas().Live() is { } around)
        {
            canvas.SortingLayer = around.SortingLayer;
            canvas.Order = around.Order + add;
        }
    }

    protected virtual void ApplySideOffset(Side side) =>
        BodyRect.Live()?.AnchoredPosition = originalAnchoredPosition + new Vector2((int)side * SideOffsetX, 0);

    protected virtual void ApplySize(string message, bool autoFit)
    {
        if (ScaleRect.Live() is not { } rect)
            return;
        if (!autoFit || messageText == null)
        {
            rect.SetSize(defaultSize * bodySizeMultiplier);
            return;
        }
        var margins = new Vector2(messageText.Margin.Along(0), messageText.Margin.Along(1));
        // The width offered is at least one unit more than the side margins, so that some room is
        // left for text.
        var wanted = messageText.SizeFor(message, Math.Max(autoFitMaxWidth, margins.X + 1));
        // With the default limits, a text that wants 400 by 120 gets 281 by 100, then times the
        // multiplier.
        rect.SetSize(new Vector2(Math.Min(autoFitMaxWidth, wanted.X), Math.Min(wanted.Y, MaxAutoFitHeight)) * bodySizeMultiplier);
    }

    /// <summary>Moves the body sideways into an area; the tail goes on pointing at the same place.</summary>
    public void KeepBodyInside(RectTransform? bounds, float margin)
    {
        if (ScaleRect.Live() is not { } body || bounds == null)
            return;
        // Measured from the bubble's own transform, which the shift doesn't move, and X is set
        // rather than added to, so repeated calls give the same result. In an area from -200 to
        // 200 with margin 10, a body 120 wide at 150 ends at 210 and moves by -20; the tail moves
        // by 20.
        var x = bounds.ToLocal(transform.Position).X;
        var half = body.Size.X / 2;
        var shift = Math.Max(bounds.Rect.Min.X + margin - (x - half), 0) + Math.Min(bounds.Rect.Max.X - margin - (x + half), 0);
        body.AnchoredPosition = body.AnchoredPosition with { X = shift };
        if (TailRect.Live() is { } tail)
            tail.AnchoredPosition = tail.AnchoredPosition with { X = -shift };
    }
}
