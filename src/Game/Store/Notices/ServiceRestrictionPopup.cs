/*
 * Shows a fixed notice that buying is blocked, with an OK button as the way out. Build creates the
 * date label empty, and OnWillEnter fills or hides it when the popup opens.
 */
namespace Orbolo;

/// <summary>Tells a player that he may not buy. Its parameter is the end of the ban, as a text.</summary>
public class ServiceRestrictionPopup : BasePopupHandler
{
    [Bound] internal Label expiredAtDesc = null!;

    public override bool HandleClickOutside => false;

    public override bool HandleEscapeKey => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Null, an empty string or an object of another type hides the label, so no sentence
        // without a date is shown. The same test guards the write below.
        expiredAtDesc.gameObject.SetActive(param is string { Length: > 0 });
        if (param is string { Length: > 0 } expiry)
            expiredAtDesc.Write("Shop access is restricted until {0}", expiry);
        return ZelqResult.Success;
    }

    [Template(nameof(ServiceRestrictionPopup))]
    static GameObject Build() => NoticeFrame.Build<ServiceRestrictionPopup>("Store", "notice_shield", (popup, body) =>
    {
        body.NoticeText(
            "Shop access has been restricted due to a violation of our Operation Policy. For related inquiries, please use Contact menu in Settings.",
            lines: 5);
        popup.expiredAtDesc = body.Label("", TextLook.Body with { IsHeavy = true }, lines: 2).FromTop(0, 540);
        body.NoticeButton("OK").OnClick(popup.OnClickClose);
    }, hasClose: false, more: 80);
}
