/*
 * Builds the tree of objects that a level is played on and hands its parts to the PuzzleCtrl on
 * the root. Build makes the board and the containers, then AddLauncher and AddGauges add the rest,
 * all by way of Child, which sets a place relative to the parent. The launcher and the aiming
 * guide hang from boardPivot, so that must be set before AddLauncher runs.
 */
namespace Orbolo;

/// <summary>The part of the play page that a level is played on: the controller with its board, launcher and layers.</summary>
static class PlayBoard
{
    /// <summary>The middle of the top line, in the world.</summary>
    static readonly Vector3 top = new(0, 7.03f, 0);

    /// <summary>From the middle of the top line down to the launcher.</summary>
    const float LauncherLines = 14.1f;
    const int GuideDots = 60;

    [Template("PlayBoard")]
    internal static GameObject Build()
    {
        var root = new GameObject("PlayBoard");
        var puzzle = root.Add<PuzzleCtrl>();
        puzzle.boardPivot = Child(root.transform, "BoardPivot", top);
        puzzle.grid = Child(puzzle.boardPivot, "Grid").Add<BubbleGrid>();
        puzzle.grid.Add<BoardShaker>();
        puzzle.dropBubbleContainer = Child(root.transform, "DropBubbles");
        puzzle.dropPosition = Child(root.transform, "DropPosition", new(0, -10, 0));
        puzzle.effectContainer = Child(root.transform, "Effects");
        puzzle.colorPriorityCalculator = root.Add<ColorGroupPriorityCalculator>();
        AddLauncher(puzzle);
        AddGauges(puzzle, root.transform);
        return root;
    }

    static void AddLauncher(PuzzleCtrl puzzle)
    {
        // The offset is negative because the launcher lies below the pivot. It is counted in board
        // lines, so it follows Coordinate.sizeY, and as a child of the pivot the launcher moves
        // along with it.
        var board = Child(puzzle.boardPivot, "ShooterBoard", new(0, -LauncherLines * Coordinate.sizeY, 0));
        board.Add<HitBox>().Size = new(11, 16);
        board.gameObject.Layer = "_PlayTouchArea";
        puzzle.shooterBoard = board.gameObject;
        puzzle.shooterContainer = Child(board, "Shooters");
        puzzle.currentPosition = Child(puzzle.shooterContainer, "Current");
        puzzle.nextPosition = Child(puzzle.shooterContainer, "Next", new(0, -1.45f, 0));
        // Both waiting places are 1.45 below the current one, and the third is 1.1 to the left of
        // the next.
        puzzle.thirdPosition = Child(puzzle.shooterContainer, "Third", new(-1.1f, -1.45f, 0));
        puzzle.changeShine = Child(puzzle.shooterContainer, "ChangeShine").Add<ChangeShine>();
        var guide = Child(puzzle.boardPivot, "Guide");
        // The 60 dots start on one spot, the guide's origin; whatever shows the aim has to place
        // them.
        puzzle.directions = [.. Enumerable.Range(0, GuideDots).Select(_ => Child(guide, "Dot").Add<SpriteView>())];
    }

    static void AddGauges(PuzzleCtrl puzzle, Transform parent)
    {
        puzzle.btnCancel = Child(parent, "Cancel").gameObject;
        puzzle.itemForm = Child(parent, "Items").gameObject;
        puzzle.fireComboProgress = Child(parent, "FireGauge").Add<ComboProgress>();
        puzzle.beamComboProgress = Child(parent, "BeamGauge").Add<ComboProgress>();
        puzzle.scoreProgress = Child(parent, "ScoreBar").Add<BubbleProgress>();
        puzzle.scoreText = GameObject.Rect("Score", parent).Add<Label>();
        puzzle.missionHandler = Child(parent, "Mission").Add<MissionHandler>();
    }

    static Transform Child(Transform parent, string name, Vector3 position = default)
    {
        // The position is local, so without one the child sits exactly on its parent.
        var child = new GameObject(name, parent).transform;
        child.LocalPosition = position;
        return child;
    }
}
