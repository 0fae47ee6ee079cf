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
