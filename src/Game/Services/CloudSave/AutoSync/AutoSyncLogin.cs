/*
 * Stores the game data in the current account's cloud save and links that account to an id derived
 * from the vendor identifier. Login derives the id. A save sends the device id, uploads and then
 * links; a restore finds the linked account by the same id, switches to it and fetches its data.
 * The id is static and outlives the instance, while each instance remembers for itself what it has
 * sent and linked. AutoSyncMock takes the same calls and transfers nothing.
 */
using ZelqPlatform.AutoSync.Utils;
using ZelqPlatform.Sorvanic.Extern;

namespace ZelqPlatform.AutoSync.Impl;

/// <summary>Keeps the backup in the cloud save of an account that is linked to the device's own id.</summary>
[NonTryCatchable]
public sealed class AutoSyncLogin : IAutoSync
{
    /// <summary>It opens the account as a social id does, so it is neither logged nor the id that settings and statistics show.</summary>
    static string? _vid;

    bool _deviceIdUpdated;
    /// <summary>
    /// The account of the last successful link, which spares later saves the request.
    /// </summary>
    string? _linkedTrovaneId;

    /// <summary>The last restore has come to its end, or the server has none for this device.</summary>
    internal bool HasRestored { get; private set; }

    public string SocialType => "AutoSync";
    public bool Authorized => !string.IsNullOrEmpty(_vid);

    /// <summary>
    /// Fail is also the answer when an earlier call has authorized already, so read Authorized for
    /// the state. The manual flag is only logged.
    /// </summary>
    public int Login(bool manual, CancellationToken token)
    {
        ASLogger.Log($"AutoSyncLogin.Login::Called/manual:{manual}");
        if (Authorized)
        {
            ASLogger.Log("AutoSyncLogin.Login::Done/AlreadyAuthorized");
            return ZelqConstants.Fail;
        }
        // A null or empty identifier leaves the id null, and a later Login can try again.
        _vid = NativeInterface.VendorIdentifier() is { Length: > 0 } shown ? Secrets.Derive(shown) : null;
        ASLogger.Log(Authorized
            ? $"AutoSyncLogin.Login::Done/Authorized:{Authorized}/VID:{Secrets.Mask}"
            : "AutoSyncLogin.Login::Failed/VID is null or empty");
        return Authorized ? ZelqConstants.Success : ZelqConstants.Fail;
    }

    public async Task<bool> SaveGameDataAsync(IReadOnlyDictionary<string, string>? updatedData, CancellationToken token)
    {
        var isAllowed = SorvanicHelper.IsAllowedDataSync;
        ASLogger.Log("AutoSyncLogin.SaveGameDataAsync::Called"
            + $"/SocialType:{SocialType}/vid:{Secrets.Mask}/Authorized:{Authorized}/IsAllowedDataSync:{isAllowed}");
        // Nothing is uploaded while the Sorvanic sync is allowed. AutoSyncHelper takes the false
        // as a failed full upload and holds back single changes too.
        if (isAllowed)
            return ASLogger.Answer(false, "AutoSyncLogin.SaveGameDataAsync::Return/AlreadySyncingWithSorvanic");
        if (!Authorized)
            return ASLogger.Answer(false, "AutoSyncLogin.SaveGameDataAsync::Return/NotAuthorized");

        // Sent until it succeeds once per instance. A failure doesn't stop the save; the next one
        // tries again.
        if (!_deviceIdUpdated)
        {
            ASLogger.Log("AutoSyncLogin.UpdateDeviceIdAsync::Start");
            _deviceIdUpdated = await SorvanicExtern.SendMyDeviceIdToServerAsync(token);
            ASLogger.Log($"AutoSyncLogin.UpdateDeviceIdAsync::Done/result:{_deviceIdUpdated}");
        }
        if (!await Upload(updatedData, token))
        {
            ZelqLogger.LogWarning("AutoSyncLogin.SaveGameDataAsync::Return/FailedToUpload");
            return false;
        }
        // Linking follows the upload, so a save that fails creates no link. A failed link leaves
        // the result true.
        await Link(token);
        return true;
    }

