namespace Orbolo.Playtest;

/// <summary>
/// A thing that is drawn by hand. In <c>pictures.txt</c> its name and a sentence stand above its lines. Their letters are colours,
/// and a dot is an empty cell. A line of six or five letters is the left half of one that is its own mirror image.
/// </summary>
sealed record Picture(string Name, string Sentence, string[] Lines)
{
    public static Dictionary<string, Picture> ReadAll(string file) =>
        File.ReadAllText(file).ReplaceLineEndings("\n").TrimEnd().Split("\n\n").Select(Read).ToDictionary(picture => picture.Name);

    static Picture Read(string block)
    {
        var lines = block.Split('\n');
        var title = lines[0].Split(": ", 2);
        return new(title[0], title[1], [.. lines[1..].Select(line => Unfold(title[0], line.Trim()))]);
    }

    static string Unfold(string name, string line) => line.Length switch
    {
        6 => line + new string([.. line[..5].Reverse()]),
        5 => line + new string([.. line.Reverse()]),
        10 or 11 => line,
        _ => throw new InvalidDataException($"The picture \"{name}\" has a line that is no line of a board: \"{line}\"."),
    };

}
