/*
 * Shows a notice whose words, button text and picture travel in a Param. Show packs them and asks
 * the scene for the popup; OnWillEnter unpacks them into the template that Build made, and the
 * button closes the popup without a result.
 */
namespace Orbolo;

/// <summary>Any notice: a title, a message and a button that closes it.</summary>
public class CommonOneButtonPopup : CommonMessagePopup
{
    const string PopupName = nameof(CommonOneButtonPopup);

    public sealed record Param(string Title, string Message, string ButtonText, bool HandleClickOutside = true, bool NeedLocalize = true)
    {
        /// <summary>
        /// Kept out of the constructor's parameters, so a notice made by Show gets the usual
        /// picture and Success sets its own.
        /// </summary>
        internal string Picture { get; init; } = UsualPicture;
    }

    const string UsualPicture = "notice_message";

    [Bound] internal CustomButton btn = null!;
    [Bound] internal Image picture = null!;

    /// <summary>Good news, in a merrier picture.</summary>
    public static Param Success(string message) => new("Success!", message, "OK") { Picture = "notice_party" };

    public static ZelqResult Show(string title, string message, string buttonText = "OK", bool handleClickOutside = true,
        bool needLocalize = true)
    {
        Scene.ShowPopup(PopupName, new Param(title, message, buttonText, handleClickOutside, needLocalize));
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Without a Param there is nothing to show; the popup is refused, yet the answer counts as
        // a success.
        if (param is not Param shown)
            return Refuse(ZelqResult.Success);
        SetTexts(shown.Title, shown.Message, shown.NeedLocalize, shown.HandleClickOutside);
        btn.UpdateText(shown.ButtonText, shown.NeedLocalize);
        picture.Sprite = Sprites.Get(shown.Picture);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Added here and not in OnWillEnter, which fills in the texts of a showing: nothing clears
    /// Clicked, so handlers added there would pile up.
    /// </summary>
    protected override void OnStart() => btn.Clicked.Add(OnClickButton);

    void OnClickButton() => Scene.CloseImmediate(null);

    [Template(PopupName)]
    static GameObject Build() => NoticeFrame.Build<CommonOneButtonPopup>("", UsualPicture, (popup, body) =>
    {
        popup.picture = body.FindChild("Scene")!.Get<Image>()!;
        popup.BuildTexts(body);
        popup.btn = body.NoticeButton("OK");
    }, more: MoreRoom);
}
