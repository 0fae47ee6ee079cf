namespace Orbolo;

// Critical reports. A failure is sent only when the run before saw it too, and never more than one in five seconds.
public static partial class DebugWrapper
{
    const string ALL_ERROR_KEY = "AllErrorKeys";
    const string Separator = "||";
    const int Interval = 5000;

    static readonly HashSet<string> currentSessionErrors = [];
    static readonly HashSet<string> previousSessionErrors = [];
    static bool isBreakTime;

    /// <summary>Takes over what the run before has seen. The director calls it once, after the platform's start.</summary>
    public static ZelqResult Initialize()
    {
        ZelqLogger.Log("DebugWrapper.Initialize");
        currentSessionErrors.Clear();
        previousSessionErrors.Clear();
        if (!Preferences.Has(ALL_ERROR_KEY))
            return ZelqResult.Success;

        previousSessionErrors.UnionWith(Preferences.GetText(ALL_ERROR_KEY).Split(Separator, StringSplitOptions.RemoveEmptyEntries));
        Preferences.Delete(ALL_ERROR_KEY);
        return ZelqResult.Success;
    }

    /// <param name="args">The scene, the class, the method and what went wrong.</param>
    /// <returns>True only when a report was sent.</returns>
    public static bool TrySendCritical(params object?[] args)
    {
        if (isBreakTime)
            return false;

        var key = string.Join(", ", args);
        ZelqLogger.LogError("TrySendCritical::" + key);
        if (currentSessionErrors.Contains(key))
            return false;

        StartBreakTime().Forget();
        currentSessionErrors.Add(key);
        Preferences.SetText(ALL_ERROR_KEY, string.Join(Separator, currentSessionErrors));
        if (!previousSessionErrors.Contains(key))
            return false;

        Debugger.Critical(args);
        return true;
    }

    static async Task<ZelqResult> StartBreakTime()
    {
        isBreakTime = true;
        try
        {
            await Wait.Seconds(Interval / 1000f);
        }
        finally
        {
            isBreakTime = false;
        }
        return ZelqResult.Success;
    }
}
