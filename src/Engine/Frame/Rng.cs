namespace Orbolo.Engine;

/// <summary>The game's one source of chance. The same seed gives the same game.</summary>
public static class Rng
{
    static ulong state;

    public static void Seed(int seed) => state = (ulong)(uint)seed * 0x9E3779B97F4A7C15 + 0x1234567;

    /// <summary>From 0 up to and including 1.</summary>
    public static float Value => (Next() >> 40) / (float)((1 << 24) - 1);

    /// <summary>
    /// From <paramref name="min"/> up to, but not including, <paramref name="max"/>; min itself when there is nothing between.
    /// </summary>
    public static int Range(int min, int max) => max <= min ? min : min + (int)(Next() % (ulong)((long)max - min));

    /// <summary>Between the two, both included.</summary>
    public static float Range(float min, float max) => min + (max - min) * Value;

    /// <summary>A seed for a generator of one's own.</summary>
    public static int NewSeed() => (int)(Next() >> 33);

    /// <summary>The state can be kept and set again, to go on with the same numbers.</summary>
    public static ulong State { get => state; set => state = value; }

    static ulong Next()
    {
        // SplitMix64
        state += 0x9E3779B97F4A7C15;
        var z = state;
        z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
        z = (z ^ z >> 27) * 0x94D049BB133111EB;
        return z ^ z >> 31;
    }
}
