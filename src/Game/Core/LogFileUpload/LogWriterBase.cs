using System.Globalization;

namespace ZelqPlatform.Diagnostics;

/// <summary>Collects the log's lines, through a writer that it holds, and puts them into a compressed file when it stops.</summary>
public abstract class LogWriterBase
{
    // The hour is that of a twelve-hour clock; readers of the files know them by these names.
    const string TimeStampForm = "yyyyMMddhhmmsszz";

    IAddressData? address;
    LogWriterBase? child;
    bool isLogging;

    public bool IsLogging => isLogging;

    /// <summary>The writer that collects the lines is there and may write.</summary>
    public bool IsInitialized => child?.IsValid == true;

    public virtual int StartToWrite() => ZelqConstants.Success;
    public virtual int StopWriting() => ZelqConstants.Success;
    public virtual string[]? GetTargetLogData() => null;
    public virtual bool IsValid => false;

    public int SetAddress(IAddressData newAddress)
    {
        address = newAddress;
        return ZelqConstants.Success;
    }

    protected int SetChild(LogWriterBase _child)
    {
        child = _child;
        return ZelqConstants.Success;
    }

    public int Write()
    {
        if (!IsValid)
            return ZelqConstants.Fail;

        isLogging = true;
        EngineLog.Info("업로드 할 로그를 쓰기 시작합니다.");
        child?.StartToWrite();
        return ZelqConstants.Success;
    }

    public int Stop()
    {
        var wasLogging = isLogging;
        isLogging = false;
        child?.StopWriting();
        if (wasLogging)
            WriteFile();
        EngineLog.Info("로그 쓰기를 멈춥니다.");
        return ZelqConstants.Success;
    }

    public int WriteFile()
    {
        if (!IsValid)
        {
            EngineLog.Error("Error : 로그 쓰기 조건이 충족되지 않았습니다.");
            return ZelqConstants.Fail;
        }

        if (child?.GetTargetLogData() is not { } lines)
        {
            EngineLog.Error("Error : Null Reference, LogWriterBase child");
            return ZelqConstants.Fail;
        }

        var now = TimeZoneInfo.ConvertTime(new DateTimeOffset(Time.UtcNow), Time.Zone);
        var name = MakeFileName(now.ToString(TimeStampForm, CultureInfo.InvariantCulture));
        var bytes = Compressor.CompressFromString(string.Join('\n', lines));
        return Storage.Write(Path.Combine(LogStorageBase.LogDirectory, Path.GetFileName(name)), bytes)
            ? ZelqConstants.Success
            : ZelqConstants.Fail;
    }

    public string MakeFileName(string timeStamp) => $"{address!.GetRepoId}_{address.GetTrovaneId}_{timeStamp}{LogStorageBase.Ending}";
}
