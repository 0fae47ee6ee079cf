namespace Orbolo.Engine;

/// <summary>
/// Looks at the world from the front. One draws at a time: <see cref="Main"/>.
/// To hand over to another, switch the one off and the other on.
/// </summary>
public sealed class Camera : Component
{
    static readonly List<Camera> active = [];

    /// <summary>The camera marked as main when it is active, else any active one, else null.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in active)
                if (camera.IsMain)
                    return camera;
            return active.Count > 0 ? active[^1] : null;
        }
    }

    public bool IsMain { get; set; }

    /// <summary>Half of the height that it sees, in world units.</summary>
    public float HalfHeight { get; set; } = 10;

    /// <summary>Width over height of the screen.</summary>
    public float Aspect => Screen.Width / (float)Screen.Height;

    /// <summary>What it sees, in world units.</summary>
    public Vector2 ViewSize => new(HalfHeight * 2 * Aspect, HalfHeight * 2);

    /// <summary>What is drawn before everything else.</summary>
    public Tint Background { get; set; } = Tint.Black;

    public float PixelsPerUnit => Screen.Height / (HalfHeight * 2);

    protected internal override void OnEnable() => active.Add(this);

    protected internal override void OnDisable() => active.Remove(this);

    /// <summary>From pixels, counted from the lower left corner of the window, to the world. Keeps z.</summary>
    public Vector3 ScreenToWorld(Vector3 pixel) => ViewportToWorld(new(pixel.X / Screen.Width, pixel.Y / Screen.Height, pixel.Z));

    public Vector2 ScreenToWorld(Vector2 pixel)
    {
        var p = ScreenToWorld(new Vector3(pixel, 0));
        return new(p.X, p.Y);
    }

    public Vector3 WorldToScreen(Vector3 point)
    {
        var p = WorldToViewport(point);
        return new(p.X * Screen.Width, p.Y * Screen.Height, p.Z);
    }

    public Vector2 WorldToScreen(Vector2 point)
    {
        var p = WorldToScreen(new Vector3(point, 0));
        return new(p.X, p.Y);
    }

    /// <summary>From (0, 0) at the lower left corner of the window to (1, 1) at the upper right. Keeps z.</summary>
    public Vector3 ViewportToWorld(Vector3 part)
    {
        var inView = (new Vector2(part.X, part.Y) - new Vector2(.5f)) * ViewSize;
        var p = transform.World.Apply(inView);
        return new(p.X, p.Y, part.Z);
    }

    public Vector3 WorldToViewport(Vector3 point)
    {
        var p = transform.World.Inverse().Apply(new Vector2(point.X, point.Y)) / ViewSize + new Vector2(.5f);
        return new(p.X, p.Y, point.Z);
    }

    /// <summary>From the world to a square that goes from -1 to 1 in both directions.</summary>
    internal Affine ViewOf(int width, int height) =>
        new Affine(height / (width * HalfHeight), 0, 0, 1 / HalfHeight, 0, 0, 0, 1).Around(transform.World.Inverse());

    internal static void Reset() => active.Clear();
}
