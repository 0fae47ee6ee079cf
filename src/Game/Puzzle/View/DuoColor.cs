namespace Orbolo;

/// <summary>
/// Two colours in one number, as levels store them: the smaller one, and ten times the larger. A single colour is its own first one.
/// Whether a number holds one colour, two or <see cref="BubbleHandler.RandomColor"/> is for the caller to know.
/// </summary>
static class DuoColor
{
    public static int Of(int one, int other) => Math.Min(one, other) + 10 * Math.Max(one, other);

    public static int First(int color) => color % 10;

    public static int Second(int color) => color / 10;

    public static bool Has(int color, int one) => one == First(color) || one == Second(color);

    /// <summary>What is left when one of them has matched.</summary>
    public static int Other(int color, int matched) => Second(color) == matched ? First(color) : Second(color);
}
