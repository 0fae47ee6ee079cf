namespace ZelqPlatform.Trovane.KestromCommon;

/// <summary>Puts a name before each line.</summary>
public sealed class InternalLogger(string tag)
{
    /// <summary>Errors are written all the same.</summary>
    public bool DisableLog;
    public string LogPrefix = tag;

    /// <summary>Writes to the console instead of the platform's logger.</summary>
    public bool EnableLogLocal;

    public string MakeMessage(string message) => $"{LogPrefix}::{message}";

    public int Log(string message)
    {
        if (DisableLog)
            return ZelqConstants.Fail;
        if (EnableLogLocal)
            EngineLog.Info(MakeMessage(message));
        else
            ZelqLogger.Log(MakeMessage(message));
        return ZelqConstants.Success;
    }

    /// <param name="alert">An error; otherwise a warning.</param>
    public int LogError(string message, bool alert = false)
    {
        if (alert)
            Assertion.Check(false, MakeMessage(message));
        else if (EnableLogLocal)
            EngineLog.Error(MakeMessage(message));
        else
            ZelqLogger.LogWarning(MakeMessage(message));
        return ZelqConstants.Success;
    }
}
