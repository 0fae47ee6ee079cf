/*
 * Checks the rules of the bubble grid on small boards written as text. TestLevel.Of builds the
 * board, cells are read back as level[x, y], and Ball supplies a loose bubble to put into one.
 * Calls go straight to the grid without playing a shot; where an effect needs time, Frame lets it
 * run. A call that reports a failure on purpose is followed by ExpectFailure.
 */
namespace Orbolo.Tests;

public class GridTests : BoardTest
{
    /// <summary>
    /// Takes a bubble from the pool and dresses it as a shot. Its place is (-1, -1) because it is
    /// in no cell until Set is called.
    /// </summary>
    static BubbleHandler Ball(TestLevel level, BubbleType type, int color = 0)
    {
        var ball = BubblePoolManager.Instance.GetItem(level.Grid.transform)!;
        ball.SetData(new((int)type, -1, -1, color), BubbleState.Stay, isSuper: false, isShooter: true);
        return ball;
    }

    [Fact]
    public void A_grid_grows_below_its_last_line_and_keeps_what_it_has()
    {
        using var level = TestLevel.Of("R G B");
        var ball = Ball(level, BubbleType.Normal, 3);
        level.Grid.Set((4, 110), ball, isMoveShooter: false);
        Assert.Same(ball, level[4, 110]);
        Assert.Equal(4, level.Grid.GetRemainCount());
        Assert.Equal(110, level.Grid.GetHighY());
        // A column beyond the width reads as empty and reports nothing.
        Assert.Null(level[11, 0]);

        // The ball still stands at (4, 110). Setting it elsewhere reports the stale reference and
        // leaves the old cell empty.
        level.Grid.Set((4, 2), ball, isMoveShooter: false);
        ExpectFailure("Stale reference");
        Assert.Null(level[4, 110]);
    }

    /// <summary>
    /// Four cells give six pairs. Fewer cells than asked for give no choice at all, not a shorter
    /// one.
    /// </summary>
    [Theory]
    [InlineData("abcd", 2, "ab ac ad bc bd cd")]
    [InlineData("abc", 3, "abc")]
    [InlineData("ab", 3, "")]
    public void Choices_of_cells_come_once_each_and_in_order(string cells, int count, string expected) =>
        Assert.Equal(
            expected, string.Join(' ', BubbleGrid.GetAllCombinations(cells.ToCharArray(), count).Select(choice => string.Concat(choice))));

    [Fact]
    public void Leaves_share_one_effect_and_splashes_go_back_after_two_seconds()
    {
        using var level = TestLevel.Of("R G B");
        LeafEffectManager.PlayEffect(Vector3.Zero, "LeafEffect");
        LeafEffectManager.PlayEffect(Vector3.One, "LeafEffect");
        // The count covers the whole scene after two calls, so a second effect made for the second
        // call would raise it.
        Assert.Equal(26, SceneTree.FindComponent<LeafEffectManager>()!.GetInChildren<Particles>()!.Count);

        var paint = PoolWrapper.GetItem<PaintMatchEffectHandler>("PaintMatchEffect", level.Grid.transform).Data;
        Assert.False(level[0, 0]!.AnimationColorSplash().HasError());
        var splash = SceneTree.FindComponent<CommonEffectHandler>()!;
        // Two seconds lie between the two checks: after 110 frames both effects still show, after
        // 130 both are gone.
        Frame(110);
        Assert.True(paint.gameObject.ActiveInHierarchy && splash.gameObject.ActiveInHierarchy);
        Frame(20);
        Assert.False(paint.gameObject.ActiveInHierarchy || splash.gameObject.ActiveInHierarchy);
    }

    [Fact]
    public void Emptying_a_cell_leaves_the_bubble_to_the_caller()
    {
        using var level = TestLevel.Of("R G+lv la");
        var leaves = level.Grid.GetCover(1, 0)!;
        Assert.Equal(BubbleHandler.CoverPosZ, leaves.transform.LocalPosition.Z);
        Assert.False(level.Grid.DestroyCover(1, 0).HasError());
        Assert.False(level.Grid.Destroy(2, 0).HasError());
        // Emptying a cell that is already empty is an error in the result, whereas a cell outside
        // the grid, further down, is also reported as a failure.
        Assert.True(level.Grid.Destroy(2, 0).HasError());
        // The lava is off the grid's separate list too, not only out of its cell.
        Assert.Empty(level.Grid.GetLavaBubbles());
        Assert.Equal("R G . . . . . . . . .", level.ToString());
        // The removed cover is still active; whoever took it out has to put it away.
        Assert.True(leaves.gameObject.ActiveSelf);
        level.Grid.Destroy(0, 200);
        ExpectFailure("BubbleGrid.Destroy::invalid param/0/200");
    }

