/*
 * Brings the device's copy and the server's together after a login and tells listeners how it
 * ended. Both public entry points run SyncWith, which turns the login's result into an Outcome;
 * only a plain success goes on to Sync and asks the server. Its reply passes through LookAt, which
 * settles the stamp, then Judge, and if need be ResolveConflict, which claims the server's copy
 * before either side is overwritten. LastUpdatedAt, IsChoiceOpen and hasSeenCopy outlast the sync
 * and decide whether uploads may go out.
 */
using Choice = ZelqPlatform.Sorvanic.ResolveDataConflictResult;
using Records = System.Collections.Generic.IReadOnlyDictionary<string, ZelqPlatform.Sorvanic.DataObjectBase>;

namespace ZelqPlatform.Sorvanic;

// After a login: which copy holds, the device's or the server's.
public static partial class SorvanicHelper
{
    const string NeedsSocialLogin = "SorvanicHelper :: if you want sync, you'll need a social login";

    /// <summary>In this run.</summary>
    static bool hasSeenCopy;

    /// <summary>
    /// Choice stays None where no copy was picked, and also where Claim refuses after the player
    /// has picked one.
    /// </summary>
    sealed record Outcome(SyncResult Result, Choice Choice = Choice.None);

    static readonly Outcome failure = new(SyncResult.Fail), success = new(SyncResult.Success),
        unavailable = new(SyncResult.ServiceUnavailable);

    public static Task<SyncResult> SyncWithInitLoginResult(LoginResult result, LoginBridge.TYPE type) =>
        SyncWith(result, type, "Sorvanic :: SyncWithInitLoginResult : invoke callback with", "Sorvanic :: SyncWithInitLoginResult end ?");

    public static Task<SyncResult> SyncWithSocialLoginResult(LoginResult result, LoginBridge.TYPE type) =>
        SyncWith(result, type, "Sorvanic ::SyncWithSocialLoginResult", "Sorvanic :: SyncWithSocialLoginResult end ?");

    [SkipExecTimeCheck]
    static async Task<SyncResult> SyncWith(LoginResult result, LoginBridge.TYPE type, string logPrefix, string endText)
    {
        // Listeners have already been told by the check. ProcessSyncResults is skipped, so
        // IsSyncInitialized keeps its value.
        if (!CheckDataSyncAllowed())
            return SyncResult.NotAllowed;
        var outcome = await ProcessLoginResult(result, type, logPrefix);
        ZelqLogger.Log(endText);
        ProcessSyncResults(outcome);
        return outcome.Result;
    }

    static bool CheckDataSyncAllowed()
    {
        if (IsAllowedDataSync)
            return true;
        ZelqLogger.Log(NeedsSocialLogin);
        OnCompleteDataSync?.Invoke(SyncResult.NotAllowed, Choice.None);
        return false;
    }

    [NonTryCatchable]
    static async Task<Outcome> ProcessLoginResult(LoginResult result, LoginBridge.TYPE type, string logPrefix)
    {
        // The copies were compared during the login, so this case doesn't ask the server again.
        if (result == LoginResult.SuccessWithResolveDuplicateLogin)
            return ProcessResolveDuplicateLoginResult();
        if (result != LoginResult.Success)
        {
            ZelqLogger.Log($"SorvanicHelper :: Login callback result is .. {result}");
            return result == LoginResult.ServiceUnavailable ? unavailable : failure;
        }
        var outcome = await ProcessSuccessfulLogin();
        ZelqLogger.Log($"{logPrefix} : {outcome.Result}, {type}");
        return outcome;
    }

    [NonTryCatchable]
    static async Task<Outcome> ProcessSuccessfulLogin()
    {
        // Held until Sync has ended, also when it throws. AskWithoutLock lifts it for the player's
        // choice.
        using var hold = new ScreenMultiLock();
        var outcome = await Sync();
        ZelqLogger.Log("Sorvnic :: Sync end ?");
        return outcome;
    }

    static void ProcessSyncResults(Outcome outcome)
    {
        // Set after failures too, which ends IsSyncAwaited; from then on IsChoiceOpen and
        // HasSeenCopy hold back uploads. It comes before the announcement so that a listener that
        // uploads at once isn't turned away as not ready.
        IsSyncInitialized = true;
        if (outcome.Result == SyncResult.Success)
            UseAlwaysSync = true;
        AnnounceSync(outcome.Result, outcome.Choice);
    }

    internal static void AnnounceSync(SyncResult result, Choice choice)
    {
        if (result == SyncResult.Success)
            OnSuccessDataSync?.Invoke();
        OnCompleteDataSync?.Invoke(result, choice);
    }

