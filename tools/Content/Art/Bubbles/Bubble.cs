namespace Orbolo.Content.Art;

/// <summary>Common to all that sits in a cell of the board. Recipes draw in the unit circle: 1 is half the way between two cells.</summary>
static class Bubble
{
    /// <summary>A picture of one cell. It is imported twice as large as it appears, because the game draws bubbles at half scale.</summary>
    public static Picture Picture(string name, Action<SKCanvas> draw) =>
        new(name, 64, 64, canvas => canvas.In(() => draw(canvas), 32, 32, 32)) { ImportScale = 64, Overhang = 20 };

    /// <summary>A piece of an animated part, in its true size: cells wide and high, drawn round the centre.</summary>
    public static Picture Part(string name, float width, float height, Action<SKCanvas> draw) =>
        new(name, width * 64, height * 64, canvas => canvas.In(() => draw(canvas), width * 32, height * 32, 32)) { Overhang = 20 };
}
