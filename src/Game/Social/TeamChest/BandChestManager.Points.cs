/*
 * Stores points from clears in preferences and brings them to the server. SavePoint adds to the
 * waiting sum and starts the retries; UploadSavedPoint hands the sum to a PointUpload, with
 * ReadOwnPoints and SendPoints for the server side and ConsumeSavedPoint for the device side. The
 * sum carries a season and, once the event is known, an owner made of user and event. Both are
 * checked before points are added, counted or consumed.
 */
using Connector = ZelqPlatform.BandChest.Server.ZelqBandchestServerConnector;

namespace ZelqPlatform.BandChest;

// Points wait on the device until the server has them. They belong to one player and one event.
partial class BandChestManager
{
    const int SavedPointCap = 10000;
    const string SavedPointKey = "SavedPointKey", SavedPointOwnerKey = "SavedPointOwnerKey";

    /// <summary>The season of the points: before the event is known, nothing else tells whether they are still good.</summary>
    const string SavedPointPendingSeasonKey = "SavedPointPendingSeasonKey";

    /// <summary>For developers: added to the points of every clear.</summary>
    public int cheatPointBonus;

    bool isUploadingSavedPoint;

    /// <summary>
    /// Also 0 while the event is unknown or over, even if points are stored; they can't be sent
    /// then.
    /// </summary>
    public int GetSavedPoint => OwnsSavedPoint ? Preferences.GetInt(SavedPointKey) : 0;

    /// <summary>None while the next event isn't known.</summary>
    string SavedPointOwner => string.IsNullOrEmpty(TrovaneHelper.UserId) || string.IsNullOrEmpty(State.EventId) || State.IsOver
        ? ""
        : $"{TrovaneHelper.UserId}|{State.EventId}";

    /// <summary>
    /// Empty for points that were saved before the event was known.
    /// </summary>
    static string StoredSavedPointOwner => Preferences.GetText(SavedPointOwnerKey);

    bool OwnsSavedPoint => SavedPointOwner != "" && IsSavedPointCurrent;

    /// <summary>As far as that is known: the points are of this season, and of nobody else.</summary>
    bool IsSavedPointCurrent =>
        Preferences.GetInt(SavedPointPendingSeasonKey, GetChestSeasonNumber()) == GetChestSeasonNumber()
        && (SavedPointOwner == "" || StoredSavedPointOwner == "" || StoredSavedPointOwner == SavedPointOwner);

    public async Task<ZelqResult> UpdatePointAsync(int pointAmount)
    {
        if (!IsEnabled)
            return ZelqResult.Success;
        // Comes before the team check: while the account isn't ready, points are saved whether or
        // not a team is known.
        if (!TrovaneHelper.IsReady || TrovaneHelper.IsServiceUnavailable)
        {
            ZelqLogger.Log("BandChestManager :: UpdatePointAsync : trovane is not ready - cached locally.");
            return SavePoint(pointAmount);
        }
        if (string.IsNullOrWhiteSpace(MyTeamId))
            return ZelqResult.Success;

        // Saved first, so that the points outlast an upload that fails or a game that is closed
        // meanwhile.
        SavePoint(pointAmount);
        await UploadSavedPoint();
        return ZelqResult.Success;
    }

    public ZelqResult SavePoint(int point)
    {
        if (!IsEnabled)
            return ZelqResult.Success;
        // Points of another season, user or event must go before the addition, or they would be
        // counted as this owner's.
        if (!IsSavedPointCurrent)
            DeleteSavedPoint();
        // The cap holds for the whole sum: 9990 waiting and 25 new, without a bonus, give 10000
        // and not 10015.
        Preferences.SetInt(SavedPointKey, Math.Min(point + Preferences.GetInt(SavedPointKey) + cheatPointBonus, SavedPointCap));
        Preferences.SetInt(SavedPointPendingSeasonKey, GetChestSeasonNumber());
        // Without a known event no owner is written; ClaimSavedPointOwner adds it before the
        // upload.
        if (SavedPointOwner != "")
            Preferences.SetText(SavedPointOwnerKey, SavedPointOwner);
        Preferences.Save();
        Retries.GoOnAsync(nameof(BandChestManager), TryAgainAsync).Forget();
        return ZelqResult.Success;
    }

