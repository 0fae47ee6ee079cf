/*
 * Shows the player's options and writes each change straight to where the option is kept. OnCreate
 * attaches the clicks, and Redraw brings every control in line with the stored values; it runs
 * when the popup opens, when the pause popup asks for it, and after a login or logout. A click on
 * a switch flips the stored value first and then calls SetBtn, which reads it back, so the icons
 * hold no state of their own. Notifications also depend on the device's permission, which is read
 * again whenever the app regains focus.
 */
namespace Orbolo;

/// <summary>The player's switches, his sign-in, and the ways to help and privacy. It is a popup, or a block in the pause popup.</summary>
public partial class SettingHandler : BasePopupHandler
{
    [Bound] internal CustomButton bgm = null!, sfx = null!, boosterHints = null!, blind = null!, haptic = null!;
    /// <summary>
    /// The optional controls may be missing, because the pause popup fills in only the switches and
    /// the dictionary; code that uses them has to allow for null.
    /// </summary>
    [Bound(Optional = true)] internal CustomButton? push, logUpload, landingGuide;

    // Each is shown while its option is off.
    [Bound] internal GameObject bgmIconOff = null!, sfxIconOff = null!, boosterHintsIconOff = null!, colorBlindIconOff = null!,
        hapticIconOff = null!;
    [Bound(Optional = true)] internal GameObject? noticeIconOff, landingGuideIconOff;

    [Bound(Optional = true)] internal CustomButton? btnSignIn, btnSignOut, btnContact, btnRate, btnCommunity, btnConsent, btnDeleteAccount;
    [Bound(Optional = true)] internal Label? userIdText;
    [Bound(Optional = true)] internal CustomButton? btnDictionary;

    /// <summary>The id of the installation, for developers.</summary>
    [Bound(Optional = true)] internal Label? vidText;
    [Bound(Optional = true)] internal GameObject? vidObj;

    /// <summary>The device allowed notifications when it was last asked.</summary>
    bool EnableDeviceNotificataion = true;

    /// <summary>
    /// The switch is used only if both the button and its icon are bound, which is what makes the
    /// "!" in OnCreate and SetNotification sound.
    /// </summary>
    bool UsePushBtn => push != null && noticeIconOff != null;

    static bool EnableNotification
    {
        get => PushHelper.GetEnabled();
        set => PushHelper.SetEnabled(value);
    }

    protected override void OnCreate()
    {
        bgm.OnClick(OnClickSettingBgm);
        sfx.OnClick(OnClickSettingSfx);
        boosterHints.OnClick(OnClickSettingBoosterHints);
        blind.OnClick(OnClickSettingColorBlind);
        haptic.OnClick(OnClickSettingHaptic);
        if (UsePushBtn)
            push!.OnClick(OnClickSettingNotice);
        logUpload.Live()?.OnClick(OnClickSettingLogUpload);
        landingGuide.Live()?.OnClick(OnClickSettingLandingGuide);
        btnSignIn.Live()?.OnClick(OnClickConnect);
        btnSignOut.Live()?.OnClick(OnClickDisconnect);
        btnRate.Live()?.OnClick(OnClickRate);
        btnCommunity.Live()?.OnClick(OnClickCommunity);
        btnContact.Live()?.OnClick(OnClickContact);
        btnConsent.Live()?.OnClick(OnClickPrivacyPolice);
        btnDeleteAccount.Live()?.OnClick(OnClickDeleteAccount);
        btnDictionary.Live()?.OnClick(OnClickDictionary);
    }

    protected override void OnEnable()
    {
        // The events belong to LoginManager and outlive this popup, so each subscription here
        // needs its counterpart in OnDisable. Otherwise a closed popup would still be redrawn, and
        // one opened twice would be redrawn twice.
        LoginManager.onSuccessLogin += OnSuccessLogin;
        LoginManager.onSuccessLogout += Redraw;
    }

    protected override void OnDisable()
    {
        LoginManager.onSuccessLogin -= OnSuccessLogin;
        LoginManager.onSuccessLogout -= Redraw;
    }

