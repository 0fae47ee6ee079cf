namespace Orbolo;

/// <summary>The tail of a dropped bubble on its way to the fire gauge, in the bubble's colour.</summary>
public class DropTailHandler : Component
{
    [Bound] internal Trail tailEffect = null!;
    [Bound] internal Particles tailEffectSub = null!;

    /// <param name="color">From 8 on for a bubble without a colour.</param>
    public ZelqResult Initialize(int color)
    {
        if (DebugWrapper.CheckAssert(color >= 0, () => $"DropTailHandler.Initialize::invalid parameter={color}"))
            return ZelqResult.Failure;

        var gradient = DropTailColors.LineColors[Math.Min(color, DropTailColors.LineColors.Count - 1)];
        tailEffect.Colors = gradient;
        tailEffectSub.ColorOverLife = gradient;
        return ZelqResult.Success;
    }
}
