/*
 * Builds the set of seasons from a JSON resource and keeps it until the year changes or Reload is
 * called. Reading Current starts the work: Load fetches the text, Parse groups the rows by season
 * key and gives each group to a LuckyDrawSeasonReader, and LuckyDrawCalendar replaces the pattern
 * season with dated copies that follow the holidays. Malformed JSON, rows and seasons are logged
 * and left out, so the sound seasons remain usable. ValidatePrices stands apart from this and
 * compares a season's prices with those of the products.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Orbolo;

/// <summary>Reads the seasons of Lucky Draw. One with any fault is left out whole.</summary>
public static class LuckyDrawData
{
    const string SeasonTable = "seasons";

    /// <summary>
    /// Null before the first load and after Reload, which makes Current load again.
    /// </summary>
    static LuckyDrawDataSet? current;

    /// <summary>The year around which the calendar was laid out.</summary>
    static int calendarYear;

    /// <summary>Empty until the store exists, which knows the items.</summary>
    public static LuckyDrawDataSet Current
    {
        get
        {
            // Nothing is stored on this path, so the first read after the wallet becomes valid
            // still loads.
            if (!Wallet.IsValid())
                return current ?? LuckyDrawDataSet.Empty;

            // The dated seasons are laid out only for the years around calendarYear, so a new year
            // needs a new layout.
            if (current is null || calendarYear != TimeHelper.Now.Year)
            {
                // A failed load is kept as the empty set, which spares reading and logging it
                // again at each access.
                current = Load() ?? LuckyDrawDataSet.Empty;
                calendarYear = TimeHelper.Now.Year;
            }
            return current;
        }
    }

    public static void Reload() => current = null;

    /// <param name="isKnownItem">Asked for every item that has no short name.</param>
    public static LuckyDrawDataSet Parse(string json, Func<string, bool>? isKnownItem, Action<string>? logError, Action<string>? logWarning)
    {
        var seasons = new List<LuckyDrawSeason>();
        foreach (var (key, rows) in ReadRows(json, message => logError?.Invoke("LuckyDrawData.Parse::" + message)))
        {
            // A new reader for each season, so that Errors names the faults of this one alone.
            var reader = new LuckyDrawSeasonReader(isKnownItem);
            if (reader.Read(key, rows) is { } season)
                seasons.Add(season);
            else
                logError?.Invoke($"LuckyDrawData.Parse::season excluded/{key}/{string.Join(", ", reader.Errors)}");
        }
        return new(seasons, logError, logWarning);
    }

    /// <summary>
    /// Checks the paid steps of the normal table, and of the Pu table if the season has one. The
    /// first product without a price ends the check with Unknown, and the error then names only
    /// that place, even if differences were found before. Without priceOf that happens at once.
    /// </summary>
    public static LuckyDrawPriceCheck ValidatePrices(LuckyDrawSeason season, Func<LuckyDrawTable, int, decimal?>? priceOf, out string error)
    {
        var differences = new List<string>();
        foreach (var table in Enum.GetValues<LuckyDrawTable>().Where(table => table == LuckyDrawTable.Normal || season.HasPuTable))
            foreach (var step in LuckyDrawConfig.PaidSteps)
            {
                var place = $"{LuckyDrawConfig.TableNameOf(table)} step {step}";
                var written = season.ForTable(table).PriceOf(step);
                if (priceOf?.Invoke(table, step) is not { } asked)
                {
                    error = place + " product not found";
                    return LuckyDrawPriceCheck.Unknown;
                }
                // 1.990 and 1.99 count as equal. A real difference doesn't end the loop, so the
                // error lists them all.
                if (Math.Round(asked, 2) != Math.Round(written, 2))
                    differences.Add(FormattableString.Invariant($"{place}: data {written} != product {asked}"));
            }
        error = string.Join(", ", differences);
        return differences.Count == 0 ? LuckyDrawPriceCheck.Pass : LuckyDrawPriceCheck.Fail;
    }

    static LuckyDrawDataSet? Load()
    {
        Action<string> logError = static text => DebugWrapper.LogError(text), logWarning = static text => DebugWrapper.LogWarning(text);
        if (DataFile.Load(LuckyDrawConfig.DataResourceName) is not { } json)
        {
            logError("LuckyDrawData.Load::LuckyDrawData not found");
            return null;
        }
        var written = Parse(json, IsKnownGameItem, logError, logWarning);
        // Unrolled after parsing, so the copies come from a pattern that has passed the reader's
        // checks.
        return new(LuckyDrawCalendar.Unroll(written.Seasons, TimeHelper.Now.Year), logError, logWarning);
    }

    static bool IsKnownGameItem(string itemId) =>
        CollectionPackItem.IsPack(itemId) || OfferService.GetInventoryItemProvider(itemId) is not null;

    /// <summary>The rows of all four tables, by season.</summary>
    static OrderedDictionary<string, List<(string Table, JObject Row)>> ReadRows(string json, Action<string> report)
    {
        // Keeps the seasons in the order in which their keys first appear. The seasons table is
        // read first, but a key found only in a prize table gets an entry too, and the reader then
        // judges it.
        OrderedDictionary<string, List<(string, JObject)>> seasons = [];
        if (ReadRoot(json, report) is not { } root)
            return seasons;

        foreach (var table in (string[])[SeasonTable, .. LuckyDrawSeasonReader.PrizeTables])
        {
            if (root[table] is not JArray rows)
            {
                report("table missing/" + table);
                continue;
            }
            foreach (var token in rows)
                if (token is not JObject row)
                    report("row is not an object/" + table);
                else if (LuckyDrawSeasonReader.TextOf(row, "season") is not { Length: > 0 } key)
                    report($"row without season/{table}/{row.ToString(Formatting.None)}");
                else if (!seasons.TryAdd(key, [(table, row)]))
                    seasons[key].Add((table, row));
        }
        return seasons;
    }

    static JObject? ReadRoot(string json, Action<string> report)
    {
        try
        {
            using var reader = new JsonTextReader(new StringReader(json));
            // Fractions become decimals, without the rounding of binary doubles, and texts that
            // look like dates stay texts instead of turning into DateTime values.
            reader.FloatParseHandling = FloatParseHandling.Decimal;
            reader.DateParseHandling = DateParseHandling.None;
            // Throws a JsonException also when the root is not an object, so that case ends in the
            // catch below.
            return JObject.Load(reader);
        }
        catch (JsonException fault)
        {
            report("invalid json/" + fault.Message);
            return null;
        }
    }
}

/// <summary>Lucky Draw has no last season: one follows each holiday, for a week, unless the next holiday begins in that week.</summary>
static class LuckyDrawCalendar
{
    /// <summary>The written season that all these are copies of; its own dates don't count.</summary>
    const string PatternKey = "after_holiday";

    const int Days = 7, YearsBack = 2;

    internal static IEnumerable<LuckyDrawSeason> Unroll(IReadOnlyList<LuckyDrawSeason> written, int year)
    {
        // Without a pattern, or when Parse has left it out, the written seasons are returned
        // unchanged.
        if (written.FirstOrDefault(static season => season.Key == PatternKey) is not { } pattern)
            return written;

        // Made a list because the query below searches all the holidays again for each possible
        // start.
        var holidays = SeasonHelper.HolidaysOfYears(year - YearsBack, year + 2).ToList();
        // A holiday that ends on the 5th gives a season from the 6th at 00:00:00 to the 12th at
        // 23:59:59. Any holiday that overlaps this span cancels it, also a longer one that is
        // still running; one that begins on the 13th doesn't. Holidays with the same last day give
        // one season. The key is the start date in the invariant culture, so it is the same on
        // each device, and boards and draws can refer to it.
        var unrolled =
            from start in holidays.Select(static holiday => holiday.end.Date.AddDays(1)).Distinct()
            let end = start.AddDays(Days).AddSeconds(-1)
            where start.Year <= year + 1 && !holidays.Any(holiday => holiday.start <= end && holiday.end >= start)
            select pattern with { Key = start.ToString(
                "yyyyMMdd", System.Globalization.CultureInfo.InvariantCulture), Start = start, End = end };
        // UnionBy keeps the first of equal keys, so a written season wins over a copy with the
        // same date as its key.
        return written.Where(season => season.Key != PatternKey).UnionBy(unrolled, static season => season.Key);
    }
}
