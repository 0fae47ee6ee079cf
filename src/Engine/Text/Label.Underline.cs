/*
 * Underlines the quads that PlaceLines has left, with one box for each run of neighbours, made by
 * stretching the line glyph of the atlas from the first one's left to the last one's right.
 */
namespace Orbolo.Engine;

public sealed partial class Label
{
    /// <summary>A part of the text that is underlined without a tag: letters that are still being put together.</summary>
    [NotCopied] internal (int Start, int End) Composing { get; set; }

    void DrawUnderlines(Batch batch, Tint shown, in Affine place)
    {
        for (var i = 0; i < quadCount; i++)
        {
            if (!IsUnderlined(quads[i]))
                continue;
            var first = i;
            // Letters of one line get the very same baseline value, so testing for equality is
            // enough. A new style ends the run, since colour and size are taken from its first
            // letter.
            while (i + 1 < quadCount && quads[i + 1].Baseline == quads[first].Baseline
                && quads[i + 1].Style == quads[first].Style && IsUnderlined(quads[i + 1]))
                i++;
            ref var start = ref quads[first];
            var line = GlyphAtlas.Line;
            var centre = start.Baseline - start.Size * .13f;
            var half = (line.Max.Y - line.Min.Y) / 2 * start.Size;
            var colour = body.Tags.Styles[start.Style].Colour is { } own ? own with { A = own.A * shown.A } : shown;
            batch.AddBox(line.Texture!, FontMaterial.Plain, place,
                new(start.Left, centre - half, quads[i].Right - start.Left, half * 2), line.UvMin, line.UvMax, Vertex.Pack(colour));
        }
    }

    bool IsUnderlined(in TextQuad quad) =>
        body.Tags.Styles[quad.Style].IsUnderlined || quad.Char >= Composing.Start && quad.Char < Composing.End;
}
