/*
 * Checks parts of the interface that move, resize or hide by themselves, such as bubbles, the coin
 * bar, step animations and the toast. Many tests build their part with Make on a canvas created in
 * the constructor, start it, and then move time on with Frame before asserting. The frame counts
 * are therefore part of what is tested. They fit sixty frames to a second, so Frame(60) is about a
 * hideDelay of 1.
 */
using ZelqPlatform.ZoziDedude.Template;

namespace Orbolo.Tests;

public class MovingPartTests : UiTest
{
    readonly Canvas canvas;

    public MovingPartTests() => canvas = new GameObject("Screen").transform.CanvasBelow();

    T Make<T>(Func<RectTransform, T> build) where T : Component
    {
        // Create has to run the builder before it returns, because the builder fills this captured
        // variable and Make would otherwise hand back null.
        T? made = null;
        new Template("Part", () =>
        {
            var root = GameObject.Rect("Part");
            made = build(root.rect);
            return root;
        }).Create(canvas.transform);
        Frame();
        return made!;
    }

    [Fact]
    public void A_bubble_stays_until_its_time_is_over_or_something_else_is_touched()
    {
        var bubble = Make(root => root.Bubble());
        bubble.Show("Hello", hideDelay: 1);
        Frame(60);
        Assert.True(bubble.gameObject.ActiveSelf);
        Frame(60);
        Assert.False(bubble.gameObject.ActiveSelf);

        var answers = new List<int>();
        bubble.Show("Tap me", answers.Add, TextBubble.TailDirection.Up);
        Frame(300);
        Click(bubble.MessageText);
        Assert.True(bubble.gameObject.ActiveSelf);
        // An upward tail is made by mirroring the body, so the text has to be mirrored back: its
        // world scale must stay positive or the letters would be upside down.
        Assert.Equal((-1, 1), (bubble.BodyRect!.LocalScale.Y, MathF.Sign(bubble.MessageText.transform.WorldScale.Y)));
        bubble.OnClickButton(4);
        Assert.Equal([4], answers);

        bubble.Show("Again");
        Frame(30);
        InputQueue.Click(new(5, 5));
        Frame(2);
        Assert.False(bubble.gameObject.ActiveSelf);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(40)]
    public void The_press_that_closes_a_hover_bubble_opens_no_new_one_however_long_it_is_held(int frames)
    {
        var opener = Make(root => root.Button("Open").At(0, -200));
        var bubble = Make(root => root.HoverBubble());
        // The opener lies outside the bubble, so pressing it closes the bubble, and letting go
        // completes a click that would open it again at once. That click has to be swallowed after
        // a short press and after a long one.
        opener.Clicked.Add(() => bubble.ShowWithData(Vector3.Zero, false, "Hello"));
        // The second round shows that only the closing press is swallowed; the next full click
        // opens the bubble again.
        for (var round = 0; round < 2; round++)
        {
            Click(opener);
            Frame(30);
            Assert.True(bubble.gameObject.ActiveSelf);

            InputQueue.Press(MiddleOf(opener));
            Frame(frames);
            InputQueue.Release(MiddleOf(opener));
            Frame(30);
            Assert.False(bubble.gameObject.ActiveSelf);
        }
    }

    [Fact]
    public void The_wheel_moves_what_bubbles_point_at_and_sends_them_away()
    {
        var text = Make(root => root.Bubble());
        text.Show("Hello");
        var hover = Make(root => root.HoverBubble());
        hover.ShowWithData(Vector3.Zero, false, "Hello");
        var team = Make(root => root.Bubble<TeamBattleHoverBubble>("View Team"));
        team.ShowButton(Vector3.Zero, inverseY: false, isProfile: false, data: null);
        var prizes = Templates.Get(RewardBubble.TemplateName)!.Create<RewardBubble>(canvas.transform);
        prizes.Show([RewardInfo.Coin(10)]);
        Frame(30);
        Component[] bubbles = [text, hover, team, prizes];
        Assert.All(bubbles, static bubble => Assert.True(bubble.gameObject.ActiveSelf));

        InputQueue.Wheel(Vector2.UnitY);
        Frame(30);
        Assert.All(bubbles, static bubble => Assert.False(bubble.gameObject.ActiveSelf));
    }

    [Fact]
    public void A_bubble_is_as_large_as_its_text_up_to_a_limit_and_stays_inside_an_area()
    {
        var bubble = Make(root => root.Bubble().At(300, 0));
        bubble.Show("Hi", autoFit: true);
        var size = ((RectTransform)bubble.ScaleRoot).Size;
        Assert.InRange(size.X, 40, 120);
        bubble.Show(string.Join(' ', Enumerable.Repeat("words", 60)), autoFit: true);
        size = ((RectTransform)bubble.ScaleRoot).Size;
        Assert.InRange(size.X, 200, 281);
        Assert.Equal(100, size.Y);
        bubble.KeepBodyInside((RectTransform)canvas.transform, 16);
        // Half the canvas width is 360; the margin, the bubble's own X of 300 and half the body
        // are taken off. A body 280 wide gives 360 - 16 - 300 - 140 = -96, a shift to the left.
        Assert.Equal(360 - 16 - 300 - size.X / 2, ((RectTransform)bubble.ScaleRoot).AnchoredPosition.X, .01f);
    }

