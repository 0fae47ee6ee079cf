namespace ZelqPlatform.Sorvanic;

/// <summary>Lets the cloud save choose between two accounts, and then brings the data in line with the one that stays.</summary>
public sealed class DuplicateLoginResolver : IDuplicateLoginResolver
{
    public int executeOrder => 100;
    public bool IsReadyToResolve => SorvanicHelper.IsReadyToResolveDuplicateLogin;

    public Task<ResolveDuplicateLoginResult> Execute(
        string? clientUserId, string? clientAccessToken, string? serverUserId, string? serverAccessToken) =>
        SorvanicHelper.ResolveDuplicateLogin(clientUserId, clientAccessToken, serverUserId, serverAccessToken);

    public async Task<bool> ProcessAfterResolve(ResolveDuplicateLoginResult result) => result switch
    {
        // The account doesn't count as ready until the resolution is over.
        ResolveDuplicateLoginResult.SelectClient => await SorvanicHelper.ReplaceDataIfNotEqual(ignoreReadyToSync: true),
        ResolveDuplicateLoginResult.SelectServer => await Claim() && await SorvanicHelper.LoadChosenCopy() && TakeServerAccount(),
        _ => false,
    };

    /// <summary>The account is stored together with its copy, also when a record of it fails, or not at all.</summary>
    static bool TakeServerAccount()
    {
        if (!SorvanicHelper.AcceptsTempServerData)
            return false;
        using var step = Preferences.Together();
        // At a start it is the player himself, who has moved his sign-in to the account of another computer. Who has never signed in
        // takes his purchases along: nobody can come back to a guest's account.
        var owner = SorvanicHelper.UseAlwaysSync ? TrovaneHelper.StoredUserId : TrovaneHelper.OwnerOfGuest;
        if (TrovaneHelper.IsInitFinished && owner is not null)
            PurchaseNotes.ChangeAccount(owner, TrovaneHelper.UserId);
        TrovaneHelper.StoreAccount();
        // With another copy of his own account they stay: that copy may not know of the last ones yet.
        Preferences.Delete(UserLevelData.LeagueFirstTryCountKey);
        return SorvanicHelper.SaveTempServerDataToClient() == ZelqConstants.Success;
    }

    static async Task<bool> Claim()
    {
        var claim = await SorvanicHelper.UpdateDeviceId();
        if (claim?.result == ServiceReply.Success)
            return true;
        ZelqLogger.Log(claim is null
            ? "Sorvnic :: UpdateDeviceId fail !! response is null"
            : $"Sorvnic :: UpdateDeviceId fail !! : result : {claim.result} / reason : {claim.reason}");
        return false;
    }
}
