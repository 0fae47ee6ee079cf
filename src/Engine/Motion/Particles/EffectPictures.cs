namespace Orbolo.Engine;

/// <summary>
/// White shapes for particles, one unit large and drawn once by formula.
/// They share a texture, so that mixed effects are drawn in one go.
/// </summary>
public static class EffectPictures
{
    // Between the shapes lies a gap, so that none takes in its neighbour when it is drawn small.
    const int Cell = 128, Columns = 5, Gap = 6;

    static readonly Texture texture = new("effects", Cell * Columns, Cell * 2);

    /// <summary>A disc with a clean edge.</summary>
    public static readonly Sprite Dot = Paint(0, "dot", static p => Edge(.92f - p.Length()));

    /// <summary>Light that fades to all sides.</summary>
    public static readonly Sprite Glow = Paint(1, "glow", static p => MathF.Pow(Math.Max(1 - p.Length(), 0), 2));

    public static readonly Sprite Ring = Paint(2, "ring", static p => Edge(.1f - MathF.Abs(p.Length() - .82f)));

    /// <summary>A glint with four points.</summary>
    public static readonly Sprite Spark = Paint(3, "spark", static p =>
        Math.Clamp(.035f / (MathF.Abs(p.X * p.Y) * 6 + .012f) - .35f, 0, 1) * MathF.Pow(Math.Max(1 - p.Length(), 0), .8f));

    /// <summary>A thin upright line of light, thicker at its upper end.</summary>
    public static readonly Sprite Streak = Paint(4, "streak", static p =>
        MathF.Pow(Math.Max(1 - MathF.Abs(p.X) / (.06f + .1f * (p.Y + 1) / 2), 0), 1.2f) * Math.Clamp((1 - MathF.Abs(p.Y)) * 2, 0, 1)
        * (p.Y + 1.2f) / 2.2f);

    /// <summary>A soft cloud.</summary>
    public static readonly Sprite Puff = Paint(5, "puff", static p =>
    {
        var thickness = 0f;
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var distance = (p - new Vector2(cos, sin) * (.12f * MathF.Sqrt(i * 2))).Length();
            thickness += MathF.Pow(Math.Max(1 - distance / .46f, 0), 1.5f) * .5f;
        }
        return Math.Min(thickness, 1);
    });

    /// <summary>Rays around a point.</summary>
    public static readonly Sprite Rays = Paint(6, "rays", static p =>
    {
        var ray = MathF.Abs(MathF.Sin(MathF.Atan2(p.Y, p.X) * 6));
        return Math.Clamp((ray - .55f) * 3, 0, 1) * Math.Clamp((1 - p.Length()) * 1.3f, 0, 1) * Math.Clamp(p.Length() * 4, 0, 1);
    });

    /// <summary>A slip of paper.</summary>
    public static readonly Sprite Slip = Paint(7, "slip", static p => Edge(Math.Min(.5f - MathF.Abs(p.X), .9f - MathF.Abs(p.Y))));

    public static readonly Sprite Star = Paint(8, "star", static p =>
    {
        var turn = MathF.Atan2(p.X, p.Y) / MathF.Tau * 5;
        var away = MathF.Abs(turn - MathF.Round(turn)) * MathF.Tau / 5;
        // The edge from a point at 0.9 to the notch at 0.45, half a fifth of a turn on.
        var point = new Vector2(.9f, 0);
        var notch = new Vector2(MathF.Cos(MathF.PI / 5), MathF.Sin(MathF.PI / 5)) * .45f;
        var here = new Vector2(MathF.Cos(away), MathF.Sin(away)) * p.Length() - point;
        var edge = Vector2.Normalize(notch - point);
        return Edge(here.Y * edge.X - here.X * edge.Y);
    });

    /// <summary>A stripe with soft sides, for ribbons.</summary>
    public static readonly Sprite Band = Paint(9, "band", static p => Math.Clamp((1 - MathF.Abs(p.X)) * 5, 0, 1));

    static float Edge(float inside) => Math.Clamp(inside * Cell / 2 + .5f, 0, 1);

    /// <summary>Points run from -1 to 1 over the cell, up and to the right.</summary>
    static Sprite Paint(int index, string name, Func<Vector2, float> alphaAt)
    {
        var pixels = new byte[Cell * Cell * 4];
        for (var i = 0; i < Cell * Cell; i++)
        {
            var point = new Vector2(i % Cell + .5f - Cell / 2, Cell / 2 - i / Cell - .5f) / (Cell / 2 - Gap);
            pixels.AsSpan(i * 4, 4).Fill((byte)(Math.Clamp(alphaAt(point), 0, 1) * 255 + .5f));
        }
        const int Size = Cell - 2 * Gap;
        var x = index % Columns * Cell;
        var y = index / Columns * Cell;
        texture.Write(x, y, Cell, Cell, pixels);
        return new(name, texture, new AtlasPicture(name, 0, x + Gap, y + Gap, Size, Size, Size, Size, 0, 0, .5f, .5f, Size));
    }
}
