namespace Orbolo.Engine;

/// <summary>How a motion spreads over its time. "In" starts slowly, "Out" ends slowly.</summary>
public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
}

public static class EaseExtensions
{
    /// <summary>How far the "back" eases swing beyond their ends: 10 % of the way.</summary>
    public const float StandardOvershoot = 1.70158f;

    /// <summary>The part of the way that is done at a part of the time, each from 0 to 1.</summary>
    public static float At(this Ease ease, float time, float overshoot = StandardOvershoot)
    {
        if (ease == Ease.Linear)
            return time;
        if (time <= 0)
            return 0;
        if (time >= 1)
            return 1;
        var (family, kind) = Math.DivRem((int)ease - 1, 3);
        return kind switch
        {
            0 => In(family, time, overshoot),
            1 => 1 - In(family, 1 - time, overshoot),
            // Two halves need a wider swing to look alike.
            _ when time < .5f => In(family, time * 2, overshoot * 1.525f) / 2,
            _ => 1 - In(family, 2 - time * 2, overshoot * 1.525f) / 2,
        };
    }

    static float In(int family, float t, float overshoot) => family switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => MathF.Pow(2, 10 * (t - 1)) - .001f * (1 - t),
        6 => 1 - MathF.Sqrt(1 - t * t),
        7 => t * t * ((overshoot + 1) * t - overshoot),
        8 => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * (2 * MathF.PI / .3f)),
        _ => 1 - Bounce(1 - t),
    };

    /// <summary>A ball that falls from 0 to 1 and jumps up three times, each lower.</summary>
    static float Bounce(float t) => t switch
    {
        < 1 / 2.75f => 7.5625f * t * t,
        < 2 / 2.75f => 7.5625f * (t - 1.5f / 2.75f) * (t - 1.5f / 2.75f) + .75f,
        < 2.5f / 2.75f => 7.5625f * (t - 2.25f / 2.75f) * (t - 2.25f / 2.75f) + .9375f,
        _ => 7.5625f * (t - 2.625f / 2.75f) * (t - 2.625f / 2.75f) + .984375f,
    };
}
