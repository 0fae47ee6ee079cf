/*
 * Offers the way to the device's notification settings. Build leaves the button without text or
 * click handler; OnWillEnter adds both, OnWillLeave takes the click handler away again, and a
 * click closes the popup.
 */
namespace Orbolo;

/// <summary>Says that the device blocks the game's notifications, and leads to its settings.</summary>
public class DeviceNotiSettingPopupHandler : BasePopupHandler
{
    const string PopupName = "DeviceNotiSettingPopup";

    [Bound] internal CustomButton moveBtn = null!;
    [Bound] internal Label moveBtnText = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        RtlTextHelper.SetText(moveBtnText, LocalizationHelper.GetString("Move") ?? "");
        // Added at each entry, so it depends on OnWillLeave clearing the clicks: otherwise a popup
        // entered twice would run the handler twice.
        moveBtn.OnClick(OnClickMoveDeviceSetting);
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        moveBtn.Clicked.Clear();
        return base.OnWillLeave();
    }

    void OnClickMoveDeviceSetting()
    {
        // On a platform without support the button only closes the popup.
        if (NotificationHelper.IsSupportedPlatform)
            NotificationHelper.OpenNotificationSettings();
        Scene.ClosePopup(PopupName);
    }

    [Template(PopupName)]
    static GameObject Build() => NoticeFrame.Build<DeviceNotiSettingPopupHandler>("Reminders", "notice_bell", (popup, body) =>
    {
        body.NoticeText("Your device doesn't let Orbolo remind you. Allow it in the device's settings.");
        popup.moveBtn = body.NoticeButton("");
        popup.moveBtnText = popup.moveBtn.GetButtonText()!;
    }, Tone.Blue);
}
