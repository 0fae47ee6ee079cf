namespace Orbolo;

/// <summary>A splash of paint from a pool. Its own animation starts the time after which it goes back.</summary>
public class PaintMatchEffectHandler : Component
{
    const float LifeSeconds = 2;

    public ZelqResult StartAnimation()
    {
        Tween.Call(LifeSeconds, () => Destroy()).LinkTo(this, endsWhenOff: true);
        return ZelqResult.Success;
    }

    /// <summary>Back to its pool.</summary>
    public ZelqResult Destroy()
    {
        PoolWrapper.Abandon(gameObject);
        return ZelqResult.Success;
    }
}
