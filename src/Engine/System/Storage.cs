namespace Orbolo.Engine;

/// <summary>
/// The player's folder and the game's content. A file is written beside the old one and swapped in, so it is always whole.
/// </summary>
public static class Storage
{
    public static string DataFolder { get; private set; } = "";

    public static string ContentFolder { get; private set; } = "";

    internal static void Begin(string? dataFolder, string? contentFolder)
    {
        DataFolder = dataFolder ?? DefaultDataFolder();
        ContentFolder = contentFolder ?? Engine.ContentFolder.Find() ?? Path.Combine(AppContext.BaseDirectory, "content");
        try
        {
            Directory.CreateDirectory(DataFolder);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            EngineLog.Error(
                $"The folder for saved games can't be made: {exception.Message} Progress will be lost when the game ends. Make "
                    + $"{DataFolder} writable.");
        }
    }

    public static string PathOf(string name) => Path.Combine(DataFolder, name);

    /// <summary>The full path of a name inside a folder, or null when the name would lead out of it.</summary>
    public static string? Within(string folder, string name)
    {
        if (name.Contains('\0'))
            return null;
        var root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        var full = Path.GetFullPath(Path.Combine(root, name));
        return full == root || full.StartsWith(root + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? full : null;
    }

    /// <summary>True when the file is on the disk in full.</summary>
    /// <param name="olderPath">Where the file that was there before goes; null when nobody needs it any more.</param>
    public static bool Write(string path, ReadOnlySpan<byte> bytes, string? olderPath = null)
    {
        var beside = path + ".new";
        try
        {
            if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
                Directory.CreateDirectory(folder);
            using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            if (olderPath is not null && File.Exists(path))
                File.Move(path, olderPath, overwrite: true);
            File.Move(beside, path, overwrite: true);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            EngineLog.Error($"{path} can't be written: {exception.Message}");
            return false;
        }
    }

    /// <summary>The whole file, or null when there is none or it can't be read.</summary>
    public static byte[]? Read(string path)
    {
        try
        {
            return File.Exists(path) ? File.ReadAllBytes(path) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            EngineLog.Error($"{path} can't be read: {exception.Message}");
            return null;
        }
    }

    static string DefaultDataFolder() => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        GameLoop.IsDeveloperBuild ? "Orbolo-dev" : "Orbolo");
}
