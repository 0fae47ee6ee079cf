using Newtonsoft.Json.Linq;
using Records = System.Collections.Generic.IReadOnlyDictionary<string, ZelqPlatform.Sorvanic.DataObjectBase>;

namespace ZelqPlatform.Sorvanic;

// Whole copies: fetched, compared, sent, and written to the device.
public static partial class SorvanicHelper
{
    /// <summary>Claims the server's copy for this device.</summary>
    public static Task<UpdateDeviceIdResult?> UpdateDeviceId() => Backend.UpdateDeviceId(TrovaneHelper.AccessToken, new(DeviceId));

    static Task<LoadDataIfNotEqualResult?> LoadDataIfNotEqual(string? serverUserId, string? serverAccessToken, string? lastUpdatedAt)
    {
        Assertion.Check(!string.IsNullOrEmpty(serverAccessToken), "SorvanicHelper.LoadDataIfNotEqual sessionKey is null or empty");
        Assertion.Check(!string.IsNullOrEmpty(lastUpdatedAt), "SorvanicHelper.LoadDataIfNotEqual lastUpdatedAt is null or empty");
        var counts = GetAllDataKeyCounts();
        ZelqLogger.Log(
            $"------ Sorvanic :: LoadDataIfNotEqualParam : deviceId : {DeviceId} / lastUpdatedAt : {lastUpdatedAt} / keyCounts : {counts}");
        return Backend.LoadDataIfNotEqual(serverUserId, serverAccessToken, new(DeviceId, lastUpdatedAt, counts));
    }

    /// <summary>Puts the device's copy in the place of the server's. One that can't be collected whole isn't sent.</summary>
    internal static async Task<bool> ReplaceDataIfNotEqual(bool ignoreReadyToSync)
    {
        ZelqLogger.Log("SorvanicHelper :: ReplaceDataIfNotEqual");
        if (!ignoreReadyToSync && !await WaitUntilReadyToSync())
        {
            ZelqLogger.Log("SorvanicHelper :: ReplaceDataIfNotEqual Fail. IsReady is false");
            return false;
        }
        // Collecting the copy fills a frame, and so does sending it.
        await Wait.NextFrame();
        var latestChange = UnsentChanges.Latest;
        if (SerializeAllClientData() is not { } clientData)
            return false;

        var copy = new ReplaceDataIfNotEqualParam(DeviceId, LastUpdatedAt, clientData);
        await Wait.NextFrame();
        if (await Backend.ReplaceDataIfNotEqual(TrovaneHelper.AccessToken, copy) is not { } reply)
        {
            Assertion.Check(IsUnavailable("SorvanicHelper :: ReplaceDataIfNotEqual : service unavailable"),
                "SorvanicHelper.ReplaceDataIfNotEqual replaceDataResult is null");
            return false;
        }

        ZelqLogger.Log($"SorvanicHelper :: ReplaceDataIfNotEqual : replace response : {reply.result} / {reply.reason}");
        if (reply.result == ReplaceDataIfNotEqualResult.NoNeed)
            ZelqLogger.Log($"SorvanicHelper :: {reply.result} , {reply.reason}");
        else if (reply.result != ServiceReply.Success)
            return false;
        NoteWholeCopy(reply.result == ServiceReply.Success ? reply.lastUpdatedAt : LastUpdatedAt, latestChange);
        return true;
    }

    /// <summary>The server and the device had the same copy after this change.</summary>
    internal static void NoteWholeCopy(string? stamp, int latestChange)
    {
        LastUpdatedAt = stamp;
        IsChoiceOpen = false;
        hasSeenCopy = true;
        UnsentChanges.ConfirmAll(latestChange);
    }

    /// <summary>The server has taken these records as they were after this change.</summary>
    internal static void NoteRecords(IEnumerable<string> keys, string? stamp, int latestChange)
    {
        LastUpdatedAt = stamp;
        UnsentChanges.Confirm(keys, latestChange);
    }

    internal static bool SaveExternalDataToClient(IReadOnlyDictionary<string, string>? requestedData) =>
        requestedData is not null && DeserializeWithDataObjects(requestedData) is { } records
            && SaveToClient(records) == ZelqConstants.Success;

