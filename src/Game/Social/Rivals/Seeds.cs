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

/// <summary>A subtractive generator, written out so that a seed gives the same numbers on every device and in every version.</summary>
[NonTryCatchable]
public sealed class SeededRandom
{
    const int Big = int.MaxValue, Last = 55;

    /// <summary>Counted from 1.</summary>
    readonly int[] t = new int[Last + 1];
    int inext, inextp = 21;

    public SeededRandom(int seed)
    {
        var mj = t[Last] = 161803398 - (seed == int.MinValue ? Big : Math.Abs(seed));
        var mk = 1;
        for (var i = 1; i < Last; i++)
        {
            t[21 * i % Last] = mk;
            (mj, mk) = (mk, Difference(mj, mk));
        }
        for (var round = 0; round < 4; round++)
            for (var i = 1; i <= Last; i++)
                t[i] = Difference(t[i], t[1 + (i + 30) % Last]);
    }

    /// <summary>From 0 up to, but not including, the bound.</summary>
    public int Next(int maxExclusive) => Next(0, maxExclusive);

    public int Next(int minInclusive, int maxExclusive)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(minInclusive, maxExclusive);
        return minInclusive + (int)(Sample() * ((long)maxExclusive - minInclusive));
    }

    /// <summary>From 0 up to, but not including, 1.</summary>
    public double Sample() => Draw() * (1.0 / Big);

    /// <summary>The next number of the sequence, as it comes.</summary>
    public int Draw()
    {
        inext = inext % Last + 1;
        inextp = inextp % Last + 1;
        var r = unchecked(t[inext] - t[inextp]);
        return t[inext] = r == Big ? Big - 1 : Difference(r, 0);
    }

    static int Difference(int a, int b)
    {
        var difference = unchecked(a - b);
        return difference < 0 ? difference + Big : difference;
    }
}

/// <summary>Cuts time into scoring slots. They count from the year 1, so slots of 15 minutes begin on the quarter hours.</summary>
[NonTryCatchable]
public static class EventSlotClock
{
    public static long SlotIndex(DateTime utc, int intervalMinutes) =>
        intervalMinutes == 0 ? 0 : utc.Ticks / (intervalMinutes * TimeSpan.TicksPerMinute);

    public static DateTime SlotStartUtc(long slot, int intervalMinutes) =>
        new(slot * intervalMinutes * TimeSpan.TicksPerMinute, DateTimeKind.Utc);

    /// <summary>From when the rivals score no more.</summary>
    public static DateTime FreezeAtUtc(DateTime eventEndUtc, int freezeBeforeEndMinutes) => eventEndUtc.AddMinutes(-freezeBeforeEndMinutes);
}

/// <summary>The time of boards that are given none.</summary>
public static class LocalDummyClock
{
    public static Func<DateTime> UtcNow = () => ClientTime.GetClientTime(false);

    public static DateTime Now => UtcNow();
}
