namespace Orbolo.Server;

/// <summary>
/// Chance without a state: the same questions always get the same answer, in any order and after any restart.
/// <c>new Dice(seed).For("greeting").For(day).Below(10)</c>
/// </summary>
public readonly record struct Dice(long Seed)
{
    /// <summary>From 0 up to, but never, 1.</summary>
    public double Fraction => ((ulong)Mix(Seed) >> 11) / (double)(1UL << 53);

    public Dice For(long number) => new(Mix(Seed) ^ number);

    public Dice For(string topic)
    {
        var dice = this;
        foreach (var letter in topic)
            dice = dice.For(letter);
        return dice;
    }

    public int Below(int count) => (int)(Fraction * count);

    /// <summary>Both ends can come.</summary>
    public int Between(int least, int most) => least + Below(most - least + 1);

    public bool Chance(double share) => Fraction < share;

    public T Pick<T>(IReadOnlyList<T> choices) => choices[Below(choices.Count)];

    public IEnumerable<T> Shuffle<T>(IEnumerable<T> items)
    {
        var dice = this;
        return items.Index().OrderBy(entry => dice.For(entry.Index).Fraction).Select(entry => entry.Item);
    }

    /// <summary>The SplitMix64 step.</summary>
    static long Mix(long seed)
    {
        var bits = (ulong)seed + 0x9E3779B97F4A7C15;
        bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9;
        bits = (bits ^ bits >> 27) * 0x94D049BB133111EB;
        return (long)(bits ^ bits >> 31);
    }
}
