/*
 * Converts one set of levels per call of SerializeAllLevels, which walks the level indexes from
 * zero. SerializeLevel completes each source, writes its binary file, notes it in the shared
 * mapping and returns its grade; the grades gather in an array whose slot 0 is level 1. Once the
 * loop is through, the mapping and the metadata are written from what was gathered. The main set
 * has to be converted before the others, which read its metadata.
 */
using Newtonsoft.Json.Linq;

namespace Orbolo;

/// <summary>
/// A tool, which the game never calls: turns the JSON levels that the level editor saves into level files, with the table of
/// their grades and a map from number to source. Paths are relative to the project's folder.
/// </summary>
public static class DataRootConverter
{
    const int LevelsInEpisode = 20;
    const string ColorGroupKey = "999999";
    const string ColorGroupPath = "program/Assets/Script/99.Util/ColorGroup/ColorGroupPriorityData.json";

    /// <summary>Only the main set needs every level; the others fall back on it.</summary>
    [SkipExecTimeCheck]
    public static ZelqResult SerializeAllLevels(string prefix, int maxLvl, bool skipSettingAddressable)
    {
        // A set without a source folder counts as done, and nothing is written.
        if (!Directory.Exists("Assets/Data/text/" + prefix))
            return ZelqResult.Success;

        LevelFormatterInitializer.Init();
        var watch = System.Diagnostics.Stopwatch.StartNew();
        LevelsMetadata? master = null;
        if (prefix != DataSetHelper.MasterSet)
        {
            var path = GetBinaryFolder(DataSetHelper.MasterSet) + "/LevelsMetadata.json";
            if (!File.Exists(path))
            {
                DebugWrapper.LogError("MASTER LevelsMetadata.json 파일이 없습니다.");
                return ZelqResult.Failure;
            }
            master = LevelsMetadata.Deserialize(File.ReadAllText(path));
        }

        var binaryDir = GetBinaryFolder(prefix);
        Directory.CreateDirectory(binaryDir);
        var difficulties = new int[maxLvl];
        var globalMapping = new Dictionary<string, string>();
        // A level that another set lacks gets no binary file and no mapping entry, only the main
        // set's grade, looked up by its number, i + 1.
        for (var i = 0; i < maxLvl; i++)
        {
            var source = GetSourceTextPath(prefix, i);
            if (File.Exists(source))
                difficulties[i] = SerializeLevel(source, i, binaryDir, globalMapping);
            else if (prefix == DataSetHelper.MasterSet)
            {
                // Binary files written so far stay, but the mapping and the metadata are not
                // written.
                DebugWrapper.LogError("파일 없음: " + source);
                return ZelqResult.Failure;
            }
            else if (master is null)
                DebugWrapper.LogError("Null: masterLevelsMetaData");
            else
                difficulties[i] = LevelsMetadata.GetMax4ValueFromBitArray(master.LevelsDifficulty, i + 1);
        }
        ZelqLogger.Log($"To Binary: {watch.Elapsed}");
        WriteGlobalMapping(prefix, globalMapping);
        watch.Restart();
        WriteLevelsMetadata(prefix, binaryDir, difficulties);
        ZelqLogger.Log($"Make MataData: {watch.Elapsed}");
        return ZelqResult.Success;
    }

    static string GetBinaryFolder(string prefix) => "Assets/Data/Binary/" + prefix;

    /// <summary>
    /// The index counts from zero, episodes and files from one: 19 gives 001_episode1/20.txt, and
    /// 20 gives 002_episode2/1.txt.
    /// </summary>
    public static string GetSourceTextPath(string prefix, int i) =>
        $"Assets/Data/text/{prefix}/000_NORMAL/{i / LevelsInEpisode + 1:D3}_episode{i / LevelsInEpisode + 1}/{i % LevelsInEpisode + 1}.txt";

    /// <summary>Also writes the source anew, in order. A level that can't be read ends the conversion.</summary>
    [NonTryCatchable]
    public static int SerializeLevel(string sourceTextPath, int i, string binaryDir, Dictionary<string, string> globalMapping)
    {
        var level = Json.Levels.Read<Data.Level>(File.ReadAllText(sourceTextPath))!;
        // The number comes from the file's place, whatever the source says.
        level.levelNumber = i + 1;
        level.covers ??= [];
        level.bubbles = [.. level.bubbles.OrderBy(bubble => bubble.y).ThenBy(bubble => bubble.x)];
        if (level.randomAssistsInfo is null or [])
            level.randomAssistsInfo = LevelText.GetUsualAssists();
        File.WriteAllBytes($"{binaryDir}/{level.levelNumber}.bytes", BinaryRecord.Serialize(level));
        // The source takes on the number, the order and the defaults set above, so the next run
        // starts from the completed text.
        File.WriteAllText(sourceTextPath, Json.Levels.WritePretty(level));
        // Paths in the mapping begin one folder higher, as ColorGroupPath does.
        globalMapping[$"{level.levelNumber}"] = sourceTextPath.Replace("Assets/", "program/Assets/");
        return (int)level.difficultyType;
    }

    public static ZelqResult WriteLevelsMetadata(string prefix, string binaryDir, int[] difficulties)
    {
        var text = LevelsMetadata.Serialize(Array.ConvertAll(difficulties, difficulty => (Common.DifficultyType)difficulty));
        File.WriteAllText(binaryDir + "/LevelsMetadata.json", text);
        if (prefix != DataSetHelper.MasterSet)
            return ZelqResult.Success;
        Directory.CreateDirectory("Assets/Data/Resources/Backup");
        File.WriteAllText("Assets/Data/Resources/Backup/LevelsMetadata.json", text);
        return ZelqResult.Success;
    }

    public static ZelqResult WriteGlobalMapping(string prefix, Dictionary<string, string> globalMapping)
    {
        var isMaster = prefix == DataSetHelper.MasterSet;
        // This goes into the caller's own dictionary. Keys are sorted as numbers, so 10 follows 9
        // and not 1, and this one comes last while level numbers stay below it; a key that isn't a
        // number would throw.
        if (isMaster)
            globalMapping[ColorGroupKey] = ColorGroupPath;
        var path = isMaster ? "Assets/Data/global_mapping.json" : $"Assets/Data/global_mapping_{prefix}.json";
        File.WriteAllText(path,
            new JObject(globalMapping.OrderBy(entry => int.Parse(entry.Key)).Select(entry => new JProperty(entry.Key, entry.Value)))
                .ToString());
        ZelqLogger.Log("Global mapping file created: " + path);
        return ZelqResult.Success;
    }
}
