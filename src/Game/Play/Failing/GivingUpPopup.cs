/*
 * Leads the player through the question of giving up. OnWillEnter draws the first page. Confirming
 * draws a second one if losses are left to show, and otherwise closes with true, while closing or
 * playing on gives false. The losses already shown are not reset here, so
 * FailInfoHandler.CanShowFailInfo(1) or Initialize belongs before the popup opens.
 */
namespace Orbolo;

/// <summary>
/// Asks before a level is given up from the pause menu, with up to two pages of what would be lost. Closes with the answer.
/// </summary>
public abstract class GivingUpPopup : BasePopupHandler
{
    [Bound] internal FailInfoHandler failInfoHandler = null!;
    [Bound] internal Label desc = null!;
    [Bound] internal TitleHolder title = null!;

    /// <summary>
    /// True once the second page is up, which makes the next confirmation final.
    /// </summary>
    bool quitClicked;

    public override bool HandleClickOutside => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Only the type is tested; the number itself is not read here.
        if (param is not int)
            return Refuse(ZelqResult.Failure, $"{GetName()}.OnWillEnter::invalid param");
        ChangeStyles(Coordinate.PC.currentLevel.difficultyType);
        quitClicked = false;
        return RefreshPopup();
    }

    public virtual ZelqResult RefreshPopup()
    {
        // Must run before the next line, as it writes the description that is read there.
        failInfoHandler.SetData(quitClicked ? 2 : 1, Coordinate.PC.IsHardMode, Coordinate.PC.CurRewardMultiplier);
        RtlTextHelper.SetText(desc, FailInfoHandler.CurrentDescription);
        return ZelqResult.Success;
    }

    public override void OnClickCloseReturnBool(bool b)
    {
        // A refusal closes at once. With a super booster and a collected item at stake, the first
        // confirmation leads to the item and the second closes; with one loss the first already
        // closes.
        if (b && !quitClicked && FailInfoHandler.CanShowFailInfo(2))
        {
            quitClicked = true;
            RefreshPopup();
        }
        else
            base.OnClickCloseReturnBool(b);
    }

    public override void OnClickClose() => OnClickCloseReturnBool(false);

    void OnClickConfirm() => OnClickCloseReturnBool(true);

    protected static GameObject Build<T>(string title, string confirmation) where T : GivingUpPopup, new() =>
        PopupFrame.Build<T>(title, new(600, 720), (popup, body) =>
        {
            body.FollowDifficulty();
            popup.title = body.FrameTitle();
            popup.failInfoHandler = FailInfoHandler.Build(body).At(0, 75);
            popup.desc = body.Label("", FailInfoHandler.Words, 510, lines: 2).At(0, -106);
            body.Button(confirmation, Tone.Red, 230, 100).At(-146, -260).OnClick(popup.OnClickConfirm);
            body.Button("Play on", width: 270, height: 100).At(126, -260).OnClick(popup.OnClickClose);
        });
}

public class PlayExitPopup : GivingUpPopup
{
    [Template(nameof(PlayExitPopup))]
    static GameObject Build() => Build<PlayExitPopup>("Are you sure?", "Quit");
}

public class PlayRetryPopup : GivingUpPopup
{
    /// <summary>
    /// The title is built empty and written here, already translated, hence no further localizing.
    /// </summary>
    public override ZelqResult RefreshPopup()
    {
        title.SetTitle(LocalizedStringFormatter.Format("{0}?", LocalizationHelper.GetString("Retry")), needLocalize: false);
        return base.RefreshPopup();
    }

    [Template(nameof(PlayRetryPopup))]
    static GameObject Build() => Build<PlayRetryPopup>("", "Retry");
}
