/*
 * Writes a level as the lines that Read understands, and holds the small writers for colours,
 * types, pairs and assists, with ReadTypes as the counterpart of Types. Write puts the properties
 * first, then "board" and the cells from BoardText. A value that comes out as an empty text gets
 * no line.
 */
using System.Text;

namespace Orbolo;

partial class LevelText
{
    /// <summary>What a level is about, in the order of the bits of its type.</summary>
    static readonly string[] typeNames = ["dig", "snipe", "puzzle", "blast", "labour"];

    /// <summary>What <see cref="Read"/> turns into this level again. What it assumes anyway is left out.</summary>
    public static string Write(Data.Level level)
    {
        var board = level.boardCondition;
        var text = new StringBuilder();
        Line("author", level.author?.Trim());
        Line("moves", $"{board.moveCount}");
        Line("colours", Letters(board.color));
        Line("start", Letters(board.startColor));
        // The count itself isn't written, since Read counts the butterflies anew from the board.
        Line("goal", level.butterflyCount > 0 ? "butterflies" : "pop");
        Line("grade", level.difficultyType.ToString().ToLowerInvariant());
        Line("type", Types(level.levelType));
        Line("subtype", Types(level.levelTypeSub));
        Line("sparks", Pair(level.sparkLineGroupSize, level.sparksPerGroup));
        Line("splashes", Pair(level.colorSplashLineGroupSize, level.colorSplashesPerGroup));
        Line("butterflies", Pair(level.butterflyLineGroupSize, level.butterfliesPerGroup));
        if (!board.starScore.SequenceEqual(GetStarScores(level)))
            Line("stars", string.Join(' ', board.starScore));
        // Compared as text, because two lists with equal entries aren't equal as objects. The
        // order of the entries matters too.
        if (Assists(level.randomAssistsInfo) != Assists(usualAssists))
            Line("assists", Assists(level.randomAssistsInfo));
        return text.Append("board\n").Append(BoardText.Write(level)).Append('\n').ToString();

        void Line(string name, string? words)
        {
            if (!string.IsNullOrEmpty(words))
                text.Append(name).Append(' ').Append(words).Append('\n');
        }
    }

    static string Letters(int[]? colors) =>
        string.Join(' ', (colors ?? []).Select(static color => BubbleTokens.Write(new() { c = color })));

    /// <summary>
    /// Bit 0 is the first name: 6 has bits 1 and 2 and gives "snipe puzzle".
    /// </summary>
    static string Types(int bits) => string.Join(' ', typeNames.Where((_, bit) => (bits >> bit & 1) == 1));

    static string Pair(int lines, int each) => lines == 0 && each == 0 ? "" : $"{lines}/{each}";

    static string Assists(List<Data.RandomAssistsInfo>? assists) =>
        string.Join(' ', (assists ?? [])
            .Select(static assist => $"{BubbleTokens.Write(new() { t = (int)assist.type })} {assist.probability}"));

    /// <summary>
    /// Null if a word is unknown, 0 if there are none. Without Distinct, "dig dig" would add up to
    /// 2, which is "snipe".
    /// </summary>
    static int? ReadTypes(string[] words) => words.All(typeNames.Contains)
        ? words.Distinct().Sum(static word => 1 << Array.IndexOf(typeNames, word))
        : null;
}
