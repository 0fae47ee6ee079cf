/*
 * Puts together the board's objects and stores them in PuzzleCtrl, and the two walls in the page.
 * Build makes the controller first, since the launcher and its nest are stored in it, and the
 * board pivot before everything that hangs on it. Grid, guide dots and launcher share that pivot,
 * so they move together. PlayPage keeps the returned controller in the page, where the bars built
 * later find it.
 */
namespace Orbolo;

/// <summary>The board, the launcher below it, and what belongs to both.</summary>
static class PlayBoard
{
    const int GuideDots = 60, MostSparks = 9;

    /// <summary>From the launcher board down to its slots; the deck has a socket at each.</summary>
    static readonly Vector3 current = new(0, -0.215f, PlayPage.LauncherDepth),
        next = new(0, -1.668f, PlayPage.LauncherDepth), third = new(-1.3f, -1.668f, PlayPage.LauncherDepth);

    internal static PuzzleCtrl Build(PlaySceneHandler page)
    {
        var puzzle = new GameObject("Puzzle", page.transform).Add<PuzzleCtrl>();
        var root = puzzle.transform;
        puzzle.boardPivot = root.Group("BoardPivot", 0, 6.8f);
        puzzle.grid = puzzle.boardPivot.Group("Grid").Add<BubbleGrid>();
        puzzle.grid.Add<BoardShaker>();
        puzzle.dropPosition = root.Group("DropPosition", 0, -7.8f);
        puzzle.dropBubbleContainer = root.Group("DropBubbles");
        puzzle.effectContainer = root.Group("Effects");
        puzzle.colorPriorityCalculator = puzzle.Add<ColorGroupPriorityCalculator>();
        page.leftWall = root.Group("LeftWall", -5.5f);
        page.rightWall = root.Group("RightWall", 5.5f);
        // The dots are made up front with their views disabled, so a dot shows only once it is
        // enabled.
        puzzle.directions = [.. Enumerable.Range(0, GuideDots).Select(_ => GuideDot(puzzle.boardPivot))];
        BuildLauncher(puzzle);
        return puzzle;
    }

    static SpriteView GuideDot(Transform parent)
    {
        var dot = parent.Picture("obj_guideline", name: "GuideDot");
        dot.Enabled = false;
        return dot;
    }

    static void BuildLauncher(PuzzleCtrl puzzle)
    {
        // The pivot's 6.8 and this -12.21 give -5.41 in the puzzle; the second slot, 1.668 lower,
        // is at -7.078.
        var launcher = puzzle.boardPivot.Group("Launcher", 0, -12.21f);
        puzzle.shooterBoard = launcher.gameObject;
        launcher.gameObject.Layer = "_PlayTouchArea";
        launcher.With<HitBox>(area =>
        {
            // Who drags back below the bubble doesn't shoot.
            area.Size = new(40, 15.84f);
            // With the offset as its centre the area spans -1.04 to 14.8: its lower edge is under
            // the current slot at -0.215, but above the waiting slots at -1.668.
            area.Offset = new(0, 6.88f);
        });
        puzzle.shooterContainer = launcher.Group("Slots");
        puzzle.currentPosition = Slot("Current", current);
        puzzle.nextPosition = Slot("Next", next);
        puzzle.thirdPosition = Slot("Third", third);

        puzzle.nestParticles = BuildNest(launcher);

        // Sets the place as a whole so that the launcher's depth comes with it.
        Transform Slot(string name, Vector3 place)
        {
            var slot = puzzle.shooterContainer.Group(name);
            slot.LocalPosition = place;
            return slot;
        }
    }

    /// <summary>Where freed butterflies leave their sparks.</summary>
    static ButterFlyNestParticles BuildNest(Transform launcher)
    {
        var nest = launcher.Group("Nest", 2.75f, -0.75f);
        // Brings the nest to the depth of the slots; otherwise the bars would lie over it.
        nest.LocalPosition = nest.LocalPosition with { Z = PlayPage.LauncherDepth };
        nest.Picture("icon_nest", y: -0.35f, scale: 1.5f);
        var sparks = nest.Group("Sparks", 0, 0.15f).Add<ButterFlyNestParticles>();
        sparks.circleRadius = 0.5f;
        sparks.dots = [.. Enumerable.Range(0, MostSparks).Select(_ => sparks.transform.Picture("colorspark", name: "Spark").gameObject)];
        return sparks;
    }
}
