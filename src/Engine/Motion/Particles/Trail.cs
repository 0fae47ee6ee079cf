namespace Orbolo.Engine;

/// <summary>A ribbon that a moving object draws behind itself.</summary>
public sealed class Trail : CanvasGraphic
{
    struct Point
    {
        internal Vector2 Place;
        internal float Age;
    }

    // The newest point is the last one.
    [NotCopied] Point[] points = new Point[32];
    [NotCopied] int count;

    public Trail() => IsRaycastTarget = false;

    /// <summary>Seconds after which the ribbon's end catches up.</summary>
    public float Seconds { get; set; } = .3f;

    /// <summary>In the units of the object's own space.</summary>
    public float Width { get; set; } = .5f;

    /// <summary>A factor of the width, from the object, 0, to the ribbon's end, 1.</summary>
    public Curve? WidthOverLength { get; set; } = new((0, 1), (1, 0));

    /// <summary>From the object to the ribbon's end.</summary>
    public Gradient Colors { get; set; } = new((0, Tint.White), (1, Tint.White with { A = 0 }));

    /// <summary>Its upper end lies at the object, its lower one at the ribbon's end. Null for a plain stripe.</summary>
    public Sprite? Picture { get; set; }

    /// <summary>0 covers what is behind, 1 adds light to it.</summary>
    public float Glow { get; set; }

    /// <summary>False lets the ribbon run out.</summary>
    public bool IsDrawing { get; set; } = true;

    public bool IsUnscaled { get; set; }

    public int PointCount => count;

    internal override bool ReachesOut => true;

    public override bool Hits(Vector2 point) => false;

    /// <summary>Forgets the way so far, for an object that is put somewhere else.</summary>
    public void Clear() => count = 0;

    protected internal override void OnDisable() => Clear();

    protected internal override void OnLateUpdate()
    {
        var seconds = IsUnscaled ? Time.UnscaledDelta : Time.Delta;
        var old = 0;
        for (var i = 0; i < count; i++)
        {
            points[i].Age += seconds;
            if (points[i].Age > Seconds)
                old = i + 1;
        }
        if (old > 0)
        {
            Array.Copy(points, old, points, 0, count - old);
            count -= old;
        }
        if (IsDrawing)
            Extend();
    }

    void Extend()
    {
        var place = new Vector2(transform.World.X, transform.World.Y);
        // A resting object keeps one point, which is always young.
        if (count > 0 && Vector2.DistanceSquared(points[count - 1].Place, place) < 1e-8f)
        {
            points[count - 1].Age = 0;
            return;
        }
        if (count == points.Length)
            Array.Resize(ref points, count * 2);
        points[count++] = new() { Place = place };
    }

    protected internal override void Draw(Batch batch)
    {
        if (count < 2)
            return;
        var shown = Shown;
        var width = Width / 2 * MathF.Abs(transform.World.Scale.X);
        var picture = Picture ?? EffectPictures.Band;
        var corners = batch.Add(picture.Texture, Material, count - 1);
        var uvLeft = picture.UvMin.X;
        var uvRight = picture.UvMax.X;
        Vector2 left = default, right = default;
        var color = 0u;
        var v = 0f;
        for (var i = count - 1; i >= 0; i--)
        {
            var part = points[i].Age / Math.Max(Seconds, 1e-4f);
            var way = points[Math.Min(i + 1, count - 1)].Place - points[Math.Max(i - 1, 0)].Place;
            var side = way == Vector2.Zero
                ? Vector2.Zero
                : Vector2.Normalize(new(-way.Y, way.X)) * (width * (WidthOverLength?.At(part) ?? 1));
            var nextLeft = points[i].Place + side;
            var nextRight = points[i].Place - side;
            var nextColor = Particles.Lit(Vertex.Pack(Colors.At(part) * shown), Glow);
            // The very ends of a stripe would take in its neighbours on the page.
            var nextV = float.Lerp(picture.UvMax.Y, picture.UvMin.Y, .05f + .9f * part);
            if (i < count - 1)
            {
                var quad = corners.Slice((count - 2 - i) * 4, 4);
                quad[0] = new(left, new(uvLeft, v), color);
                quad[1] = new(nextLeft, new(uvLeft, nextV), nextColor);
                quad[2] = new(nextRight, new(uvRight, nextV), nextColor);
                quad[3] = new(right, new(uvRight, v), color);
            }
            left = nextLeft;
            right = nextRight;
            color = nextColor;
            v = nextV;
        }
    }
}
