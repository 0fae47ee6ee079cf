/*
 * Holds two popups for texts that arrive from outside: a plain notice, and a gift with a list.
 * Both take a Parameter whose fields may be null, and replace a text only if it isn't blank, so
 * the words from Build serve as defaults. A wrong or missing parameter isn't an error here: the
 * popup opens with those defaults. YulmarPopup also fits its panel to the length of the
 * description.
 */
namespace Orbolo;

/// <summary>A message of the gift service, in whatever language it comes.</summary>
public class YulmarNoticePopup : BasePopupHandler
{
    public sealed record Parameter(string? title, string? message);

    [Bound] internal Label title = null!, message = null!;

    public override bool HandleClickOutside => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Both labels are prepared before the parameter is looked at, so the default texts are
        // covered as well.
        DynamicFontHelper.ApplyTo(title, message);
        if (param is not Parameter notice)
            return ZelqResult.Success;
        if (!string.IsNullOrWhiteSpace(notice.title))
            title.Text = notice.title;
        if (!string.IsNullOrWhiteSpace(notice.message))
            message.Text = notice.message;
        return ZelqResult.Success;
    }

    [Template(nameof(YulmarNoticePopup))]
    static GameObject Build() => NoticeFrame.Build<YulmarNoticePopup>("Notice", "notice_letter", (popup, body) =>
    {
        popup.title = body.FrameTitle().titleText;
        // Eight lines make the text 8 * 33 = 264 high, and NoticeText moves it down by (8 - 4) *
        // 16 = 64 to suit.
        popup.message = body.NoticeText("", lines: 8);
        body.NoticeButton("OK").OnClick(popup.OnClickClose);
    }, Tone.Blue, more: 130);
}

/// <summary>Tells of a gift of the gift service. The panel grows with the list; what the screen can't hold takes smaller letters.</summary>
public class YulmarPopup : BasePopupHandler
{
    /// <summary>
    /// AroundList is the height of the panel that the description can't use: the insets of the
    /// well, 181 and 459, and those of the label in it, 16 and 16, which make 672. Change them in
    /// Build and here together. AroundPanel is the height of the canvas that the panel leaves free.
    /// </summary>
    const float AroundList = 672, AroundPanel = 130;

    public sealed record Parameter(string? title, string? message, string? description);

    [Bound] internal Label title = null!, message = null!, descriptionText = null!;
    [Bound] internal RectTransform panel = null!;

    public override bool HandleClickOutside => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not Parameter gift)
            return ZelqResult.Success;
        if (!string.IsNullOrWhiteSpace(gift.title))
            RtlTextHelper.SetText(title, gift.title);
        if (!string.IsNullOrWhiteSpace(gift.message))
            RtlTextHelper.SetText(message, gift.message);
        // Set without a check for blanks, unlike the two above. Blank lines at the end are cut, as
        // they would count in PreferredHeight and make the panel taller.
        RtlTextHelper.SetText(descriptionText, gift.description?.TrimEnd());
        var room = Canvas!.gameObject.rect.Size.Y - AroundPanel;
        // The text has to be set by now, as its height is read here. With a panel of 750 and a
        // canvas of 1280, room is 1150: a text of 200 gives 872, one of 50 stays at 750, and one
        // of 600 stops at 1150. Math.Clamp throws if the lower limit is above the upper one, so
        // the canvas must be at least 130 taller than the panel.
        panel.SetHeight(Math.Clamp(descriptionText.PreferredHeight + AroundList, panel.Size.Y, room));
        return ZelqResult.Success;
    }

    [Template(nameof(YulmarPopup))]
    static GameObject Build() => NoticeFrame.Build<YulmarPopup>("A gift", "notice_gift", (popup, body) =>
    {
        popup.title = body.FrameTitle().titleText;
        popup.message = body.NoticeText("Something has come for you.", lines: 3);
        // The body fills the panel, so the well and its label, which fill in turn, grow with the
        // height set in OnWillEnter.
        popup.panel = (RectTransform)body.Fill().Parent!;
        popup.descriptionText = body.Well(0, 0).Fill(40, 181, 40, 459)
            .Label("", TextLook.Heading with { Size = 30 }, 480, lines: 2).Fill(20, 16, 20, 16);
        body.NoticeButton("OK").OnClick(popup.OnClickClose);
    }, Tone.Yellow, more: 70);
}
