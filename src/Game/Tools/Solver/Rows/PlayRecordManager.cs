/*
 * Records levels played by hand into a Google sheet through a SolverResultLogger. SheetHeader has
 * to be set before the handler, because SetPlayRecordHandler starts a recording at once if AutoRun
 * is on, but not without a header. StartRecord creates the logger, SendLog writes one row per
 * result, and StopRecord drops the logger, after which SendLog writes nothing.
 */
namespace ZelqModule.CheatPad;

public interface IPlayRecordHandler
{
    string GetGoogleSheetId();
}

/// <summary>Writes a row for each level that a tester plays by hand, in the form of the solver's results.</summary>
public class PlayRecordManager : Singleton<PlayRecordManager>
{
    const string AutoRunKey = "PlayRecord_AutoRun";
    const string SheetNameKey = "PlayRecord_SheetName";

    IPlayRecordHandler? playRecordHandler;
    SolverResultLogger? solverResultLogger;
    int recordRow;

    public bool IsActive { get; set; }
    public IBaseSheetData? SheetHeader { get; set; }

    /// <summary>Recording starts as soon as the game has set its handler.</summary>
    public bool AutoRun
    {
        get => Preferences.GetInt(AutoRunKey) == 1;
        set => Preferences.SetInt(AutoRunKey, value ? 1 : 0);
    }

    public string SheetName
    {
        get => Preferences.GetText(SheetNameKey);
        set => Preferences.SetText(SheetNameKey, value);
    }

    /// <summary>
    /// The day is part of the name, so automatic recordings without a saved name go to a new sheet
    /// on a new day.
    /// </summary>
    public string DefaultSheetName => $"{AppInfo.ProductName.Replace(" ", "")}:{Time.LocalNow:yyyy-MM-dd}";

    public int SetPlayRecordHandler(IPlayRecordHandler? handler)
    {
        playRecordHandler = handler;
        if (!AutoRun)
            return ZelqConstants.Success;
        if (SheetHeader is null)
        {
            ZelqLogger.LogWarning("SheetHeader가 지정되지 않아서 PlayRecordSender를 자동 실행할 수 없습니다. 수동으로 실행해주세요.");
            return ZelqConstants.Success;
        }
        if (SheetName.Length > 0)
            return StartRecord(SheetName);
        ZelqLogger.LogWarning("저장된 SheetName이 없어서 DefaultSheetName으로 실행됩니다. 시트가 계속 생기면 이곳을 체크해주세요.");
        return StartRecord(DefaultSheetName);
    }

    public int StartRecord(string sheetName)
    {
        IsActive = true;
        // Row 1 holds the header; the logger adds its own offset for rows that the sheet holds
        // already.
        recordRow = 2;
        // Not awaited, yet CreateLogger runs up to its first real wait before this returns. The
        // logger is then in place, and a SendLog made right away waits inside it until the sheet
        // is ready.
        CreateLogger(sheetName, SheetHeader).Forget();
        return ZelqConstants.Success;
    }

    public async Task<int> CreateLogger(string sheetName, IBaseSheetData? header)
    {
        if (playRecordHandler is null)
        {
            ZelqLogger.LogWarning($"Nothing is recorded: the game has set no {nameof(IPlayRecordHandler)}.");
            return ZelqConstants.Fail;
        }
        solverResultLogger = new(playRecordHandler.GetGoogleSheetId());
        await solverResultLogger.Create(sheetName, header);
        return ZelqConstants.Success;
    }

    /// <summary>One at a time: the next row is counted when this one is written.</summary>
    public async Task<int> SendLog(IBaseSheetData result)
    {
        // StartRecord sets IsActive even without a handler, so the logger is tested too; a row
        // passed over counts as a success.
        if (!IsActive || solverResultLogger is null)
            return ZelqConstants.Success;
        await solverResultLogger.SetRow(recordRow, 1, result);
        recordRow++;
        return ZelqConstants.Success;
    }

    public int StopRecord()
    {
        solverResultLogger = null;
        IsActive = false;
        return ZelqConstants.Success;
    }
}
