using System.Text.Json;
using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace Orbolo.Content;

/// <summary>Tables that the board reads. The game plays on without them, only badly, so nobody would notice here.</summary>
static class BoardTables
{
    const int Bands = 5;

    /// <summary>Makes nothing. The game's own classes read the tables, so the step runs again when the game changes.</summary>
    public static Step ToStep(string folder) =>
        new("board tables", [.. Directory.EnumerateFiles(folder, "*.json", SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal), typeof(LevelText).Assembly.Location], _ => CheckAll(folder));

    static void CheckAll(string folder)
    {
        Check<ColorGroupPriorityData>(folder, ColorGroupPriorityData.ResourceName, table =>
            table.areaPriorities.Count < Bands ? ("areaPriorities", $"expected {Bands} weights in \"areaPriorities\"") : null);
        foreach (var name in BubbleStrikeInfo.filNames)
            Check<BubbleStrikePrioritySO>(folder, name, table =>
                table.neighborWeight is [] ? ("neighborWeight", "\"neighborWeight\" is empty, so nothing has a weight")
                : table.priorityEntryList is [] ? ("priorityEntryList", "\"priorityEntryList\" is empty") : null);
        Check<BubbleRecyclerVfxTuning>(folder, BubbleRecyclerVfxTuning.ResourceName, static _ => null);
        Check<TutorialLevelSettings>(folder, "Tutorial/tutorial_" + DataSetHelper.MasterSet, settings =>
            settings.bubbleTutorialInfos.CountBy(info => info.levelIndex).FirstOrDefault(level => level.Value > 1) is { Value: > 1 } level
                ? ($"levelIndex\"\\s*:\\s*{level.Key}\\b", $"two bubbles are introduced in level {level.Key}") : null);
    }

    /// <param name="findFault">Answers what is wrong, with a pattern for its place; the last one in the file is told.</param>
    static void Check<T>(string folder, string name, Func<T, (string Place, string Fault)?> findFault) where T : class
    {
        var path = Path.Combine(folder, name + ".json");
        if (!File.Exists(path))
            throw new ContentException(path, 1, "the board needs this table");
        var text = File.ReadAllText(path);
        if (!IsJson(text))
            return;
        if (findFault(Read<T>(path, text)) is var (place, fault))
            throw new ContentException(path,
                1 + text[..(Regex.Matches(text, place).LastOrDefault()?.Index ?? 0)].Count(sign => sign == '\n'), fault);
    }

    /// <summary>What isn't is refused where the data are copied.</summary>
    static bool IsJson(string text)
    {
        try
        {
            using var _ = JsonDocument.Parse(text);
        }
        catch (System.Text.Json.JsonException)
        {
            return false;
        }
        return true;
    }

    static T Read<T>(string path, string text)
    {
        try
        {
            return Json.Fields.Read<T>(text) ?? throw new ContentException(path, 1, $"this is no {typeof(T).Name}");
        }
        catch (JsonReaderException fault)
        {
            throw new ContentException(path, fault.LineNumber, fault.Message);
        }
        catch (JsonSerializationException fault)
        {
            throw new ContentException(path, Math.Max(1, fault.LineNumber), fault.Message);
        }
    }
}
