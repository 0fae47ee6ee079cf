using System.Globalization;

namespace Orbolo;

/// <param name="EndUtc">The first moment after it.</param>
public readonly record struct CollectionSeasonInfo(string SeasonId, DateTime StartUtc, DateTime EndUtc)
{
    public bool IsOpenAt(DateTime utc) => StartUtc <= utc && utc < EndUtc;
}

/// <summary>The album's own calendar: the seasons of the table and, if that says so, one every two months after them.</summary>
public static class CollectionSeasonSchedule
{
    public const int SeasonMonths = 2;

    /// <summary>The calendar is known this far ahead.</summary>
    const int SeasonsAhead = 6;

    public static readonly DateTime AnchorUtc = new(2026, 10, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Only without the table.</summary>
    public static readonly string[] ThemeNames = ["Travel", "Holiday", "Magic"];

    static IReadOnlyList<CollectionSeasonInfo>? seasons;
    static DateTime keptUntilUtc;

    public static IReadOnlyList<CollectionSeasonInfo> DefaultSeasons
    {
        get
        {
            var now = DateTimeWrapper.NowUtc;
            if (seasons is null || now >= keptUntilUtc)
            {
                seasons = Build();
                keptUntilUtc = now.AddMonths(SeasonMonths);
            }
            return seasons;
        }
    }

    /// <summary>Those that the player can still have.</summary>
    public static IReadOnlyList<CollectionSeasonInfo> Seasons => CollectionLiveOps.Seasons;

    public static void Invalidate() => seasons = null;

    public static void Set(IReadOnlyList<CollectionSeasonInfo>? list) => (seasons, keptUntilUtc) = (list ?? [], DateTime.MaxValue);

    [FailureValue(Neutral.Empty)]
    public static List<CollectionSeasonInfo> Build()
    {
        if (CollectionSeasonSettings.Load() is not { } settings)
            return Generate(AnchorUtc, ThemeNames.Length, 1);
        var list = settings.ToInfos();
        if (settings.repeatsLast && list is [.., var last])
        {
            var begun = Recurrence.EveryMonths(SeasonMonths).RoundAt(last.EndUtc, DateTimeWrapper.NowUtc) + 1;
            list.AddRange(Generate(last.EndUtc, begun + SeasonsAhead, SeasonNumberOf(last.SeasonId) + 1));
        }
        return list;
    }

    [NonTryCatchable]
    public static List<CollectionSeasonInfo> Generate(DateTime anchorUtc, int count, int firstNumber) =>
    [
        .. from i in Enumerable.Range(0, count)
           let start = anchorUtc.AddMonths(SeasonMonths * i)
           select new CollectionSeasonInfo($"S{firstNumber + i}", start, start.AddMonths(SeasonMonths)),
    ];

    /// <returns>0 for what isn't an S and a number.</returns>
    public static int SeasonNumberOf(string? seasonId) =>
        seasonId is ['S', ..] && int.TryParse(seasonId.AsSpan(1), NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number
            : 0;

    /// <summary>Written as the calendar writes it.</summary>
    public static bool IsSeasonId(string? seasonId) => SeasonNumberOf(seasonId) > 0 && seasonId![1] != '0';

    /// <returns>A key of the texts.</returns>
    public static string ThemeNameOf(string? seasonId)
    {
        if (CollectionSeasonSettings.Load()?.TryGetThemeName(seasonId, out var theme) == true)
            return theme;
        var number = SeasonNumberOf(seasonId);
        return number < 1 ? "Season" : number <= ThemeNames.Length ? ThemeNames[number - 1] : $"Season {number}";
    }
}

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
        loadTried = true;
        return loaded = DataFile.Load(ResourceName) is { } text ? Json.Fields.Read<CollectionSeasonSettings>(text) : null;
    }

    public static void ResetCache()
    {
        loaded = null;
        loadTried = false;
        CollectionSeasonSchedule.Invalidate();
    }

    public static bool TryParseDate(string? text, out DateTime utc) => DateTime.TryParseExact(
        text, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out utc);

    public bool TryGetThemeName(string? seasonId, out string themeName)
    {
        var entry = seasons.Find(entry => entry?.seasonId == seasonId && !string.IsNullOrEmpty(entry?.themeName));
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
            if (TryParseDate(entry.startDate, out var start) && TryParseDate(entry.endDate, out var end) && end >= start)
                infos.Add(new(entry.seasonId, start, end.AddDays(1)));
            else
                DebugWrapper.LogError($"CollectionSeasonSettings::{entry.seasonId} 의 날짜가 깨졌다 start={entry.startDate} end={entry.endDate}");
        }
        return infos;
    }
}
