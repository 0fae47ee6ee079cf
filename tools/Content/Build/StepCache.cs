using System.Security.Cryptography;
using System.Text;

namespace Orbolo.Content;

/// <summary>Keeps what steps have made, named by a hash of sources and recipe.</summary>
sealed class StepCache(string root)
{
    static readonly TimeSpan KeepUnused = TimeSpan.FromDays(30);

    /// <summary>One folder of the user's, which all checkouts share.</summary>
    public static string UserFolder => Path.Combine(
        Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } cache ? cache
        : OperatingSystem.IsWindows() ? Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData)
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache"), "orbolo", "content");

    public static string KeyOf(Step step, string contentRoot)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes($"{(step.Recipe == "" ? Code.WholeProgram : step.Recipe)}\n{step.Name}\n"));
        foreach (var source in step.Sources)
        {
            if (!File.Exists(source))
                throw new ContentException(source, 1, "this file is missing");
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(contentRoot, source) + "\n"));
            hash.AppendData(SHA256.HashData(File.ReadAllBytes(source)));
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset().AsSpan(0, 16));
    }

    /// <summary>The folder with the step's results; runs the step if nobody has yet, or if what it made was damaged since.</summary>
    public string Get(Step step, string key)
    {
        var folder = Path.Combine(root, key);
        if (!IsWhole(folder))
        {
            // Never a name that a killed build may have left behind half full.
            var unfinished = Directory.CreateDirectory($"{folder}.{Guid.NewGuid():N}").FullName;
            var damaged = unfinished + ".damaged";
            try
            {
                step.Make(Directory.CreateDirectory(ResultsIn(unfinished)).FullName);
                File.WriteAllText(ListIn(unfinished), ListOf(unfinished));
                if (Directory.Exists(folder) && !IsWhole(folder))
                    Directory.Move(folder, damaged);
                Directory.Move(unfinished, folder);
            }
            catch (IOException) when (IsWhole(folder)) { } // another build was faster
            finally
            {
                foreach (var rest in new[] { unfinished, damaged })
                    if (Directory.Exists(rest))
                        Directory.Delete(rest, recursive: true);
            }
        }
        Directory.SetLastWriteTimeUtc(folder, DateTime.UtcNow);
        return ResultsIn(folder);
    }

    static string ResultsIn(string folder) => Path.Combine(folder, "made");

    static string ListIn(string folder) => Path.Combine(folder, "checksums");

    static bool IsWhole(string folder)
    {
        try
        {
            return File.Exists(ListIn(folder)) && File.ReadAllText(ListIn(folder)) == ListOf(folder);
        }
        catch (IOException)
        {
            return false;
        }
    }

    /// <summary>All results with their checksums, one a line.</summary>
    static string ListOf(string folder) =>
        string.Join('\n', Directory.GetFiles(ResultsIn(folder), "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
        .Select(file => $"{Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(file)))} {Path.GetRelativePath(folder, file)}"));

    public void ForgetUnused()
    {
        if (!Directory.Exists(root))
            return;
        foreach (var folder in Directory.EnumerateDirectories(root))
        {
            if (Directory.GetLastWriteTimeUtc(folder) >= DateTime.UtcNow - KeepUnused)
                continue;
            try
            {
                Directory.Delete(folder, recursive: true);
            }
            // another build forgets it too, or it is another user's
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { }
        }
    }
}