    [Theory]
    [InlineData(BubbleType.Normal, true)]
    [InlineData(BubbleType.Rainbow, false)]
    public void A_ghost_comes_back_when_the_shot_in_its_cell_has_gone(BubbleType shot, bool comesBack)
    {
        using var level = TestLevel.Of("gdR G");
        var ghost = level[0, 0];
        // The shot takes the ghost's own cell. After it is destroyed, SetRemainGhost puts the very
        // same ghost back, but not when the shot was a rainbow.
        level.Grid.Set((0, 0), Ball(level, shot), isMoveShooter: true);
        level.Grid.Destroy(0, 0);
        level.Grid.SetRemainGhost();
        Assert.Equal(comesBack ? ghost : null, level[0, 0]);
    }

    [Fact]
    public void A_shot_pops_the_fog_beside_its_way()
    {
        using var level = TestLevel.Of("""
            R .  .  .  R
             .  fo .  fo+sc
            . .  .  .
            """);
        Vector3 World(float x, float y) => level.Grid.transform.ToWorld(new(x, y, 0));
        // The way goes up beside the fog at (1, 1) and ends on the covered fog at (3, 1). Only the
        // first is collected, so a cover keeps fog out.
        List<Vector3> path = [World(-3.9f, -3), World(-3.9f, -0.9f), World(-3.9f, 0), World(-1.5f, -0.866f)];
        level.Grid.AddFoggyBubbles(path);
        Assert.Equal([level[1, 1]!], level.Grid.foggyBubbles);
        level.Grid.TryDestroyFoggyBubbles(path[0], path[2], 35);
        // The fog pops some frames after the call, which is what the second half relies on.
        Frame(30);
        Assert.Null(level[1, 1]);
        Assert.NotNull(level[3, 1]);

        Retry();
        level.Grid.AddFoggyBubbles(path);
        level.Grid.TryDestroyFoggyBubbles(path[0], path[2], 35);
        // Loads the level again while the pop is still pending. It must not reach the fog that now
        // stands in the same cell.
        Retry();
        Frame(30);
        Assert.NotNull(level[1, 1]); // the fog of the new board

        void Retry() => level.Puzzle.LoadLevel(level.Puzzle.currentLevel, false, false, GameMode.Normal, true, true, 1);
    }

    [Fact]
    public void A_shot_touches_what_comes_nearer_than_a_little_more_than_half_a_cell()
    {
        using var level = TestLevel.Of("""
            R .  gdR fo
             . . .
            """);
        bool Touches(float x) =>
            level.Grid.IsCollidingBubble(level.Grid.transform.ToWorld(new(x, -0.3f, 0)), level.Grid.transform.ToWorld(new(x, 0.2f, 0)));
        level.Grid.ResetLightningPoint();
        Assert.False(Touches(-4.4f));
        Assert.False(Touches(-3)); // a sleeping ghost
        Assert.False(Touches(-2)); // fog
        // Misses leave the point at (-1, -1); a touch sets it to the cell that was hit.
        Assert.Equal(new Cell(-1, -1), level.Grid.lightningPoint);
        Assert.True(Touches(-4.42f));
        Assert.Equal(new Cell(0, 0), level.Grid.lightningPoint);
    }

    [Fact]
    public void Colours_come_from_the_lowest_lines_that_have_any()
    {
        var metal = string.Join('\n', Enumerable.Repeat("me", 11));
        using var level = TestLevel.Of($"V\n{metal}\nR GB\n ja+lvS bf".Replace("ja+lvS", "jaS"));
        // The lowest lines give R, both colours of GB and S. V, far above the metal, is not among
        // these first four.
        Assert.Equal([0, 1, 2, 5], level.Grid.GetRemainColor(1).Take(4));
        using var upper = TestLevel.Of("V\n" + metal);
        // With nothing but metal below, the search goes up to the top line and finds V.
        Assert.Equal([7], upper.Grid.GetRemainColor(3));
    }

