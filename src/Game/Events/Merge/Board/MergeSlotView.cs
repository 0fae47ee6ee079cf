namespace Orbolo.Merge;

/// <summary>One cell of the chequered bed.</summary>
public class MergeSlotView : Component
{
    [Bound] internal Image tile = null!;

    public MergePos Pos { get; private set; }

    /// <summary>Where the cell's object stands.</summary>
    public RectTransform Anchor { get; private set; } = null!;

    public void Setup(MergePos pos, MergeTheme theme, RectTransform? objectAnchor)
    {
        Pos = pos;
        Anchor = objectAnchor.Live() ?? gameObject.rect;
        tile.Color = (pos.x + pos.y) % 2 == 1 ? theme.tileColorOdd : theme.tileColorEven;
    }

    internal static MergeSlotView Build(Component parent)
    {
        var slot = parent.Rect("Slot").Add<MergeSlotView>();
        // A little larger, so that no seam shows between the tiles.
        slot.tile = slot.Rect("Tile").Fill(-.3f, -.3f, -.3f, -.3f).Add<Image>();
        slot.tile.IsRaycastTarget = false;
        return slot;
    }
}
