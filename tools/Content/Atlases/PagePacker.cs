/*
 * Keeps an outline of the taken space for each page: shelves that follow one another from left to
 * right without gaps, each with the first free row below it. Place goes through the pages in order
 * and opens a new one when none has room; TryPlace chooses the spot and updates the shelves. The
 * pages stay between calls, so a second call goes on filling them.
 */
namespace Orbolo.Content;

/// <summary>Places rectangles on pages, lowest free spot first, with a clear gutter around each.</summary>
sealed class PagePacker(int pageSize, int gutter)
{
    /// <summary>For each page, how far down each stretch of its width is taken.</summary>
    readonly List<List<Shelf>> pages = [];

    readonly record struct Shelf(int X, int Width, int Y);

    public readonly record struct Spot(int Page, int X, int Y);

    /// <summary>Answers the spots in the order of <paramref name="sizes"/>. The tallest are placed first.</summary>
    public Spot[] Place(IReadOnlyList<SKSizeI> sizes)
    {
        var spots = new Spot[sizes.Count];
        foreach (int i in Enumerable.Range(0, sizes.Count).OrderByDescending(i => sizes[i].Height).ThenByDescending(i => sizes[i].Width))
            spots[i] = Place(sizes[i]);
        return spots;
    }

    Spot Place(SKSizeI size)
    {
        int width = size.Width + gutter, height = size.Height + gutter;
        // What passes here fits an empty page, so the loop below ends. With pages of 1024 and a
        // gutter of 1, the longest side is 1022.
        if (width + gutter > pageSize || height + gutter > pageSize)
            throw new InvalidOperationException($"{size.Width} x {size.Height} pixels don't fit a page.");
        for (int page = 0; ; page++)
        {
            if (page == pages.Count)
                pages.Add([new Shelf(gutter, pageSize - gutter, gutter)]);
            if (TryPlace(pages[page], width, height) is { } at)
                return new Spot(page, at.X, at.Y);
        }
    }

    (int X, int Y)? TryPlace(List<Shelf> shelves, int width, int height)
    {
        int best = -1, bestY = int.MaxValue;
        for (int i = 0; i < shelves.Count; i++)
        {
            if (shelves[i].X + width > pageSize)
                break;
            int y = 0;
            // The rectangle must start below the deepest shelf that it spans: over shelves at 10
            // and 30 it lies at 30.
            for (int j = i; j < shelves.Count && shelves[j].X < shelves[i].X + width; j++)
                y = Math.Max(y, shelves[j].Y);
            if (y + height <= pageSize && y < bestY)
            {
                best = i;
                bestY = y;
            }
        }
        if (best < 0)
            return null;

        int x = shelves[best].X, right = x + width;
        int covered = best;
        // Shelves wholly under the rectangle go; one that sticks out keeps its right part. A width
        // of 51 placed at 1 cuts a shelf from 1, 1023 wide, to one from 52, 972 wide.
        while (covered < shelves.Count && shelves[covered].X + shelves[covered].Width <= right)
            covered++;
        if (covered < shelves.Count && shelves[covered].X < right)
            shelves[covered] = new Shelf(right, shelves[covered].X + shelves[covered].Width - right, shelves[covered].Y);
        shelves.RemoveRange(best, covered - best);
        shelves.Insert(best, new Shelf(x, width, bestY + height));
        return (x, bestY);
    }
}
