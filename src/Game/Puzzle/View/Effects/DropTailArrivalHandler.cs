namespace Orbolo;

/// <summary>The burst where a dropped bubble reaches the fire gauge.</summary>
public class DropTailArrivalHandler : CrashEffectHandler
{
    [Bound] internal Particles goalEffect = null!;
    [Bound] internal Particles goalEffectSub = null!;

    /// <summary>Colours the bursts to come; what flies already keeps its colour.</summary>
    /// <param name="color">From 8 on for a bubble without a colour.</param>
    public ZelqResult Initialize(int color)
    {
        if (DebugWrapper.CheckAssert(color >= 0, () => $"DropTailArrivalHandler.Initialize::invalid parameter={color}"))
            return ZelqResult.Failure;

        var gradient = DropTailColors.GoalColors[Math.Min(color, DropTailColors.GoalColors.Count - 1)];
        goalEffect.StartColor = gradient;
        goalEffectSub.StartColor = gradient;
        return ZelqResult.Success;
    }
}
