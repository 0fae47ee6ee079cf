/*
 * Checks that rows, columns, grids and fitters settle at exact sizes and places. A test builds
 * rectangles on the canvas from UiTest, changes them, and then calls Layout.Flush to settle the
 * layout at once, runs a whole Frame, or fills a Batch to count what is drawn. Cell makes the
 * plain children, and LeftEdges reads back where a row put them. Restless, Reader and Listener are
 * small components that provoke an endless relayout, a flush within a flush and a late resize
 * message.
 */
namespace Orbolo.Tests;

public class LayoutTests : UiTest
{
    RectTransform Cell(Transform parent, float width = 40, float height = 30)
    {
        var cell = GameObject.Rect("Cell", parent).rect;
        cell.SizeDelta = new(width, height);
        return cell;
    }

    /// <summary>
    /// LocalPosition leads from the group's pivot to the child's, so adding the child's Rect.Min
    /// and taking off the group's gives distances from the group's left edge, whatever the pivots
    /// are. Hidden children are left out.
    /// </summary>
    static float[] LeftEdges(Transform group) =>
    [
        .. group.Children.Where(c => c.gameObject.ActiveSelf)
            .Select(c => c.LocalPosition.X + ((RectTransform)c).Rect.Min.X - ((RectTransform)group).Rect.Min.X),
    ];

    [Fact]
    public void Sizes_can_be_read_in_the_frame_in_which_a_list_grew()
    {
        var row = Make<RowLayout>(0, 0, 10, 10);
        row.Spacing = 5;
        row.Padding = new(10, 10, 2, 2);
        var fitter = row.Add<SizeFitter>();
        fitter.Width = Fit.Preferred;
        fitter.Height = Fit.Preferred;
        for (var i = 0; i < 3; i++)
            Cell(row.transform);
        Layout.Flush();
        // The width comes to 150. The height is a cell's 30 plus the paddings of 2 above and
        // below.
        Assert.Equal(new Vector2(10 + 40 * 3 + 5 * 2 + 10, 34), row.gameObject.rect.Size);
        // Each edge lies 45 after the last, a cell of 40 and a gap of 5, starting behind the
        // padding of 10.
        Assert.Equal([10, 55, 100], LeftEdges(row.transform));

        // Hidden, destroyed and resized children count in the same frame too.
        row.transform.GetChild(0).gameObject.SetActive(false);
        // The destroyed child still holds its index after this call, which is why the third cell
        // is reached as child 2 below.
        EngineObject.Destroy(row.transform.GetChild(1).gameObject);
        ((RectTransform)row.transform.GetChild(2)).SizeDelta = new(70, 30);
        Layout.Flush();
        // Only the third cell still counts: 10 + 70 + 10, without a gap.
        Assert.Equal(90, row.gameObject.rect.Size.X);
    }

    [Fact]
    public void Free_room_goes_to_flexible_children_and_missing_room_is_shared()
    {
        var row = Make<RowLayout>(0, 0, 300, 50);
        row.SetsWidths = row.SetsHeights = row.ExpandsHeights = true;
        for (var i = 0; i < 2; i++)
        {
            var element = Cell(row.transform).gameObject.Add<LayoutElement>();
            element.MinWidth = 50;
            element.PreferredWidth = 100;
            element.FlexibleWidth = i;
        }
        Layout.Flush();
        // The preferred widths take 200 of the 300. The spare 100 goes to the second child,
        // because the first has a flexible width of 0.
        Assert.Equal([100, 200], row.transform.Children.Select(c => ((RectTransform)c).Size.X));
        Assert.Equal(50, ((RectTransform)row.transform.GetChild(0)).Size.Y);
        row.gameObject.rect.SizeDelta = new(150, 50);
        Layout.Flush();
        // The minimum widths take 100 of the 150. The other 50 is half of what both want beyond
        // their minimum, so each gets 50 + 25.
        Assert.Equal([75, 75], row.transform.Children.Select(c => ((RectTransform)c).Size.X));
    }

    [Fact]
    public void A_picture_goes_on_covering_a_parent_that_is_resized()
    {
        var window = Cell(Canvas.transform, 100, 100);
        var fitter = Cell(window).gameObject.Add<AspectFitter>();
        fitter.Ratio = 2;
        fitter.Mode = AspectMode.CoverParent;
        Layout.Flush();
        // At a ratio of 2 the height of 100 asks for a width of 200. Starting from the width of
        // 100 would leave the picture only 50 high.
        Assert.Equal(new Vector2(200, 100), ((RectTransform)fitter.transform).Size);
        window.SizeDelta = new(300, 100);
        Layout.Flush();
        // Now the width decides: 300 / 2 = 150 covers the height of 100, while a height of 100
        // would reach only 200 across.
        Assert.Equal(new Vector2(300, 150), ((RectTransform)fitter.transform).Size);
    }

