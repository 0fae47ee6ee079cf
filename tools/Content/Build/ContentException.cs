namespace Orbolo.Content;

/// <summary>A fault in a source file, told in the form that editors turn into a link.</summary>
sealed class ContentException(string file, long line, string message) : Exception(message)
{
    public override string ToString() => Tell("error");

    public string Tell(string kind) => $"{file}({line}): {kind}: {Message}";
}
