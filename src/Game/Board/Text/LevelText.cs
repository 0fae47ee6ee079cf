/*
 * Reads a level from its text in one pass over the properties, then one over the board. Read fills
 * a level with defaults, hands each line above "board" to ReadProperty, and then lets ReadBoard
 * parse the cells and check them against the level's colours. Butterflies and star scores come
 * last, as they are worked out from the bubbles. The small readers return null or false for bad
 * words, and their callers turn that into a BoardTextException with the line in the whole text.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>
/// A level as a text that people can read: a line for each property, then "board" and the board, see <see cref="BoardText"/>.
/// The file's name gives the number.
/// <code>
/// author Mo
/// moves 25
/// colours B P Y
/// start B Y
/// goal pop            or: butterflies
/// grade normal        or: hard, superhard
/// type snipe puzzle   what it is about, of: dig snipe puzzle blast labour; likewise subtype
/// sparks 6/1          so many covers in each group of so many lines; likewise butterflies, splashes
/// stars 900 3900 10900  only when they differ from the rule
/// assists mb 3 li 1   what "as" may become, by weight
/// board
/// R R R ? ? ? ? ? ? ? ?
///  ...
/// </code>
/// </summary>
[NonTryCatchable]
public static partial class LevelText
{
    /// <summary>The second and the third star want two and four moves to spare.</summary>
    const int SecondStar = 3000, ThirdStar = 10000;

    /// <summary>
    /// One list for the whole program, which Write also compares with. Levels get copies through
    /// GetUsualAssists, so that a change to a level's list doesn't reach the others.
    /// </summary>
    static readonly List<Data.RandomAssistsInfo> usualAssists =
        [new(BubbleType.MiniBomb, 3), new(BubbleType.Lightning, 1), new(BubbleType.Rainbow, 2), new(BubbleType.Fireball, 3),
            new(BubbleType.SparkBall, 1)];

    public static List<Data.RandomAssistsInfo> GetUsualAssists() =>
        usualAssists.ConvertAll(assist => new Data.RandomAssistsInfo(assist.type, assist.probability));

    /// <exception cref="BoardTextException"/>
    public static Data.Level Read(string text, int levelNumber)
    {
        // One kind of line ending keeps the line numbers in faults right. TrimEnd drops blank
        // lines at the end, which would otherwise be taken as rows of the board.
        var lines = text.ReplaceLineEndings("\n").TrimEnd().Split('\n');
        // Defaults for lines that may be missing. The star scores stay null here, which later
        // tells that no "stars" line was given.
        var level = new Data.Level
        {
            levelNumber = levelNumber,
            boardCondition = new() { startColor = [] },
            randomAssistsInfo = GetUsualAssists(),
        };
        // The first line that is just "board" ends the properties; spaces around it don't matter.
        var first = Array.FindIndex(lines, line => line.Trim() == "board");
        if (first < 0)
            throw new BoardTextException(lines.Length, 1, "expected a line \"board\" and the board after it");

        var seen = new HashSet<string>();
        // Splitting at any white space lets blank lines fail the pattern, and those that begin
        // with "#" are comments. Indices count from 0, lines in faults from 1.
        for (var i = 0; i < first; i++)
            if (lines[i].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries) is [var name, .. var words] && !name.StartsWith('#'))
                ReadProperty(level, name, words, i + 1, seen);
        // These two have no default. The fault points at the line "board", before which they
        // should have stood.
        foreach (var name in new[] { "moves", "colours" })
            if (!seen.Contains(name))
                throw new BoardTextException(first + 1, 1, $"expected a line \"{name}\" before the board");

        // Comes after the properties, because the cells are checked against the colours.
        ReadBoard(level, lines, first + 1);
        // Until here the count is only a mark: 1 for the goal "butterflies", 0 for "pop". Now it
        // becomes the butterflies on the board plus those generated later.
        if (level.butterflyCount > 0)
            level.butterflyCount = level.bubbles.Count(bubble => bubble.Kind == BubbleType.Butterfly)
                + PuzzleCtrl.CountGeneratedButterflies(level);
        // Needs the bubbles, so it can't be done with the other defaults.
        level.boardCondition.starScore ??= GetStarScores(level);
        return level;
    }

    /// <summary>
    /// The parameter first is the index of the board's first row, and so also the number of lines
    /// above it.
    /// </summary>
    static void ReadBoard(Data.Level level, string[] lines, int first)
    {
        try
        {
            (level.bubbles, level.covers) = BoardText.Read(string.Join('\n', lines.Skip(first)), isExact: true);
        }
        catch (BoardTextException fault)
        {
            throw new BoardTextException(fault.Line + first, fault.Column, fault.Fault);
        }
        // Each fixed colour must be among the level's, both halves of a duo included. Random ones
        // pass, since ColorsOf gives nothing for them. The -1 means that none is missing, as 0 is
        // a real colour.
        foreach (var bubble in level.bubbles)
            if (BubbleTokens.ColorsOf(bubble)
                .FirstOrDefault(color => !level.boardCondition.color.Contains(color), -1) is >= 0 and var missing)
                throw new BoardTextException(bubble.y + first + 1, 1,
                    $"cell ({bubble.x}, {bubble.y}) is {(BubbleColor)missing}, which isn't among the level's colours");
    }

    /// <summary>A star for ten points a bubble that scores, and two for moves to spare.</summary>
    static int[] GetStarScores(Data.Level level)
    {
        // Bubbles worth 900 together give 900, 3900 and 10900.
        var star = level.bubbles.Sum(bubble => BubbleScore.GetMatchScore(bubble.Kind));
        return [star, star + SecondStar, star + ThirdStar];
    }

    static void ReadProperty(Data.Level level, string name, string[] words, int line, HashSet<string> seen)
    {
        // Only builds the exception, so that it can stand after "throw" in the middle of an
        // expression.
        BoardTextException Fault(string expected) => new(line, 1, $"expected {expected} after \"{name}\"");
        // A second line of the same name is refused rather than silently replacing the first.
        if (!seen.Add(name))
            throw new BoardTextException(line, 1, $"there are two lines \"{name}\"");
        switch (name)
        {
            case "author":
                level.author = string.Join(' ', words);
                break;
            case "moves":
                // Zero is refused, and so are signs and numbers too big for an int.
                level.boardCondition.moveCount = words is [var moves] && TryRead(moves, out var count) && count > 0
                    ? count
                    : throw Fault("a number");
                break;
            case "colours":
                // At least one colour is needed here, while "start" may be empty: ReadColors gives
                // an empty array for no words and null only for bad ones.
                level.boardCondition.color = ReadColors(words) is { Length: > 0 } colors ? colors : throw Fault("letters of colours");
                break;
            case "start":
                level.boardCondition.startColor = ReadColors(words) ?? throw Fault("letters of colours");
                break;
            case "stars":
                // Every word has passed TryRead, so int.Parse gets nothing but digits that fit.
                level.boardCondition.starScore = words.Length == 3 && words.All(word => TryRead(word, out _))
                    ? [.. words.Select(int.Parse)]
                    : throw Fault("three numbers");
                break;
            case "grade":
                level.difficultyType = words switch
                {
                    ["normal"] => Common.DifficultyType.Normal,
                    ["hard"] => Common.DifficultyType.Hard,
                    ["superhard"] => Common.DifficultyType.SuperHard,
                    _ => throw Fault("normal, hard or superhard"),
                };
                break;
            case "goal":
                // How many they are is counted when the board is known.
                level.butterflyCount = words switch { ["pop"] => 0, ["butterflies"] => 1, _ => throw Fault("pop or butterflies") };
                break;
            case "type":
                level.levelType = ReadTypes(words) ?? throw Fault(string.Join(", ", typeNames));
                break;
            case "subtype":
                level.levelTypeSub = ReadTypes(words) ?? throw Fault(string.Join(", ", typeNames));
                break;
            case "sparks":
                (level.sparkLineGroupSize, level.sparksPerGroup) = ReadPair(words) ?? throw Fault("lines/number");
                break;
            case "splashes":
                (level.colorSplashLineGroupSize, level.colorSplashesPerGroup) = ReadPair(words) ?? throw Fault("lines/number");
                break;
            case "butterflies":
                (level.butterflyLineGroupSize, level.butterfliesPerGroup) = ReadPair(words) ?? throw Fault("lines/number");
                break;
            case "assists":
                level.randomAssistsInfo = ReadAssists(words) ?? throw Fault("names of bubbles, each with a number");
                break;
            default:
                throw new BoardTextException(line, 1, $"there is no property \"{name}\"");
        }
    }

    static bool TryRead(string word, out int number) => int.TryParse(word, NumberStyles.None, CultureInfo.InvariantCulture, out number);

    /// <summary>
    /// Takes single characters only, which keeps out names such as "chR" and pairs such as "RG". A
    /// bad word becomes -1, and one of those spoils the whole line.
    /// </summary>
    static int[]? ReadColors(string[] words)
    {
        int[] colors = [.. words.Select(word => word.Length == 1 && BubbleTokens.TryRead(word, out _, out var color) ? color : -1)];
        return colors.All(color => color is >= 0 and < (int)BubbleColor.Count) ? colors : null;
    }

    /// <summary>
    /// One word with one slash: "6/1" gives (6, 1), but "6 / 1" is three words and gives null.
    /// </summary>
    static (int, int)? ReadPair(string[] words) =>
        words is [var pair] && pair.Split('/') is [var lines, var count] && TryRead(lines, out var a) && TryRead(count, out var b)
        ? (a, b)
        : null;

    /// <summary>
    /// Words go in twos, a name and its weight. An odd count leaves a last chunk of one word, which
    /// fails the pattern and gives null. A colour after the name is read but dropped.
    /// </summary>
    static List<Data.RandomAssistsInfo>? ReadAssists(string[] words)
    {
        var assists = new List<Data.RandomAssistsInfo>();
        foreach (var pair in words.Chunk(2))
        {
            if (pair is not [var name, var weight] || !BubbleTokens.TryRead(name, out var type, out _)
                || !TryRead(weight, out var probability))
                return null;
            assists.Add(new(type, probability));
        }
        return assists;
    }
}
