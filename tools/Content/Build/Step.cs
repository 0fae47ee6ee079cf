namespace Orbolo.Content;

/// <summary>One piece of work: makes files from source files. It runs again only when its sources or its recipe change.</summary>
/// <param name="Name">Unique; part of the cache key.</param>
/// <param name="Sources">The files it reads.</param>
/// <param name="Make">Writes its results into the given folder, under the paths that the game will use.</param>
sealed record Step(string Name, IReadOnlyList<string> Sources, Action<string> Make)
{
    /// <summary>
    /// Stands for the code that it runs. Costly steps name just their own, with <c>RecipeOf</c>; empty means the whole program.
    /// </summary>
    public string Recipe { get; init; } = "";

    /// <summary>A step that hands files on as they are, keeping their place below <paramref name="root"/>.</summary>
    public static Step Copy(string name, string root, IEnumerable<string> files, Action<string>? check = null)
    {
        var sources = files.Order(StringComparer.Ordinal).ToArray();
        return new Step(name, sources, folder =>
        {
            foreach (var source in sources)
            {
                check?.Invoke(source);
                var target = Path.Combine(folder, Path.GetRelativePath(root, source));
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                File.Copy(source, target);
            }
        });
    }
}
