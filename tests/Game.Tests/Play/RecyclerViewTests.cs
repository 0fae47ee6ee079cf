/*
 * Drives the recycler's view directly on a small level and reads back what it shows: a letter for
 * each slot, the lightning above them, and the beam. The plays are animations that report through
 * callbacks, so the tests step a number of frames and check both that nothing is told too early
 * and that the end does come. Some go through the puzzle's own tap handler, which joins the rules
 * with the view.
 */
namespace Orbolo.Tests;

/// <summary>The machine shows what the rules tell it, in its time, and always answers.</summary>
public class RecyclerViewTests : PuzzleTest
{
    /// <summary>
    /// The charge is restored before the view is created, and Refresh then makes the view show it
    /// at once, without an animation.
    /// </summary>
    BubbleRecyclerView Open(TestLevel level, int units = 0)
    {
        Start(level);
        BubbleRecyclerView.RegisterMaterials();
        level.Puzzle.IsRecyclerActive = true;
        level.Puzzle.RecyclerState.Restore(units);
        var view = level.Puzzle.RecyclerView = BubbleRecyclerView.Create(level.Puzzle, level.Puzzle.currentPosition)!;
        view.Refresh(level.Puzzle.RecyclerState);
        return view;
    }

    /// <summary>Each slot: full, in part, or empty.</summary>
    static string Gauge(BubbleRecyclerView view) => string.Concat(view.slotRenderers.Select((slot, i) =>
        !slot.gameObject.ActiveSelf ? '-' : slot.Material?.GetFloat("_RevealDir") == -1 ? '+' : 'O'));

    /// <summary>
    /// A slot holds 1000 units, so 2500 shows two full slots and a part of the third. The lightning
    /// appears only at 3000.
    /// </summary>
    [Theory]
    [InlineData(0, "---")]
    [InlineData(1000, "O--")]
    [InlineData(2500, "OO+")]
    [InlineData(3000, "OOO")]
    public void The_slots_show_the_charge(int units, string gauge)
    {
        using var level = TestLevel.Of("R G B", "RGB", moves: 9);
        var view = Open(level, units);
        Frame();
        Assert.Equal((gauge, units == 3000), (Gauge(view), view.miniLightningRenderer.gameObject.ActiveSelf));
    }

    [Fact]
    public void Three_bubbles_from_the_launcher_fill_it_and_the_lightning_goes_there_and_back()
    {
        using var level = TestLevel.Of("R G B R G B R G B", "RGB", moves: 9);
        var view = Open(level);
        var puzzle = level.Puzzle;
        // Each tap sends the ball in the launcher, which is worth one slot. After 30 frames it is
        // still on its way, and the gauge is read only once that has settled.
        foreach (var gauge in (string[])["O--", "OO-", "OOO"])
        {
            puzzle.OnRecyclerTap();
            Frame(30);
            Assert.True(puzzle.RecyclerState.IsBusy);
            Settle(level);
            Assert.Equal(gauge, Gauge(view));
        }
        var orb = view.miniLightningRenderer;
        Assert.True(orb.gameObject.ActiveSelf && view.beamRenderer.gameObject.ActiveSelf);

        // With the machine full, a tap moves the lightning into the launcher, and the machine must
        // stop showing it and the beam. The next tap gives it back, with nothing spent.
        puzzle.OnRecyclerTap();
        Frame(30);
        Assert.Equal(
            (BubbleType.MiniLightning, false, false),
            (puzzle.CurrentItemType(), orb.gameObject.ActiveSelf, view.beamRenderer.gameObject.ActiveSelf));
        puzzle.OnRecyclerTap();
        Frame(30);
        Assert.Equal((null, true, true), (puzzle.itemShooter, orb.gameObject.ActiveSelf, view.beamRenderer.gameObject.ActiveSelf));
    }

