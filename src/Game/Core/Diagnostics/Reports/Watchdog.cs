namespace Halvik;

/// <summary>Notices when the application stops responding; the next run can log what it left.</summary>
public interface IWatchdog
{
    float Timeout { get; set; }
    void StartWatchdog(float timeout);
    string? GetStacktrace();
}

[NonTryCatchable]
public static class Watchdog
{
    const float DefaultTimeout = 9f;
    const float LeastChange = 0.01f;
    const string NotStarted = "[Watchdog] Not started.";

    static IWatchdog? _watchdog;

    /// <summary>Seconds without a frame that count as a hang.</summary>
    public static float Timeout
    {
        get
        {
            if (_watchdog is not null)
                return _watchdog.Timeout;
            EngineLog.Error(NotStarted);
            return 0f;
        }
        set
        {
            if (_watchdog is null)
                EngineLog.Error(NotStarted);
            else if (MathF.Abs(_watchdog.Timeout - value) > LeastChange)
                _watchdog.Timeout = value;
        }
    }

    [Startup(StartupPhase.AfterFirstScene)]
    internal static void Start()
    {
        if (_watchdog is not null)
            return;
        _watchdog = new Implementations.AndroidWatchdog();
        _watchdog.StartWatchdog(DefaultTimeout);
    }

    /// <summary>What a hang in an earlier run left. Only after the start.</summary>
    public static bool TryGetStacktrace(out string? stacktrace)
    {
        stacktrace = _watchdog!.GetStacktrace();
        return !string.IsNullOrEmpty(stacktrace);
    }
}
