/*
 * Feeds made-up pointer and key input through InputQueue and checks which components hear of it,
 * and in what order. Box puts a Probe on an image, and the probe writes its calls to the shared
 * log; Took hands the log over and empties it, so each check covers the steps since the last.
 * Queued input does nothing until Frame runs. Some tests skip the queue and ask
 * EventSystem.FindHits directly, which lists the topmost graphic first.
 */
namespace Orbolo.Tests;

public class EventTests : UiTest
{
    readonly List<string> log = [];

    /// <summary>Writes down what it gets.</summary>
    sealed class Probe : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit, IPointerClick
    {
        internal List<string> Log = null!;
        public void OnPointerDown(PointerEvent e) => Log.Add($"{Name} down");
        public void OnPointerUp(PointerEvent e) => Log.Add($"{Name} up");
        public void OnPointerEnter(PointerEvent e) => Log.Add($"{Name} enter");
        public void OnPointerExit(PointerEvent e) => Log.Add($"{Name} exit");
        public void OnPointerClick(PointerEvent e) => Log.Add($"{Name} click");
    }

    sealed class DragProbe : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag
    {
        internal List<string> Log = null!;
        public void OnPotentialDrag(PointerEvent e) => Log.Add("potential");
        public void OnBeginDrag(PointerEvent e) => Log.Add("begin");
        public void OnDrag(PointerEvent e) => Log.Add($"drag {e.Delta.X}");
        public void OnEndDrag(PointerEvent e) => Log.Add("end");
    }

    Image Box(string name, float x, float y, float size = 100, Transform? parent = null)
    {
        var image = Make<Image>(x, y, size, size, parent);
        image.Name = name;
        image.Add<Probe>().Log = log;
        return image;
    }

    string Took()
    {
        var took = string.Join(", ", log);
        log.Clear();
        return took;
    }

    /// <summary>
    /// The click is spread over several frames, and three are enough for the press, the release and
    /// the click itself.
    /// </summary>
    void Click(Vector2 at)
    {
        InputQueue.Click(at);
        Frame(3);
    }

    [Fact]
    public void The_topmost_element_gets_the_click_and_its_parents_feel_the_pointer()
    {
        var back = Box("back", 0, 0, 300);
        Box("child", 0, 0, 100, back.transform);
        InputQueue.Move(At(0, 0));
        Frame();
        // Entering goes from the parent to the child. Down, up and click below go to the child
        // alone.
        Assert.Equal("back enter, child enter", Took());
        Click(At(0, 0));
        Assert.Equal("child down, child up, child click", Took());
        InputQueue.Move(At(100, 0));
        Frame();
        // The child reaches to 50 and its parent to 150, so at 100 the pointer has left just the
        // child.
        Assert.Equal("child exit", Took());
        InputQueue.Press(At(100, 0));
        Frame();
        InputQueue.Release(At(500, 0));
        Frame();
        // The release goes to the element that was pressed, though the pointer has left it. There
        // is no click, as it ended outside.
        Assert.Equal("back down, back exit, back up", Took());
    }

    [Fact]
    public void Hits_follow_the_order_in_which_canvases_are_drawn()
    {
        var low = Box("low", 0, 0);
        Box("high", 0, 0);
        var lifted = low.gameObject.Add<Canvas>();
        lifted.OverridesSorting = true;
        lifted.Order = 30000;
        var hits = new List<CanvasGraphic>();
        EventSystem.FindHits(At(0, 0), hits);
        // A canvas without a raycaster of its own is out of reach.
        Assert.Equal(["high"], hits.Select(hit => hit.Name));
        // Now the lifted canvas can be hit, and its high order puts it first, although "low" is
        // the earlier sibling.
        lifted.Add<UiRaycaster>();
        hits.Clear();
        EventSystem.FindHits(At(0, 0), hits);
        Assert.Equal(["low", "high"], hits.Select(hit => hit.Name));

        // Taken off again in the same frame, and put back on.
        EngineObject.Destroy(lifted.Get<UiRaycaster>());
        EngineObject.Destroy(lifted);
        // What is destroyed can't be found any more, even before the frame has cleared it away.
        Assert.Null(low.Get<Canvas>());
        Frame();
        hits.Clear();
        EventSystem.FindHits(At(0, 0), hits);
        // Without a canvas of its own, "low" is sorted by its place among its siblings again, and
        // the later sibling is on top.
        Assert.Equal(["high", "low"], hits.Select(hit => hit.Name));
    }