    protected override void OnApplicationFocus(bool hasFocus) => OnAppFocusChanged(hasFocus);

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Only a popup of its own comes through here, and it closes at once if its fields don't
        // pass the check. Inside the pause popup, PausePopupHandler calls Redraw directly.
        if (Validator.ValidateSerializeFields(this))
            Redraw();
        else
            Scene.CloseImmediate();
        return ZelqResult.Success;
    }

    [MustBeVoid]
    public void Redraw()
    {
        var isLoggedIn = LoginManager.IsLoggedIn();
        Show(btnSignIn, !isLoggedIn);
        Show(btnSignOut, isLoggedIn);
        if (userIdText != null)
            userIdText.Text = TrovaneHelper.UserId ?? "";
        // The label starts hidden, and a deploy build leaves it so.
        if (!Define.IsDeployBuild && vidObj != null && vidText != null)
        {
            vidText.Text = Profile.VID;
            vidObj.SetActive(true);
        }

        // Without the device's permission the stored choice is switched off too, so the icon can't
        // promise reminders that won't arrive. This has to come before SetNotification, which
        // shows the stored value. On other platforms the permission isn't read and its field stays
        // true.
        if (NotificationHelper.IsSupportedPlatform && !ReadDevicePermission())
            EnableNotification = false;
        SetNotification(EnableNotification);
        SetBtn();
        SetPrivacyPolicy();
        // This only hides the switch and never shows it, so a device that can vibrate keeps what
        // the template set.
        if (!HapticHelper.IsAvailable)
            Show(haptic, false);
        if (logUpload != null)
            Show(logUpload, LogFileUploadManager.Instance.CanSendLog);
    }

    ZelqResult SetBtn()
    {
        bgmIconOff.SetActive(!QNSoundHelper.EnableBGM);
        sfxIconOff.SetActive(!QNSoundHelper.EnableSFX);
        boosterHintsIconOff.SetActive(!PlayerInfo.EnableBoosterHints);
        colorBlindIconOff.SetActive(!PlayerInfo.EnableColorBlind);
        hapticIconOff.SetActive(!PlayerInfo.EnableHaptic);
        landingGuideIconOff.Live()?.SetActive(!PlayerInfo.EnableLandingGuide);
        Show(btnDictionary, true);
        return ZelqResult.Success;
    }

    ZelqResult SetNotification(bool value)
    {
        if (UsePushBtn)
            noticeIconOff!.SetActive(!value);
        // Every call with true registers again, so this happens at each Redraw while notifications
        // are on, not just when the player flips the switch.
        if (value)
            PushHelper.RegisterOnLoadPush();
        return ZelqResult.Success;
    }

    ZelqResult SetPrivacyPolicy()
    {
        // Either rule alone brings the button up; OnClickPrivacyPolice then chooses the form, and
        // the US one goes first.
        Show(btnConsent, Platform.IsNeedTargetingAdsAgree() || UmpHelper.IsUsPrivacyOptionsRequired);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Accepts a control that was not bound or is already destroyed, and then does nothing.
    /// </summary>
    static void Show(Component? control, bool isShown) => control.Live()?.gameObject.SetActive(isShown);

    void OnSuccessLogin(bool didOverwriteFromServer, SyncResult result) => Redraw();

    void OnClickSettingBgm()
    {
        QNSoundHelper.EnableBGM = !QNSoundHelper.EnableBGM;
        // Flipping the value doesn't reach the music that is playing; this call applies it.
        Director.BGMSetting();
        SetBtn();
    }

    void OnClickSettingSfx()
    {
        QNSoundHelper.EnableSFX = !QNSoundHelper.EnableSFX;
        SetBtn();
    }

    void OnClickSettingBoosterHints()
    {
        PlayerInfo.EnableBoosterHints = !PlayerInfo.EnableBoosterHints;
        SetBtn();
    }

    void OnClickSettingColorBlind()
    {
        PlayerInfo.EnableColorBlind = !PlayerInfo.EnableColorBlind;
        SetBtn();
    }

    void OnClickSettingHaptic()
    {
        PlayerInfo.EnableHaptic = !PlayerInfo.EnableHaptic;
        SetBtn();
    }

    void OnClickSettingLandingGuide()
    {
        PlayerInfo.EnableLandingGuide = !PlayerInfo.EnableLandingGuide;
        SetBtn();
    }

    void OnClickSettingNotice()
    {
        var isWanted = !EnableNotification;
        // The game can't grant the permission itself, so the player is sent to a popup and the
        // stored choice stays off. If he then allows it in the device's settings,
        // UpdateNotificationStatus switches it on when he returns. Switching off needs no
        // permission.
        if (isWanted && NotificationHelper.IsSupportedPlatform && !EnableDeviceNotificataion)
        {
            Scene.ShowPopup("DeviceNotiSettingPopup");
            return;
        }
        SwitchNotification(isWanted);
        SetBtn();
    }

    void OnAppFocusChanged(bool hasFocus)
    {
        if (hasFocus)
            UpdateNotificationStatus();
    }

    /// <summary>The player may have changed the permission in the device's own settings.</summary>
    void UpdateNotificationStatus()
    {
        if (!NotificationHelper.IsSupportedPlatform)
            return;
        // The old value has to be taken first, because ReadDevicePermission overwrites the field.
        var wasAllowed = EnableDeviceNotificataion;
        var isAllowed = ReadDevicePermission();
        // If it was allowed and still is, nothing changes, so a player who switched reminders off
        // in the game keeps them off. If it was refused and is now allowed, they go on; if it is
        // refused now, they go off.
        if (!isAllowed || !wasAllowed)
            SwitchNotification(isAllowed);
    }

    /// <summary>
    /// Reads and remembers in one step; OnClickSettingNotice later uses the remembered value
    /// without asking the device.
    /// </summary>
    bool ReadDevicePermission() => EnableDeviceNotificataion = NotificationHelper.GetNotificationSettingsEnabled().Data;

    void SwitchNotification(bool isOn)
    {
        EnableNotification = isOn;
        SetNotification(isOn);
    }
}
