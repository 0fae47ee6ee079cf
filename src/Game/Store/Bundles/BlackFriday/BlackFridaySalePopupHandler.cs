/*
 * Builds the sale's popup and fills it on entering. Build makes the frame and hands the label and
 * the confetti to the handler; OnWillEnter then writes the last day and starts AnimateEnterPopup
 * without waiting for it.
 */
namespace Orbolo;

/// <summary>Announces the sale.</summary>
public class BlackFridaySalePopupHandler : BasePopupHandler
{
    const string PopupName = "BlackFridaySalePopup";

    [Bound] internal GameObject confetti = null!;
    [Bound] internal Label desc = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // GetEndDate is the first day without the sale, so 27 November is written as 11/26.
        var lastDay = BlackFridayManager.GetEndDate().AddDays(-1);
        desc.Write("SUPER discount in store\nuntil {0}/{1}/{2}", lastDay.Month, lastDay.Day, lastDay.Year);
        AnimateEnterPopup().Forget();
        return ZelqResult.Success;
    }

    async Task AnimateEnterPopup()
    {
        // Kept through the last wait, so the lock outlasts the start of the confetti by two
        // seconds.
        using var screenLock = new ScreenMultiLock(enableCurtain: false);
        confetti.SetActive(false);
        await Wait.NextFrame(Alive);
        confetti.SetActive(true);
        await Wait.Seconds(2, Alive);
    }

    [Template(PopupName)]
    static GameObject Build() => NoticeFrame.Build<BlackFridaySalePopupHandler>("Black Friday", "notice_night", (popup, body) =>
    {
        body.Picture("bundle_megasale").FromTop(0, 220).Scaled(1.25f);
        body.Seal("Sale!").FromTop(190, 150);
        popup.desc = body.Label("", TextLook.Heading, lines: 2).FromTop(0, 420);
        body.NoticeButton("OK").OnClick(popup.OnClickClose);
        popup.confetti = body.Parent!.Parent!.ConfettiShower().Off().gameObject;
    }, Tone.Purple);
}
