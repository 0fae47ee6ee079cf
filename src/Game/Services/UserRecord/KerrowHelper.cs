/*
 * Follows the login and the cloud save through their events and, once State is Ready, reads and
 * updates the player's purchase record through Backend. Each public call first passes IsUsable,
 * which waits for readiness and checks the login where one is needed. Replies are then reduced to
 * data or null, or by Judge to Success or Fail. Becoming ready also starts SetPuToHelpMetaData,
 * which works out from the server's figures what the help desk is told.
 */
namespace ZelqPlatform.Kerrow;

public enum KerrowState
{
    /// <summary>
    /// The value 0 makes this the state before any event has come.
    /// </summary>
    TryInitialize = 0,
    Ready = 1,
    FailInitialize = 2,
}

/// <summary>Keeps the player's purchases in his record on the server, and tells the help desk whether he has ever paid.</summary>
public static class KerrowHelper
{
    public const string KERROW_PU_KEY = "kerrow_pu";

    /// <summary>From the end of the login on, or with the cloud save from the first good sync.</summary>
    public static bool IsReady => State == KerrowState.Ready;

    /// <summary>After a failed sync a later one can still make it ready.</summary>
    public static KerrowState State { get; private set; }

    /// <summary>
    /// The last part of the app's identifier: "com.example.puzzle" gives "puzzle", and one without
    /// a dot is used whole.
    /// </summary>
    static string RepoId => AppInfo.Identifier.Split('.')[^1];
    /// <summary>
    /// Null without a social login, and checked for null even with one. Only calls that passed
    /// IsUsable with needsSignIn may use it without a test of their own.
    /// </summary>
    static LoginBridge? Bridge => TrovaneHelper.IsSocialLoggedIn ? TrovaneHelper.GetLoginBridge(TrovaneHelper.LoggedInType) : null;

    /// <summary>The player's own record, with the purchases of all accounts that share his social id.</summary>
    public static async Task<KerrowData?> GetData() => await GetRawData() is { } records ? MergeRawData(records) : null;

    /// <summary>
    /// Null when the call can't be made, no reply could be read or the service refused; callers
    /// can't tell these apart.
    /// </summary>
    public static async Task<KerrowData[]?> GetRawData()
    {
        if (!await IsUsable(nameof(GetData), needsSignIn: false))
            return null;
        var reply = await Backend.Read(TrovaneHelper.AccessToken, new(RepoId, Bridge?.UniqueId ?? "empty"));
        return reply?.result == ServiceReply.Success ? reply.user : null;
    }

    /// <summary>The figures of the social id over all games.</summary>
    public static async Task<Dictionary<string, float>?> GetGlobalData()
    {
        if (!await IsUsable(nameof(GetGlobalData), needsSignIn: true))
            return null;
        var reply = await Backend.ReadAll(TrovaneHelper.AccessToken, new(Bridge!.UniqueId));
        return reply?.result == ServiceReply.Success ? reply.response : null;
    }

    public static async Task<int> UpdateSocial()
    {
        Log(nameof(UpdateSocial));
        if (!await IsUsable(nameof(UpdateSocial), needsSignIn: true))
            return ZelqConstants.Fail;
        return Judge(nameof(UpdateSocial), await Backend.UpdateSocial(TrovaneHelper.AccessToken, new(RepoId, Bridge!.UniqueId)));
    }

    public static async Task<int> UpdatePurchase(string purchaseItem, string purchasePrice)
    {
        // Set before the wait, so the help desk learns of the purchase even when the record can't
        // be updated.
        Help.SetCustomMetaData(KERROW_PU_KEY, "true");
        if (!await IsUsable(nameof(UpdatePurchase), needsSignIn: false))
            return ZelqConstants.Fail;
        return Judge(
            nameof(UpdatePurchase), await Backend.UpdatePurchase(TrovaneHelper.AccessToken, new(RepoId, purchaseItem, purchasePrice)));
    }

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void AfterAssembliesLoaded()
    {
        Log(nameof(AfterAssembliesLoaded));
        TrovaneHelper.OnCompleteInit += OnCompleteInitTrovane;
        TrovaneHelper.OnCompleteSocialLogin += OnCompleteTrovaneSocialLogin;
        SorvanicHelper.OnCompleteDataSync += OnCompleteDataSync;
    }

