/*
 * Checks a list that makes cells just for the part in view and takes them back when they leave it.
 * Make wires the table to a pool: a cell comes from the pool or is made new, gets its index as its
 * name, and is entered in shown; on release the name tells which index to strike out. The tests
 * then move the list by focus, glide, touch or drag and compare shown, the places of cells and the
 * size of the content.
 */
namespace Orbolo.Tests;

public class TableViewTests : GameTest
{
    readonly Stack<GameObject> pool = [];
    readonly List<int> shown = [];
    TableView table = null!;

    /// <summary>A list in a window of 320 x 500, whose cells know their index by their name.</summary>
    TableView Make(int count, Vector2 size, Vector2 spacing = default, ItemAlign align = ItemAlign.LeftOrTop, bool isVertical = true)
    {
        var canvas = GameObject.Rect("Canvas").Add<Canvas>();
        var view = GameObject.Rect("Table", canvas.transform);
        // The view stays inactive until the table has its directions, spacing and content, so that
        // it does not start half set up.
        view.SetActive(false);
        view.rect.SizeDelta = new(320, 500);
        table = view.Add<TableView>();
        table.Horizontal = !isVertical;
        table.Vertical = isVertical;
        table.itemAlign = align;
        table.spacing = spacing;
        table.Content = GameObject.Rect("Content", view.transform).rect;
        // The edge where the list begins, as an anchor: top is 1 and left is 0, bottom is 0 and
        // right is 1. The comparison with isVertical turns the value round for horizontal lists.
        var end = align == ItemAlign.LeftOrTop == isVertical ? 1 : 0;
        table.Content.AnchorMin = table.Content.AnchorMax = table.Content.Pivot = isVertical ? new(.5f, end) : new(end, .5f);
        view.SetActive(true);

        table.OnGetTotalCellItemCount += () => count;
        table.OnGetCellItemSize += _ => size;
        table.OnGetCellItem += index =>
        {
            var cell = pool.Count > 0 ? pool.Pop() : GameObject.Rect("Cell", table.Content.transform);
            // The name must be set before the cell is handed out, since the release handler parses
            // it to find the index.
            cell.Name = $"{index}";
            cell.rect.SizeDelta = size;
            shown.Add(index);
            return cell;
        };
        table.OnReleaseCellItem += cell =>
        {
            shown.Remove(int.Parse(cell.Name));
            pool.Push(cell);
        };
        table.RefreshAll();
        return table;
    }

    [Fact]
    public void A_long_list_keeps_only_the_rows_in_view()
    {
        // Five rows of 100 fill the window of 500, and 10,000 of them make the content 1,000,000
        // high.
        Make(10_000, new(300, 100));
        Assert.Equal([0, 1, 2, 3, 4], shown);
        Assert.Equal(1_000_000, table.Content!.Size.Y);

        table.FocusItem(5000, posRate: .5f);
        Assert.Equal([4998, 4999, 5000, 5001, 5002], shown.Order());
        var row = table.GetListItem(5000)!;
        Assert.Equal(table.transform.Position.Y, row.Position.Y, 3);
        Assert.Null(table.GetListItem(0));

        table.FocusItem(99_999, posRate: 1);
        Assert.Equal([9995, 9996, 9997, 9998, 9999], shown.Order());
        // Two far jumps must reuse cells: five in view and at most five more waiting in the pool.
        Assert.True(pool.Count + shown.Count <= 10);
    }

    [Fact]
    public void Cells_that_fit_stand_in_one_row()
    {
        // Three cells and two gaps, 3 * 100 + 2 * 10, fill the width of 320 exactly. Seven cells
        // thus make three rows, 120 apart, with a height of 3 * 100 + 2 * 20 = 340. Item 5 is the
        // third of its row, at 2 * 110 = 220.
        Make(7, new(100, 100), new(10, 20));
        Assert.Equal((0f, -120f, -240f), (table.GetGroupRect(2).Y, table.GetGroupRect(3).Y, table.GetGroupRect(6).Y));
        Assert.Equal(220, table.GetListItem(5)!.AnchoredPosition.X);
        Assert.Equal(new Vector2(320, 340), table.Content!.Size);
    }

