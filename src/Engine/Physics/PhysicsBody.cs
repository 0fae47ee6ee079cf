namespace Orbolo.Engine;

/// <summary>Lets an object fall and fly by its own weight, in fixed steps of 1/60 s. Nothing else may move the object meanwhile.</summary>
public sealed class PhysicsBody : Component
{
    /// <summary>World units by which a second of falling speeds a body up.</summary>
    public const float Gravity = 9.81f;

    static readonly List<PhysicsBody> active = [];

    /// <summary>A static body stands still and others bounce off it.</summary>
    public bool IsStatic { get; set; }

    public float GravityScale { get; set; } = 1;

    public float Mass { get; set; } = 1;

    public bool FreezesRotation { get; set; }

    /// <summary>World units a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Degrees a second.</summary>
    public float AngularVelocity { get; set; }

    /// <summary>A push at once: the lighter the body, the faster it goes.</summary>
    public void AddImpulse(Vector2 impulse) => Velocity += impulse / Mass;

    protected internal override void OnEnable() => active.Add(this);

    protected internal override void OnDisable() => active.Remove(this);

    protected internal override void OnFixedUpdate()
    {
        if (IsStatic || IsDoomed)
            return;
        Velocity -= new Vector2(0, Gravity * GravityScale * GameLoop.FixedSeconds);
        transform.Position += new Vector3(Velocity * GameLoop.FixedSeconds, 0);
        if (!FreezesRotation && AngularVelocity != 0)
            transform.LocalAngle += AngularVelocity * GameLoop.FixedSeconds;
        if (Get<CircleCollider>() is { IsActiveAndEnabled: true, Bounciness: > 0 } own)
            Bounce(own);
    }

    /// <summary>Two that meet push each other apart; those that already part are left alone.</summary>
    void Bounce(CircleCollider own)
    {
        foreach (var other in active)
        {
            if (ReferenceEquals(other, this) || other.Get<CircleCollider>() is not { IsActiveAndEnabled: true, Bounciness: > 0 } theirs)
                continue;
            var away = own.Centre - theirs.Centre;
            var reach = own.WorldRadius + theirs.WorldRadius;
            if (away == Vector2.Zero || away.LengthSquared() >= reach * reach)
                continue;
            away = Vector2.Normalize(away);
            var nearing = Vector2.Dot(Velocity - other.Velocity, away);
            if (nearing >= 0)
                continue;
            var otherGives = other.IsStatic ? 0 : 1 / other.Mass;
            var push = -(1 + Math.Min(own.Bounciness, theirs.Bounciness)) * nearing / (1 / Mass + otherGives);
            Velocity += away * (push / Mass);
            other.Velocity -= away * (push * otherGives);
        }
    }

    internal static void Reset() => active.Clear();
}

/// <summary>The round outline of a body. Bodies fly through each other unless both are bouncy.</summary>
public sealed class CircleCollider : Component
{
    /// <summary>In the units of the object's own space.</summary>
    public float Radius { get; set; } = .5f;

    /// <summary>The part of the speed that is kept when two meet; 0 for flying through.</summary>
    public float Bounciness { get; set; }

    internal Vector2 Centre => new(transform.World.X, transform.World.Y);

    internal float WorldRadius => Radius * MathF.Abs(transform.World.Scale.X);
}
