/*
 * Lets the player type a name, checks it at each change and stores it. OnWillEnter picks the mode
 * from its parameter, and OnInputFieldChanged keeps the OK button in step with ValidateName. The
 * button and the confirm key both lead to OnClickOK, which goes to RegisterNameAsync at once or,
 * for a change the player asked for, by way of a question answered in OnAnswered.
 * RegisterNameAsync then closes the popup with the new name.
 */
namespace Orbolo;

/// <summary>
/// Asks for the player's name, stores it, and closes with it. Its parameter is false for a change that he has asked for himself,
/// or a text to begin with.
/// </summary>
public class InputNamePopup : BasePopupHandler
{
    public enum ValidateResult
    {
        OK = 0,
        BadWord = 1,
        Occupied = 2,
        TooShort = 3,
    }

    internal const string ChangeNameItemId = "change_name";
    /// <summary>
    /// ValidateName tests the shortest length; the longest is passed to the text field in Build.
    /// </summary>
    const int ShortestName = 3, LongestName = 16;
    const string InvalidName = "Nickname is invalid!";

    [Bound] internal CustomButton okButton = null!;
    [Bound] internal TextField inputField = null!;
    [Bound] internal CustomButton quitButton = null!;
    [Bound] internal Label RemainText = null!;

    /// <summary>A name is needed now: nobody is asked twice, and no changes are counted.</summary>
    bool isForce = true;

    bool isRegistering;

    /// <summary>
    /// Bad words are looked for first, so a short one is reported as BadWord, not TooShort.
    /// Otherwise "Al" has length 2, below 3, and is TooShort, while "Ali" is OK.
    /// </summary>
    public static ValidateResult ValidateName(string value) =>
        BadWordFilter.IsContainBadWord(value) ? ValidateResult.BadWord
        : value.Length < ShortestName ? ValidateResult.TooShort
        : ValidateResult.OK;

    protected override void OnStart()
    {
        base.OnStart();
        inputField.Changed.Add(OnInputFieldChanged);
        inputField.Submitted.Add(OnSubmitted);
        okButton.Clicked.Add(OnClickOK);
        okButton.onClickNotInteractable.Add(OnClickNotInteractableOK);
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Anything but a boxed false forces a name, so null and a starting text do too.
        isForce = param is not false;
        inputField.Text = param as string ?? "";
        RemainText.gameObject.SetActive(!isForce);
        if (!isForce)
            RemainText.Write("Remaining name changes : {0}", Wallet.GetItemCount(ChangeNameItemId));
        // Called directly so that the button fits the starting text without relying on a change
        // event from the field.
        OnInputFieldChanged(inputField.Text);
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        inputField.Activate();
        return base.OnDidEnter(param);
    }

    /// <summary>
    /// Reads the field, not the argument, because InputFieldChecker can put a cleaned text there
    /// during the same change.
    /// </summary>
    public void OnInputFieldChanged(string s) => okButton.Interactable = ValidateName(inputField.Text) == ValidateResult.OK;

    public void OnClickNotInteractableOK() =>
        ToastPopup2.Instance!.Show(ValidateName(inputField.Text) == ValidateResult.TooShort ? "Type at least 3 characters." : InvalidName);

    /// <summary>The confirm key does what the button does.</summary>
    void OnSubmitted(string _)
    {
        if (okButton.Interactable)
            OnClickOK();
        else
            OnClickNotInteractableOK();
    }

    public void OnClickOK()
    {
        // A second click while a name is being stored is dropped.
        if (isRegistering || IsUnderMaintenance())
            return;
        if (isForce)
            RegisterNameAsync().Forget();
        else
            CommonTwoButtonPopup.Show(
                "Are you sure?", "Do you really want to change name?", "Quit", "Change", handleClickOutside: false, callback: OnAnswered);
    }

    /// <summary>Once the name is stored the popup stays until it can close with it, so that the change is paid for.</summary>
    public async Task<ZelqResult> RegisterNameAsync()
    {
        var userName = inputField.Text;
        if (DebugWrapper.CheckAssert(!string.IsNullOrEmpty(userName), static () => "InputNamePopup.RegisterNameAsync::userName is empty"))
        {
            ToastPopup2.Instance!.Show(InvalidName);
            return ZelqResult.Success;
        }
        // Asked again because time may have passed while the question was open.
        if (IsUnderMaintenance())
            return ZelqResult.Success;

        // Both guards last across the await and end even if a call inside throws, so the flag
        // can't stay set and block later clicks.
        using (new DisposeGuard(() => isRegistering = true, () => isRegistering = false))
        using (new ScreenMultiLock(enableCurtain: false))
        {
            // The achievement hangs on SetName alone; the call after it runs whether or not
            // SetName reported an error.
            if (!ProfileManager.Instance.SetName(userName).HasError())
                AchievementHelper.OnNicknameSet();
            await ProfileManager.Instance.ChangeMyNameAsync(userName);
            RewardLobby.Page.Live()?.overlayHandler.Live()?.RedrawProfileBanner();
        }
        return Scene.CloseByNamePopup(nameof(InputNamePopup), userName);
    }

    /// <summary>Says so, too.</summary>
    internal static bool IsUnderMaintenance()
    {
        if (!TrovaneHelper.IsServiceUnavailable)
            return false;
        ServerUnavailableNotice.ShowMaintenanceToast();
        return true;
    }

    void OnAnswered(object? isSure)
    {
        // An answer that is neither true nor false changes nothing, and this popup stays open.
        if (isSure is true)
            RegisterNameAsync().Forget();
        else if (isSure is false)
            Scene.CloseByNamePopup(nameof(InputNamePopup));
    }

    [Template(nameof(InputNamePopup))]
    static GameObject Build() => PopupFrame.Build<InputNamePopup>("Your Name", new(600, 580), (popup, body) =>
    {
        body.Halo(220, Pal.SandDeep).At(0, 150);
        body.Picture("profile_name_tag").At(0, 152).Bobbing(4);
        body.Label("What should other players call you?", TextLook.Body).At(0, 56);
        popup.inputField = body.TextField("Enter your name", 480, LongestName).At(0, -16);
        // Its alphanumeric switch stays off, so the field takes what its font can draw.
        popup.inputField.Add<InputFieldChecker>();
        popup.RemainText = body.Label("", TextLook.Label).At(0, -80);
        popup.okButton = body.MainButton("OK").At(0, -178);
        popup.quitButton = body.FrameClose();
    }, Tone.Blue);
}
