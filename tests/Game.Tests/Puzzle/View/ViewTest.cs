/*
 * Gives the view tests a board with nothing on it and the helpers to fill it, start animations and
 * let time pass. The constructor creates the stage and disables it, so that only the routines a
 * test starts change the bubbles. Bubble places a view, Run or Pop starts its animation, Seconds
 * moves the frames on, and Return notes what the animation gives back.
 */
namespace Orbolo.Tests;

/// <summary>Bubbles on an empty board, without the rules.</summary>
public abstract class ViewTest : GameTest
{
    private protected readonly PuzzleCtrl Stage;
    private protected readonly List<(BubbleHandler Bubble, int Score)> Returned = [];

    protected ViewTest()
    {
        Stage = TestBoard.Create();
        Stage.Enabled = false;
        Stage.grid.Init();
    }

    /// <summary>
    /// Without coordinates the bubble goes to (5, 5), so a second one that must stand beside the
    /// first needs its own cell.
    /// </summary>
    private protected BubbleHandler Bubble(BubbleType type, int color = 0, int x = 5, int y = 5)
    {
        var bubble = BubblePoolManager.Instance.GetItem(Stage.grid.transform)!;
        bubble.SetData(new((int)type, x, y, color), BubbleState.Stay, isSuper: false, isShooter: false);
        Stage.grid.Set((x, y), bubble, isMoveShooter: false);
        return bubble;
    }

    /// <summary>
    /// Only notes the call: the view isn't given back to the pool, so tests can still look at it
    /// afterwards.
    /// </summary>
    private protected ZelqResult Return(BubbleHandler bubble, int score)
    {
        Returned.Add((bubble, score));
        return ZelqResult.Success;
    }

    private protected Routine Run(System.Collections.IEnumerator routine) => Stage.StartRoutine(routine);

    private protected Routine Pop(BubbleHandler bubble, BubbleType by = BubbleType.Normal, int color = 0, float offset = 0) =>
        Run(bubble.CoAnimationMatch(new(
            by, SoundIndex: 1, IsScore: true, color, Intensity: 1, Stage.effectContainer, (view, score, _) =>
                Return(view, score), offset, IsHitBeam: false, IsColorSplash: false, ShakeBoard: null)));

    /// <summary>
    /// Counts 60 frames to the second and rounds to whole ones: 0.18 becomes 11 frames and 0.07
    /// becomes 4.
    /// </summary>
    private protected void Seconds(float seconds) => Frame((int)MathF.Round(seconds * 60));

    /// <summary>Objects of this template that show.</summary>
    private protected int Shown(string template) => Stage.AllInChildren<Transform>().Count(part => part.Name == template);
}
