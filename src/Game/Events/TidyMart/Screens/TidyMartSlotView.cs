namespace Orbolo.TidyMart;

/// <summary>A place in a shelf's front row. Its area takes the goods that are let go over it.</summary>
public class TidyMartSlotView : Component
{
    [Bound] internal RectTransform objectAnchor = null!;

    public RectTransform Anchor => objectAnchor;

    public int CellIndex { get; private set; }

    public int SlotIndex { get; private set; }

    public TidyMartObjectView? Good => objectAnchor.GetInChildren<TidyMartObjectView>();

    public void Setup(int cellIndex, int slotIndex) => (CellIndex, SlotIndex) = (cellIndex, slotIndex);

    /// <summary>The outer slots reach halfway into the walls, so that no drop falls between two shelves.</summary>
    internal static TidyMartSlotView Build(RectTransform shelf, int index)
    {
        const float pitch = 64, reach = 12;
        var side = index - 1;
        var area = shelf.Rect($"Slot {index}", pitch + Math.Abs(side) * reach, TidyMartCellView.CellHeight)
            .At(side * (pitch + reach / 2), 0);
        var slot = area.Add<Image>().Tinted(Tint.Clear).Add<TidyMartSlotView>();
        slot.objectAnchor = area.Rect("Anchor", pitch, 100).At(-side * reach / 2, 68, ChildAlign.LowerCentre);
        return slot;
    }
}
