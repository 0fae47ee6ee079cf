namespace Orbolo;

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
