namespace ZelqPlatform.Diagnostics;

/// <summary>How much of the stack the console adds to a message.</summary>
public enum StackTraceLogType
{
    None,
    ScriptOnly,
    Full,
}
