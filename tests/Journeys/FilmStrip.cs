namespace Orbolo.Journeys;

/// <summary>
/// Every frame of the game, side by side and small: ten in a row, a second to a file. A frame in which much of the screen jumps has a
/// red edge, and a file that holds one says so in its name. It is there to be looked at: some cuts are meant.
/// </summary>
sealed class FilmStrip : IDisposable
{
    const int Columns = 10, Rows = 6, Gap = 4;

    /// <summary>The screen is drawn at half its size, and shown at half of that.</summary>
    const int Drawn = 2, Shown = 2;

    /// <summary>Compared are the mean colours of cells of 16 pixels of the screen: fine things that move don't count.</summary>
    const int Cell = 16 / Drawn;

    /// <summary>So much a cell's red, green or blue changes within a frame when it jumps, of 255, and such a part of all cells.</summary>
    const int Jump = 36;
    const float Much = 0.12f;

    const uint White = 0xFFFFFFFF, Red = 0xFF2020F0;

    readonly string path;
    readonly uint[] sheet;
    readonly int width, height, sheetWidth, sheetHeight;
    uint[] cellsBefore = [];
    int frames, changedBefore;
    bool hasJump;

    /// <param name="path">Of the files, without their numbers.</param>
    internal FilmStrip(string path)
    {
        this.path = path;
        (width, height) = (Screen.Width / Drawn, Screen.Height / Drawn);
        sheetWidth = Columns * (width / Shown + Gap);
        sheetHeight = Rows * (height / Shown + Gap);
        sheet = new uint[sheetWidth * sheetHeight];
        Array.Fill(sheet, White);
        Snapshot.Film = Add;
    }

    public void Dispose()
    {
        Snapshot.Film = null;
        if (frames % (Columns * Rows) != 0)
            Save();
    }

    void Add()
    {
        var pixels = Snapshot.TakePixels(width, height)!;
        var cells = Reduce(pixels, Cell);
        var changed = cells.Zip(cellsBefore).Count(static pair => Differ(pair.First, pair.Second));
        // What moves on at its pace isn't a jump.
        var jumps = changed > Math.Max(cells.Length * Much, changedBefore * 2);
        (cellsBefore, changedBefore) = (cells, changed);
        hasJump |= jumps;
        var (row, column) = Math.DivRem(frames % (Columns * Rows), Columns);
        Place(Reduce(pixels, Shown), column * (width / Shown + Gap), row * (height / Shown + Gap), jumps ? Red : White);
        if (++frames % (Columns * Rows) == 0)
            Save();
    }

    /// <summary>The mean colour of each square of so many pixels.</summary>
    uint[] Reduce(uint[] pixels, int size)
    {
        int columns = width / size, rows = height / size;
        var reduced = new uint[columns * rows];
        for (var i = 0; i < reduced.Length; i++)
        {
            int left = i % columns * size, top = i / columns * size;
            uint red = 0, green = 0, blue = 0;
            for (var y = top; y < top + size; y++)
                foreach (var pixel in pixels.AsSpan(y * width + left, size))
                {
                    red += pixel & 0xFF;
                    green += pixel >> 8 & 0xFF;
                    blue += pixel >> 16 & 0xFF;
                }
            var area = (uint)(size * size);
            reduced[i] = 0xFF000000 | blue / area << 16 | green / area << 8 | red / area;
        }
        return reduced;
    }

    static bool Differ(uint a, uint b)
    {
        for (var shift = 0; shift < 24; shift += 8)
            if (Math.Abs((int)(a >> shift & 0xFF) - (int)(b >> shift & 0xFF)) > Jump)
                return true;
        return false;
    }

    void Place(uint[] picture, int left, int top, uint edge)
    {
        var columns = width / Shown;
        for (var y = 0; y < height / Shown + Gap; y++)
            sheet.AsSpan((top + y) * sheetWidth + left, columns + Gap).Fill(edge);
        for (var y = 0; y < height / Shown; y++)
            picture.AsSpan(y * columns, columns).CopyTo(sheet.AsSpan((top + y + Gap / 2) * sheetWidth + left + Gap / 2));
    }

    void Save()
    {
        var second = (frames - 1) / (Columns * Rows);
        Storage.Write($"{path}-{second:00}{(hasJump ? "-jump" : "")}.png", Snapshot.ToPng(sheet, sheetWidth, sheetHeight));
        Array.Fill(sheet, White);
        hasJump = false;
    }
}
