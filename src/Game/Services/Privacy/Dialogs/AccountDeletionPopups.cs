/*
 * Builds and drives the dialogs for deleting an account. The root registers with
 * AccountDeletionHelper when it is enabled and then makes its dialogs as children, which register
 * above it, so Escape cancels the newest one. Show leads from the notice to the confirmation,
 * where agreeing calls back with true. Closing the confirmation returns to the notice, and closing
 * the notice calls back with false. Removing the root is left to the caller.
 */
namespace ZelqModule.QNConsent;

public abstract class AccountDeletionPopupBase : Component, ICancelablePopup
{
    public abstract int Cancel();

    /// <summary>
    /// An override has to call the base, or the popup isn't on the stack and Escape can't reach it.
    /// </summary>
    protected override void OnEnable() => AccountDeletionHelper.AddCancelablePopup(this);

    protected override void OnDisable() => AccountDeletionHelper.RemoveCancelablePopup(this);
}

/// <summary>Holds the canvas, and makes the dialogs on it.</summary>
public sealed class AccountDeletionRootPopup : AccountDeletionPopupBase
{
    internal IScreenOrientationProvider screenOrientationProvider = new ScreenOrientationProvider();
    /// <summary>
    /// Stays null for the failure and completion dialogs, so Cancel on the root does nothing there.
    /// </summary>
    Action<bool>? isAgreeCallback;

    public static ICheatPadHandler? CheatPadHandler { get; set; }

    protected override void OnEnable()
    {
        base.OnEnable();
        Dialogs.UpdateUIWithOrientation(this, screenOrientationProvider.GetOrientation().IsLandscape());
        CheatPadHandler?.AddCheatPadView();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        CheatPadHandler?.RemoveCheatPadView();
    }

    /// <summary>The lock of the screen keeps the back key from all others.</summary>
    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (Keyboard.Up(KeyCode.Escape))
            AccountDeletionHelper.ClosePopup();
    }

    public int Show(Action<bool> isAgreeCallback)
    {
        Dialogs.EnsureEventSystem("AccountDeletionRootPopup.Show");
        // Stored before the first dialog is made, since the handlers of both steps read it when
        // they run.
        this.isAgreeCallback = isAgreeCallback;
        return ShowConsentPopup();
    }

    int ShowConsentPopup()
    {
        var way = Dialogs.ConvertOrientationToNoDirectionName(screenOrientationProvider.GetOrientation());
        var notice = Make<AccountDeletionConsentPopup>("AccountDeletionConsent." + way, nameof(ShowConsentPopup));
        // Cancel here is the root's own, so closing the notice answers false and ends the whole
        // flow.
        return notice.Initialize(() => ShowConfirmPopup(), () => Cancel());
    }

    int ShowConfirmPopup()
    {
        var confirm = Make<AccountDeletionConfirmPopup>("AccountDeletionConfirm", nameof(ShowConfirmPopup));
        // Closing destroys just the confirmation. The notice was never hidden, so the player is
        // back on it with its toggles as he left them.
        return confirm.Initialize(() => isAgreeCallback?.Invoke(true), () => DestroyNow(confirm.gameObject));
    }

    public int ShowFailPopup(Action onClick) =>
        Make<AccountDeletionFailPopup>("AccountDeletionFail", nameof(ShowFailPopup)).Initialize(onClick);

    public int ShowCompletePopup(Action onClick) =>
        Make<AccountDeletionCompletePopup>("AccountDeletionComplete", nameof(ShowCompletePopup)).Initialize(onClick);

    public override int Cancel()
    {
        isAgreeCallback?.Invoke(false);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The dialogs are made under the root's transform, so destroying the root takes them along.
    /// </summary>
    [NonTryCatchable]
    T Make<T>(string name, string caller) where T : Component =>
        Dialogs.Create<T>("AccountDeletion/" + name, transform, "AccountDeletionRootPopup." + caller);
}

/// <summary>A step that the player can agree to once he has done what it asks, or close.</summary>
public abstract class AccountDeletionStepPopup : AccountDeletionPopupBase
{
    [Bound] internal CustomButton agreeBtn = null!;

    event Action? OnDidClickAgree, OnDidClickClose;

    protected abstract bool CanAgree { get; }

    /// <summary>
    /// Call it once per dialog: the handlers are added, not replaced, so after a second call one
    /// click would run both.
    /// </summary>
    public int Initialize(Action onAgree, Action onClose)
    {
        OnDidClickAgree += onAgree;
        OnDidClickClose += onClose;
        agreeBtn.Interactable = CanAgree;
        return ZelqConstants.Success;
    }

    internal void OnClickAgreeButton()
    {
        // Checked again at the click, so the look of the button isn't all that guards the step.
        if (CanAgree)
            OnDidClickAgree?.Invoke();
    }

    internal void OnClickCloseButton() => OnDidClickClose?.Invoke();

    /// <summary>
    /// Takes the path of the close button, so Escape and a click end the same way.
    /// </summary>
    public override int Cancel()
    {
        OnClickCloseButton();
        return ZelqConstants.Success;
    }
}

public sealed class AccountDeletionConsentPopup : AccountDeletionStepPopup
{
    [Bound] internal Toggle dataNoticeToggle = null!, subscribeNoticeToggle = null!;

    protected override bool CanAgree => dataNoticeToggle.IsChecked && subscribeNoticeToggle.IsChecked;

    /// <summary>
    /// The new value of one toggle isn't enough to decide: with one on and the other off, the
    /// button stays disabled.
    /// </summary>
    internal void CheckToggleStatus(bool _) => agreeBtn.Interactable = CanAgree;
}

public sealed class AccountDeletionConfirmPopup : AccountDeletionStepPopup
{
    const string Answer = "DELETE";

    [Bound] internal TextField inputField = null!;
    [Bound] internal Label confirmAnswer = null!;

    /// <summary>
    /// Case counts: a lower-case delete stays in the field but doesn't match.
    /// </summary>
    protected override bool CanAgree => inputField.Text == Answer;

    protected override void OnCreate() => confirmAnswer.Text = Answer;

    internal void OnInputValueChanged(string value)
    {
        // Other characters are dropped without raising the event, which would run this method
        // again. D3ELETE becomes DELETE, and the check below reads the cleaned text.
        if (!value.All(char.IsAsciiLetter))
            inputField.SetWithoutEvent(string.Concat(value.Where(char.IsAsciiLetter)));
        CheckInputStatus();
    }

    void CheckInputStatus() => agreeBtn.Interactable = CanAgree;
}

/// <summary>Tells how the deletion went. Cancelling it is OK too.</summary>
public abstract class AccountDeletionCommonOkPopupBase : AccountDeletionPopupBase
{
    event Action? OnDidClickOk;

    /// <summary>
    /// The handler decides what happens after OK, since nothing here destroys the dialog.
    /// </summary>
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