    /// <summary>The stamp comes last: a copy that was only half written must not pass as synced.</summary>
    static bool TakeServerCopy(Records? records, LoadDataIfNotEqualResult? copy)
    {
        if (copy is null || SaveToClient(records) != ZelqConstants.Success)
            return false;
        NoteTakenCopy(copy);
        return true;
    }

    /// <summary>The device has the server's copy now.</summary>
    internal static void NoteTakenCopy(LoadDataIfNotEqualResult copy)
    {
        SentRecords.Take(copy.serverData!);
        NoteWholeCopy(copy.lastUpdatedAt, UnsentChanges.Latest);
        PurchaseNotes.AddMissing();
    }

    /// <summary>Otherwise nothing of it is written.</summary>
    static bool Accepts(Records copy) => copy.Values.All(static record => dataConverters[record.ConverterKey].Accepts(record));

    /// <summary>A record that fails doesn't keep the others from being applied.</summary>
    static int SaveToClient(Records? dataObjects)
    {
        if (dataObjects is null)
        {
            ZelqLogger.Log("SaveToClient :: dataObjects is null");
            return ZelqConstants.Fail;
        }
        if (!Accepts(dataObjects))
            return ZelqConstants.Fail;

        // A kill must not find the old records cleared and the new ones missing.
        using var step = Preferences.Together();
        ReplacedSave.AnnounceEnd();
        ClearDataBeforeSaveToClient(dataObjects);
        var isWhole = true;
        foreach (var record in dataObjects.Values)
            isWhole &= !dataConverters[record.ConverterKey].SaveToClient(record).HasError();
        ReplacedSave.Announce();
        return isWhole ? ZelqConstants.Success : ZelqConstants.Fail;
    }

    static void ClearDataBeforeSaveToClient(Records serverDataObjects)
    {
        foreach (var converter in Converters)
            converter.ClearDataBeforeSaveToClient(serverDataObjects);
    }

    /// <summary>Only the fields of the compare table count.</summary>
    static bool IsEqual(Records clientData, Records serverData)
    {
        foreach (var (key, fields) in target ?? [])
        {
            if (!clientData.TryGetValue(key, out var client) || !serverData.TryGetValue(key, out var server))
                return false;
            if (fields is { Count: > 0 } && !HaveSameFields(client, server, fields))
                return false;
        }
        return true;
    }

    static bool HaveSameFields(DataObjectBase client, DataObjectBase server, List<string> fields)
    {
        try
        {
            var clientJson = Json.Default.Parse(client.ToJsonStr());
            var serverJson = Json.Default.Parse(server.ToJsonStr());
            return fields.All(field => IsSame(field, Find(clientJson, field), Find(serverJson, field)));
        }
        catch (Exception exception) when (Boundary.Stops(exception))
        {
            ZelqLogger.LogWarning($"IsEqual Exception: {exception.Message}");
            return false;
        }
    }

    /// <summary>At the top, or else at any depth, where it may stand only once.</summary>
    [NonTryCatchable]
    static JToken? Find(JToken? json, string field) =>
        ConvertToObject(json)[field]
        ?? (json as JContainer)?.Descendants().OfType<JProperty>().SingleOrDefault(member => member.Name == field)?.Value;

    static bool IsSame(string field, JToken? client, JToken? server)
    {
        if (client is null || server is null)
            ZelqLogger.Log($"{field} 없음. client = {client}, server = {server}");
        if (!JToken.DeepEquals(client, server))
        {
            ZelqLogger.Log($" {field} 다름.  client = {client} , server = {server}");
            return false;
        }
        ZelqLogger.Log($" {field} 같음.  client = {client} , server = {server}");
        return true;
    }

    /// <summary>An array counts as names and values in turn.</summary>
    static JObject ConvertToObject(JToken? token)
    {
        if (token is JObject same)
            return same;
        var made = new JObject();
        if (token is JArray pairs)
            for (var i = 0; i + 1 < pairs.Count; i += 2)
                made[pairs[i].ToString()] = pairs[i + 1];
        return made;
    }
}
