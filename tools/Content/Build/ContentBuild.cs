using System.Security.Cryptography;
using System.Text.Json;

namespace Orbolo.Content;

/// <summary>
/// Brings the output folder up to date: takes each step's results from the cache and removes what no step makes any more.
/// </summary>
sealed class ContentBuild(string contentRoot, string output, StepCache cache)
{
    /// <summary>Ends the name of a file that isn't whole yet.</summary>
    const string New = ".new";

    /// <summary>What <c>content.json</c> remembers of a step: the key of its results, and their paths with a checksum each.</summary>
    sealed record Made(string Key, SortedDictionary<string, string> Files);

    string IndexPath => Path.Combine(output, ContentFolder.Index);

    /// <summary>
    /// Answers how many steps brought something new or are gone. Faults of all steps are collected, so that one run shows them all.
    /// </summary>
    public int Run(IReadOnlyList<Step> steps)
    {
        var before = ReadIndex();
        var now = new Dictionary<string, Made>();
        var faults = new List<Exception>();
        Parallel.ForEach(steps, step =>
        {
            try
            {
                var key = StepCache.KeyOf(step, contentRoot);
                bool current = before.TryGetValue(step.Name, out var made) && made.Key == key
                    && made.Files.All(file => Checksum(file.Key) == file.Value);
                if (!current)
                    made = new Made(key, Place(cache.Get(step, key)));
                lock (now)
                    now.Add(step.Name, made!);
            }
            catch (Exception fault)
            {
                lock (faults)
                    faults.Add(fault);
            }
        });
        if (faults.Count > 0)
            throw new AggregateException(faults);

        int changes = now.Count(made => !before.TryGetValue(made.Key, out var old) || old.Key != made.Value.Key)
            + before.Keys.Except(now.Keys).Count();
        if (changes == 0)
            return 0;
        WriteIndex(new(now, StringComparer.Ordinal));
        // Only now: a game that starts looks for every file that the index names.
        foreach (var gone in before.Values.SelectMany(made => made.Files.Keys).Except(now.Values.SelectMany(made => made.Files.Keys)))
            File.Delete(Path.Combine(output, gone));
        cache.ForgetUnused();
        return changes;
    }

    SortedDictionary<string, string> Place(string made)
    {
        var files = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var file in Directory.GetFiles(made, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(made, file)))
        {
            var target = Path.Combine(output, file);
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(Path.Combine(made, file), target + New, overwrite: true);
            SwapIn(target);
            files[file] = Checksum(file)!;
        }
        return files;
    }

    void WriteIndex(SortedDictionary<string, Made> steps)
    {
        File.WriteAllText(IndexPath + New, JsonSerializer.Serialize(steps, new JsonSerializerOptions { WriteIndented = true }));
        SwapIn(IndexPath);
    }

    /// <summary>A game that runs goes on with the old file, and one that starts finds either of them whole.</summary>
    static void SwapIn(string target) => File.Move(target + New, target, overwrite: true);

    /// <summary>Null when the file is gone. A damaged file has another one than the index says.</summary>
    string? Checksum(string file)
    {
        var path = Path.Combine(output, file);
        return File.Exists(path) ? Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(path)).AsSpan(..8)) : null;
    }

    Dictionary<string, Made> ReadIndex()
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, Made>>(File.ReadAllText(IndexPath)) ?? [];
        }
        catch (Exception fault) when (fault is IOException or JsonException)
        {
            return []; // all is built anew
        }
    }
}
