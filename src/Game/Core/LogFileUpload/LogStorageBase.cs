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

    /// <summary>Deletes the files whose names sort first until the quota is kept.</summary>
    public int ControlQuantity()
    {
        if (!Directory.Exists(LogDirectory))
        {
            Directory.CreateDirectory(LogDirectory);
            return ZelqConstants.Fail;
        }

        var byName = FindLogFiles().OrderBy(Path.GetFileName, StringComparer.InvariantCultureIgnoreCase).ToList();
        foreach (var path in byName.Take(byName.Count - maxFileCount))
            File.Delete(path);
        return ZelqConstants.Success;
    }

    public int SetMaxFileCount(int maxCount)
    {
        maxFileCount = maxCount;
        return ZelqConstants.Success;
    }
}
