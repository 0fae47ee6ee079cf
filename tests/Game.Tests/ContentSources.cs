namespace Orbolo.Tests;

/// <summary>The sources of the content: their tables can be read without a content build.</summary>
static class ContentSources
{
    internal static readonly string Folder = Find();

    static string Find()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (File.Exists(Path.Combine(at.FullName, "Orbolo.slnx")))
                return Path.Combine(at.FullName, "content");
        throw new DirectoryNotFoundException("This runs inside the repository.");
    }
}
