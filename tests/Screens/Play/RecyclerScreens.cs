/*
 * Shows the bubble recycler at several fill levels and in motion, six on one stage and one on the
 * real play page. Machine builds each of the six on a stage with its own state, and tweens start
 * the two animations so that they are under way when the picture is taken at 1.5 seconds.
 */
namespace Orbolo.Screens;

/// <summary>The machine beside the launcher.</summary>
static class RecyclerScreens
{
    /// <summary>Empty, charging, full; taking a bubble, full in this moment, and at rest while a shot flies.</summary>
    [Screen("recycler", Seconds = 1.5f)]
    internal static void All()
    {
        Puzzle.Begin().HalfHeight = 5.6f;
        BubbleRecyclerView.RegisterMaterials();
        Machine(-2, 4, 0);
        Machine(0, 4, 1400);
        Machine(2, 4, 3000);

        var taking = Machine(-2, 0, 1000);
        var bubble = Puzzle.Bubble(BubbleType.Normal, (int)BubbleColor.Blue, new(-2, -2, 0));
        // Starts .36 seconds before the picture, which catches the bubble on its way in.
        Tween.Call(1.14f, () => taking.PlayInsert(bubble, 2, becameFull: false, onDone: null));

        var bearing = Machine(0, 0, 2000);
        // Begins early, so the charge from 2000 to 3000 has run for 1.4 seconds by the picture.
        Tween.Call(0.1f, () => bearing.PlayGaugeCharge(2000, 3000, becameFull: true, onDone: null));

        // A shot flies.
        Machine(2, 0, 2000).puzzle!.shooterState = ShooterState.Move;
    }

    /// <summary>In its place on the page.</summary>
    [Screen("play-recycler", Seconds = 4)]
    internal static void OnPage() => PlayScreens.Begin(17, static page =>
    {
        var puzzle = page.puzzleCtrl;
        // The units are restored after the view is created, so the last call is needed for the
        // view to show 3000.
        puzzle.IsRecyclerActive = true;
        puzzle.RecyclerView = BubbleRecyclerView.Create(puzzle, puzzle.currentPosition);
        puzzle.RecyclerState.Restore(3000);
        puzzle.RefreshRecyclerView();
    });

    static BubbleRecyclerView Machine(float x, float y, int units)
    {
        var stage = Puzzle.Stage();
        stage.RecyclerState.Restore(units);
        var anchor = new GameObject("Launcher", stage.transform).transform;
        // The view stands at an offset from its launcher, so the anchor is moved back by it and
        // the machine itself lands on x and y. With an offset of (1, 0), a machine at (2, 4) has
        // its anchor at (1, 4).
        anchor.LocalPosition = new Vector3(x, y, 0) - new Vector3(BubbleRecyclerVfxTuning.Instance.offsetFromShooter, 0);
        var machine = BubbleRecyclerView.Create(stage, anchor)!;
        machine.Refresh(stage.RecyclerState);
        return machine;
    }
}
