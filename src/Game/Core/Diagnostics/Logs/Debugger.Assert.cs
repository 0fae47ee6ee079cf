/*
 * Turns a failed condition into a line at assert level that carries the caller's stack. A true
 * condition ends at once with Fail. Otherwise LogAssert writes the text if the level allows it and
 * offers it to the listeners in either case.
 */
using System.Runtime.CompilerServices;

namespace ZelqPlatform.Diagnostics;

// Assertions of the older facade. They answer Success when the assertion fired; no caller reads it.
public static partial class Debugger
{
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static int Assert(bool condition, string? message)
    {
        if (condition)
            return ZelqConstants.Fail;

        // Spaces in the message become underscores: "no save slot" opens the text as
        // "[WARNING]_no_save_slot". A null message leaves the bare prefix.
        return LogAssert(WarningPrefix + message?.Replace(' ', '_') + "\n" + LogLine.CallerStack());
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static int Assert(string message, string methodName, string filePath, int lineNumber) =>
        Assert(false, $"{Path.GetFileNameWithoutExtension(filePath)}.{methodName}(L:{lineNumber}) {message}");

    public static int AssertInspector(object component) => ZelqConstants.Success;

    static int LogAssert(string text)
    {
        try
        {
            if (CurrentLogLevel <= LogLevel.Assert)
                debuggerWriter.Log(LogLevel.Assert, text);
            InvokeSendAllowedLog(LogLevel.Assert, text);
            return ZelqConstants.Success;
        }
        catch
        {
            return ZelqConstants.Fail;
        }
    }
}
