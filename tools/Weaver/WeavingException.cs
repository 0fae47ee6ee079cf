/*
 * Carries the problems that stop the weaving, each with its place in the source. The list must not
 * be empty, as the first text becomes the exception's message.
 */
using Mono.Cecil;

namespace Orbolo.Weaver;

/// <summary>What in the source keeps it from being woven.</summary>
sealed class WeavingException(IReadOnlyList<Problem> problems) : Exception(problems[0].Text)
{
    public WeavingException(MethodDefinition method, string text) : this([new Problem(method, text)]) { }

    public IReadOnlyList<Problem> Problems { get; } = problems;
}

sealed record Problem(string Place, string Text)
{
    public Problem(MethodDefinition method, string text) : this(PlaceOf(method), $"{Names.Operation(method)}: {text}") { }

    /// <summary>
    /// The first visible sequence point gives a place such as Game.cs(12,9); a method without one
    /// gets "weaver".
    /// </summary>
    static string PlaceOf(MethodDefinition method)
    {
        var point = method.DebugInformation?.SequencePoints.FirstOrDefault(point => !point.IsHidden);
        return point is null ? "weaver" : $"{point.Document.Url}({point.StartLine},{point.StartColumn})";
    }
}
