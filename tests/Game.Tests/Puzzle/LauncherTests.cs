/*
 * Checks what the launcher holds through shots, swaps, item balls, cancelled items, added moves
 * and continues. Most tests compare the text of Slots, which has a letter for the colour of a
 * visible bubble, a dot for a slot that is switched off and a dash for one that is null. Colours
 * come from the shots given to TestLevel.Of, in order. Start has to run before the launcher is
 * used, and Settle after a change that is animated, since a call made too early may be ignored.
 */
namespace Orbolo.Tests;

public class LauncherTests : PuzzleTest
{
    const string Board = """
        R G B Y R G B Y R G B
         G B Y R G B Y R G B
        """;

    /// <summary>The colours of the slots that show.</summary>
    static string Slots(TestLevel level) => string.Concat(
        new[] { level.Puzzle.shooter, level.Puzzle.nextShooter, level.Puzzle.thirdShooter }
            .Select(slot => slot == null ? '-' : slot.gameObject.ActiveSelf ? ((BubbleColor)slot.bubbleInfo.c).ToString()[0] : '.'));

    [Fact]
    public void The_first_bubbles_have_the_colours_of_the_level()
    {
        using var level = TestLevel.Of(Board, shots: "GBYGR", moves: 5);
        // The third slot is a dash because it isn't created before the triple swap is prepared.
        Assert.Equal("GB-", Slots(level));
        Shoot(level, (0, 3));
        Assert.Equal("BY-", Slots(level));
        Shoot(level, (10, 3));
        Assert.Equal("YG-", Slots(level));
        Shoot(level, (2, 3));
        Assert.Equal("GR-", Slots(level));
        Shoot(level, (8, 3));
        Assert.Equal("R.-", Slots(level)); // the last move has no next bubble
    }

    [Fact]
    public void Swapping_takes_two_bubbles_or_three()
    {
        using var level = TestLevel.Of(Board, shots: "GBY", moves: 3);
        Start(level);
        level.Puzzle.PrepareTripleSwap();
        // Preparing the triple swap creates the third slot and fills it with the next colour of
        // the shots.
        Assert.Equal("GBY", Slots(level));
        level.Puzzle.BallChange(instant: false);
        Settle(level);
        // With three bubbles the front one goes to the back and the others move up.
        Assert.Equal("BYG", Slots(level));
        Shoot(level, (0, 3));
        // Two moves are left after this shot, so the third slot is switched off and the next
        // change merely swaps the two in front.
        Assert.Equal("YG.", Slots(level));
        level.Puzzle.BallChange(instant: false);
        Settle(level);
        Assert.Equal("GY.", Slots(level));
        // The bubbles trade places, so the one now in front must end exactly where shots begin.
        Assert.Equal(level.Puzzle.currentPosition.Position, level.Puzzle.shooter!.transform.Position);
    }

    /// <summary>
    /// Both balls leave the waiting G and B alone, but the fire ball takes one of the 9 moves and
    /// the rainbow takes none.
    /// </summary>
    [Theory]
    [InlineData(BubbleType.Fire, 8)]
    [InlineData(BubbleType.Rainbow, 9)]
    public void An_item_ball_is_an_extra_ball(BubbleType type, int movesAfter)
    {
        using var level = TestLevel.Of(Board, shots: "GBY", moves: 9);
        Start(level);
        if (type == BubbleType.Fire)
            level.Puzzle.BallFire(isActiveCancel: true, isSuper: false);
        else
            level.Puzzle.BallRainbow(isActiveCancle: true);
        Settle(level);
        // The ordinary bubbles are hidden, not removed, while the item ball is in the launcher.
        Assert.Equal("..-", Slots(level));
        Shoot(level, (5, 3));
        Assert.Equal("GB-", Slots(level));
        Assert.Equal(movesAfter, level.Puzzle.remainCount);
        Assert.True(level.Puzzle.UsedPaidItem);
        Assert.Null(level.Puzzle.itemShooter);
    }

    [Fact]
    public void A_cancelled_item_costs_nothing_and_brings_the_bubbles_back()
    {
        using var level = TestLevel.Of(Board, shots: "GBY", moves: 9);
        Start(level);
        level.Puzzle.BallLightning(isActiveCancle: true);
        level.Puzzle.ItemCancel(); // too early: the ball is still coming
        // The first cancel changed nothing: the item is still the current one until it has
        // settled.
        Assert.Equal(BubbleType.Lightning, level.Puzzle.CurrentItemType());
        Settle(level);
        level.Puzzle.ItemCancel();
        Settle(level);
        Assert.Equal("GB-", Slots(level));
        // An item counts as used when it is shot, so one taken and cancelled leaves this false.
        Assert.False(level.Puzzle.UsedPaidItem);
    }

