using System.Collections.Concurrent;

namespace Orbolo.Engine;

/// <summary>
/// Pages that were unpacked because somebody asked for one of their pictures, and that nothing has drawn yet. Many belong to things
/// that stay hidden, so only the youngest are kept.
/// </summary>
static class PagesInWaiting
{
    const long MostPixels = 4 << 20;
    const int FramesToWait = 5 * 60;

    static readonly ConcurrentQueue<(Texture Page, long Since)> pages = [];
    static long pixels;

    internal static void Add(Texture page)
    {
        pages.Enqueue((page, Time.Frame));
        Interlocked.Add(ref pixels, page.Width * page.Height);
    }

    /// <summary>Part of each drawn frame.</summary>
    internal static void Tidy()
    {
        while (pages.TryPeek(out var first) && (!first.Page.IsWaiting || IsTooMuch(first.Since)))
        {
            pages.TryDequeue(out _);
            Interlocked.Add(ref pixels, -first.Page.Width * first.Page.Height);
            if (!first.Page.Forget()) Add(first.Page);
        }
    }

    /// <summary>Pages that are still being read go when their worker has ended.</summary>
    internal static void Reset()
    {
        while (pages.TryDequeue(out var first)) first.Page.Forget();
        pixels = 0;
    }

    static bool IsTooMuch(long since) => pixels > MostPixels && Time.Frame - since > FramesToWait;
}
