/*
 * Checks how bubbles change kind, colour, place or drawing order outside a match. The tests put
 * bubbles on the board with the base class's Bubble, start one change directly or as a coroutine
 * through Run, let frames pass with Seconds, and then read the bubble's data and its visible
 * parts. The base class switches the stage off, so a test sets up by hand what a turn would have
 * prepared, such as a state or an emptied cell. The waiting times belong to the checks: many
 * asserts look at a moment in the middle of an animation.
 */
namespace Orbolo.Tests;

public class ChangeTests : ViewTest
{
    [Fact]
    public void Arrows_turn_round_but_lie_flat_on_the_top_line()
    {
        var top = Bubble(BubbleType.ArrowLeftRight, 0, 5, 0);
        var low = Bubble(BubbleType.ArrowLeftRight, 0, 5, 3);
        var seen = new List<BubbleType>();
        // Three turns make the full cycle: left-right, left-up, right-up, and left-right again.
        // The arrow in row 0 gets the same calls and has to keep its kind after each of them.
        for (var turn = 0; turn < 3; turn++)
        {
            Run(low.CoChangeArrowBubble(0));
            Run(top.CoChangeArrowBubble(0));
            Seconds(0.5f);
            seen.Add(low.bubbleInfo.Kind);
            Assert.Equal(BubbleType.ArrowLeftRight, top.bubbleInfo.Kind);
        }
        Assert.Equal([BubbleType.ArrowLeftUp, BubbleType.ArrowRightUp, BubbleType.ArrowLeftRight], seen);
    }

    [Theory]
    [InlineData(BubbleType.GhostEnable)]
    [InlineData(BubbleType.Morph)]
    public void Water_washes_a_shell_off_and_the_change_of_this_turn_is_left_out(BubbleType type)
    {
        var bubble = Bubble(type, 2);
        // Kind and sprite are read without a frame in between, so the water has to change both
        // within this call.
        bubble.ChangeWaterballoonBubble(6, Stage.effectContainer);
        Assert.Equal((BubbleType.Normal, "bbl_yellow"), (bubble.bubbleInfo.Kind, bubble.sprite.Sprite!.Name));
        // The bubble is Normal by now, but the change of its former kind is still called, as it
        // may be already due in the same turn. Colour 6 has to survive it; a morph that went
        // through would leave colour 1.
        if (type == BubbleType.Morph) bubble.ChangeMorphBubble(0, 1);
        else Run(bubble.CoChangeGhostBubble(0));
        Seconds(0.5f);
        Assert.Equal((6, true), (bubble.bubbleInfo.c, bubble.isChange));
    }

    [Fact]
    public void A_mirror_takes_the_colour_that_it_shows()
    {
        var mirror = Bubble(BubbleType.Mirror);
        var view = mirror.animator!.Get<CrystalMirrorHandler>()!;
        mirror.ChangeMirror(new((int)BubbleType.Normal, 0, 0, 4));
        Seconds(0.3f);
        Assert.Equal((4, "bbl_pink", true), (mirror.bubbleInfo.c, view.sprite.Sprite!.Name, view.maskObject.ActiveSelf));
        // Null takes the shown colour away: the mask goes off, while bubbleInfo.c keeps the 4 from
        // before.
        mirror.ChangeMirror(null);
        Seconds(0.6f);
        Assert.Equal((4, "disappear", false), (mirror.bubbleInfo.c, mirror.animator.Current().Name, view.maskObject.ActiveSelf));
    }

    [Fact]
    public void A_flight_that_is_cut_short_leaves_the_bubble_at_rest()
    {
        var bubble = Bubble(BubbleType.Normal);
        var wings = Bubble(BubbleType.Wing, 0, 4);
        // Bubble() hands them out in Stay, so without this line the check after the stop would
        // hold even if the flight restored nothing.
        bubble.state = wings.state = BubbleState.Fly;
        var flight = Run(bubble.CoFly([new(0, 1, 0), new(1, 1, 0), new(2, 0, 0)], wings));
        Seconds(0.2f);
        // At 0.2 seconds the flight is still under way, so the routine has to reset both states
        // when it is stopped, not only at its end.
        flight.Stop();
        Assert.Equal((BubbleState.Stay, BubbleState.Stay), (bubble.state, wings.state));

        Run(bubble.CoFly([new(0, 1, 0), new(1, 1, 0), new(2, 0, 0)], wings));
        Seconds(1.3f);
        var cell = Coordinate.PuzzleToWorld(5, 5);
        // The bubble ends in its own cell (5, 5). The wings were put at (4, 5) and have to end
        // with the bubble, one unit lower in z.
        Assert.Equal((cell, cell - new Vector3(0, 0, 1)), (bubble.transform.LocalPosition, wings.transform.LocalPosition));
    }

