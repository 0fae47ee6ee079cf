using System.Collections.Concurrent;

namespace Orbolo.Engine;

/// <summary>
/// Pages that were unpacked because somebody asked for one of their pictures, and that nothing has drawn yet. Many belong to things
/// that stay hidden, so only the youngest are kept.
/// </summary>
static class PagesInWaiting
{
    /// <summary>More than these may wait for some seconds, and more than those only for a moment.</summary>
    const long ManyPixels = 1 << 20, TooManyPixels = 2 << 20;
    const int FramesToWait = 5 * 60, FramesInCrowd = 30;

    /// <summary>With the smaller copies, these are twenty megabytes.</summary>
    internal const int MostPixels = 4 << 20;

    static readonly ConcurrentQueue<(Texture Page, int Pixels, long Since)> pages = [];
    static long pixels;

    /// <summary>
    /// So many wait that one more is better read when it is drawn. A new scene asks for the pictures of all that it may ever show.
    /// </summary>
    internal static bool IsFull =>
        Interlocked.Read(ref pixels) >= MostPixels
        && pages.Where(static page => page.Page.IsWaiting).Sum(static page => (long)page.Pixels) >= MostPixels;

    internal static void Add(Texture page)
    {
        // The others only keep half the size.
        var kept = page.Width * page.Height / (page.IsFine ? 1 : 4);
        pages.Enqueue((page, kept, Time.Frame));
        Interlocked.Add(ref pixels, kept);
    }

    /// <summary>Part of each drawn frame, after the drawing has taken what it needs.</summary>
    internal static void Tidy()
    {
        while (pages.TryPeek(out var first) && (!first.Page.IsWaiting || IsTooMuch(first.Since)))
        {
            pages.TryDequeue(out _);
            Interlocked.Add(ref pixels, -first.Pixels);
            if (!first.Page.Forget())
                Add(first.Page);
        }
    }

    /// <summary>Pages that are still being read go when their worker has ended.</summary>
    internal static void Reset()
    {
        while (pages.TryDequeue(out var first))
            first.Page.Forget();
        pixels = 0;
    }

    static bool IsTooMuch(long since) =>
        pixels > ManyPixels && Time.Frame - since > FramesToWait || pixels > TooManyPixels && IsOld(since) && OldPixels() > TooManyPixels;

    static bool IsOld(long since) => Time.Frame - since > FramesInCrowd;

    /// <summary>Without those of a popup that is just opening: it may well need the older ones too.</summary>
    static long OldPixels() => pages.Where(static page => IsOld(page.Since)).Sum(static page => (long)page.Pixels);
}
