/*
 * Gathers the lines of the CSV files in a results folder, wraps each line as a row, creates the
 * named sheet with its header and then sends all rows in one call. A missing folder, no files or
 * no lines end the upload early without an exception, so the caller sees a normal end.
 */
using ZelqPlatform.RemoteSolver;

namespace Orbolo;

/// <summary>Copies the result files of a remote run into a sheet.</summary>
[NonTryCatchable]
public sealed class OrboloUploadHandler : IUploadHandler
{
    public static string GoogleSheetId => SolverPlay.SheetId;

    /// <exception cref="IOException">A file can't be read, or the sheet didn't take the rows.</exception>
    public async Task HandleUploadAsync(string sheetName, string resultsDirectory)
    {
        if (!Directory.Exists(resultsDirectory))
        {
            EngineLog.Warning("[OrboloUploadHandler] Directory not found: " + resultsDirectory);
            return;
        }
        // Oldest first, so the rows follow the order in which the files were made.
        var files = Directory.GetFiles(resultsDirectory, "*.csv").OrderBy(File.GetCreationTimeUtc).ToList();
        if (files.Count == 0)
        {
            EngineLog.Info("[OrboloUploadHandler] No CSV files found to upload.");
            return;
        }

        EngineLog.Info($"[OrboloUploadHandler] Found {files.Count} CSV files. Reading data...");
        // ToList runs the lazy query inside the worker call, so the files are read there.
        var lines = await Workers.Run(() => files.SelectMany(File.ReadAllLines).ToList());
        var rows = lines.ConvertAll<IBaseSheetData>(static line => new CustomSolverResult(line));
        if (rows.Count == 0)
        {
            EngineLog.Info("[OrboloUploadHandler] CSV files contain no data to upload.");
            return;
        }

        var logger = new SolverResultLogger(GoogleSheetId);
        await logger.Create(sheetName, SheetDataWrapper.ResultHeader);
        // This method returns no code, so a Fail or lost rows must become an exception to reach
        // the caller.
        if (await logger.SetRange(2, 1, rows) == ZelqConstants.Fail || logger.HasLostRows)
            throw new IOException($"The sheet '{sheetName}' didn't take the {rows.Count} records.");
        EngineLog.Info($"[OrboloUploadHandler] Upload complete! {rows.Count} records uploaded to sheet '{sheetName}'.");
    }
}
