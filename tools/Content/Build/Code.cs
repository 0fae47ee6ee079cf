using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Orbolo.Content;

/// <summary>
/// This program's own source files, which it carries inside. A step's recipe is the file that holds it and every file that
/// it leads to, by the name of a type or of an extension method: so a change to one feature's drawing code bakes only that feature.
/// </summary>
static partial class Code
{
    sealed record SourceFile(string Name, byte[] Hash, HashSet<string> Words, string[] Declared);

    static readonly Dictionary<string, SourceFile> files = typeof(Code).Assembly.GetManifestResourceNames()
        .AsParallel().Select(Read).ToDictionary(file => file.Name);
    static readonly ConcurrentDictionary<string, SourceFile[]> reached = new();

    /// <summary>Changes with every change of this program.</summary>
    public static string WholeProgram { get; } = typeof(Code).Module.ModuleVersionId.ToString();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    [GeneratedRegex(@"^(?:(?:public|internal|static|sealed|abstract|partial|readonly|record) )*"
        + @"(?:class|struct|record|enum|interface) (?<name>\w+)|(?<name>\w+)(?:<[^>]*>)?\(this ", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    /// <summary>A hash of the given files and of all that they lead to. A file is named by its path in the project.</summary>
    public static string RecipeOf(params string[] starts)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var file in starts.SelectMany(Reached))
            hash.AppendData(file.Hash);
        return Convert.ToHexString(hash.GetHashAndReset());
    }

    /// <summary>Whether the word stands in the file or in one that it leads to.</summary>
    public static bool Mentions(string start, string word) => Reached(start).Any(file => file.Words.Contains(word));

    static SourceFile[] Reached(string start) => reached.GetOrAdd(start, _ =>
    {
        List<SourceFile> found = [files[start]];
        for (var i = 0; i < found.Count; i++)
        {
            var words = found[i].Words;
            found.AddRange([.. files.Values.Where(other => other.Declared.Any(words.Contains) && !found.Contains(other))]);
        }
        return [.. found.OrderBy(file => file.Name, StringComparer.Ordinal)];
    });

    static SourceFile Read(string resource)
    {
        using var reader = new StreamReader(typeof(Code).Assembly.GetManifestResourceStream(resource)!);
        var text = reader.ReadToEnd();
        var code = string.Join('\n', text.Split('\n').Where(line => !line.AsSpan().TrimStart().StartsWith("//")));
        return new(resource.Replace('\\', '/'), SHA256.HashData(Encoding.UTF8.GetBytes(text)),
            [.. Word().Matches(code).Select(word => word.Value)],
            [.. Declaration().Matches(code).Select(match => match.Groups["name"].Value)]);
    }
}
