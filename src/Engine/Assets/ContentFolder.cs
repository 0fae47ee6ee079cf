namespace Orbolo.Engine;

/// <summary>
/// Finds what the content build has made: the folder that the variable ORBOLO_CONTENT names,
/// else the nearest folder "content" with a file <c>content.json</c>, beside the program or beside one of the folders above it.
/// </summary>
public static class ContentFolder
{
    public const string Variable = "ORBOLO_CONTENT", Index = "content.json";

    public static string? Find()
    {
        if (Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } named) return named;
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            var content = Path.Combine(folder.FullName, "content");
            if (File.Exists(Path.Combine(content, Index))) return content;
        }
        return null;
    }
}
