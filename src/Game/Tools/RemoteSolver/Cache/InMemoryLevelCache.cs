/*
 * Holds level texts in memory under a limit on their number and their age. A dictionary stores the
 * entries, a linked list orders their ids by last use, and a second dictionary finds an id's list
 * node without a search. These three have to hold the same ids, so additions go through CacheLevel
 * and removals through RemoveLevel or ClearCache. Expired entries are swept on lookups and by
 * CacheMemoryManager, with which the cache registers itself.
 */
namespace ZelqPlatform.RemoteSolver;

public sealed record CacheStatistics(long HitCount, long MissCount, long EvictionCount, double HitRatio, int CurrentSize, int MaxSize);

/// <summary>The texts of levels by id, each for a limited time. When it is full, the one that was used longest ago goes.</summary>
[NonTryCatchable]
public sealed class InMemoryLevelCache : ILevelCache, IDisposable
{
    sealed record CacheEntry(string LevelData, DateTime ExpiresAt)
    {
        public bool IsExpired => Time.UtcNow > ExpiresAt;
    }

    readonly Dictionary<string, LinkedListNode<string>> _accessNodes;

    /// <summary>The one that was used last comes first.</summary>
    readonly LinkedList<string> _accessOrder = [];

    readonly Dictionary<string, CacheEntry> _cache;
    readonly string _cacheId;
    readonly TimeSpan _defaultExpiration;
    readonly int _maxCacheSize;
    readonly CachePerformanceMonitor? _performanceMonitor;
    bool _disposed;

    public InMemoryLevelCache(int maxCacheSize = 100, TimeSpan? defaultExpiration = null, string? cacheId = null,
        bool enablePerformanceMonitoring = true)
    {
        if (maxCacheSize < 1)
            throw new ArgumentException("Max cache size must be greater than 0", nameof(maxCacheSize));
        _maxCacheSize = maxCacheSize;
        _defaultExpiration = defaultExpiration ?? TimeSpan.FromHours(1);
        _cacheId = cacheId ?? Guid.NewGuid().ToString();
        _cache = new(maxCacheSize);
        _accessNodes = new(maxCacheSize);
        _performanceMonitor = enablePerformanceMonitoring ? new() : null;
        // Comes last because registering can start a cleanup at once, and that cleanup already
        // calls into this cache.
        CacheMemoryManager.RegisterCache(_cacheId, this);
    }

    public long HitCount { get; private set; }
    public long MissCount { get; private set; }
    public long EvictionCount { get; private set; }

    public int Count => _cache.Count;
    public double HitRatio => CacheMemoryManager.Ratio(HitCount, MissCount);

    /// <summary>
    /// Counts a hit or a miss for each call; a null or empty id is a miss too. Null texts are never
    /// stored, so null from Use can stand for "not found", while an empty text is a hit.
    /// </summary>
    public bool TryGetLevel(string? levelId, out string? levelData)
    {
        levelData = string.IsNullOrEmpty(levelId) ? null : Use(levelId);
        if (levelData is null)
            MissCount++;
        else
            HitCount++;
        return levelData is not null;
    }

    string? Use(string levelId)
    {
        CleanupExpiredEntries();
        if (!_cache.TryGetValue(levelId, out var entry) || entry.IsExpired)
        {
            // Does nothing for an unknown id; it matters for an entry that expired between the
            // sweep and this lookup.
            RemoveLevel(levelId);
            return null;
        }
        // A hit renews the place in the order but not the expiry time, which CacheLevel alone
        // sets.
        MoveToFront(levelId);
        return entry.LevelData;
    }

    public void CacheLevel(string? levelId, string? levelData, TimeSpan? expiration = null) => Timed("CacheLevel", () =>
    {
        if (string.IsNullOrEmpty(levelId) || levelData is null)
            return;
        var entry = new CacheEntry(levelData, Time.UtcNow + (expiration ?? _defaultExpiration));
        // Replacing an id that is already held evicts nothing. With a limit of 2, caching A and B,
        // reading A and then caching C evicts B. Removals for age do not add to EvictionCount.
        while (!_cache.ContainsKey(levelId) && Count >= _maxCacheSize)
        {
            RemoveLevel(_accessOrder.Last!.Value);
            EvictionCount++;
        }
        _cache[levelId] = entry;
        MoveToFront(levelId);
    });

    void MoveToFront(string levelId)
    {
        // Serves new ids as well: without an old node there is nothing to take out, and the id is
        // simply put in front.
        if (_accessNodes.TryGetValue(levelId, out var node))
            _accessOrder.Remove(node);
        _accessNodes[levelId] = _accessOrder.AddFirst(levelId);
    }

    public void RemoveLevel(string? levelId)
    {
        if (!string.IsNullOrEmpty(levelId) && _cache.Remove(levelId) && _accessNodes.Remove(levelId, out var node))
            _accessOrder.Remove(node);
    }

    public void CleanupExpiredEntries() => Timed("CleanupExpiredEntries", () =>
    {
        // Collected into a list first, because RemoveLevel changes the dictionary that is being
        // searched.
        foreach (var (levelId, _) in _cache.Where(static level => level.Value.IsExpired).ToList())
            RemoveLevel(levelId);
    });

    /// <summary>The counters stay.</summary>
    public void ClearCache()
    {
        _cache.Clear();
        _accessOrder.Clear();
        _accessNodes.Clear();
    }

    public CacheStatistics GetStatistics() => new(HitCount, MissCount, EvictionCount, HitRatio, Count, _maxCacheSize);

    public void ResetStatistics() => HitCount = MissCount = EvictionCount = 0;

    public void Dispose()
    {
        if (_disposed)
            return;
        ClearCache();
        CacheMemoryManager.UnregisterCache(_cacheId);
        // Stops the report timer, which would otherwise keep firing for a disposed cache.
        _performanceMonitor?.Dispose();
        _disposed = true;
    }

    void Timed(string operation, Action work)
    {
        if (_performanceMonitor is null)
            work();
        else
            _performanceMonitor.TimeOperation(operation, work);
    }
}
