/*
 * Announces a level and its goal on a ribbon, then closes without a click. Build makes the ribbon
 * and the card, and OnWillEnter fills them from the current level of PuzzleCtrl, which must be set
 * before the popup opens.
 */
namespace Orbolo;

/// <summary>Names the level and its goal, and goes by itself.</summary>
public class ReadyRibbonPopup : BasePopupHandler
{
    [Bound] internal TitleHolder title = null!;
    [Bound] internal Label goal = null!;

    public override bool UseBlocker => false;
    public override string? PopupSoundEnter => "banner_slide";
    public override string? PopupSoundLeave => null;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        var level = PuzzleCtrl.Instance.currentLevel;
        title.SetTitle($"Level {level.levelNumber}", needLocalize: false);
        // One butterfly needs its own arm for the singular; 3 gives "Free 3 butterflies!".
        goal.Text = level.butterflyCount switch
        {
            0 => "Pop all bubbles!",
            1 => "Free the butterfly!",
            var count => $"Free {count} butterflies!",
        };
        // Closes by name and not by position, so that a popup opened during the 0.87 wait isn't
        // the one that goes.
        Tween.Sequence().LinkTo(this).Wait(0.87f).OnComplete(() => Scene.CloseByNamePopup(nameof(ReadyRibbonPopup)));
        return ZelqResult.Success;
    }

    [Template(nameof(ReadyRibbonPopup))]
    static GameObject Build() => PopupFrame.BuildBare<ReadyRibbonPopup>((popup, root) =>
    {
        var banner = root.Rect("Banner", 560, 200).At(0, -60);
        PopupFrame.ComeAndGo(popup, banner);
        var card = banner.Card(440, 92).At(0, -62);
        popup.goal = card.Label("", TextLook.Heading).At(0, -10);
        popup.title = banner.Ribbon("", width: 420).At(0, 20);
    });
}
