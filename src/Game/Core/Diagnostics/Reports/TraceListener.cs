namespace ZelqPlatform.Diagnostics;

/// <summary>A hook for a trace back end; this build has none.</summary>
public static class TraceListener
{
    [MustBeVoid]
    public static void Init(IDictionary<string, string> settings)
    {
    }
}

/// <summary>Names the log category of a whole package.</summary>
[AttributeUsage(AttributeTargets.Assembly | AttributeTargets.Class)]
public sealed class LogCategoryAttribute(string category) : Attribute
{
    public string category { get; } = category;
}
