/*
 * Sizes the grids and the coin icon of a store row by how many places are in use. UpdateLayout
 * counts the visible holders, plus one for visible coins, and passes that number to Arrange for
 * each grid, so they all shrink together.
 */
namespace Popup.StorePopup;

/// <summary>The well of a row in the store.</summary>
public class StoreItemBundleLayoutHandler : BundleLayout
{
    internal const string EndlessHolderName = "readyinfinityboosterbg";

    static readonly (float Y, float Scale) CoinIconLayoutTwoOrFewer = (10, .6f), CoinIconLayoutThreeOrMore = (20, .5f);

    /// <summary>Each stands in a holder of its own.</summary>
    [Bound] internal List<CenterGridLayoutGroup> itemHolders = [];

    public override void UpdateLayout(List<RewardInfo> rewards)
    {
        // The grid's parent is the holder that gets switched on and off, so its state decides, not
        // the grid's own.
        var shown = itemHolders.FindAll(static grid => grid.transform.Parent!.gameObject.ActiveSelf);
        var coins = storeItemBundle.CoinLayout.Live() is { ActiveSelf: true } layout ? layout.Get<ItemCountHandler>() : null;
        // Two holders beside coins make 3 places: cells become 50 by 52, and the coin icon sits at
        // 20 with scale .5.
        var places = shown.Count + (coins == null ? 0 : 1);
        foreach (var grid in shown)
            Arrange(grid, places);

        if (coins.Live()?.IconTransform is RectTransform icon)
        {
            var (y, scale) = places <= 2 ? CoinIconLayoutTwoOrFewer : CoinIconLayoutThreeOrMore;
            icon.AnchoredPosition = icon.AnchoredPosition with { Y = y };
            icon.Scaled(scale);
        }
    }

    static void Arrange(CenterGridLayoutGroup grid, int places)
    {
        // Recognised by the parent's name, so renaming that holder without the constant would give
        // it the ordinary spacing.
        var isEndless = grid.transform.Parent!.Name == EndlessHolderName;
        // LimitCount matters only with the column limit; a lone grid may run on in one row.
        grid.Limit = places <= 1 ? GridLimit.None : GridLimit.Columns;
        grid.LimitCount = 2;
        grid.CellSize = places <= 2 ? new(65) : new(50, 52);
        // The endless holder gets wider gaps across and tighter ones down than the others; at two
        // places its rows even overlap by 10.
        grid.Spacing = (places, isEndless) switch
        {
            ( <= 1, _) => new(5),
            (2, false) => new(15),
            (2, true) => new(40, -10),
            (_, false) => new(10, 25),
            (_, true) => new(36, 16),
        };
    }
}
