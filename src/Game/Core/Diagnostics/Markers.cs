namespace ZelqPlatform.Diagnostics;

/// <summary>The operation gets neither the timing stamp nor the exception boundary: its caller catches.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Constructor | AttributeTargets.Property | AttributeTargets.Class
    | AttributeTargets.Struct)]
public sealed class NonTryCatchableAttribute : Attribute;

/// <summary>The operation keeps a signature without a result.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class MustBeVoidAttribute : Attribute;

[AttributeUsage(AttributeTargets.Method)]
public sealed class UseTryCatcherAttribute : Attribute;

/// <summary>Tags an operation with its kinds of work. After a caught exception it answers with the zero value of its result type.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ErrorTrackedAttribute(FlagType type) : Attribute
{
    public FlagType Type { get; } = type;
}

[Flags]
public enum FlagType
{
    None = 1,
    MemoryAllocate = 2,
    FileSystem = 4,
    Network = 8,
    UIDraw = 16,
    Serialization = 32,
    Reflection = 64,
    Asynchronous = 128,
    Unknown = 1 << 30,
}
