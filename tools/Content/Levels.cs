using System.Globalization;
using System.Text;
using LevelDataScripts;

namespace Orbolo.Content;

/// <summary>Turns the levels of a set, one text a level, into the files that the game loads, with the table of their grades.</summary>
static class Levels
{
    static readonly string[] GameFolders = ["Board", "Tools/Validator", "Core/Serialization"];

    /// <summary>So many levels are checked and compiled together, so that one changed level costs little.</summary>
    const int Batch = 25;

    /// <summary>The game's static state serves one step at a time.</summary>
    static readonly Lock game = new();

    public static IEnumerable<Step> ToSteps(string folder)
    {
        var set = Path.GetFileName(folder);
        var root = Path.GetFullPath(Path.Combine(folder, "..", ".."));
        // The rules ask for the level that introduces a bubble. The game's own records write the files, and its validator checks them.
        string[] rules =
        [
            Path.Combine(root, "data", "Tutorial", $"tutorial_{DataSetHelper.MasterSet}.json"),
            .. GameFolders.Select(name => Path.GetFullPath(Path.Combine(root, "..", "src", "Game", name))).Where(Directory.Exists)
                .SelectMany(path => Directory.GetFiles(path, "*.cs", SearchOption.AllDirectories)).Order(StringComparer.Ordinal),
        ];
        string[] files = [.. Directory.GetFiles(folder, "*.txt").OrderBy(file => file.Length).ThenBy(file => file, StringComparer.Ordinal)];
        foreach (var (number, batch) in files.Chunk(Batch).Index())
            yield return InGame($"levels/{set} {number}", batch, output => Compile(set, batch, output));
        yield return InGame($"levels/{set}", files, output => Describe(folder, files, output));

        Step InGame(string name, string[] sources, Action<string> make) => new(name, [.. sources, .. rules], output =>
        {
            lock (game)
            {
                var player = Directory.CreateTempSubdirectory("orbolo-levels-");
                try
                {
                    GameLoop.Begin(new() { DataFolder = player.FullName, ContentFolder = root });
                    EngineLog.Enabled = false; // the game is chatty
                    LevelFormatterInitializer.Init();
                    make(output);
                }
                finally
                {
                    GameLoop.End();
                    Workers.Finish();
                    player.Delete(recursive: true);
                }
            }
        })
        {
            Recipe = Code.RecipeOf("Levels.cs"),
        };
    }

    static void Compile(string set, string[] files, string output)
    {
        var faults = new List<ContentException>();
        foreach (var file in files)
        {
            try
            {
                var level = Read(file);
                CheckPlayable(file, level);
                faults.AddRange(LevelRules.FindFaults(file, level));
                LevelRules.ListCautions(file, level, ValidationGroupType.CautionLevel);
                Write(output, $"{AssetCatalogue.Folder}/{LevelDataManager.GetAddressableLevelKey(set, level.levelNumber)}",
                    BinaryRecord.Serialize(level));
            }
            catch (ContentException fault)
            {
                faults.Add(fault); // the other files are checked all the same
            }
        }
        if (faults.Count > 0)
            throw new AggregateException(faults);
    }

    /// <summary>What needs the whole set: the rules of episodes, and the table of grades.</summary>
    static void Describe(string folder, string[] files, string output)
    {
        var set = Path.GetFileName(folder);
        var levels = Array.ConvertAll(files, Read);
        if (levels.Length == 0 || levels[^1].levelNumber != levels.Length)
            throw new ContentException(folder, 1, "the levels must be numbered from 1 without a gap");

        LevelValidator.ConsecutiveValidationState.Reset();
        foreach (var (file, level) in files.Zip(levels))
            LevelRules.ListCautions(file, level, ValidationGroupType.CautionEpisode);
        var metadata = Encoding.UTF8.GetBytes(LevelsMetadata.Serialize([.. levels.Select(level => level.difficultyType)]));
        Write(output, $"{AssetCatalogue.Folder}/{LevelDataManager.GetAddressableMetaDataKey(set)}", metadata);
        if (set != DataSetHelper.MasterSet)
            return;
        Write(output, "data/Backup/LevelsMetadata.json", metadata);
        Write(output, "data/Server/Levels.json", Encoding.UTF8.GetBytes($$"""{ "count": {{levels.Length}} }"""));
    }

    /// <summary>Read back once, so that the file is known to hold the level.</summary>
    static void CheckPlayable(string file, Data.Level level)
    {
        if (LevelCheck.FindFault(level, level.levelNumber) is { } fault)
            throw new ContentException(file, 1, $"the level can't be played: {fault}");
        if (Json.Levels.Write(BinaryRecord.Deserialize<Data.Level>(BinaryRecord.Serialize(level))) != Json.Levels.Write(level))
            throw new ContentException(file, 1, "the level isn't the same after it was written and read");
    }

    public static Data.Level Read(string file)
    {
        if (!int.TryParse(Path.GetFileNameWithoutExtension(file), NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            || number < 1 || Path.GetFileNameWithoutExtension(file) != $"{number}")
            throw new ContentException(file, 1, "a level is named by its number, without zeros before it");
        try
        {
            return LevelText.Read(File.ReadAllText(file), number);
        }
        catch (BoardTextException fault)
        {
            throw new ContentException(file, fault.Line, $"column {fault.Column}: {fault.Fault}");
        }
    }

    static void Write(string output, string name, byte[] bytes)
    {
        var path = Path.Combine(output, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, bytes);
    }
}
