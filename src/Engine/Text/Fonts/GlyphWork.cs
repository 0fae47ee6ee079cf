using SkiaSharp;

namespace Orbolo.Engine;

/// <summary>
/// Makes the fields of glyphs that the content build didn't draw. It takes a millisecond for each, so workers do it, and a
/// screen full of new signs shows them some frames later instead of stopping the game.
/// </summary>
static class GlyphWork
{
    sealed record Job(SKPath Outline, SKRectI Area, Texture Page, int X, int Y)
    {
        internal Task<byte[]>? Field;
    }

    static readonly List<Job> jobs = [];

    /// <summary>Finds the glyph's place at once.</summary>
    internal static Glyph Add(SKPath outline)
    {
        var area = GlyphField.AreaOf(outline);
        var glyph = GlyphAtlas.Reserve(area.Width, area.Height, area.Left, -area.Top, out var x, out var y);
        jobs.Add(new(outline, area, glyph.Texture!, x, y));
        return glyph;
    }

    /// <summary>Starts new work and puts what is done on its page. A picture that is kept waits for all of it.</summary>
    internal static void Collect(bool waits)
    {
        if (jobs.Count == 0)
            return;
        foreach (var job in jobs)
            job.Field ??= Task.Run(() => GlyphField.Draw(job.Outline, job.Area));
        for (var i = jobs.Count - 1; i >= 0; i--)
        {
            var job = jobs[i];
            if (!waits && !job.Field!.IsCompleted)
                continue;
            jobs.RemoveAt(i);
            try
            {
                job.Page.Write(job.X, job.Y, job.Area.Width, job.Area.Height, job.Field!.GetAwaiter().GetResult());
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, null);
            }
            job.Outline.Dispose();
        }
    }

    internal static void Reset() => jobs.Clear();
}
