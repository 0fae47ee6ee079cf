namespace Orbolo.Engine;

/// <summary>
/// Reads the pages that a picture lacks side by side, on workers, but only so many before the drawing comes to them: the first picture of a
/// scene lacks nearly all, and a page takes its memory twice until it is with the graphics card.
/// </summary>
sealed class PagesAhead
{
    readonly Queue<(int Step, int Pixels)> begun = [];
    Batch? batch;
    int next, pixels;

    internal void Begin(Batch toDraw, bool readsAll)
    {
        batch = toDraw;
        begun.Clear();
        next = pixels = 0;
        Read(readsAll ? int.MaxValue : PagesInWaiting.MostPixels);
    }

    /// <summary>The drawing has come to this step, and those before it have their pages.</summary>
    internal void MoveTo(int step)
    {
        while (begun.TryPeek(out var first) && first.Step < step)
            pixels -= begun.Dequeue().Pixels;
        Read(PagesInWaiting.MostPixels);
    }

    void Read(int mostPixels)
    {
        for (; next < batch!.Steps.Count && pixels < mostPixels; next++)
        {
            if (batch.Steps[next].Texture is not { } page || !page.Prepare())
                continue;
            begun.Enqueue((next, page.Width * page.Height));
            pixels += page.Width * page.Height;
        }
    }
}
