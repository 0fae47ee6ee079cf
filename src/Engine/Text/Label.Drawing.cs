/*
 * Turns the label's built quads into vertices for a Batch. Draw takes the corners of all quads
 * into world space once, and the passes after it read that shared array by quad index, four places
 * to a quad. Each pass walks the same quads and skips those it has nothing to draw for, so a quad
 * without a glyph texture costs only a check. What sets materials apart, such as outline width and
 * colours, is written into the vertices.
 */
namespace Orbolo.Engine;

public sealed partial class Label
{
    /// <summary>
    /// Shared by all labels and overwritten by each Draw, so its places hold only until the next
    /// label draws.
    /// </summary>
    static Vector2[] world = new Vector2[256];

    /// <summary>A long line may be much wider than its label, and a label without a size has text all the same.</summary>
    internal override bool ReachesOut => overflow == TextOverflow.Show && (!wraps || Rect.Size.X <= 0 || Rect.Size.Y <= 0);

    /// <summary>All shadows first, then all outlines, then all letters, so that none covers its neighbour.</summary>
    protected internal override void Draw(Batch batch)
    {
        // Has to come before quadCount and quads are read.
        Build();
        var shown = Shown;
        if (quadCount == 0 || shown.A <= 0)
            return;
        // Grows to half as much again as needed: 100 quads need 400 places and get 600. The old
        // places needn't be copied, as the loop below fills all that are used.
        if (world.Length < quadCount * 4)
            world = new Vector2[quadCount * 6];
        var place = transform.World;
        for (var i = 0; i < quadCount; i++)
            for (var corner = 0; corner < 4; corner++)
                world[i * 4 + corner] = place.Apply(quads[i].Places[corner]);
        // The label's own down, taken through its transform, not that of the screen.
        var down = place.ApplyDirection(-Vector2.UnitY);
        DrawBelow(batch, shown, down, isDrop: true);
        DrawBelow(batch, shown, default, isDrop: false);
        DrawFaces(batch, shown);
        DrawUnderlines(batch, shown, place);
        DrawPictures(batch, shown);
    }

    /// <summary>
    /// Serves two passes: with isDrop the shape is moved by the material's Drop, otherwise it stays
    /// in place as the outline. Quads without any material get neither.
    /// </summary>
    void DrawBelow(Batch batch, Tint shown, Vector2 down, bool isDrop)
    {
        Material? last = null;
        float grow = 0, softness = 0, hidden = 0;
        var move = Vector2.Zero;
        var colour = Tint.Clear;
        for (var i = 0; i < quadCount; i++)
        {
            ref var quad = ref quads[i];
            if (quad.Glyph.Texture is not { } texture || MaterialOf(quad.Style) is not { } material)
                continue;
            // The numbers are looked up only when the material changes from one quad to the next.
            // They stay valid for the run of quads that follows, also when that run is switched
            // off by a clear colour.
            if (!ReferenceEquals(material, last))
            {
                last = material;
                // From parts of the font size to pixels of the master size: an outline of .11
                // gives 7.04. The limit of .17 gives 10.88, which stays within the 12 pixels that
                // a field reaches.
                grow = Math.Min(material.GetFloat(FontMaterial.Outline), FontMaterial.WidestOutline) * GlyphField.MasterSize;
                colour = material.GetTint(isDrop ? FontMaterial.DropColour : FontMaterial.OutlineColour);
                softness = isDrop ? material.GetFloat(FontMaterial.DropSoftness) * GlyphField.MasterSize : 0;
                move = isDrop ? down * material.GetFloat(FontMaterial.Drop) : Vector2.Zero;
                hidden = !isDrop ? grow : softness > 0 ? 0 : material.GetFloat(FontMaterial.Drop) * GlyphField.MasterSize;
                // A drop counts even without an outline, as long as it moves; softness alone draws
                // nothing.
                if (isDrop ? move == Vector2.Zero : grow <= 0)
                    colour = Tint.Clear;
            }
            if (colour.A <= 0)
                continue;
            // Only the opacity of the text and its corners counts here, so an outline fades with
            // its letters but keeps its own hue.
            var alpha = colour.A * shown.A;
            var effect = new Vector4(grow, softness, hidden, 0);
            var uvMin = quad.Glyph.UvMin;
            var uvMax = quad.Glyph.UvMax;
            // Drop is a part of the font size: .07 at a size of 40 moves the corners by 2.8 times
            // the length of down.
            var away = move * quad.Size;
            var corners = batch.Add(texture, ShaderOf(material));
            var at = i * 4;
            corners[0] = new(world[at] + away, uvMin, Vertex.Pack(colour with { A = alpha * quad.Colours[0].A }), effect);
            corners[1] = new(world[at + 1] + away, new(uvMin.X, uvMax.Y),
                Vertex.Pack(colour with { A = alpha * quad.Colours[1].A }), effect);
            corners[2] = new(world[at + 2] + away, uvMax, Vertex.Pack(colour with { A = alpha * quad.Colours[2].A }), effect);
            corners[3] = new(world[at + 3] + away, new(uvMax.X, uvMin.Y),
                Vertex.Pack(colour with { A = alpha * quad.Colours[3].A }), effect);
        }
    }

