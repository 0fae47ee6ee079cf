namespace ZelqPlatform.Diagnostics;

/// <summary>
/// Where log files go and whose they are. The ids must not contain an underline: it separates the parts of a file's name.
/// </summary>
public interface IAddressData
{
    string GetURL { get; }
    string GetRepoId { get; }
    string GetTrovaneId { get; }
}

public interface ILogHandler
{
    const string LOG_DIR = "LogDumps";
}