    [Theory]
    [InlineData(ItemAlign.RightOrBottom, true)]
    [InlineData(ItemAlign.RightOrBottom, false)]
    [InlineData(ItemAlign.LeftOrTop, false)]
    public void A_list_can_begin_at_any_edge(ItemAlign align, bool isVertical)
    {
        // The window holds one cell and a part of the next either way: 400 of 500 in height, or
        // 300 of 320 in width.
        Make(50, new(300, 400), align: align, isVertical: isVertical);
        Assert.Equal([0, 1], shown);
        table.FocusItem(49, posRate: 1);
        Assert.Equal([48, 49], shown.Order());
        var hidden = table.Content!.Size - table.Window.Size;
        // At the far end the content has moved by all that does not fit the window. Length drops
        // the sign, which differs from edge to edge.
        Assert.Equal(isVertical ? hidden.Y : hidden.X, table.Content.AnchoredPosition.Length(), 3);
    }

    [Fact]
    public void A_glide_fills_the_rows_that_it_passes_and_a_jump_a_touch_or_the_wheel_ends_it()
    {
        Make(100, new(300, 100));
        table.FocusItem(50, duration: .5f);
        Frame(15);
        Assert.DoesNotContain(0, shown);
        Frame(20);
        Assert.Equal(5000, table.Content!.AnchoredPosition.Y, 3);
        Assert.Contains(50, shown);

        table.FocusItem(0, duration: .5f);
        Frame(3);
        // The jump comes while the glide to 0 is under way; if that glide lived on, it would pull
        // the list away from 8000.
        table.FocusItem(80);
        Frame(40);
        Assert.Equal(8000, table.Content.AnchoredPosition.Y, 3);

        foreach (var touch in (Action<PointerEvent>[])[table.OnPotentialDrag, table.OnScroll])
        {
            table.FocusItem(0, duration: .5f);
            Frame(3);
            touch(new() { Scroll = new(0, -1) });
            // Read after the touch, because the wheel may move the list itself; from then on
            // nothing may move.
            var place = table.Content.AnchoredPosition.Y;
            Frame(10);
            Assert.Equal(place, table.Content.AnchoredPosition.Y, 3);
        }
    }

    [Fact]
    public void A_cell_that_can_not_be_made_leaves_its_place_free()
    {
        Make(9, new(100, 100));
        table.ClearAllCells();
        // This handler is added to the one from Make, and the result of the last one counts, so
        // even indices get no cell. Cell 1 still stands at 100, beside the gap.
        table.OnGetCellItem += index => index % 2 == 0 ? null : GameObject.Rect($"{index}", table.Content!.transform);
        table.RefreshAll();
        Assert.Null(table.GetListItem(0));
        Assert.Equal(100, table.GetListItem(1)!.AnchoredPosition.X);
    }

    [Fact]
    public void An_empty_list_answers_with_nothing()
    {
        Make(0, new(300, 100));
        table.FocusItem(3);
        Assert.Equal((default, null, Vector2.Zero), (table.GetGroupRect(0), table.GetListItem(0), table.Content!.Size));
    }

    [Fact]
    public void A_drag_across_the_list_moves_the_view_around_it()
    {
        Make(100, new(300, 100));
        var outer = GameObject.Rect("Outer", table.transform.Parent);
        outer.rect.SizeDelta = new(320, 500);
        var around = outer.Add<ScrollView>();
        around.Content = GameObject.Rect("Pages", outer.transform).rect;
        around.Content.SizeDelta = new(2000, 500);
        table.transform.SetParent(around.Content, keepWorld: false);
        Frame();

        // The first delta is mostly sideways, across the direction of the list, so the whole drag
        // goes to the view around it: 60 to the left, of which the test asks for more than 40.
        var drag = new PointerEvent { Position = new(360, 640), Delta = new(-20, 3) };
        table.OnBeginDrag(drag);
        drag.Position = new(300, 640);
        table.OnDrag(drag);
        table.OnEndDrag(drag);
        Assert.Equal(0, table.Content!.AnchoredPosition.Y);
        Assert.True(around.Content.AnchoredPosition.X < -40);
    }
}
