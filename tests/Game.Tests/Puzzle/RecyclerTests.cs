/*
 * Follows the recycler, which takes bubbles from the launcher and gives a lightning in return.
 * Each bubble adds 1000 units, and at 3000 the lightning can be armed, put back or shot by way of
 * OnRecyclerTap, whose effect depends on the state the machine is in. The tests also cover the
 * last move, another item in the launcher, the levels that show the machine, the bonus for what is
 * left, and gifts. Restore sets a charge directly where the way to it doesn't matter.
 */
namespace Orbolo.Tests;

public class RecyclerTests : PuzzleTest
{
    /// <summary>
    /// The machine is switched on before the level starts.
    /// </summary>
    TestLevel Open(string board = "R G B R G B R G B")
    {
        var level = TestLevel.Of(board, "RGB", moves: 9);
        level.Puzzle.IsRecyclerActive = true;
        Start(level);
        return level;
    }

    [Fact]
    public void Three_bubbles_make_a_lightning_that_can_be_armed_put_back_and_shot()
    {
        using var level = Open();
        var puzzle = level.Puzzle;
        var told = new List<string>();
        puzzle.onRecyclerUse += told.Add;
        for (var i = 0; i < 3; i++)
        {
            puzzle.OnRecyclerTap();
            Settle(level);
        }
        // Three taps cost three of the nine moves and bring 3 * 1000 units.
        Assert.Equal((3000, 6, 3), (puzzle.RecyclerState.ChargeUnits, puzzle.remainCount, puzzle.MoveCount));
        Assert.Equal(["ufoinsert", "ufoinsert", "ufoinsert", "ufoget"], told);
        // Feeding the machine leaves the board alone.
        Assert.Equal(9, level.Bubbles.Count);

        puzzle.OnRecyclerTap();
        Frame(30);
        Assert.Equal((BubbleType.MiniLightning, true), (puzzle.CurrentItemType(), puzzle.RecyclerState.IsEquipped));
        // The same tap that armed the lightning puts it back while it is still in the launcher.
        puzzle.OnRecyclerTap();
        Frame(30);
        Assert.Equal((null, true), (puzzle.itemShooter, puzzle.RecyclerState.IsStored));

        puzzle.OnRecyclerTap();
        Frame(30);
        Shoot(level, (4, 1));
        // The shot empties the machine but costs no move: those were paid when the bubbles went
        // in.
        Assert.Equal((0, 6), (puzzle.RecyclerState.ChargeUnits, puzzle.remainCount));
        Assert.Equal(4, level.Bubbles.Count);
    }

    [Fact]
    public void Another_item_sends_the_lightning_back_into_the_machine()
    {
        using var level = Open();
        var puzzle = level.Puzzle;
        Start(level);
        puzzle.RecyclerState.Restore(3000);
        puzzle.OnRecyclerTap();
        Settle(level);
        // The fire ball takes the launcher while the lightning is armed. The lightning must return
        // to the machine with its charge, so that it can be armed again after the shot.
        puzzle.BallFire(isActiveCancel: true, isSuper: false);
        Settle(level);
        Assert.Equal((BubbleType.Fire, true), (puzzle.CurrentItemType(), puzzle.RecyclerState.IsStored));
        Shoot(level, (4, 1));
        puzzle.OnRecyclerTap();
        Assert.Equal(BubbleType.MiniLightning, puzzle.CurrentItemType());
    }

    [Fact]
    public void The_last_move_may_go_into_the_machine()
    {
        using var level = Open();
        var hasFailed = false;
        level.Puzzle.onPuzzleFail += () => hasFailed = true;
        level.Puzzle.remainCount = 1;
        level.Puzzle.OnRecyclerTap();
        // Ends as soon as the level has failed; 600 frames are the limit, so a failure that never
        // comes shows in the assertion instead of hanging the test.
        for (var i = 0; i < 600 && !hasFailed; i++)
            Frame();
        Assert.Equal((true, 0), (hasFailed, level.Puzzle.remainCount));
    }

    /// <summary>The gate opens at level 10; the player has cleared <paramref name="cleared"/>.</summary>
    [Theory]
    [InlineData(8, 9, false, false)]
    [InlineData(9, 10, false, true)]
    [InlineData(9, 5, false, false)]
    [InlineData(9, 5, true, true)]
    [InlineData(12, 5, false, true)]
    public void A_level_shows_it(int cleared, int level, bool hasSeenIt, bool isShown) =>
        Assert.Equal(isShown, PuzzleCtrl.IsRecyclerShownOnLevel(new(10, true, true), cleared, level, isSolver: false, hasSeenIt));

    /// <summary>
    /// A full machine gives one lightning worth three units. Otherwise each whole 1000 gives a
    /// bubble worth one: 2500 makes two and the remaining 500 nothing, and 900 is too little for
    /// any.
    /// </summary>
    [Theory]
    [InlineData(3000, "ml3")]
    [InlineData(2500, "R1 R1")]
    [InlineData(900, "")]
    public void What_is_left_adds_to_the_bonus(int charge, string bubbles)
    {
        using var level = Open("R R");
        var puzzle = level.Puzzle;
        // With red as the only colour the bubbles can be foretold.
        puzzle.currentLevel.boardCondition.color = [(int)BubbleColor.Red];
        puzzle.RecyclerState.Restore(charge);
        var taken = new List<string>();
        while (puzzle.PendingRecyclerClearBonusUnits > 0)
            taken.Add(BubbleTokens.Write(puzzle.TakeRecyclerClearBonusBubble(out var units)!.bubbleInfo) + units);
        Assert.Equal(bubbles, string.Join(' ', taken));
        Assert.Equal(0, puzzle.PendingRecyclerClearBonusUnits);
    }

    [Fact]
    public void A_gift_of_two_bubbles_charges_the_machine()
    {
        using var level = Open();
        var isDone = false;
        level.Puzzle.PlayRecyclerGift(0, 5, () => isDone = true);
        // Busy from the call until the gift has arrived, which is when the callback comes.
        Assert.True(level.Puzzle.RecyclerState.IsBusy);
        Frame(120);
        Assert.Equal((true, 2000, false), (isDone, level.Puzzle.RecyclerState.ChargeUnits, level.Puzzle.RecyclerState.IsBusy));
    }
}
