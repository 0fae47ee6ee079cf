namespace ZelqModule.QNConsent;

public interface ICancelablePopup
{
    int Cancel();
}

/// <summary>The dialogs around deleting an account. The screen is locked while one is up.</summary>
public static class AccountDeletionHelper
{
    static readonly Stack<ICancelablePopup> CancelablePopups = [];

    /// <returns>Whether the player has confirmed the deletion.</returns>
    [SkipExecTimeCheck]
    public static async Task<bool> Show()
    {
        var answer = new Completion<bool>();
        return Open(root => root.Show(isAgreed =>
        {
            if (isAgreed)
                Dispose();
            Close(root);
            answer.TrySetResult(isAgreed);
        })) && await answer.Task;
    }

    /// <param name="error">The player isn't told it.</param>
    [SkipExecTimeCheck]
    public static async Task<int> ShowFailPopup(ErrorReason error)
    {
        var ok = new Completion();
        var isShown = Open(root => root.ShowFailPopup(() =>
        {
            Close(root);
            ok.TrySetResult();
        }));
        if (!isShown)
            return ZelqConstants.Fail;
        await ok.Task;
        return ZelqConstants.Success;
    }

    /// <summary>The dialog and the lock stay after OK, since the caller ends the game.</summary>
    [SkipExecTimeCheck]
    public static async Task<int> ShowCompleteAndQuitPopup()
    {
        var ok = new Completion();
        if (!Open(root => root.ShowCompletePopup(() => ok.TrySetResult())))
            return ZelqConstants.Fail;
        await ok.Task;
        Dispose();
        return ZelqConstants.Success;
    }

    /// <summary>Cancels the dialog on top.</summary>
    public static int ClosePopup()
    {
        if (CancelablePopups.TryPeek(out var top))
            top.Cancel();
        return ZelqConstants.Success;
    }

    public static int AddCancelablePopup(ICancelablePopup popup)
    {
        CancelablePopups.Push(popup);
        return ZelqConstants.Success;
    }

    /// <summary>A root that goes with its dialog still up takes that along.</summary>
    public static int RemoveCancelablePopup(ICancelablePopup popup)
    {
        while (CancelablePopups.Contains(popup))
            CancelablePopups.Pop();
        return ZelqConstants.Success;
    }

    public static void Dispose() => CancelablePopups.Clear();

    static bool Open(Func<AccountDeletionRootPopup, int> show)
    {
        var root = Dialogs.Create<AccountDeletionRootPopup>(
            "AccountDeletion/AccountDeletionConsentRoot", null, "AccountDeletionRootPopup.Instantiate");
        ScreenLock.Lock();
        if (show(root) == ZelqConstants.Success)
            return true;
        Close(root);
        return false;
    }

    static void Close(AccountDeletionRootPopup root)
    {
        EngineObject.DestroyNow(root.gameObject);
        ScreenLock.Unlock();
    }
}
