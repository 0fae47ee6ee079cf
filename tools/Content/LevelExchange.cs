using Newtonsoft.Json;

namespace Orbolo.Content;

/// <summary>Carries levels between the texts in content/levels and the JSON files that the level editor works on.</summary>
/// <param name="project">The folder that holds "content" and "Assets".</param>
sealed class LevelExchange(string project)
{
    string Sources => Path.Combine(project, "content", "levels");
    string EditorRoot => Path.Combine(project, LevelFiles.Root);

    /// <summary>Writes every set, the generator's pieces and the table of colour clusters. Answers the number of levels.</summary>
    /// <param name="force">Also over work in the editor that wasn't imported.</param>
    public int Export(bool force)
    {
        var count = 0;
        foreach (var set in Directory.GetDirectories(Sources).Select(Path.GetFileName).OfType<string>())
        {
            var levels = ReadSources(set).ConvertAll(source => source.Level);
            var folder = Path.Combine(EditorRoot, set, LevelFiles.NormalFolder);
            if (Directory.Exists(folder))
            {
                if (!force && !ReadEdited(set).Select(edited => Essence(edited.Level)).SequenceEqual(levels.Select(Essence)))
                    throw new ContentException(folder, 1, "these levels differ from their texts: import them, or export with --force");
                Directory.Delete(folder, recursive: true);
            }
            foreach (var (episode, ofEpisode) in levels.Chunk(LevelFiles.LevelsInEpisode).Index())
                foreach (var (index, level) in ofEpisode.Index())
                    Write(Path.Combine(project, LevelFiles.PathOf(set, episode + 1, index + 1)), Json.Levels.WritePretty(level));
            count += levels.Count;
        }
        foreach (var file in Directory.GetFiles(Path.Combine(project, "content", "patterns"), "*.txt"))
            Write(Path.Combine(project, EditLevelGenerator.PatternPath(Path.GetFileNameWithoutExtension(file))),
                Json.Levels.WritePretty(ReadPieces(file)));

        var table = ColorGroupPriorityData.ResourceName + ".json";
        var clusters = Json.Fields.Read<ColorGroupPriorityData>(File.ReadAllText(Path.Combine(project, "content", "data", table)));
        Write(Path.Combine(EditorRoot, table), Json.Fields.WritePretty(clusters));
        return count;
    }

    /// <summary>
    /// Numbers the editor's levels in the order of their folders and files. Answers how many texts were written or deleted.
    /// </summary>
    public int Import()
    {
        if (!Directory.Exists(EditorRoot))
            throw new ContentException(EditorRoot, 1, "there is nothing to import: export first");
        var sets = Directory.GetDirectories(EditorRoot).Select(Path.GetFileName).OfType<string>();
        // Nothing is written before all of it is known to be sound.
        return sets.Select(set => (Set: set, Texts: TextsOf(set))).ToList().Sum(set => Replace(Path.Combine(Sources, set.Set), set.Texts));
    }

    /// <summary>
    /// A level that didn't change keeps its text, wherever it has moved. One that did keeps the comments of the text it replaces.
    /// </summary>
    List<string> TextsOf(string set)
    {
        var sources = ReadSources(set);
        var edited = ReadEdited(set);
        var unclaimed = sources.Index().GroupBy(source => Essence(source.Item.Level))
            .ToDictionary(same => same.Key, same => new Queue<int>(same.Select(source => source.Index)));
        var twins = edited.ConvertAll(level => unclaimed.GetValueOrDefault(Essence(level.Level)) is { Count: > 0 } free
            ? free.Dequeue()
            : -1);

        var texts = new List<string>();
        var next = 0;
        foreach (var ((file, level), twin) in edited.Zip(twins))
        {
            if (twin >= 0)
            {
                texts.Add(sources[twin].Text);
                next = twin + 1;
                continue;
            }
            var replaced = next < sources.Count && !twins.Contains(next) ? sources[next++].Text : "";
            texts.Add(string.Concat(replaced.Split('\n').Where(line => line.StartsWith('#')).Select(line => line + "\n"))
                + CheckedText(file, level));
        }
        return texts;
    }

    static string CheckedText(string file, Data.Level level)
    {
        var text = LevelText.Write(level);
        try
        {
            LevelText.Read(text, 1);
            return text;
        }
        catch (BoardTextException fault)
        {
            throw new ContentException(file, 1, fault.Fault);
        }
    }

    static int Replace(string folder, List<string> texts)
    {
        var changes = 0;
        foreach (var (index, text) in texts.Index())
        {
            var file = Path.Combine(folder, $"{index + 1}.txt");
            if (File.Exists(file) && File.ReadAllText(file) == text)
                continue;
            Write(file, text);
            changes++;
        }
        for (var number = texts.Count + 1; File.Exists(Path.Combine(folder, $"{number}.txt")); number++, changes++)
            File.Delete(Path.Combine(folder, $"{number}.txt"));
        return changes;
    }

    /// <summary>The same for two levels that differ only in their numbers.</summary>
    static string Essence(Data.Level level) => LevelText.Write(level);

    List<(string Text, Data.Level Level)> ReadSources(string set)
    {
        var folder = Path.Combine(Sources, set);
        return Directory.Exists(folder) ? [.. LevelFiles.LevelsIn(folder).Select(file => (File.ReadAllText(file), Levels.Read(file)))] : [];
    }

    List<(string File, Data.Level Level)> ReadEdited(string set) =>
        [.. LevelFiles.EpisodesIn(Path.Combine(EditorRoot, set)).SelectMany(LevelFiles.LevelsIn).Select(file => (file, ReadJson(file)))];

    static Data.Level ReadJson(string file)
    {
        try
        {
            var level = LevelFiles.Read(file);
            return LevelCheck.FindFault(level) is { } fault
                ? throw new ContentException(file, 1, $"the level can't be played: {fault}")
                : level;
        }
        catch (JsonException exception)
        {
            throw new ContentException(file, 1, exception.Message);
        }
    }

    /// <summary>Boards with an empty line between them.</summary>
    static List<Data.Level> ReadPieces(string file)
    {
        try
        {
            var boards = File.ReadAllText(file).ReplaceLineEndings("\n").Split("\n\n").Where(piece => !piece.StartsWith('#'));
            return [.. boards.Select(board => new Data.Level { bubbles = BoardText.Read(board, isExact: true).Bubbles })];
        }
        catch (BoardTextException fault)
        {
            throw new ContentException(file, 1, $"line {fault.Line} of a piece: {fault.Fault}");
        }
    }

    static void Write(string file, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file + ".new", text);
        File.Move(file + ".new", file, overwrite: true);
    }
}
