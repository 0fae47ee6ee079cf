namespace Orbolo;

public enum PunchKind { Position = 0, Scale = 1, Rotation = 2 }

public enum ShakeKind { Position = 0, Rotation = 1, Scale = 2 }

/// <summary>Pushes something and lets it swing back.</summary>
public sealed class PunchStep : TweenStep
{
    public PunchKind kind = PunchKind.Scale;
    public Vector3 punch = new(.2f, .2f, 0);
    public int vibrato = 10;
    public float elasticity = 1;

    public override Tween Build(Transform? target) => ApplyCommon(kind switch
    {
        PunchKind.Position => Tween.PunchPosition(target, punch, duration, vibrato, elasticity),
        PunchKind.Rotation => Tween.PunchRotation(target, punch, duration, vibrato, elasticity),
        _ => Tween.PunchScale(target, punch, duration, vibrato, elasticity),
    });
}

public sealed class ShakeStep : TweenStep
{
    public ShakeKind kind;
    public Vector3 strength = new(20, 20, 0);
    public int vibrato = 10;

    /// <summary>Degrees by which the direction varies.</summary>
    public float randomness = 90;
    public bool fadeOut = true;

    public override Tween Build(Transform? target) => ApplyCommon(kind switch
    {
        ShakeKind.Rotation => Tween.ShakeRotation(target, duration, strength, vibrato, randomness, fadeOut),
        ShakeKind.Scale => Tween.ShakeScale(target, duration, strength, vibrato, randomness, fadeOut),
        _ => Tween.ShakePosition(target, duration, strength, vibrato, randomness, fadeOut),
    });
}
