using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Orbolo;

/// <summary>
/// A record with one field: the whole state of a feature as a JSON text. Reading and checking it is the feature's matter.
/// </summary>
/// <param name="timers">They follow from the record, and go with the old one.</param>
public abstract class DocumentConverter(string key, params string[] timers) : BubbleDataConverter
{
    public override string Key => key;

    protected virtual string Field => "user_data";
    protected virtual string Complaint => $"{GetType().Name}.SaveToClient :: argumentException";

    public override DataObjectBase? LoadFromClient(int index) =>
        Export() is { } document ? new BubbleDataObject(new() { [Field] = document }) : null;

    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects)
    {
        RemoveTimers();
        Reset();
    }

    /// <summary>A blank document leaves the feature as the reset left it.</summary>
    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        if (!IsRecord(data, Complaint, out var record))
            return ZelqResult.Failure;
        if (record.StringValue(Field) is { } document && !string.IsNullOrWhiteSpace(document))
            Import(document);
        return ZelqResult.Success;
    }

    protected abstract string? Export();

    protected virtual void Reset()
    {
    }

    protected abstract void Import(string document);

    protected void RemoveTimers()
    {
        foreach (var timer in timers)
            LocalTimerManager.RemoveTimer(timer);
    }
}

/// <summary>The record of an event with simulated rivals. Each step is logged with a summary, to follow a lost score afterwards.</summary>
public abstract class TracedDocumentConverter(string key, string tag) : DocumentConverter(key)
{
    public override DataObjectBase? LoadFromClient(int index)
    {
        var record = base.LoadFromClient(index);
        Trace($"LoadFromClient(업로드) {Summarize((record as BubbleDataObject)?.StringValue(Field))}");
        return record;
    }

    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects)
    {
        var keys = serverDataObjects is null ? "(null)" : string.Join(", ", serverDataObjects.Keys);
        Trace($"Clear 호출. 내 키({Key}) 포함={serverDataObjects?.ContainsKey(Key) == true} / 서버 키 {serverDataObjects?.Count ?? 0}개 = {keys}");
        Trace($"Clear 직전 로컬 {Summarize(Export())}");
        Reset();
    }

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        if (!IsRecord(data, Complaint, out var record))
        {
            Trace("SaveToClient 중단 — 데이터 형식 불일치");
            return ZelqResult.Failure;
        }
        var document = record.StringValue(Field);
        Trace($"SaveToClient 호출. 서버값 {Summarize(document)}");
        var result = base.SaveToClient(record);
        Trace(string.IsNullOrWhiteSpace(document) ? "SaveToClient 중단 — 서버값이 비어 있음" : $"복원 완료. 최종 로컬 {Summarize(Export())}");
        return result;
    }

    /// <summary>The part of the summary before the rivals' blob.</summary>
    protected abstract string Describe(JObject state);

    internal string Summarize(string? userDataJson)
    {
        if (string.IsNullOrEmpty(userDataJson))
            return "(빈 값)";
        try
        {
            if (JsonConvert.DeserializeObject<JObject>(userDataJson) is not { } state)
                return $"(파싱 결과 null, len={userDataJson.Length})";
            var blob = state["dummyBlob"]?.ToString() is { Length: > 0 } text ? $"{text.Length}자" : "없음";
            return $"{Describe(state)} blob={blob}";
        }
        catch (Exception error) when (error is JsonException or InvalidCastException)
        {
            return $"(파싱 실패, len={userDataJson.Length})";
        }
    }

    void Trace(string step) => ZelqLogger.Log($"[{tag}][Sync] {step}");
}
