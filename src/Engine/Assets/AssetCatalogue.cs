namespace Orbolo.Engine;

public enum AssetStatus { Pending, Succeeded, Failed }

/// <summary>
/// Files that are asked for by key and may have to come from afar, such
/// as levels. A request never throws: it answers with a status.
/// </summary>
public static class AssetCatalogue
{
    public const string Folder = "catalogue";

    /// <summary>Whether the catalogue knows the key.</summary>
    public static bool Has(string key) => PathOf(key) is { } path && File.Exists(path);

    /// <summary>Starts to load the bytes behind a key.</summary>
    public static AssetRequest Load(string key) => new(key, Read(key));

    /// <summary>Every key that begins so.</summary>
    public static IReadOnlyList<string> Keys(string start = "")
    {
        var root = Path.Combine(Storage.ContentFolder, Folder);
        if (!Directory.Exists(root))
            return [];
        return [.. Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(root, file).Replace('\\', '/'))
            .Where(key => key.StartsWith(start, StringComparison.Ordinal)).Order(StringComparer.Ordinal)];
    }

    /// <summary>The files are small and on the disk: read at once, they come in the same frame in every run.</summary>
    static Task<byte[]> Read(string key)
    {
        if (PathOf(key) is not { } path || !File.Exists(path))
            return Task.FromException<byte[]>(new FileNotFoundException($"The catalogue has no \"{key}\"."));
        try
        {
            return Task.FromResult(File.ReadAllBytes(path));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return Task.FromException<byte[]>(exception);
        }
    }

    static string? PathOf(string key) => Storage.Within(Path.Combine(Storage.ContentFolder, Folder), key);
}

/// <summary>One request to the catalogue: <c>await request;</c> then look at its status.</summary>
public sealed class AssetRequest
{
    readonly Task<byte[]> reading;
    readonly Task done;
    byte[]? result;

    internal AssetRequest(string key, Task<byte[]> reading)
    {
        Key = key;
        this.reading = reading;
        done = Finish();
    }

    public string Key { get; }

    public AssetStatus Status { get; private set; }

    /// <summary>The bytes, once the request has succeeded and until it is released.</summary>
    public byte[]? Result => result;

    public Exception? Error { get; private set; }

    /// <summary>Ends when the status is no longer pending; it never fails.</summary>
    public Task Done => done;

    public System.Runtime.CompilerServices.TaskAwaiter GetAwaiter() => done.GetAwaiter();

    public void Release() => result = null;

    async Task Finish()
    {
        try
        {
            result = await reading;
            Status = AssetStatus.Succeeded;
        }
        catch (Exception exception)
        {
            Error = exception;
            Status = AssetStatus.Failed;
        }
    }
}
