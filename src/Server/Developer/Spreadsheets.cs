/*
 * Carries out sheet orders that arrive as form fields from loopback. Answer wraps the fields in an
 * Order, finds the document's folder from the sheetId and calls CarryOut, which handles the orders
 * that work without an existing sheet and passes the others to CarryOutIn. There the order's word
 * selects one call on a SheetFile. The result travels as text in "value": JSON for lists and
 * blocks, plain text for a cell, a count or a yes or no, and null for orders that only change
 * something.
 */
namespace Orbolo.Server;

/// <summary>
/// Sheets for the solver's results and the proof-readers' reports: a folder for each document, a CSV file for each sheet.
/// </summary>
public sealed class Spreadsheets(ServerCore server, string folder) : Service(server)
{
    public override IEnumerable<Route> Routes =>
        [Post("/sheets/exec", Answer) with { Access = Access.Loopback, BodyLimit = 16 * Limits.LargeBody }];

    Reply Answer(Call call)
    {
        // A lookup gives an empty group for an unknown name, so a missing field reads as null. Of
        // a repeated field the first one counts.
        var form = call.Form().ToLookup(static field => field.Name, static field => field.Value);
        var order = new Order(name => form[name].FirstOrDefault());
        var value = CarryOut(order, Path.Combine(folder, FileNames.Of(order.Field("sheetId"))));
        return Reply.Success(
            new { order = order.Field("order"), sheetId = order.Field("sheetId"), sheetName = order.Field("sheetName"), value });
    }

    /// <summary>Answers the reply's "value".</summary>
    static string? CarryOut(Order order, string document)
    {
        var word = order.Field("order");
        // This order concerns the document, so it is answered before a sheet name is needed.
        if (word == "getSheetNames")
            return Wire.Write(SheetNames(document));

        var sheet = new SheetFile(Path.Combine(document, FileNames.Of(order.Field("sheetName"))));
        switch (word)
        {
            case "hasSheet":
                return sheet.Exists ? "true" : "false";
            // Both words do the same, because Create keeps what a sheet already holds.
            case "createSheet" or "createSheetIfNotExist":
                sheet.Create();
                return null;
            case "deleteSheetIfExist":
                sheet.Delete();
                return null;
        }
        // The orders after this point work on a sheet that must exist. An unknown word for a
        // missing sheet is therefore refused as "no such sheet".
        Refusal.Unless(sheet.Exists, "no such sheet");
        return CarryOutIn(sheet, word, order);
    }

    /// <summary>
    /// File names are turned back into sheet names: "a%2Fb.csv" is "a/b". A document without a
    /// folder has no sheets, which is no error.
    /// </summary>
    static IEnumerable<string> SheetNames(string document)
    {
        var files = Directory.Exists(document) ? Directory.GetFiles(document, "*.csv") : [];
        return files.Select(static file => FileNames.Read(Path.GetFileNameWithoutExtension(file))).Order(StringComparer.Ordinal);
    }

    /// <summary>
    /// Each case reads just the fields it uses, so getLastRow works without "row" or "col" and a
    /// bad "width" doesn't disturb getValue.
    /// </summary>
    static string? CarryOutIn(SheetFile sheet, string? word, Order order)
    {
        switch (word)
        {
            // The number of the last row that holds something, or 0 for a blank sheet.
            case "getLastRow":
                return $"{sheet.ReadAll().Length}";
            case "getDataRange":
                return Wire.Write(sheet.ReadAll());
            case "getRange":
                return Wire.Write(sheet.Read(order.Row, order.Column, order.Width, order.Height));
            case "getRow":
                return Wire.Write(sheet.Read(order.Row, order.Column, order.Width, 1)[0]);
            case "getCol":
                return Wire.Write(sheet.Read(order.Row, order.Column, 1, order.Height).Select(static row => row[0]));
            case "getValue":
                return sheet.Read(order.Row, order.Column, 1, 1)[0][0];
            case "setRange":
                sheet.Write(order.Row, order.Column, Wire.Read<string?[]?[]>(order.Value));
                return null;
            case "setRow":
                sheet.Write(order.Row, order.Column, [Wire.Read<string?[]>(order.Value)]);
                return null;
            case "setCol":
                // Write takes rows, so a column becomes rows of one cell: ["a","b"] is written as
                // [["a"],["b"]]. The value is JSON here and in setRange and setRow, but setValue
                // stores it as it came.
                sheet.Write(order.Row, order.Column, [.. Wire.Read<string?[]>(order.Value).Select(static cell => new[] { cell })]);
                return null;
            case "setValue":
                sheet.Write(order.Row, order.Column, [[order.Value]]);
                return null;
            case "setColor":
                sheet.Colour(order.Row, order.Column, order.Width, order.Height, order.Value);
                return null;
            default:
                throw new Refusal("unknown order");
        }
    }

    sealed record Order(Func<string, string?> Field)
    {
        public int Row => Number("row", SheetFile.MostRows);
        public int Column => Number("col", SheetFile.MostColumns);
        public int Width => Number("width", SheetFile.MostColumns);
        public int Height => Number("height", SheetFile.MostRows);
        public string Value => Field("value") ?? throw new Refusal(Call.InvalidInput);

        /// <summary>
        /// Missing, unreadable, zero, negative and too large numbers are all refused. Each is
        /// checked by itself; whether a block fits at its position is checked by SheetFile.Write.
        /// </summary>
        int Number(string name, int most) =>
            int.TryParse(Field(name), out var number) && number >= 1 && number <= most ? number : throw new Refusal($"invalid {name}");
    }
}
