using System.Text.Json;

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
        if (Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } named)
            return named;
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            var content = Path.Combine(folder.FullName, "content");
            if (File.Exists(Path.Combine(content, Index)))
                return content;
        }
        return null;
    }

    /// <summary>Says what the content lacks and what to do about it; null when all its files are there.</summary>
    public static string? Fault(string folder)
    {
        const string Help = "Start the game with ./play, which builds its content.";
        try
        {
            using var index = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(folder, Index)));
            foreach (var made in index.RootElement.EnumerateObject())
                foreach (var file in made.Value.GetProperty("Files").EnumerateObject())
                    if (!File.Exists(Path.Combine(folder, file.Name)))
                        return $"{Path.Combine(folder, file.Name)} is missing. {Help}";
            return null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException
            or JsonException or InvalidOperationException or KeyNotFoundException)
        {
            return $"There are no pictures and sounds in {folder}: {exception.Message} {Help}";
        }
    }
}
