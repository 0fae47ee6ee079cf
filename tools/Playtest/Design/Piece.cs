namespace Orbolo.Playtest;

/// <summary>
/// A few hand-drawn lines of a board, with slots for the plan to fill:
/// <code>
/// ?  a plain bubble       a b c  a fixed colour     #  a wall      o  a soft obstacle
/// =  a covered bubble     !      a helper           *  a prize     @  a cloud
/// </code>
/// A file of <c>pieces</c> is one idea: a sentence, then its pieces with empty lines between them.
/// </summary>
sealed record Piece(string Name, string Idea, string Sentence, string[] Lines)
{
    public bool IsSymmetric { get; } = Lines.All(line => line.SequenceEqual(line.Reverse()));

    public double Fill { get; } = Lines.Average(line => line.Count(slot => slot != '.') / (double)line.Length);

    public bool HasClouds { get; } = Lines.Any(line => line.Contains('@'));

    public static List<Piece> ReadAll(string folder) =>
        [.. Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal).SelectMany(Read)];

    static IEnumerable<Piece> Read(string file)
    {
        var idea = Path.GetFileNameWithoutExtension(file);
        var blocks = File.ReadAllText(file).ReplaceLineEndings("\n").TrimEnd().Split("\n\n");
        return blocks.Skip(1).Select((block, i) => new Piece($"{idea}{i + 1}", idea, blocks[0], block.Replace(" ", "").Split('\n')));
    }
}
