namespace Orbolo;

/// <summary>The pulse of the moves left.</summary>
public class AnimateRemain : Component
{
    public ZelqResult StopAnimation()
    {
        Tweens.Kill(transform);
        transform.LocalScale = Vector3.One;
        return ZelqResult.Success;
    }
}
