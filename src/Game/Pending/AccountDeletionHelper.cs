/*
 * Stands in for the account deletion dialogs: each method hands back a finished task, so awaiting
 * callers go straight on.
 */
namespace Orbolo;

/// <summary>The player never agrees.</summary>
public static class AccountDeletionHelper
{
    /// <summary>
    /// False sends the caller down its declined path without the player being asked.
    /// </summary>
    public static Task<bool> Show() => Task.FromResult(false);
    public static Task ShowCompleteAndQuitPopup() => Task.CompletedTask;
    public static Task ShowFailPopup(ErrorReason reason) => Task.CompletedTask;
}
