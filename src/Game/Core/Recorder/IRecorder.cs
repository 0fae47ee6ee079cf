namespace ZelqModule.Core;

/// <summary>
/// Typed values under text keys, wherever they live. Written values are visible at once and durable after <see cref="SaveAll"/>.
/// </summary>
public interface IRecorder
{
    /// <summary>The stored value, or the default when there is none or it is of another kind.</summary>
    T? Get<T>(string key, T? defaultValue);

    /// <returns>Whether the value was written.</returns>
    bool Set<T>(string key, T? value);

    bool HasKey(string key);
    int DeleteKey(string key);
    int SaveAll();
    int DeleteAll();
}

/// <summary>A recorder that counts its saves and knows its keys.</summary>
public interface IDocument : IRecorder
{
    int Version { get; }
    IEnumerable<string> GetKeys();
}
