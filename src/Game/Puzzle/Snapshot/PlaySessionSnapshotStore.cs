namespace Orbolo.PlaySessionRestore;

/// <summary>
/// The file of the level in progress. A new one is written beside it in full before it takes its place, so a game that is
/// killed meanwhile finds the one before. Nothing here throws.
/// </summary>
public partial class PlaySessionSnapshotStore
{
    public const string FileName = "playsession.bin";
    public const string TempFileName = FileName + ".tmp";

    /// <summary>Apart from what a player's backup would bring to another device.</summary>
    const string FolderName = "no_backup";

    static PlaySessionSnapshotStore? defaultStore;

    readonly string directory;
    readonly string filePath;
    readonly string tempFilePath;

    /// <summary>Without a folder nothing is kept.</summary>
    readonly bool disabled;

    readonly Lock writeLock = new();
    int lastWrittenRevision = int.MinValue;
    bool loggedReplaceFallback;

    public PlaySessionSnapshotStore(string directory)
    {
        this.directory = directory;
        disabled = directory.Length == 0;
        filePath = disabled ? "" : Path.Combine(directory, FileName);
        tempFilePath = disabled ? "" : Path.Combine(directory, TempFileName);
    }

    public static PlaySessionSnapshotStore Default => defaultStore ??= Open();

    public string FilePath => filePath;

    internal int LastWrittenRevision => lastWrittenRevision;

    static PlaySessionSnapshotStore Open()
    {
        if (Storage.DataFolder.Length == 0)
        {
            DebugWrapper.LogError("[PlaySession] 저장 경로를 얻지 못해 스토어를 불능으로 둔다 — 이 프로세스 동안 복구 기능만 꺼진다");
            return new("");
        }
        var store = new PlaySessionSnapshotStore(Storage.PathOf(FolderName));
        ZelqLogger.Log("[PlaySession] 스냅샷 저장 경로: " + store.directory);
        var earlierFolder = Storage.DataFolder;
        Workers.Run(() => DeleteEarlierFiles(earlierFolder)).Forget();
        return store;
    }

    /// <summary>They once lay with the other data. Runs on a worker.</summary>
    static void DeleteEarlierFiles(string folder)
    {
        try
        {
            File.Delete(Path.Combine(folder, FileName));
            File.Delete(Path.Combine(folder, TempFileName));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // They are only in the way of nobody.
        }
    }

    public bool Exists() => !disabled && File.Exists(filePath);

    /// <summary>Writes at once. True also when the same or a later revision is there already.</summary>
    public bool Write(byte[]? payload, int revision)
    {
        if (payload is not { Length: > 0 } || disabled)
            return false;
        lock (writeLock)
        {
            if (lastWrittenRevision >= revision)
                return true;
            try
            {
                Directory.CreateDirectory(directory);
                using (var file = new FileStream(tempFilePath, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 1))
                {
                    file.Write(payload);
                    file.Flush(flushToDisk: true);
                }
                PutInPlace();
                lastWrittenRevision = revision;
                return true;
            }
            catch (Exception exception)
            {
                ReportFailure(exception);
                if (File.Exists(filePath))
                    DeleteTemp();
                return false;
            }
        }
    }

    [NonTryCatchable]
    void PutInPlace()
    {
        if (File.Exists(filePath))
        {
            try
            {
                File.Replace(tempFilePath, filePath, null);
                return;
            }
            catch (Exception exception)
            {
                if (!loggedReplaceFallback)
                    DebugWrapper.LogWarning("[PlaySession] File.Replace 를 쓸 수 없어 delete+move 로 대체한다 — " + exception.Message);
                loggedReplaceFallback = true;
                File.Delete(filePath);
            }
        }
        File.Move(tempFilePath, filePath);
    }

    public bool TryRead(out byte[]? payload, out SnapshotRejectReason reason)
    {
        payload = null;
        reason = SnapshotRejectReason.NoFile;
        if (disabled)
            return false;

        // A worker may be in the middle of a write, whose temporary file must not be taken for a lost one.
        using var _ = writeLock.EnterScope();
        try
        {
            if (!File.Exists(filePath) && File.Exists(tempFilePath))
            {
                DebugWrapper.LogWarning("[PlaySession] 본 파일이 없어 temp 를 승격한다 — 교체가 중간에 끊겼다");
                File.Move(tempFilePath, filePath);
            }
            if (!File.Exists(filePath))
                return false;
            payload = File.ReadAllBytes(filePath);
            reason = SnapshotRejectReason.None;
            return true;
        }
        catch (Exception exception)
        {
            DebugWrapper.LogError(exception.ToString());
            reason = SnapshotRejectReason.IoFailure;
            return false;
        }
    }

    /// <summary>Also takes back what waits to be written.</summary>
    public bool Delete()
    {
        if (disabled)
            return true;
        lock (writeLock)
        {
            ForgetWaiting();
            lastWrittenRevision = int.MinValue;
            try
            {
                if (File.Exists(filePath))
                    File.Delete(filePath);
                DeleteTemp();
                return true;
            }
            catch (Exception exception)
            {
                ReportFailure(exception);
                return false;
            }
        }
    }

    [NonTryCatchable]
    void DeleteTemp()
    {
        try
        {
            if (File.Exists(tempFilePath))
                File.Delete(tempFilePath);
        }
        catch (Exception exception)
        {
            ReportFailure(exception);
        }
    }
}
