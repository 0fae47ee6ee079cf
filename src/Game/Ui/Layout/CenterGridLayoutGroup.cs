namespace Orbolo;

/// <summary>A grid whose last line, when it isn't full, is aligned by itself: two cells below three stand in the middle.</summary>
public class CenterGridLayoutGroup : GridLayout
{
    protected override void PlaceCells()
    {
        base.PlaceCells();
        var count = Children.Count;
        if (count == 0)
            return;
        var (columns, rows) = CountCells();
        var (line, along) = StartAxis == GridAxis.Rows ? (columns, 0) : (rows, 1);
        var last = count % line;
        if (last == 0 || count < line)
            return;
        // The line keeps its place across, and is centred along.
        var step = CellSize[along] + Spacing[along];
        var start = StartOf(along, last * step - Spacing[along]);
        var isMirrored = along == 0 ? (int)StartCorner % 2 == 1 : (int)StartCorner / 2 == 1;
        for (var i = 0; i < last; i++)
            Place(Children[count - last + i], along, start + step * (isMirrored ? last - 1 - i : i));
    }
}
