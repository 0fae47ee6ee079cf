/*
 * Fetches the list of badges that wait for the player and reports one of them as received, by
 * posting JSON to the server. GetPendingAsync and ReceiveAsync both go through PostAsync, which
 * adds the access token and turns the reply into a record. A record from ReceiveAsync only says
 * that the server answered; the caller learns from its IsConfirmed whether the transfer went
 * through.
 */
using ZelqPlatform.Band.Database.ZelquarServer;

namespace Orbolo;

/// <summary>A badge that waits on the server for the player who asked for it.</summary>
public sealed class CollectionTransfer
{
    public string? _id, recipientId, senderId;
    public RequestGiftRequestInfo? requestInfo;
    public int count;
    public bool isClaimed;
}

public sealed class CollectionTransferListResponse
{
    public string? result;
    public List<CollectionTransfer?>? transfers;
}

public sealed class CollectionTransferReceiveResponse
{
    public sealed class FailedItem
    {
        public string? id, reason;
    }

    public string? result;
    /// <summary>
    /// Null or empty means that nothing failed. With one entry for "b", transfer "a" is still
    /// confirmed and "b" is not.
    /// </summary>
    public List<FailedItem?>? failedItems;

    /// <summary>A failure that names no transfer counts against all.</summary>
    public bool IsConfirmed(string? transferId) =>
        result == CollectionTransferApi.Success && !string.IsNullOrEmpty(transferId)
        && failedItems?.Exists(item => string.IsNullOrEmpty(item?.id) || item.id == transferId) != true;
}

/// <summary>The two calls by which badges from teammates are fetched. Every failure is a null.</summary>
public static class CollectionTransferApi
{
    /// <summary>
    /// Compared exactly, case included, by GetPendingAsync and IsConfirmed.
    /// </summary>
    internal const string Success = "success";

    const float TimeOutSeconds = 15;

    /// <summary>
    /// An empty list means that nothing waits, while null means that the answer isn't known. A
    /// successful reply without a list gives null too.
    /// </summary>
    [SkipExecTimeCheck]
    public static async Task<List<CollectionTransfer?>?> GetPendingAsync(string? accessToken) =>
        await PostAsync<CollectionTransferListResponse>(accessToken, "/transfers/getTransfers", new { }) is { result: Success } reply
            ? reply.transfers
            : null;

    public static Task<CollectionTransferReceiveResponse?> ReceiveAsync(string? accessToken, string transferId) =>
        PostAsync<CollectionTransferReceiveResponse>(
            accessToken, "/transfers/ReceiveTransfers", new { transferIds = new[] { transferId } });

    [SkipExecTimeCheck]
    public static async Task<T?> PostAsync<T>(string? accessToken, string path, object request) where T : class
    {
        // Without a token no call is made, and the caller sees the same null as for a failed one.
        if (string.IsNullOrEmpty(accessToken))
            return null;
        await MainThread.Switch();
        // The paths start with a slash, so one at the end of the base address is cut to avoid a
        // double.
        var url = BandConfig.BandUrl?.TrimEnd('/') + path;
        var reply = await RestReply.Post(
            url, JsonWrapper.Serialize(request), TimeOutSeconds, new BackendRequestHeader(accessToken).Headers);
        // Asked before the body is read, so that the reply to an expired session is never taken
        // for a record. This case and an unreadable reply both fall through to the null below.
        if (reply.SaysSessionExpired)
            TrovaneHelper.SetSessionExpire();
        else if (reply.HasAnswer && Json.Sparse.TryRead<T>(reply.Text, out var record))
            return record;
        else
            DebugWrapper.LogWarning($"CollectionTransferApi::{path} 요청 실패");
        return null;
    }
}
