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
        var usual = LauncherAboveDeck(720, 1280);
        Assert.Equal(usual, LauncherAboveDeck(width, height), 0.02f);

        Span<Vector3> corners = stackalloc Vector3[4];
        Page.overlayHandler.btnPause.gameObject.rect.GetWorldCorners(corners);
        Assert.InRange(CameraController.MainCamera!.WorldToScreen(corners[1]).Y, height * 0.9f, height + 1);
    }

    /// <summary>In cells of the board.</summary>
    float LauncherAboveDeck(int width, int height)
    {
        Screen.Resize(width, height);
        Frame(2);
        return (Puzzle.shooterBoard.transform.Position.Y - Page.overlayHandler.bottomRoot.Position.Y) / Puzzle.transform.WorldScale.X;
    }
}
