/*
 * Turns the broken lines of the body into quads, which hold the corners, colours and measures of
 * each letter. PlaceLines needs the lines broken and shownSize chosen, as Build does before
 * calling it; it takes the lines that fit, finds the top of the block and walks down. PlaceLine
 * then cuts, aligns, stretches and reorders one line and passes its letters to AddLetter.
 * Positions are counted in layout units with y going up, and are multiplied by unit only when
 * stored. The ellipsis body and the order array are static, so their contents count only for the
 * line being placed.
 */
namespace Orbolo.Engine;

/// <summary>
/// A letter as it is drawn: its corners in the label's own space, in the order lower left, upper left, upper right, lower right,
/// and their colours.
/// </summary>
struct TextQuad
{
    internal Corners<Vector2> Places;

    /// <summary>Multiplied with the text's colour.</summary>
    internal Corners<Tint> Colours;
    internal Glyph Glyph;
    internal Sprite? Picture;
    /// <summary>
    /// Index into the characters without tags, or -1 for the dots of a cut line.
    /// </summary>
    internal int Char;
    internal ushort Style;

    /// <summary>The size of the type, in the label's own space.</summary>
    internal float Size;

    /// <summary>Where the letter begins and ends on its line.</summary>
    internal float Left, Right, Baseline;
}

/// <summary>
/// Four values side by side inside the quad, with no array on the heap: the runtime repeats the one
/// field, which lets CornersOf and ColoursOf hand them out as spans.
/// </summary>
[System.Runtime.CompilerServices.InlineArray(4)]
struct Corners<T>
{
    T first;
}

public sealed partial class Label
{
    void PlaceLines(Box area, float unit)
    {
        quadCount = 0;
        // One more than the letters, to leave room for dots. Old quads need no copying, as they
        // are all written anew.
        if (quads.Length < body.Count + 1)
            quads = new TextQuad[TextBody.RoomFor(body.Count + 1)];
        var lines = LinesThatFit(area.Height, out var height);
        // With Baseline, the amount added here is taken off again for the first line, so its
        // letters stand exactly on the centre.
        var top = align.Vertical switch
        {
            VerticalAlign.Top => area.Max.Y,
            VerticalAlign.Bottom => area.Min.Y + height,
            VerticalAlign.Baseline when lines > 0 => area.Centre.Y + Baseline(body.Lines[0].Size),
            _ => area.Centre.Y + height / 2,
        };
        float left = float.MaxValue, right = float.MinValue, y = top;
        for (var i = 0; i < lines; i++)
        {
            ref var line = ref body.Lines[i];
            // Besides lines that are too wide, the last one shown is cut when others follow it.
            // Empty lines are left out, so Cut can count on at least one letter.
            var isCut = overflow != TextOverflow.Show && line.End > line.Start
                && (line.Width > area.Width + .01f || i == lines - 1 && lines < body.LineCount);
            var (start, width) = PlaceLine(line, area, y - Baseline(line.Size), unit, isCut);
            left = Math.Min(left, start);
            right = Math.Max(right, start + width);
            y -= line.Height + lineSpacing * shownSize;
        }
        bounds = lines == 0 ? default : new(new Vector2(left, top - height) * unit, new Vector2(right - left, height) * unit);
    }

    /// <summary>From the top of a line down to the foot of its letters; their capitals stand in the middle.</summary>
    float Baseline(float size) => (TextBody.LineHeight + body.CapHeight) / 2 * size;

    /// <summary>
    /// Adds spacing only between lines, and takes the first line even if it is too high. With a
    /// room of 100, lines of 40 and a spacing of 10, the sums are 40, 90 and 140: two lines fit,
    /// and height is 90.
    /// </summary>
    int LinesThatFit(float room, out float height)
    {
        height = 0;
        for (var i = 0; i < body.LineCount; i++)
        {
            var next = height + body.Lines[i].Height + (i > 0 ? lineSpacing * shownSize : 0);
            if (overflow != TextOverflow.Show && i > 0 && next > room + .01f)
                return i;
            height = next;
        }
        return body.LineCount;
    }

    (float Start, float Width) PlaceLine(in TextLine line, Box area, float baseline, float unit, bool isCut)
    {
        // Trailing spaces of a text that runs to the left would come to stand at the left edge and
        // push the letters away from it, so they are dropped.
        int end = line.End, dots = -1;
        var width = line.Width;
        if (isCut)
            (end, width, dots) = Cut(line, area.Width);
        else if (isRightToLeft)
            while (end > line.Start && body.Letters[end - 1].IsSpace)
                end--;
        var side = align.Horizontal == HorizontalAlign.Justified && isRightToLeft && line.EndsParagraph
            ? HorizontalAlign.Right
            : align.Horizontal;
        var start = side switch
        {
            HorizontalAlign.Left or HorizontalAlign.Justified => area.Min.X,
            HorizontalAlign.Right => area.Max.X - width,
            _ => area.Centre.X - width / 2,
        };
        // StretchOf may move end back, so it must run before OrderOf.
        var stretch = align.Horizontal == HorizontalAlign.Justified && !line.EndsParagraph && !isCut
            ? StretchOf(line, ref end, area.Width)
            : 0;
        var x = start;
        var first = line.Start;
        // What is read last stands on the left here, so the dots go first and the letters begin
        // after them.
        if (isRightToLeft && dots >= 0)
            x = AddDots(x, baseline, unit, dots);
        var hasLevels = OrderOf(first, end);
        for (var i = first; i < end; i++)
        {
            ref var letter = ref body.Letters[hasLevels ? order[i - first] : i];
            x = AddLetter(letter, x, baseline, unit);
            if (letter.IsSpace)
                x += stretch;
        }
        if (!isRightToLeft && dots >= 0)
            AddDots(x, baseline, unit, dots);
        return (start, width);
    }

