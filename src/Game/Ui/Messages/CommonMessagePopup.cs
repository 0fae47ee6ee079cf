namespace Orbolo;

/// <summary>What notices and questions share: a title, a message, and whether a touch beside them closes them.</summary>
public abstract class CommonMessagePopup : BasePopupHandler
{
    /// <summary>What the longest message takes beyond a notice's usual height.</summary>
    protected const float MoreRoom = 50;

    const float TextHeight = 200;

    [Bound] internal TitleHolder title = null!;
    [Bound] internal Label messageText = null!;
    bool handleClickOutside = true;

    public override bool HandleClickOutside => handleClickOutside;

    [NonTryCatchable]
    protected void SetTexts(string titleText, string message, bool needLocalize, bool handleClickOutside)
    {
        title.SetTitle(titleText, needLocalize);
        if (needLocalize)
            messageText.Write(message);
        else
            messageText.Text = message;
        this.handleClickOutside = handleClickOutside;
    }

    [NonTryCatchable]
    protected void BuildTexts(RectTransform body)
    {
        title = body.FrameTitle();
        messageText = body.NoticeText("", lines: 5).Sized(520, TextHeight);
    }
}
