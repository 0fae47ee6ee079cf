/*
 * Picks the log files to send: it turns the oldest-first order round and keeps up to two from the
 * front, so the newest comes first.
 */
namespace ZelqModule.LogFileUploader.Extension;

/// <summary>Sends the two log files that were written last.</summary>
public sealed class LogStorage : LogStorageBase
{
    const int UploadCount = 2;

    protected override string[] SelectLogFiles(IEnumerable<string> logFiles)
    {
        var sorted = OldestFirst(logFiles).Reverse().ToList();
        var chosen = sorted.Take(UploadCount).ToArray();
        // Without any files the result is an empty array and nothing is logged.
        if (chosen is [var first, ..])
            EngineLog.Info($"total log files({sorted.Count}) : the first is {first}, result count {chosen.Length}");
        return chosen;
    }
}
