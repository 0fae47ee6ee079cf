/*
 * Stores the three parts of a ClearInfoData as JSON under three keys and builds a record from them
 * again. The main part decides whether a saved record exists; start and end may be missing.
 * Loading doesn't delete anything, so the caller has to call RemoveSavedLog once it has dealt with
 * the record.
 */
namespace ZelqModule.CommonLog;

/// <summary>Keeps the record of a running play while the game is paused.</summary>
public static class ClearInfoDataSerializer
{
    const string SaveKey = "ClearInfoLogger_SaveKey";
    const string SaveStartLogKey = "ClearInfoMaker_SaveStartLogKey";
    const string SaveEndLogKey = "ClearInfoMaker_SaveEndLogKey";

    static readonly PlayerPrefsRecorder recorder = new();

    public static bool HasSavedLog() => recorder.HasKey(SaveKey);

    public static int SaveLog(ClearInfoData record)
    {
        Write(SaveKey, record.Main);
        Write(SaveStartLogKey, record.OnStart);
        Write(SaveEndLogKey, record.OnFinish);
        return recorder.SaveAll();
    }

    public static int RemoveSavedLog()
    {
        recorder.DeleteKey(SaveKey);
        recorder.DeleteKey(SaveStartLogKey);
        recorder.DeleteKey(SaveEndLogKey);
        return recorder.SaveAll();
    }

    public static ClearInfoData? LoadSavedLog()
    {
        try
        {
            // Without a main part there is no record, so its absence is thrown into the catch
            // below and comes out as null, like text that can't be read. A missing start or end
            // just stays null.
            return new()
            {
                Main = Read<ClearInfoDataMain>(SaveKey, "LoadSavedLog: mainString: ") ?? throw new FormatException("The record is empty."),
                OnStart = Read<ClearInfoDataOnStart>(SaveStartLogKey, "LoadSavedLog: startString: "),
                OnFinish = Read<ClearInfoDataOnFinish>(SaveEndLogKey, "LoadSavedLog: endString: "),
            };
        }
        catch (Exception exception)
        {
            Debugger.Error($"LoadSavedLog: Exception: {exception}");
            return null;
        }
    }

    /// <summary>
    /// A null part leaves its key untouched. Where nothing was stored under it, Read later gives
    /// null for that part.
    /// </summary>
    static void Write(string key, object? part)
    {
        if (part is not null)
            recorder.Set(key, Json.Default.Write(part));
    }

    [NonTryCatchable]
    static T? Read<T>(string key, string logPrefix) where T : class
    {
        if (!recorder.HasKey(key))
            return null;
        var text = recorder.Get(key, "")!;
        Debugger.Verbose($"{logPrefix}{text}");
        return Json.Default.Read<T>(text);
    }
}
