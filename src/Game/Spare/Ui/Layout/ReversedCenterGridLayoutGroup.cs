namespace Orbolo;

/// <summary>A centred grid that is filled from its last child, and whose ends hang a little lower.</summary>
public class ReversedCenterGridLayoutGroup : CenterGridLayoutGroup
{
    internal float yOffset = 13;

    public override void MeasureHeight()
    {
        base.MeasureHeight();
        Children.Reverse();
    }

    public override void ArrangeHeight()
    {
        base.ArrangeHeight();
        if (yOffset == 0 || Children.Count < 3)
            return;
        Children[0].AnchoredPosition -= new Vector2(0, yOffset);
        Children[^1].AnchoredPosition -= new Vector2(0, yOffset);
    }
}