    [Fact]
    public void Groups_and_clips_decide_what_can_be_hit()
    {
        Box("back", 0, 0, 400);
        var window = Make<ClipBox>(0, 0, 100, 100);
        // The box covers 10 to 110, but the window ends at 50. So the click at 40 hits it, and the
        // one at 80 falls through to the back.
        var inside = Box("inside", 60, 0, 100, window.transform);
        Click(At(40, 0));
        Click(At(80, 0));
        Assert.Contains("inside click", log);
        Assert.Contains("back click", log);
        log.Clear();
        // The group takes the box out of reach without switching it off, which the last check
        // makes sure of.
        window.Add<CanvasGroup>().BlocksInput = false;
        Click(At(40, 0));
        Assert.DoesNotContain("inside click", log);
        Assert.True(inside.IsActiveAndEnabled);
    }

    [Fact]
    public void A_drag_begins_after_its_threshold_and_lets_go_of_the_button_inside()
    {
        var list = Make<Image>(0, 0, 400, 400);
        list.Add<DragProbe>().Log = log;
        Box("button", 0, 0, 100, list.transform);
        InputQueue.Press(At(0, 0));
        Frame();
        // A move of 6 stays below the threshold, so the list has heard of a possible drag and
        // nothing more. At 16 it begins.
        InputQueue.Move(At(6, 0));
        Frame();
        Assert.Equal("button enter, button down, potential", Took());
        InputQueue.Move(At(16, 0));
        Frame();
        // The button gets its release as the drag begins, so that it doesn't stay pressed, and it
        // gets no click later. The first step counts from the last place: 16 - 6 = 10.
        Assert.Equal("begin, button up, drag 10", Took());
        InputQueue.Release(At(16, 0));
        Frame();
        Assert.Equal("end", Took());
    }

