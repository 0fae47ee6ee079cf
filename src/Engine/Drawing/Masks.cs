namespace Orbolo.Engine;

/// <summary>A shape that cuts the world sprites which ask for it by <see cref="SpriteView.Masking"/>. Its edge is soft.</summary>
public sealed class SpriteMask : Component
{
    public Sprite? Sprite { get; set; }
}

/// <summary>Shows what is below this object only where the graphic on this object has alpha.</summary>
public sealed class Mask : Component
{
    /// <summary>Whether the graphic that gives the shape is seen too.</summary>
    public bool ShowsShape { get; set; } = true;
}

/// <summary>Shows what is below this object only inside its rectangle. Much cheaper than a <see cref="Mask"/>.</summary>
public sealed class ClipBox : Component
{
}
