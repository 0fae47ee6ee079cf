using Connector = ZelqPlatform.BandChest.Server.ZelqBandchestServerConnector;

namespace ZelqPlatform.BandChest;

// Points go to the server, and stay on the device while they can't. Kept points belong to one player and one event.
partial class BandChestManager
{
    const int SavedPointCap = 10000, ClearPoint = 1;
    const string SavedPointKey = "SavedPointKey", SavedPointOwnerKey = "SavedPointOwnerKey";
    const string SavedPointPendingSeasonKey = "SavedPointPendingSeasonKey";

    /// <summary>For developers: added to the points of every clear.</summary>
    public int cheatPointBonus;

    bool isUploadingSavedPoint;

    public int GetSavedPoint => OwnsSavedPoint ? Preferences.GetInt(SavedPointKey) : 0;

    string SavedPointOwner =>
        string.IsNullOrEmpty(TrovaneHelper.UserId) || string.IsNullOrEmpty(State.EventId) ? "" : $"{TrovaneHelper.UserId}|{State.EventId}";

    static string StoredSavedPointOwner => Preferences.GetText(SavedPointOwnerKey);

    bool OwnsSavedPoint => SavedPointOwner != "" && (StoredSavedPointOwner == "" || StoredSavedPointOwner == SavedPointOwner);

    public async Task<ZelqResult> UpdatePointAsync(int pointAmount)
    {
        if (!IsEnabled)
            return ZelqResult.Success;
        if (!TrovaneHelper.IsReady || TrovaneHelper.IsServiceUnavailable)
        {
            ZelqLogger.Log("BandChestManager :: UpdatePointAsync : trovane is not ready - cached locally.");
            return SavePoint(pointAmount);
        }
        if (string.IsNullOrWhiteSpace(MyTeamId))
            return ZelqResult.Success;

        var reply = await Connector.UpdatePointAsync(new(State.EventId, MyTeamId, pointAmount + cheatPointBonus));
        if (reply.error != Server.DBErrorCode.None)
            return SavePoint(ClearPoint);
        ShowBannerGainAnim = true;
        return ZelqResult.Success;
    }

    public ZelqResult SavePoint(int point)
    {
        if (!IsEnabled)
            return ZelqResult.Success;
        var season = GetChestSeasonNumber();
        var isStale = StoredSavedPointOwner == ""
            ? Preferences.GetInt(SavedPointPendingSeasonKey, season) != season
            : SavedPointOwner != "" && SavedPointOwner != StoredSavedPointOwner;
        var kept = isStale ? 0 : Preferences.GetInt(SavedPointKey);
        Preferences.SetInt(SavedPointKey, Math.Min(point + kept + cheatPointBonus, SavedPointCap));
        if (SavedPointOwner == "")
            Preferences.SetInt(SavedPointPendingSeasonKey, season);
        else
            Preferences.SetText(SavedPointOwnerKey, SavedPointOwner);
        Preferences.Save();
        return ZelqResult.Success;
    }

    public void FlushSavedPointOnEnter() => UploadSavedPoint().Forget();

    public async Task<ZelqResult> UploadSavedPoint()
    {
        if (isUploadingSavedPoint || TrovaneHelper.IsServiceUnavailable || !IsEnabled)
            return ZelqResult.Success;
        ClaimSavedPointOwner();
        var pending = GetSavedPoint;
        if (pending == 0)
            return ZelqResult.Success;

        isUploadingSavedPoint = true;
        try
        {
            var reply = await Connector.UpdatePointAsync(new(State.EventId, MyTeamId, pending));
            if (reply.error == Server.DBErrorCode.None)
                ConsumeSavedPoint(pending);
            else
                ZelqLogger.Log($"BandChestManager :: UploadSavedPoint : send failed - keep pending : {reply.error}");
            return ZelqResult.Success;
        }
        finally
        {
            isUploadingSavedPoint = false;
        }
    }

    public void DeleteSavedPoint() => Delete(SavedPointKey, SavedPointOwnerKey, SavedPointPendingSeasonKey);

    void ClaimSavedPointOwner()
    {
        if (StoredSavedPointOwner != "" || GetSavedPoint <= 0)
            return;
        Preferences.SetText(SavedPointOwnerKey, SavedPointOwner);
        Delete(SavedPointPendingSeasonKey);
        Preferences.Save();
    }

    void ConsumeSavedPoint(int amount)
    {
        if (!OwnsSavedPoint)
            return;
        Preferences.SetInt(SavedPointKey, Math.Max(0, GetSavedPoint - amount));
        Preferences.Save();
    }
}
