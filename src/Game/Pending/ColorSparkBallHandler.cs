namespace Orbolo;

/// <summary>The sparks on a colour spark ball.</summary>
public class ColorSparkBallHandler : FairyHandler
{
    public ZelqResult PlayAssignParticle() => ZelqResult.Success;

    public ZelqResult TriggerHit(int count) => ZelqResult.Success;
}
