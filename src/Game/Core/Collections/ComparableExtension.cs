namespace ZelqModule.Utility;

public static class ComparableExtension
{
    /// <summary>The lower bound is tested first, which decides when the bounds are the wrong way round.</summary>
    public static T Clamp<T>(this T val, T min, T max) where T : IComparable<T>
    {
        if (val.CompareTo(min) < 0)
            return min;
        return val.CompareTo(max) > 0 ? max : val;
    }

    public static T ClampMin<T>(this T val, T min) where T : IComparable<T> => val.CompareTo(min) < 0 ? min : val;

    public static T ClampMax<T>(this T val, T max) where T : IComparable<T> => val.CompareTo(max) > 0 ? max : val;

    /// <summary>Both bounds belong to the range.</summary>
    public static bool IsIn<T>(this T val, T min, T max) where T : IComparable<T> =>
        val.CompareTo(min) >= 0 && val.CompareTo(max) <= 0;

    public static T Min<T>(this T val, params T[] others) where T : IComparable<T> => others.Append(val).Min()!;

    public static T Max<T>(this T val, params T[] others) where T : IComparable<T> => others.Append(val).Max()!;

    /// <summary>To the nearest whole number, halves to the even one. Positive infinity gives the smallest number.</summary>
    public static int RoundToInt(this float f) => float.IsPositiveInfinity(f) ? int.MinValue : (int)Math.Round((double)f);

    /// <summary>Closer than rounding can tell.</summary>
    [NonTryCatchable]
    public static bool Approximately(this float f, float otherFlot) =>
        MathF.Abs(otherFlot - f) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(f), MathF.Abs(otherFlot)), 8 * float.Epsilon);
}
