namespace Orbolo.Content;

/// <summary>Tables that the board reads. The game plays on without them, only badly, so nobody would notice here.</summary>
static class BoardTables
{
    const int Bands = 5;

    public static void CheckAll(string folder)
    {
        Check<ColorGroupPriorityData>(folder, ColorGroupPriorityData.ResourceName, table =>
            table.areaPriorities.Count < Bands ? $"expected {Bands} weights in \"areaPriorities\"" : null);
        foreach (var name in BubbleStrikeInfo.filNames)
            Check<BubbleStrikePrioritySO>(folder, name, table =>
                table.neighborWeight is [] ? "\"neighborWeight\" is empty, so nothing has a weight" : table.priorityEntryList is [] ? "\"priorityEntryList\" is empty" : null);
        Check<BubbleRecyclerVfxTuning>(folder, BubbleRecyclerVfxTuning.ResourceName, static _ => null);
        Check<TutorialLevelSettings>(folder, "Tutorial/tutorial_" + DataSetHelper.MasterSet, settings =>
            settings.bubbleTutorialInfos.CountBy(info => info.levelIndex).FirstOrDefault(level => level.Value > 1) is { Value: > 1 } level
                ? $"two bubbles are introduced in level {level.Key}" : null);
    }

    static void Check<T>(string folder, string name, Func<T, string?> findFault) where T : class
    {
        var path = Path.Combine(folder, name + ".json");
        if (!File.Exists(path))
            throw new ContentException(path, 1, "the board needs this table");
        if (!Json.Fields.TryRead<T>(File.ReadAllText(path), out var table))
            throw new ContentException(path, 1, $"this is no {typeof(T).Name}");
        if (findFault(table!) is { } fault)
            throw new ContentException(path, 1, fault);
    }
}
