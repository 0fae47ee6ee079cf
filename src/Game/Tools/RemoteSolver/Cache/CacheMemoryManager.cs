/*
 * Keeps a program-wide list of the level caches, by id and through weak references.
 * InMemoryLevelCache registers itself when constructed and unregisters when disposed; one that is
 * collected without being disposed leaves a dead reference, which the next cleanup removes.
 * GetMemoryUsage adds up the counters of the living caches for the performance reports.
 */
using System.Collections.Concurrent;

namespace ZelqPlatform.RemoteSolver;

/// <param name="TotalMemoryUsed">Bytes of the whole program's heap.</param>
public sealed record MemoryUsageStatistics(
    long TotalMemoryUsed, int RegisteredCaches, int AliveCaches, long TotalCacheItems, long TotalHits, long TotalMisses,
    double OverallHitRatio)
{
    public override string ToString() =>
        $"Memory: {TotalMemoryUsed / (1 << 20)}MB, " + $"Caches: {AliveCaches}/{RegisteredCaches}, " + $"Items: {TotalCacheItems}, "
        + $"Hit Ratio: {OverallHitRatio:P2}";
}

/// <summary>Knows every cache without keeping it alive. Reports read it from a worker.</summary>
[NonTryCatchable]
public static class CacheMemoryManager
{
    static readonly ConcurrentDictionary<string, WeakReference<InMemoryLevelCache>> _cacheReferences = new();
    static readonly TimeSpan _cleanupInterval = TimeSpan.FromMinutes(5);
    static DateTime _lastCleanup = Time.UtcNow;

    public static void RegisterCache(string? cacheId, InMemoryLevelCache? cache)
    {
        if (cache is null || string.IsNullOrEmpty(cacheId))
            return;
        // A second cache with the same id takes the place of the first.
        _cacheReferences[cacheId] = new(cache);
        // No timer drives the cleanup; it rides on registrations, at most once in 5 minutes unless
        // it is called directly.
        if (Time.UtcNow - _lastCleanup > _cleanupInterval)
            PerformMemoryCleanup();
    }

    public static void UnregisterCache(string? cacheId)
    {
        if (!string.IsNullOrEmpty(cacheId))
            _cacheReferences.TryRemove(cacheId, out _);
    }

    public static void PerformMemoryCleanup()
    {
        // ConcurrentDictionary allows removal while it is being enumerated.
        foreach (var (cacheId, reference) in _cacheReferences)
        {
            if (reference.TryGetTarget(out var cache))
                cache.CleanupExpiredEntries();
            else
                UnregisterCache(cacheId);
        }
        _lastCleanup = Time.UtcNow;
    }

    public static MemoryUsageStatistics GetMemoryUsage()
    {
        // Values is a snapshot, so the registered and the living caches are counted over the same
        // set.
        var references = _cacheReferences.Values;
        var alive = references
            .Select(static reference => reference.TryGetTarget(out var cache) ? cache.GetStatistics() : null)
            .OfType<CacheStatistics>()
            .ToList();
        var hits = alive.Sum(static cache => cache.HitCount);
        var misses = alive.Sum(static cache => cache.MissCount);
        // Widened to long because summing as int throws on overflow.
        var items = alive.Sum(static cache => (long)cache.CurrentSize);
        return new(GC.GetTotalMemory(forceFullCollection: false), references.Count, alive.Count, items, hits, misses, Ratio(hits, misses));
    }

    /// <summary>
    /// 3 hits and 1 miss give 0.75; without any lookup the answer is 0 instead of a division of
    /// zero by zero.
    /// </summary>
    internal static double Ratio(long hits, long misses) => hits + misses == 0 ? 0 : (double)hits / (hits + misses);
}