    [SkipExecTimeCheck, FailureValue(Member = nameof(failure))]
    static async Task<Outcome> Sync()
    {
        ZelqLogger.Log("SorvanicHelper :: Sync");
        if (!await WaitUntilReadyToSync())
        {
            ZelqLogger.Log("SorvanicHelper :: Sync Fail. IsReady is false");
            return failure;
        }
        // A null reply means that no answer came. It counts as unavailable only if TrovaneHelper
        // says so, otherwise as a failure.
        if (await LoadDataIfNotEqual(TrovaneHelper.UserId, TrovaneHelper.AccessToken, LastUpdatedAt) is not { } reply)
            return IsUnavailable("SorvanicHelper :: Sync : service unavailable") ? unavailable : failure;

        ZelqLogger.Log($"SorvanicHelper :: LoadDataIfNotEqual. result : {reply.result} / reason : {reply.reason}");
        ZelqLogger.Log($"local saved LastUpdatedAt : {LastUpdatedAt}");
        if (reply.result == ServiceReply.Success)
            return await HandleSyncConflictAsync(reply);
        if (reply.result == LoadDataIfNotEqualResult.FirstSync)
            return await ReplaceDataIfNotEqual(ignoreReadyToSync: false) ? success : failure;
        // Any result other than the three handled here trips the assertion, but ends as a failure
        // just the same.
        Assertion.Check(reply.result == ServiceReply.Failure, $"not supported sync result : {reply.result}");
        return failure;
    }

    [NonTryCatchable]
    static async Task<Outcome> HandleSyncConflictAsync(LoadDataIfNotEqualResult reply)
    {
        // Has to come before Judge: it can move LastUpdatedAt to the reply's stamp, and Judge
        // compares those two.
        LookAt(reply);
        // A first verdict that takes the records to be the same, so a sync with nothing to do ends
        // before they are parsed. ResolveConflict judges again with the real comparison.
        if (Judge(reply, looksSame: true) == NewerCopy.None)
            return success;
        if (DeserializeWithDataObjects(reply.serverData) is not { } serverData)
            return Refuse("Sorvanic :: Sync :: serverDatas is null !!");
        if (dataConflictResolver is null)
            return Refuse("Sorvanic :: Sync :: dataconflictResolver is null !!");
        if (!await WaitUntilReadyToResolveConflict())
            return failure;
        return GetAllClientDataObjects() is { } clientData
            ? await ResolveConflict(reply, clientData, serverData)
            : Refuse("Sorvanic :: Sync :: clientDatas is null !!");
    }

    /// <summary>
    /// A copy that this device doesn't know may be newer. One that it has written itself it knows, also if the reply was lost.
    /// </summary>
    static void LookAt(LoadDataIfNotEqualResult reply)
    {
        if (reply.serverData is { } copy)
        {
            // With equal stamps the copy is the one this device knows. With another stamp it is
            // accepted only if something was unsent or unanswered and MakeUp can account for it.
            if (reply.lastUpdatedAt == LastUpdatedAt)
                SentRecords.Take(copy);
            else if ((UnsentChanges.Any || SentRecords.AnyUnanswered) && SentRecords.MakeUp(copy))
                LastUpdatedAt = reply.lastUpdatedAt;
        }
        // Worked out after the stamp may have moved. Say the device has stamp A and the server B:
        // if MakeUp succeeds, LastUpdatedAt becomes B and the choice is closed; if not, A differs
        // from B and uploads stop.
        IsChoiceOpen = reply.lastUpdatedAt != LastUpdatedAt;
        hasSeenCopy = true;
    }

    /// <summary>
    /// A sync whose reply was lost leaves open which copy the server has. The server would take records over a newer one from a device that
    /// was set back, so that has to look first.
    /// </summary>
    static async Task<bool> HasSeenCopy()
    {
        if (hasSeenCopy)
            return true;
        var reply = await LoadDataIfNotEqual(TrovaneHelper.UserId, TrovaneHelper.AccessToken, LastUpdatedAt);
        // Tested again because a sync may have looked while this request was under way, and an
        // older reply must not undo what it settled.
        if (!hasSeenCopy && reply?.result == ServiceReply.Success)
            LookAt(reply);
        // Still false after a lost reply or any result but Success; the next upload then asks
        // again.
        return hasSeenCopy;
    }

    static NewerCopy Judge(LoadDataIfNotEqualResult reply, bool looksSame) =>
        NewerCopyRule.Judge(reply.lastUpdatedAt == LastUpdatedAt, reply.isEqual, UnsentChanges.Any, looksSame);

