/*
 * Lays out a purchase as one row of icon, title with product name, and price, then a note and the
 * buttons, all placed by hand from the edges of the card.
 */
namespace Orbolo.Device;

/// <summary>Names the goods and their price in play money.</summary>
sealed class PurchaseSheet : Sheet
{
    const float Icon = 132, PriceWidth = 170;

    protected override void Build()
    {
        var icon = Card.Box(Flat.Teal, 30).Place(Edge, Filled, Icon, Icon);
        icon.FootColor = Flat.DeepTeal;
        icon.Picture("bbl_red", new(Icon / 2), 88);

        var left = Edge + Icon + Gap;
        // The price keeps 170 on the right and the title gets the rest: at a width of 720 it runs
        // from 204 to 502.
        var right = Width - Edge - PriceWidth;
        Card.Write(Question.Title, 38, Flat.Ink, TextAlign.Left).Shrinking().Place(left, Filled + 16, right - left, 56);
        Card.Write(AppInfo.ProductName, 26, Flat.Soft, TextAlign.Left).Place(left, Filled + 70, right - left, 40);
        Card.Write(Question.Price, 40, Flat.Ink, TextAlign.Right).Shrinking().Place(right, Filled + 16, PriceWidth, 56);
        Card.Write(SheetTexts.Get("play money"), 26, Flat.Soft, TextAlign.Right).Place(right, Filled + 70, PriceWidth, 40);
        // Place doesn't move Filled as Stack does, so the row's height is added here, or the note
        // would cover it.
        Filled += Icon + Gap + 4;

        AddNote(Question.Message);
        AddButtons();
    }
}
