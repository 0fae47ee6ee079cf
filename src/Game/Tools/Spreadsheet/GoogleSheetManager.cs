/*
 * Turns calls on a sheet into orders for the spreadsheet service and its answers back into arrays,
 * numbers and flags. Each public method builds its fields with Form and Field, sends them with
 * Post and, where it needs more than the raw answer, parses the answer's value. Methods that
 * return GoogleData hand the answer on unparsed, so their callers have to look at result and msg
 * themselves. The object keeps only the document's id, so calls don't depend on one another.
 */
using System.Globalization;

namespace ZelqModule.GoogleSpreadSheet;

/// <summary>
/// Reads and writes the sheets of one document. A grid is indexed by row, then by column; the first cell is row 1, column 1.
/// </summary>
public partial class GoogleSheetManager(string? sheetId)
{
    /// <summary>
    /// The size goes as a count of columns and a count of rows, not as an end cell: row 2, column
    /// 1, width 3, height 4 asks for rows 2 to 5 of columns 1 to 3.
    /// </summary>
    public async Task<string[,]?> GetRange(string sheetName, int row, int col, int width, int height) =>
        Read<string[,]>(await Post([.. Form("getRange", sheetName, row, col), Field("width", width), Field("height", height)]));

    public async Task<string[]?> GetRow(string sheetName, int row, int col, int width) =>
        Read<string[]>(await Post([.. Form("getRow", sheetName, row, col), Field("width", width)]));

    public async Task<string[]?> GetColumn(string sheetName, int row, int col, int height) =>
        Read<string[]>(await Post([.. Form("getCol", sheetName, row, col), Field("height", height)]));

    /// <summary>
    /// The grid travels as JSON in the one field "value", while SetColor and SetValue put their
    /// text there as it is.
    /// </summary>
    public Task<GoogleData?> SetRange(string sheetName, int row, int col, string?[,]? values) =>
        Post([.. Form("setRange", sheetName, row, col), Field("value", Json.Default.Write(values))]);

    public Task<GoogleData?> SetRow(string sheetName, int row, int col, string?[]? values) =>
        Post([.. Form("setRow", sheetName, row, col), Field("value", Json.Default.Write(values))]);

    public Task<GoogleData?> SetColumn(string sheetName, int row, int col, string?[]? values) =>
        Post([.. Form("setCol", sheetName, row, col), Field("value", Json.Default.Write(values))]);

    public Task<GoogleData?> SetColor(string sheetName, int row, int col, int width, int height, string color) =>
        Post([.. Form("setColor", sheetName, row, col), Field("width", width), Field("height", height), Field("value", color)]);

    public Task<GoogleData?> SetValue(string sheetName, int row, int col, string value) =>
        Post([.. Form("setValue", sheetName, row, col), Field("value", value)]);

    public Task<GoogleData?> GetValue(string sheetName, int row, int col) => Post(Form("getValue", sheetName, row, col));

    public Task<GoogleData?> CreateSheet(string sheetName) => Post(Form("createSheet", sheetName));

    public Task<GoogleData?> CreateSheetIfNotExist(string sheetName) => Post(Form("createSheetIfNotExist", sheetName));

    public Task<GoogleData?> DeleteSheetIfExist(string sheetName) => Post(Form("deleteSheetIfExist", sheetName));

    /// <summary>
    /// A missing answer or value isn't taken for "no such sheet": parsing the empty text throws a
    /// FormatException. The same goes for GetLastRow.
    /// </summary>
    public async Task<bool> HasSheet(string sheetName) => bool.Parse((await Post(Form("hasSheet", sheetName)))?.value ?? "");

    /// <summary>0 for an empty sheet.</summary>
    public async Task<int> GetLastRow(string sheetName) =>
        int.Parse((await Post(Form("getLastRow", sheetName)))?.value ?? "", CultureInfo.InvariantCulture);

    public async Task<int> GetFirstEmptyRow(string sheetName)
    {
        var last = await GetLastRow(sheetName);
        // Fail is handed on as it came, since adding 1 would hide it from the caller. Otherwise a
        // last row of 12 gives 13, and an empty sheet's 0 gives row 1.
        return last == ZelqConstants.Fail ? last : last + 1;
    }

    /// <summary>From the first cell to the last row and column that hold something.</summary>
    public async Task<string[,]?> GetDataRange(string sheetName) => ReadOrSay<string[,]>(await Post(Form("getDataRange", sheetName)));

    public async Task<string[]?> GetSheetNames() => ReadOrSay<string[]>(await Post(Form("getSheetNames")));

    /// <summary>
    /// Null stands for an empty value as well as for no answer. The "error" answer that Post makes
    /// of unreadable text has no value either, so it too ends as null here.
    /// </summary>
    [NonTryCatchable]
    static T? Read<T>(GoogleData? reply) where T : class => string.IsNullOrEmpty(reply?.value) ? null : Json.Default.Read<T>(reply.value);

    /// <summary>
    /// Gives the same result as Read, but leaves a line in the log when there is nothing to parse.
    /// </summary>
    [NonTryCatchable]
    static T? ReadOrSay<T>(GoogleData? reply) where T : class
    {
        if (string.IsNullOrEmpty(reply?.value))
            EngineLog.Info("result.value == null");
        return Read<T>(reply);
    }

    /// <summary>
    /// The three forms build on each other, so each order carries its name and the document's id. A
    /// null id throws in Field before anything is sent.
    /// </summary>
    [NonTryCatchable]
    KeyValuePair<string, string>[] Form(string order) => [Field("order", order), Field("sheetId", sheetId)];

    [NonTryCatchable]
    KeyValuePair<string, string>[] Form(string order, string sheetName) => [.. Form(order), Field("sheetName", sheetName)];

    [NonTryCatchable]
    KeyValuePair<string, string>[] Form(string order, string sheetName, int row, int col) =>
        [.. Form(order, sheetName), Field("row", row), Field("col", col)];

    /// <summary>
    /// The exception carries the field's name, which tells which argument was null. Methods that
    /// aren't async throw it at the call itself, the async ones through their task.
    /// </summary>
    [NonTryCatchable]
    static KeyValuePair<string, string> Field(string name, string? text) => new(name, text ?? throw new ArgumentNullException(name));

    /// <summary>
    /// The invariant culture keeps the numbers' form independent of the machine's settings.
    /// </summary>
    [NonTryCatchable]
    static KeyValuePair<string, string> Field(string name, int number) => new(name, number.ToString(CultureInfo.InvariantCulture));
}
