/*
 * Turns push messages on when the player agrees. If the device blocks them, OnClickTurnOn opens
 * the device setting popup and sets waitingForDeviceSetting; each return of focus then checks
 * again, and TurnOn runs once the block is gone.
 */
namespace Orbolo.LuckyBox;

/// <summary>Asks whether the game may tell the player of his next box.</summary>
public class LuckyBoxNotiPromptPopup : BasePopupHandler
{
    bool waitingForDeviceSetting;

    /// <summary>
    /// Where the platform has no such setting this is false, so the click turns messages on
    /// directly.
    /// </summary>
    static bool IsBlockedByDevice => NotificationHelper.IsSupportedPlatform && !NotificationHelper.GetNotificationSettingsEnabled().Data;

    protected override void OnApplicationFocus(bool hasFocus)
    {
        // Without the flag, any return to the game would turn messages on before the player had
        // agreed.
        if (hasFocus && waitingForDeviceSetting)
            ApplyDeviceNotificationResult();
    }

    /// <summary>While the device still forbids them, the question stays open.</summary>
    void ApplyDeviceNotificationResult()
    {
        if (!IsBlockedByDevice)
            TurnOn();
    }

    [Template(nameof(LuckyBoxNotiPromptPopup))]
    static GameObject Build() => EventFrame.Start<LuckyBoxNotiPromptPopup>(
        LuckyBoxLook.Look,
        "Shall we tell you when your next box is ready?",
        (popup, start) =>
        {
            start.SecondButton("Not now", Tone.Plain).OnClick(popup.OnClickClose);
            start.Button.OnClick(popup.OnClickTurnOn);
            start.TakeClose().OnClick(popup.OnClickClose);
        }, button: "Turn on");

    void OnClickTurnOn()
    {
        waitingForDeviceSetting = IsBlockedByDevice;
        if (waitingForDeviceSetting)
            Scene.ShowPopup("DeviceNotiSettingPopup");
        else
            TurnOn();
    }

    void TurnOn()
    {
        // Cleared first, so a later change of focus doesn't run this again.
        waitingForDeviceSetting = false;
        PushHelper.SetEnabled(true);
        PushHelper.RegisterOnLoadPush();
        Scene.CloseByNamePopup(nameof(LuckyBoxNotiPromptPopup));
    }
}
