/*
 * Collects badge transfers from the server and counts them into the player's album. ReceiveAsync
 * lists them, has TakeAsync ask for each one, and puts the confirmed copies into pendingReceives
 * through StageConfirmed. ProcessPending later empties that list through Grant, saves, and then
 * writes logs and marks. CollectionReceipts spans the gap between asking the server and saving the
 * copies, so its notes must be opened before the request and closed after the save.
 */
namespace Orbolo;

/// <summary>None: not for this player now. Expired: made for another season.</summary>
public enum CollectionReceiveKind { None = 0, Valid = 1, Expired = 2, Corrupted = 3 }

public readonly record struct CollectionReceivedBadge(int BadgeIndex, string SenderId, bool IsNew, int Stars);

public readonly record struct CollectionReceiveOutcome(CollectionGainResult Gain, List<CollectionReceivedBadge> Received);

/// <summary>
/// Brings teammates' badges in by two steps: each is saved as waiting the moment the server hands it over, and goes into the
/// album when the lobby can show it.
/// </summary>
public static class CollectionReceive
{
    /// <summary>
    /// True while a run is under way; a second call returns 0 at once. No await lies between the
    /// check and the setting, so two runs cannot slip in together there.
    /// </summary>
    static bool receiving;

    [NonTryCatchable]
    public static CollectionReceiveKind Classify(CollectionTransfer? transfer, string? myId, string? seasonId)
    {
        // Comes first, so a broken transfer that is claimed or meant for someone else is passed
        // over and not reported as corrupted.
        if (transfer is not { _id.Length: > 0, isClaimed: false } || string.IsNullOrEmpty(myId) || transfer.recipientId != myId
            || string.IsNullOrEmpty(seasonId))
            return CollectionReceiveKind.None;
        if (transfer.requestInfo is not { id.Length: > 0 } wanted)
            return CollectionReceiveKind.Corrupted;
        // Checked before index and count: a transfer of another season is Expired even if those
        // are out of range.
        if (wanted.id != seasonId)
            return CollectionReceiveKind.Expired;
        return CollectionUserData.IsBadge(wanted.index) && transfer.count is >= 1 and <= CollectionUserData.MaxOwnedPerBadge
            ? CollectionReceiveKind.Valid
            : CollectionReceiveKind.Corrupted;
    }

    /// <returns>How many copies wait now that didn't before.</returns>
    [NonTryCatchable]
    public static int StageConfirmed(
        CollectionUserData? data, CollectionTransfer? transfer, CollectionTransferReceiveResponse? response, string? myId)
    {
        // Valid also proves that data, transfer and requestInfo are not null, which the lines
        // below rely on.
        if (response?.IsConfirmed(transfer?._id) != true || Classify(transfer, myId, data?.seasonId) != CollectionReceiveKind.Valid)
            return 0;
        var wanted = transfer!.requestInfo!.Value;
        // One entry for each copy: a count of 3 adds three entries and returns 3. Saving is left
        // to the caller.
        for (var i = 0; i < transfer.count; i++)
            (data!.pendingReceives ??= []).Add(new()
            {
                badgeIndex = wanted.index,
                senderId = transfer.senderId ?? "",
                seasonId = wanted.id!,
            });
        return transfer.count;
    }

    /// <summary>Fetches what waits on the server.</summary>
    /// <returns>How many copies came.</returns>
    [SkipExecTimeCheck, FailureValue(0)]
    public static async Task<int> ReceiveAsync()
    {
        var token = TrovaneHelper.AccessToken;
        var myId = TrovaneHelper.UserId;
        if (receiving || string.IsNullOrEmpty(token) || string.IsNullOrEmpty(myId) || string.IsNullOrEmpty(CollectionManager.Data.seasonId))
            return 0;
        // The run is put off until after the sync. This caller gets 0, and the later run's count
        // is not reported to it.
        if (SorvanicHelper.IsSyncAwaited)
        {
            SorvanicHelper.AfterSync(static () => ReceiveAsync().Forget()).Forget();
            return 0;
        }
        receiving = true;
        try
        {
            if (await CollectionTransferApi.GetPendingAsync(token) is not { } listed)
                return 0;

            // What he has asked for and the server lists no more was handed over, and the answer lost.
            var unheard = CollectionReceipts.Read()
                .FindAll(asked => asked.recipientId == myId && !listed.Exists(one => one?._id == asked._id));
            var added = 0;
            foreach (var transfer in unheard.Concat(listed.OfType<CollectionTransfer>()).DistinctBy(static transfer => transfer._id))
            {
                // A transfer whose answer was lost is not asked for again; a success made here
                // takes the answer's place.
                var response = unheard.Contains(transfer)
                    ? new() { result = CollectionTransferApi.Success }
                    : await TakeAsync(transfer, token, myId);
                // Not confirmed, so nothing is staged. A receipt that is still open stays open for
                // a later run.
                if (response?.IsConfirmed(transfer._id) != true)
                    continue;
                using var step = Preferences.Together();
                var staged = StageConfirmed(CollectionManager.Data, transfer, response, myId);
                // The receipt is closed only after the save. If that fails it stays open, and the
                // next run can find the transfer again. An expired transfer stages 0 copies and is
                // closed without a save.
                if (staged > 0 && !CollectionManager.SaveOrReload())
                {
                    DebugWrapper.LogError($"CollectionReceive::대기 목록 저장 실패 — transfer={transfer._id} count={staged}");
                    break;
                }
                CollectionReceipts.Close(transfer);
                added += staged;
            }
            return added;
        }
        finally
        {
            receiving = false;
        }
    }

