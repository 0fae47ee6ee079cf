/*
 * Reads and lists the assets of one type for Assets, which keeps one kind per type. MadeKind asks
 * delegates; FileKind maps a path to a file under its content folder, and its List gives the same
 * paths that Load takes, without the ending. Null from Load means there is no usable asset.
 */
namespace Orbolo.Engine;

/// <summary>How assets of one type are found and read.</summary>
abstract class AssetKind
{
    internal bool IsKept { get; init; }

    internal abstract object? Load(string path);

    internal abstract IEnumerable<string> List(string folder);
}

sealed class MadeKind(Func<string, object?> make, Func<string, IEnumerable<string>>? list) : AssetKind
{
    internal override object? Load(string path) => make(path);

    internal override IEnumerable<string> List(string folder) => list?.Invoke(folder) ?? [];
}

sealed class FileKind(string folder, string ending, Func<string, byte[], object> read) : AssetKind
{
    string Root => Path.Combine(Storage.ContentFolder, folder);

    internal override object? Load(string path)
    {
        if (Storage.Within(Root, path + ending) is not { } file || Storage.Read(file) is not { } bytes)
            return null;
        try
        {
            return read(path, bytes);
        }
        catch (Exception exception)
        {
            EngineLog.Error($"{file} is damaged: {exception.Message} Build the content again.");
            return null;
        }
    }

    internal override IEnumerable<string> List(string folder)
    {
        if (Storage.Within(Root, folder) is not { } start || !Directory.Exists(start))
            return [];
        // Paths are relative to Root, not to the folder asked for: with the ending ".bin",
        // Root/a/b.bin becomes "a/b".
        return Directory.EnumerateFiles(start, "*" + ending, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(Root, file)[..^ending.Length].Replace('\\', '/'))
            .Order(StringComparer.Ordinal);
    }
}
