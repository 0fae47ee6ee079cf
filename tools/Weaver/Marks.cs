using Mono.Cecil;

namespace Orbolo.Weaver;

/// <summary>What the attributes of a method say about its boundary. The numbers are those of <c>Orbolo.BoundaryMarks</c>.</summary>
[Flags]
enum Marks
{
    None = 0,
    ErrorTracked = 1,
    ErrorCode = 2,
    Silent = 4,
}

static class MarksOfMethod
{
    public static Marks Read(MethodDefinition method) =>
        (method.Has("ErrorTrackedAttribute") ? Marks.ErrorTracked : 0)
        | (method.Has("ErrorCodeReturnAttribute") ? Marks.ErrorCode : 0)
        | (method.Has("CalledPerFrameAttribute") ? Marks.Silent : 0);

    public static bool IsTimed(MethodDefinition method) =>
        !method.Has("CalledPerFrameAttribute") && !method.Has("SkipExecTimeCheckAttribute")
        && !method.DeclaringType.Has("SkipExecTimeCheckAttribute");
}
