/*
 * Turns pairs of uniform numbers into normal ones by the Box-Muller method, then scales them and,
 * if asked, redraws until one fits the bounds.
 */
namespace ZelqModule.Utility;

/// <summary>Normally distributed numbers.</summary>
public static class GaussianRandom
{
    const int RandomTryCount = 500;

    static Random Rand { get; } = new(Rng.NewSeed());

    public static double NextNormal()
    {
        var u1 = Rand.NextDouble();
        var u2 = Rand.NextDouble();
        // NextDouble can return 0 but not 1, so 1 - u1 is never 0 and the logarithm stays finite.
        return Math.Sqrt(-2 * Math.Log(1 - u1)) * Math.Sin(Math.Tau * (1 - u2));
    }

    public static double Next(double mean, double stdDeviation) => NextNormal() * stdDeviation + mean;

    /// <summary>Strictly between the bounds; the mean itself when no draw falls there.</summary>
    public static double NextClamped(double mean, double stdDeviation, double min, double max)
    {
        for (var i = 0; i < RandomTryCount; i++)
            if (Next(mean, stdDeviation) is var value && min < value && value < max)
                return value;
        return mean;
    }
}
