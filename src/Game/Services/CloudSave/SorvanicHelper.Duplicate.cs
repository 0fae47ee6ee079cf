/*
 * Settles a login that meets a second account, and carries a fetched server copy over to the
 * device. ResolveDuplicateLogin compares the two copies and only answers. The login reports back
 * through OnCompleteResolveDuplicateLoginFromTrovane, which stores the answer, and
 * ProcessResolveDuplicateLoginResult hands it to the sync once. Separately, LoadChosenCopy has to
 * fill the two temp fields before SaveTempServerDataToClient can write them; ResolveConflict takes
 * these same two steps.
 */
using Choice = ZelqPlatform.Trovane.ResolveDuplicateLoginResult;

namespace ZelqPlatform.Sorvanic;

// When two accounts meet on a device, their copies decide which one stays.
public static partial class SorvanicHelper
{
    /// <summary>The chosen copy, until it is written, and the reply that it came with.</summary>
    static OrderedDictionary<string, DataObjectBase>? tempServerDataObjects;

    /// <summary>
    /// Set together with the records but not cleared with them, so the records alone tell whether a
    /// copy is waiting.
    /// </summary>
    static LoadDataIfNotEqualResult? tempServerReply;
    static Choice tempResolveDuplicateLoginResult = Choice.Error;

    public static bool IsReadyToResolveDuplicateLogin
    {
        get
        {
            Assertion.Check(dataConflictResolver is not null, "SorvanicHelper.IsReadyToResolveDuplicateLogin dataConflictResolver is null");
            return dataConflictResolver?.IsReadyToResolve == true;
        }
    }

    /// <summary>Only chooses; nothing is written yet.</summary>
    [SkipExecTimeCheck]
    public static async Task<Choice> ResolveDuplicateLogin(
        string? clientUserId, string? clientAccessToken, string? serverUserId, string? serverAccessToken)
    {
        CheckGiven(clientUserId, nameof(clientUserId));
        CheckGiven(clientAccessToken, nameof(clientAccessToken));
        CheckGiven(serverUserId, nameof(serverUserId));
        CheckGiven(serverAccessToken, nameof(serverAccessToken));
        // Asks with the ids that were passed in, not with those in TrovaneHelper as LoadChosenCopy
        // does. The stamp is still the device's own.
        var reply = await LoadDataIfNotEqual(serverUserId, serverAccessToken, LastUpdatedAt);
        // The device's copy stays without a question to the player. Sync answers the same result
        // by sending up the device's records.
        if (reply?.result == LoadDataIfNotEqualResult.FirstSync)
            return Choice.SelectClient;
        if (reply?.result == ServiceReply.Success)
            return await ChooseAccount(reply);

        ZelqLogger.Log(reply is null
            ? "Sorvanic :: ResolveDuplicateLogin : fail LoadDataIfNotEqual. response is null"
            : $"Sorvanic :: ResolveDuplicateLogin : fail LoadDataIfNotEqual : result {reply.result} / reason {reply.reason}");
        return Choice.Error;
    }

    /// <summary>
    /// Fetches it anew: another device may have written to it while the player chose. Once this one has claimed it, no other can.
    /// He has chosen, so a lost reply is asked for again.
    /// </summary>
    [SkipExecTimeCheck]
    internal static async Task<bool> LoadChosenCopy()
    {
        // The second request goes out only when the first gave null; a reply that reports a
        // failure isn't asked for again.
        var reply = await Load() ?? await Load();
        if (reply?.result != ServiceReply.Success)
            return false;
        // Null when the reply holds no records. The method still returns true then, and it is
        // AcceptsTempServerData that says no.
        tempServerDataObjects = DeserializeWithDataObjects(reply.serverData);
        tempServerReply = reply;
        return true;

        static Task<LoadDataIfNotEqualResult?> Load() =>
            LoadDataIfNotEqual(TrovaneHelper.UserId, TrovaneHelper.AccessToken, LastUpdatedAt);
    }

    /// <summary>False when the chosen copy would be refused whole.</summary>
    internal static bool AcceptsTempServerData => tempServerDataObjects is { } copy && Accepts(copy);

    public static int SaveTempServerDataToClient()
    {
        // On failure the records stay, so the call can be repeated. After a success
        // AcceptsTempServerData is false again.
        if (!TakeServerCopy(tempServerDataObjects, tempServerReply))
            return ZelqConstants.Fail;
        tempServerDataObjects = null;
        return ZelqConstants.Success;
    }

    [NonTryCatchable]
    static async Task<Choice> ChooseAccount(LoadDataIfNotEqualResult reply)
    {
        var clientData = GetAllClientDataObjects();
        var serverData = DeserializeWithDataObjects(reply.serverData);
        Assertion.Check(serverData is not null, "SorvanicHelper.ResolveDuplicateLoginResult serverDatas is null");
        // The device's copy is null as soon as one record can't be loaded, so a partial copy is
        // never compared.
        if (serverData is null || clientData is null)
            return Choice.Error;
        // Also false when no resolver is set, which is why the resolver is used below without
        // another null test.
        if (!await WaitUntilReadyToResolveConflict())
        {
            Assertion.Check(false, "SorvanicHelper.ResolveDuplicateLoginResult IsReadyToResolve is null");
            return Choice.Error;
        }
        // The stamps are those of two accounts.
        var newer = NewerCopyRule.Judge(isSameStamp: false, reply.isEqual, UnsentChanges.Any, IsEqual(clientData, serverData));
        // Only a verdict for the server skips the player. ResolveConflict differs: there each
        // verdict but Server and Unknown selects the device's copy unasked.
        var choice = newer == NewerCopy.Server
            ? ResolveDataConflictResult.SelectServer
            : await dataConflictResolver!.Execute(LastUpdatedAt, clientData, reply.lastUpdatedAt, serverData);
        switch (choice)
        {
            case ResolveDataConflictResult.SelectClient:
                return Choice.SelectClient;
            case ResolveDataConflictResult.SelectServer:
                return Choice.SelectServer;
            default:
                return Choice.Error;
        }
    }

    static void CheckGiven(string? value, string name) =>
        Assertion.Check(!string.IsNullOrEmpty(value), $"SorvanicHelper.ResolveDuplicateLogin {name} is null or empty");

    /// <summary>
    /// Subscribed in Init. A failed login stores Error whatever was chosen; after a successful one
    /// everything but SelectServer counts as SelectClient.
    /// </summary>
    static void OnCompleteResolveDuplicateLoginFromTrovane(bool isSuccess, Choice resolveResult) =>
        tempResolveDuplicateLoginResult = !isSuccess
            ? Choice.Error
            : resolveResult == Choice.SelectServer ? resolveResult : Choice.SelectClient;

    static Outcome ProcessResolveDuplicateLoginResult()
    {
        ZelqLogger.Log(
            "SorvanicHelper :: Login callback result is SuccessWithResolveDuplicateLogin. already synced when resolve duplicate login");
        var taken = tempResolveDuplicateLoginResult switch
        {
            Choice.SelectClient => ResolveDataConflictResult.SelectClient,
            Choice.SelectServer => ResolveDataConflictResult.SelectServer,
            _ => ResolveDataConflictResult.Error,
        };
        // Put back once it is read, so that a later login can't pick up this choice.
        tempResolveDuplicateLoginResult = Choice.Error;
        return new(SyncResult.Success, taken);
    }
}
