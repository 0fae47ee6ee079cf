/*
 * Buffers log lines from two events, the debugger's and the engine's, between StartToWrite and
 * StopWriting. Both handlers format a line and pass it to Append, while GetTargetLogData takes the
 * whole buffer, newest first, and leaves it empty. Adding and taking hold the same lock, so no
 * line is lost between the copy and the clearing.
 */
using Debugger = ZelqPlatform.Diagnostics.Debugger;

namespace ZelqModule.LogFileUploader.Extension;

/// <summary>Collects the log's lines in memory until a file is written. Any thread may log.</summary>
public sealed class LogWriter : LogWriterBase
{
    const int MaxLines = 100_000;

    /// <summary>The newest stands first. Also its own guard.</summary>
    readonly LinkedList<string> logStack = [];

    public LogWriter() => SetChild(this);

    public override bool IsValid => Profile.IsLogRemote;

    public override int StartToWrite()
    {
        // Unsubscribes first, so that starting twice doesn't record each line twice.
        StopWriting();
        Debugger.OnSendAllowedLog += DumpDebuggerLog;
        EngineLog.Received += DumpEngineLog;
        return ZelqConstants.Success;
    }

    public override int StopWriting()
    {
        Debugger.OnSendAllowedLog -= DumpDebuggerLog;
        EngineLog.Received -= DumpEngineLog;
        return ZelqConstants.Success;
    }

    public override string[]? GetTargetLogData() => ReadToArrayAndFlush();

    void DumpDebuggerLog(LogLevel level, string msg) => Append($"{level} | {msg}");

    void DumpEngineLog(LogKind kind, string message, Exception? exception) =>
        Append($"{(kind == LogKind.Info ? "Log" : kind)} | {message}\n{EngineLog.StackOf(kind, exception)}");

    void Append(string line)
    {
        lock (logStack)
        {
            // At 100,000 lines the oldest is dropped before the new one goes in, so the count
            // never passes the limit.
            if (logStack.Count >= MaxLines)
                logStack.RemoveLast();
            logStack.AddFirst(line);
        }
    }

    string[] ReadToArrayAndFlush()
    {
        lock (logStack)
        {
            string[] lines = [.. logStack];
            logStack.Clear();
            return lines;
        }
    }
}
