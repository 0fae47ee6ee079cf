namespace ZelqPlatform.Diagnostics;

public static partial class Debugger
{
    /// <summary>Sends the values to the log collector and hands them to the listeners as an error.</summary>
    public static int Critical(params object?[] values)
    {
        try
        {
            var text = string.Join(", ", values);
            Log(LogLevel.Critical, text);
            FastlogLight.SendCriticalLog(values);
            return InvokeSendAllowedLog(LogLevel.Error, text + "\n" + LogLine.FullStack());
        }
        catch
        {
            return ZelqConstants.Fail;
        }
    }
}
