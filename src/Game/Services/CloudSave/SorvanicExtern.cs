/*
 * Offers the cloud save's requests and the local write as separate calls that report failure by
 * false or null. The requests check the token and readiness first, then send and log the reply;
 * successful uploads pass the new stamp to SorvanicHelper, so later syncs know what the server
 * holds. Download and replacement are two steps tied by the field fetched: a downloaded dictionary
 * handed back unchanged is recognised as the server's copy.
 */
using System.Globalization;

namespace ZelqPlatform.Sorvanic.Extern;

/// <summary>The cloud save's single steps, for modules that decide by themselves when to take them. Exceptions are the caller's.</summary>
[NonTryCatchable]
public static class SorvanicExtern
{
    /// <summary>Somebody wishes to upload these records, whether or not the cloud save may.</summary>
    public static event Action<IReadOnlyDictionary<string, string>?>? OnUploadClientData;

    /// <summary>The copy that was fetched last.</summary>
    static LoadDataResult? fetched;

    public static string DeviceId => SorvanicHelper.DeviceId;
    public static bool IsReadyToUpload => SorvanicHelper.IsReadyToSync;
    /// <summary>
    /// Needs only the account, not a finished sync, so claiming the device and downloading can run
    /// while uploads are still barred.
    /// </summary>
    public static bool IsReadyToRequest => TrovaneHelper.IsReady;
    public static string DateTimeNow => Time.LocalNow.ToString(CultureInfo.InvariantCulture);

    public static async Task<bool> SendMyDeviceIdToServerAsync(CancellationToken token = default)
    {
        if (token.IsCancellationRequested || !IsReadyToRequest)
            return false;
        var reply = await SorvanicHelper.UpdateDeviceId().Until(token);
        ZelqLogger.Log($"SorvanicExtension.SendMyDeviceIdToServerAsync_response({reply})");
        return reply?.result == ServiceReply.Success;
    }

    /// <param name="gameData">A copy that couldn't be collected isn't sent.</param>
    public static async Task<bool> ReplaceDataIfNotEqualAsync(
        IReadOnlyDictionary<string, string>? gameData, CancellationToken token = default)
    {
        if (token.IsCancellationRequested || !IsReadyToUpload || gameData is null)
            return false;
        // Read before the request leaves. If change 7 is the latest now and 8 is made during the
        // wait, only 7 is passed on as confirmed.
        var latestChange = UnsentChanges.Latest;
        var reply = await Backend.ReplaceDataIfNotEqual(TrovaneHelper.AccessToken, new(DeviceId, DateTimeNow, gameData)).Until(token);
        ZelqLogger.Log($"SorvanicExtension.UploadMyClientGameDataToServerAsync_response({reply})");
        // NoNeed also returns true below, but leaves the stamp and the unsent changes untouched.
        if (reply?.result == ServiceReply.Success)
            SorvanicHelper.NoteWholeCopy(reply.lastUpdatedAt, latestChange);
        return reply?.result is ServiceReply.Success or ReplaceDataIfNotEqualResult.NoNeed;
    }

    public static async Task<bool> UpdateDataAsync(IReadOnlyDictionary<string, string> updatedData, CancellationToken token = default)
    {
        if (token.IsCancellationRequested || !IsReadyToUpload)
            return false;
        // Taken before sending for the same reason as with a whole copy; here only the keys sent
        // are confirmed.
        var latestChange = UnsentChanges.Latest;
        var reply = await Backend.UpdateData(TrovaneHelper.AccessToken, new(DeviceId, updatedData)).Until(token);
        ZelqLogger.Log($"SorvanicExtension.UpdateDataAsync_response({reply})");
        if (reply?.result == ServiceReply.Success)
            SorvanicHelper.NoteRecords(updatedData.Keys, reply.lastUpdatedAt, latestChange);
        return reply?.result == ServiceReply.Success;
    }

    /// <param name="session">The token of the account whose copy is wanted.</param>
    public static async Task<Dictionary<string, string>?> DownloadServerGameDataAsync(string? session, CancellationToken token = default)
    {
        if (token.IsCancellationRequested || !IsReadyToRequest)
            return null;
        // The session may belong to another account than the one signed in, so it is passed
        // instead of the current access token.
        var reply = await Backend.LoadData(session, new(DeviceId, DateTimeNow)).Until(token);
        ZelqLogger.Log($"SorvanicExtension.DownloadServerGameDataAsyn::response({reply})");
        // Kept whatever the result, so a failed download also displaces the copy fetched before
        // it.
        fetched = reply;
        return reply?.result == ServiceReply.Success ? reply.serverData : null;
    }

    /// <summary>
    /// Null when the copy can't be collected; ReplaceDataIfNotEqualAsync accepts that and returns
    /// false.
    /// </summary>
    public static IReadOnlyDictionary<string, string>? GetAllClientGameData() => SorvanicHelper.SerializeAllClientData();

    /// <summary>Everybody hears of it as of a sync in which the player chose the server's copy.</summary>
    public static bool ReplaceCurrentGameDataWithRequestedData(IReadOnlyDictionary<string, string>? requestedData)
    {
        if (requestedData is null)
            return false;
        if (!SorvanicHelper.IsReadyToSync)
        {
            ZelqLogger.Log("SorvanicExtension.ReplaceCurrentGameDataWithRequestedData::Failed/Not Ready to Sync");
            return false;
        }
        // False if the texts can't be read, a converter refuses the copy, or a record fails; in
        // the last case other records may already be applied.
        var isWritten = SorvanicHelper.SaveExternalDataToClient(requestedData);
        // Compared by reference: a backup, or a rebuilt dictionary with equal content, carries no
        // server stamp and must not mark the device as synced. A fully written server copy does,
        // and then gets the noted purchases it lacks.
        if (isWritten && ReferenceEquals(requestedData, fetched?.serverData))
            SorvanicHelper.NoteTakenCopy(fetched);
        // A failed write is announced too, but the early returns above announce nothing.
        SorvanicHelper.AnnounceSync(isWritten ? SyncResult.Success : SyncResult.Fail, ResolveDataConflictResult.SelectServer);
        return isWritten;
    }

    internal static void RaiseUploadClientData(IReadOnlyDictionary<string, string> records) => OnUploadClientData?.Invoke(records);
}
