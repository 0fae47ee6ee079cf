/*
 * Checks what a BubbleHandler shows for each kind of record, and that pooled views and their parts
 * carry nothing over to the next bubble. Look turns a view into text: the names of its visible
 * pictures, then the name of its live moving part. Tests build a bubble on the stage, change its
 * data, its mode or its owner, and compare that text or the parts below it. BubblePoolManager
 * takes bubbles back through Abandon and hands them out through GetItem.
 */
namespace Orbolo.Tests;

public class BubbleLookTests : ViewTest
{
    /// <summary>Main picture, second half, bubble inside, and the part that moves.</summary>
    static string Look(BubbleHandler bubble) => string.Join(' ', new[] { bubble.sprite, bubble.sprite2, bubble.bubbleIn }
        .Where(face => face.gameObject.ActiveSelf).Select(face => face.Sprite?.Name ?? "-")
        .Append(bubble.animator.Live()?.Name ?? bubble.fairyHandler.Live()?.Name ?? bubble.etc.Live()?.Name
            ?? bubble.iceShine.Live()?.Name));

    /// <summary>
    /// A bubble without a moving part still gets an empty last entry, which is why plain looks end
    /// in a space. Colour 31 shows two halves, green for 1 and orange for 3. Where a part replaces
    /// the pictures, as for WaterBalloon, its name stands alone.
    /// </summary>
    [Theory]
    [InlineData(BubbleType.Normal, 2, "bbl_blue ")]
    [InlineData(BubbleType.Normal, 31, "bbl_green bbl_orange_duo ")]
    [InlineData(BubbleType.Normal, 99, "bubble_6 ")]
    [InlineData(BubbleType.Jar, 42, "bbl_jar_blue ")]
    [InlineData(BubbleType.GhostDisable, 3, "bbl_ghost_orange bbl_orange ")]
    [InlineData(BubbleType.GhostDisable, 99, "ghost ")]
    [InlineData(BubbleType.Minus, 1, "bbl_minus bbl_green ")]
    [InlineData(BubbleType.Metal, 0, "bbl_metal ")]
    [InlineData(BubbleType.Wood, 2, "bbl_wood2 ")]
    [InlineData(BubbleType.Mud, 3, "bbl_mud3 ")]
    [InlineData(BubbleType.Ice, 0, "bbl_ice IceShine")]
    [InlineData(BubbleType.ArrowLeftUp, 0, "bbl_lightningarrow ArrowBubble")]
    [InlineData(BubbleType.ColorSparkBall3, 4, "bbl_pink ColorSparkBallBubble")]
    [InlineData(BubbleType.Wing, 1, "ReadyBoosterWing")]
    [InlineData(BubbleType.Wing, 0, "WingBubble")]
    [InlineData(BubbleType.Rainbow, 0, "icon_rainbow_bbl ReadyRainbowOnBoard")]
    [InlineData(BubbleType.WaterBalloon, 0, "WaterBalloon")]
    [InlineData(BubbleType.RubberDuck, 1, "RubberDuck")]
    public void A_record_has_its_look(BubbleType type, int color, string look) => Assert.Equal(look, Look(Bubble(type, color)));

    /// <summary>One that failed or asked for a picture that isn't there would fail the test.</summary>
    [Fact]
    public void Every_type_can_be_drawn_one_after_another_on_one_view()
    {
        var bubble = Bubble(BubbleType.Normal);
        foreach (var type in Enum.GetValues<BubbleType>())
        {
            // These kinds are left out of the drawing check.
            if (type is BubbleType.None or BubbleType.RandomAssists or BubbleType.Event or BubbleType.Wolf or BubbleType.WolfNeighbor)
                continue;
            // Duo needs a two-digit colour, as a single digit is reported as an error. Mud takes
            // its picture from the number, as 3 gives bbl_mud3, so it starts at 1.
            bubble.SetData(new((int)type, 5, 5, type is BubbleType.Duo ? 99 : type is BubbleType.Mud ? 1 : 0),
                BubbleState.Stay, isSuper: false, isShooter: true);
            Frame(2);
            Assert.True(bubble.IsActiveAnyObject(out _) || bubble.fairyHandler != null, $"{type} can't be seen");
        }

        // A plain red after all the others shows whether any picture or part was left on the view.
        bubble.SetData(new(0, 5, 5, 0), BubbleState.Stay, false, false);
        Assert.Equal("bbl_red ", Look(bubble));
        Assert.Empty(bubble.AllInChildren<Animator>()); // all parts went back to their pools
    }

    [Theory]
    [InlineData(BubbleType.LuckyPouch)]
    [InlineData(BubbleType.ColorSparkBall2)]
    public void A_part_that_was_hidden_or_covered_shows_on_its_next_bubble(BubbleType type)
    {
        // With the pool emptied, the part made here is the one the next bubble gets back.
        // Assert.Same below proves that it was reused, so the comparison really tests a used part.
        ZelqModule.ObjectPooling.ObjectPoolManager.Instance.ClearAllPooledObjects();
        var bubble = Bubble(type);
        var part = bubble.fairyHandler!;
        var shown = Shown(bubble);
        // The part goes back to its pool both covered and hidden, the two states that must not
        // last into its next use.
        bubble.OnCoverStateChanged(true);
        bubble.HideBubble();
        BubblePoolManager.Instance.Abandon(bubble);

        var next = BubblePoolManager.Instance.GetItem(Stage.grid.transform)!;
        next.SetData(new((int)type, 0, 0, 0), BubbleState.Stay, isSuper: false, isShooter: true);
        Assert.Same(part, next.fairyHandler);
        Assert.Equal(shown, Shown(next));

        // The spread builds the list at once. A lazy query would be read at the comparison, after
        // the views had already changed.
        static IEnumerable<string> Shown(BubbleHandler bubble) =>
            [.. bubble.AllInChildren<SpriteView>().Where(view => view.Enabled).Select(view => $"{view.Name} {view.Order}")];
    }

