/*
 * Checks popups as the game uses them, through Scene and PopupUtility: their order, queue,
 * curtain, input and what remains when they are gone. The constructor registers the templates A, B
 * and C, which all build a Talker. A Talker writes its entering, standing and leaving into a
 * shared list, and static switches make it fail or ask for another popup. Tests request popups,
 * advance frames until an entry appears, and often finish with AssertIdle, which finds locks or
 * objects left behind.
 */
using ZelqPlatform.Sorvanic;

namespace Orbolo.Tests;

public class PopupTests : UiTest
{
    static readonly List<string> told = [];

    /// <summary>Says what happens to it.</summary>
    sealed class Talker : BasePopupHandler
    {
        /// <summary>
        /// Static, since a test has no Talker in hand before the template has built it. The
        /// constructor resets it for the next test.
        /// </summary>
        internal static bool Fails;

        /// <summary>What it asks for as it leaves.</summary>
        internal static string? Next;

        public override ZelqResult OnWillEnter(object? param)
        {
            told.Add($"{Name} enters with {param}");
            base.OnWillEnter(param);
            return Fails ? ZelqResult.Failure : ZelqResult.Success;
        }

        public override ZelqResult OnDidEnter(object? param)
        {
            told.Add($"{Name} stands");
            return base.OnDidEnter(param);
        }

        public override ZelqResult OnWillLeave()
        {
            told.Add($"{Name} leaves");
            if (Next is { } next)
            {
                // Cleared before the request, because the popup asked for may be a Talker too and
                // would otherwise ask for itself again when it leaves.
                Next = null;
                Scene.ShowPopup(next);
            }
            return base.OnWillLeave();
        }

        internal void Press() => Scene.CloseImmediate("pressed");
    }

    public PopupTests()
    {
        told.Clear();
        Talker.Fails = false;
        Talker.Next = null;
        foreach (var name in (string[])["A", "B", "C"])
            Templates.Register(name, Build);
    }

    static GameObject Build() =>
        PopupFrame.Build<Talker>("Yes", new(600, 500), (popup, body) => body.MainButton("OK").OnClick(popup.Press));

    /// <summary>
    /// Nothing may be left of any popup: no input lock, no pending request and no object under the
    /// popup parent. Popups need some frames to leave, so call it after those have passed.
    /// </summary>
    static void AssertIdle()
    {
        Assert.False(ScreenMultiLock.IsLock);
        Assert.False(Scene.IsPopupBusy);
        Assert.Equal(0, PopupUtility.PopupParent.transform.ChildCount);
    }

    [Fact]
    public void A_popup_enters_over_its_curtain_and_the_queue_goes_on_when_it_has_left()
    {
        Scene.ShowPopup("A", 1, closed => told.Add($"A closed with {closed}"));
        Scene.QueuePopup("B", 2);
        FrameUntil(() => told.Contains("A stands"));
        var popup = Scene.CurrentPopup!;
        Assert.Equal(1000, popup.Canvas!.Order);
        // The curtain lies 5 below its popup and so above whatever is behind. A popup opened over
        // another gets an order 1000 higher.
        Assert.Equal(995, UIBlocker.GetUIBlocker(popup.InstanceId)!.canvas.Order);

        Click(popup.GetInChildren<CustomButton>()!);
        Assert.True(Scene.IsPopupBusy);
        FrameUntil(() => told.Contains("B stands"));
        // The close callback of A comes before B enters, so what it does is finished when the next
        // in the queue starts.
        Assert.Equal(["A enters with 1", "A stands", "A leaves", "A closed with pressed", "B enters with 2", "B stands"], told);
        Assert.Null(UIBlocker.GetUIBlocker(popup.InstanceId));

        Scene.ShowPopup("C");
        FrameUntil(() => told.Contains("C stands"));
        Assert.Equal(2000, Scene.CurrentPopup!.Canvas!.Order);
        // B lies behind C here, so it is closed by name; the call after it closes the one in
        // front.
        Scene.CloseByNamePopup("B");
        Scene.CloseImmediate();
        Frame(30);
        AssertIdle();
    }

    /// <summary>One opens the popup by a click, so a second that soon was meant for what was there before.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(.5f, true)]
    public void A_button_pressed_while_its_popup_still_moves_is_pressed_when_it_stands(float secondsToLoad, bool isPressed)
    {
        InputQueue.Click(new(5, 5));
        PopupUtility.PendingPreEntranceDelayMs = (int)(secondsToLoad * 1000);
        Scene.ShowPopup("A");
        // No parameter was given, and null adds nothing to the text, hence the space at the end.
        FrameUntil(() => told.Contains("A enters with "));
        Frame(4);
        // The popup is still moving, so the press may not act yet. After a load of .5 seconds it
        // is kept and carried out once A stands; without the wait it comes too soon after the
        // opening click and is ignored.
        InputQueue.Click(MiddleOf(Scene.CurrentPopup!.GetInChildren<CustomButton>()!));
        Frame(2);
        Assert.Equal(["A enters with "], told);
        Frame(30);
        Assert.Equal(isPressed ? ["A enters with ", "A stands", "A leaves"] : ["A enters with ", "A stands"], told);
    }

