/*
 * Listens to the engine's log from construction to Dispose and keeps the last two differing error
 * texts that contain one of the listed signs. A loader calls Clear before each attempt and
 * GetEngineErrors after a failed one, so that its report names only what came up in between. The
 * lock guards both strings against a message that arrives during a read.
 */
namespace LevelDataScripts;

/// <summary>Keeps the last two messages of the engine that may say why a file didn't load. They come on any thread.</summary>
sealed class EngineErrorCapture : IDisposable
{
    const int LongestText = 1024;

    static readonly string[] signs = ["AssetBundle", "asset bundle", "archive", "CRC", "read data", "load asset", "memory"];

    readonly Lock engineErrorLock = new();
    string? lastEngineError;
    string? previousEngineError;

    public EngineErrorCapture() => EngineLog.Received += CaptureEngineError;

    public void Dispose() => EngineLog.Received -= CaptureEngineError;

    public void Clear()
    {
        lock (engineErrorLock)
            lastEngineError = previousEngineError = null;
    }

    void CaptureEngineError(LogKind type, string condition, Exception? exception)
    {
        // The exception filters heed upper and lower case, the signs don't: "crc mismatch" passes.
        if (type != LogKind.Error || condition.Contains("Exception :", StringComparison.Ordinal)
            || condition.StartsWith("System.Exception:", StringComparison.Ordinal)
            || !signs.Any(sign => condition.Contains(sign, StringComparison.OrdinalIgnoreCase)))
            return;

        var text = condition.Length > LongestText ? condition[..LongestText] : condition;
        // A text equal to the last one is dropped, so a repeated message can't push out the one
        // before it: A, B, B leaves A and B.
        lock (engineErrorLock)
            if (text != lastEngineError)
            {
                previousEngineError = lastEngineError;
                lastEngineError = text;
            }
    }

    public string GetEngineErrors()
    {
        lock (engineErrorLock)
            return previousEngineError is null ? lastEngineError ?? "none" : previousEngineError + "\n" + lastEngineError;
    }
}