    [Fact]
    public void Bulbs_pouches_and_shutters_show_their_stage()
    {
        // The bulb's number counts from 0 and its animation names from 1, so 2 plays "03".
        Assert.Equal("03", Bubble(BubbleType.Bulb, 2).animator!.Current().Name);
        Assert.Equal("2_idle", Bubble(BubbleType.LuckyPouch, 2, 4).fairyHandler!.anim!.Current().Name);
        Assert.Equal("2_hit", Bubble(BubbleType.LuckyPouch, 1, 3).fairyHandler!.anim!.Current().Name);
        Assert.Equal("closeIdle", Bubble(BubbleType.ShutterClose, 0, 2).animator!.Current().Name);
    }

    [Fact]
    public void A_wrong_colour_is_reported()
    {
        Bubble(BubbleType.Normal, 120);
        // Each report is expected right after the bubble that caused it, so the two can't be mixed
        // up.
        ExpectFailure("bubble color is not match - 120");
        Bubble(BubbleType.Duo, 3);
        ExpectFailure("SetDuo color is error- 3");
    }

    [Fact]
    public void Colour_blind_mode_redraws_what_is_on_the_board_and_fades_shells_while_aiming()
    {
        var plain = Bubble(BubbleType.Normal, 2);
        var ghost = Bubble(BubbleType.GhostEnable, 0, 4);
        var wood = Bubble(BubbleType.Wood, 1, 3);
        var chained = Bubble(BubbleType.Chain, 2, 6);
        var charged = Bubble(BubbleType.ColorSparkBall1, 2, 8);
        // The mode is still off, so hiding must leave the shell fully opaque.
        ghost.HideUI();
        Seconds(0.6f);
        Assert.Equal(1, ghost.sprite.Color.A);

        Assets.AddMade(_ => new SpriteAtlas(new("marked", [], []), []));
        // The looks below are read without a frame in between, so switching the mode has to redraw
        // the bubbles on the board at once.
        PlayerInfo.EnableColorBlind = true;
        Assert.Equal("bbl_blue_blind ", Look(plain));
        Assert.Equal("bbl_chain bbl_blue_blind ", Look(chained));
        Assert.StartsWith("bbl_blue_blind ", Look(charged));
        ghost.HideUI();
        wood.HideUI();
        Seconds(0.6f);
        // The ghost's shell fades to 0.2 while wood stays at 1. Rounding absorbs what the fade
        // leaves in the last digits.
        Assert.Equal((0.2f, 1), (MathF.Round(ghost.sprite.Color.A, 3), wood.sprite.Color.A));
        ghost.ShowUI();
        Seconds(0.6f);
        Assert.Equal(1, ghost.sprite.Color.A);

        BubblePoolManager.Instance.Abandon(plain);
        PlayerInfo.EnableColorBlind = false;
        // A bubble given back to the pool must leave the animator, while the ghost still on the
        // board stays in it even with the mode off.
        Assert.DoesNotContain(plain, Stage.hideAnimator);
        Assert.Contains(ghost, Stage.hideAnimator);
    }

    [Fact]
    public void A_bubble_that_fell_takes_no_tail_into_its_next_level()
    {
        var bubble = Bubble(BubbleType.Normal, 2);
        bubble.StartDropTailEffect();
        BubblePoolManager.Instance.Abandon(bubble);
        // Inactive children are searched as well, since a tail that was merely switched off would
        // come along with the reused bubble.
        Assert.Empty(bubble.AllInChildren<DropTailHandler>(includeInactive: true));
    }

    /// <summary>
    /// The lastBonus column matters just where it is 2500; any other value means that 9000 is
    /// expected. Wood adds to the turn's score at 0 but not at 2.
    /// </summary>
    [Theory]
    [InlineData(BubbleType.Wood, 2, 1, false)]
    [InlineData(BubbleType.Wood, 0, 1, true)]
    [InlineData(BubbleType.Fire, 0, 2500, false)]
    public void Scores(BubbleType type, int color, int lastBonus, bool addsToTurn)
    {
        var bubble = Bubble(type, color);
        Assert.Equal(addsToTurn, bubble.CanAddPopScore());
        Assert.Equal(lastBonus == 2500 ? 2500 : 9000, bubble.GetClearScore(2, 3));
        // The order of arguments matters: the two-coloured bubble comes first here, whereas
        // Glimmet.ColorCompare takes the shot first and accepts (3, 23).
        Assert.True(BubbleHandler.HasSameColor(23, 3) && BubbleHandler.HasSameColor(23, 2) && !BubbleHandler.HasSameColor(3, 23));
    }
}
