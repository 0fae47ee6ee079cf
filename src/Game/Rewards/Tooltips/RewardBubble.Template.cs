/*
 * Builds the bubble's object tree in code: a scale root, in it the box, and in the box the body,
 * two tails and a column of two reward rows. BuildBox fills the fields that placing, drawing and
 * animation rely on, and returns the box so that a subclass can add to it. Cells, plus signs and
 * the second row start switched off, and drawing a list switches on what it needs.
 */
namespace Orbolo;

public partial class RewardBubble
{
    /// <summary>The cells that a row has from the start, with a plus sign between each two.</summary>
    const int CellsInRow = 6;

    [Template(TemplateName)]
    static GameObject Build() => BuildNamed(TemplateName);

    /// <summary>For a feature that keeps a pool of its own.</summary>
    internal static GameObject BuildNamed(string name)
    {
        var bubble = GameObject.Rect(name).Add<RewardBubble>();
        bubble.BuildBox();
        return bubble.gameObject;
    }

    /// <returns>The row in the box, in which the column of the two rows stands.</returns>
    protected RowLayout BuildBox()
    {
        // The root has no size, so it acts as the point the tail aims at. InitInternal looks for
        // this Canvas to set the drawing order.
        this.Sized(0, 0).Add<Canvas>();
        scaleRoot = this.Rect("Scale", 0, 0);
        var box = Hugging(scaleRoot.Row(4, 100, 100).Named("Box"));
        box.Padding = new(16, 16, 8, 14);
        box.With<SizeFitter>(fitter => (fitter.Width, fitter.Height) = (Fit.Preferred, Fit.Preferred));
        layoutGroup = box;

        // The body and both tails are taken out of the layout; otherwise the box would reserve
        // room for them beside the rewards.
        bubbleBg = Loose(box.Box("tip", 0, 0).Fill().Named("Body"));
        bubbleBg.IsRaycastTarget = false;
        tailRect = Loose(box.Picture("tip_arrow").Pivot(.5f, .5f).Named("Lower tail")).Rect;
        upperTailRect = Loose(box.Picture("tip_arrow").Pivot(.5f, .5f).Named("Upper tail").Off()).Rect;
        upperTailRect.LocalAngle = 180;
        // These replace the field defaults of -12.5 and 16 for bubbles built here.
        lowerTailY = -6;
        upperTailY = 6;

        var rows = Hugging(box.Column(0, 100, 100));
        (rewardDrawerHolder, plus) = BuildRow(rows, CellsInRow);
        (rewardDrawerHolder2, plus2) = BuildRow(rows, CellsInRow);
        row2Object = rewardDrawerHolder2.Off().gameObject;
        return box;
    }

    protected static (RewardDrawerHolder Holder, GameObject[] Pluses) BuildRow(Component parent, int cells)
    {
        var row = parent.Row(0, 100, 100);
        // Six cells get five signs, and a single cell gets an empty array. At least one cell is
        // required, since zero would ask for a negative length.
        var pluses = new GameObject[cells - 1];
        for (var i = 0; i < cells; i++)
        {
            row.RewardCell().Sized(88, RewardKit.CellSize).Off();
            // Sign i stands right after cell i, which is the order SetPlus counts in; the last
            // cell gets none.
            if (i < pluses.Length)
                pluses[i] = PlusSign(row).Off().gameObject;
        }
        return (row.With<RewardDrawerHolder>(holder => holder.drawerRoot = row.transform), pluses);
    }

    protected static Image PlusSign(Component parent) => parent.Icon("mark_plus", 22).Tinted(Pal.InkSoft);

    static T Hugging<T>(T group) where T : LinearLayout
    {
        group.SetsWidths = true;
        group.SetsHeights = true;
        return group;
    }

    static Image Loose(Image image)
    {
        image.Add<LayoutElement>().IgnoresLayout = true;
        return image;
    }
}
