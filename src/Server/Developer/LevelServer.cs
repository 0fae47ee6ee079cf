/*
 * Answers loopback requests for level files with JSON read afresh from the project folder, one
 * level at a time or many at once. Both handlers turn the repository and branch of the query into
 * a folder through FolderOf, then hand each number to Read, which works out the path and stamps
 * the number on the parsed object. An absent or damaged level file comes back as null. The single
 * request then tries the master set and at last refuses with 404, while the batch leaves the
 * number out.
 */
namespace Orbolo.Server;

/// <summary>
/// Serves the level editor's files to links and to the remote solver. "main" is what the editor works on, Assets/Data/text; any other
/// branch or version is a copy of that folder under Assets/Branches.
/// </summary>
public sealed class LevelServer(ServerCore server, string projectFolder) : Service(server)
{
    const string RepoId = "orbolo", MasterSet = "MASTER";
    const int LevelsInEpisode = 20, MostLevels = 20_000;

    /// <summary>Stands for the branch's table of colour clusters.</summary>
    const int ColorGroupLevel = 999999;

    public override IEnumerable<Route> Routes =>
    [
        Get("", One) with { Access = Access.Loopback },
        Get("/levels", Many) with { Access = Access.Loopback },
    ];

    Reply One(Call call)
    {
        var tag = call.Query("version") ?? call.Query("branch");
        var branch = FolderOf(call, tag);
        // An empty "dataset" counts as none, so it selects the master set too.
        var dataset = call.Query("dataset") is { Length: > 0 } name ? name : MasterSet;
        if (!int.TryParse(call.Query("level"), out var number))
            throw Refuse(400, "The level is no number.");
        var data = Read(branch, dataset, number) ?? Read(branch, MasterSet, number) ?? throw Refuse(404, $"There is no level {number}.");
        return Reply.Json(new { project_path = RepoId, tag, data });
    }

    /// <summary>Levels that are missing or damaged are left out.</summary>
    Reply Many(Call call)
    {
        var branch = FolderOf(call, call.Query("ref"));
        var data = new JsonObject();
        foreach (var number in Expand(call.Query("levels") ?? ""))
        {
            // Without a usable colour table the whole batch is refused, unlike a missing level. A
            // number asked for twice just sets the same key again.
            if (number == ColorGroupLevel)
                data[$"{number}"] = ReadFile(Path.Combine(branch, "ColorGroupPriorityData.json"))
                    ?? throw Refuse(400, "The branch has no colour groups.");
            else if (Read(branch, MasterSet, number) is { } level)
                data[$"{number}"] = level;
        }
        return Reply.Json(new { project_path = RepoId, @ref = call.Query("ref"), data });
    }

    string FolderOf(Call call, string? branch)
    {
        if (call.Query("repoid") != RepoId)
            throw Refuse(404, "There is no such repository.");
        // The escaped name stays one folder directly under Branches: "test/a" is looked for as
        // "test%2Fa", and dots are escaped as well.
        var folder = branch is null or "" or "main" or "master"
            ? Path.Combine(projectFolder, "Assets", "Data", "text")
            : Path.Combine(projectFolder, "Assets", "Branches", FileNames.Of(branch));
        return Directory.Exists(folder) ? folder : throw Refuse(404, "There is no such branch. Were the levels exported?");
    }

    /// <summary>A file's place gives the level its number, whatever it says itself.</summary>
    JsonObject? Read(string branch, string dataset, int number)
    {
        if (number < 1)
            return null;
        // Files are grouped by twenty and count from 1 in each folder: level 45 gives DivRem(44,
        // 20) = (2, 4), so it is 003_episode3/5.txt, and level 20 is still 001_episode1/20.txt.
        var (episode, index) = Math.DivRem(number - 1, LevelsInEpisode);
        var folder = Path.Combine(branch, FileNames.Of(dataset), "000_NORMAL", $"{episode + 1:D3}_episode{episode + 1}");
        var level = ReadFile(Path.Combine(folder, $"{index + 1}.txt"));
        level?["levelNumber"] = number;
        return level;
    }

    JsonObject? ReadFile(string path)
    {
        try
        {
            // JSON that is no object ends as null without a log entry. A repeated property makes
            // the parser throw, so such a file counts as damaged.
            return File.Exists(path)
                ? JsonNode.Parse(File.ReadAllText(path), documentOptions: new() { AllowDuplicateProperties = false }) as JsonObject
                : null;
        }
        catch (JsonException exception)
        {
            Server.Settings.Log($"{path} is damaged: {exception.Message}");
            return null;
        }
    }

    /// <summary>"1-3,7"; what is no number and no range is dropped.</summary>
    static List<int> Expand(string indicator)
    {
        var numbers = new List<int>();
        foreach (var ends in indicator.Split(',').Select(static item => item.Split('-')))
        {
            // A single number splits into one part, which serves as both ends: "7" is 7 to 7.
            // "5-2", "-5" and "1-2-3" are dropped.
            if (ends.Length > 2 || !int.TryParse(ends[0], out var first) || !int.TryParse(ends[^1], out var last) || last < first)
                continue;
            // Checked before the range is built, so a huge one costs no memory. With an empty list
            // "1-20000" passes, as 19999 is below 20000, and "1-20001" is refused. Repeated
            // numbers count each time.
            if (last - first >= MostLevels - numbers.Count)
                throw Refuse(413, $"Ask for {MostLevels} levels at most.");
            numbers.AddRange(Enumerable.Range(first, last - first + 1));
        }
        return numbers;
    }

    static Refusal Refuse(int status, string detail) => new(Reply.Json(new { detail }) with { Status = status });
}
