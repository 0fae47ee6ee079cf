using System.Runtime.InteropServices;

namespace Orbolo.Engine;

public sealed partial class Label
{
    /// <summary>Letters as they stand from left to right, line by line, spaces between words included.</summary>
    public int LetterCount
    {
        get
        {
            Build();
            return quadCount;
        }
    }

    public LetterInfo LetterAt(int index)
    {
        Build();
        ref var quad = ref quads[index];
        return new(quad.Char < 0 ? '…' : body.Tags.Chars[quad.Char], quad.Char, quad.Glyph.Texture is not null
            || quad.Picture is not null, quad.Size, quad.Left, quad.Right, quad.Baseline);
    }

    /// <summary>
    /// The corners of a letter in the label's own space: lower left, upper left, upper right, lower right. Changes show until the
    /// text is laid out again.
    /// </summary>
    public Span<Vector2> CornersOf(int letter)
    {
        Build();
        return MemoryMarshal.CreateSpan(ref quads[letter].Places[0], 4);
    }

    /// <summary>Colours of the corners of a letter, multiplied with the text's own.</summary>
    public Span<Tint> ColoursOf(int letter)
    {
        Build();
        return MemoryMarshal.CreateSpan(ref quads[letter].Colours[0], 4);
    }

    /// <summary>The link at a point of the screen, or null.</summary>
    public string? LinkAt(Vector2 pixel)
    {
        Build();
        var point = CanvasPoint.ToLocal(Rect, pixel);
        for (var i = 0; i < quadCount; i++)
        {
            ref var quad = ref quads[i];
            var link = body.Tags.Styles[quad.Style].Link;
            if (link < 0)
                continue;
            // Fields reach over the letter by their spread; half of that is a comfortable touch.
            var slack = new Vector2(quad.Size * .05f);
            var area = new Box(quad.Places[0] + slack, quad.Places[2] - quad.Places[0] - slack * 2);
            if (area.Contains(point))
                return body.Tags.Links[link];
        }
        return null;
    }
}

/// <param name="Index">Its place in the text without tags; -1 for dots that stand for the rest.</param>
/// <param name="IsVisible">False for a space.</param>
/// <param name="Size">The size of its type, in the label's own space as all measures here.</param>
/// <param name="Left">Where it begins on its line; the next one begins at <paramref name="Right"/>.</param>
/// <param name="Baseline">The height of the line that it stands on.</param>
public readonly record struct LetterInfo(char Character, int Index, bool IsVisible, float Size, float Left, float Right, float Baseline);
