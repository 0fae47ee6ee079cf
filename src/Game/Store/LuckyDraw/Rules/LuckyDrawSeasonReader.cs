/*
 * Builds one season from its JSON rows, gathering faults in Errors instead of stopping at the
 * first. Read separates the season's own row from the prize rows, then runs ReadPrizes for the
 * normal table and again for the Pu table if that has rows. The table field tells the methods
 * below which of the two they are reading: it is stamped on tiles and bonuses and marks the fault
 * texts. Errors and table carry over from one Read to the next, so each season needs a new reader.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Orbolo;

/// <summary>Makes one season of its rows, and collects all that is wrong with them.</summary>
[NonTryCatchable]
sealed class LuckyDrawSeasonReader(Func<string, bool>? isKnownItem)
{
    const string TileTable = "luckydrawTable", PriceTable = "priceTable", BingoTable = "luckydrawbingoTable";

    /// <summary>
    /// Rows from a table not named here count as the season's own row.
    /// </summary>
    internal static readonly string[] PrizeTables = [TileTable, PriceTable, BingoTable];

    /// <summary>The table that is being read.</summary>
    LuckyDrawTable table;

    public List<string> Errors { get; } = [];

    /// <summary>
    /// Gives null for an absent column, a JSON null, an object or an array. Numbers are written the
    /// same way under any device culture.
    /// </summary>
    internal static string? TextOf(JObject row, string column) => (row[column] as JValue)?.Value is { } value
        ? Convert.ToString(value, CultureInfo.InvariantCulture)
        : null;

    /// <returns>Null when there are errors.</returns>
    public LuckyDrawSeason? Read(string key, List<(string Table, JObject Row)> rows)
    {
        var own = rows.Where(static row => !PrizeTables.Contains(row.Table)).Select(static row => row.Row).ToList();
        // The first row is used and each further one is a fault, so three rows give two errors.
        Errors.AddRange(own.Skip(1).Select(static _ => "duplicate season row"));
        // ToLookup runs at once, so unknown table names are recorded here. Their rows fall under
        // the null key, which neither ReadPrizes call reads.
        var prizes = rows.Where(static row => PrizeTables.Contains(row.Table)).ToLookup(row => TableOf(row.Row));
        if (own is not [var season, ..])
        {
            Fault("no season row");
            return null;
        }
        var start = DateOf(season, "start");
        var end = DateOf(season, "end");
        // A date that failed to parse is left at its default, so the order is compared only when
        // there has been no fault so far.
        if (Errors.Count == 0 && start >= end)
            Fault("start >= end");
        var theme = NameOf(season, "theme");
        var title = NameOf(season, "titleKey");
        var normal = ReadPrizes(prizes[LuckyDrawTable.Normal]);
        // Has to stand between the two ReadPrizes calls, since the tiles, bonuses and faults that
        // follow take their table from this field.
        table = LuckyDrawTable.Pu;
        var pu = prizes.Contains(table) ? ReadPrizes(prizes[table]) : null;
        // One fault rejects the whole season. The readers rely on this: they may return gaps or
        // zeros in place of bad data, as long as they have recorded a fault.
        return Errors.Count > 0 ? null : new(key, start, end, title, theme, normal, pu);
    }

    void Fault(string text) => Errors.Add(table == LuckyDrawTable.Pu ? "pu " + text : text);

    LuckyDrawTable? TableOf(JObject row)
    {
        var name = TextOf(row, "table");
        // A row without the column isn't a fault; it gets the value that TryParseTable left in
        // named.
        if (LuckyDrawConfig.TryParseTable(name, out var named) || name is null)
            return named;

        Fault($"table '{name}'");
        return null;
    }

    DateTime DateOf(JObject row, string column)
    {
        var text = TextOf(row, column);
        if (!DateTime.TryParseExact(text, "yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date))
            Fault($"{column} '{text}'");
        return date;
    }

    string NameOf(JObject row, string column)
    {
        var text = TextOf(row, column);
        if (string.IsNullOrWhiteSpace(text))
            Fault(column + " empty");
        return text ?? "";
    }

    LuckyDrawPrizes ReadPrizes(IEnumerable<(string Table, JObject Row)> rows)
    {
        var byKind = rows.ToLookup(static row => row.Table, static row => row.Row);
        // Counts the kinds that have rows: tiles and prices without bingos make 2 of 3, a fault. A
        // normal table without bingo rows passes and has no bonuses.
        if (table == LuckyDrawTable.Pu && byKind.Count < PrizeTables.Length)
            Fault("table incomplete (tiles/prices/bingos)");
        return new(ReadTiles([.. byKind[TileTable]]), ReadPrices(byKind[PriceTable]), ReadBonuses(byKind[BingoTable]));
    }

    LuckyDrawTile[] ReadTiles(JObject[] rows)
    {
        // Indexed by slot, so the result is in board order whatever the order of the rows.
        var tiles = new LuckyDrawTile?[LuckyDrawBoard.SlotCount];
        var ids = new HashSet<string>();
        var freeTiles = 0;
        if (rows.Length != tiles.Length)
            Fault($"tile count {rows.Length} != {tiles.Length}");
        ForEach(rows, "tile", row =>
        {
            var id = Required<string>(row, "item_id");
            var slot = Required<int>(row, "slot");
            var weight = Required<decimal>(row, "base_weight");
            var isFree = Required<bool>(row, "is_free_guaranteed");
            if (!ids.Add(id))
                Fault("duplicate item_id " + id);
            var number = NumberAfter("luckydraw_", id);
            // The pattern also catches null: "luckydraw_4" gives 4 and passes, while
            // "luckydraw_10" and "luckydraw_x" are faults.
            if (number is not (>= 1 and <= LuckyDrawBoard.SlotCount))
                Fault("item_id format " + id);
            // Has to return before tiles[slot] is touched: ForEach doesn't catch an
            // IndexOutOfRangeException.
            if (slot is < 0 or >= LuckyDrawBoard.SlotCount)
            {
                Fault($"slot {slot} out of range ({id})");
                return;
            }
            if (tiles[slot] is not null)
                Fault($"duplicate slot {slot}");
            // The free tile's weight isn't checked, because the first draw takes that tile without
            // a roll by weight.
            if (isFree)
                freeTiles++;
            else if (weight <= 0)
                Fault($"paid weight <= 0 ({id})");
            tiles[slot] = new(id, number ?? 0, slot, TextOf(row, "grade") ?? "", weight, isFree, ReadItems(row, id), table);
        });
        foreach (var (slot, _) in tiles.Index().Where(static place => place.Item is null))
            Fault($"slot {slot} missing");
        if (freeTiles != 1)
            Fault($"free tile count {freeTiles} != 1");
        // Empty slots were recorded as faults above, so an array with nulls doesn't get past Read.
        return tiles!;
    }

    decimal[] ReadPrices(IEnumerable<JObject> rows)
    {
        // Ten entries for nine steps: entry 0 stays unused so that PriceOf can index by step
        // directly.
        var prices = new decimal?[LuckyDrawSeason.StepCount + 1];
        ForEach(rows, "price", row =>
        {
            var round = Required<int>(row, "round_no");
            var price = Required<decimal>(row, "price_usd");
            if (round is < 1 or > LuckyDrawSeason.StepCount)
            {
                Fault($"round_no {round} out of range");
                return;
            }
            if (prices[round] is not null)
                Fault($"duplicate round_no {round}");
            prices[round] = price;
        });
        // Skips the unused entry. Round 1 must cost exactly 0 and rounds 2 to 9 more than 0.
        foreach (var (round, price) in prices.Index().Skip(1))
            if (price is null)
                Fault($"round_no {round} missing");
            else if (round == 1 && price != 0)
                Fault("round 1 is not free");
            else if (round > 1 && price <= 0)
                Fault($"round {round} price <= 0");
        return [.. prices.Select(static price => price ?? 0)];
    }

    LuckyDrawBonus[] ReadBonuses(IEnumerable<JObject> rows)
    {
        var bonuses = new List<LuckyDrawBonus>();
        ForEach(rows, "bingo", row =>
        {
            var id = Required<string>(row, "bingo_id");
            var count = Required<int>(row, "bingo_count");
            var number = NumberAfter("luckydraw_bingo_", id);
            if (number is null)
                Fault("bingo_id format " + id);
            // There can't be more complete lines than the board has, so a higher count could not
            // be reached.
            if (count < 1 || count > LuckyDrawBoard.Lines.Count)
                Fault($"bingo_count {count} out of range");
            if (bonuses.Any(bonus => bonus.BingoCount == count))
                Fault($"duplicate bingo_count {count}");
            bonuses.Add(new(id, number ?? 0, count, ReadItems(row, id), table));
        });
        // LuckyDrawPrizes promises the fewest lines first, and the rows may come in any order.
        return [.. bonuses.OrderBy(static bonus => bonus.BingoCount)];
    }

    List<LuckyDrawItem> ReadItems(JObject row, string owner)
    {
        var items = new List<LuckyDrawItem>();
        if (row["composition"] is not JObject { Count: > 0 } composition)
        {
            Fault($"composition empty ({owner})");
            return items;
        }
        foreach (var (name, value) in composition)
        {
            // A value that can't be read as an int throws out to ForEach, so the whole row is
            // given up, not just this item.
            var count = value!.ToObject<int>();
            if (count < 1)
                Fault($"count <= 0 ({owner}/{name})");
            // The name passes if either check accepts it. Without an isKnownItem function, only
            // names that TryResolveItemId accepts pass.
            if (!LuckyDrawConfig.TryResolveItemId(name, out var itemId) && isKnownItem?.Invoke(name) != true)
                Fault($"unknown item ({owner}/{name})");
            items.Add(new(itemId, count));
        }
        return items;
    }

    /// <summary>A row with a column that can't be read is a fault, and the next row goes on.</summary>
    void ForEach(IEnumerable<JObject> rows, string kind, Action<JObject> read)
    {
        // A skipped row can cause a second fault later: a tile that fails here is also reported as
        // a missing slot. Exceptions of other kinds end the read.
        foreach (var row in rows)
            try
            {
                read(row);
            }
            catch (Exception fault)
                when (fault is FormatException or ArgumentException or OverflowException or Newtonsoft.Json.JsonException)
            {
                Fault($"{kind} row format/{fault.Message}");
            }
    }

    /// <summary>
    /// Throws for an absent or null column, so call it only inside ForEach, which turns the
    /// exception into a fault.
    /// </summary>
    static T Required<T>(JObject row, string column) =>
        row[column] is { Type: not JTokenType.Null } value ? value.ToObject<T>()! : throw new FormatException($"'{column}' missing");

    /// <summary>
    /// The rest must be digits only: "luckydraw_bingo_3" after "luckydraw_" leaves "bingo_3" and
    /// gives null, as do a sign, a space or an overflow.
    /// </summary>
    static int? NumberAfter(string prefix, string id) =>
        id.StartsWith(prefix, StringComparison.Ordinal)
            && int.TryParse(id[prefix.Length..], NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number
            : null;
}
