/*
 * Asks the player a question and reports the answer through a callback. Show sends the texts to
 * the scene in a Param, OnWillEnter writes them into the popup, and each button closes it with its
 * own bool, which the scene hands back to Show's callback.
 */
namespace Orbolo;

/// <summary>Any question: a title, a message, and a green and a red button.</summary>
public class CommonTwoButtonPopup : CommonMessagePopup
{
    const string PopupName = nameof(CommonTwoButtonPopup);

    public sealed record Param(string Title, string Message, string RedButtonText,
        string GreenButtonText, bool HandleClickOutside = true, bool NeedLocalize = true);

    [Bound] internal CustomButton redBtn = null!;
    [Bound] internal CustomButton greenBtn = null!;

    /// <param name="callback">Gets true after the green button, false after the red one, and null when the question was closed.</param>
    public static ZelqResult Show(string title, string message, string redButtonText, string greenButtonText,
        bool handleClickOutside = true, bool needLocalize = true, Action<object?>? callback = null)
    {
        // Show returns at once and its result says nothing about the answer, which arrives later.
        // A missing callback just drops it.
        Scene.ShowPopup(PopupName, new Param(title, message, redButtonText, greenButtonText, handleClickOutside, needLocalize), result =>
            callback?.Invoke(result));
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Anything but this class's own Param is refused, also the Param of the one-button popup,
        // which is another type.
        if (param is not Param shown)
            return Refuse(ZelqResult.Success);
        SetTexts(shown.Title, shown.Message, shown.NeedLocalize, shown.HandleClickOutside);
        // The buttons' texts are always keys.
        redBtn.UpdateText(shown.RedButtonText, true);
        greenBtn.UpdateText(shown.GreenButtonText, true);
        return ZelqResult.Success;
    }

    protected override void OnCreate()
    {
        // Attached at creation, so that OnWillEnter can change the texts again without adding a
        // second handler.
        greenBtn.Clicked.Add(OnClickGreenButton);
        redBtn.Clicked.Add(OnClickRedButton);
    }

    void OnClickGreenButton() => Scene.CloseImmediate(true);

    void OnClickRedButton() => Scene.CloseImmediate(false);

    [Template(PopupName)]
    static GameObject Build() => NoticeFrame.Build<CommonTwoButtonPopup>("", "notice_question", (popup, body) =>
    {
        popup.BuildTexts(body);
        // These words are placeholders of the template; OnWillEnter replaces them with the texts
        // from the Param.
        popup.redBtn = body.NoticeChoice("No", Tone.Red, side: -1);
        popup.greenBtn = body.NoticeChoice("Yes", Tone.Green, side: 1);
    }, more: MoreRoom);
}