    void DrawFaces(Batch batch, Tint shown)
    {
        for (var i = 0; i < quadCount; i++)
        {
            ref var quad = ref quads[i];
            if (quad.Glyph.Texture is not { } texture)
                continue;
            var material = MaterialOf(quad.Style);
            var style = body.Tags.Styles[quad.Style];
            // A style's own colour replaces the label's but still fades with it: .5 on a label at
            // .5 gives .25.
            var colour = style.Colour is { } own ? own with { A = own.A * shown.A } : shown;
            Tint top = colour, foot = colour;
            if (material is not null && material.Has(FontMaterial.Face))
            {
                var face = material.GetTint(FontMaterial.Face);
                top = colour * face;
                // Foot counts only beside Face, and without it the letter has one colour. With a
                // CapHeight of .7, a glyph from -.1875 to .8875 gets weights of about -.27 and
                // 1.27 in Extend, so the pure colours fall on the baseline and the top of the
                // capitals.
                foot = colour * (material.Has(FontMaterial.Foot) ? material.GetTint(FontMaterial.Foot) : face);
                // The quad is higher than the capitals, over which the colours run.
                if (top != foot)
                    (top, foot) = Extend(top, foot, quad.Glyph);
            }
            var effect = new Vector4(style.IsBold ? TextBody.BoldGrowth * GlyphField.MasterSize : 0, 0, 0, 0);
            var uvMin = quad.Glyph.UvMin;
            var uvMax = quad.Glyph.UvMax;
            var corners = batch.Add(texture, material is null ? FontMaterial.Plain : ShaderOf(material));
            var at = i * 4;
            // Corners run from the left foot up, across and down again. UvMin belongs to the foot,
            // because GlyphAtlas gives it the lower edge on the page.
            corners[0] = new(world[at], uvMin, Vertex.Pack(foot * quad.Colours[0]), effect);
            corners[1] = new(world[at + 1], new(uvMin.X, uvMax.Y), Vertex.Pack(top * quad.Colours[1]), effect);
            corners[2] = new(world[at + 2], uvMax, Vertex.Pack(top * quad.Colours[2]), effect);
            corners[3] = new(world[at + 3], new(uvMax.X, uvMin.Y), Vertex.Pack(foot * quad.Colours[3]), effect);
        }
    }

    (Tint Top, Tint Foot) Extend(Tint top, Tint foot, Glyph glyph) =>
        (Tint.Lerp(foot, top, glyph.Max.Y / body.CapHeight), Tint.Lerp(foot, top, glyph.Min.Y / body.CapHeight));

    void DrawPictures(Batch batch, Tint shown)
    {
        for (var i = 0; i < quadCount; i++)
        {
            if (quads[i].Picture is not { } picture)
                continue;
            var corners = batch.Add(picture.Texture, null);
            var uvMin = picture.UvMin;
            var uvMax = picture.UvMax;
            // White keeps the picture's own colours, whatever the text's colour is. The first
            // corner's tint serves all four, so a gradient doesn't run across a picture.
            var colour = Vertex.Pack(new Tint(1, 1, 1, shown.A) * quads[i].Colours[0]);
            var at = i * 4;
            corners[0] = new(world[at], uvMin, colour);
            corners[1] = new(world[at + 1], new(uvMin.X, uvMax.Y), colour);
            corners[2] = new(world[at + 2], uvMax, colour);
            corners[3] = new(world[at + 3], new(uvMax.X, uvMin.Y), colour);
        }
    }

    /// <summary>
    /// The style's material wins over the label's. Null is allowed: DrawFaces then takes the plain
    /// one.
    /// </summary>
    Material? MaterialOf(ushort style) => body.Tags.Styles[style].Material ?? Material;

    /// <summary>Materials with the plain text shader differ only in numbers that stand in the vertices: one draws them all.</summary>
    static Material ShaderOf(Material material) => ReferenceEquals(material.Shader, FontMaterial.Plain.Shader)
        ? FontMaterial.Plain
        : material;
}
