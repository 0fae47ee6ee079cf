namespace Orbolo;

/// <summary>The ribbon behind a shot.</summary>
public class TailParticleHandler : Component
{
    static readonly Gradient[] colours = [.. PopTemplates.glass.Append(Tint.Hex(0x2AB0B0)).Select(static colour =>
        new Gradient((0, Tint.Lerp(colour, Tint.White, .2f)), (1, Tint.Lerp(colour, Tint.White, .5f))).WithAlpha((0, .7f), (1, 0)))];

    [Bound] internal Trail tr = null!;

    /// <summary>For a shot that starts somewhere else, so that no line is drawn to there.</summary>
    public ZelqResult Clear()
    {
        tr.Clear();
        return ZelqResult.Success;
    }

    /// <summary>Takes the colour of the shot, which shows before pale and dark scenes alike.</summary>
    /// <param name="color">From 8 on for a bubble without a colour.</param>
    internal void TakeColour(int color) => tr.Colors = colours[Math.Min(color, colours.Length - 1)];
}