    /// <summary>Ways to ask for a popup, all in one frame; each has to end once, whatever becomes of it.</summary>
    [Fact]
    public void Ten_requests_in_one_frame_end_once_each_and_leave_no_lock()
    {
        var ends = new int[10];
        for (var i = 0; i < ends.Length; i++)
        {
            // The callbacks run after the loop. They would all see the final i, 10, which is
            // outside the array, so each needs its own copy.
            var mine = i;
            var name = i == 7 ? "there is none" : "ABC"[i % 3].ToString();
            if (i % 2 == 0)
                Scene.ShowPopup(name, i, _ => ends[mine]++);
            else
                Scene.QueuePopup(name, i, _ => ends[mine]++);
        }
        // Far more closes than popups, one every 7 frames, so they also hit popups that are
        // entering, leaving or not there at all. The resize at frame 20 comes in between.
        for (var i = 0; i < 600; i++)
        {
            // Now and then while something is still on its way.
            if (i % 7 == 0)
                Scene.CloseImmediate();
            if (i == 20)
                Screen.Resize(1280, 960);
            Frame();
        }
        Assert.All(ends, count => Assert.Equal(1, count));
        AssertIdle();
        ExpectFailure("there is none could not be loaded");
    }

    [Fact]
    public void A_hundred_clicks_while_it_moves_press_a_button_once()
    {
        var answers = new List<object?>();
        CommonTwoButtonPopup.Show("Quit Game", "Do you want to leave the game?", "No", "Yes", callback: answers.Add);
        Frame(2);
        // Inactive objects are searched too, since after two frames the popup may not be fully
        // shown.
        var yes = Scene.CurrentPopup!.AllInChildren<CustomButton>(includeInactive: true).Find(button => button.Name == "Yes")!;
        for (var i = 0; i < 100; i++)
        {
            // The variable is never reassigned; the check covers the frames after the popup and
            // its button have been destroyed, when there is no place to click.
            if (yes != null)
                InputQueue.Click(MiddleOf(yes));
            Frame();
        }
        Assert.Equal([true], answers);
        AssertIdle();
    }