    /// <summary>
    /// Takes the player's own record and puts the totals of all records into it: 2 purchases of his
    /// own and 1 of another account give a count of 3. The record in the array is itself changed,
    /// so merging the same array again would give 4. The last purchase and the dates stay his own.
    /// </summary>
    static KerrowData? MergeRawData(KerrowData[] rawData)
    {
        if (rawData.FirstOrDefault(static record => record.userId == TrovaneHelper.UserId) is not { } own)
        {
            ZelqLogger.Log("Kerrow :: MergeRawData : could not found my data");
            return null;
        }
        own.isRich = rawData.Any(static record => record.isRich);
        own.purchaseCount = rawData.Sum(static record => record.purchaseCount);
        own.purchaseSum = rawData.Sum(static record => record.purchaseSum);
        own.repoId = RepoId;
        return own;
    }

    static void OnCompleteInitTrovane(LoginResult result, LoginBridge.TYPE type)
    {
        Log(nameof(OnCompleteInitTrovane));
        // Where the cloud save is allowed, nothing happens here and readiness comes from
        // OnCompleteDataSync.
        if (!SorvanicHelper.IsAllowedDataSync)
            BecomeReady("not allowed sorvanic sync. upload local data");
    }

    static void OnCompleteTrovaneSocialLogin(LoginResult result, LoginBridge.TYPE type)
    {
        Log(nameof(OnCompleteTrovaneSocialLogin));
        if (result is LoginResult.Success or LoginResult.SuccessWithResolveDuplicateLogin)
            UpdateSocial().Forget();
    }

    static void OnCompleteDataSync(SyncResult result, ResolveDataConflictResult choice)
    {
        Log(nameof(OnCompleteDataSync));
        // A sync that succeeded but whose conflict ended in Error counts as failed.
        if (result == SyncResult.Success && choice != ResolveDataConflictResult.Error)
        {
            BecomeReady(SyncWording.Describe(result, choice));
            return;
        }
        Log(SyncWording.Describe(result, choice));
        // A failed sync doesn't take back a readiness reached earlier.
        if (!IsReady)
            State = KerrowState.FailInitialize;
    }

    static void BecomeReady(string why)
    {
        Log(why);
        Log("IsReady set : True");
        // Must come before SetPuToHelpMetaData, whose reads wait for IsReady. A repeated good sync
        // comes through here again and refreshes the help desk's value.
        State = KerrowState.Ready;
        SetPuToHelpMetaData().Forget();
    }

    static async Task SetPuToHelpMetaData()
    {
        Log(nameof(SetPuToHelpMetaData));
        var hasPaid = false;
        if (!TrovaneHelper.IsSocialLoggedIn)
        {
            // Without a social login only this game's record can be asked. No data fails the
            // pattern, so it counts as not paid.
            hasPaid = await GetData() is { purchaseCount: >= 1 };
        }
        else if (await GetGlobalData() is { } figures && figures.TryGetValue("purchaseCount", out var count))
        {
            // Infinity would pass the comparison, so IsFinite turns it down. A count of 1 gives
            // true; 0 and NaN give false.
            hasPaid = float.IsFinite(count) && count >= 1;
            Log($"SetPuToHelpMetaData :: has purchaseCount : isPU ? : {hasPaid}");
        }
        Help.SetCustomMetaData(KERROW_PU_KEY, hasPaid ? "true" : "false");
    }

    static async Task<bool> IsUsable(string call, bool needsSignIn)
    {
        // The wait comes first because the login can change while it lasts; login and bridge are
        // looked at only afterwards. The first thing lacking is the one logged.
        var lack = !await WaitUntilReady() ? "IsReady is false"
            : needsSignIn && !TrovaneHelper.IsSocialLoggedIn ? "IsSocialLoggedIn is false"
            : needsSignIn && Bridge is null ? "bridge is null"
            : null;
        if (lack is not null)
            Log($"{call} Fail. {lack}");
        return lack is null;
    }

    static async Task<bool> WaitUntilReady()
    {
        const string Name = "Kerrow :: WaitUntilReady";
        ZelqLogger.Log(Name);
        // An empty address gives false at once, without waiting. TrovaneHelper is checked after
        // the wait, so its state is the one at the time of the call.
        return !string.IsNullOrEmpty(KerrowConfig.Url)
            && await Patience.Until(static () => IsReady, Name, "Kerrow :: WaitUnitlReady")
            && TrovaneHelper.IsReady;
    }

    /// <summary>
    /// A null reply counts as a failure too, and is logged with a reason of its own.
    /// </summary>
    static int Judge(string call, ServiceReply? reply)
    {
        if (reply?.result == ServiceReply.Success)
            return ZelqConstants.Success;
        Log($"{call} Fail. response result is not success. reason : {reply?.reason ?? "null response"}");
        return ZelqConstants.Fail;
    }

    static void Log(string line) => ZelqLogger.Log("KerrowHelper :: " + line);
}