    /// <summary>
    /// The gain, held between 1 and 5, gives the number of icons: 3 coins make 3, a loss of 50
    /// still makes 1, and 3800 make 5.
    /// </summary>
    [Theory]
    [InlineData(1200, 1203, 3)]
    [InlineData(1200, 1150, 1)]
    [InlineData(1200, 5000, 5)]
    public void Gained_coins_fly_to_the_bar_and_are_counted(int before, int after, int icons)
    {
        var bar = Make(root => root.CoinBar());
        bar.SetCoinText(before);
        var children = bar.transform.ChildCount;
        var flight = bar.AnimateGain(canvas.transform, after);
        // The icons are children of the bar before any frame has run, and the count must return to
        // its old value when they have landed.
        Assert.Equal(icons, bar.transform.ChildCount - children);
        Frame(100);
        Assert.True(flight.IsCompleted);
        Assert.Equal(
            (after.ToString("N0", System.Globalization.CultureInfo.InvariantCulture), children),
            (bar.GetCountText().Text, bar.transform.ChildCount));
    }

    [Fact]
    public void A_bar_that_ends_during_a_flight_takes_the_coins_with_it()
    {
        var bar = Make(root => root.CoinBar());
        var flight = bar.AnimateGain(canvas.transform, 900);
        Frame(20);
        // The flight must still end with success, and the bar must leave the shared list of
        // instances.
        EngineObject.Destroy(bar.gameObject);
        Frame(3);
        Assert.Equal(ZelqResultType.Success, flight.Result.ResultType);
        Assert.Empty(CoinStatusBarHandler.Instances);
    }

    [Fact]
    public void Steps_run_one_after_another_or_together()
    {
        // The fade finds nothing to fade, yet the scale after it still joins the move. The
        // rotation does not join, so it waits for the longest of them, .4 seconds.
        var animation = Make(root => root.Rect("Moving").With<TweenStepAnimation>(made => made.steps =
        [
            new(new MoveStep { endValue = new(100, 0, 0), duration = .2f, ease = Ease.Linear }, Join: JoinMode.Join),
            new(new FadeStep()), // there is nothing to fade
            new(new ScaleStep { endValue = new(2), duration = .4f, ease = Ease.Linear }, Join: JoinMode.Join),
            new(new RotateStep { endEuler = new(0, 0, 90), duration = .2f, ease = Ease.Linear }),
        ]));
        var moving = (RectTransform)animation.transform;
        var end = animation.PlayAsync();
        Frame(13);
        // Thirteen frames are about .217 seconds. The move of .2 is complete, the scale stands at
        // 1 + .217 / .4 = 1.54, rounded to 1.5, and the rotation has not begun.
        Assert.Equal((100f, 1.5f, 0f), (moving.AnchoredPosition.X, MathF.Round(moving.LocalScale.X, 1), moving.LocalAngle));
        Frame(25);
        Assert.Equal((2f, 90f), (moving.LocalScale.X, MathF.Round(moving.LocalAngle)));
        Assert.True(end.IsCompleted);
        animation.steps = [new(new FadeStep())];
        Assert.False(animation.Play().IsActive);
    }

    [Fact]
    public void An_arch_bulges_to_its_side()
    {
        // The start is not among the waypoints, but the end is. By default seven points come
        // before it with the peak in the middle; a pointCount of 1 leaves just the peak.
        var up = new CurvedMoveStep { endValue = new(100, 0, 0) }.BuildWaypoints(Vector3.Zero);
        Assert.Equal([25, 50, 75, 100, 75, 50, 25, 0], up.Select(point => MathF.Round(point.Y)));
        Assert.Equal([-100, 0], new CurvedMoveStep { endValue = new(100, 0, 0), pointCount = 1, bulge = CurveBulge.Down }.BuildWaypoints(
            Vector3.Zero)
            .Select(point => MathF.Round(point.Y)));
    }

    [Fact]
    public void An_arch_begins_at_its_start_when_its_turn_comes()
    {
        var animation = Make(root => root.Rect("Moving").With<TweenStepAnimation>(made => made.steps =
        [
            new(new ActiveStep { duration = .2f }),
            new(new CurvedMoveStep { startValue = new(50, 0, 0), endValue = new(150, 0, 0), duration = .5f }),
        ]));
        animation.Play();
        // Six frames are still within the first step of .2 seconds, so startValue must not have
        // been applied yet.
        Frame(6);
        Assert.Equal(Vector3.Zero, animation.transform.LocalPosition);
        Frame(9);
        Assert.InRange(animation.transform.LocalPosition.X, 50, 100);
        Frame(40);
        Assert.Equal(150, animation.transform.LocalPosition.X, .01f);
    }

