/*
 * Shows a three-step help popup whose pictures and text fit either the super bomb or the super
 * beam. Build makes the frame with both sets of pictures switched off; OnWillEnter then reads the
 * booster from SuperBoosterManager, turns on the matching set and writes the third step's text.
 */
namespace Orbolo;

/// <summary>Explains the super beam in three steps.</summary>
public class SuperBoosterInfoPopup : SequentialTutorialPopup
{
    [Bound] internal Button btnClose = null!;
    [Bound] internal GameObject[] beamObjects = null!, bombObjects = null!;
    [Bound] internal Label bubbleDescText = null!;

    public override bool UseBlocker => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        btnClose.Clicked.Add(OnClickClose);
        var isBomb = SuperBoosterManager.Instance.SuperBooster == SuperBoosterManager.SuperBoosterType.SuperBomb;
        foreach (var part in isBomb ? bombObjects : beamObjects)
            part.SetActive(true);
        bubbleDescText.Write(isBomb
            ? "Super Bomb will be activted\nuntil first defeat at level."
            : "Super Beam will be activted\nuntil first defeat at level.");
        return ZelqResult.Success;
    }

    public override void OnClickClose() => Scene.CloseImmediate();

    [Template(nameof(SuperBoosterInfoPopup))]
    static GameObject Build() => EventFrame.Help<SuperBoosterInfoPopup>(
        new("Super Beam", KeyColour.Grape, "", "icon_superbeam_l"),
        [new("icon_trophy", "Win 10 new levels to charge it up."),
            new(null, "Every level then begins with its mighty shot!"), new(null, "")],
        (popup, help) =>
        {
            popup.btnClose = help.TakeClose();
            popup.bubbleDescText = help.Steps[2].Text;
            // Steps count from 0, so these are the second and third. The beam and bomb pictures
            // lie on the same spots and start switched off by Shown, so turning on both sets would
            // make them cover one another.
            popup.beamObjects = [Shown(1, "icon_superbeam_l"), Shown(2, "icon_superbeam_l")];
            popup.bombObjects = [Shown(1, "booster_superbomb"), Shown(2, "booster_superbomb")];
            help.Steps[2].Plate.Icon("icon_broken_heart", 84).At(58, -54);

            GameObject Shown(int step, string picture) => help.Steps[step].Plate.Icon(picture, 156).Off().gameObject;
        });
}
