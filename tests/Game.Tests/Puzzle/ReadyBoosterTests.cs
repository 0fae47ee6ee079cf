/*
 * Checks the boosters that are placed on the board at the start of a level: they replace bubbles,
 * wait when there is no room and vanish on a restart. A test asks CanReadyBooster for the places
 * and hands these to ShowReadyBooster, whose task goes on while frames are played. StartInFrame
 * begins that task on the main thread, and Count then looks at what stands on the board.
 */
namespace Orbolo.Tests;

public class ReadyBoosterTests : PuzzleTest
{
    /// <summary>
    /// 11 + 10 + 11 + 3 = 35 bubbles, a number the tests below rely on.
    /// </summary>
    const string Wide = """
        R R R R R R R R R R R
         G G G G G G G G G G
        B B B B B B B B B B B
         R . . . G . . . . B
        """;

    static int Count(TestLevel level, BubbleType type) => level.Bubbles.Count(bubble => bubble.bubbleInfo.t == (int)type);

    /// <summary>As the page does; what awaits then goes on in frames.</summary>
    Task<ZelqResult> StartInFrame(Func<Task<ZelqResult>> start)
    {
        // The posted call runs during the one frame that follows, so the task is set by the time
        // it is returned.
        Task<ZelqResult> started = null!;
        MainThread.Post(() => started = start());
        Frame();
        return started;
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void Boosters_take_the_place_of_bubbles_and_hold_on_by_wings(bool isBomb, bool isBalloon)
    {
        using var level = TestLevel.Of(Wide);
        Start(level);
        var puzzle = level.Puzzle;
        var applied = 0;
        puzzle.onReadyBoosterApplied += (_, _, _, _) => applied++;
        // The number asked for is that of the kinds: one for bombs alone, two with balloons.
        Assert.True(puzzle.CanReadyBooster(isBalloon ? 2 : 1, out var bottom, out var middle));
        var placing = StartInFrame(() => puzzle.ShowReadyBooster(isBomb, isBalloon, bottom!, middle!, true, true));
        // While the boosters are on their way the layout must stay as it is.
        Assert.False(puzzle.CanRefreshScreenLayout);
        Frame(110);
        Assert.True(placing.IsCompletedSuccessfully && !placing.Result.HasError(), $"{placing.Status}");
        // Each chosen kind comes twice, yet the event is raised once for all of them together.
        Assert.Equal((2, isBalloon ? 2 : 0, 1), (Count(level, BubbleType.MagicBomb), Count(level, BubbleType.WaterBalloon), applied));
        // Still as many as before: a booster takes a bubble's place and adds none.
        Assert.Equal(35, level.Bubbles.Count);
        // The board has plain bubbles only, whose t is 0, so anything else here is a booster.
        Assert.All(level.Bubbles.FindAll(bubble => bubble.bubbleInfo.t != 0), booster =>
            Assert.Equal((int)BubbleType.Wing, level.Grid.GetCover(booster.bubbleInfo.x, booster.bubbleInfo.y)!.bubbleInfo.t));
        Assert.Contains(level.Bubbles, bubble => bubble.bubbleInfo is { Kind: BubbleType.MagicBomb, y: 3 });
    }

    [Fact]
    public void Without_room_they_wait_for_the_end_of_a_turn()
    {
        using var level = TestLevel.Of("""
            wo V G .
            """, shots: "RRR");
        Start(level);
        Assert.False(level.Puzzle.CanReadyBooster(2, out _, out _));
        // Nothing is placed by this call alone; the end of the shot's turn does it, once the board
        // allows.
        level.Puzzle.SetPendingReadyBooster(true, false, false, false);
        Shoot(level, (1, 1));
        Frame(150);
        Assert.Equal(GAMESTATE.PLAY, level.Puzzle.State);
        Assert.True(level.Puzzle.IsReadyBoosterPlaced, level.ToString());
        Assert.Equal(2, Count(level, BubbleType.MagicBomb));
    }

    [Fact]
    public void A_restart_of_the_level_calls_them_off()
    {
        using var level = TestLevel.Of(Wide);
        Start(level);
        var puzzle = level.Puzzle;
        puzzle.CanReadyBooster(1, out var bottom, out var middle);
        var placing = StartInFrame(() => puzzle.ShowReadyBooster(true, false, bottom!, middle!, false, false));
        // Long enough to be under way but not done, so that the restart hits the placing halfway.
        Frame(40);
        puzzle.LoadLevel(puzzle.currentLevel, false, false, GameMode.Normal, instant: true, isRetry: true, 1);
        Frame(150);
        // The task has to end with an error: one that never ended would leave its caller waiting.
        Assert.True(placing.IsCompletedSuccessfully && placing.Result.HasError(), $"{placing.Status}");
        Assert.Equal(0, Count(level, BubbleType.MagicBomb));
        Assert.Equal(35 + 2, BubblePoolManager.Instance.Out.Count); // the board and the launcher
    }

    /// <summary>
    /// Three tokens around 0 begin at -1.2. Near a wall the outer one is held at 4.4 on either
    /// side, while a single token keeps its own place, even at 4.9.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 0, -1.2f)]
    [InlineData(-4.8f, 3, 0, -4.4f)]
    [InlineData(4.9f, 2, 1, 4.4f)]
    [InlineData(4.9f, 1, 0, 4.9f)]
    public void Tokens_stand_in_a_row_between_the_walls(float x, int number, int index, float expected)
    {
        using var level = TestLevel.Of("R");
        Assert.Equal(expected, level.Puzzle.GetAdjustedPosition(new(x, 2, 0), index, number).X, 0.001f);
    }
}
