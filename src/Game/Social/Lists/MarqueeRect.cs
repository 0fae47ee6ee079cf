/*
 * Slides the content left by the width that sticks out, then back, in an endless loop. Refresh
 * measures and starts the loop, and Stop or disabling ends it. Enabling does not start it again,
 * so the owner calls Refresh once texts and widths are settled.
 */
namespace Orbolo.Leaderboard;

/// <summary>Moves a content that is wider than its rectangle to and fro, with a rest at both ends.</summary>
public class MarqueeRect : Component
{
    const float OverflowThreshold = 1;
    const float MinScrollSpeed = 1;
    const Ease ScrollEase = Ease.InOutSine;

    [Bound(Optional = true)] internal RectTransform? content;

    /// <summary>Units a second.</summary>
    internal float scrollSpeed = 30;

    internal float holdSeconds = .5f;

    RectTransform? rectTransformCache;
    [NotCopied] Tween sequence;

    RectTransform RectTransformCache => rectTransformCache = rectTransformCache.Live() ?? gameObject.rect;

    protected override void OnDisable() => Stop();

    public void Refresh()
    {
        // Comes before the early returns, so that content which now fits goes back to 0 instead of
        // staying shifted.
        Stop();
        var room = RectTransformCache.Size.X;
        if (content == null || room <= 0)
            return;
        var overflow = Layout.PreferredWidth(content) - room;
        if (overflow <= OverflowThreshold)
            return;
        // An overflow of 90 at speed 30 takes 3 seconds each way. The minimum speed keeps a zero
        // or negative one from spoiling the division.
        var seconds = overflow / Math.Max(scrollSpeed, MinScrollSpeed);
        sequence = Tween.Sequence().LinkTo(gameObject)
            .Wait(holdSeconds)
            .Append(Tween.MoveAnchoredX(content, -overflow, seconds).Ease(ScrollEase))
            .Wait(holdSeconds)
            .Append(Tween.MoveAnchoredX(content, 0, seconds).Ease(ScrollEase))
            .Loops(-1);
    }

    public void Stop()
    {
        sequence.Kill();
        sequence = default;
        if (content != null && !content.AnchoredPosition.X.Approximately(0))
            content.AnchoredPosition = content.AnchoredPosition with { X = 0 };
    }
}
