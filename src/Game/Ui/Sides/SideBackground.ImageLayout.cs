/*
 * Puts a loading picture on a strip in a mirror and takes it off again. Each ImageLayout serves
 * one strip and takes a Snapshot of its Image when constructed, so it has to be made before that
 * Image is first changed. Mirror overwrites the Image and places it beyond the boundary; Restore
 * writes the Snapshot back. If the mirrored picture leaves part of the strip free, a second Image
 * is made on first need and shown behind it.
 */
namespace Orbolo;

public partial class SideBackground
{
    /// <summary>The picture of a strip: how its template has it, and how it mirrors another.</summary>
    sealed class ImageLayout(RectTransform viewport)
    {
        /// <summary>
        /// Lets rounding in the conversions below pass, so that a hair's breadth doesn't call for
        /// the fill.
        /// </summary>
        const float Slack = .1f;

        readonly Image image = viewport.GetInChildren<Image>(includeInactive: true)!;
        /// <summary>
        /// Looks the image up again because a field initializer can't read another instance field.
        /// </summary>
        readonly Snapshot own = Snapshot.Of(viewport.GetInChildren<Image>(includeInactive: true)!);

        /// <summary>Covers what the mirrored picture leaves free.</summary>
        Image? loadingFill;

        internal void Restore()
        {
            if (loadingFill.Live() is { } fill)
            {
                // The fill is kept for the next time, but lets go of the picture.
                fill.gameObject.SetActive(false);
                fill.Sprite = null;
            }
            own.PutBack(image);
        }

        /// <param name="shown">Where the picture stands on the side background.</param>
        /// <param name="boundary">The edge in which it is mirrored.</param>
        internal void Mirror(Image source, RectTransform sides, Box shown, float boundary)
        {
            // A running fitter could overrule the size set below. Restore switches it back on if
            // it was on before.
            image.Get<AspectFitter>().Live()?.Enabled = false;
            image.Sprite = source.Sprite;
            image.Mode = source.Mode;
            image.KeepsAspect = source.KeepsAspect;
            image.Color = source.Color;
            var rect = image.Rect;
            // With anchors and pivot all in the middle, SizeDelta is the full size and Position is
            // the centre.
            rect.AnchorMin = rect.AnchorMax = rect.Pivot = new(.5f);
            rect.SizeDelta = shown.Size;
            rect.LocalScale = new(-1, 1, 1);
            // Reflects the centre at the boundary. A picture 1080 wide with its centre at 0 and a
            // boundary of -540 gets its centre at -1080. It then reaches from -1620 to -540 and
            // meets the original at the edge.
            var centre = new Vector2(2 * boundary - shown.Centre.X, shown.Centre.Y);
            rect.Position = sides.ToWorld(new(centre, 0));

            var strip = (RectTransform)rect.Parent!;
            // The strip's corners are brought into the same space as shown, or the comparison
            // would mix two coordinate systems.
            var low = sides.ToLocal(strip.ToWorld(new(strip.Rect.Min, 0)));
            var high = sides.ToLocal(strip.ToWorld(new(strip.Rect.Max, 0)));
            var min = centre - shown.Size / 2;
            var max = centre + shown.Size / 2;
            var covers = min.X <= low.X + Slack && max.X >= high.X - Slack && min.Y <= low.Y + Slack && max.Y >= high.Y - Slack;
            FillUncoveredArea(!covers, source);
        }

        void FillUncoveredArea(bool needed, Image source)
        {
            if (!needed)
            {
                loadingFill.Live()?.gameObject.SetActive(false);
                return;
            }
            if (!loadingFill.IsAlive())
            {
                loadingFill = image.transform.Parent!.Rect("LoadingFill").Add<Image>();
                loadingFill.gameObject.Layer = image.gameObject.Layer;
                // First among its siblings, it is drawn behind the mirrored picture.
                loadingFill.transform.SetAsFirstSibling();
                loadingFill.Add<AspectFitter>().Mode = AspectMode.CoverParent;
            }
            loadingFill.Sprite = source.Sprite;
            loadingFill.Color = source.Color;
            loadingFill.Material = source.Material;
            loadingFill.gameObject.SetActive(true);
            // The sprite is there: RefreshLayout starts the mirroring only for a source that has
            // one.
            var size = source.Sprite!.LayoutSize;
            loadingFill.Get<AspectFitter>()!.Ratio = size.X / size.Y;
        }
    }

    /// <summary>
    /// HasFitter is false both without a fitter and with one that is switched off.
    /// </summary>
    sealed record Snapshot(Sprite? Sprite, ImageMode Mode, bool KeepsAspect, Tint Color, bool HasFitter,
        Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 Size, Vector2 Position, Vector3 Scale)
    {
        internal static Snapshot Of(Image image)
        {
            var rect = image.Rect;
            return new(image.Sprite, image.Mode, image.KeepsAspect, image.Color, image.Get<AspectFitter>().Live() is { Enabled: true },
                rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta, rect.AnchoredPosition, rect.LocalScale);
        }

        internal void PutBack(Image image)
        {
            image.Sprite = Sprite;
            image.Mode = Mode;
            image.KeepsAspect = KeepsAspect;
            image.Color = Color;
            var rect = image.Rect;
            // Size and position are measured from anchors and pivot, which Mirror has moved, so
            // they are right only if all are put back together.
            rect.AnchorMin = AnchorMin;
            rect.AnchorMax = AnchorMax;
            rect.Pivot = Pivot;
            rect.SizeDelta = Size;
            rect.AnchoredPosition = Position;
            rect.LocalScale = Scale;
            image.Get<AspectFitter>().Live()?.Enabled = HasFitter;
        }
    }
}
