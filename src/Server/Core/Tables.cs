namespace Orbolo.Server;

/// <summary>What the server reads of the game's content, each file once.</summary>
public sealed class Tables(string contentFolder)
{
    readonly Dictionary<(string Name, Type Type), object> loaded = [];
    int? levelCount;

    sealed record Levels(int Count);

    /// <summary>How many levels the game has. Built content says so in a table; among the sources they are counted.</summary>
    public int LevelCount => levelCount ??= Path.Combine(contentFolder, "levels", "MASTER") is var sources && Directory.Exists(sources)
        ? Directory.GetFiles(sources, "*.txt").Length
        : Get<Levels>(nameof(Levels)).Count;

    /// <summary>A file of data/Server, by its name without ".json".</summary>
    public T Get<T>(string name) where T : class => Read<T>(Path.Combine("Server", name));

    /// <summary>One of the game's own settings, which both sides must agree on.</summary>
    public string? GameSetting(string key) => (string?)Read<JsonObject>("zelqmodule.configuration")[key];

    /// <param name="list">Of the store's catalogue: "inventoryItems" or "shopItems".</param>
    public List<string> StoreIds(string list) =>
        [.. Read<JsonObject>("TillowScriptable")[list]!.AsArray().Select(static entry => (string)entry!["id"]!)];

    T Read<T>(string name) where T : class
    {
        if (!loaded.TryGetValue((name, typeof(T)), out var table))
            loaded[(name, typeof(T))] = table = Wire.Load<T>(File.ReadAllText(Path.Combine(contentFolder, "data", name + ".json")));
        return (T)table;
    }
}