    [Fact]
    public void A_charge_over_the_edge_of_a_slot_fills_both()
    {
        using var level = TestLevel.Of("R G B", "RGB", moves: 9);
        var view = Open(level, 900);
        var isDone = false;
        // From 900 to 1650 the charge crosses the edge at 1000. After 8 frames it is still in the
        // first slot, and at the end that one is full and the second holds 650.
        view.PlayGaugeCharge(900, 1650, becameFull: false, () => isDone = true);
        Frame(8);
        Assert.Equal("+--", Gauge(view));
        Frame(30);
        Assert.Equal((true, "O+-"), (isDone, Gauge(view)));
    }

    [Fact]
    public void The_gift_that_fills_it_lets_the_next_one_go_after_the_birth()
    {
        using var level = TestLevel.Of("R G B", "RGB", moves: 9);
        var view = Open(level, 3000);
        var told = new List<string>();
        // A gift that doesn't fill the machine tells both callbacks within 60 frames, the one for
        // the next gift first.
        view.PlayGiftInsert(null, 2, becameFull: false, 1, () => told.Add("next"), () => told.Add("done"));
        Frame(60);
        Assert.Equal(["next", "done"], told);
        view.PlayGiftInsert(null, 3, becameFull: true, 1, () => told.Add("next"), () => told.Add("done"));
        Frame(60);
        // With the machine filled, the birth comes in between, so after the same 60 frames neither
        // callback of this gift may have been told. Letting the next one go now would run it into
        // the birth.
        Assert.Equal(2, told.Count);
        Frame(60);
        Assert.Equal(["next", "done", "next", "done"], told);
    }

    [Fact]
    public void A_birth_that_never_tells_its_end_ends_all_the_same()
    {
        using var level = TestLevel.Of("R G B", "RGB", moves: 9);
        var view = Open(level, 2000);
        // This animator has the state that the view plays, but its clip carries no event to tell
        // the end. The view has to finish by itself, or the callback would never come and the turn
        // would wait for it. That happens between the 60th and the 120th frame, and just once.
        view.birthAnimator = new GameObject("Silent", view.art).Add<Animator>().State("Birth", new Clip(0.5f));
        var births = 0;
        view.PlayGaugeCharge(2000, 3000, becameFull: true, () => births++);
        Frame(60);
        Assert.Equal((0, false), (births, view.miniLightningRenderer.gameObject.ActiveSelf));
        Frame(60);
        Assert.Equal((1, true), (births, view.miniLightningRenderer.gameObject.ActiveSelf));
        ExpectFailure("OnEnd");
    }

    /// <summary>
    /// The points are in the view's own coordinates, turned into screen points by the camera, since
    /// taps come in that form.
    /// </summary>
    [Theory]
    [InlineData(0, -0.67f, true)]
    [InlineData(0.9f, -1.9f, true)]
    [InlineData(1, -0.67f, false)]
    [InlineData(0, 0.7f, false)]
    public void It_takes_taps_on_itself_and_its_beam(float x, float y, bool isHit)
    {
        using var level = TestLevel.Of("R G B", "RGB", moves: 9);
        var view = Open(level);
        var camera = new GameObject("Camera").Add<Camera>();
        var tap = camera.WorldToScreen(view.transform.ToWorld(new(x, y, 0)));
        Assert.Equal(isHit, view.ContainsScreenPoint(new(tap.X, tap.Y), camera));
        // Once it is reset as inactive, the machine must not catch taps even at the points it took
        // before.
        view.ResetForLevel(false);
        Assert.False(view.ContainsScreenPoint(new(tap.X, tap.Y), camera));
    }

    [Fact]
    public void Refused_taps_leave_it_in_its_place()
    {
        using var level = TestLevel.Of("R G B", "RGB", moves: 9);
        var view = Open(level);
        var place = view.transform.LocalPosition;
        view.PlayDenied();
        Frame(4);
        Assert.NotEqual(place, view.transform.LocalPosition);
        // The second refusal comes while the first still holds the view out of place. If it took
        // that position as its home, the machine would end up shifted.
        view.PlayDenied();
        Frame(30);
        Assert.Equal(place, view.transform.LocalPosition);
    }
}
