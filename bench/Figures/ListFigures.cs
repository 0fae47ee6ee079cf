/*
 * Scrolls a table of 10,000 rows to and fro and times each frame. The table asks for rows through
 * its events: released ones go on a stack and are handed out again, and MakeRow is called only
 * when the stack is empty. The highest number of rows in use at once is printed too, which shows
 * whether the table keeps to the visible ones.
 */
namespace Orbolo.Bench;

/// <summary>What a long list costs while it scrolls. Its rows are used again and again.</summary>
static class ListFigures
{
    const int Rows = 10_000;
    static readonly Vector2 rowSize = new(560, 96);

    internal static void Print()
    {
        DrawingFigures.Start();
        new GameObject("Camera").Add<Camera>();
        var canvas = GameObject.Rect("Canvas").Add<Canvas>();
        var view = GameObject.Rect("List", canvas.transform);
        view.SetActive(false);
        view.rect.SizeDelta = new(600, 900);
        var table = view.Add<TableView>();
        table.Horizontal = false;
        table.Content = GameObject.Rect("Rows", view.transform).rect;
        // Fixed to the middle of the top edge, so offset 0 shows the first row and a growing Y
        // scrolls down.
        table.Content.AnchorMin = table.Content.AnchorMax = table.Content.Pivot = new(.5f, 1);
        view.SetActive(true);

        var names = Enumerable.Range(0, Rows).Select(i => $"Player {i}").ToArray();
        var free = new Stack<GameObject>();
        var live = 0;
        var most = 0;
        table.OnGetTotalCellItemCount += () => Rows;
        table.OnGetCellItemSize += _ => rowSize;
        table.OnGetCellItem += index =>
        {
            // Counts the row before it is handed out; the release event takes it off again.
            most = Math.Max(most, ++live);
            var row = free.Count > 0 ? free.Pop() : MakeRow(table.Content);
            row.Get<Label>()!.Text = names[index];
            return row;
        };
        table.OnReleaseCellItem += row =>
        {
            live--;
            free.Push(row);
        };
        table.RefreshAll();

        var step = 37f;
        Measure.Time("frame that scrolls a list of 10000 rows", () =>
        {
            var place = table.Content.AnchoredPosition.Y + step;
            // Turns round at either end. The lower one is 10,000 × 96 − 900 = 959,100, the height
            // of the rows less that of the view. The place just past the end is still used for
            // this frame, and the next step leads back.
            if (place < 0 || place > Rows * rowSize.Y - 900)
                step = -step;
            table.Content.AnchoredPosition = new(0, place);
            GameLoop.Frame(GameLoop.FixedSeconds);
        }, repeats: 20);
        Measure.Print("most rows alive", most, "rows");
    }

    static GameObject MakeRow(Transform content)
    {
        var row = GameObject.Rect("Row", content);
        row.rect.SizeDelta = rowSize;
        row.Add<Label>().Wraps = false;
        return row;
    }
}
