/*
 * Lays out text, buttons, fields and tabs from top to bottom so that a derived window need not
 * compute positions. Stack resets the shared cursor y and the row width, then runs the caller's
 * draw inside a scrolling area. The row helpers take their place from NextRow, which moves the
 * cursor, so they belong inside that callback.
 */
namespace Orbolo;

/// <summary>An immediate-mode window whose parts stand one below the other, in a box that scrolls.</summary>
public abstract class StackedDebugGui : DebugGui
{
    const float Margin = 8, Gap = 4, RowHeight = 38, TextSize = 19, LabelWidth = 150, FieldWidth = 120;

    static readonly GuiStyle LineStyle = new(TextSize, TextAlign.Left);

    float y, width;

    [NonTryCatchable]
    protected void Stack(Box area, Action draw)
    {
        Fill(area, Shade);
        Scrolling(area, () =>
        {
            // Rows count from the top of the scrolled content, not of the screen, so the cursor
            // restarts at the margin.
            y = Margin;
            width = area.Width - 2 * Margin;
            draw();
            // The final cursor plus a margin becomes the content's height, which sets how far it
            // scrolls.
            return y + Margin;
        });
    }

    protected void Space(float height) => y += height;

    protected void Line(string text) => Text(NextRow(HeightOf(text, width, LineStyle)), text, LineStyle);

    protected bool Press(string text) => Button(NextRow(RowHeight), text, TextSize);

    protected string Input(string text) => Field(NextRow(RowHeight), text);

    protected string Input(string label, string text)
    {
        var row = NextRow(RowHeight);
        Text(new(row.X, row.Y, LabelWidth, RowHeight), label, LineStyle);
        return Field(new(row.X + LabelWidth, row.Y, FieldWidth, RowHeight), text);
    }

    /// <summary>Answers the number of the chosen one.</summary>
    protected int Tabs(int chosen, string[] names)
    {
        var row = NextRow(RowHeight);
        // One Gap is added because the last tab needs none after it: a width of 400 with 4 names
        // gives steps of 101 and tabs of 97, ending at 400.
        var step = (width + Gap) / names.Length;
        // Keeps the highlight on the tab chosen at the start, so a click during the loop does not
        // tint a second one.
        var before = chosen;
        foreach (var (i, name) in names.Index())
            if (Button(new(row.X + i * step, row.Y, step - Gap, RowHeight), name, TextSize, i == before ? Flat.Sky : null))
                chosen = i;
        return chosen;
    }

    /// <summary>
    /// Reserves a full-width row and moves the cursor past it and a gap: a row of 38 at 8 puts the
    /// next at 50.
    /// </summary>
    Box NextRow(float height)
    {
        var row = new Box(Margin, y, width, height);
        y += height + Gap;
        return row;
    }
}