    [Fact]
    public void A_jump_lands_on_a_target_that_moves()
    {
        var jumper = new GameObject("Jumper").transform;
        var target = new GameObject("Target").transform;
        target.Position = new(4, 3, 0);
        jumper.DODynamicJump(target, 2, 2, .5f);
        var highest = 0f;
        for (var i = 0; i < 32; i++)
        {
            // The jump takes .5 seconds, 30 of the 32 frames. The target may then be two steps, or
            // .2, further on, which the tolerance of .25 allows.
            target.Position += new Vector3(.1f, 0, 0);
            Frame();
            highest = Math.Max(highest, jumper.Position.Y);
        }
        Assert.InRange(highest, 3.5f, 5);
        Assert.Equal(3, jumper.Position.Y, .001f);
        Assert.Equal(target.Position.X, jumper.Position.X, .25f);
    }

    [Fact]
    public void Children_of_a_gliding_row_move_to_their_places()
    {
        var row = Make(root => root.Rect("Row", 300, 100).Add<SHorizontalLayoutGroup>());
        var first = row.Rect("First");
        var second = row.Rect("Second");
        Frame(70);
        // Two children share a width of 300, so their centres are at 75 and 225. The new sibling
        // order swaps them gradually.
        Assert.Equal(75, first.AnchoredPosition.X, .01f);
        first.SetAsLastSibling();
        Frame(3);
        Assert.InRange(first.AnchoredPosition.X, 76, 150);
        Frame(70);
        Assert.Equal((225f, 75f), (first.AnchoredPosition.X, second.AnchoredPosition.X));
    }

    [Fact]
    public void Screens_follow_the_difficulty_of_a_level()
    {
        var label = Make(root => root.Label("", TextLook.Body));
        var text = label.With<TextChanger>(changer => (changer.text, changer.normalText, changer.hardText) = (label, "Normal", "Hard"));
        var colour = label.With<ColorChanger>(changer => changer.usePreset = true);
        var active = canvas.With<ActivationChanger>(changer =>
            (changer.targetObject, changer.activationStyle) = (label.gameObject, Common.DifficultyType.Hard));
        foreach (var changer in (StyleChanger[])[text, colour, active])
            changer.Change(Common.DifficultyType.Hard, null);
        Assert.Equal(("Hard", Tint.Bytes(35, 0, 99), true), (label.Text, label.Color, label.gameObject.ActiveSelf));
        active.Change(Common.DifficultyType.Normal, null);
        Assert.False(label.gameObject.ActiveSelf);
        // No text is set for SuperHard, so the call reports an error and the label keeps its last
        // text.
        Assert.True(text.Change(Common.DifficultyType.SuperHard, null).HasError());
        ExpectFailure("textValue is empty");
        Assert.Equal("Hard", label.Text);
    }

    /// <summary>
    /// A small movement decides nothing. Otherwise the larger distance wins whatever its sign, and
    /// a tie counts as vertical.
    /// </summary>
    [Theory]
    [InlineData(4, 3, null)]
    [InlineData(5, 5, false)]
    [InlineData(-6, 5, true)]
    public void A_drag_inside_a_page_belongs_to_the_list_unless_it_goes_sideways(float x, float y, bool? isHorizontal) =>
        Assert.Equal(isHorizontal, ScrollPageChildRouter.DecideHorizontal(x, y));

    [Fact]
    public void A_toast_is_replaced_by_the_next_and_leaves_with_the_popup()
    {
        ToastPopup2.HideIfActive();
        Assert.Null(GameObject.Find("ToastPopup2").Live());
        var toast = ToastPopup2.Instance!;
        var home = toast.tweenTf.AnchoredPosition.Y;
        toast.Show("Elsewhere", needLocalize: false, screenPos: Vector2.Zero);
        Frame(10);
        // It must start from home, not from where the toast before it stood, and its fontScale
        // must not carry over to the next.
        toast.Show("One", needLocalize: false, fontScale: 0);
        Frame();
        Assert.InRange(toast.tweenTf.AnchoredPosition.Y, home, home + 5);
        Frame(60);
        toast.Show("Two", needLocalize: false);
        // That makes 161 frames since "One" was shown, so the second toast has to run on its own
        // time.
        Frame(100);
        Assert.Equal(("Two", TextLook.Body.Size), (toast.messageText.Text, toast.messageText.FontSize));
        Assert.True(toast.gameObject.ActiveSelf);
        Frame(30);
        Assert.False(toast.gameObject.ActiveSelf);
    }
}
