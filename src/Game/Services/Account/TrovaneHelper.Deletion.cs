/*
 * Ends an account and prepares the device for a new player. A ban or a deletion by the operator
 * leads to MarkDeletedAndQuit, which saves a mark, shows an alert and quits; CheckAccountDeleted
 * finds the mark at the next start and wipes the device. The player's own wish goes through
 * DeleteUser, which signs in again where there is a bridge, deletes the account on the server and
 * reports the outcome, but sets no mark.
 */
using ZelqPlatform.Trovane.KestromCommon;

namespace ZelqPlatform.Trovane;

// The end of an account: by a ban, by the operator, or by the player's wish.
public static partial class TrovaneHelper
{
    internal const string AccountDeletedKey = "ACCOUNT_DELETED_BY_TROVANE";

    /// <summary>After the end of an account the next start is that of a new player.</summary>
    [Startup(StartupPhase.SubsystemRegistration)]
    internal static void CheckAccountDeleted()
    {
        if (Preferences.GetInt(AccountDeletedKey) != 0)
            DeleteAccountHelper.WipeDevice();
    }

    [NonTryCatchable]
    static async Task<int> HandleLoginBan()
    {
        ZelqLogger.Log("TrovaneHelper.HandleLoginBan: LoginBan detected. cleanup account.");
        var (error, message, _) = await Backend.DeleteId(AccessToken);
        // A failed deletion is only logged: the ban closes the game and marks the device all the
        // same.
        if (error.HasError())
            ZelqLogger.LogWarning($"TrovaneHelper.HandleLoginBan: DeleteId fail. {error} / {message}");
        if (IsSocialLoggedIn)
            await SocialLogout();
        return await MarkDeletedAndQuit(ShowLoginBanAlert);
    }

    [NonTryCatchable]
    static Task<int> HandleDeletedAccount() => MarkDeletedAndQuit(ShowAccountDeletedAlert);

    /// <summary>
    /// The steps shared by both forced endings; only the alert differs.
    /// </summary>
    [NonTryCatchable]
    static async Task<int> MarkDeletedAndQuit(Func<Task<int>> showAlert)
    {
        Preferences.SetInt(AccountDeletedKey, 1);
        // Written before the alert, since the player may kill the app while it is open. The wipe
        // then still happens at the next start.
        Preferences.SaveNow();
        await showAlert();
        GameLoop.Quit();
        return ZelqConstants.Fail;
    }

    public static Task<int> ShowLoginBanAlert() => ShowAlert(
        "Account Banned",
        "Your account has been banned for violating the terms of service.\nThis game will be closed after tapping the 'Quit Game' button.",
        "Quit Game");

    public static Task<int> ShowAccountDeletedAlert() => ShowAlert(
        "Account Deleted",
        "Your account has been deleted.\nThis game will be automatically closed after tapping the 'Quit Game' button.\n\n"
        + "When you open the app again, it will be started from to the tutorial.",
        "Quit Game");

    [SkipExecTimeCheck]
    static async Task<int> ShowAlert(string title, string message, string button)
    {
        // Completed by the alert's callback, so the method returns only after the player has
        // answered, and quitting waits for that.
        var closed = new Completion();
        Platform.SystemAlert(title, message, button, null, _ => closed.TrySetResult());
        await closed.Task;
        return ZelqConstants.Success;
    }

    /// <summary>Deletes the account on the server. What becomes of the device is for the caller to say.</summary>
    [SkipExecTimeCheck]
    public static async Task<ErrorReason> DeleteUser()
    {
        ZelqLogger.Log($"TrovaneHelper.DeleteUser type:{LoggedInType}");
        // Starts as a failure, so that the finally block also logs a failed deletion when an
        // exception passes through.
        var result = new ErrorReason(false, "");
        try
        {
            result = IsReady ? await DeleteUserInternal(GetLoginBridge(LoggedInType)) : new(false, "Not Logined");
            return result;
        }
        finally
        {
            if (!result.isOk)
                AnalyticsHelper.LogAccountDeleteFailed(result.reason);
        }
    }

    [SkipExecTimeCheck]
    static async Task<ErrorReason> DeleteUserInternal(LoginBridge? loginBridge)
    {
        ZelqLogger.Log("TrovaneHelper.DeleteUserInternal");
        if (!IsReady)
            return new(false, "Not Logined");
        try
        {
            // The sign-in comes before DeleteId, so a player who fails or cancels it keeps the
            // account. Without a bridge this step is skipped.
            if (loginBridge is not null && !await Relogin(loginBridge))
                return new(false, "Login Failed");
            var (error, message, _) = await Backend.DeleteId(AccessToken);
            if (error.HasError())
                return new(false, $"DeleteId fail. {error} / {message}");

            ZelqLogger.Log($"TrovaneHelper.DeleteUserAsync. userid: {UserId}");
            ZelqLogger.Log($"TrovaneHelper.DeleteUserAsync success. userid: {UserId}");
            return ErrorReason.Ok;
        }
        catch (Exception exception) when (Boundary.Stops(exception))
        {
            // Exceptions that the filter lets through reach DeleteUser, whose finally block logs
            // the failure before they go on to its caller.
            return new(false, exception is AggregateException several ? Describe(several) : exception.Message);
        }
    }

    [NonTryCatchable]
    static Task<bool> Relogin(LoginBridge loginBridge)
    {
        ZelqLogger.Log("TrovaneHelper.DeleteUserInternal. Relogin");
        // Only this type has its bridge reset before the attempt; the others go in with the state
        // they hold.
        if (LoggedInType == LoginBridge.TYPE.APPLE)
            loginBridge.Reset();
        var answer = AttemptBridgeLogin(loginBridge);
        ZelqLogger.Log("TrovaneHelper.DeleteUser. Relogin Done");
        return answer;
    }

    /// <summary>
    /// Joins the message and one line for each direct inner exception, such as "IOException: disk
    /// full", into the reason. The stack traces go only to the log.
    /// </summary>
    static string Describe(AggregateException several)
    {
        var reason = several.Message;
        foreach (var inner in several.InnerExceptions)
        {
            ZelqLogger.LogWarning($"{inner.Message}\n{inner.StackTrace}");
            reason += $"\n{inner.GetType().Name}: {inner.Message}";
        }
        ZelqLogger.LogWarning($"TrovaneHelper.DeleteUser failed exception {reason}.");
        return reason;
    }
}
