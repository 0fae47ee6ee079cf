/*
 * Builds the objects of the booth and fills the bound fields that the other half of the class
 * works with. The booth is returned switched off, as are the balloon and dart templates inside it,
 * which SetupGrid and NewDart copy.
 */
namespace Orbolo.CarnivalMidway;

public partial class CarnivalMidwayMinigamePopup
{
    /// <summary>It covers the page but for the title, the timer and the close button.</summary>
    internal static CarnivalMidwayMinigamePopup Build(EventPage page)
    {
        var booth = page.Root.Rect("Booth").Fill().Add<CarnivalMidwayMinigamePopup>();
        // Taking the head's own index pushes the head one place further, so the booth comes just
        // before it.
        booth.transform.SiblingIndex = page.Head.SiblingIndex;
        booth.Add<CanvasGroup>();
        page.Scene.gameObject.Copy(booth.transform).Get<Image>()!.Sprite = Sprites.Get("fair_booth");
        page.Foreground("fair_counter").transform.SetParent(booth.transform, false);

        var board = booth.Picture("fair_board").FromTop(0, 668);
        booth.balloonGridGroup = board.Rect("Balloons", 560, 590).Add<GridLayout>();
        booth.balloonGridGroup.CellSize = new(138, 146);
        // The number of rows is set later by SetupGrid, since it depends on the stage.
        booth.balloonGridGroup.Limit = GridLimit.Rows;
        booth.balloonGridGroup.Align = ChildAlign.Middle;
        booth.dartGroup = board.Rect("Darts").Fill();
        // The alpha of .3 is also the end value of the fade in EndGameAsync; change both together.
        booth.balloonGridDimd = board.Picture("fair_board").Tinted(Pal.Ink with { A = .3f }).Off().gameObject;
        booth.balloonTemplate = CarnivalMidwayBalloon.Build(booth).Off();
        booth.dartTemplate = CarnivalMidwayDart.Build(booth).Off();

        booth.missionGroupRect = booth.Box("fair_plate", 280, 100).FromTop(0, 266).Rect;
        booth.newMissionTargetObj = booth.missionGroupRect.Icon("img_coin_l", 68).At(-76, 2).Rect;
        booth.coinAmountText = booth.missionGroupRect.Words("", 56, KeyColour.Honey, 140).At(36, 2);

        var darts = booth.Box("fair_plate", 320, 100).At(0, 104, ChildAlign.LowerCentre);
        booth.tutorialTargetDartObj = darts.gameObject;
        darts.Icon("fair_dart", 92).Pivot(.5f, .5f).At(-102, 2).transform.LocalAngles = new(0, 0, -142);
        booth.dartCounterText = darts.Words("", 50, KeyColour.Coral, 190).At(38, 2);

        // The first place serves the lesson about the balloon, the second the two lessons that
        // follow it.
        booth.tutorialMsgTr = [booth.Rect("High message", 0, 0).FromTop(0, 420), booth.Rect("Middle message", 0, 0).FromTop(0, 668)];
        booth.flightRoot = booth.Rect("Flights").Fill();
        return booth.Off();
    }
}
