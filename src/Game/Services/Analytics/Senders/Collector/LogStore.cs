namespace ZelqPlatform.AnalyticsQuillon;

public static class Constants
{
    /// <summary>Where the collector listens; empty while there is none.</summary>
    public static string FastLogUrl => FastlogLight.FastLogUrl;
}

/// <summary>Where records wait.</summary>
public interface IDataBase : IDisposable
{
    bool UtcDate { get; set; }

    IDataCollection<T> GetCollection<T>(string collectionName);

    bool CollectionExists(string collectionName);
}

public interface IDataCollection<T> : IList<T>
{
    /// <summary>With more than these it is in a hurry; none is refused.</summary>
    int MaxLogCount { get; }

    int Insert(T item);

    int EnsureIndex<TKey>(Func<T, TKey> item);

    void Update(T item);

    int DeleteMany(Func<T, bool> func);

    bool IsExceedMaxCount();

    IEnumerable<T> Query();
}

/// <summary>What isn't sent when the game ends is lost.</summary>
public sealed class MemoryDataBase : IDataBase
{
    readonly MemoryList<LogSchema> list = [];

    public bool UtcDate { get; set; }

    public IDataCollection<T> GetCollection<T>(string collectionName) => (IDataCollection<T>)(object)list;

    public bool CollectionExists(string collectionName) => true;

    public void Dispose()
    {
    }
}

public sealed class MemoryList<T> : List<T>, IDataCollection<T>
{
    public int MaxLogCount => 100;

    public int Insert(T item)
    {
        Add(item);
        return ZelqConstants.Success;
    }

    public int EnsureIndex<TKey>(Func<T, TKey> item) => ZelqConstants.Success;

    public void Update(T item)
    {
    }

    public int DeleteMany(Func<T, bool> func) => RemoveAll(item => func(item));

    public bool IsExceedMaxCount() => Count > MaxLogCount;

    public IEnumerable<T> Query() => this;

    public IEnumerable<T> Limit(int limitCount) => this.Take(limitCount);
}
