/*
 * Leads the player through up to three showings of one popup, each set up for another step.
 * ShowPopup holds the course of the dialogue and awaits each answer; the step number travels as
 * the popup's parameter to OnWillEnter, which passes it to Setup to choose texts, buttons and
 * picture. Build makes the one layout that serves all steps.
 */
namespace Orbolo;

/// <summary>Asks whether the player enjoys the game: a happy one is led to the store's reviews, an unhappy one to the help desk.</summary>
public class HavingFunPopupHandler : BasePopupHandler
{
    const string PopupName = "HavingFunPopup";
    const int AskStep = 0, RateStep = 1, FeedbackStep = 2, ThanksStep = 3;

    /// <summary>
    /// Indexed by the step constants, so the rows must keep their order. The last step shows only
    /// the OK button and therefore has no answers.
    /// </summary>
    static readonly (string Title, string Message, string Yes, string No)[] steps =
    [
        ("Having Fun?", "Are you enjoying Orbolo?", "Love it!", "Not really"),
        ("Rate Us!", "Would you like to support Orbolo by leaving a review?", "Sure!", "No thanks."),
        ("Send us feedback!", "We'd love to hear from you. Please send us your ideas & feedback.", "Send", "No thanks."),
        ("Thanks!", "Thanks for your support!", "", ""),
    ];

    [Bound] internal TitleHolder titleHolder = null!;
    [Bound] internal Label messageText = null!;
    [Bound] internal CustomButton btnYes = null!, btnNo = null!, btnOK = null!;
    [Bound] internal GameObject logo = null!, letter = null!;

    /// <summary>The whole dialogue.</summary>
    [SkipExecTimeCheck]
    public static async Task<ZelqResult> ShowPopup()
    {
        // A result that isn't a bool ends the dialogue. False opens step 2 and true step 1; from
        // there only true goes on, to the help desk or the store.
        if (await Scene.ShowAsync(PopupName, AskStep) is not bool isHappy
            || await Scene.ShowAsync(PopupName, isHappy ? RateStep : FeedbackStep) is not true)
            return ZelqResult.Success;
        if (isHappy)
        {
            Tillow.OpenStore(null, true);
        }
        else
        {
            Help.ShowHelp();
            await Wait.UnscaledSeconds(1);
        }
        await Scene.ShowAsync(PopupName, ThanksStep);
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Without a step there is nothing to show, so the popup is refused before Setup.
        if (param is not int step)
            return Refuse(ZelqResult.Success);
        return Validator.ValidateSerializeFields(this) ? Setup(step) : this.CloseUnseen();
    }

    public ZelqResult Setup(int type)
    {
        if (DebugWrapper.CheckAssert(type is >= AskStep and <= ThanksStep, () => $"HavingFunPopupHandler.Setup::Invalid type={type}"))
            return new(ZelqResultType.Fail, "Have To Monitor");
        var (title, message, yes, no) = steps[type];
        var isQuestion = type != ThanksStep;
        titleHolder.SetTitle(title);
        messageText.Text = message;
        btnYes.gameObject.SetActive(isQuestion);
        btnNo.gameObject.SetActive(isQuestion);
        btnOK.gameObject.SetActive(!isQuestion);
        btnYes.UpdateText(yes, needLocalize: isQuestion);
        btnNo.UpdateText(no, needLocalize: isQuestion);
        letter.SetActive(type == FeedbackStep);
        logo.SetActive(type != FeedbackStep);
        if (isQuestion)
            return ZelqResult.Success;
        // Only the thanks step gets here, thus after a yes on either route, feedback included; a
        // refusal leaves the record as it was.
        Root.Data.userdata.record.isOpendReview = true;
        return Root.Data.userdata.SaveContext();
    }

    [Template(PopupName)]
    static GameObject Build() => NoticeFrame.Build<HavingFunPopupHandler>("", "notice_meadow", (popup, body) =>
    {
        // The texts are empty because Setup fills them for each step; it also turns OK on for the
        // thanks step.
        var scene = body.FindChild("Scene")!;
        popup.titleHolder = body.FrameTitle();
        popup.logo = scene.Icon("logo", 380).Pivot(.5f, .5f).At(0, 16).gameObject;
        popup.letter = scene.Picture("notice_letter").gameObject;
        popup.messageText = body.NoticeText("");
        popup.btnNo = body.NoticeChoice("", Tone.Plain, -1).OnClick(popup.CloseWithNo);
        popup.btnYes = body.NoticeChoice("", Tone.Green, 1).OnClick(popup.CloseWithYes);
        popup.btnOK = body.NoticeButton("OK").OnClick(popup.OnClickClose).Off();
    });
}
