using ZelqModule.GoogleSpreadSheet;

namespace ZelqModule.CheatPad;

/// <summary>Writes a header and result rows into one sheet, below the rows that it holds already.</summary>
public class SolverResultLogger(string? sheetId)
{
    readonly GoogleSheetManager sheetManager = new(sheetId);

    /// <summary>Added to the number of each result row.</summary>
    int columnOffset;

    /// <summary>Rows wait while the offset isn't known.</summary>
    bool busy;

    public string? SheetName { get; private set; }
    public bool IsValidSheet => !string.IsNullOrEmpty(SheetName);

    /// <summary>Something that was to be written got no answer, or was refused.</summary>
    public bool HasLostRows { get; private set; }

    public async Task<int> Create(string sheetName, IBaseSheetData? header)
    {
        SheetName = sheetName;
        busy = true;
        columnOffset = 0;
        if (await sheetManager.HasSheet(sheetName))
            columnOffset = Math.Max(await sheetManager.GetLastRow(sheetName) - 1, 0);
        else
            await sheetManager.CreateSheet(sheetName);
        busy = false;

        if (header is not null)
            Note(await sheetManager.SetRow(sheetName, 1, 1, header.GetValue()));
        return ZelqConstants.Success;
    }

    public async Task<int> SetRow(int row, int col, IBaseSheetData result)
    {
        if (!IsValidSheet)
            return ZelqConstants.Success;
        while (busy)
            await Wait.NextFrame();
        Note(await sheetManager.SetRow(SheetName!, row + columnOffset, col, result.GetValue()));
        return ZelqConstants.Success;
    }

    /// <summary>One block, as wide as the first row. A shorter row fails it.</summary>
    public async Task<int> SetRange(int row, int col, List<IBaseSheetData> results)
    {
        if (!IsValidSheet)
            return ZelqConstants.Success;
        while (busy)
            await Wait.NextFrame();

        var grid = new string[results.Count, results[0].GetValue()!.Length];
        foreach (var (line, result) in results.Index())
        {
            var cells = result.GetValue()!;
            for (var column = 0; column < grid.GetLength(1); column++)
                grid[line, column] = cells[column];
        }
        Note(await sheetManager.SetRange(SheetName!, row + columnOffset, col, grid));
        return ZelqConstants.Success;
    }

    void Note(GoogleData? reply) => HasLostRows |= reply is null or { result: "error" or "failure" };
}
