/*
 * Pins the numbers behind a turn: scores, moves left, booster charges, pop timing and where the
 * board comes to rest. Most tests build a small board, land a red ball in a chosen cell, run
 * enough frames for pops and falls to finish, and compare totals on the puzzle. Two of them skip
 * the flight and call Match or ApplyTurnEffects directly, so they first set up the shooter fields
 * that a real shot would have filled.
 */
namespace Orbolo.Tests;

/// <summary>Times, scores, moves and charges of a turn.</summary>
public class TurnRuleTests : PuzzleTest
{
    /// <summary>
    /// Shared by the tests, so each shot is given its own record made from it.
    /// </summary>
    static readonly Data.Rizuzi red = new((int)BubbleType.Normal, 0, 0, (int)BubbleColor.Red);

    [Fact]
    public void Each_turn_in_a_row_that_pops_raises_all_scores()
    {
        using var level = TestLevel.Of("""
            V R R . R R . R R
             . . G . . G . . .
            """);
        Land(level, new(red), (1, 1));
        Frame(120);
        // Three popped reds earn 10 each and the green that falls earns 20, so 50. The second turn
        // in a row counts the same 50 twice, for a total of 150.
        Assert.Equal(3 * 10 + 20, level.Puzzle.scoreInfo.score);
        Land(level, new(red), (4, 1));
        Frame(120);
        Assert.Equal(50 + 2 * (3 * 10 + 20), level.Puzzle.scoreInfo.score);
    }

    [Theory]
    [InlineData("plR", 2)]
    [InlineData("mnR", -2)]
    [InlineData("bm", 5)]
    public void Some_bubbles_change_the_moves_left(string kind, int change)
    {
        using var level = TestLevel.Of($"""
            V R {kind}
             . . .
            """, moves: 10);
        Land(level, new(red), (1, 1));
        // The shot itself costs one move: from 10, plR leads to 11, mnR to 7 and bm to 14.
        Assert.Equal(10 - 1 + change, level.Puzzle.remainCount);
    }

    [Fact]
    public void What_hangs_from_fog_falls_in_the_turn_of_the_shot_that_pops_the_fog()
    {
        // The shot flies up through a gap that is as deep as the board.
        var side = string.Join('\n', Enumerable.Repeat(". . . . . . . B", 17));
        using var level = TestLevel.Of($"""
            V . . . . . . B
             . . . . . . B B
            . . . . G fo B B
            {side}
            """, shots: "RR");
        Shoot(level, (5, 0));
        // Both the fog at (5, 2) and the green beside it at (4, 2) must be gone after one shot.
        Assert.Equal((null, null), (level[5, 2], level[4, 2]));
    }

    [Fact]
    public void A_group_pops_step_by_step_and_the_phase_waits_for_all_but_the_last_step()
    {
        using var level = TestLevel.Of("V R R R R R");
        Start(level);
        var shot = level.Puzzle.moveShooter = level.Puzzle.shooter!;
        shot.SetData(new(red), BubbleState.Stay, isSuper: false, isShooter: true);
        // The shot is put into the grid by hand, since Match is called here without a flight or a
        // pump phase before it.
        level.Grid.Set((1, 1), shot, isMoveShooter: true);
        var times = new List<float>();
        level.Puzzle.Match(times.Add);
        // The callback must come exactly once, with the time the phase has to wait.
        Assert.Equal([0.128f], times);
    }

    [Fact]
    public void Seven_turns_in_a_row_that_pop_charge_the_beam_and_a_miss_starts_over()
    {
        using var level = TestLevel.Of("V R");
        var charged = new List<int>();
        Start(level);
        level.Puzzle.isUnlockBeam = true;
        level.Puzzle.onBoosterBeam = charged.Add;
        level.Puzzle.moveShooter = level.Puzzle.shooter;
        // Three pops, a miss, then six pops. Without the reset at the miss these would add up to
        // nine and charge the beam; with it the row stands at six.
        foreach (var popScore in (int[])[10, 10, 10, 0, 10, 10, 10, 10, 10, 10])
        {
            level.Puzzle.scoreInfo.popScore = popScore;
            level.Puzzle.ApplyTurnEffects(isRecyclerInsert: false);
        }
        Assert.False(level.Puzzle.hasBeamBubble);
        // popScore is still 10 from the loop, yet a recycler insert doesn't become the seventh
        // pop. The same call without the insert does.
        level.Puzzle.ApplyTurnEffects(isRecyclerInsert: true);
        Assert.False(level.Puzzle.hasBeamBubble);
        level.Puzzle.ApplyTurnEffects(isRecyclerInsert: false);
        Assert.True(level.Puzzle.hasBeamBubble);
        Assert.Equal([1], charged);
    }

