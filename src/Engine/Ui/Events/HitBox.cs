namespace Orbolo.Engine;

/// <summary>A rectangle that lets pointers hit an object in the world, below all canvases.</summary>
public sealed class HitBox : Component
{
    static readonly List<HitBox> active = [];

    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>Its centre, from the object's own place.</summary>
    public Vector2 Offset { get; set; }

    public bool Contains(Vector2 worldPoint) =>
        !transform.World.IsFlat && Box.Around(Offset, Size).Contains(transform.World.Inverse().Apply(worldPoint));

    /// <summary>The nearest one at a point of the world, or null; of objects on one layer, or on any.</summary>
    public static HitBox? At(Vector2 worldPoint, string? layer = null)
    {
        HitBox? best = null;
        foreach (var box in active)
            if ((layer is null || box.gameObject.Layer == layer) && box.Contains(worldPoint)
                && (best is null || IsNearer(box.transform, best.transform)))
                best = box;
        return best;
    }

    static bool IsNearer(Transform a, Transform b) =>
        a.Position.Z < b.Position.Z || a.Position.Z == b.Position.Z && TreeOrder.Compare(a, b) > 0;

    protected internal override void OnEnable() => active.Add(this);

    protected internal override void OnDisable() => active.Remove(this);

    internal static void Reset() => active.Clear();
}
