/*
 * Resizes the window while a level is open and checks that the parts of the page keep their places
 * relative to each other. Each resize is followed by two frames, so that the layout has caught up
 * before anything is measured.
 */
namespace Orbolo.Tests;

public sealed class PageShapeTests : PlayPageTest
{
    [Theory]
    [InlineData(1280, 960)]
    [InlineData(708, 1260)] // narrower than 9:16 by a hair
    [InlineData(700, 1260)]
    [InlineData(655, 1260)]
    [InlineData(600, 1280)]
    public void Bars_and_launcher_fit_together_in_a_window_of_any_shape(int width, int height)
    {
        Open(TestLevel.Record(". . . . R R . . . . .", "R", 1, moves: 5));
        // Every shape is compared with the gap at 720 by 1280, to within 0.02 of a cell.
        var usual = LauncherAboveDeck(720, 1280);
        Assert.Equal(usual, LauncherAboveDeck(width, height), 0.02f);

        Span<Vector3> corners = stackalloc Vector3[4];
        Page.overlayHandler.btnPause.gameObject.rect.GetWorldCorners(corners);
        // The pause button has to reach into the top tenth of the window, with one pixel allowed
        // beyond the edge.
        Assert.InRange(CameraController.MainCamera!.WorldToScreen(corners[1]).Y, height * 0.9f, height + 1);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void The_coins_of_a_popup_stay_on_the_goal_when_the_window_changes_its_height(bool areShown)
    {
        Open(TestLevel.Record(". . . . R R . . . . .", "R", 1, moves: 5));
        Scene.ShowPopup("ItemStorePopup", "rainbow");
        // A hidden bar has to follow too, or it would turn up in the wrong place when shown.
        var coins = StepTo<ItemStorePopupHandler>().coinBar.Shown(areShown);
        foreach (var height in (int[])[1600, 1000, 1280])
        {
            Screen.Resize(600, height);
            Frame(2);
            Assert.Equal(Puzzle.missionHandler.transform.Position.Y, coins.transform.Position.Y, 0.01f);
        }
    }

    /// <summary>In cells of the board.</summary>
    float LauncherAboveDeck(int width, int height)
    {
        Screen.Resize(width, height);
        Frame(2);
        // Dividing by the board's scale turns the distance into cells, which makes windows of
        // different sizes comparable.
        return (Puzzle.shooterBoard.transform.Position.Y - Page.overlayHandler.bottomRoot.Position.Y) / Puzzle.transform.WorldScale.X;
    }
}
