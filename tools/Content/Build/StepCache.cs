using System.Security.Cryptography;
using System.Text;

namespace Orbolo.Content;

/// <summary>Keeps what steps have made, named by a hash of sources and recipe.</summary>
sealed class StepCache(string root)
{
    static readonly TimeSpan KeepUnused = TimeSpan.FromDays(30);

    /// <summary>Changes with every change of this program, and with nothing else.</summary>
    static readonly string Recipe = typeof(StepCache).Module.ModuleVersionId.ToString();

    /// <summary>One folder of the user's, which all checkouts share.</summary>
    public static string UserFolder => Path.Combine(
        Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } cache ? cache
        : OperatingSystem.IsWindows() ? Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData)
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache"), "orbolo", "content");

    public static string KeyOf(Step step, string contentRoot)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes($"{Recipe}\n{step.Name}\n"));
        foreach (var source in step.Sources)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(contentRoot, source) + "\n"));
            hash.AppendData(SHA256.HashData(File.ReadAllBytes(source)));
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset().AsSpan(0, 16));
    }

    /// <summary>The folder with the step's results; runs the step if nobody has yet.</summary>
    public string Get(Step step, string key)
    {
        var folder = Path.Combine(root, key);
        if (!Directory.Exists(folder))
        {
            var unfinished = Directory.CreateDirectory($"{folder}.{Environment.ProcessId}").FullName;
            try
            {
                step.Make(unfinished);
                Directory.Move(unfinished, folder);
            }
            catch (IOException) when (Directory.Exists(folder)) { } // another build was faster
            finally
            {
                if (Directory.Exists(unfinished)) Directory.Delete(unfinished, recursive: true);
            }
        }
        Directory.SetLastWriteTimeUtc(folder, DateTime.UtcNow);
        return folder;
    }

    public void ForgetUnused()
    {
        if (!Directory.Exists(root)) return;
        foreach (var folder in Directory.EnumerateDirectories(root))
            if (Directory.GetLastWriteTimeUtc(folder) < DateTime.UtcNow - KeepUnused) Directory.Delete(folder, recursive: true);
    }
}
