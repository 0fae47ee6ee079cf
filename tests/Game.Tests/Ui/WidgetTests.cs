/*
 * Checks small parts of the interface one by one: a fader, a number counter, snapping pages, a
 * centred grid, a safe area, a virtual list and the scene events. The constructor makes one
 * canvas, and Make puts named rectangles of a given size under it or under another parent. Each
 * test adds its widget to such a rectangle, changes it or steps frames, and compares the outcome
 * with numbers that follow from the sizes.
 */
using ZelqModule.Gondrel;

namespace Orbolo.Tests;

public class WidgetTests : GameTest
{
    readonly Canvas canvas;

    public WidgetTests() => canvas = GameObject.Rect("Canvas").Add<Canvas>();

    RectTransform Make(string name, float width = 100, float height = 100, Transform? parent = null)
    {
        var made = GameObject.Rect(name, parent ?? canvas.transform).rect;
        made.SizeDelta = new(width, height);
        return made;
    }

    [Fact]
    public void A_value_moves_there_until_another_change_takes_over()
    {
        var fader = Make("Fader").Add<Fader>();
        fader.canvasGroup = fader.Add<CanvasGroup>();
        // Reversed, the alpha is one minus the value: .25 shows as .75.
        fader.isReversed = true;
        fader.ChangeImmediately(.25f);
        Assert.Equal(.75f, fader.canvasGroup.Alpha);

        var first = fader.ChangeAsync(1, .5f);
        Frame(15);
        Assert.False(first.IsCompleted);
        using var stop = new CancellationTokenSource();
        // Starts from the value reached so far. Halfway from .25 to 1 is about .6, and half of the
        // way from there to 0 leaves about .3, hence the range below.
        var second = fader.ChangeAsync(0, 1, cancellationToken: stop.Token);
        Frame(30);
        Assert.True(first.IsCompletedSuccessfully);
        var half = fader.Value;
        Assert.InRange(half, .2f, .4f);
        // Cancelling ends the task as a success and leaves the value where it stood.
        stop.Cancel();
        Frame(40);
        Assert.True(second.IsCompletedSuccessfully);
        Assert.Equal(half, fader.Value, 2);
    }

    [Fact]
    public void A_counter_reads_what_it_wrote()
    {
        var counter = Make("Count").Add<TextNumberCounter>();
        counter.numberText = counter.Add<Label>();
        counter.thousandSeparation = true;
        counter.ChangeImmediately(1234567);
        Assert.Equal(("1,234,567", 1234567), (counter.numberText.Text, counter.Value));
        // The value is read back from the label, so words that are not a number give 0.
        counter.numberText.Text = "soon";
        Assert.Equal(0, counter.Value);
    }

    HorizontalScrollRectSnap MakePages(int count)
    {
        var view = Make("View", 400, 300);
        var scroll = view.Add<ScrollView>();
        scroll.Content = Make("Content", parent: view);
        scroll.Vertical = false;
        for (var i = 0; i < count; i++)
            Make($"Page {i}", 300, 200, scroll.Content);
        var pages = view.Add<HorizontalScrollRectSnap>();
        pages.ActiveIcon = Sprites.White;
        pages.DeactiveIcon = Sprites.White;
        pages.IndicatorInterval = 10;
        pages.ItemIndicatorAlign = ITEM_INDICATOR_ALIGN.BOTTOM;
        Frame(3);
        return pages;
    }

    /// <summary>
    /// No OnDrag is sent: a swipe is told by its start, its end and the frames that wait lets pass
    /// between them.
    /// </summary>
    static void Drag(HorizontalScrollRectSnap pages, float from, float to, Action wait)
    {
        var e = new PointerEvent { Position = new(from, 0) };
        pages.OnBeginDrag(e);
        wait();
        e.Position = new(to, 0);
        pages.OnEndDrag(e);
    }

    [Fact]
    public void Pages_snap_to_the_middle_and_a_swipe_turns_one()
    {
        var pages = MakePages(3);
        var changes = new List<int>();
        pages.OnChangeItem.Add((index, _) => changes.Add(index));
        var content = pages.Get<ScrollView>()!.Content!;
        // A page of 300 in a view of 400 leaves 50 on each side; taking off half a page turns its
        // middle into its left edge.
        Assert.Equal(50, content.GetChild(0).LocalPosition.X - 150, 3); // the first stands in the middle

        // Moves 200 to the left within 4 frames, which turns one page of 300.
        Drag(pages, 300, 100, () => Frame(4));
        Frame(60);
        Assert.Equal(-300, content.AnchoredPosition.X, 3);

        Drag(pages, 300, 290, () => Frame(30)); // slow: back to where it was
        Frame(60);
        pages.Next();
        // Comes while the first call is still moving. There are three pages, so the further calls
        // stay on the last, at 2 * 300, and each change is told once.
        pages.Next(immediately: true);
        Frame(60);
        pages.Next();
        Frame(60);
        Assert.Equal(-600, content.AnchoredPosition.X, 3);
        Assert.Equal([1, 2], changes);
        Assert.Equal(3, pages.transform.GetChild(1).ChildCount); // a dot for each
    }

