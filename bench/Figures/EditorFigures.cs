/*
 * Opens the level editor on a full board, holds the pointer down and times frames in which it
 * moves along one column and paints. The journey's desk supplies the editor and its frames, and a
 * look at the board at the end proves that the strokes arrived.
 */
namespace Orbolo.Bench;

/// <summary>What a frame of the level editor costs while its largest board is painted on, without drawing.</summary>
sealed class EditorFigures : DeskJourney
{
    internal static void Print()
    {
        using var desk = new EditorFigures();
        desk.Paint();
    }

    void Paint()
    {
        var level = EditLevelConditions.CreateEmptyLevel();
        level.levelNumber = 1;
        // Even lines have 11 cells and odd ones 10, as the lines interlock.
        var cells = Enumerable.Range(0, Coordinate.MaxHeight)
            .SelectMany(static y => Enumerable.Range(0, 11 - y % 2).Select(x => new Cell(x, y)));
        level.bubbles = [.. cells.Take(LevelValidator.MaxBubbleCount)
            .Select(static cell => new Data.Rizuzi(0, cell.X, cell.Y, cell.X % 4))];
        OpenEditor(level);

        var step = 0;
        InputQueue.KeyDown(KeyCode.Q);
        InputQueue.Press(PixelOf((5, 0)));
        Measure.Time("a frame that paints a line on a board of 899 bubbles", () =>
        {
            // The piece changes every 20 steps, after a whole pass over the column, so each pass
            // has something to repaint: steps 0 to 19 lay metal, 20 to 39 ice.
            Editor.editPalette.SelectPiece(step / 20 % 2 == 0 ? BubbleType.Metal : BubbleType.Ice, 0);
            InputQueue.Move(PixelOf((5, step++ % 20)));
            Frame();
        });
        if (!Board.Contains("me") && !Board.Contains("ic"))
            throw new InvalidOperationException("Nothing was painted.");
    }
}
