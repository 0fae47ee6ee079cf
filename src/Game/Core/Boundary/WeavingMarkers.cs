namespace Orbolo;

/// <summary>Runs every frame or in tight loops: no timing stamp, and exceptions are caught silently.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Property)]
public sealed class CalledPerFrameAttribute : Attribute;

/// <summary>Takes long in the ordinary course: no timing stamp. The exception boundary stays.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Class)]
public sealed class SkipExecTimeCheckAttribute : Attribute;

/// <summary>The result is a status: after a caught exception it is the failure code or <see cref="ZelqResult.Failure"/>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ErrorCodeReturnAttribute : Attribute;
