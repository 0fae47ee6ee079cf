namespace ZelqPlatform.Diagnostics;

/// <summary>The log files on the device and how many of them stay.</summary>
public abstract class LogStorageBase : ILogHandler
{
    internal const string Ending = ".zip";

    int maxFileCount = 30;

    internal static string LogDirectory => Storage.PathOf(ILogHandler.LOG_DIR);

    /// <summary>Picks the files to upload from the paths of all.</summary>
    protected abstract string[] SelectLogFiles(IEnumerable<string> logFilePaths);

    public IEnumerable<string> FindLogFiles()
    {
        Directory.CreateDirectory(LogDirectory);
        return Directory.GetFiles(LogDirectory).Where(path => path.EndsWith(Ending, StringComparison.Ordinal));
    }

    public IEnumerable<FileInfo> GetLogFileInfos() => FindLogFiles().Select(path => new FileInfo(path));

    public string[] GetLogPaths() => SelectLogFiles(FindLogFiles());

    public int ClearAllLogFiles()
    {
        foreach (var path in FindLogFiles())
            File.Delete(path);
        return ZelqConstants.Success;
    }

    /// <summary>Deletes the oldest files until the quota is kept.</summary>
    public int ControlQuantity()
    {
        if (!Directory.Exists(LogDirectory))
        {
            Directory.CreateDirectory(LogDirectory);
            return ZelqConstants.Fail;
        }

        var files = OldestFirst(FindLogFiles()).ToList();
        foreach (var path in files.Take(files.Count - maxFileCount))
            File.Delete(path);
        return ZelqConstants.Success;
    }

    /// <summary>Their names hold an hour of twelve, so they don't tell the order.</summary>
    [NonTryCatchable]
    protected static IEnumerable<string> OldestFirst(IEnumerable<string> paths) =>
        paths.OrderBy(File.GetLastWriteTimeUtc).ThenBy(Path.GetFileName, StringComparer.InvariantCultureIgnoreCase);

    public int SetMaxFileCount(int maxCount)
    {
        maxFileCount = maxCount;
        return ZelqConstants.Success;
    }
}
