/*
 * Covers how sparks that butterflies bring to the nest are handed to the two balls in the
 * launcher. The puzzle keeps a count of waiting sparks, picks a slot for each one, marks that
 * ball, and then flies a dot to it. The tests drive these steps through the nest callback, by
 * calling them singly, or through a whole turn, and read the result as launcher text and remaining
 * counters. Tests that need the nest's own animation call BuildNest after Start.
 */
namespace Orbolo.Tests;

/// <summary>Butterflies' sparks in the launcher.</summary>
public class SparkTests : PuzzleTest
{
    /// <summary>
    /// The current ball comes first and the next one second. Both slots must be filled, because a
    /// null slot would throw here.
    /// </summary>
    static string Launcher(TestLevel level) =>
        string.Join(' ', new[] { level.Puzzle.shooter, level.Puzzle.nextShooter }.Select(slot => BubbleTokens.Write(slot!.bubbleInfo)));

    /// <summary>
    /// A ball goes up from xa to xc in three sparks, and the current ball fills first. The fourth
    /// spark therefore marks the next ball, and after six both are full: the seventh changes
    /// neither, yet the count still returns to 0.
    /// </summary>
    [Theory]
    [InlineData(1, "xaR G")]
    [InlineData(3, "xcR G")]
    [InlineData(4, "xcR xaG")]
    [InlineData(7, "xcR xcG")]
    public void Each_butterfly_at_the_nest_adds_a_spark_until_both_balls_are_full(int butterflies, string launcher)
    {
        using var level = TestLevel.Of("R G bf", "RG");
        Start(level);
        for (var i = 0; i < butterflies; i++)
            level.Puzzle.OnNestAnimationComplete();
        Assert.Equal((launcher, 0), (Launcher(level), level.Puzzle.butterflySparkCount));
    }

    [Fact]
    public void Sparks_on_their_way_count_for_the_next_ones_and_are_lost_when_their_ball_leaves()
    {
        using var level = TestLevel.Of("R G bf", "RG");
        Start(level);
        var puzzle = level.Puzzle;
        var arrived = 0;
        puzzle.onSparkDotArrivedAtSlot += _ => arrived++;
        // Both counters are set by hand, as if four sparks had already left the nest, so that the
        // slot search can be called once per spark.
        puzzle.butterflySparkCount = puzzle._activeSparkDotCount = 4;
        for (var i = 0; i < 4; i++)
        {
            var (slot, finalLevel, applyChange) = puzzle.FindSlotForSingleSpark();
            Assert.True(applyChange);
            // The mark is written before the dot flies, so the next search already sees it. Four
            // rounds reach xcR xaG without a single frame run.
            puzzle.ApplySparkDataToSlot(slot!, finalLevel);
            puzzle.StartRoutine(puzzle.CoAnimateSingleDot(new GameObject("dot"), slot!, applyChange, puzzle._csbDispatchToken));
        }
        Assert.Equal("xcR xaG", Launcher(level));

        var next = puzzle.nextShooter;
        puzzle.nextShooter = null;
        Frame(60);
        // Three dots reach the current ball. The fourth loses its target and raises no arrival,
        // but it must still be taken off both counters and out of the slot tables.
        Assert.Equal((3, 0, 0), (arrived, puzzle.butterflySparkCount, puzzle._activeSparkDotCount));
        Assert.Empty(puzzle._inFlightSlotCounts);
        Assert.Empty(puzzle._pendingDotsBySlot);
        puzzle.nextShooter = next;
    }

    /// <summary>
    /// The launcher has two balls. One item leaves a plain ball that can still take sparks, so 1 or
    /// 3 stay in the count; two items leave none, and the count drops to 0.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(3, 1, 3)]
    [InlineData(1, 2, 0)]
    public void Sparks_in_the_nest_outlast_a_continue_that_leaves_a_plain_bubble(int sparks, int items, int left)
    {
        using var level = TestLevel.Of("R G bf", "RG");
        Start(level);
        level.Puzzle.butterflySparkCount = sparks;
        level.Puzzle.ContinueAddItem(items, "purchase", "continue_1", isSuper: false);
        Assert.Equal(left, level.Puzzle.butterflySparkCount);
    }

