namespace Orbolo.Engine;

// Short settings for templates.
public sealed partial class Particles
{
    public Particles Burst(float number, float at = 0)
    {
        Bursts.Add(new(number, at));
        return this;
    }

    /// <summary>A steady stream without end.</summary>
    public Particles Stream(float perSecond)
    {
        Rate = perSecond;
        Loops = true;
        return this;
    }

    /// <summary>A steady stream for some seconds.</summary>
    public Particles Stream(float perSecond, float seconds)
    {
        Rate = perSecond;
        Duration = seconds;
        return this;
    }

    /// <summary>Repeats its round without end.</summary>
    public Particles Every(float seconds)
    {
        Duration = seconds;
        Loops = true;
        return this;
    }

    public Particles Delay(float seconds)
    {
        StartDelay = seconds;
        return this;
    }

    /// <summary>Waits for <see cref="Play"/> or <see cref="Emit(int)"/>.</summary>
    public Particles Manual()
    {
        PlaysOnEnable = false;
        Stop();
        return this;
    }

    public Particles Unscaled()
    {
        IsUnscaled = true;
        return this;
    }

    public Particles From(Emitter shape)
    {
        Shape = shape;
        return this;
    }

    public Particles Life(float min, float? max = null)
    {
        StartLife = (min, max ?? min);
        return this;
    }

    public Particles Speed(float min, float? max = null)
    {
        StartSpeed = (min, max ?? min);
        return this;
    }

    public Particles Size(float min, float? max = null)
    {
        StartSize = (min, max ?? min);
        return this;
    }

    public Particles Angle(float min, float? max = null)
    {
        StartAngle = (min, max ?? min);
        return this;
    }

    /// <summary>Any angle at first, then turning by up to so many degrees a second, to either side.</summary>
    public Particles Tumble(float degrees)
    {
        StartAngle = (0, 360);
        StartSpin = (-degrees, degrees);
        return this;
    }

    public Particles Colors(ColorRange colors)
    {
        StartColor = colors;
        return this;
    }

    public Particles Colors(Tint min, Tint max) => Colors((min, max));

    public Particles Gravity(float perSecond)
    {
        GravityScale = perSecond;
        return this;
    }

    public Particles Slow(float drag)
    {
        Drag = drag;
        return this;
    }

    /// <summary>They move with the object.</summary>
    public Particles Local()
    {
        IsInWorld = false;
        return this;
    }

    public Particles SizeBy(params ReadOnlySpan<(float Time, float Factor)> keys)
    {
        SizeOverLife = new(keys);
        return this;
    }

    /// <summary>Becomes smaller to the end.</summary>
    public Particles Shrink() => SizeBy((0, 1), (.3f, 1), (1, 0));

    public Particles Grow(float from = 0) => SizeBy((0, from), (1, 1));

    /// <summary>Appears at once or within a part of its life, and fades from another part on.</summary>
    public Particles Fade(float fullAt = 0, float fadesAt = .5f)
    {
        ColorOverLife = fullAt > 0 ? fades.WithAlpha((0, 0), (fullAt, 1), (fadesAt, 1), (1, 0)) : fades.WithAlpha((fadesAt, 1), (1, 0));
        return this;
    }
    static readonly Gradient fades = new((0, Tint.White));

    public Particles Look(params Sprite[] pictures)
    {
        Pictures = pictures;
        return this;
    }

    /// <summary>Adds light instead of covering.</summary>
    public Particles Shining(float glow = 1)
    {
        Glow = glow;
        return this;
    }

    public Particles Stretch(float length)
    {
        LengthScale = length;
        return this;
    }
}
