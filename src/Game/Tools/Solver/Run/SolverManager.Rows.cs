/*
 * Passes the result of a play to the log handler if one is set, and otherwise to a Google sheet.
 * CreateLogger prepares the sheet at the start of a run; SendLog then writes rows singly or
 * gathers them in LogDataList for one block. The writes aren't awaited but handed to
 * PendingReports, so logRow moves on before they end.
 */
namespace ZelqModule.CheatPad;

// Where the result of each play goes.
partial class SolverManager
{
    const int FirstResultRow = 2;

    ISolverLogHandler? solverLogHandler;
    SolverResultLogger? solverResultLogger;
    int logRow;

    /// <summary>Written into the first row of the run's sheet.</summary>
    public IBaseSheetData? SheetHeader { get; set; }

    /// <summary>From 2 on, the rows of so many levels are written together.</summary>
    public int SendLogLevelCount { get; set; } = 1;

    /// <summary>The rows that wait for that.</summary>
    public List<IBaseSheetData> LogDataList { get; } = [];

    public int SetSolverLogHandler(ISolverLogHandler? logHandler)
    {
        solverLogHandler = logHandler;
        return ZelqConstants.Success;
    }

    int CreateLogger(bool createSheet, IBaseSheetData? header)
    {
        if (string.IsNullOrWhiteSpace(SolverSetting!.sheetName))
        {
            ZelqLogger.Log("시트 이름을 적지 않으면 로그를 보내지 않습니다.");
            return ZelqConstants.Success;
        }
        solverResultLogger = new(solverHandler!.GetGoogleSheetId());
        if (createSheet)
            PendingReports.Add(solverResultLogger.Create(SolverSetting.sheetName, header));
        return ZelqConstants.Success;
    }

    int SendLog(IBaseSheetData result)
    {
        if (solverLogHandler is null)
            return SendLogToGoogleSheet(solverResultLogger!, result);
        solverLogHandler.OnEndGame(result);
        return ZelqConstants.Success;
    }

    int SendLogToGoogleSheet(SolverResultLogger logger, IBaseSheetData result)
    {
        // With a blank name CreateLogger makes no logger, so this test has to come before the
        // logger is used.
        if (string.IsNullOrWhiteSpace(SolverSetting!.sheetName))
            return ZelqConstants.Success;
        if (SendLogLevelCount < 2)
        {
            PendingReports.Add(logger.SetRow(logRow++, 1, result));
            return ZelqConstants.Success;
        }

        LogDataList.Add(result);
        if (!IsReachedLogLevel())
            return ZelqConstants.Success;
        // A copy, as the write may still be waiting for the sheet when LogDataList is cleared
        // below.
        PendingReports.Add(logger.SetRange(logRow, 1, [.. LogDataList]));
        logRow += LogDataList.Count;
        LogDataList.Clear();
        return ZelqConstants.Success;
    }

    /// <summary>
    /// With 2 levels together and 3 plays of each, a block goes out at 6 rows. The second condition
    /// sends a shorter block when the last level has used up its plays.
    /// </summary>
    bool IsReachedLogLevel() =>
        LogDataList.Count == SendLogLevelCount * SolverSetting!.playCount
        || CurrentLevelIndex == levels[^1] && playCount == SolverSetting.playCount;
}
