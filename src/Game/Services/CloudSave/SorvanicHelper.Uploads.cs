/*
 * Sends changed records to the server as features ask for it. The public methods start an upload
 * without waiting for it, then announce the same records through SorvanicExtern. All uploads meet
 * in Upload, which checks that sending is allowed, gathers the records, sends them in one request
 * and notes the server's stamp. Since callers don't get the outcome, it shows only in the log, in
 * OnFailUploadData and in the state that Upload leaves behind.
 */
using ZelqPlatform.Sorvanic.Extern;

namespace ZelqPlatform.Sorvanic;

// Single records between two syncs. Nothing is queued or tried again here: the caller sets the pace.
public static partial class SorvanicHelper
{
    /// <summary>Ends at once; success says only that the upload was started.</summary>
    public static Task<int> UploadClientData(string dataConverterKey, int index)
    {
        Assertion.Check(!string.IsNullOrEmpty(dataConverterKey), "SorvanicHelper.UploadClientData dataConverterKey is null or empty");
        // Runs up to its first real wait before the next line does, so the records are usually
        // loaded once for the upload and again for the announcement.
        UploadClientDataInternal(dataConverterKey, index).Forget();
        InvokeUploadClientData([new(dataConverterKey, index)]);
        return Task.FromResult(ZelqConstants.Success);
    }

    /// <inheritdoc cref="UploadClientData(string, int)"/>
    public static Task<int> UploadClientData(UploadClientDataParam param)
    {
        Assertion.Check(param is not null, "SorvanicHelper.UploadClientData param is null");
        return UploadClientData(param!.dataConverterKey, param.index);
    }

    /// <summary>Several records in one request.</summary>
    public static Task<int> UploadClientDatas(UploadClientDataParam[]? paramArr)
    {
        Assertion.Check(paramArr is not null, "SorvanicHelper.UploadClientData paramArr is null");
        UploadClientDatasInternal(paramArr).Forget();
        InvokeUploadClientData(paramArr);
        return Task.FromResult(ZelqConstants.Success);
    }

    /// <summary>Tells of the wish, whether or not anything is sent.</summary>
    static int InvokeUploadClientData(UploadClientDataParam[]? paramArr)
    {
        if (paramArr is null)
            return ZelqConstants.Fail;
        // More lenient than Collect: a record with no converter or no data is left out, and a
        // repeated key overwrites the earlier one.
        var records = new Dictionary<string, string>();
        foreach (var (key, index) in paramArr)
            if (dataConverters.GetValueOrDefault(key)?.LoadFromClientWithSetAdditionalInfo(index) is { } record)
                records[record.Key] = record.ToJsonStr();
        SorvanicExtern.RaiseUploadClientData(records);
        return ZelqConstants.Success;
    }

    static Task<int> UploadClientDataInternal(string dataConverterKey, int index)
    {
        Assertion.Check(
            !string.IsNullOrEmpty(dataConverterKey), "SorvanicHelper.UploadClientDataInternal dataConverterKey is null or empty");
        return Upload([new(dataConverterKey, index)], nameof(UploadClientDataInternal));
    }

    static Task<int> UploadClientDatasInternal(UploadClientDataParam[]? paramArr)
    {
        Assertion.Check(paramArr is not null, "SorvanicHelper.UploadClientDataInternal paramArr is null");
        // InvokeUploadClientData also gives Fail for a null array, so nothing is sent or
        // announced.
        return paramArr is null ? Task.FromResult(ZelqConstants.Fail) : Upload(paramArr, nameof(UploadClientDatasInternal));
    }