    public void FlushSavedPointOnEnter() => UploadSavedPoint().Forget();

    public async Task<ZelqResult> UploadSavedPoint()
    {
        // One upload at a time, or the same points could be sent twice. A call that is turned away
        // also reports success, so success doesn't mean that the points have arrived.
        if (isUploadingSavedPoint || TrovaneHelper.IsServiceUnavailable || !IsEnabled || string.IsNullOrWhiteSpace(MyTeamId))
            return ZelqResult.Success;

        // While the last event's result waits, the next one isn't known.
        if (State.HasNotTakenReward)
            return ZelqResult.Success;
        // From here on the points are bound to this user and event, and don't pass to the next
        // event if the upload fails.
        ClaimSavedPointOwner();
        isUploadingSavedPoint = true;
        try
        {
            var upload = new PointUpload("TEAMCHEST_POINTS", State.EventId ?? "", () => GetSavedPoint, ConsumeSavedPoint);
            await upload.RunAsync(ReadOwnPoints, SendPoints);
            return ZelqResult.Success;
        }
        finally
        {
            isUploadingSavedPoint = false;
        }
    }

    public void DeleteSavedPoint()
    {
        Delete(SavedPointKey, SavedPointOwnerKey, SavedPointPendingSeasonKey);
        // The banner must not fly in points that no longer exist.
        AddedPoint = 0;
    }

    /// <summary>True when no points are left, or none that this event would take.</summary>
    async Task<bool> TryAgainAsync()
    {
        if (IsStateUnknown || State.IsOver)
            await UpdateBandChestManagerState();
        // The update above may have started an upload of its own. This call then returns at once,
        // the points still count as waiting, and the result is false.
        await UploadSavedPoint();
        return !IsStateUnknown && GetSavedPoint == 0;
    }

    /// <summary>
    /// Null means that the read failed, 0 that the player has no entry yet. Asks the connector
    /// directly, so Progress is left as it is.
    /// </summary>
    [NonTryCatchable]
    async Task<int?> ReadOwnPoints()
    {
        var (error, progress) = await Connector.ClickBadgeAsync(new(State.EventId, MyTeamId));
        return error == Server.DBErrorCode.None ? progress.Me?.ContributedPointCount ?? 0 : null;
    }

    [NonTryCatchable]
    async Task<bool> SendPoints(int points)
    {
        var reply = await Connector.UpdatePointAsync(new(State.EventId, MyTeamId, points));
        if (reply.error != Server.DBErrorCode.None)
        {
            ZelqLogger.Log($"BandChestManager :: UploadSavedPoint : send failed - keep pending : {reply.error}");
            return false;
        }
        ShowBannerGainAnim = AddedPoint > 0;
        return true;
    }

    void ClaimSavedPointOwner()
    {
        // GetSavedPoint above 0 implies a known owner, so an empty one is never written here.
        if (StoredSavedPointOwner != "" || GetSavedPoint <= 0)
            return;
        Preferences.SetText(SavedPointOwnerKey, SavedPointOwner);
        Preferences.Save();
    }

    void ConsumeSavedPoint(int amount)
    {
        // User or event may have changed while the upload ran; the stored points are then not the
        // ones that were sent.
        if (!OwnsSavedPoint)
            return;
        // Subtracts and doesn't clear: if 12 points are saved while 30 are on the way, 42 - 30
        // leaves 12 for the next upload.
        Preferences.SetInt(SavedPointKey, Math.Max(0, GetSavedPoint - amount));
        Preferences.Save();
    }
}