    [Fact]
    public void A_video_that_failed_is_paid_once_and_the_coins_are_counted()
    {
        Wallet.Gain("coin", 90);
        Scene.ShowPopup("AlertPopup", AlertPopupHandler.ALERT_TYPE.VIDEO_FAIL_REWARD);
        Frame(40);
        var popup = (AlertPopupHandler)Scene.CurrentPopup!;
        popup.btnGreen.Press();
        popup.btnExit.Press();
        var shown = popup.coinStatusBar.GetCountText();
        // Both buttons pay the 10 coins, but only the first press counts: 100, not 110. The wallet
        // is paid at once while the bar still shows 90 and catches up as the coins arrive.
        Assert.Equal((100, "90"), (Wallet.GetItemCount("coin"), shown.Text));
        FrameUntil(() => shown.Text == "100");
        FrameUntil(() => Scene.CurrentPopup == null);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_video_that_failed_is_also_paid_by_a_click_beside_the_popup_and_by_the_back_key(bool isClick)
    {
        Scene.ShowPopup("AlertPopup", AlertPopupHandler.ALERT_TYPE.VIDEO_FAIL_REWARD);
        Frame(40);
        // Kept in a variable because the second round must reach the same popup even when it is
        // already closing.
        var popup = Scene.CurrentPopup!;
        for (var times = 0; times < 2; times++)
        {
            if (isClick)
                popup.OnClickOutside();
            else
                popup.OnClickEscape();
        }
        FrameUntil(() => Scene.CurrentPopup == null);
        Assert.Equal(10, Wallet.GetItemCount("coin"));
    }

    /// <summary>
    /// Covers an empty text, broken markup, 1200 letters without a place to break the line, and 200
    /// repeated phrases. Rows without a number use the text once.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("<color=#12 <b>a</size> {0} \\n </")]
    [InlineData("word", 300)]
    [InlineData("many words ", 200)]
    public void Any_text_stays_inside_the_popup(string text, int times = 1)
    {
        CommonOneButtonPopup.Show(text, string.Concat(Enumerable.Repeat(text, times)), "OK", needLocalize: false);
        Frame(3);
        var popup = (CommonOneButtonPopup)Scene.CurrentPopup!;
        var letters = popup.messageText.TextBounds;
        var box = popup.messageText.Rect.Rect;
        // One unit of tolerance is allowed in each direction.
        Assert.True(letters.Width <= box.Width + 1 && letters.Height <= box.Height + 1, $"{letters} in {box}");
    }

    sealed class Lesson : SequentialTutorialPopup;

    [Fact]
    public void A_lesson_pops_in_part_by_part_and_lets_go_when_it_is_closed_meanwhile()
    {
        Templates.Register("Lesson", () => PopupFrame.BuildBare<Lesson>((lesson, root) =>
            lesson.animateTargetInfos =
            [
                new() { target = root.Card(200, 80).Rect },
                new() { target = root.Card(200, 80).Rect, interval = 5 },
                new() { target = root.Card(200, 80).Rect },
            ]));
        Scene.ShowPopup("Lesson");
        Frame(12);
        var parts = ((Lesson)Scene.CurrentPopup!).animateTargetInfos;
        // The interval of 5 on the second part delays the one after it, so the third is still
        // hidden. Closing now must end the wait: 14 frames are far less than 5 seconds.
        Assert.Equal([true, true, false], parts.Select(part => part.target.gameObject.ActiveSelf));
        Assert.True(ScreenMultiLock.IsLock);
        Scene.CloseImmediate();
        Frame(14);
        AssertIdle();
    }

    /// <summary>What it notes then belongs to the save that is still there.</summary>
    [Fact]
    public void A_popup_that_fades_leaves_before_another_save_comes()
    {
        PopupUtility.FollowSave();
        Scene.ShowPopup("A");
        FrameUntil(() => told.Contains("A stands"));
        Scene.CloseImmediate();
        Frame(3);
        Assert.DoesNotContain("A leaves", told);
        // Leaving is made to ask for B at the very moment the save ends. AssertIdle below shows
        // that this request does not survive.
        Talker.Next = "B";
        ReplacedSave.AnnounceEnd();
        // No frame has run in between, so the announcement itself must complete the leaving. The
        // later check for a single entry makes sure the fade does not do it a second time.
        Assert.Contains("A leaves", told);
        Frame(30);
        Assert.Single(told, "A leaves");
        AssertIdle();
    }

    [Fact]
    public void A_toast_goes_with_its_popup_and_one_that_says_why_it_closed_stays()
    {
        Scene.ShowPopup("A");
        FrameUntil(() => told.Contains("A stands"));
        var toast = ToastPopup2.Instance!;
        toast.Show("Not yet!");
        Frame();
        Scene.CloseImmediate();
        Assert.False(toast.gameObject.ActiveSelf);
        // Shown after the close was requested, so it does not belong to the popup and must outlast
        // its fading.
        toast.Show("It is over.");
        Frame(30);
        AssertIdle();
        Assert.True(toast.gameObject.ActiveSelf);
    }

    [Fact]
    public async Task What_is_lifted_above_a_mask_comes_down_again()
    {
        var canvas = new GameObject("Screen").transform.CanvasBelow();
        var low = canvas.Card(80, 80);
        var high = canvas.Card(80, 80);
        var own = canvas.Card(80, 80);
        own.Add<Canvas>().Order = 7;
        var light = new GameObject("Light").Add<HighLightUIHandler>();
        light.maskSprite = new GameObject("Mask").Add<SpriteView>();
        var isTold = false;
        var shown = light.HighlightObjects([low.gameObject, null, own.gameObject], .5f, 500, [high.gameObject], () => isTold = true);
        // Read before any frame has run, so the lifting happens within the call. The mask gets 500
        // + 1, the lists stand above it in turn, the null entry is skipped, and an object with its
        // own canvas keeps its order of 7.
        Assert.Equal(
            (501, 502, 503, 7), (light.maskSprite.Order, low.Get<Canvas>()!.Order, high.Get<Canvas>()!.Order, own.Get<Canvas>()!.Order));
        Frame(35);
        Assert.True(isTold);
        // Awaited only after the frames, because the test itself moves time on. The canvas lent to
        // low is removed again, while the one that own brought along stays.
        Assert.False((await shown).HasError());
        Assert.True(low.Get<Canvas>() == null && own.Get<Canvas>() != null && !light.maskSprite.gameObject.ActiveSelf);
    }

    [Fact]
    public void Forced_requests_wait_while_they_are_held_and_others_are_given_up()
    {
        Scene.ShowPopup("A");
        Frame(40);
        var outcomes = new List<string>();
        Scene.QueuePopup("B", closeCallback: _ => outcomes.Add("B ended"));
        PopupUtility.ForcedFlowDepth = 1;
        Scene.QueuePopup("C", closeCallback: _ => outcomes.Add("C ended"));
        // The depth matters at the moment of the request: C was queued at 1 and stays forced,
        // although the depth is 0 again.
        PopupUtility.ForcedFlowDepth = 0;

        Scene.HoldForcedPopups();
        // Holding ends the ordinary request at once and tells its caller, while C neither opens
        // nor ends until the release.
        Assert.Equal(["B ended"], outcomes);
        Scene.CloseImmediate();
        Frame(60);
        Assert.Null(Scene.CurrentPopup);
        Scene.ReleaseForcedPopups();
        Frame(40);
        Assert.Equal("C", Scene.CurrentPopup!.GetName());
    }

    [Fact]
    public void Everything_but_the_collection_tutorial_waits_for_it()
    {
        var tutorial = Scene.BeginCollectionTutorial();
        var shown = PopupUtility.QueueWithOutcomeAsync("A");
        Frame(20);
        Assert.Null(Scene.CurrentPopup);
        tutorial.Dispose();
        // A second Dispose must do no harm.
        tutorial.Dispose();
        FrameUntil(() => told.Contains("A stands"));
        Scene.CloseImmediate(5);
        FrameUntil(() => shown.IsCompleted);
        Assert.True(shown.Result is { IsClosed: true, CloseParam: 5 });
    }

    [Fact]
    public void A_popup_that_fails_to_enter_or_is_destroyed_stops_nobody()
    {
        Talker.Fails = true;
        var first = Scene.ShowAsync("A");
        Frame(40);
        ExpectFailure("OnWillEnter Failed: popupName=A");
        // Read before the popup is destroyed, because its curtain is looked up by this id
        // afterwards.
        var id = Scene.CurrentPopup!.InstanceId;
        EngineObject.Destroy(Scene.CurrentPopup.gameObject);
        Frame();
        Assert.Null(UIBlocker.GetUIBlocker(id));
        Talker.Fails = false;
        // The destroyed popup is still on the stack, so closing it reports a failure. The stack
        // must be usable again afterwards, as B shows.
        Scene.CloseImmediate();
        ExpectFailure("PopupStack.Pop returns null");
        Scene.QueuePopup("B");
        FrameUntil(() => told.Contains("B stands"));
        Assert.True(first.IsCompleted);
    }

    [Fact]
    public void The_player_is_about_to_open_something_until_he_did_or_forgot()
    {
        ZelqTime.Create();
        var handle = Scene.BeginUserPopupOpen();
        Assert.True(Scene.IsPopupBusy);
        Scene.EndUserPopupOpen(handle);
        Assert.False(Scene.IsPopupBusy);

        Scene.BeginUserPopupOpen();
        // An opening that is never ended is forgotten by itself: at one second a frame it still
        // counts after 14 seconds and no longer after 16. Ending it late with the old handle
        // changes nothing.
        Frame(14, seconds: 1);
        Assert.True(Scene.IsPopupBusy);
        Frame(2, seconds: 1);
        Assert.False(Scene.IsPopupBusy);
        Scene.EndUserPopupOpen(handle);
        Assert.False(Scene.IsPopupBusy);
    }

    [Fact]
    public void The_back_key_and_the_curtain_close_only_the_popup_in_front()
    {
        Scene.ShowPopup("A");
        Scene.ShowPopup("B");
        Frame(2);
        // Index 0 is the popup in front.
        var front = PopupUtility.GetPopupStack()[0];
        var behind = PopupUtility.GetPopupStack()[1];
        front.OnClickEscape();
        Assert.Equal(2, PopupUtility.GetPopupStackCount()); // still locked
        Frame(40);
        behind.OnClickOutside();
        Assert.Equal(2, PopupUtility.GetPopupStackCount());
        // The corner lies on the curtain, so this click closes the front popup, whereas the direct
        // call on the one behind had no effect.
        InputQueue.Click(new(20, 20));
        Frame(3);
        Assert.Equal(behind, Scene.CurrentPopup);
        Frame(30);
        behind.OnClickEscape();
        Frame(30);
        AssertIdle();
    }

    [Fact]
    public void Opening_and_closing_a_thousand_times_leaves_no_objects_behind()
    {
        static int Count() => SceneTree.AllRoots().Sum(static root => root.AllInChildren<Component>(includeInactive: true).Count);
        var atFirst = 0;
        for (var i = 0; i < 1000; i++)
        {
            Scene.ShowPopup("A");
            // Long frames of .2 seconds get each round through its movements in 7 frames.
            Frame(4, seconds: .2f);
            Scene.CloseImmediate();
            Frame(3, seconds: .2f);
            // The baseline is taken after some rounds, so that objects made once on first use are
            // not mistaken for a leak. A round adds at most three entries, 3000 in all, so the
            // list does not have to grow beyond its 5000.
            if (i == 10)
                (told.Capacity, atFirst) = (5000, Count());
        }
        AssertIdle();
        Assert.Equal(atFirst, Count());
    }
}
