/*
 * Copies objects with their children and checks that the copy refers to its own parts and shares
 * no state with the first one. References inside the copied tree must lead to the twins in the
 * copy, also in handlers, tables and tuples. Running routines and tweens stay with the first
 * object. The last test checks that drawing leaves out destroyed objects at once.
 */
namespace Orbolo.Tests;

public class CopyTests : UiTest
{
    sealed class Cell : Component
    {
        internal Label Text = null!;
        internal int Clicks;
        internal void Count() => Clicks++;
    }

    [Fact]
    public void A_copied_cell_works_on_its_own()
    {
        var cell = Make<Image>(0, 0, 100, 100).Add<Cell>();
        cell.Text = Make<Label>(0, 0, 100, 40, cell.transform);
        cell.Text.Font = Font();
        cell.Text.Text = "one";
        cell.Text.IsRaycastTarget = false;
        // The handler is bound to this cell. In the copy it has to be bound to the copied cell, or
        // a click there would count here.
        cell.Add<Button>().Clicked.Add(cell.Count);
        Frame();
        var copy = cell.gameObject.Copy(Canvas.transform).Get<Cell>()!;
        copy.gameObject.rect.AnchoredPosition = new(200, 0);
        copy.Text.Text = "two";
        InputQueue.Click(At(200, 0));
        Frame(3);
        Assert.Equal((0, 1), (cell.Clicks, copy.Clicks));
        Assert.Equal(("one", "two"), (cell.Text.Text, copy.Text.Text));
        // The letters that are laid out must be separate as well, not just the text they come
        // from.
        Assert.Equal(('o', 't'), (cell.Text.LetterAt(0).Character, copy.Text.LetterAt(0).Character));
    }

    sealed class Board : Component
    {
        internal Dictionary<string, Cell> Named = new(StringComparer.OrdinalIgnoreCase);
        internal HashSet<Cell> Marked = [];
        internal (Cell Cell, int Place)[] Places = [];
        internal Routine? Working;
        internal Tween Moving;

        internal System.Collections.IEnumerator Work()
        {
            while (true)
                yield return null;
        }
    }

    [Fact]
    public void A_copy_has_its_own_tables_and_leaves_what_is_under_way()
    {
        var board = Make<Board>(0, 0, 100, 100);
        var cell = Make<Cell>(0, 0, 10, 10, board.transform);
        board.Named["One"] = cell;
        board.Marked.Add(cell);
        board.Places = [(cell, 3)];
        board.Working = board.StartRoutine(board.Work());
        board.Moving = Tween.Scale(board.transform, 2, 1);

        var copy = board.gameObject.Copy(Canvas.transform).Get<Board>()!;
        var twin = copy.GetInChildren<Cell>()!;
        // Stored as "One" and found as "one": the copied table has kept its comparer, which
        // ignores case.
        Assert.Same(twin, copy.Named["one"]);
        Assert.Equal([twin], copy.Marked);
        Assert.Equal([(twin, 3)], copy.Places);
        // A copied handle would let the copy stop the routine or the tween of the first board, so
        // both fields start empty.
        Assert.Equal((null, default), (copy.Working, copy.Moving));
        copy.Named.Clear();
        Assert.Same(cell, board.Named["one"]);
    }

    [Fact]
    public void What_is_destroyed_is_not_drawn_any_more_in_that_frame()
    {
        var popup = Make<Image>(0, 0, 100, 100);
        Make<Image>(0, 0, 50, 50, popup.transform);
        Make<Image>(0, 0, 50, 50);
        var batch = new Batch();
        int Drawn()
        {
            batch.Begin();
            DrawList.Fill(batch);
            return batch.Vertices.Length / 4;
        }
        Assert.Equal(3, Drawn());
        EngineObject.Destroy(popup.gameObject);
        // Destroy takes effect for drawing before the frame ends, and the child goes with the
        // popup: of three rectangles one is left.
        Assert.Equal(1, Drawn());
        Frame();
        Assert.Equal(1, Drawn());
    }
}
