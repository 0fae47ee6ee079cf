/*
 * Checks how the recycler's gauge is drawn and that its animations report their end. Open creates
 * the view for a level and resets it, and Shown turns the three slots into a short text to
 * compare. The callbacks matter most, because the turn waits for them.
 */
namespace Orbolo.Tests;

public class RecyclerViewTests : PuzzleTest
{
    /// <summary>
    /// Runs before each test, so the material is there when Open creates a view.
    /// </summary>
    public RecyclerViewTests() => RecyclerMachine.DefineMaterial();

    static BubbleRecyclerView Open(TestLevel level)
    {
        level.Puzzle.RecyclerView = BubbleRecyclerView.Create(level.Puzzle, level.Puzzle.currentPosition);
        level.Puzzle.RecyclerView!.ResetForLevel(true);
        return level.Puzzle.RecyclerView;
    }

    /// <summary>
    /// '-' is a hidden slot, 'X' a full one without a material of its own, and 'x' one filled in
    /// part, which has such a material.
    /// </summary>
    static string Shown(BubbleRecyclerView view) => string.Concat(view.slotRenderers.Select(static slot => !slot.gameObject.ActiveSelf ? '-' : slot.Material is null ? 'X' : 'x'));

    [Theory]
    [InlineData(0, "---")]
    [InlineData(1000, "X--")]
    [InlineData(2500, "XXx")]
    [InlineData(3000, "XXX")]
    public void The_gauge_shows_whole_slots_and_one_in_part(int units, string shown)
    {
        using var level = TestLevel.Of("R");
        var view = Open(level);
        view.RedrawGauge(units);
        Assert.Equal(shown, Shown(view));
    }

    [Fact]
    public void Charging_fills_one_slot_after_the_other_and_then_calls_back()
    {
        using var level = TestLevel.Of("R");
        var view = Open(level);
        var isDone = false;
        // From 900 to 1650 the first slot is filled up before the second begins, which ends at 650
        // of its 1000.
        view.PlayGaugeCharge(900, 1650, becameFull: false, () => isDone = true);
        Frame(5);
        Assert.Equal(("x--", false), (Shown(view), isDone));
        Frame(28);
        Assert.Equal(("Xx-", true), (Shown(view), isDone));
    }

    /// <summary>Its animation may be stopped, or lack its last call.</summary>
    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 12)]
    public void The_turn_goes_on_after_the_lightning_is_born(bool isAnimated, int seconds)
    {
        using var level = TestLevel.Of("R");
        var view = Open(level);
        var births = 0;
        view.PlayInsert(null, 3, becameFull: true, () => births++);
        Frame(35);
        Assert.Equal(0, births);
        // With the animator off its last call never comes. The birth must still be reported,
        // exactly once, only later: within 12 seconds instead of 2.
        view.birthAnimator!.Enabled = isAnimated;
        Frame(seconds * 60);
        Assert.Equal((1, true), (births, view.TutorialOrbTarget.ActiveSelf));
        if (!isAnimated)
            ExpectFailure("OnEnd");
    }
}
