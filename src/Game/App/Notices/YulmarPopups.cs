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
        popup.message = body.NoticeText("", lines: 8);
        body.NoticeButton("OK").OnClick(popup.OnClickClose);
    }, Tone.Blue, more: 130);
}

/// <summary>Tells of a gift of the gift service.</summary>
public class YulmarPopup : BasePopupHandler
{
    public sealed record Parameter(string? title, string? message, string? description);

    [Bound] internal Label title = null!, message = null!, descriptionText = null!;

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
        RtlTextHelper.SetText(descriptionText, gift.description ?? "");
        return ZelqResult.Success;
    }

    [Template(nameof(YulmarPopup))]
    static GameObject Build() => NoticeFrame.Build<YulmarPopup>("A gift", "notice_gift", (popup, body) =>
    {
        popup.title = body.FrameTitle().titleText;
        popup.message = body.NoticeText("Something has come for you.", lines: 3);
        popup.descriptionText = body.Well(520, 110).At(0, 236, ChildAlign.LowerCentre)
            .Label("", TextLook.Heading with { Size = 30 }, 480, lines: 2);
        body.NoticeButton("OK").OnClick(popup.OnClickClose);
    }, Tone.Yellow, more: 70);
}
