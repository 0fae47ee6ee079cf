/*
 * Points out the booster cells of the popup below and lets the player tap one of them, or tap
 * elsewhere to go on. OnWillEnter makes itself the listener of the cells' buttons and places the
 * mask over them. A tap on a cell comes back through OnClickTutorialButton, which passes it to the
 * cell. Escape, an outside tap and a cell tap meet in OnClickClose, which does nothing until half
 * a second after entry and then gives the buttons back.
 */
namespace Orbolo;

/// <summary>Introduces a booster on the level that unlocks it. The cells stand above its curtain and work as always.</summary>
public class ReadyBoosterTutorialPopup : BasePopupHandler, ITutorialButtonClickListener
{
    /// <param name="maskPos">The middle of the cells, in the world.</param>
    public sealed record Param(ReadyBooster[] boosters, Vector3 maskPos, ReadyBooster.BoosterType boosterType);

    [Bound] internal Transform maskRoot = null!;
    [Bound] internal SpriteView maskSprite = null!;
    [Bound] internal Label descriptionText = null!;

    ReadyBooster[] boosters = [];
    bool isCloseable;

    public override float CurtainAlpha => 0;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        var (cells, place, type) = (Param)param!;
        boosters = cells;
        foreach (var (index, cell) in boosters.Index())
        {
            // The index given here comes back in OnClickTutorialButton and picks the cell there,
            // so it has to match the place in boosters.
            cell.btn.SetListener(this, angle: 0, index, needToShowHand: false);
            cell.btn.HideTutorialIndicator();
        }
        // One below this popup's canvas, which keeps the curtain behind the lesson's text.
        maskSprite.Order = Canvas!.Order - 1;
        descriptionText.Write("Start this level with {0}!", LocalizationHelper.GetString(ReadyBooster.GetText(type)!)!);
        maskRoot.Position = place with { Z = 0 };
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        // A tap that was meant for the popup below doesn't close it.
        Tween.Call(.5f, () => isCloseable = true).LinkTo(this);
        return base.OnDidEnter(param);
    }

    public override void OnClickEscape() => OnClickClose();
    public override void OnClickOutside() => OnClickClose();

    public override void OnClickClose()
    {
        if (!isCloseable)
            return;
        // Lowered first, so a second call during the closing neither removes listeners nor closes
        // again.
        isCloseable = false;
        foreach (var cell in boosters)
            cell.btn.RemoveListener();
        Scene.CloseByNamePopup(nameof(ReadyBoosterTutorialPopup));
    }

    public void OnClickTutorialButton(int index)
    {
        if (!Validator.Validate(index < boosters.Length, "ReadyBoosterTutorialPopup.OnClickTutorialButton :: index out of range"))
            return;
        // Raises the cell's own click, so it selects or unselects as usual. In the first half
        // second this works while the popup stays open.
        boosters[index].btn.Clicked.Raise();
        OnClickClose();
    }

    [Template(nameof(ReadyBoosterTutorialPopup))]
    static GameObject Build() => PopupFrame.BuildBare<ReadyBoosterTutorialPopup>((popup, root) =>
    {
        popup.maskSprite = popup.FadingCurtain();
        popup.maskRoot = root.Rect("Mask", 0, 0);
        popup.maskRoot.Halo(760, Tint.Hex(0xFFF3B8, .5f));
        var box = popup.maskRoot.Panel(560, 150).At(0, 206);
        box.IsRaycastTarget = false;
        popup.descriptionText = box.Label("", TextLook.Heading, 490, lines: 2).At(0, 4);
        popup.maskRoot.Label("Tap to continue", new(32, Pal.White, Outline: Tone.Blue), 500).At(0, -370);
    });
}
