/*
 * Maps simple assembly names to the listed paths and reads an assembly when it is first asked for,
 * keeping it open until Dispose. Cecil comes back through Resolve for what those assemblies refer
 * to, so one cache serves them too.
 */
using Mono.Cecil;

namespace Orbolo.Weaver;

/// <summary>Finds assemblies among the references of the compilation, and nowhere else.</summary>
sealed class References(IEnumerable<string> paths) : IAssemblyResolver
{
    /// <summary>
    /// Of two paths with the same file name the first listed wins; without the grouping
    /// ToDictionary would throw on the repeated key.
    /// </summary>
    readonly Dictionary<string, string> files = paths.Where(path => path.Length > 0)
        .GroupBy(path => Path.GetFileNameWithoutExtension(path)).ToDictionary(group => group.Key, group => group.First());
    readonly Dictionary<string, AssemblyDefinition> opened = [];

    public IEnumerable<string> Names => files.Keys;

    public AssemblyDefinition Resolve(AssemblyNameReference name) => Resolve(name, new ReaderParameters());

    public AssemblyDefinition Resolve(AssemblyNameReference name, ReaderParameters parameters) =>
        Find(name.Name) ?? throw new AssemblyResolutionException(name);

    /// <summary>
    /// Null means that no listed path has this name; Resolve turns that into an exception.
    /// </summary>
    public AssemblyDefinition? Find(string name)
    {
        if (opened.TryGetValue(name, out var assembly))
            return assembly;
        if (!files.TryGetValue(name, out var path))
            return null;
        return opened[name] = AssemblyDefinition.ReadAssembly(path, new ReaderParameters { AssemblyResolver = this });
    }

    public void Dispose()
    {
        foreach (var assembly in opened.Values)
            assembly.Dispose();
    }
}
