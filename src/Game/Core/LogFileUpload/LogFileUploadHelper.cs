namespace ZelqPlatform.Diagnostics;

/// <summary>Records the log into files and uploads those that the storage picks.</summary>
public sealed class LogFileUploadHelper
{
    const float SecondsBetweenTries = 5f;

    readonly IAddressData address;
    readonly LogStorageBase storage;
    readonly LogWriterBase? writer;
    readonly Component holder;
    readonly FileDispatcher dispatcher;
    Routine? pendingStart;

    sealed class Holder : Component;

    /// <param name="holder">Runs the routines; without one an object is made for it.</param>
    public LogFileUploadHelper(IAddressData data, LogStorageBase logStorage, LogWriterBase? logWriter, Component? holder)
    {
        this.holder = holder.Live() ?? new GameObject("Temp_LogFileUpload").Add<Holder>();
        dispatcher = new FileDispatcher(this.holder);
        address = data;
        storage = logStorage;
        writer = logWriter;
        writer?.SetAddress(data);
        ZelqLogger.LogWarning("LogFileUploadHelper :: Instantiated, Ready to start debug logging");
    }

    public bool IsLogging => writer is { IsInitialized: true, IsLogging: true };

    public IEnumerable<FileInfo> GetAllLogFilePaths() => storage.GetLogFileInfos();

    /// <summary>Logging begins as soon as the writer may write.</summary>
    public int StartLogging()
    {
        if (pendingStart is { IsRunning: true })
            return ZelqConstants.Success;
        pendingStart = holder.StartRoutine(StartWhenReady());
        return ZelqConstants.Success;
    }

    public int StopLogging()
    {
        StopWriter();
        storage.ControlQuantity();
        return ZelqConstants.Success;
    }

    public int ClearAllLogFiles()
    {
        EngineLog.Info("LogFileUploaderHelper :: ClearAllLogFiles");
        storage.ClearAllLogFiles();
        return ZelqConstants.Success;
    }

    public int SetMaxFileCount(int maxCount)
    {
        storage.SetMaxFileCount(maxCount);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Uploads the files that the storage picks; the log so far becomes one of them. Without leave to log nothing is sent.
    /// </summary>
    /// <param name="onResult">Gets the outcome of each file.</param>
    /// <param name="onError">Gets the error text of each file that failed.</param>
    /// <returns>Failure when nothing is sent, so that nobody will be called.</returns>
    public int DispatchLog(Action<WebOutcome>? onResult, Action<string>? onError)
    {
        if (writer?.IsInitialized != true)
            return ZelqConstants.Fail;

        if (writer.IsLogging)
        {
            StopWriter();
            StartLogging();
        }

        var paths = storage.GetLogPaths();
        if (paths.Length == 0)
            return ZelqConstants.Fail;
        dispatcher.Dispatch(address.GetURL, paths, (outcome, error) =>
        {
            EngineLog.Info($"LogFileUpload Result : {outcome} error : {error}");
            if (error is null)
                storage.ControlQuantity();
            onResult?.Invoke(outcome);
            if (error is not null)
                onError?.Invoke(error);
        });
        return ZelqConstants.Success;
    }

    void StopWriter()
    {
        pendingStart?.Stop();
        pendingStart = null;
        writer?.Stop();
    }

    IEnumerator StartWhenReady()
    {
        if (writer is null)
        {
            EngineLog.Error("Error : LogWriterBase의 구체클래스의 객체가 없습니다. 초기화를 종료합니다.");
            yield break;
        }

        while (!writer.IsInitialized)
            yield return Wait.Seconds(SecondsBetweenTries);
        writer.Write();
    }
}
