/*
 * Collects solver results in memory and writes them out as JSON, text, CSV or a growing log.
 * Report fills the list; SaveToFile picks a format, whose method builds the whole text and leaves
 * the naming and writing to Replace. Both Replace and AppendToLog go through PreparePath, which
 * refuses when nothing was reported. Saving doesn't empty the list, so a later save holds the
 * earlier results again.
 */
using System.Text;

namespace ZelqPlatform.RemoteSolver;

/// <summary>
/// OrboloUploadHandler picks up only .csv files, so the other two formats aren't uploaded.
/// </summary>
public enum FileSaveType { JSON = 0, TEXT = 1, CSV = 2 }

/// <summary>Keeps the results of a remote run and writes them to files. Each writing answers the file's path.</summary>
[NonTryCatchable]
public sealed class SolverResultWriter(string? outputDirectory = null)
{
    /// <summary>
    /// RemoteSolverHelper uploads from DefaultFolder, so files written to another folder aren't
    /// found by it.
    /// </summary>
    readonly string _defaultOutputDirectory = outputDirectory ?? DefaultFolder;
    readonly List<ISolverResult> _cachedResults = [];

    internal static string DefaultFolder => Path.Combine(Storage.DataFolder, "SolverResults");

    public void Report(ISolverResult? result) => _cachedResults.Add(result ?? throw new ArgumentNullException(nameof(result)));

    /// <summary>
    /// A lazy view that can't be cast back to the list. It shows results added later, but a Report
    /// during the enumeration makes it throw.
    /// </summary>
    public IEnumerable<ISolverResult> GetResults() => _cachedResults.Select(static result => result);

    /// <summary>Deletes the folder's files, not the folders in it.</summary>
    public void ClearPreviousResults()
    {
        // GetFiles would throw on a folder that doesn't exist, as before a first run.
        if (!Directory.Exists(_defaultOutputDirectory))
            return;
        EngineLog.Info("[SolverResultWriter] Clearing previous results from " + _defaultOutputDirectory + "...");
        foreach (var file in Directory.GetFiles(_defaultOutputDirectory))
            File.Delete(file);
    }

    /// <summary>
    /// Give the file name without its ending, which is added by format. Without a name the local
    /// time makes one, and without a folder the writer's own is used.
    /// </summary>
    public string SaveToFile(FileSaveType fileSaveType = FileSaveType.CSV, string? fileName = null, string? outputDirectory = null) =>
        fileSaveType switch
    {
        FileSaveType.JSON => SaveAsJson(fileName, outputDirectory),
        FileSaveType.TEXT => SaveAsText(fileName, outputDirectory),
        FileSaveType.CSV => SaveAsCsv(fileName, outputDirectory),
        _ => throw new ArgumentOutOfRangeException(nameof(fileSaveType)),
    };

    string SaveAsJson(string? fileName, string? outputDirectory)
    {
        var text = new StringBuilder().AppendLine("[");
        foreach (var (index, result) in _cachedResults.Index())
        {
            text.AppendLine("  {").AppendLine($"    \"result_index\": {index},").AppendLine("    \"values\": [");
            // A result without values still gets its entry, with an empty array, so result_index
            // keeps matching the order of the reports.
            var values = result.GetValue() ?? [];
            foreach (var (place, value) in values.Index())
            {
                // Backslashes go first; the other way round, those added for the quotes would be
                // doubled. a"b becomes a\"b, and a null becomes the text "null".
                var escaped = value?.Replace("\\", "\\\\").Replace("\"", "\\\"") ?? "null";
                // JSON allows no comma after the last item, so it is left out there, and after the
                // last result too.
                text.AppendLine($"      \"{escaped}\"{(place < values.Length - 1 ? "," : "")}");
            }
            text.AppendLine("    ]").AppendLine(index < _cachedResults.Count - 1 ? "  }," : "  }");
        }
        return Replace(fileName, outputDirectory, ".json", text.AppendLine("]"));
    }

    string SaveAsCsv(string? fileName, string? outputDirectory)
    {
        var text = new StringBuilder();
        foreach (var result in _cachedResults)
        {
            // A result whose values are null gets no line. The values a"b and null give "a""b","".
            if (result.GetValue() is { } values)
                text.AppendLine(string.Join(",", values.Select(static value => $"\"{EscapeCsvValue(value)}\"")));
        }
        return Replace(fileName, outputDirectory, ".csv", text);
    }

    string SaveAsText(string? fileName, string? outputDirectory)
    {
        var text = new StringBuilder().AppendLine("=== Solver Results ===")
            .AppendLine($"Total Results: {_cachedResults.Count}").AppendLine();
        foreach (var (index, result) in _cachedResults.Index())
        {
            text.AppendLine($"--- Result #{index + 1} ---");
            // Null and an empty array both show as "(No data)". Results count from 1 here, but
            // from 0 in the JSON.
            foreach (var value in result.GetValue() is { Length: > 0 } values ? values : ["(No data)"])
                text.AppendLine(value);
            text.AppendLine();
        }
        return Replace(fileName, outputDirectory, ".txt", text);
    }

    public string AppendToLog(string? fileName = null, string? outputDirectory = null)
    {
        // The default name is fixed, so repeated calls add to the same file.
        var path = PreparePath(string.IsNullOrEmpty(fileName) ? "solver_log" : fileName, outputDirectory, ".log");
        var text = new StringBuilder().AppendLine($"[{Time.LocalNow:yyyy-MM-dd HH:mm:ss}] Batch Results - Count: {_cachedResults.Count}");
        foreach (var (index, result) in _cachedResults.Index())
        {
            // The log keeps only the number of values and the first one, not the whole result.
            var values = result.GetValue() ?? [];
            text.AppendLine($"  #{index + 1} Value Count: {values.Length}");
            if (values.Length > 0)
                text.AppendLine("      First Value: " + values[0]);
        }
        File.AppendAllText(path, text.AppendLine().ToString(), Encoding.UTF8);
        return path;
    }

    string Replace(string? fileName, string? outputDirectory, string ending, StringBuilder text)
    {
        // Goes down to the millisecond, so saves shortly after one another get files of their own.
        var name = string.IsNullOrEmpty(fileName) ? $"solver_results_{Time.LocalNow:yyyyMMdd_HHmmssfff}" : fileName;
        var path = PreparePath(name, outputDirectory, ending);
        // The leading character is a byte order mark, by which readers can tell the encoding.
        ToolFiles.Write(path, '\uFEFF' + text.ToString());
        return path;
    }

    string PreparePath(string name, string? outputDirectory, string ending)
    {
        // Checked before the folder is made, so an empty save leaves nothing behind. Through
        // RemoteSolverHelper.StopAndClear this exception becomes exit code 1.
        if (_cachedResults.Count == 0)
            throw new InvalidOperationException("No cached results to save");
        var folder = outputDirectory ?? _defaultOutputDirectory;
        EnsureDirectoryExists(folder);
        return Path.Combine(folder, name + ending);
    }

    /// <summary>
    /// Makes missing parent folders as well, and does nothing when the folder is there.
    /// </summary>
    static void EnsureDirectoryExists(string directory) => Directory.CreateDirectory(directory);

    static string EscapeCsvValue(string? value) => value?.Replace("\"", "\"\"") ?? "";
}
