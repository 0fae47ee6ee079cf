/*
 * Shares the agree and close handling between the steps of account deletion. A step says through
 * CanAgree when its demands are met; Initialize must run after the template has bound the button
 * and whatever CanAgree reads.
 */
namespace ZelqModule.QNConsent;

/// <summary>A step that the player can agree to once he has done what it asks, or close.</summary>
public abstract class AccountDeletionStepPopup : AccountDeletionPopupBase
{
    [Bound] internal CustomButton agreeBtn = null!;

    event Action? OnDidClickAgree, OnDidClickClose;

    protected abstract bool CanAgree { get; }

    public int Initialize(Action onAgree, Action onClose)
    {
        OnDidClickAgree += onAgree;
        OnDidClickClose += onClose;
        // Sets the button for the opening state, since CheckToggleStatus runs only once a switch
        // changes.
        agreeBtn.Interactable = CanAgree;
        return ZelqConstants.Success;
    }

    internal void OnClickAgreeButton()
    {
        // Asks again at the click, so the callback doesn't depend on the button's state alone.
        if (CanAgree)
            OnDidClickAgree?.Invoke();
    }

    internal void OnClickCloseButton() => OnDidClickClose?.Invoke();

    public override int Cancel()
    {
        // Takes the same way as the close button, so both end in onClose.
        OnClickCloseButton();
        return ZelqConstants.Success;
    }
}

public sealed class AccountDeletionConsentPopup : AccountDeletionStepPopup
{
    [Bound] internal Toggle dataNoticeToggle = null!, subscribeNoticeToggle = null!;

    protected override bool CanAgree => dataNoticeToggle.IsChecked && subscribeNoticeToggle.IsChecked;

    internal void CheckToggleStatus(bool _) => agreeBtn.Interactable = CanAgree;
}
