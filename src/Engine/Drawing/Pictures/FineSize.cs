namespace Orbolo.Engine;

/// <summary>
/// Pictures are twice as fine as the layout, so that they are sharp on large screens; on others half of that does. Where pages lie in the
/// game's own memory, which is so without a graphics card, this finds those whose full size is to be seen.
/// </summary>
public static class FineSize
{
    /// <summary>With so many of the page's pixels on one of the screen's, half the size looks the same.</summary>
    public const float Dense = 1.9f;

    /// <summary>Fewer than this has only the stretched middle of a frame, which is plain.</summary>
    const float Plain = .25f;

    /// <summary>What grows for a moment needs no more pixels.</summary>
    const int FramesToLast = 20, FramesToForget = 10;

    /// <summary>Whether a picture needs all its pixels in its usual size. Soft ones come with fewer of them.</summary>
    internal static bool IsNeededFor(AtlasPicture picture) =>
        picture.Scale * Screen.LayoutHeight < Dense * Sprite.LayoutUnitsPerWorldUnit * Screen.Height;

    /// <param name="worldScale">Pixels in one unit of the world.</param>
    /// <param name="overlayScale">Pixels of what is drawn in one of the window.</param>
    /// <param name="isStill">There is only this one picture.</param>
    internal static void Ask(Batch batch, float worldScale, float overlayScale, bool isStill)
    {
        var vertices = batch.Vertices;
        for (var i = 0; i < batch.Steps.Count; i++)
        {
            var step = batch.Steps[i];
            if (step.Texture is not { IsFine: false, HasSmallerCopies: true } page)
                continue;
            if (!IsSeenLarge(page, vertices.Slice(step.First * 4, step.Count * 4), step.IsOverlay ? overlayScale : worldScale))
                continue;
            var (since, last) = page.SeenLarge;
            page.SeenLarge = (Time.Frame - last > FramesToForget ? Time.Frame : since, Time.Frame);
            page.IsFine = isStill || Time.Frame - page.SeenLarge.Since >= FramesToLast;
        }
    }

    static bool IsSeenLarge(Texture page, ReadOnlySpan<Vertex> corners, float scale)
    {
        var size = new Vector2(page.Width, page.Height) / scale;
        for (var i = 0; i < corners.Length; i += 4)
        {
            ref readonly var corner = ref corners[i];
            // What goes on where the last piece ended lies inside of a frame, and is stretched with it.
            if (i > 0 && corner.Uv == corners[i - 1].Uv && corner.Position == corners[i - 1].Position)
                continue;
            var density = Math.Max(Density(corner, corners[i + 1], size), Density(corner, corners[i + 3], size));
            if (density is > Plain * Plain and < Dense * Dense)
                return true;
        }
        return false;
    }

    /// <summary>The square of how many of the page's pixels lie on one of the screen's.</summary>
    static float Density(in Vertex from, in Vertex to, Vector2 size) =>
        ((to.Uv - from.Uv) * size).LengthSquared() / Vector2.DistanceSquared(from.Position, to.Position);
}
