/*
 * Checks motions by stopping them at chosen moments. The constructor builds Popup/Panel/Icon with
 * a canvas on top, and the icon has a scale of 2 so that a motion that ends at 1 is noticed.
 * Frames of a hundredth of a second make the count of frames the time: Frame(51, .01f) is just
 * past the middle of a motion of one second.
 */
namespace Orbolo.Tests.State;

public class MotionTests : GameTest
{
    readonly Transform node;

    public MotionTests()
    {
        var canvas = GameObject.Rect("Popup");
        canvas.Add<Canvas>();
        node = GameObject.Rect("Icon", GameObject.Rect("Panel", canvas.transform).transform).transform;
        node.LocalScale = new(2, 2, 1);
    }

    [Fact]
    public void A_node_knows_what_is_above_it()
    {
        Assert.Equal("/Popup/Panel/Icon", node.GetFullPath());
        Assert.Equal("Popup", node.GetParentCanvas()!.Name);
        // The search starts above the node, so a canvas doesn't find itself.
        Assert.Null(node.GetParentCanvas()!.transform.GetParentCanvas());
        // One byte parts 1 from 0, and 1.5 milliseconds become 1 because the fraction is dropped.
        Assert.Equal((1, 0, 1), (1_048_548L.ToMegaSize(), 1_048_547L.ToMegaSize(), .0015f.ToMilliseconds()));
    }

    [Fact]
    public void A_collected_item_jumps_to_its_place_at_its_own_size()
    {
        // This node hides the field of the same name. It has no parent, so its Position is free of
        // the popup.
        var node = new GameObject("Item").transform;
        node.LocalScale = new(2, 2, 1);
        var jump = node.ItemCollectPuddingJump(new(100, 50, 0), scaleFromZero: true);
        // No frame has run yet: the scale is set to zero by the call itself, after the size to
        // return to has been noted.
        Assert.Equal(Vector3.Zero, node.LocalScale);
        Frame(85, .01f);
        Assert.InRange(node.Position.Y, 60, 100); // in the air
        Frame(40, .01f);
        Assert.False(jump.IsActive);
        ExpectFailure("icon_add"); // the tests have no sounds
        Assert.Equal((new Vector3(100, 50, 0), new Vector3(2, 2, 1)), (node.Position, node.LocalScale));
    }

    [Fact]
    public void A_reward_pops_floats_and_fades_with_its_glow()
    {
        var panel = node.Parent!;
        node.DoFloatAndFadeOut(duration: 1, floatHeight: 50);
        // The glow is a second child of the panel, beside the icon and not under it.
        Assert.Equal(2, panel.ChildCount);
        Frame(42, .01f);
        // The pop has lifted the icon to about 60 and the float adds its 50, which gives the 110
        // at the end.
        Assert.InRange(node.LocalPosition.Y, 60, 65);
        Assert.Equal(2, node.LocalScale.X, .01f);
        Frame(110, .01f);
        Assert.Equal((110, 0), (node.LocalPosition.Y, node.Get<CanvasGroup>()!.Alpha));
        // The glow is gone, while the icon stays in the panel with an alpha of 0.
        Assert.Equal(1, panel.ChildCount);
    }

    [Fact]
    public void A_label_counts_on()
    {
        var label = GameObject.Rect("Label", node).Add<Label>();
        label.Text = "10";
        // Counting starts from the number in the text: halfway from 10 to 20 it reads 15.
        label.DoCount(20, 1);
        Frame(51, .01f);
        Assert.Equal("15", label.Text);
        Frame(60, .01f);
        Assert.Equal("20", label.Text);
    }

    /// <summary>
    /// With the callback, cancelling takes the motion to its end at 100 and the wait finishes
    /// normally. With reThrow the motion stops where it is, near 51, OnComplete isn't called and
    /// the wait is cancelled.
    /// </summary>
    [Theory]
    [InlineData(true, false, 100)]
    [InlineData(false, true, 51)]
    public void A_cancelled_wait_ends_the_motion(bool withCallback, bool reThrow, float place)
    {
        var isDone = false;
        using var cancel = new CancellationTokenSource();
        var move = Tween.MoveLocalX(node, 100, 1).Ease(Ease.Linear).OnComplete(() => isDone = true);
        var wait = move.WaitForCompletionAsync(cancel.Token, withCallback, reThrow);
        Frame(51, .01f);
        cancel.Cancel();
        Frame(2);
        Assert.Equal((false, withCallback, reThrow), (move.IsActive, isDone, wait.IsCanceled));
        Assert.Equal(place, node.LocalPosition.X, 2f);
    }

    [Fact]
    public void A_group_moves_faster_together()
    {
        // A speed for a group that isn't registered is reported and not kept.
        TweenGroupManager.SetTimeScale("screen", 3);
        ExpectFailure("그룹 'screen'가 등록되지 않았습니다");
        TweenGroupManager.RegisterGroup("screen");
        var move = Tween.MoveLocalX(node, 100, 3).Id("screen");
        // The motion already exists, so the speed has to reach it too: three seconds at triple
        // speed take one, and 102 frames are enough.
        TweenGroupManager.SetTimeScale("screen", 3);
        Frame(102, .01f);
        Assert.Equal((100f, false), (node.LocalPosition.X, move.IsActive));
        Assert.Equal((true, 3f), (TweenGroupManager.TryGetTimeScale("screen", out var speed), speed));
        Tween.MoveLocalX(node, 0, 3).Id("screen");
        // Leaving the group also ends its motions, and its speed reads as 1 again.
        TweenGroupManager.UnregisterGroup("screen");
        Assert.False(Tweens.Any("screen"));
        Assert.Equal((false, 1f), (TweenGroupManager.TryGetTimeScale("screen", out speed), speed));
    }

    [Fact]
    public void A_presentation_is_written_from_top_to_bottom()
    {
        var calls = new List<string>();
        var show = new InsertSequenceHelper();
        show.InsertCallback(() => calls.Add("a"));
        // A delay moves the place where the next callback goes in, so "b" lies at 0.5 seconds.
        show.Delay(.5f);
        show.InsertCallback(() => calls.Add("b"));
        // Nothing follows this delay, but it still holds the end back until a full second has
        // passed.
        show.DelayAtLast(.5f);
        var end = show.AsyncWaitForCompletion();
        Frame(40, .01f);
        Assert.Equal(["a"], calls);
        Frame(20, .01f);
        Assert.Equal(["a", "b"], calls);
        Assert.False(end.IsCompleted);
        Frame(45, .01f);
        Assert.True(end.IsCompleted);
    }
}
