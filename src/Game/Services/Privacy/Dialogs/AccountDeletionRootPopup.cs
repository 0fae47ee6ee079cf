/*
 * Leads the player through deleting the account, from a notice to a final confirmation, and later
 * tells how it went. Show keeps the callback and puts up the consent window; agreeing there adds
 * the confirm window, and agreeing in that one reports true. Cancel reports false. Popups enter
 * themselves with AccountDeletionHelper while enabled, and the Escape key goes through that
 * helper, not straight to a window.
 */
namespace ZelqModule.QNConsent;

public abstract class AccountDeletionPopupBase : Component, ICancelablePopup
{
    public abstract int Cancel();

    protected override void OnEnable() => AccountDeletionHelper.AddCancelablePopup(this);

    protected override void OnDisable() => AccountDeletionHelper.RemoveCancelablePopup(this);
}

/// <summary>Holds the canvas, and makes the dialogs on it.</summary>
public sealed class AccountDeletionRootPopup : AccountDeletionPopupBase
{
    internal IScreenOrientationProvider screenOrientationProvider = new ScreenOrientationProvider();
    /// <summary>
    /// Null until Show has run, so a Cancel before that reports nothing.
    /// </summary>
    Action<bool>? isAgreeCallback;

    public static ICheatPadHandler? CheatPadHandler { get; set; }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Runs each time the root is enabled; a turn of the device while it stays enabled isn't
        // followed here.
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
        this.isAgreeCallback = isAgreeCallback;
        return ShowConsentPopup();
    }

    int ShowConsentPopup()
    {
        // The orientation becomes part of the template's name: LandscapeLeft gives
        // "AccountDeletionConsent.landscape". A change to either word must be made in
        // DialogTemplates too.
        var way = Dialogs.ConvertOrientationToNoDirectionName(screenOrientationProvider.GetOrientation());
        var notice = Make<AccountDeletionConsentPopup>("AccountDeletionConsent." + way, nameof(ShowConsentPopup));
        return notice.Initialize(() => ShowConfirmPopup(), () => Cancel());
    }

    int ShowConfirmPopup()
    {
        var confirm = Make<AccountDeletionConfirmPopup>("AccountDeletionConfirm", nameof(ShowConfirmPopup));
        // Closing this window destroys it alone and calls no callback, so the consent window under
        // it is there again for another choice.
        return confirm.Initialize(() => isAgreeCallback?.Invoke(true), () => DestroyNow(confirm.gameObject));
    }

    public int ShowFailPopup(Action onClick) =>
        Make<AccountDeletionFailPopup>("AccountDeletionFail", nameof(ShowFailPopup)).Initialize(onClick);

    public int ShowCompletePopup(Action onClick) =>
        Make<AccountDeletionCompletePopup>("AccountDeletionComplete", nameof(ShowCompletePopup)).Initialize(onClick);

    public override int Cancel()
    {
        // Only reports the refusal; the windows aren't destroyed here.
        isAgreeCallback?.Invoke(false);
        return ZelqConstants.Success;
    }

    [NonTryCatchable]
    T Make<T>(string name, string caller) where T : Component =>
        Dialogs.Create<T>("AccountDeletion/" + name, transform, "AccountDeletionRootPopup." + caller);
}
