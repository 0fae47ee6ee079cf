namespace Orbolo;

/// <summary>Grows and shrinks back to the size that the object had at first.</summary>
public abstract class ScalePulse : Component
{
    internal Vector3 upScale = new(1.1f, 1.1f, 1);

    /// <summary>Of the growing, and again of the shrinking.</summary>
    internal float duration;

    Tween seq;
    protected Vector3 orgScale;

    public ZelqResult StartAnimation()
    {
        seq.Kill();
        transform.LocalScale = orgScale;
        seq = ScaleUpAndDown();
        return ZelqResult.Success;
    }

    /// <summary>The object stays as large as it is.</summary>
    public ZelqResult StopAnimation()
    {
        seq.Kill();
        return ZelqResult.Success;
    }

    protected abstract Tween ScaleUpAndDown();

    protected override void OnCreate() => orgScale = transform.LocalScale;
}
