using Newtonsoft.Json;

namespace Orbolo;

/// <summary>The editor's levels: a JSON file each, twenty to an episode's folder, below the working directory.</summary>
[NonTryCatchable]
public static class LevelFiles
{
    public const string Root = "Assets/Data/text", NormalFolder = "000_NORMAL";
    public const int LevelsInEpisode = 20;

    public static string EpisodeName(int episode) => $"{episode:D3}_episode{episode}";

    public static string EpisodeFolder(string dataset, int episode) => Path.Combine(Root, dataset, NormalFolder, EpisodeName(episode));

    public static string PathOf(string dataset, int episode, int level) => Path.Combine(EpisodeFolder(dataset, episode), $"{level}.txt");

    /// <summary>The episodes of a set's folder by their numbers, since a system may list them in any order.</summary>
    public static IEnumerable<string> EpisodesIn(string datasetFolder) =>
        Directory.GetDirectories(Path.Combine(datasetFolder, NormalFolder))
        .OrderBy(static folder => int.TryParse(NumberPartOf(folder), out var number) ? number : int.MaxValue)
        .ThenBy(static folder => folder, StringComparer.Ordinal);

    public static string NumberPartOf(string episodeFolder) => Path.GetFileName(episodeFolder).Split('_')[0];

    /// <summary>The files that are named by a number, in its order.</summary>
    public static IEnumerable<string> LevelsIn(string episodeFolder) =>
        Directory.GetFiles(episodeFolder, "*.txt").Where(static file => NumberOf(file) is not null).OrderBy(NumberOf);

    static int? NumberOf(string file) => int.TryParse(Path.GetFileNameWithoutExtension(file), out var number) ? number : null;

    /// <exception cref="JsonException">It is no level.</exception>
    public static Data.Level Parse(string text) =>
        LevelDataManager.LevelSerializerSettings.Read<Data.Level>(text) is { boardCondition: not null, bubbles: { } bubbles } level
        && !bubbles.Concat(level.covers ?? []).Any(static entry => entry is null)
            ? level
            : throw new JsonSerializationException("A level needs its bubbles and its board condition.");

    public static Data.Level Read(string path) => Parse(File.ReadAllText(path));

    public static void Write(string path, Data.Level level) =>
        ToolFiles.Write(path, LevelDataManager.LevelSerializerSettings.WritePretty(level));
}
