/*
 * Shows a notice with one of two texts, chosen when the popup is about to enter; Build lays out
 * the frame and ties the OK button to closing.
 */
namespace Orbolo;

/// <summary>Says that signing in or syncing has failed.</summary>
public class DataSyncFailPopupHandler : BasePopupHandler
{
    [Bound(Optional = true)] internal Label? description;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (!Validator.ValidateSerializeFields(this))
            return this.CloseUnseen();
        DrawDescription();
        return ZelqResult.Success;
    }

    void DrawDescription()
    {
        // Offline, the player is pointed to his own connection; the service is named only when the
        // device is online.
        var key = Reachability.IsOnline
            ? "DataSync is currently unavailable. If the problem persists, please contact us."
            : "Please check your internet connection.";
        description.Write(key);
    }

    [Template("DataSyncFailPopup")]
    static GameObject Build() => NoticeFrame.Build<DataSyncFailPopupHandler>("Not connected", "notice_storm", (popup, body) =>
    {
        // Stays empty until OnWillEnter writes the text.
        popup.description = body.NoticeText("");
        body.NoticeButton("OK").OnClick(popup.OnClickClose);
    });
}