    [Fact]
    public void A_button_answers_the_primary_pointer_only_while_it_and_its_groups_allow()
    {
        var clicks = 0;
        var button = Make<Image>(0, 0, 100, 100).Add<Button>();
        button.Clicked.Add(() => clicks++);
        Click(At(0, 0));
        // Pointer 1 isn't the primary one, so its press and release must not add a click.
        InputQueue.Press(At(0, 0), 1);
        InputQueue.Release(At(0, 0), 1);
        Frame(3);
        Assert.Equal(1, clicks);
        button.Interactable = false;
        Click(At(0, 0));
        button.Interactable = true;
        var group = Canvas.Add<CanvasGroup>();
        group.Interactable = false;
        Click(At(0, 0));
        // Neither of the two clicks in between has counted: the first met a disabled button, the
        // second a disabled group above an enabled one. The group's state shows in the button.
        Assert.Equal((1, ControlState.Disabled), (clicks, button.State));
        group.Interactable = true;
        EventSystem.Select(button.gameObject);
        // The key presses the selected button without any pointer, which makes the second click.
        InputQueue.KeyDown(KeyCode.Enter);
        Frame();
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void A_button_that_destroys_itself_when_pressed_ends_the_click_quietly()
    {
        var image = Box("gone", 0, 0);
        image.Add<Killer>();
        Click(At(0, 0));
        // The object is gone in the middle of the press, so release, click and exit have nobody
        // left to go to.
        Assert.Equal("gone enter, gone down", Took());
    }

    sealed class Killer : Component, IPointerDown
    {
        public void OnPointerDown(PointerEvent e) => EngineObject.DestroyNow(gameObject);
    }

    [Fact]
    public void Toggles_can_be_set_silently_and_exclude_each_other()
    {
        var group = Canvas.Add<ToggleGroup>();
        var changes = new List<string>();
        var toggles = new[] { "a", "b" }.Select((name, i) =>
        {
            var toggle = Make<Image>(i * 100, 0, 80, 80).Add<Toggle>();
            toggle.Group = group;
            toggle.Changed.Add(on => changes.Add($"{name} {on}"));
            return toggle;
        }).ToArray();
        // Sets the starting state without telling the listeners, so the changes noted below come
        // from the clicks alone.
        toggles[0].SetWithoutEvent(true);
        Assert.Empty(changes);
        Click(At(100, 0));
        // The group first switches the old one off and then the new one on, and both report it.
        Assert.Equal(["a False", "b True"], changes);
        // A click on the one that is on leaves it on, so the group doesn't end up with none.
        Click(At(100, 0));
        Assert.True(toggles[1].IsChecked);

        // One that is on already takes over when it joins.
        var late = Make<Image>(200, 0, 80, 80).Add<Toggle>();
        late.IsChecked = true;
        late.Group = group;
        Assert.False(toggles[1].IsChecked);
    }

    [Fact]
    public void Things_in_the_world_are_hit_below_every_canvas()
    {
        var stone = new GameObject("stone");
        stone.transform.Position = new(1, 2, 0);
        stone.Add<HitBox>().Size = new(2, 1);
        stone.Add<Probe>().Log = log;
        // One unit of the world is 64 on the canvas here, so the stone's middle is at (64, 128).
        // It is 2 units wide and reaches 64 to each side, which puts 60 to the right just inside.
        Click(At(64 + 60, 128));
        Assert.Equal("stone enter, stone down, stone up, stone click", Took());
        Make<Image>(64, 128, 200, 200);
        Click(At(64, 128));
        // The image now covers the stone and takes the click, so the stone merely notices that the
        // pointer has left.
        Assert.Equal("stone exit", Took());
    }

    [Fact]
    public void What_is_scaled_to_nothing_is_out_of_reach()
    {
        // A scale of zero can't be undone, so a point on the screen has no place inside such an
        // object. The click is far from both and must not count as a hit by that.
        Box("flat", 0, 0).transform.LocalScale = new(0, 1, 1);
        var stone = new GameObject("stone");
        stone.Add<HitBox>();
        stone.Add<Probe>().Log = log;
        stone.transform.LocalScale = Vector3.Zero;
        Click(At(200, 100));
        Assert.Empty(log);
    }

    [Fact]
    public void A_canvas_inside_a_clip_is_cut_with_it()
    {
        var window = Make<ClipBox>(0, 0, 100, 100);
        var inside = Box("inside", 60, 0, 100, window.transform);
        // Its own canvas and raycaster don't free the box from the window around it: 80 lies in
        // the box but beyond the window's edge at 50.
        inside.Add<Canvas>();
        inside.Add<UiRaycaster>();
        Click(At(80, 0));
        Assert.Empty(log);
        Click(At(40, 0));
        Assert.Contains("inside click", log);
    }

    [Fact]
    public void What_is_drawn_above_is_hit_first()
    {
        var one = Box("one", 0, 0);
        var second = GameObject.Rect("Second").Add<Canvas>();
        second.Add<UiRaycaster>();
        var two = Box("two", 0, 0, 100, second.transform);
        Order(two, one);
        // Among canvases too, the later sibling is on top, so moving the first canvas to the end
        // turns the order around.
        Canvas.transform.SetAsLastSibling();
        Order(one, two);
        // One that sorts itself stands above its whole canvas, also above later siblings.
        second.gameObject.SetActive(false);
        var later = Box("later", 0, 0);
        one.Add<UiRaycaster>();
        var own = one.Add<Canvas>();
        own.OverridesSorting = true;
        Order(one, later);
        // Destroyed in two ways, at the end of the frame and at once. The order must follow both
        // without waiting for a frame.
        EngineObject.Destroy(own);
        EngineObject.DestroyNow(one.Get<UiRaycaster>());
        Order(later, one);

        // Hit order and draw order are worked out separately and have to agree. Hits list the
        // upper one first, whereas in the draw list the upper one comes later and has the higher
        // index. The list of hits must hold exactly these two.
        static void Order(Image upper, Image lower)
        {
            var hits = new List<CanvasGraphic>();
            EventSystem.FindHits(At(0, 0), hits);
            Assert.Equal([upper, lower], hits);
            DrawList.Sort();
            Assert.True(upper.ListIndex > lower.ListIndex);
        }
    }

    [Fact]
    public void A_quick_drag_counts_in_full_whatever_it_passes_over()
    {
        var list = Make<Image>(0, 0, 400, 400);
        list.Add<DragProbe>().Log = log;
        Make<Image>(100, 0, 50, 50, list.transform);
        InputQueue.Press(At(0, 0));
        InputQueue.Move(At(100, 0));
        InputQueue.Release(At(100, 0));
        Frame(3);
        // The whole way of 100 arrives in one step, though press, move and release were queued
        // together and the pointer ends over another image.
        Assert.Equal("potential, begin, drag 100, end", Took());
    }

    [Fact]
    public void Switching_events_off_lets_go_of_a_drag()
    {
        Make<Image>(0, 0, 400, 400).Add<DragProbe>().Log = log;
        InputQueue.Press(At(0, 0));
        InputQueue.Move(At(50, 0));
        Frame(2);
        log.Clear();
        EventSystem.IsEnabled = false;
        // The release comes while events are off. After they are back on, the move must not carry
        // on the old drag, so there is one "end" and no further "drag".
        InputQueue.Release(At(50, 0));
        Frame();
        EventSystem.IsEnabled = true;
        InputQueue.Move(At(0, 0));
        Frame(2);
        Assert.Equal("end", Took());
    }

    [Fact]
    public void A_key_on_a_broken_button_does_not_stop_the_frame()
    {
        var button = Make<Image>(0, 0, 100, 100).Add<Button>();
        button.Clicked.Add(() => throw new InvalidOperationException("broken"));
        EventSystem.Select(button.gameObject);
        InputQueue.KeyDown(KeyCode.Enter);
        Frame();
        // The exception is caught and reported instead of leaving Frame, and this call looks for
        // that report.
        ExpectFailure("broken");
    }

    [Fact]
    public void A_button_that_is_switched_off_under_the_finger_looks_normal_again()
    {
        var button = Make<Image>(0, 0, 100, 100).Add<Button>();
        button.PressedTint = Tint.Black;
        InputQueue.Press(At(0, 0));
        Frame();
        Assert.Equal(Tint.Black, button.TargetGraphic!.Shade);
        button.Enabled = false;
        // The tint is taken back at once, without a frame in between.
        Assert.Equal(Tint.White, button.TargetGraphic.Shade);
    }

    [Fact]
    public void Only_one_is_selected_also_when_leaving_one_selects_another()
    {
        var toggles = new[] { 0, 100, 200 }.Select(x => Make<Image>(x, 0, 80, 80).Add<Toggle>()).ToArray();
        toggles[0].Add<Passer>().To = toggles[1].gameObject;
        EventSystem.Select(toggles[0].gameObject);
        // Leaving the first toggle makes its Passer select the second while this call is still
        // under way. The inner choice wins, and the third must not end up selected as well.
        EventSystem.Select(toggles[2].gameObject);
        Assert.Equal([toggles[1]], toggles.Where(toggle => toggle.State == ControlState.Selected));
    }

    sealed class Passer : Component, IDeselect
    {
        internal GameObject To = null!;
        public void OnDeselect() => EventSystem.Select(To);
    }
}