    [NonTryCatchable]
    static async Task<Outcome> ResolveConflict(LoadDataIfNotEqualResult reply, Records clientData, Records serverData)
    {
        // None falls under the last arm, so it selects the device's copy too.
        var choice = Judge(reply, IsEqual(clientData, serverData)) switch
        {
            NewerCopy.Server => Choice.SelectServer,
            NewerCopy.Unknown => Choice.None,
            _ => Choice.SelectClient,
        };
        // None here means undecided. The player is asked only now, and not while the service is
        // down, when the choice couldn't be carried out.
        if (choice == Choice.None)
        {
            if (IsUnavailable("Sorvanic :: ResolveConflict : service unavailable. 선택 팝업을 띄우지 않는다"))
                return unavailable;
            choice = await AskWithoutLock(reply, clientData, serverData);
        }
        // Who owns the server's copy may write to it, so this device does only when it is settled which copy stays.
        if (choice is Choice.SelectClient or Choice.SelectServer && await Claim() is { } refusal)
            return refusal;

        // The arms run in order: the second is reached only after the upload has failed, and tells
        // an outage from other failures. For the server's copy, nothing is written unless the new
        // fetch succeeded.
        var result = choice switch
        {
            Choice.SelectClient when await ReplaceDataIfNotEqual(ignoreReadyToSync: false) => SyncResult.Success,
            Choice.SelectClient when TrovaneHelper.IsServiceUnavailable => SyncResult.ServiceUnavailable,
            Choice.SelectServer when await LoadChosenCopy() && SaveTempServerDataToClient() == ZelqConstants.Success => SyncResult.Success,
            _ => SyncResult.Fail,
        };
        return new(result, choice);
    }

    /// <summary>Null when this device owns the server's copy now, otherwise how the sync ends.</summary>
    [NonTryCatchable]
    static async Task<Outcome?> Claim()
    {
        // Three ends: no reply gives unavailable or an asserted failure, a refusal by the server
        // gives a plain failure, and success gives null so that the caller goes on.
        var claim = await UpdateDeviceId();
        if (claim is null)
            return IsUnavailable("Sorvanic :: UpdateDeviceId : service unavailable")
                ? unavailable
                : Refuse("Sorvanic :: UpdateDeviceId fail !! response is null");
        if (claim.result == ServiceReply.Success)
            return null;
        ZelqLogger.Log($"Sorvanic :: UpdateDeviceId fail !! : result : {claim.result} / reason : {claim.reason}");
        return failure;
    }

    /// <summary>The sync's hold on the screen is given up while the player chooses.</summary>
    [NonTryCatchable]
    static async Task<Choice> AskWithoutLock(LoadDataIfNotEqualResult reply, Records clientData, Records serverData)
    {
        // Null when no lock is held; using accepts that, and nothing is locked afterwards.
        using var free = ScreenMultiLock.IsLock
            ? new DisposeGuard(static () => ScreenMultiLock.Unlock(), static () => ScreenMultiLock.Lock())
            : null;
        // The await matters: returning the task itself would end the using, and lock the screen
        // again, while the player is still choosing.
        return await dataConflictResolver!.Execute(LastUpdatedAt, clientData, reply.lastUpdatedAt, serverData);
    }

    /// <summary>
    /// For states that the sync doesn't expect. An outage goes through IsUnavailable instead, which
    /// only logs.
    /// </summary>
    static Outcome Refuse(string assertion)
    {
        Assertion.Check(false, assertion);
        return failure;
    }

    static bool IsUnavailable(string logLine)
    {
        if (!TrovaneHelper.IsServiceUnavailable)
            return false;
        ZelqLogger.Log(logLine);
        return true;
    }

    static Task<bool> WaitUntilReadyToSync()
    {
        const string name = "Sorvnic :: WaitUntilReadyToSync";
        ZelqLogger.Log(name);
        // Passed as a function because readiness changes during the wait: it needs TrovaneHelper
        // and every registered converter.
        return Patience.Until(static () => IsReadyToSync, name, "Sorvanic :: WaitUnitlReadyToSync");
    }

    static async Task<bool> WaitUntilReadyToResolveConflict()
    {
        const string name = "Sorvnic :: WaitUntilReadyToResolveConflict";
        ZelqLogger.Log(name);
        Assertion.Check(dataConflictResolver is not null, "SorvanicHelper.WaitUntilReadyToResolveConflict dataConflictResolver is null");
        // The wait keeps to the resolver found at its start, even if another is set meanwhile.
        // Without one it is false at once.
        return dataConflictResolver is { } rule
            && await Patience.Until(() => rule.IsReadyToResolve, name, "Sorvanic :: WaitUnitlReadyToResolve");
    }
}
