/*
 * Draws a band of quads through a list of points, and lets two textures scroll over a graphic.
 * LineView turns each pair of neighbouring points into one quad whose texture coordinates go on
 * from the quad before. UVStreamMain advances its four offsets each frame and writes them to the
 * material; if its target is a LineView with exactly two points, it also fits the number of
 * repeats to the length.
 */
namespace Orbolo;

/// <summary>A line through some points of the world. Its picture runs along the whole of it.</summary>
public sealed class LineView : Graphic
{
    [Bound] internal List<Vector2> points = [];
    [Bound] internal float width = .5f;

    public List<Vector2> Points => points;

    public float Width { get => width; set => width = value; }

    protected override void Draw(Batch batch)
    {
        if (points.Count < 2)
            return;
        var colour = Vertex.Pack(Color);
        for (var i = 1; i < points.Count; i++)
        {
            Vector2 from = transform.World.Apply(points[i - 1]), to = transform.World.Apply(points[i]);
            var along = to - from;
            // Two equal points give no direction, and normalizing a zero vector would yield NaN
            // corners.
            if (along == Vector2.Zero)
                continue;
            // At right angles to the line and half the width long: for a line to the right with
            // width .5 it is (0, .25).
            var side = Vector2.Normalize(new(-along.Y, along.X)) * width / 2;
            // Shared out by the number of points, not by length. With three points each piece
            // shows half of the picture, however long it is.
            float start = (i - 1f) / (points.Count - 1), end = i / (points.Count - 1f);
            var corners = batch.Add(Texture.White, ShownMaterial);
            corners[0] = new(from - side, new(start, 1), colour);
            corners[1] = new(from + side, new(start, 0), colour);
            corners[2] = new(to + side, new(end, 0), colour);
            corners[3] = new(to - side, new(end, 1), colour);
        }
    }
}

/// <summary>Lets two pictures stream along a line, as beams and ropes do.</summary>
public class UVStreamMain : ShaderEffect
{
    // Lengths of the picture a second
    [Bound] internal float XSpeed01 = .5f, YSpeed01, XSpeed02 = .5f, YSpeed02;
    [Bound] internal float XOffset01, YOffset01, XOffset02, YOffset02;
    [Bound] internal string TextureName01 = "_Stream01", TextureName02 = "_Stream02";

    protected override string ShaderName => "streams";

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        XOffset01 = Wrapped(XOffset01 + XSpeed01 * Time.Delta);
        YOffset01 = Wrapped(YOffset01 + YSpeed01 * Time.Delta);
        XOffset02 = Wrapped(XOffset02 + XSpeed02 * Time.Delta);
        YOffset02 = Wrapped(YOffset02 + YSpeed02 * Time.Delta);
        WriteAll();
    }

    /// <summary>
    /// Keeps the offset between 0 and 1 by one whole unit, as long as a step is smaller than that:
    /// 1.02 becomes .02 and -.02 becomes .98.
    /// </summary>
    static float Wrapped(float offset)
    {
        if (offset > 1)
            offset--;
        return offset < 0 ? offset + 1 : offset;
    }

    protected override void WriteAll()
    {
        material?.SetOffset(TextureName01, new(XOffset01, YOffset01)).SetOffset(TextureName02, new(XOffset02, YOffset02));
        // Once for two units of a straight line
        if (Target is LineView { Points: [var from, var to] })
            material?.Set("_Repeats", Vector2.Distance(from, to) / 2);
        else if (material?.Has("_Repeats") == false)
            material.Set("_Repeats", 1);
    }
}
