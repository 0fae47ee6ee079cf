using System.Globalization;
using System.Text;
using LevelDataScripts;

namespace Orbolo.Content;

/// <summary>Turns the levels of a set, one text a level, into the files that the game loads, with the table of their grades.</summary>
static class Levels
{
    static readonly string[] GameFolders = ["Board", "Tools/Validator", "Core/Serialization"];

    public static Step ToStep(string folder)
    {
        string[] files = [.. Directory.EnumerateFiles(folder, "*.txt").Order(StringComparer.Ordinal)];
        // The rules ask for the level that introduces a bubble.
        var root = Path.GetFullPath(Path.Combine(folder, "..", ".."));
        var tutorials = Path.Combine(root, "data", "Tutorial", $"tutorial_{DataSetHelper.MasterSet}.json");
        // The game's own records write the files, and its validator checks them, so the step runs again when these change.
        var gameCode = GameFolders.Select(name => Path.GetFullPath(Path.Combine(root, "..", "src", "Game", name))).Where(Directory.Exists)
            .SelectMany(path => Directory.GetFiles(path, "*.cs", SearchOption.AllDirectories)).Order(StringComparer.Ordinal);
        return new Step("levels/" + Path.GetFileName(folder), [.. files, tutorials, .. gameCode], output =>
        {
            GameLoop.Begin(new() { DataFolder = Path.GetTempPath(), ContentFolder = root });
            EngineLog.Enabled = false; // the game is chatty
            Make(Path.GetFileName(folder), files, output);
        })
        {
            Recipe = Code.RecipeOf("Levels.cs"),
        };
    }

    static void Make(string set, string[] files, string output)
    {
        LevelFormatterInitializer.Init();
        var faults = new List<ContentException>();
        var levels = new SortedDictionary<int, Data.Level>();
        foreach (var file in files)
        {
            try
            {
                var level = Read(file);
                levels.Add(level.levelNumber, level);
                faults.AddRange(LevelRules.FindFaults(file, level));
            }
            catch (ContentException fault)
            {
                faults.Add(fault); // the other files are checked all the same
            }
        }
        if (faults.Count > 0)
            throw new AggregateException(faults);
        if (levels.Count == 0 || levels.Keys.Last() != levels.Count)
            throw new ContentException(Path.GetDirectoryName(files.FirstOrDefault()) ?? set, 1, "the levels must be numbered from 1 without a gap");

        LevelRules.ListCautions(levels.Values.Select(level => (files.First(file => Path.GetFileNameWithoutExtension(file) == $"{level.levelNumber}"), level)));
        foreach (var level in levels.Values)
            Write(output, $"{AssetCatalogue.Folder}/{LevelDataManager.GetAddressableLevelKey(set, level.levelNumber)}", BinaryRecord.Serialize(level));
        var metadata = Encoding.UTF8.GetBytes(LevelsMetadata.Serialize([.. levels.Values.Select(level => level.difficultyType)]));
        Write(output, $"{AssetCatalogue.Folder}/{LevelDataManager.GetAddressableMetaDataKey(set)}", metadata);
        if (set != DataSetHelper.MasterSet)
            return;
        Write(output, "data/Backup/LevelsMetadata.json", metadata);
        Write(output, "data/Server/Levels.json", Encoding.UTF8.GetBytes($$"""{ "count": {{levels.Count}} }"""));
    }

    /// <summary>Read back once, so that the file is known to hold the level.</summary>
    static Data.Level Read(string file)
    {
        if (!int.TryParse(Path.GetFileNameWithoutExtension(file), NumberStyles.None, CultureInfo.InvariantCulture, out var number) || number < 1 || Path.GetFileNameWithoutExtension(file) != $"{number}")
            throw new ContentException(file, 1, "a level is named by its number, without zeros before it");
        try
        {
            var level = LevelText.Read(File.ReadAllText(file), number);
            if (LevelCheck.FindFault(level, number) is { } fault)
                throw new ContentException(file, 1, $"the level can't be played: {fault}");
            if (Json.Levels.Write(BinaryRecord.Deserialize<Data.Level>(BinaryRecord.Serialize(level))) != Json.Levels.Write(level))
                throw new ContentException(file, 1, "the level isn't the same after it was written and read");
            return level;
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
