namespace Orbolo;

/// <summary>Places the editor's areas: the palette below the board or, in a wide window, at its left.</summary>
sealed class EditLayout : Component
{
    internal const float TopBar = 64, KeyBar = 34;

    const float WideFrom = 1000, ConditionsWidth = 260, CountsHeight = 36, PaletteHeight = 304, PaletteWidth = 330;

    /// <summary>The board's window is so many cells wide, the numbers of the lines included.</summary>
    const float CellsAcross = 12.05f;

    [Bound] internal RectTransform window = null!, conditions = null!, palette = null!, counts = null!;

    /// <summary>One unit in it is one cell; it stands on the middle of the first line.</summary>
    [Bound] internal RectTransform form = null!;

    /// <summary>The groups above the palette's buttons.</summary>
    [Bound] internal RectTransform phases = null!, brush = null!, slots = null!;

    [Bound] internal RectTransform buttons = null!;

    protected override void OnStart() => OnResized();

    protected override void OnResized()
    {
        var size = gameObject.rect.Size;
        var isWide = size.X >= WideFrom;
        var foot = size.Y - KeyBar;
        var area = isWide
            ? new Box(PaletteWidth, TopBar, size.X - PaletteWidth - ConditionsWidth, foot - TopBar)
            : new Box(0, TopBar, size.X - ConditionsWidth, foot - PaletteHeight - TopBar);
        Place(window, new(area.X, area.Y, area.Width, foot - TopBar));
        Place(counts, new(area.X, area.Max.Y - CountsHeight, area.Width, CountsHeight));
        Place(conditions, new(area.Max.X, area.Y, ConditionsWidth, area.Height));

        var cell = area.Width / CellsAcross;
        form.At(cell * .3f, -cell * .7f, ChildAlign.UpperCentre).Scaled(cell);

        var shelf = isWide ? new Box(0, TopBar, PaletteWidth, area.Height) : new Box(0, area.Max.Y, size.X, PaletteHeight);
        Place(palette, shelf);
        Place(phases, new(shelf.Min + new Vector2(12, 9), phases.SizeDelta));
        Place(brush, new(isWide ? new(12, 69) : new(190, 9), brush.SizeDelta));
        Place(slots, new(isWide ? new(12, 129) : new(shelf.Width - slots.SizeDelta.X - 10, 9), slots.SizeDelta));
        buttons.Stretch(8, 6, 8, isWide ? 190 : 65);
    }

    /// <param name="area">From the parent's upper left corner, and downwards.</param>
    static void Place(RectTransform part, Box area) =>
        part.At(area.Centre.X, -area.Centre.Y, ChildAlign.UpperLeft).Sized(area.Width, area.Height);
}