    public async Task<bool> LoadGameDataAsync(CancellationToken token)
    {
        if (!Authorized || !SorvanicHelper.IsReadyToSync)
            return false;
        (var loginInfo, HasRestored) = await TrovaneBaseExtern.FindLinkedSocialInfoAsync(SocialType, _vid, token);
        ASLogger.Log($"AutoSyncLogin.LoadGameDataAsync::GetLoginInfo/loginInfo:{loginInfo}");
        if (string.IsNullOrEmpty(loginInfo?.userId))
            return false;

        // Must be read before the switch, as it is the way back when the download brings nothing.
        var own = TrovaneBaseExtern.GetCurrentLoginInfo();
        TrovaneBaseExtern.ReplaceCurrentUserInfoWithRequestedInfo(loginInfo);
        var gameData = await SorvanicExtern.DownloadServerGameDataAsync(loginInfo.accessToken, token);
        ASLogger.Log($"AutoSyncLogin.LoadGameDataAsync::GetGameData/gameKeyCount:{gameData?.Count ?? -1}");
        // Only null counts as a failed download; an empty dictionary is a copy like any other.
        HasRestored = gameData is not null;
        if (!HasRestored)
            TrovaneBaseExtern.ReplaceCurrentUserInfoWithRequestedInfo(own); // the account comes only with its copy
        return SorvanicExtern.ReplaceCurrentGameDataWithRequestedData(gameData);
    }

    /// <summary>
    /// Clears nothing, so Authorized stays true; it is the opt-out in AutoSyncHelper that ends the
    /// session.
    /// </summary>
    public bool Logout() => true;

    static async Task<bool> Upload(IReadOnlyDictionary<string, string>? updatedData, CancellationToken token)
    {
        // Null selects the comparison and upload of all client data, a dictionary just the records
        // in it.
        var step = updatedData is null
            ? "AutoSyncLogin.SaveGameDataAsync::UploadAllData"
            : "AutoSyncLogin.SaveGameDataAsync::UpdateDataAsync";
        ASLogger.Log(step);
        var isDone = updatedData is null
            ? await SorvanicExtern.ReplaceDataIfNotEqualAsync(SorvanicExtern.GetAllClientGameData(), token)
            : await SorvanicExtern.UpdateDataAsync(updatedData, token);
        return ASLogger.Answer(isDone, $"{step}_Done/result:{isDone}");
    }

    /// <summary>A link that fails is tried again with the next save.</summary>
    async Task Link(CancellationToken token)
    {
        var userId = TrovaneBaseExtern.GetCurrentLoginInfo().userId;
        // After a link for account A, saves under A return here. Once a restore has switched to B,
        // the next save links B.
        if (string.IsNullOrEmpty(userId) || userId == _linkedTrovaneId)
            return;
        ASLogger.Log("AutoSyncLogin.LinkSocialIdAsync::Start");
        var isLinked = await TrovaneBaseExtern.LinkSocialInfoToServerAsync(SocialType, _vid, token);
        ASLogger.Log($"AutoSyncLogin.LinkSocialIdAsync::Done/result:{isLinked}/trovaneId:{userId}");
        if (isLinked)
            _linkedTrovaneId = userId;
    }
}

/// <summary>No backup at all.</summary>
public sealed class AutoSyncMock : IAutoSync
{
    /// <summary>
    /// Keeps AutoSyncHelper.LoggedIn false, so its transfers return before they get here.
    /// </summary>
    public bool Authorized => false;

    public int Login(bool manual, CancellationToken token) => ZelqConstants.Success;

    public Task<bool> SaveGameDataAsync(IReadOnlyDictionary<string, string>? updatedData, CancellationToken token) =>
        Task.FromResult(false);

    public Task<bool> LoadGameDataAsync(CancellationToken token) => Task.FromResult(false);

    public bool Logout() => true;
}
