/*
 * Takes a tutorial from the popup's parameter, shows its message in a box at the given height, and
 * keeps it so that OnClickOutside can decide by arrowType whether a tap closes the popup. Build
 * must have set box and message before OnWillEnter fills them.
 */
namespace Orbolo;

/// <summary>Says what a level teaches, until the player taps.</summary>
public class TutorialPopupHandler : BasePopupHandler
{
    [Bound] internal Image box = null!;
    [Bound] internal Label message = null!;
    TutorialInfo.Tutorial? tutorial;

    public override float CurtainAlpha => 0;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // The parameter must be an object array with a Tutorial first; null, an empty array or
        // another type throws.
        tutorial = (TutorialInfo.Tutorial)((object[])param!)[0];
        message.Text = tutorial.message;
        box.transform.Position = box.transform.Position with { Y = tutorial.posY };
        return ZelqResult.Success;
    }

    public override void OnClickOutside()
    {
        // With "recycler" only a tap on the recycler closes the popup, and with "recycler_gift" no
        // tap does; other values, null included, close it.
        if (tutorial?.arrowType == "recycler")
        {
            if (Coordinate.PC.IsRecyclerAtScreenPoint(GamepadInput.PointerPosition))
                Scene.CloseImmediate(true);
        }
        else if (tutorial?.arrowType != "recycler_gift")
            Scene.CloseImmediate();
    }

    [Template("TutorialPopup")]
    static GameObject Build() => PopupFrame.BuildBare<TutorialPopupHandler>((popup, root) =>
    {
        popup.box = root.Panel(560, 150);
        PopupFrame.ComeAndGo(popup, popup.box);
        popup.message = popup.box.Label("", TextLook.Body, 480, lines: 3).At(0, 6);
    });
}
