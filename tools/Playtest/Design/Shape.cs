namespace Orbolo.Playtest;

/// <summary>The outline of a board.</summary>
/// <param name="Ending">How the first line of a level ends.</param>
/// <param name="Holds">
/// Whether a cell belongs to it: its steps of half a bubble from the middle, the line, and the height of the board.
/// </param>
sealed record Shape(string Name, string Ending, Func<int, int, int, bool> Holds, bool IsLopsided = false)
{
    static readonly Shape[] all =
    [
        new("sheet", "", static (_, _, _) => true),
        new("shield", "on a shield", static (u, y, height) => Far(u) <= Width(y, height, (0, 10), (.6, 10), (.85, 6), (1, 1))),
        new("hourglass", "in an hourglass", static (u, y, height) => Far(u) <= Width(y, height, (0, 10), (.2, 10), (.5, 3), (.8, 10), (1, 10))),
        new("vase", "on a vase", static (u, y, height) =>
            Far(u) <= Width(y, height, (0, 10), (.12, 10), (.28, 5), (.6, 10), (.75, 9), (.92, 4), (1, 7))),
        new("lantern", "on a lantern", static (u, y, height) =>
            Far(u) <= Width(y, height, (0, 10), (.1, 10), (.2, 4), (.4, 10), (.75, 10), (.95, 4), (1, 2))),
        new("bell", "on a bell", static (u, y, height) => Far(u) <= Width(y, height, (0, 10), (.15, 10), (.22, 4), (.45, 7), (.85, 10), (1, 10))),
        new("gate", "over a gate", static (u, y, height) => Far(u) >= Width(y, height, (0, 0), (.55, 0), (.62, 3), (.8, 5), (1, 5))),
        new("legs", "on three legs", static (u, y, height) => y < height - 5 || Far(u) is <= 2 or >= 7),
        new("fringe", "with a fringe", static (u, y, height) => y < height - 4 || Math.Abs(Far(u) % 8 - 4) >= (y - height + 5) * 1.2 - 1),
        new("steps", "down the steps", static (u, y, height) => Far(u) <= 10 - 2 * Math.Max(0, (y - height * 2 / 5) * 8 / height)),
        new("tower", "up a tower", static (u, y, height) => Far(u) <= (y < 3 || y / 4 % 2 == 0 ? 10 : 7)),
        new("eyes", "around two eyes", static (u, y, height) =>
            (Far(u) - 5) * (Far(u) - 5) + Round(y - height * .55) * 3 > 8 && Far(u) <= Width(y, height, (0, 10), (.8, 10), (1, 5))),
        new("well", "around a well", static (u, y, height) =>
            u * u + Round(y - height * .6) * 3 > 20 && Far(u) <= Width(y, height, (0, 10), (.85, 10), (1, 5))),
        new("windows", "between windows", static (u, y, height) => y % 7 is not (4 or 5) || Far(u) is <= 1 or >= 8),
        new("lace", "like lace", static (u, y, height) => y < 2 || (u * u + Round(y % 6 - 3.5) * 3 > 5 && Far(u) < 10 + (y % 6 < 3 ? 1 : 0))),
        new("slope", "on a slope", static (u, y, height) => u <= Width(y, height, (0, 10), (.35, 10), (1, -4)), IsLopsided: true),
        new("cliff", "at a cliff", static (u, y, height) => y < height / 3 || u <= (y < height * 2 / 3 ? 3 : -2), IsLopsided: true),
        new("flag", "in the wind", static (u, y, height) => Math.Abs(u + 3 * Math.Sin(y * .55)) <= 7.5 || y < 2, IsLopsided: true),
        new("river", "along a river", static (u, y, height) => y < 3 || Math.Abs(u - 4 * Math.Sin(y * .45)) >= 2.2, IsLopsided: true),
    ];

    public static Shape Named(string name) =>
        Array.Find(all, shape => shape.Name == name) ?? throw new InvalidDataException($"The plan names no known shape: \"{name}\".");

    static int Far(int u) => Math.Abs(u);

    static double Round(double value) => value * value;

    /// <summary>Between corners that are given as shares of the height, each with its distance from the middle.</summary>
    static double Width(int y, int height, params ReadOnlySpan<(double At, double Width)> corners)
    {
        var at = y / (height - 1.0);
        var next = 1;
        while (next < corners.Length - 1 && corners[next].At < at)
            next++;
        var (from, to) = (corners[next - 1], corners[next]);
        return from.Width + (to.Width - from.Width) * (at - from.At) / (to.At - from.At);
    }
}