    static async Task<int> Upload(UploadClientDataParam[] paramArr, string caller)
    {
        ZelqLogger.Log($"SorvanicHelper :: {caller}");
        // The tests that need no request come first; HasSeenCopy may have to ask the server.
        if (!IsSyncInitialized || !IsReadyToSync)
        {
            ZelqLogger.Log($"SorvanicHelper :: {caller} : not ready : {IsSyncInitialized} / {IsReadyToSync}");
            return ZelqConstants.Fail;
        }
        if (!IsAllowedDataSync)
        {
            ZelqLogger.Log(NeedsSocialLogin);
            return ZelqConstants.Fail;
        }
        // Has to come before IsChoiceOpen is read, since a first look at the server's copy can set
        // or clear it.
        var isCopySeen = await HasSeenCopy();
        // Tested even if no copy was seen: the flag is stored in the preferences, so an open
        // choice from an earlier run still counts.
        if (IsChoiceOpen)
        {
            ZelqLogger.Log($"SorvanicHelper :: {caller} : the server may have newer progress");
            return ZelqConstants.Fail;
        }
        // Read before the records are, so a change made during the request is not covered by the
        // mark that goes to NoteRecords.
        var latestChange = UnsentChanges.Latest;
        if (Collect(paramArr) is not { } maps)
            return ZelqConstants.Fail;
        // Kept for the comparison after the await, as the player may have changed accounts by
        // then.
        var userId = TrovaneHelper.UserId;
        // If the copy couldn't be looked at, nothing is sent and the null takes the same path as a
        // lost reply.
        var reply = !isCopySeen ? null : await Backend.UpdateData(TrovaneHelper.AccessToken, new(DeviceId, maps));
        if (userId != TrovaneHelper.UserId)
            return ZelqConstants.Fail; // it tells of another account's copy
        var keys = paramArr.Select(static param => param.dataConverterKey);
        // Converter keys are kept, not indices: records 1 and 2 of one converter leave a single
        // key.
        if (reply is null)
            SorvanicWrapper.PendingUploadKeys.UnionWith(keys); // they go up with the next change
        else if (reply.result == ServiceReply.Success)
            NoteRecords(keys, reply.lastUpdatedAt, latestChange);
        return HandleUpdateDataResponse(reply, caller);
    }

    /// <summary>All of these records as text, or null.</summary>
    static Dictionary<string, string>? Collect(UploadClientDataParam[] paramArr)
    {
        var maps = new Dictionary<string, string>();
        foreach (var (key, index) in paramArr)
        {
            ZelqLogger.Log($"SorvanicHelper :: converter_key : {key} / idx : {index}");
            // One unknown key gives up the whole request, so a part of the records is never sent
            // as if it were all.
            if (!dataConverters.TryGetValue(key, out var converter))
            {
                ZelqLogger.LogWarning($"SorvanicHelper.UploadClientDataInternal dataConverter is null : {key}");
                return null;
            }
            var record = converter.LoadFromClientWithSetAdditionalInfo(index);
            Assertion.Check(record is not null, "SorvanicHelper.UploadClientDataInternal dataObject is null");
            // Fails for a missing record, for one without text, and for a repeat: the same key and
            // index given twice yield the same record key, which TryAdd refuses.
            if (record?.ToJsonStr() is not { } json || !maps.TryAdd(record.Key, json))
            {
                ZelqLogger.LogWarning($"SorvanicHelper.UploadClientDataInternal the record is missing, or named twice : {key}");
                return null;
            }
            ZelqLogger.Log($"SorvanicHelper :: data json str ? : {json}");
        }
        return maps;
    }

    /// <summary>
    /// Fail means only that no reply came. A refusal by the server still returns Success, and
    /// listeners learn of it through OnFailUploadData.
    /// </summary>
    static int HandleUpdateDataResponse(UpdateDataResult? result, string caller)
    {
        if (result is null)
        {
            ZelqLogger.LogWarning("SorvanicHelper.UploadClientDataInternal result is null");
            return ZelqConstants.Fail;
        }
        ZelqLogger.Log($"SorvanicHelper :: {caller} : UpdateData response : {result.result} / {result.reason}");
        if (result.result == ServiceReply.Failure)
            OnFailUploadData?.Invoke(Constants.ReasonStrToUploadFailReason(result.reason));
        return ZelqConstants.Success;
    }
}
