/*
 * Drops a strip with a trophy, a title and a text in from the top, holds it for 1.5 seconds, moves
 * it out and destroys it. The static field shown holds the latest one, so that the next call can
 * remove it first.
 */
namespace Orbolo.Device;

/// <summary>A small announcement that drops in at the top and leaves again. It takes no input; a later one takes its place.</summary>
static class Strip
{
    const float Width = 520, Height = 92, Seconds = 1.5f;

    static GameObject? shown;

    internal static void Show(string title, string text)
    {
        EngineObject.Destroy(shown);
        shown = Flat.Layer(nameof(Strip), short.MaxValue - 1);
        var box = shown.transform.Box(Flat.Ink, Height / 2);
        box.Picture("icon_trophy", new(52, Height / 2), 60);
        box.Write(title, 20, Flat.Mint, TextAlign.Left).Place(98, 12, Width - 130, 30);
        box.Write(text, 30, Tint.White, TextAlign.Left).Shrinking().Place(98, 38, Width - 130, 44);
        var rect = box.Rect;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new(0.5f, 1);
        rect.SizeDelta = new(Width, Height);
        // Anchor and pivot are at the top, so a Y of 92 puts the strip just above the screen and
        // -16 rests it 16 below the edge.
        rect.AnchoredPosition = new(0, Height);
        // The end of the tween needs its own reference, since shown may hold a later strip by
        // then.
        var root = shown;
        Tween.Sequence().Unscaled().LinkTo(root)
            .Append(Tween.MoveAnchoredY(rect, -16, 0.2f))
            .Wait(Seconds)
            .Append(Tween.MoveAnchoredY(rect, Height, 0.2f))
            .OnComplete(() => EngineObject.Destroy(root));
    }
}