    [Theory]
    [InlineData(1, "G..")]
    [InlineData(2, "GB.")]
    [InlineData(3, "GBY")]
    public void After_an_item_there_is_a_bubble_for_each_of_the_last_moves(int moves, string slots)
    {
        using var level = TestLevel.Of(Board, shots: "GBY", moves: 9);
        Start(level);
        level.Puzzle.PrepareTripleSwap();
        level.Puzzle.BallLightning(isActiveCancle: true);
        Settle(level);
        // The moves are lowered while the item hides the bubbles, so the cancel has to work out
        // anew how many to show, at most one for each move.
        level.Puzzle.remainCount = moves;
        level.Puzzle.ItemCancel();
        Settle(level);
        Assert.Equal(slots, Slots(level));
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 5)]
    public void Only_the_super_beam_is_wide(bool isSuper, int fewest)
    {
        using var level = TestLevel.Of(Board, shots: "GBY", moves: 9);
        Start(level);
        level.Puzzle.BallBeam(isActiveCancle: true, isSuper);
        Settle(level);
        var before = level.Grid.AllBubbles(isInScreen: true).Count();
        Shoot(level, (5, 0));
        // The ranges are 2 to 4 bubbles for the plain beam and 5 to 7 for the super one. They
        // don't overlap, so mixing the two up fails.
        Assert.InRange(before - level.Grid.AllBubbles(isInScreen: true).Count(), fewest, fewest + 2);
    }

    [Fact]
    public void A_bubble_that_got_the_view_of_the_shot_item_stays()
    {
        using var level = TestLevel.Of(Board, shots: "GBY", moves: 9);
        Start(level);
        level.Puzzle.BallFire(isActiveCancel: true, isSuper: false);
        Settle(level);
        // Gives the item's view back to the pool while itemShooter still points to it.
        BubblePoolManager.Instance.Abandon(level.Puzzle.itemShooter);
        BubbleHandler next;
        // Draws from the pool until it hands out that same object, which then becomes an ordinary
        // bubble on the board.
        do next = BubblePoolManager.Instance.GetItem(level.Grid.transform)!;
        while (!ReferenceEquals(next, level.Puzzle.itemShooter));
        next.SetData(new((int)BubbleType.Normal, 4, 2, 0), BubbleState.Stay, isSuper: false, isShooter: false);
        level.Puzzle.ItemCancel();
        // The cancel works from the old reference and must not put a view back that by now belongs
        // to another bubble.
        Assert.Contains(next, BubblePoolManager.Instance.Out);
    }

    /// <summary>
    /// The last row adds one move twice: the first fills the front slot, and the second must fill
    /// the next one without replacing G. With -1 and 5 there are 4 moves, enough for both.
    /// </summary>
    [Theory]
    [InlineData(0, 1, "G--")]
    [InlineData(0, 5, "GB-")]
    [InlineData(-1, 5, "GB-")]
    [InlineData(1, 1, "GB-")]
    public void Added_moves_fill_the_launcher(int before, int added, string slots)
    {
        using var level = TestLevel.Of(Board, shots: "GB", moves: 5);
        Start(level);
        level.Puzzle.ClearShooter();
        // Counting from 0 again makes the new bubbles begin with the G of the shots.
        level.Puzzle.shooterBubbleCreateCount = 0;
        // A positive number isn't set here but added below, so that the first bubble comes about
        // through AddMove itself.
        level.Puzzle.remainCount = Math.Min(before, 0);
        if (before > 0)
            level.Puzzle.AddMove(before, isContinue: true);
        level.Puzzle.AddMove(added, isContinue: true);
        Assert.Equal(slots, Slots(level));
    }

    [Theory]
    [InlineData(3, "GB.")]
    [InlineData(2, "G..")]
    public void Moves_added_to_the_last_ones_bring_all_three_bubbles_back(int moves, string slots)
    {
        using var level = TestLevel.Of(Board, shots: "YGBR", moves: moves);
        Start(level);
        level.Puzzle.PrepareTripleSwap();
        // The animation isn't awaited; the frames after it let it play before the shot.
        level.Puzzle.ShowTripleSwapAnimation().Forget();
        Frame(60);
        Shoot(level, (0, 3));
        Assert.Equal(slots, Slots(level));
        level.Puzzle.AddMove(3, isContinue: false);
        // Both cases end alike: slots that were switched off for want of moves show again, with B
        // and R in them.
        Assert.Equal("GBR", Slots(level));
        // The third bubble must come back in full size, which the colours alone wouldn't show.
        Assert.Equal(level.Puzzle.nextShooter!.transform.LocalScale, level.Puzzle.thirdShooter!.transform.LocalScale);
    }

    [Fact]
    public void A_continue_grants_items_in_front_of_the_bubble_that_waits()
    {
        using var level = TestLevel.Of(Board, shots: "GBY", moves: 5);
        Start(level);
        level.Puzzle.ContinueAddItem(2, "purchase", "continue_1", isSuper: true);
        Settle(level);
        Assert.Equal((int)BubbleType.Beam, level.Puzzle.shooter!.bubbleInfo.t);
        Assert.Equal((int)BubbleType.Fire, level.Puzzle.nextShooter!.bubbleInfo.t);
        // The call also raises the moves, from 5 to 7.
        Assert.Equal(7, level.Puzzle.remainCount);
        Assert.True(level.Puzzle is { hasContinueFire: true, hasContinueBeam: true, isSuperBeam: true });
    }

    [Theory]
    [InlineData(BubbleType.Fire)]
    [InlineData(BubbleType.Beam)]
    public void A_charged_ball_is_shot_once_also_while_that_of_a_continue_waits(BubbleType type)
    {
        using var level = TestLevel.Of(Board, shots: "GBY", moves: 9);
        Start(level);
        var puzzle = level.Puzzle;
        puzzle.PrepareTripleSwap();
        puzzle.ContinueAddItem(2, "purchase", "continue_1", isSuper: false);
        Settle(level);
        // Each change sends the front ball to the back, so two of them bring the ordinary bubble
        // forward and leave the beam and fire balls of the continue waiting.
        puzzle.BallChange(instant: false);
        puzzle.BallChange(instant: false);
        Settle(level);
        puzzle.hasFireBubble = puzzle.hasBeamBubble = true;
        if (type == BubbleType.Fire)
            puzzle.BallFire(isActiveCancel: true, isSuper: false);
        else
            puzzle.BallBeam(isActiveCancle: true, isSuper: false);
        Settle(level);
        Shoot(level, (5, 3));
        // Shooting a fire ball clears hasFireBubble and leaves hasBeamBubble set, and the other
        // way round for a beam.
        Assert.Equal((type != BubbleType.Fire, type != BubbleType.Beam), (puzzle.hasFireBubble, puzzle.hasBeamBubble));
        Assert.True(puzzle is { hasContinueFire: true, hasContinueBeam: true });
    }

    /// <summary>
    /// The present colour is left out first, then the recycler's. A rule that would leave nothing
    /// gives way: R alone yields R, and for GB with B present and G inserted, G is drawn after all.
    /// </summary>
    [Theory]
    [InlineData("RRB", "R", null, "B")]
    [InlineData("R", "R", null, "R")]
    [InlineData("GBY", "R", "G", "BY")]
    [InlineData("GBY", "B", "G", "Y")]
    [InlineData("GB", "B", "G", "G")]
    public void The_next_colour_differs_from_the_present_one_and_from_what_the_recycler_took(string candidates,
        string current, string? inserted, string expected)
    {
        using var level = TestLevel.Of(Board, moves: 5);
        static int Color(char letter) => (int)Enum.GetValues<BubbleColor>().First(color => color.ToString()[0] == letter);
        level.Puzzle.shooter!.bubbleInfo.c = Color(current[0]);
        level.Puzzle.recyclerInsertedColor = inserted is null ? null : Color(inserted[0]);
        // A hundred draws make it all but certain that both colours turn up where two are allowed,
        // so a missing one fails as well as a forbidden one.
        var drawn = Enumerable.Range(0, 100)
            .Select(_ => level.Puzzle.GetRandomNextShooterColor([.. candidates.Select(Color)]))
            .Distinct()
            .Order();
        Assert.Equal(expected.Select(Color).Order(), drawn);
    }
}
