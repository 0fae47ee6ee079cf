/*
 * Checks how bubbles leave the board: by a pop, as an item, or by falling. The tests start the
 * animation as a coroutine with Return as its callback, so Returned lists which views were given
 * back, in which order and with what score. Frames are stepped by hand, and the asserts between
 * the steps fix when the burst shows and when the callback comes. A view must be reported once,
 * which is why several tests look at the whole list rather than at one entry.
 */
namespace Orbolo.Tests;

public class PopTests : ViewTest
{
    [Fact]
    public void A_pop_waits_bursts_scores_with_the_combo_and_gives_the_bubble_back_once()
    {
        // The score is 10 times one more than the combo: 2 gives 30, as 1 gives 20 further down.
        Stage.scoreInfo.popCombo = 2;
        var bubble = Bubble(BubbleType.Normal);
        Pop(bubble, offset: 0.2f);
        // With an offset of 0.2 seconds nothing shows at 0.18. At 0.25 the burst is there but the
        // bubble is not back yet; at 0.35 it is.
        Seconds(0.18f);
        Assert.Equal(0, Shown("MatchAnimation"));
        Seconds(0.07f);
        Assert.Equal((1, 0), (Shown("MatchAnimation"), Returned.Count));
        Seconds(0.1f);
        Assert.Equal([(bubble, 30)], Returned);
        Assert.Equal("30", Stage.GetInChildren<BubbleScoreHandler>()!.text.Text);
        Seconds(0.6f);
        Assert.Equal(0, Shown("BubbleScore"));
        Assert.Single(Returned);
    }

    [Fact]
    public void A_bubble_of_two_colours_keeps_the_other_one()
    {
        // Colour 31 stands for the two colours 3 and 1. Popping 3 leaves 1, and the view is still
        // reported with its score.
        var bubble = Bubble(BubbleType.Normal, 31);
        Pop(bubble, color: 3);
        Seconds(0.3f);
        Assert.Equal([(bubble, 10)], Returned);
        Assert.Equal((1, "bbl_green", 0), (bubble.bubbleInfo.c, bubble.sprite.Sprite!.Name, bubble.transform.LocalPosition.Z));
    }

    [Fact]
    public void A_bubble_that_a_rainbow_takes_does_not_flash_up_in_another_colour()
    {
        var bubble = Bubble(BubbleType.Normal, 2);
        Pop(bubble, by: BubbleType.Rainbow, color: 2);
        Seconds(0.3f);
        // The alpha below a half shows that the bubble is fading, and the sprite's name that it
        // does so in its own colour.
        Assert.Equal(("bbl_blue", true), (bubble.sprite.Sprite!.Name, bubble.sprite.Color.A < 0.5f));
    }

    [Fact]
    public void A_pop_that_fails_still_gives_the_bubble_back_and_one_that_is_stopped_does_not()
    {
        var failing = Bubble(BubbleType.Jar, 0);
        Pop(failing);
        // Taken away after the start, so that the routine throws on its way. The bubble still has
        // to come back, with a score of 0, or the turn would wait for it.
        Stage.scoreInfo = null!;
        Seconds(0.3f);
        Assert.Equal([(failing, 0)], Returned);
        ExpectFailure("[Coroutine]BubbleHandler.CoAnimationMatch::ExceptionOccured/Jar_0/");

        // Stopped before its offset is over, this pop never reaches the callback, so the list
        // still holds just the failed one.
        Pop(Bubble(BubbleType.Normal), offset: 0.1f).Stop();
        Seconds(0.3f);
        Assert.Single(Returned);
    }

    /// <summary>
    /// A combo of -1 means that the turn before had no pop: the pouch then gives 0, while the
    /// balloon still gives the 10 of a first pop.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, 10)]
    [InlineData(1, 20, 20)]
    public void Some_kinds_score_nothing_right_after_a_turn_without_a_pop(int popCombo, int pouch, int balloon)
    {
        Stage.scoreInfo.popCombo = popCombo;
        Run(Bubble(BubbleType.LuckyPouch).CoAnimationLuckyPouch(0, default, 1, true, Stage.effectContainer, Return));
        Run(Bubble(BubbleType.Balloon, 0, 4).CoAnimationBalloon(0, default, 1, true, Stage.effectContainer, Return));
        Seconds(0.7f);
        // The balloon was started second but comes back first, so the scores are compared in that
        // order.
        Assert.Equal([balloon, pouch], Returned.Select(one => one.Score));
    }

    [Fact]
    public void Item_balls_score_ten_times_as_much()
    {
        var fired = Bubble(BubbleType.Lightning);
        var onBoard = Bubble(BubbleType.Lightning, 0, 4);
        // What makes the difference is being the stage's moveShooter: the same kind gives 100 when
        // fired and 10 when it lay on the board.
        Stage.moveShooter = fired;
        Run(fired.CoAnimationSpecialMatch(0, default, true, Stage.effectContainer, Return, null));
        Run(onBoard.CoAnimationSpecialMatch(0, default, true, Stage.effectContainer, Return, null));
        Seconds(0.5f);
        Assert.Equal([(fired, 100), (onBoard, 10)], Returned);
    }

    [Fact]
    public void A_cover_falls_with_its_bubble_and_comes_back_first()
    {
        var bubble = Bubble(BubbleType.Cloud);
        var cover = Bubble(BubbleType.Leaves, 0, 4);
        var start = bubble.transform.Position.Y;
        Run(bubble.CoAnimationDrop(cover, 0.1f, new(0, start - 3, 0), 5, view => Return(view, 0)));
        Seconds(0.5f);
        Assert.Empty(Returned);
        // The cover started in another cell, so a distance below one unit shows that it has joined
        // the falling bubble.
        Assert.True((cover.transform.Position - bubble.transform.Position).Length() < 1);
        Seconds(2);
        // The cover is handed back before the bubble that carries it. Body and animator are
        // checked too, since the view goes on to be used again.
        Assert.Equal([cover, bubble], Returned.Select(one => one.Bubble));
        Assert.False(bubble.Get<PhysicsBody>()!.Enabled);
        Assert.Null(bubble.animator);
    }

    [Fact]
    public void An_endless_fall_ends()
    {
        var bubble = Bubble(BubbleType.Normal);
        // The floor is too deep to be reached, so only a time limit can end the fall. It has to
        // strike between frame 300 and 305, just after five seconds.
        Run(bubble.CoAnimationDrop(null, 0, new(0, -1e9f, 0), 5, view => Return(view, 0)));
        Frame(300);
        Assert.Empty(Returned);
        Frame(5);
        Assert.Single(Returned);
    }

    [Theory, InlineData(-5), InlineData(0), InlineData(5)]
    public void A_word_of_praise_stays_in_the_field(float x)
    {
        var word = Templates.Create("BubbleComboScore")!.Get<BubbleComboScoreHandler>()!;
        word.transform.Position = new(x, -9, 0);
        word.SetData("AWESOME!");
        for (var frame = 0; frame < 20; frame++)
        {
            // Half the word's width in world units, at its present scale. The field reaches 5.625
            // to each side of the middle, and since the scale may change while the word appears,
            // the range is worked out anew for each frame.
            var half = word.text.PreferredWidth / Sprite.LayoutUnitsPerWorldUnit / 2 * word.transform.LocalScale.X;
            Assert.InRange(word.transform.Position.X, half - 5.625f, 5.625f - half);
            Frame(1);
        }
    }
}
