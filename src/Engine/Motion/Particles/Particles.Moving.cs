/*
 * Keeps the living particles packed at the front of one array, where adding, moving and drawing
 * all walk the first count entries. OnLateUpdate moves the old ones first and then sends new ones,
 * so a newcomer isn't moved twice in its first frame. Places and speeds are in world space or in
 * the object's own space, as IsInWorld says, and adding, moving and drawing must agree on it.
 */
namespace Orbolo.Engine;

// The particles themselves.
public sealed partial class Particles
{
    struct Particle
    {
        internal Vector2 Place, Speed;
        internal float Age, Life, Size, Angle, Spin;
        internal int Picture;
        internal Tint Color;
    }

    /// <summary>
    /// Entries from count on are leftovers; clearing only sets count to 0 and keeps the array for
    /// reuse.
    /// </summary>
    [NotCopied] Particle[] all = [];
    [NotCopied] int count;
    [NotCopied] Vector3 lastPlace;
    [NotCopied] MotionRandom random = new(TweenRunner.NextSeed());

    /// <summary>
    /// The place is in world space; age is the seconds already lived, above 0 for streamed
    /// particles born between two frames.
    /// </summary>
    void Add(Vector3 place, float age)
    {
        if (count == all.Length)
            Array.Resize(ref all, Math.Max(16, count * 2));
        var (offset, way) = Shape.Next(ref random);
        var speed = way * StartSpeed.At(random.Next());
        // Taken only after the resize, since a reference from before would write into the old
        // array.
        ref var added = ref all[count++];
        added = new()
        {
            Age = age,
            Life = Math.Max(StartLife.At(random.Next()), .001f),
            Size = StartSize.At(random.Next()),
            Angle = StartAngle.At(random.Next()),
            Spin = StartSpin.At(random.Next()),
            Color = StartColor.At(random.Next()),
            Picture = (int)(random.Next() * Pictures.Length),
        };
        var world = transform.World;
        if (IsInWorld)
        {
            added.Place = new Vector2(place.X, place.Y) + world.ApplyDirection(offset);
            added.Speed = world.ApplyDirection(speed);
            added.Size *= world.Scale.X;
            added.Angle += world.Angle;
        }
        else
        {
            added.Place = world.Inverse().Apply(new Vector2(place.X, place.Y)) + offset;
            added.Speed = speed;
        }
        // Catches up on the flight since birth, without drag or gravity.
        added.Place += added.Speed * age;
    }

    void Move(float seconds)
    {
        var fall = new Vector2(0, -GravityScale * seconds * (IsInWorld ? transform.World.Scale.X : 1));
        // Stays between 0 and 1 however long the frame: a Drag of 3 over 0.1 seconds keeps 1 /
        // 1.3, about 0.77 of the speed.
        var kept = 1 / (1 + Drag * seconds);
        var alive = 0;
        for (var i = 0; i < count; i++)
        {
            ref var one = ref all[i];
            one.Age += seconds;
            if (one.Age >= one.Life)
                continue;
            one.Speed = one.Speed * kept + fall;
            one.Place += one.Speed * seconds;
            one.Angle += one.Spin * seconds;
            // In their order, so that what covers what doesn't change.
            if (alive != i)
                all[alive] = one;
            alive++;
        }
        count = alive;
    }

    protected internal override void Draw(Batch batch)
    {
        if (count == 0)
            return;
        var shown = Shown;
        var space = IsInWorld ? Affine.Identity : transform.World;
        for (var i = 0; i < count; i++)
        {
            ref readonly var one = ref all[i];
            // Can pass 1 for a streamed particle whose starting age exceeds its life, until the
            // next Move drops it.
            var part = one.Age / one.Life;
            var size = one.Size * (SizeOverLife?.At(part) ?? 1);
            var color = one.Color * shown;
            if (ColorOverLife is { } gradient)
                color *= gradient.At(part);
            if (size == 0 || color.A <= 0)
                continue;
            var picture = PictureOf(one.Picture, part);
            var scale = size / Math.Max(picture.Size.X, picture.Size.Y);
            var placed = space.Around(LengthScale > 0 ? Along(one, scale) : Affine.Of(new(one.Place, 0), new(0, 0, one.Angle), new(scale)));
            batch.AddBox(picture.Texture, Material, placed, picture.Area, picture.UvMin, picture.UvMax, Lit(Vertex.Pack(color), Glow));
        }
    }

    Sprite PictureOf(int own, float part)
    {
        if (Pictures.Length == 0)
            return EffectPictures.Glow;
        // With 4 pictures played in turn, part 0.6 gives index 2. The limit on own matters when
        // Pictures was shortened after the birth.
        return Pictures[PlaysPictures ? Math.Min((int)(part * Pictures.Length), Pictures.Length - 1) : Math.Min(own, Pictures.Length - 1)];
    }

    Affine Along(in Particle one, float scale)
    {
        // A resting particle has no direction to normalize, so it stands upright.
        var up = one.Speed == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(one.Speed);
        var right = new Vector2(up.Y, -up.X) * scale;
        var top = up * (scale * LengthScale);
        return new(right.X, right.Y, top.X, top.Y, one.Place.X, one.Place.Y, 0, 1);
    }

    /// <summary>Colours are multiplied by alpha already; with less alpha they take less away from what is behind.</summary>
    internal static uint Lit(uint color, float glow) =>
        glow <= 0 ? color : color & 0xFFFFFF | (uint)((color >> 24) * (1 - Math.Min(glow, 1))) << 24;
}
