/*
 * Makes rough levels by stacking ready pieces that are drawn at random. Generate turns the four
 * pattern files into package files, one for each shape and each pair. OnGetRandomGeneratorLevel
 * serves levels from those packages, so they must have been written before; OnRandomGenerator
 * stacks a single level straight from the patterns. GetPatternLevel does the stacking for both
 * ways.
 */
namespace Orbolo;

/// <summary>Stacks hand-made pieces into the shape of a board, for a designer to begin with.</summary>
public sealed class EditLevelGenerator
{
    /// <summary>
    /// Four to six pieces, since Rng.Range leaves out its upper end. LastStartLine limits where a
    /// piece may begin, not where it ends.
    /// </summary>
    const int FewestPieces = 4, MostPieces = 6, LastStartLine = 40, LevelsInPackage = 30;

    /// <summary>
    /// The order counts: it is the index into the patterns read, and it orders the names in a
    /// pair's file, such as quad_hexa.
    /// </summary>
    readonly string[] patternNames = ["quad", "hexa", "tri", "ver"];

    /// <summary>The packages by name, read once.</summary>
    readonly OrderedDictionary<string, List<Data.Level>> generatorLevel = [];

    /// <summary>Each shape, and each pair of shapes.</summary>
    IEnumerable<string[]> Packages =>
        patternNames.SelectMany((first, index) => patternNames[index..]
            .Select(second => first == second ? [first] : new[] { first, second }));

    [NonTryCatchable]
    public static string PatternPath(string name) => LevelFiles.Root + "/pattern_" + name + "_package.txt";

    [NonTryCatchable]
    static string PackagePath(string[] shapes) => LevelFiles.Root + "/generator_" + string.Join('_', shapes) + "_package.txt";

    public ZelqResult OnGenerator() => EditAlerts.Ask("경고", "패턴별 패키지를 다시 생성할까요?", () => Generate(writeToFile: true), "생성", "취소");

    public bool Generate(bool writeToFile)
    {
        // All patterns are read first, so a damaged one stops the run before any package is
        // overwritten.
        if (ReadAll(patternNames.Select(PatternPath)) is not { } patterns)
            return false;
        foreach (var shapes in Packages)
        {
            // Pieces are pooled, not shapes: with 10 quads and 30 hexas, a hexa is three times as
            // likely at each draw.
            var pattern = shapes.SelectMany(shape => patterns[Array.IndexOf(patternNames, shape)]).ToList();
            var levels = Enumerable.Range(0, LevelsInPackage).Select(_ => GetPatternLevel(pattern)).ToList();
            ZelqLogger.Log("write : " + PackagePath(shapes));
            if (writeToFile)
                ToolFiles.Write(PackagePath(shapes), LevelDataManager.LevelSerializerSettings.WritePretty(levels));
        }
        return true;
    }

    /// <summary>One level of all shapes.</summary>
    public bool OnRandomGenerator(Action<Data.Level?>? callback)
    {
        if (ReadAll(patternNames.Select(PatternPath)) is not { } patterns)
            return false;
        var level = GetPatternLevel([.. patterns.SelectMany(static pieces => pieces)]);
        callback?.Invoke(level);
        return level is not null;
    }

    /// <param name="packageName">"all", a shape, or two shapes in either order, such as "hexa_quad".</param>
    public bool OnGetRandomGeneratorLevel(string packageName, Action<List<Data.Level>>? callback)
    {
        // Filled as a whole or not at all; after a failed read it stays empty, and the next call
        // tries again.
        if (generatorLevel.Count == 0)
        {
            if (ReadAll(Packages.Select(PackagePath)) is not { } packages)
                return false;
            foreach (var (shapes, package) in Packages.Zip(packages))
                generatorLevel[string.Join('_', shapes)] = package;
        }
        // Sorting by patternNames makes "hexa_quad" find quad_hexa. A name that is no package
        // throws in the lookup.
        var levels = packageName == "all"
            ? [.. generatorLevel.Values.SelectMany(static package => package)]
            : generatorLevel[string.Join('_', packageName.Split('_').OrderBy(shape => Array.IndexOf(patternNames, shape)))];
        // These are the cached levels, not copies, so a change made to one shows in later calls.
        callback?.Invoke(levels);
        return levels.Count > 0;
    }

    /// <summary>The levels of each file; null, after one log line, when one of them is missing or damaged.</summary>
    static List<List<Data.Level>>? ReadAll(IEnumerable<string> paths)
    {
        List<List<Data.Level>> files = [];
        foreach (var path in paths)
        {
            // An empty list is refused too, since GetPatternLevel draws from it and needs at least
            // one entry.
            if (!File.Exists(path) || !Json.Levels.TryRead(File.ReadAllText(path), out List<Data.Level>? levels)
                || levels is not [_, ..] || levels.Exists(static level => level?.bubbles is null))
            {
                DebugWrapper.LogError($"{path} is missing or damaged.");
                return null;
            }
            files.Add(levels);
        }
        return files;
    }

    /// <summary>A piece's long lines land on long lines; where that leaves a gap, a full line closes it.</summary>
    public Data.Level? GetPatternLevel(List<Data.Level> pattern)
    {
        var bubbles = new List<Data.Rizuzi>();
        var line = 0;
        for (var pieces = Rng.Range(FewestPieces, MostPieces + 1); pieces > 0 && line <= LastStartLine; pieces--, line++)
            Stack(pattern[Rng.Range(0, pattern.Count)].bubbles);
        return new()
        {
            bubbles = bubbles,
            covers = [],
            boardCondition = new() { color = [(int)BubbleColor.Red], startColor = [], starScore = [2000, 4000, 6000] },
            randomAssistsInfo = [],
        };

        void Stack(List<Data.Rizuzi> piece)
        {
            if (piece is not [var first, ..])
                return;
            if (first.y is 0 or 1 && first.y != (line & 1))
                AddFiller();
            var pieceLine = first.y;
            foreach (var bubble in piece)
            {
                if (bubble.y > pieceLine)
                {
                    line++;
                    pieceLine = bubble.y;
                }
                // Only the place is taken from the piece; Add gives it a normal type and a new
                // colour.
                Add(bubble.x);
            }
        }

        void AddFiller()
        {
            // An odd line holds one bubble fewer than an even one, so x stops one cell earlier
            // there.
            for (var x = 0; x < Coordinate.width - (line & 1); x++)
                Add(x);
            line++;
        }

        void Add(int x) => bubbles.Add(new((int)BubbleType.Normal, x, line, BubbleHandler.RandomColor));
    }
}
