/*
 * Reads the season table from a data file and turns its rows into seasons and theme names for
 * CollectionSeasonSchedule. Load keeps its result until ResetCache, which also drops the calendar
 * built from it.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>The table of the album's seasons.</summary>
public sealed class CollectionSeasonSettings
{
    public const string ResourceName = "CollectionSeasonSettings", DateFormat = "yyyy-MM-dd";

    public sealed class Entry
    {
        public string? seasonId, themeName;

        /// <summary>Its first and its last day, in UTC.</summary>
        public string? startDate, endDate;
    }

    static CollectionSeasonSettings? loaded;
    static bool loadTried;

    public List<Entry?> seasons = [];

    /// <summary>After the last season come others with its theme, without end.</summary>
    public bool repeatsLast;

    public IReadOnlyList<Entry?> Seasons => seasons;

    public static CollectionSeasonSettings? Load()
    {
        if (loadTried)
            return loaded;
        // Set before the read, so a missing table is not looked for again: null stays the answer
        // until ResetCache.
        loadTried = true;
        return loaded = DataFile.Load(ResourceName) is { } text ? Json.Fields.Read<CollectionSeasonSettings>(text) : null;
    }

    public static void ResetCache()
    {
        loaded = null;
        loadTried = false;
        CollectionSeasonSchedule.Invalidate();
    }

    /// <summary>
    /// Only the exact form passes: "2026-10-01" becomes midnight UTC, "2026-10-1" fails.
    /// </summary>
    public static bool TryParseDate(string? text, out DateTime utc) => DateTime.TryParseExact(
        text, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out utc);

    public bool TryGetThemeName(string? seasonId, out string themeName)
    {
        var entry = seasons.Find(entry => entry?.seasonId == seasonId && !string.IsNullOrEmpty(entry?.themeName));
        // A season without a themed row of its own borrows from the last row if its number is
        // higher: after a last row S5, S9 gets the theme of S5.
        if (entry is null && repeatsLast && seasons is [.., { } last]
            && CollectionSeasonSchedule.SeasonNumberOf(seasonId) > CollectionSeasonSchedule.SeasonNumberOf(last.seasonId))
            entry = last;
        themeName = entry?.themeName ?? "";
        return themeName.Length > 0;
    }

    [NonTryCatchable]
    public List<CollectionSeasonInfo> ToInfos()
    {
        var infos = new List<CollectionSeasonInfo>(seasons.Count);
        foreach (var entry in seasons)
        {
            if (string.IsNullOrEmpty(entry?.seasonId))
                continue;
            // The table's last day is inclusive and EndUtc is not, so 2026-11-30 becomes
            // 2026-12-01. Equal dates make a season of one day. A broken row is logged and left
            // out, and the others stay.
            if (TryParseDate(entry.startDate, out var start) && TryParseDate(entry.endDate, out var end) && end >= start)
                infos.Add(new(entry.seasonId, start, end.AddDays(1)));
            else
                DebugWrapper.LogError($"CollectionSeasonSettings::{entry.seasonId} 의 날짜가 깨졌다 start={entry.startDate} end={entry.endDate}");
        }
        return infos;
    }
}
