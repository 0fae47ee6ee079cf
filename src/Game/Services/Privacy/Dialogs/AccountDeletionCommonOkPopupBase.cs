/*
 * Gives the failure and completion dialogs of account deletion one behaviour: OK and Cancel both
 * run the handler passed to Initialize, and closing the dialog is left to the caller.
 */
namespace ZelqModule.QNConsent;

/// <summary>Tells how the deletion went. Cancelling it is OK too.</summary>
public abstract class AccountDeletionCommonOkPopupBase : AccountDeletionPopupBase
{
    event Action? OnDidClickOk;

    public int Initialize(Action onOk)
    {
        OnDidClickOk += onOk;
        return ZelqConstants.Success;
    }

    internal void OnClickOkButton() => OnDidClickOk?.Invoke();

    public override int Cancel()
    {
        OnClickOkButton();
        return ZelqConstants.Success;
    }
}

public sealed class AccountDeletionFailPopup : AccountDeletionCommonOkPopupBase;

public sealed class AccountDeletionCompletePopup : AccountDeletionCommonOkPopupBase;
