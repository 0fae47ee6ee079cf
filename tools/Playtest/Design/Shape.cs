/*
 * Keeps a table of board outlines, each with a test that tells whether a cell lies inside it. The
 * name from a plan picks one through Named, and its test then answers for one cell at a time. The
 * tests count sideways in half bubbles from the middle, and several of them get the permitted
 * distance from Width, which draws straight lines between given corners.
 */
namespace Orbolo.Playtest;

/// <summary>The outline of a board.</summary>
/// <param name="Ending">How the first line of a level ends.</param>
/// <param name="Holds">
/// Whether a cell belongs to it: its steps of half a bubble from the middle, the line, and the height of the board.
/// </param>
sealed record Shape(string Name, string Ending, Func<int, int, int, bool> Holds)
{
    static readonly Shape[] all =
    [
        new("sheet", "", static (_, _, _) => true),
        new("shield", "on a shield", static (u, y, height) => Far(u) <= Width(y, height, (0, 10), (.6, 10), (.85, 6), (1, 1))),
        new("hourglass", "in an hourglass", static (u, y, height) =>
            Far(u) <= Width(y, height, (0, 10), (.1, 10), (.45, 2), (.55, 2), (.95, 10), (1, 10))),
        new("vase", "on a vase", static (u, y, height) =>
            Far(u) <= Width(y, height, (0, 10), (.1, 10), (.2, 3), (.55, 10), (.75, 8), (.92, 2), (1, 6))),
        new("lantern", "on a lantern", static (u, y, height) =>
            Far(u) <= Width(y, height, (0, 9), (.1, 2), (.4, 9), (.7, 9), (.95, 2), (1, 1))),
        new("bell", "on a bell", static (u, y, height) =>
            Far(u) <= Width(y, height, (0, 8), (.1, 2), (.4, 6), (.85, 8), (.9, 10), (1, 10))),
        new("gate", "over a gate", static (u, y, height) =>
            Far(u) >= Width(y, height, (0, 0), (.35, 0), (.4, 2), (.6, 6), (1, 6))),
        new("legs", "on three legs", static (u, y, height) => y < height / 2 || Far(u) is <= 2 or >= 7),
        new("fringe", "with a fringe", static (u, y, height) =>
            y < height - 4 || Math.Abs(Far(u) % 8 - 4) >= (y - height + 5) * 1.2 - 1),
        new("steps", "down the steps", static (u, y, height) => Far(u) <= 10 - 2 * Math.Max(0, (y - height * 2 / 5) * 8 / height)),
        new("tower", "up a tower", static (u, y, height) => Far(u) <= (y / 3 % 2 == 0 ? 10 : 5)),
        new("eyes", "around two eyes", static (u, y, height) =>
            Square(Far(u) - 5) + Square(y - height * .5) * 3 > 13 && Far(u) <= Width(y, height, (0, 10), (.7, 10), (1, 4))),
        new("well", "around a well", static (u, y, height) =>
            u * u + Square(y - height * .5) * 3 > 32 && Far(u) <= Width(y, height, (0, 10), (.8, 9), (1, 3))),
        new("windows", "between windows", static (u, y, height) => y % 6 < 3 || Far(u) is <= 1 or >= 9),
        new("lace", "like lace", static (u, y, height) => Square((Far(u) + y / 5 % 2 * 5) % 10 - 5) + Square(y % 5 - 2) * 3 > 9),
        new("ladder", "on a ladder", static (u, y, height) => Far(u) >= 7 || y % 5 < 2),
        new("chain", "along a chain", static (u, y, height) =>
            Square(u) + Square(y % 8 - 3.5) * 3 is var far && far > 9 && far < 64 || Far(u) <= 2 && y % 8 == 7),
        new("slope", "on a slope", static (u, y, height) => u <= Width(y, height, (0, 10), (.2, 8), (1, -7))),
        new("cliff", "at a cliff", static (u, y, height) => u <= (y < height / 4 ? 8 : y < height * 3 / 5 ? 1 : -4)),
        new("flag", "in the wind", static (u, y, height) => Math.Abs(u + 4 * Math.Sin(y * .5)) <= 6),
        new("river", "along a river", static (u, y, height) => Math.Abs(u - 4 * Math.Sin(y * .4)) >= 3.4),
        new("snake", "on a winding path", static (u, y, height) =>
            y % 10 is < 3 or 5 or 6 or 7 || (y % 10 < 5 ? u >= 5 : u <= -5)),
    ];

    /// <summary>
    /// Names must match exactly, capitals included; an unknown one stops the reading with an
    /// exception.
    /// </summary>
    public static Shape Named(string name) =>
        Array.Find(all, shape => shape.Name == name) ?? throw new InvalidDataException($"The plan names no known shape: \"{name}\".");

    static int Far(int u) => Math.Abs(u);

    static double Square(double value) => value * value;

    /// <summary>Between corners that are given as shares of the height, each with its distance from the middle.</summary>
    static double Width(int y, int height, params ReadOnlySpan<(double At, double Width)> corners)
    {
        // The top line gives 0 and the last gives 1, so the height must be at least 2. With one
        // line this is 0 / 0, and no comparison with the result holds.
        var at = y / (height - 1.0);
        var next = 1;
        // Stops at the first corner at or below the line, or at the last one. The corners must
        // therefore be at least two and stand in rising order, with no share given twice, or the
        // division below has a zero.
        while (next < corners.Length - 1 && corners[next].At < at)
            next++;
        var (from, to) = (corners[next - 1], corners[next]);
        return from.Width + (to.Width - from.Width) * (at - from.At) / (to.At - from.At);
    }
}
