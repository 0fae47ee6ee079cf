namespace Orbolo;

/// <summary>Chance that comes out the same whenever it is asked for. Saved boards rely on every bit of it.</summary>
[NonTryCatchable]
public static class SeedHash
{
    /// <summary>Keep the three draws of the usual scoring apart: whether, how much, and when a rival plays.</summary>
    public const int SaltProbability = 1, SaltBaseAmount = 2, SaltSession = 3;

    public static int Combine(int seed, int dummyId, long slot, int salt) => Mix(Mix(Mix(Mix(17, seed), dummyId), Fold(slot)), salt);

    /// <summary>From 0 to 1, both included.</summary>
    public static double Unit(int seed, int dummyId, long slot, int salt) => ToUnit(Combine(seed, dummyId, slot, salt));

    internal static int Mix(int hash, int value) => unchecked(hash * 486187739 + value);

    internal static int Fold(long value) => unchecked((int)value ^ (int)(value >> 32));

    internal static double ToUnit(int hash) => (hash & int.MaxValue) / (double)int.MaxValue;
}