    /// <summary>
    /// An entry without a season id counts as one of the current season.
    /// </summary>
    public static bool IsCurrentSeason(CollectionPendingReceive? one, string? seasonId) =>
        one is not null && (string.IsNullOrEmpty(one.seasonId) || one.seasonId == seasonId);

    /// <summary>Counts what waits into the album. Saves nothing.</summary>
    [NonTryCatchable]
    public static CollectionReceiveOutcome Grant(CollectionUserData? data, CollectionProfileData? profile, CollectionTable table)
    {
        List<CollectionPendingReceive> kept = [];
        foreach (var one in data?.pendingReceives?.Where(static one => one is not null && CollectionUserData.IsBadge(one.badgeIndex)) ?? [])
        {
            if (IsCurrentSeason(one, data!.seasonId))
                kept.Add(one);
            else
                DebugWrapper.LogWarning($"CollectionReceive::지난 시즌 대기를 버린다 season={one.seasonId} index={one.badgeIndex}");
        }
        // Clears the dropped entries along with the kept ones, even if none is granted; kept is a
        // list of its own and stays as it is.
        data?.pendingReceives?.Clear();
        if (kept.Count == 0)
            return new(default, []);
        // One index for each copy, in the order of kept. The Zip below pairs by position, so the
        // gains must come back in that same order for each badge to get its sender.
        var gain = CollectionProgress.Apply(data!, table, kept.ConvertAll(static one => one.badgeIndex));
        profile?.AddCompletedSets(gain.CompletedSets.Length);
        return new(gain,
        [
            .. gain.Gains.Zip(
                kept, static (badge, one) => new CollectionReceivedBadge(badge.BadgeIndex, one.senderId, badge.IsNew, badge.Stars)),
        ]);
    }

    /// <returns>One entry for each copy that has gone into the album.</returns>
    [FailureValue(Neutral.Empty)]
    public static List<CollectionReceivedBadge> ProcessPending()
    {
        var data = CollectionManager.Data;
        if (data.pendingReceives is not { Count: > 0 })
            return [];
        var (gain, received) = Grant(data, CollectionManager.Profile, CollectionManager.Table);
        // After a failed save nothing is logged, marked or returned, so the player is shown no
        // badge that was not saved.
        if (!CollectionManager.SaveOrReload())
            return [];
        WriteLogs(data, gain);
        CollectionBadgeMark.MarkGains(gain);
        return received;
    }

    public static void WriteLogs(CollectionUserData data, CollectionGainResult gain)
    {
        // Gains is null in the default result that Grant gives when all that waited was dropped.
        if (gain.Gains is not null)
            CollectionLog.SendGain(data, gain, gain.Gains.Any(static badge => badge.IsNew));
    }

    /// <summary>One of another season is taken off the server too, and yields nothing.</summary>
    [NonTryCatchable]
    static async Task<CollectionTransferReceiveResponse?> TakeAsync(CollectionTransfer transfer, string token, string myId)
    {
        // Null makes ReceiveAsync skip the transfer. Valid and Expired both go to the default case
        // and are taken off the server.
        switch (Classify(transfer, myId, CollectionManager.Data.seasonId))
        {
            case CollectionReceiveKind.None:
                return null;
            case CollectionReceiveKind.Corrupted:
                var index = transfer.requestInfo?.index ?? -1;
                DebugWrapper.LogError($"CollectionReceive::깨진 전송 id={transfer._id} index={index} count={transfer.count}");
                CollectionLog.SendReceiveCorrupted(CollectionManager.Data, transfer._id, index);
                return null;
            default:
                // Noted before the request goes out, so that a kill during the await still leaves
                // a trace. False means an earlier try had already noted it.
                var isFirstTry = CollectionReceipts.Open(transfer);
                var response = await CollectionTransferApi.ReceiveAsync(token, transfer._id!);

                // Another device was faster. A later try may have been beaten by his own earlier one.
                if (isFirstTry && response?.result == CollectionTransferApi.Success && !response.IsConfirmed(transfer._id))
                    CollectionReceipts.Close(transfer);
                return response;
        }
    }
}
