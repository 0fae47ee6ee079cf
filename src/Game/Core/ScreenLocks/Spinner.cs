/*
 * Build places the dots on a circle, and OnUpdate works out their opacity and scale from the clock
 * alone, so nothing is carried from frame to frame.
 */
namespace ZelqModule.Core;

/// <summary>A ring of dots that swell one after the other.</summary>
public sealed class Spinner : Component
{
    const int Count = 8;
    const float TurnsPerSecond = .8f, DotSize = 26, Smallest = .45f, Faintest = .3f;

    [Bound] internal Image[] dots = null!;

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        // A position on the ring from 0 up to 8: at 0.5 seconds it is 0.4 turns, or 3.2.
        var brightest = (float)(Time.Unscaled * TurnsPerSecond % 1 * Count);
        for (var i = 0; i < dots.Length; i++)
        {
            // Adding Count keeps the remainder from going negative. At 3.2, dot 3 has age 0.025
            // and dot 4 has 0.9, hence alpha 0.37.
            var age = (brightest - i + Count) % Count / Count;
            dots[i].Alpha = 1 - (1 - Faintest) * age;
            dots[i].transform.LocalScale = new(1 - (1 - Smallest) * age);
        }
    }

    internal static Spinner Build(Transform parent, float size)
    {
        var spinner = GameObject.Rect("Indicator", parent).Add<Spinner>();
        spinner.dots = new Image[Count];
        for (var i = 0; i < Count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Count);
            var dot = spinner.dots[i] = GameObject.Rect("Dot", spinner.transform).Add<Image>();
            (dot.Sprite, dot.IsRaycastTarget) = (Sprites.Get("disc"), false);
            dot.Rect.SetSize(new(DotSize, DotSize));
            // Half a dot is taken off the radius: size 110 gives 42.
            dot.Rect.AnchoredPosition = new Vector2(sin, cos) * ((size - DotSize) / 2);
        }
        return spinner;
    }
}