    [Fact]
    public void The_last_line_of_a_grid_stands_in_the_middle()
    {
        var grid = Make("Grid", 340, 300).Add<CenterGridLayoutGroup>();
        grid.CellSize = new(100, 100);
        grid.Spacing = new(20, 20);
        grid.Limit = GridLimit.Columns;
        grid.LimitCount = 3;
        grid.Align = ChildAlign.Middle;
        for (var i = 0; i < 5; i++)
            Make($"{i}", parent: grid.transform);
        Frame();
        // The left edges of the cells. Three cells fill 340; the last two take 220, so they begin
        // at (340 - 220) / 2 = 60 and 60 + 120 = 180.
        Assert.Equal([0f, 120, 240, 60, 180], Enumerable.Range(0, 5)
            .Select(i => ((RectTransform)grid.transform.GetChild(i)).AnchoredPosition.X - 50));
    }

    [Fact]
    public void A_wide_window_leaves_a_band_in_the_middle()
    {
        var area = Make("Area");
        var band = area.Add<PortraitSafeArea>();
        area.Add<ExtensibleSafeArea>();
        Frame();
        Assert.Equal((Vector2.Zero, Vector2.One), (area.AnchorMin, area.AnchorMax));
        Screen.Resize(1200, 1200);
        Frame(2);
        // The band is three quarters of the width, 900 of 1200, with 150 free on each side.
        Assert.Equal((.125f, .875f), (area.AnchorMin.X, area.AnchorMax.X));
        Assert.False(band.NeedUpdate());
    }

    sealed class Rows : IAutoContentGenerator
    {
        internal readonly SortedSet<int> Shown = [];

        public void OnRelease(RectTransform item) => Shown.Remove(int.Parse(item.Name));
        public RectTransform? OnInstantiate() => GameObject.Rect("Row").rect;
        /// <summary>
        /// The item is renamed and entered at once, as OnRelease has just the name to go by. An
        /// item reused without a release would leave its old index in Shown.
        /// </summary>
        public void OnUpdateItemInfo(int index, RectTransform item) => Shown.Add(int.Parse(item.Name = $"{index}"));
        public float GetTotalSize() => 10_000;
        public float GetSize(int index) => 100;
    }

    [Fact]
    public void A_virtual_list_follows_its_window_also_in_jumps()
    {
        var content = Make("Content");
        content.AnchorMin = new(0, 1);
        content.AnchorMax = new(0, 1);
        content.Pivot = new(0, 1);
        var window = Make("Window", 300, 250);
        content.SetParent(window, keepWorld: false);
        var list = content.Add<VerticalAutoContent>();
        list.viewRectTransform = window;
        var rows = new Rows();
        list.SetGenerator(rows);
        // The window of 250 over rows of 100 gives the expected rows: from 60 to 310 it touches
        // rows 0 to 3. The steps go near, far ahead and far back, and one row beyond those
        // expected is allowed.
        foreach (var (top, shown) in new (float, int[])[] { (0, [0, 1, 2]), (120, [1, 2, 3]), (5000, [50, 51, 52]), (60, [0, 1, 2, 3]) })
        {
            content.LocalPosition = content.LocalPosition with { Y = top };
            list.UpdateItems();
            Assert.Subset(rows.Shown, shown.ToHashSet());
            Assert.True(rows.Shown.Count <= shown.Length + 1);
        }
    }

    [Fact]
    public void Who_listens_hears_of_pages_and_a_failing_listener_is_reported()
    {
        var heard = 0;
        GameSceneEvent.OnDidEnter += () => heard++;
        Assert.Equal(ZelqConstants.Success, GameSceneEvent.PublishOnDidEnter());
        GameSceneEvent.OnDidEnter += () => throw new InvalidOperationException("I can't hear");
        // The tuple is built from left to right, so heard is read after the second publish. The
        // first listener still hears it, which makes 2, though the other one throws and the result
        // is Fail.
        Assert.Equal((ZelqConstants.Fail, 2), (GameSceneEvent.PublishOnDidEnter(), heard));
        ExpectFailure("I can't hear");
    }
}