    /// <summary>
    /// The places are the upper left corners of the five cells, counted right and down from the
    /// grid's own. Three columns and two rows of 100 with gaps of 20 make a block of 340 x 220, so
    /// LowerCentre starts at (400 - 340) / 2 = 30 and 300 - 220 = 80. StartCorner only changes the
    /// order within the block: from LowerRight the first cell takes 240,120 while the block stays
    /// at the upper left.
    /// </summary>
    [Theory]
    [InlineData(GridCorner.UpperLeft, GridAxis.Rows, ChildAlign.UpperLeft, "0,0 120,0 240,0 0,120 120,120")]
    [InlineData(GridCorner.UpperLeft, GridAxis.Columns, ChildAlign.UpperLeft, "0,0 0,120 120,0 120,120 240,0")]
    [InlineData(GridCorner.LowerRight, GridAxis.Rows, ChildAlign.UpperLeft, "240,120 120,120 0,120 240,0 120,0")]
    [InlineData(GridCorner.UpperLeft, GridAxis.Rows, ChildAlign.LowerCentre, "30,80 150,80 270,80 30,200 150,200")]
    public void Cells_fill_a_grid_from_a_corner(GridCorner corner, GridAxis axis, ChildAlign align, string places)
    {
        var grid = Make<GridLayout>(0, 0, 400, 300);
        grid.CellSize = new(100);
        grid.Spacing = new(20);
        grid.StartCorner = corner;
        grid.StartAxis = axis;
        grid.Align = align;
        (grid.Limit, grid.LimitCount) = axis == GridAxis.Rows ? (GridLimit.Columns, 3) : (GridLimit.Rows, 2);
        for (var i = 0; i < 5; i++)
            Cell(grid.transform);
        Layout.Flush();
        // Local places count from the grid's centre with Y upwards. Half the grid's size, 200 and
        // 150, turns them into distances from its left and upper edges.
        var corners = grid.transform.Children.Select(c => (RectTransform)c)
            .Select(c => $"{c.LocalPosition.X + c.Rect.Min.X + 200},{150 - c.LocalPosition.Y - c.Rect.Max.Y}");
        Assert.Equal(places, string.Join(' ', corners));
    }

    [Fact]
    public void A_text_inside_groups_gets_its_width_before_its_height()
    {
        var column = Make<ColumnLayout>(0, 0, 200, 10);
        column.SetsWidths = column.SetsHeights = column.ExpandsWidths = true;
        column.Add<SizeFitter>().Height = Fit.Preferred;
        var inner = GameObject.Rect("Inner", column.transform).Add<ColumnLayout>();
        inner.SetsWidths = inner.SetsHeights = inner.ExpandsWidths = true;
        var label = GameObject.Rect("Label", inner.transform).Add<Label>();
        label.Font = Font();
        label.FontSize = 20;
        label.Text = "A text that needs more than one line here";
        Layout.Flush();
        Assert.Equal(200, label.Rect.Size.X);
        Assert.Equal(3, label.LineCount);
        // The width of 200 has to pass down through both columns before the label can break into
        // three lines. Their height, 72, then passes up to the fitter; a height measured first
        // would rest on a width that is out of date.
        Assert.Equal(3 * 24, column.gameObject.rect.Size.Y, 1e-3);
    }

    [Fact]
    public void A_canvas_fits_every_window_and_tells_before_it_draws()
    {
        Screen.Resize(1600, 900);
        Frame();
        // The height decides the scale, as 900 / 1280 is smaller than 1600 / 720. The canvas keeps
        // its 1280 units of height and grows to about 2275.6 in width.
        var scale = 900 / 1280f;
        Assert.Equal(1600 / scale, Canvas.gameObject.rect.Size.X, 1e-2);
        Assert.Equal(1280, Canvas.gameObject.rect.Size.Y, 1e-2);
        var corners = new Vector3[4];
        Canvas.gameObject.rect.GetWorldCorners(corners);
        Assert.Equal(-10, corners[0].Y, 1e-3);

        // What a listener changes is laid out before the picture.
        var row = Make<RowLayout>(0, 0, 100, 100);
        var size = 0f;
        var cell = GameObject.Rect("Cell", row.transform);
        Canvas.BeforeDraw += () => cell.rect.SizeDelta = new(60, 60);
        Frame();
        size = cell.transform.LocalPosition.X;
        // The value is the cell's place: the row's left edge at -50 plus half of the new width of
        // 60. It comes out only if the row is arranged again after BeforeDraw.
        Assert.Equal(-20, size);
    }