    [Fact]
    public void A_bubble_that_has_jumped_lies_among_the_others_again()
    {
        var thrown = Bubble(BubbleType.Fireball);
        var target = Bubble(BubbleType.Normal, 1, 2, 1);
        // Hidden graphics are included, so that a part that is off during the jump can't keep a
        // wrong order unnoticed.
        var looks = thrown.AllInChildren<Graphic>(includeInactive: true);
        var orders = looks.ConvertAll(look => look.Order);
        // Both cells are emptied first: the thrown bubble leaves (5, 5), and the callback of the
        // jump puts it into (2, 1), where the target was.
        Stage.grid.Destroy(5, 5);
        Stage.grid.Destroy(2, 1);
        thrown.JumpToAsync(target, null, 0.4f, () => Stage.grid.Set((2, 1), thrown, isMoveShooter: false)).Forget();
        Seconds(0.2f);
        // Halfway through the 0.4 seconds the parts are drawn in the raised range from 30 to 60.
        // After 0.7 seconds they must have exactly the orders noted before.
        Assert.All(looks, look => Assert.InRange(look.Order, 30, 60));
        Seconds(0.5f);
        Assert.Equal(orders, looks.ConvertAll(look => look.Order));
    }

    [Fact]
    public void Fairies_without_a_target_go_back()
    {
        var ball = Bubble(BubbleType.Fireball);
        var target = Bubble(BubbleType.Normal, 1, 2, 1);
        ball.fairyHandler!.SetChildPos();
        ball.SetNewChild();
        Assert.Equal(3, Shown("Fireball"));
        Assert.Equal(0.9f, ball.PlayFairyAndGetDuration([target], 0.2f), 1e-3f);
        // The slots are emptied during the call, before a frame passes: of three fairies only the
        // one at index 2 is left. The objects on the screen follow within the next second.
        Assert.Equal([false, false, true], ball.GetFairy()!.Select(fairy => fairy != null));
        Seconds(1);
        Assert.Equal(1, Shown("Fireball"));
        // Index 2 is the last fairy, so the bubble drops its handler together with it.
        ball.DestroyFairyChild(2);
        Assert.Null(ball.fairyHandler);
    }

    [Fact]
    public void An_orb_shoots_at_what_still_waits_for_it()
    {
        var bubble = Bubble(BubbleType.Orb);
        var orb = bubble.orbHandler!;
        List<BubbleHandler> targets =
            [Bubble(BubbleType.Normal, 1, 1, 1), Bubble(BubbleType.Normal, 1, 2, 1), Bubble(BubbleType.Normal, 1, 3, 1)];
        orb.SetTargets(targets);
        // Only the middle target still waits, as the other two are already matched. The orb passes
        // over one kind of state, which is why two hits show for three targets.
        targets[0].state = targets[2].state = BubbleState.OrbMatch;
        orb.OrbPlay(isTest: false);
        // A new list during play is not taken over: GetTargets still reports the three from
        // before.
        orb.SetTargets([]);
        Assert.Equal((true, 3), (orb.IsPlaying, orb.GetTargets()));
        Seconds(0.5f);
        Assert.Equal(2, Shown("OrbHit"));
        orb.CleanupAfterProjectiles();
        Assert.Equal((0, 0, false), (Shown("OrbHit"), Shown("OrbBall"), orb.IsPlaying));

        // One that goes in the middle of it leaves nothing behind.
        orb.SetTargets(targets);
        orb.OrbPlay(isTest: false);
        Assert.Equal(3, Shown("OrbBall"));
        // Giving the bubble back to the pool has to end the shot too, or its balls and hits would
        // stay on the stage without an owner.
        BubblePoolManager.Instance.Abandon(bubble);
        Seconds(1);
        Assert.Equal((0, 0, false), (Shown("OrbHit"), Shown("OrbBall"), orb.IsPlaying));
    }

    /// <summary>
    /// Sides outside the board get no foam. In row 2 the cells x = 0 and x = 10 are the ends and
    /// lose three sides each. Row 1 lies half a cell over, so its last cell, x = 9, lacks only
    /// Right. Row 0 has nothing above it.
    /// </summary>
    [Theory]
    [InlineData(0, 2, "Right TopRight BottomRight")]
    [InlineData(10, 2, "Left TopLeft BottomLeft")]
    [InlineData(9, 1, "Left TopLeft TopRight BottomLeft BottomRight")]
    [InlineData(4, 0, "Left Right BottomLeft BottomRight")]
    public void A_duck_foams_over_the_cells_around_it(int x, int y, string foam)
    {
        var duck = Bubble(BubbleType.RubberDuck, 1, x, y).RubberDuckHandler!;
        // The index into foams is cast to NeighborDirection, so the array has to follow the enum's
        // order, and so do the names in the expected strings.
        Assert.Equal(
            foam, string.Join(' ', Enumerable.Range(0, 6)
                .Where(side => duck.foams[side].ActiveSelf)
                .Select(side => (NeighborDirection)side)));
    }
}