    [Fact]
    public void An_item_ball_takes_no_spark()
    {
        using var level = TestLevel.Of("R G bf", "RG");
        Start(level);
        level.Puzzle.shooter!.bubbleInfo.Kind = BubbleType.Fire;
        Assert.Same(level.Puzzle.nextShooter, level.Puzzle.FindSlotForSingleSpark().Slot);
    }

    [Fact]
    public void A_spark_that_only_item_balls_could_take_doesnt_hold_the_player_up()
    {
        using var level = TestLevel.Of("R G bf", "RG");
        Start(level);
        BuildNest(level.Puzzle);
        // Two items fill both slots, so the spark that follows finds no ball to take it. It must
        // still leave the count.
        level.Puzzle.ContinueAddItem(2, "purchase", "continue_3", isSuper: false);
        Settle(level);

        level.Puzzle.OnNestAnimationComplete();
        Settle(level);
        Assert.Equal(0, level.Puzzle.butterflySparkCount);
    }

    [Fact]
    public void A_spark_that_came_without_moves_left_goes_to_the_launcher_when_the_turn_brings_some()
    {
        using var level = TestLevel.Of("R G bf", "RG", moves: 1);
        Start(level);
        BuildNest(level.Puzzle);
        Place(level, new((int)BubbleType.Normal, 0, 0, (int)BubbleColor.Red), (1, 1));
        Assert.Equal(0, level.Puzzle.remainCount);
        level.Puzzle.OnNestAnimationComplete();
        // The shot spent the single move, so the spark arrives at 0 moves. Moves are added before
        // the turn settles, which lets the spark reach the launcher later in the same turn.
        level.Puzzle.remainCount = 2;
        Settle(level);
        Assert.Contains("xa", Launcher(level));
    }

    [Fact]
    public void A_spark_that_comes_just_before_the_turn_ends_counts_once()
    {
        using var level = TestLevel.Of("R G bf", "RG");
        Start(level);
        BuildNest(level.Puzzle);
        level.Puzzle.OnNestAnimationComplete();
        // The flush comes while the spark's own animation is still under way. If both applied it,
        // R would rise beyond xa.
        level.Puzzle.FlushPendingNestDots();
        Settle(level);
        Assert.Equal("xaR G", Launcher(level));
    }

    [Fact]
    public void A_butterfly_on_its_way_stays_in_its_own_try()
    {
        using var level = TestLevel.Of("R G bf", "RG");
        var puzzle = level.Puzzle;
        // Set before missionHandler.Init, which takes the level as its argument.
        puzzle.currentLevel.butterflyCount = 3;
        Start(level);
        BuildNest(puzzle);
        puzzle.missionHandler.Init(puzzle.currentLevel, 0);
        puzzle.OnButterflyCollected(level[2, 0]!);
        Frame(75);
        // The level is loaded again 75 frames into the flight. The 120 frames that follow give an
        // old arrival time to show up, and it must change neither the launcher nor the collected
        // count.
        Assert.True(puzzle.LoadLevel(puzzle.currentLevel, isFreeBooster: false, isTripleSwap: false,
            GameMode.Normal, instant: true, isRetry: true, curRewardMultiplier: 1));
        Start(level);
        Frame(120);
        Assert.Equal(("R G", 0), (Launcher(level), puzzle.missionHandler.CollectedCount));
    }

    static void BuildNest(PuzzleCtrl puzzle)
    {
        var nest = new GameObject("nest").Add<ButterFlyNestParticles>();
        nest.dots = [.. Enumerable.Range(0, 6).Select(_ => new GameObject("dot"))];
        // The nest starts with none of its six dots lit.
        nest.SetActiveCount(0);
        puzzle.nestParticles = nest;
    }
}