    /// <summary>
    /// P is colour 4: it is left out while locked, and counts once a free P stands beside it. If
    /// all coloured bubbles are locked, as in the last board, their colours are used after all.
    /// </summary>
    [Theory]
    [InlineData("R G P+lo", "0 1")]
    [InlineData("R G P P+lt", "0 1 4")]
    [InlineData("P+lo S+lt me", "4 5")]
    public void Colours_under_locks_don_t_count_while_others_are_free(string board, string colors)
    {
        using var level = TestLevel.Of(board);
        Assert.Equal(colors, string.Join(' ', level.Grid.GetColorsForKeyLockLevel(9)));
    }

    [Fact]
    public void An_orb_strikes_the_colour_that_is_most_frequent()
    {
        using var level = TestLevel.Of("R G GB R+lv V V+sc V+lv or");
        // With -1 the grid chooses the colour itself. GB counts as green, which makes two. V
        // stands there three times, but twice under a cover, and doesn't win.
        var struck = level.Grid.GetRemainBubblesWithColor(-1, out var color);
        Assert.Equal((int)BubbleColor.Green, color);
        Assert.Equal([level[1, 0]!, level[2, 0]!], struck);
    }

    [Fact]
    public void Boosters_replace_obstacles_first_and_arrive_with_wings()
    {
        using var level = TestLevel.Of("""
            R G me B
             G G+lv R+lo wo
            """);
        level.Grid.SetCurHighY(null);
        var (bottom, middle) = level.Grid.GetCanReadyBoosterBubbles();
        // The wood at (3, 1) and the metal at (2, 0) come first in their lists, ahead of bubbles
        // further left. The bubble under the lock is not offered, the one under leaves is.
        Assert.Equal([level[3, 1]!, level[0, 1]!, level[1, 1]!], bottom);
        Assert.Equal([level[2, 0]!, level[0, 0]!, level[1, 0]!, level[3, 0]!], middle);

        level.Grid.SetReadyBoosterBubble(Ball(level, BubbleType.MagicBomb), level[1, 1]!);
        Assert.Equal((int)BubbleType.MagicBomb, level[1, 1]!.bubbleInfo.t);
        // The wings take the place of the leaves that covered this cell.
        Assert.Equal((int)BubbleType.Wing, level.Grid.GetCover(1, 1)!.bubbleInfo.t);
    }

    [Fact]
    public void Winged_boosters_land_apart_and_near_a_bubble_that_counts()
    {
        using var level = TestLevel.Of("""
            me me me me me me me me me me me
             me me me me me me me me me me
            me me me me me me me me me me R
            """);
        level.Grid.SetCurHighY(null);
        var area = level.Grid.GetReadyBoosterArea(2);
        Assert.Equal(2, area.Count);
        // The distance is the difference in x plus the difference in y.
        Assert.True(Math.Abs(area[0].X - area[1].X) + Math.Abs(area[0].Y - area[1].Y) >= 4);
        // The red bubble at (10, 2) is the only one that isn't metal; at least one landing place
        // has to be within three steps of it.
        Assert.Contains(area, cell => Coordinate.GetNeighborsByCount(cell, 3).Contains((10, 2)));
        Assert.All(area, cell => Assert.Null(level.Grid.Get(cell)));
        Assert.Equal(10, level.Grid.GetReadyBoosterArea(10).Count);
        Assert.Empty(level.Grid.GetReadyBoosterArea(11)); // the next line has one cell fewer
        Assert.All(level.Grid.GetReachableEdgePoints(false), cell => Assert.Equal(3, cell.Y));
    }

    [Fact]
    public void The_solver_sees_what_would_fall_without_touching_the_board()
    {
        using var level = TestLevel.Of("""
            R G
             B .
            . .  cl
             . . Y
            """);
        // The blue bubble hangs on exactly the two cells that are taken away here.
        Assert.Equal([(0, 1)], level.Grid.GetDropBubblePointsForSolver((5, 5), [(0, 0), (1, 0)]));
        // The bubble at (2, 2) has nothing above it, yet it is listed only when its neighbour at
        // (2, 3) goes.
        Assert.Equal([(2, 2)], level.Grid.GetDropBubblePointsForSolver((5, 5), [(2, 3)]));
        // Each bubble keeps its state, so the search may not mark bubbles as falling while it
        // looks.
        Assert.All(level.Bubbles, bubble => Assert.Equal(BubbleState.Stay, bubble.state));
    }
}
