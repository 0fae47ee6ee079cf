namespace Orbolo.Engine;

/// <summary>Chance for the eye only. It leaves <see cref="Rng"/> alone, so that an effect never changes how a level goes.</summary>
struct MotionRandom(uint seed)
{
    int drawn;

    /// <summary>The next number of its series, from 0 up to 1.</summary>
    internal float Next() => At(seed, ++drawn);

    /// <summary>Number <paramref name="index"/> of a series.</summary>
    internal static float At(uint seed, int index)
    {
        var x = seed * 0x9E3779B1 + (uint)index * 0x85EBCA77 + 0x165667B1;
        x = (x ^ x >> 15) * 0x2C1B3C6D;
        x = (x ^ x >> 12) * 0x297A2D39;
        return ((x ^ x >> 15) >> 8) / (float)(1 << 24);
    }
}