    [Fact]
    public void Two_layouts_that_disagree_do_not_hang_the_frame()
    {
        var restless = Make<Restless>(0, 0, 100, 100);
        Frame();
        // Calls counts the passes of the layout. The upper bound shows that the frame stops
        // repeating them although the width never settles.
        Assert.InRange(restless.Calls, 1, 50);
    }

    sealed class Restless : Component, ILayoutFitter
    {
        internal int Calls;
        /// <summary>
        /// The width flips between 100 and 90, so each pass resizes the rectangle, and OnResized
        /// marks it for another pass.
        /// </summary>
        public void ArrangeWidth() => gameObject.rect.SetWidth(gameObject.rect.Size.X == 100 ? 90 : 100);
        public void ArrangeHeight() => Calls++;
        protected internal override void OnEnable() => Layout.Mark(gameObject.rect);
        protected internal override void OnResized() => Layout.Mark(gameObject.rect);
    }

    [Fact]
    public void Groups_that_are_switched_off_leave_those_inside_and_around_them_in_order()
    {
        var outer = Make<RowLayout>(0, 0, 300, 100);
        outer.Add<SizeFitter>().Width = Fit.Preferred;
        var inner = Make<RowLayout>(0, 0, 100, 100, outer.transform);
        Cell(inner.transform);
        Layout.Flush();
        inner.Padding = new(Left: 20);
        outer.Enabled = false;
        Layout.Flush();
        // The inner row still applies its new padding although the group around it is off. The
        // outer fitter stays on, and without a working group to measure it shrinks to 0.
        Assert.Equal(20, LeftEdges(inner.transform)[0]);
        Assert.Equal(0, outer.gameObject.rect.Size.X);
    }

    [Fact]
    public void A_layout_may_read_the_sizes_of_another()
    {
        var row = Make<RowLayout>(0, 0, 10, 10);
        row.Add<SizeFitter>().Width = Fit.Preferred;
        var reader = Make<Reader>(0, 0, 10, 10);
        reader.Other = (RectTransform)Cell(row.transform).Parent!;
        Layout.Flush();
        Assert.Equal(40, reader.Seen);
    }

    sealed class Reader : LayoutGroup
    {
        internal RectTransform Other = null!;
        internal float Seen;
        protected override Extent MeasureChildren(int axis) => default;
        protected override void ArrangeChildren(int axis)
        {
            // This runs while a flush is already arranging the reader. The inner Flush has to
            // finish Other before it returns, so that Seen gets the 40 of the row's one cell and
            // not the 10 the row was made with.
            Layout.Mark(Other);
            Layout.Flush();
            Seen = Other.Size.X;
        }
    }

    [Fact]
    public void What_was_hidden_while_it_was_resized_hears_of_it_when_it_comes_back()
    {
        var picture = Make<Listener>(0, 0, 10, 10);
        Frame();
        picture.gameObject.SetActive(false);
        picture.gameObject.rect.SizeDelta = new(50, 50);
        Frame();
        // Clearing the value after the hidden frame leaves the return of the object as the only
        // source of the 50.
        picture.Heard = 0;
        picture.gameObject.SetActive(true);
        Frame();
        Assert.Equal(50, picture.Heard);
    }

    sealed class Listener : Component
    {
        internal float Heard;
        protected internal override void OnResized() => Heard = gameObject.rect.Size.X;
    }

    [Fact]
    public void A_box_without_room_is_not_drawn()
    {
        var box = Make<RoundBox>(0, 0, -10, 20);
        var batch = new Batch();
        // Four vertices make a quad, so the negative width has to give none and the positive width
        // exactly one.
        foreach (var (width, quads) in new[] { (-10, 0), (10, 1) })
        {
            box.Rect.SizeDelta = new(width, 20);
            batch.Begin();
            DrawList.Fill(batch);
            Assert.Equal(quads, batch.Vertices.Length / 4);
        }
    }
}
