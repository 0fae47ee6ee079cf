namespace ZelqPlatform.Diagnostics;

/// <summary>
/// Hands what the loggers forward to the crash reporter: warnings travel with the next crash report, errors are reports of
/// their own. What fails here is said in the engine's console only, since the loggers would bring it back.
/// </summary>
public static class CrashlyticsInitializer
{
    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void Start() => InitCrashlytics();

    static int InitCrashlytics()
    {
        if (DeviceInfo.IsEditor)
            return ZelqConstants.Fail;

        ZelqLogger.OnSendAllowedLog += OnSendAllowedLog;
        ZelqLogger.OnSendAllowedLogWithException += OnSendAllowedLogWithException;
        Debugger.OnSendAllowedLog += OnSendAllowedLog;
        AppDomain.CurrentDomain.UnhandledException += OnUnresolvedExceptionHandler;

        return FirebaseInitializer.InvokeWithInitSafety(Identify);
    }

    // These run on their own, so that a failure ends here: Firebase would log it, and the log would bring it back.

    static void Identify()
    {
        Crashlytics.SetUserId(Profile.VID);
        Crashlytics.SetCustomKey("it", Profile.InstallTimeStr);
        Crashlytics.SetCustomKey("iv", Profile.InstallVersion + Profile.InstallPrefix);
    }

    static void LeaveNote(string message) => Crashlytics.Log(message);

    static void Report(Exception exception) => Crashlytics.LogException(exception);

    public static int ReportCrashlyticsNonFatal(Exception exception) =>
        FirebaseInitializer.InvokeWithInitSafety(() => Report(exception));

    static void OnSendAllowedLog(LogLevel level, string message) =>
        OnSendAllowedLogWithException(level, message, level == LogLevel.Warning ? null : new Exception(message));

    static void OnSendAllowedLogWithException(LogLevel level, string message, Exception? exception)
    {
        if (level is not (LogLevel.Warning or LogLevel.Error or LogLevel.Assert))
            return;

        FirebaseInitializer.InvokeWithInitSafety(() => LeaveNote(message));
        if (level != LogLevel.Warning)
            ReportCrashlyticsNonFatal(exception!);
    }

    /// <summary>Exceptions of a narrower type are left to the crash reporter itself.</summary>
    static void OnUnresolvedExceptionHandler(object sender, UnhandledExceptionEventArgs failure)
    {
        if (failure.ExceptionObject is Exception exception && exception.GetType() == typeof(Exception))
            ReportCrashlyticsNonFatal(exception);
    }
}
