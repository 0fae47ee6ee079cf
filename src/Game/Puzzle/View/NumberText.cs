using System.Globalization;

namespace Orbolo;

/// <summary>Scores as text. The small ones come again and again, so they are kept.</summary>
[NonTryCatchable]
static class NumberText
{
    const int Step = 10;

    static readonly string?[] known = new string?[1000];

    public static string Of(int number)
    {
        if (number < 0 || number % Step != 0 || number / Step >= known.Length)
            return number.ToString(CultureInfo.InvariantCulture);
        return known[number / Step] ??= number.ToString(CultureInfo.InvariantCulture);
    }
}
