namespace Orbolo;

/// <summary>What the application's small popups share: a picture under the ribbon, a few lines, and buttons at the foot.</summary>
static class NoticeFrame
{
    const float Height = 680, TextY = -88, ButtonsAboveFoot = 100;

    /// <param name="picture">One of the "notice_" scenes.</param>
    /// <param name="more">Room that the popup needs below the picture, besides the usual.</param>
    internal static GameObject Build<T>(string title, string picture,
        Action<T, RectTransform> fill, Tone ribbon = Tone.Red, bool hasClose = true, float more = 0)
        where T : BasePopupHandler, new() =>
        PopupFrame.Build<T>(title, new(600, Height + more), (popup, body) =>
        {
            body.Picture(picture).At(0, -204, ChildAlign.UpperCentre).Named("Scene");
            fill(popup, body);
        }, ribbon, hasClose);

    /// <summary>Right below the picture, or so much further down.</summary>
    internal static Label NoticeText(this RectTransform body, string text, float down = 0, int lines = 4) =>
        body.Label(text, TextLook.Message, lines: lines).Sized(520, Math.Max(lines * 33, 80))
            .At(0, TextY - Height / 2 + 22 - down - (lines - 4) * 16, ChildAlign.UpperCentre);

    internal static Label NoticeHeading(this RectTransform body, string text, int lines = 1) =>
        body.Label(text, TextLook.Heading, lines: lines).At(0, -364, ChildAlign.UpperCentre);

    internal static CustomButton NoticeButton(this RectTransform body, string text, float up = 0) =>
        body.MainButton(text).At(0, ButtonsAboveFoot + up, ChildAlign.LowerCentre);

    /// <param name="side">-1 for the left one of two, 1 for the right one.</param>
    internal static CustomButton NoticeChoice(this RectTransform body, string text, Tone tone, int side) =>
        body.Button(text, tone, 250, 96).At(side * 134, ButtonsAboveFoot, ChildAlign.LowerCentre);

    /// <summary>Closes a popup that is entering, without a value.</summary>
    internal static ZelqResult CloseUnseen(this BasePopupHandler popup)
    {
        Scene.CloseByNamePopup(popup.GetName()!);
        return ZelqResult.Success;
    }
}
