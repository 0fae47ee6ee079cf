namespace ZelqPlatform.Diagnostics;

/// <summary>From the most to the least verbose; levels are compared by their numbers.</summary>
public enum LogLevel
{
    Verbose = 0,
    Log = 1,
    Debug = 2,
    Warning = 3,
    Error = 4,
    Info = 5,
    Assert = 6,
    Critical = 7,
    Silent = 8,
}
