/*
 * Shows the invitation and hands the answer to SNSOpenHelper. The button runs GoButton, which
 * rules out later invitations and opens the page; leaving without it makes OnDidLeave start the
 * timer of rest. The field isClickGo tells the two apart.
 */
namespace Orbolo;

/// <summary>Invites the player to the game's page of news.</summary>
public class SNSOpenPopupHandler : BasePopupHandler
{
    [Bound] internal Image mainBg = null!;
    bool isClickGo;

    public override ZelqResult OnWillEnter(object? param)
    {
        // Missing references end the entry before the base class runs.
        if (!Validator.ValidateSerializeFields(this))
        {
            Scene.CloseImmediate();
            return ZelqResult.Failure;
        }
        base.OnWillEnter(param);
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidLeave()
    {
        base.OnDidLeave();
        if (!isClickGo)
            SNSOpenHelper.SetReopenTimer();
        // Its atlas is given back with the next page.
        mainBg.Sprite = null;
        return ZelqResult.Success;
    }

    void GoButton()
    {
        // Set before closing, since OnDidLeave reads it and would otherwise start the timer for a
        // player who said yes.
        isClickGo = true;
        SNSOpenHelper.SetDisablePopup();
        Scene.CloseImmediate();
        SNSOpenHelper.OpenCommunityUrl();
    }

    [Template(SNSOpenHelper.PopupName)]
    static GameObject Build() => NoticeFrame.Build<SNSOpenPopupHandler>("Join us!", "notice_friends", (popup, body) =>
    {
        popup.mainBg = body.FindChild("Scene")!.Get<Image>()!;
        body.NoticeText("Orbolo has a page of its own, with news, tips and a look at what comes next.");
        body.NoticeButton("Take a look").OnClick(popup.GoButton);
    }, Tone.Blue);
}
