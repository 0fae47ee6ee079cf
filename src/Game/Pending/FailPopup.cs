/*
 * Asks after a lost level whether to try again or stop, and closes with the answer under the key
 * failResult. Build ties the button to Retry; OnClickClose stands for stopping. If moves are left
 * on entry, the popup answers RETRY by itself.
 */
namespace Orbolo;

public enum FAILPOPUP_RESULT { RETRY = 0, STOP = 1 }

/// <summary>After a lost level: once more, or back.</summary>
public class FailPopupHandler : PassingPopupHandler
{
    public sealed record Param(Data.Level level, GameMode gameMode, bool needToShowLoseAnimation);

    [Bound] internal TitleHolder title = null!;

    /// <summary>
    /// A tap outside carries no answer, so the player has to use a button.
    /// </summary>
    public override bool HandleClickOutside => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        // Set before the base call, so that the base class already finds the right value.
        IsPassing = PuzzleCtrl.Instance.remainCount > 0; // who asks for another try with moves left has said what he wants
        base.OnWillEnter(param);
        if (IsPassing)
            Retry();
        // Reached when passing too, so param has to be a Param with a level in either case.
        return title.SetTitle($"Level {((Param)param!).level.levelNumber}", needLocalize: false);
    }

    public override void OnClickClose() => Close(FAILPOPUP_RESULT.STOP);

    internal void Retry() => Close(FAILPOPUP_RESULT.RETRY);

    static ZelqResult Close(FAILPOPUP_RESULT result)
    {
        Scene.CloseImmediate(new Dictionary<string, object> { ["failResult"] = result });
        return ZelqResult.Success;
    }

    [Template("FailPopup")]
    static GameObject Build() => PopupFrame.Build<FailPopupHandler>("", new(600, 520), (popup, body) =>
    {
        popup.title = body.FrameTitle();
        body.Icon("icon_broken_heart", 130).At(0, 110);
        body.Label("Not quite yet!", TextLook.Heading).At(0, 8);
        body.Label("The next try will be the one.", TextLook.Body).At(0, -40);
        body.MainButton("Try again").At(0, -148).OnClick(popup.Retry);
    });
}
