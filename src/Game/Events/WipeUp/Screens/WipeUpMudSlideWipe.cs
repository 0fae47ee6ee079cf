namespace Orbolo;

/// <summary>The mud on a window. A squeegee takes it off in four strips, from left to right.</summary>
public class WipeUpMudSlideWipe : Component
{
    const int StripCount = 4;
    const float Width = 300, Height = 204, DownPower = 1.45f, VMin = .03f, VMax = .98f, Travel = .2f, FadeInPortion = .02f, FadeOutPortion = .18f;

    [Bound] internal Image[] strips = null!;
    [Bound] internal Image squeegee = null!;

    /// <summary>Both from 0 to 1, from the lower left corner.</summary>
    public static Vector2 GetSqueegeeUv(float progress)
    {
        var place = Math.Clamp(progress, 0, 1) * StripCount;
        var strip = Math.Min((int)place, StripCount - 1);
        var part = place - strip;
        var across = strip < StripCount - 1 ? WipeUpViewCalculator.Ratio(1 - Travel, 1, part) : 0;
        across *= across * (3 - 2 * across);
        return new((strip + across + .5f) / StripCount, across > 0 ? float.Lerp(VMin, VMax, across) : Math.Clamp(EdgeAt(part), VMin, VMax));
    }

    /// <param name="progress">0 for all mud, 1 for none.</param>
    public void SetWipe(float progress)
    {
        for (var i = 0; i < StripCount; i++)
            strips[i].FillAmount = Math.Clamp(EdgeAt(Math.Clamp(progress * StripCount - i, 0, 1)), 0, 1);
        squeegee.Rect.AnchoredPosition = (GetSqueegeeUv(progress) - new Vector2(.5f)) * new Vector2(Width, Height);
        squeegee.Alpha = Math.Clamp(Math.Min(progress / FadeInPortion, (1 - progress) / FadeOutPortion), 0, 1);
    }

    internal static WipeUpMudSlideWipe Build(Component window, int look)
    {
        var mud = window.Rect("Mud", Width, Height).Add<WipeUpMudSlideWipe>();
        mud.strips = [.. Enumerable.Range(0, StripCount).Select(i => mud.Picture($"wipeup_mud_{look}_{i}").At((i - 1.5f) * Width / StripCount, 0))];
        foreach (var strip in mud.strips)
        {
            strip.Mode = ImageMode.Filled;
            strip.FillMode = FillMode.Vertical;
            strip.FillFrom = FillFrom.Bottom;
        }
        mud.squeegee = mud.Picture("wipeup_squeegee");
        mud.squeegee.Alpha = 0;
        return mud;
    }

    /// <summary>A stroke begins above the window, runs fast and slows down.</summary>
    static float EdgeAt(float stroke) => 1.2f - 1.56f * (1 - MathF.Pow(1 - stroke, DownPower));
}
