namespace Orbolo.Playtest;

/// <summary>The colours of a board, before anything special stands on it: a mosaic in a shape or above a picture.</summary>
sealed class Drawing
{
    readonly Random chance;

    /// <param name="cornice">So many lines at the top have small patches. The more there are, the more shots the board takes.</param>
    /// <param name="size">How large the other patches are.</param>
    public Drawing(LevelPlan plan, Dictionary<string, Picture> pictures, int cornice, int size, Random chance)
    {
        this.chance = chance;
        Palette = [.. plan.Colours.OrderBy(_ => chance.Next())];
        var mosaic = Mosaic.Named(plan.Mosaic);
        if (plan.Picture is not { } name)
        {
            var shape = Shape.Named(plan.Shape);
            Title = $"{mosaic.Title} {shape.Ending}".Trim() + ".";
            var height = plan.Lines - Composer.LeastCornice;
            var side = Side();
            Fill(mosaic, size, cornice, height + cornice, (u, y) => y < cornice || shape.Holds(side * u, y - cornice, height));
            return;
        }
        var picture = pictures.GetValueOrDefault(name)
            ?? throw new InvalidDataException($"The plan names no known picture: \"{name}\".");
        Title = picture.Sentence;
        var above = cornice + Math.Max((plan.Lines - picture.Lines.Length) / 2 * 2, 0);
        Fill(mosaic, size, cornice, above, static (_, _) => true);
        Hang(picture, above);
    }

    /// <summary>What the level's first line says.</summary>
    public string Title { get; }

    /// <summary>The plan's colours in the order of the tones.</summary>
    public char[] Palette { get; }

    public Dictionary<Cell, char> Colours { get; } = [];

    /// <summary>Of the mosaic alone.</summary>
    public Dictionary<Cell, int> Tones { get; } = [];

    /// <summary>-1 for a mirror image.</summary>
    int Side() => chance.Next(2) == 0 ? -1 : 1;

    void Fill(Mosaic mosaic, int size, int cornice, int height, Func<int, int, bool> holds)
    {
        var side = Side();
        var border = Mosaic.Borders[chance.Next(Mosaic.Borders.Length)];
        var shift = 2 * chance.Next(4);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < Region.WidthOf(y); x++)
            {
                var u = 2 * x + 1 - Region.WidthOf(y);
                if (!holds(u, y))
                    continue;
                var tone = y < cornice ? border.Tone(u, y + shift, 1, Palette.Length) : mosaic.Tone(side * u, y, size, Palette.Length);
                Tones[(x, y)] = tone;
                Colours[(x, y)] = Palette[(tone % Palette.Length + Palette.Length) % Palette.Length];
            }
    }

    void Hang(Picture picture, int top)
    {
        var isMirrored = Side() < 0;
        foreach (var (y, line) in picture.Lines.Index())
            for (var x = 0; x < line.Length; x++)
                if (line[isMirrored ? ^(x + 1) : x] is not '.' and var colour)
                    Colours[(x, top + y)] = colour;
    }
}
