/*
 * Explains the dash in three steps, of which the middle one belongs to the season. Build keeps
 * hold of that step's picture and text, and OnWillEnter fills them from the running season, along
 * with the title.
 */
namespace Orbolo;

/// <summary>How the dash is played, with a piece of the season's globe.</summary>
public class SeasonalDashInfoPopup : SequentialTutorialPopup
{
    [Bound] internal CustomButton btnClose = null!;
    [Bound] internal Image seasonIcon = null!;
    [Bound] internal Label seasonText = null!;
    [Bound] internal TitleHolder title = null!;

    public override bool UseBlocker => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Tested before the fields are written, as there would be no season to take them from.
        if (SeasonHelper.CurrentSeasonalDashData is not { } data)
            return this.CloseUnseen(); // the season has ended behind the invitation
        title.SetTitle(data.titleName);
        seasonIcon.Sprite = SeasonalDashKit.Find(data.SeasonalLevelDecoSprite + "1_3");
        seasonText.Write(data.SeasonalTutorialDesc);
        return ZelqResult.Success;
    }

    [Template(SeasonalDashKit.TutorialPopup)]
    static GameObject Build() => EventFrame.Help<SeasonalDashInfoPopup>(SeasonalDashKit.Look,
        [new("icon_target", "Clear levels"), new("icon_puzzle", ""), new("icon_gift", "Finish a stage to open its gift!")], (popup, help) =>
        {
            popup.btnClose = help.TakeClose().OnClick(popup.OnClickClose);
            // The second step is built with an empty text and a passing icon; its picture is
            // enlarged to 130 for the season's piece.
            popup.seasonIcon = help.Steps[1].Picture!.Sized(130, 130);
            popup.seasonText = help.Steps[1].Text;
            popup.title = help.Title;
        });
}
