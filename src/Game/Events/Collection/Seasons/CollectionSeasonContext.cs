/*
 * Holds the definition and the badge catalogue of one season at a time and tells listeners when
 * that changes. Ensure and Catalog load on demand for the season that ResolveSeasonId finds. Once
 * a definition is held Ensure keeps returning it, so a move to another season has to go through
 * Apply, or through Release and a new Ensure.
 */
namespace Orbolo;

/// <summary>Keeps the look and the catalogue of one season for the screens.</summary>
public static class CollectionSeasonContext
{
    static CollectionBadgeCatalogSeason? catalog;
    /// <summary>
    /// Loading is tried again at each call after a failure, and these keep the same error from
    /// being logged every time.
    /// </summary>
    static string? lastFailedCatalogCode, lastFailedSeasonId;

    public static event Action? Changed;

    public static CollectionSeasonDefinition? Current { get; private set; }
    public static string? CurrentSeasonId => Current?.SeasonId;

    public static CollectionBadgeCatalogSeason? Catalog
    {
        get
        {
            if (Ensure()?.SeasonId is not { } code)
                return catalog = null;
            // Also true while no catalogue is held, so a failed lookup is repeated on the next
            // read.
            if (catalog?.Code != code)
                catalog = CollectionBadgeCatalog.For(code);
            if (catalog is null && code != lastFailedCatalogCode)
            {
                lastFailedCatalogCode = code;
                DebugWrapper.LogError($"CollectionSeasonContext::카탈로그 {code} 가 생성되어 있지 않다 — generate.py --season {code}");
            }
            return catalog;
        }
    }

    public static CollectionSeasonDefinition? Ensure() => Current ?? Apply(ResolveSeasonId());

    /// <summary>The player's season or, before he has one, the one that is open.</summary>
    public static string? ResolveSeasonId() =>
        CollectionManager.Data.seasonId is { Length: > 0 } saved ? saved
        : CollectionSeason.TryGetOpenSeason(CollectionLiveOps.Seasons, DateTimeWrapper.NowUtc, null, out var open) ? open.SeasonId
        : null;

    public static CollectionSeasonDefinition? Apply(string? seasonId)
    {
        if (Current is not null && Current.SeasonId == seasonId)
            return Current;
        // The catalogue goes along with the old definition, so the two can't be of different
        // seasons.
        var wasLoaded = Unload();
        Current = CollectionSeasonDefinition.Load(seasonId);
        if (Current is not null)
            lastFailedSeasonId = null;
        else if (!string.IsNullOrEmpty(seasonId) && seasonId != lastFailedSeasonId)
        {
            lastFailedSeasonId = seasonId;
            var path = CollectionSeasonDefinition.ResourcePathOf(seasonId);
            DebugWrapper.LogError($"CollectionSeasonContext::시즌 정의가 없다 — Resources/{path}. 다음 진입에서 다시 시도한다");
        }
        // If the new season fails to load, listeners still hear that the former one is gone.
        // Nothing before and nothing now raises no event.
        if (Current is not null || wasLoaded)
            Changed?.Invoke();
        return Current;
    }

    /// <returns>Whether there was one.</returns>
    public static bool Unload()
    {
        // Raises no event, because Apply still has to load the next definition before listeners
        // look. Release is the way to unload and tell them.
        var wasLoaded = Current is not null;
        Current = null;
        catalog = null;
        return wasLoaded;
    }

    public static void Release()
    {
        if (Unload())
            Changed?.Invoke();
    }
}