    [Theory]
    [InlineData(24, false)]
    [InlineData(25, true)]
    public void Twenty_five_dropped_bubbles_charge_a_fire_ball(int dropped, bool isCharged)
    {
        // The rows above it hold 8 + 9 = 17 greens, so 7 more make 24 and 8 make 25. The popped
        // reds aren't part of the count.
        var hanging = string.Join(' ', Enumerable.Repeat("G", dropped - 17));
        using var level = TestLevel.Of($"""
            V R R . . . . . . . .
             . . G G G G G G G G
            . . G G G G G G G G G
             . {hanging}
            """);
        Start(level);
        level.Puzzle.isUnlockFire = true;
        Land(level, new(red), (1, 1));
        Frame(240);
        Assert.Equal(dropped, level.Puzzle.sessionDroppedBubbles);
        Assert.Equal(isCharged, level.Puzzle.hasFireBubble);
    }

    /// <summary>
    /// The board rises by the lowest row's index less 7.6 lines, but not below 0: row 8 gives 0.4,
    /// row 20 gives 12.4, and row 7 stays at 0.
    /// </summary>
    [Theory]
    [InlineData(7, 0)]
    [InlineData(8, 0.4f)]
    [InlineData(20, 12.4f)]
    public void The_board_rests_so_that_its_lowest_line_shows(int lowest, float lines)
    {
        using var level = TestLevel.Of(string.Join('\n', Enumerable.Repeat("R", lowest + 1)));
        Start(level);
        Assert.Equal(lines * Coordinate.sizeY, level.Grid.transform.LocalPosition.Y, 1e-4f);
    }

    [Fact]
    public void Each_move_left_of_a_cleared_level_earns_more_and_the_level_ends_once()
    {
        using var level = TestLevel.Of("R R", moves: 4);
        var ends = 0;
        level.Puzzle.onPuzzleClear = _ => ends++;
        Land(level, new(red), (0, 1));
        Frame(300);
        // The shot leaves 3 of 4 moves, which earn 1000, 2000 and 3000 on top of 30 for the three
        // reds: 6030.
        Assert.Equal(3 * 10 + 1000 + 2000 + 3000, level.Puzzle.scoreInfo.score);
        Assert.Equal((0, 1), (level.Puzzle.remainCount, ends));
    }

    [Fact]
    public void A_level_that_starts_over_while_bubbles_pop_is_sound()
    {
        var record = TestLevel.Record("""
            R R R R R V
             R R R R .
            . . . B .
            """, "RG");
        using var level = TestLevel.Of(record);
        // Thirteen rounds, reloading after 1, 8, 15 and so on up to 85 frames, so that the restart
        // cuts into different moments of the pop.
        for (var frames = 1; frames < 90; frames += 7)
        {
            Place(level, new(red), (0, 2));
            Frame(frames);
            Assert.True(level.Puzzle.LoadLevel(record, isFreeBooster: false, isTripleSwap: false,
                GameMode.Normal, instant: true, isRetry: false, curRewardMultiplier: 1));
            Frame(180);
            Assert.Equal(BoardText.Write(record), level.ToString());
            Assert.Equal(0, level.Puzzle.scoreInfo.score);
            // A pop left over from the old board could switch off a bubble of the new one; the
            // ball in the launcher is checked too.
            Assert.All(level.Bubbles.Append(level.Puzzle.shooter!), bubble => Assert.True(bubble.gameObject.ActiveSelf));
        }
    }
}
