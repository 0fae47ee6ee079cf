/*
 * Serves IWatchdog in two ways: one class drives a native object, the other only keeps and logs
 * the limit. Watchdog.Start creates the Android one and starts it once; before StartWatchdog it
 * has no native object, so a new limit is dropped and the stack trace is null.
 */
namespace Halvik.Implementations;

/// <summary>The native watchdog, which counts in milliseconds.</summary>
[NonTryCatchable]
public sealed class AndroidWatchdog : IWatchdog
{
    float _timeout;
    NativeObject? _watchdog;

    public float Timeout
    {
        get => _timeout;
        set
        {
            if (_watchdog is null)
                return;
            _watchdog.Call("setTimeout", Milliseconds(value));
            _timeout = value;
        }
    }

    public void StartWatchdog(float timeout)
    {
        // Set directly, since the property ignores values while the native object is missing.
        _timeout = timeout;
        _watchdog = NativeObject.New("com.halvik.anrwatchdog.Watchdog");
        _watchdog.Call("setContext", NativeClasses.CurrentActivity);
        _watchdog.Call("startWatchdog", Milliseconds(timeout));
    }

    public string? GetStacktrace() => _watchdog?.Call<string>("getStacktrace");

    /// <summary>
    /// Cuts off fractions of a millisecond: 9 s becomes 9000, 0.0019 s becomes 1.
    /// </summary>
    static long Milliseconds(float seconds) => (long)(seconds * 1000f);
}

/// <summary>For platforms without the native one: it only logs.</summary>
[NonTryCatchable]
public sealed class DefaultWatchdog : IWatchdog
{
    float _timeout;

    public float Timeout
    {
        get => _timeout;
        set
        {
            EngineLog.Info(string.Create(System.Globalization.CultureInfo.InvariantCulture, $"[Watchdog] Timeout set to {value:F2}s"));
            _timeout = value;
        }
    }

    public void StartWatchdog(float timeout)
    {
        Timeout = timeout;
        EngineLog.Info("[Watchdog] ANR Watchdog started.");
    }

    public string GetStacktrace() => "";
}
