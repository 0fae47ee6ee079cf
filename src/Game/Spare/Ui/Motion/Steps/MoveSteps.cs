namespace Orbolo;

public enum MoveSpace
{
    World = 0,
    Local = 1,

    /// <summary>The anchored position of a rectangle; the local one of anything else.</summary>
    Anchored = 2,
}

public sealed class MoveStep : TweenStep
{
    public MoveSpace space = MoveSpace.Anchored;
    public Vector3 endValue;
    public Ease ease = Ease.OutQuad;
    public bool overrideStart;
    public Vector3 startValue;

    public override Tween Build(Transform? target)
    {
        var tween = space switch
        {
            MoveSpace.World => Tween.Move(target, endValue, duration),
            MoveSpace.Anchored when target is RectTransform => Tween.MoveAnchored(target, new(endValue.X, endValue.Y), duration),
            _ => Tween.MoveLocal(target, endValue, duration),
        };
        tween.Ease(ease);
        return ApplyCommon(overrideStart ? tween.From(startValue) : tween);
    }
}

public sealed class JumpStep : TweenStep
{
    public bool local = true;
    public Vector3 endValue;
    public float jumpPower = 100;
    public int numJumps = 1;
    public Ease ease = Ease.OutQuad;

    public override Tween Build(Transform? target) =>
        ApplyCommon(Tween.Jump(target, endValue, jumpPower, numJumps, duration, local).Ease(ease));
}

/// <summary>Along given points.</summary>
public sealed class MoveCurveStep : TweenStep
{
    public Vector3[]? waypoints = [];
    public bool local = true;
    public PathType pathType = PathType.CatmullRom;
    public Ease ease = Ease.OutQuad;

    public override Tween Build(Transform? target) =>
        waypoints is not { Length: > 0 } ? default : ApplyCommon(Tween.Path(target, waypoints, duration, pathType, local).Ease(ease));

    public override TweenStep Clone()
    {
        var copy = (MoveCurveStep)base.Clone();
        copy.waypoints = waypoints?.ToArray();
        return copy;
    }
}

public sealed class RotateStep : TweenStep
{
    public Vector3 endEuler;
    public bool local = true;
    public RotateMode rotateMode = RotateMode.Fast;
    public Ease ease = Ease.OutQuad;

    public override Tween Build(Transform? target) =>
        ApplyCommon((local
            ? Tween.Rotate(target, endEuler, duration, rotateMode)
            : Tween.RotateWorld(target, endEuler.Z, duration, rotateMode)).Ease(ease));
}
