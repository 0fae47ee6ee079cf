using System.Runtime.CompilerServices;

namespace ZelqPlatform.Diagnostics;

public static partial class ZelqLogger
{
    const string CriticalPrefix = "[CRITICAL]_";

    /// <summary>Sends the values to the log collector and hands them to the listeners as an error.</summary>
    /// <param name="values">An exception in the first place goes to the listeners only.</param>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static int Critical(params object?[] values)
    {
        try
        {
            var exception = values.FirstOrDefault() as Exception;
            if (exception is not null)
                values = values[1..];
            FastlogLight.SendCriticalLog(values);

            var text = LogLine.GetLogPrefix() + CriticalPrefix + string.Join(", ", values) + "\n" + LogLine.FullStack();
            // As an error: the console writer drops the critical level.
            return WriteAndForward(LogLevel.Error, text, exception);
        }
        catch
        {
            return ZelqConstants.Fail;
        }
    }
}
