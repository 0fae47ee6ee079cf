namespace ZelqModule.LogFileUploader.Extension;

/// <summary>Picks no file.</summary>
public sealed class LogStorage : LogStorageBase
{
    protected override string[] SelectLogFiles(IEnumerable<string> logFilePaths) => [];
}

/// <summary>Never may write.</summary>
public sealed class LogWriter : LogWriterBase;
