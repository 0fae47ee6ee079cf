using ZelqModule.LogFileUploader.Extension;

namespace Orbolo;

/// <summary>
/// Records the log into files and sends them when the player asks for it in the settings. Only for players whom the maker
/// has chosen.
/// </summary>
public class LogFileUploadManager : SingletonComponent<LogFileUploadManager>
{
    /// <summary>Uploads in one run.</summary>
    public const int SendCountLimit = 10;

    const string OldTimer = "LOGUPLOADER_TIMER_KEY", OldItem = "log_upload";

    LogFileUploadHelper? helper;
    int curSendCount;

    public bool IsInitialized { get; private set; }

    public bool CanSendLog => Profile.IsLogRemote && IsInitialized && curSendCount < SendCountLimit;

    /// <summary>There may be files.</summary>
    public static bool IsLogRecorded
    {
        get => PlayerPrefsHelper.GetBool("IsLogRecorded");
        set => PlayerPrefsHelper.SetBool("IsLogRecorded", value);
    }

    public ZelqResult Initialize()
    {
        if (IsInitialized)
            return ZelqResult.Failure;
        ZelqLogger.Log("LogFileUploadManager.Initialize");
        helper = new(new LogAddressData(), new LogStorage(), new LogWriter(), this);
        IsInitialized = true;
        return ZelqResult.Success;
    }

    public ZelqResult StartLogging()
    {
        ZelqLogger.Log("LogFileUploadManager.StartLogging");
        helper?.StartLogging();
        IsLogRecorded = true;
        return ZelqResult.Success;
    }

    /// <summary>Sends what is stored, behind a lock of the screen. One of the two is called for each file.</summary>
    public ZelqResult DispatchLog(Action? endCallback, Action? errorCallback)
    {
        ZelqLogger.Log("LogFileUploadManager.DispatchLog");
        curSendCount++;
        ScreenLock.Lock("Sending logs...");
        if (!TryDispatch(endCallback, errorCallback).HasError())
            return ZelqResult.Success;
        errorCallback?.Invoke();
        Finish();
        return ZelqResult.Failure;
    }

    ZelqResult TryDispatch(Action? endCallback, Action? errorCallback)
    {
        var started = helper!.DispatchLog(
            outcome =>
            {
                if (outcome != WebOutcome.Success)
                    return; // its error follows, and the files stay
                ZelqLogger.Log($"LogFileUploadManager.DispatchLog::result is {outcome}");
                helper?.ClearAllLogFiles();
                endCallback?.Invoke();
                Finish();
            },
            error =>
            {
                DebugWrapper.LogError($"LogFileUploadManager.DispatchLog::result is error ({error})");
                errorCallback?.Invoke();
                Finish();
            });
        return started == ZelqConstants.Success ? ZelqResult.Success : ZelqResult.Failure;
    }

    void Finish()
    {
        ScreenLock.Unlock();
        if (!CanSendLog)
            helper?.StopLogging();
    }

    /// <summary>Also deletes the files.</summary>
    public ZelqResult ReleaseAllResources()
    {
        if (helper is null)
            return ZelqResult.Success;
        helper.StopLogging();
        helper.ClearAllLogFiles();
        helper = null;
        IsInitialized = false;
        return ZelqResult.Success;
    }

    /// <summary>Called when another player logs in: clears away what an older way of uploading logs left behind.</summary>
    public ZelqResult HandleUpdateUser()
    {
        Preferences.Delete("LogFileSendCountKey");
        Preferences.Delete("LoggingActiveKey");

        var hasTimer = LocalTimerManager.IsRunning(OldTimer);
        if (hasTimer)
            LocalTimerManager.RemoveTimer(OldTimer);
        var items = Wallet.GetItemCount(OldItem);
        if (items > 0)
            Wallet.Use(OldItem, items);
        if (hasTimer || items > 0)
        {
            Initialize();
            ReleaseAllResources();
        }
        return ZelqResult.Success;
    }
}