    /// <summary>
    /// Shares the free room among the spaces between words: a line of 270 in a room of 300 with
    /// five spaces gives 6 to each. Without spaces it is 0, which avoids a division by zero.
    /// </summary>
    float StretchOf(in TextLine line, ref int end, float room)
    {
        while (end > line.Start && body.Letters[end - 1].IsSpace)
            end--;
        var spaces = 0;
        for (var i = line.Start; i < end; i++)
            if (body.Letters[i].IsSpace)
                spaces++;
        return spaces == 0 ? 0 : (room - line.Width) / spaces;
    }

    /// <summary>
    /// Returns where the next letter begins, still in layout units, though what the quad stores is
    /// multiplied by unit. Each field is set, because quads are reused from one layout to the next.
    /// </summary>
    float AddLetter(in Letter letter, float x, float baseline, float unit)
    {
        var size = body.Tags.Styles[letter.Style].SizeAt(shownSize);
        ref var quad = ref quads[quadCount++];
        quad.Char = letter.Char;
        quad.Style = letter.Style;
        quad.Size = size * unit;
        quad.Glyph = letter.Glyph;
        quad.Picture = letter.Picture;
        Vector2 min, max;
        if (letter.Picture is not null)
        {
            // Stands in the middle of the capitals.
            var height = TextBody.PictureHeight * size;
            var foot = baseline + (body.CapHeight * size - height) / 2;
            // The gap comes after it, which is on its left where one reads to the left.
            var gap = TextBody.PictureGap * size;
            min = new(letter.Level % 2 == 0 ? x : x + gap, foot);
            max = new(min.X + letter.Advance * size - gap, foot + height);
        }
        else
        {
            var pen = new Vector2(x + letter.OffsetX * size, baseline + letter.OffsetY * size);
            min = pen + letter.Glyph.Min * size;
            max = pen + letter.Glyph.Max * size;
        }
        min = min * unit;
        max = max * unit;
        quad.Places[0] = min;
        quad.Places[1] = new(min.X, max.Y);
        quad.Places[2] = max;
        quad.Places[3] = new(max.X, min.Y);
        if (gradient is { } g)
        {
            quad.Colours[0] = g.BottomLeft;
            quad.Colours[1] = g.TopLeft;
            quad.Colours[2] = g.TopRight;
            quad.Colours[3] = g.BottomRight;
        }
        else
            quad.Colours[0] = quad.Colours[1] = quad.Colours[2] = quad.Colours[3] = Tint.White;
        var next = x + (letter.Advance + letterSpacing) * size;
        quad.Left = x * unit;
        quad.Right = next * unit;
        quad.Baseline = baseline * unit;
        return next;
    }

    /// <summary>Where a line that is too long ends, and the style of the dots after it, or -1.</summary>
    (int End, float Width, int Dots) Cut(in TextLine line, float room)
    {
        var hasDots = overflow == TextOverflow.Ellipsis;
        var dotsWidth = 0f;
        if (hasDots)
        {
            ellipsis.Read("…", ShownFont, readsTags: false, isRightToLeft: false, null);
            dotsWidth = ellipsis.Letters[0].Advance * line.Size;
        }
        var end = line.Start;
        var width = 0f;
        while (end < line.End)
        {
            // The dots are counted in at each step: with a room of 100, dots of 12 and letters of
            // 10, eight letters make 92 and a ninth would make 102.
            var next = width + body.AdvanceOf(body.Letters[end], shownSize, letterSpacing);
            if (next + dotsWidth > room + .01f || body.Letters[end].EndsLine)
                break;
            width = next;
            end++;
        }
        // Lets the dots follow a word directly, without a gap.
        while (end > line.Start && body.Letters[end - 1].IsSpace)
            width -= body.AdvanceOf(body.Letters[--end], shownSize, letterSpacing);
        // If no letter fits, end is still the start of the line, and the dots take the style of
        // its first letter.
        return (end, width + dotsWidth, hasDots ? body.Letters[Math.Max(line.Start, end - 1)].Style : -1);
    }

    /// <summary>
    /// Relies on Cut having just read the ellipsis in the font in use.
    /// </summary>
    float AddDots(float x, float baseline, float unit, int style)
    {
        var dots = ellipsis.Letters[0] with { Style = (ushort)style, Char = -1 };
        return AddLetter(dots, x, baseline, unit);
    }

    static int[] order = new int[64];

    /// <summary>Puts the letters of a line in the order in which they stand; false when that is the order in which they are read.</summary>
    bool OrderOf(int start, int end)
    {
        byte highest = 0;
        for (var i = start; i < end; i++)
            highest = Math.Max(highest, body.Letters[i].Level);
        if (highest == 0)
            return false;
        var count = end - start;
        if (order.Length < count)
            order = new int[count * 2];
        for (var i = 0; i < count; i++)
            order[i] = start + i;
        // From the highest level down, each run of that level or above is turned round. For levels
        // 1 1 2 2, level 2 gives the order 0 1 3 2 and level 1 then gives 2 3 1 0: the number
        // stands on the left, but still reads to the right.
        for (var level = highest; level > 0; level--)
            for (var i = 0; i < count; i++)
            {
                if (body.Letters[order[i]].Level < level)
                    continue;
                var from = i;
                while (i < count && body.Letters[order[i]].Level >= level)
                    i++;
                order.AsSpan(from, i - from).Reverse();
            }
        return true;
    }
}
