namespace Orbolo.Engine;

public enum FillMode
{
    Horizontal,
    Vertical,
    /// <summary>A quarter turn around a corner.</summary>
    Radial90,
    /// <summary>A half turn around the middle of an edge.</summary>
    Radial180,
    /// <summary>A full turn around the middle.</summary>
    Radial360,
}

/// <summary>
/// Where a filling begins. Around a corner, Left, Bottom, Right and Top stand for the corners lower left, lower right, upper
/// right, upper left.
/// </summary>
public enum FillFrom { Left, Bottom, Right, Top }

public partial class Image
{
    // What a filling turns around, by where it begins.
    static readonly Vector2[] corners = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)];
    static readonly Vector2[] edges = [new(0, .5f), new(.5f, 0), new(1, .5f), new(.5f, 1)];

    float fillAmount = 1;

    public FillMode FillMode { get; set; }

    public FillFrom FillFrom { get; set; }

    public bool FillsClockwise { get; set; } = true;

    /// <summary>The part that is shown, from 0 to 1. What is no number, such as 0 / 0, shows nothing.</summary>
    public float FillAmount { get => fillAmount; set => fillAmount = value > 0 ? Math.Min(value, 1) : 0; }

    void DrawFilled(PicturePen pen, Box area)
    {
        if (fillAmount <= 0)
            return;
        if (fillAmount >= 1)
        {
            pen.Stretched(area, EdgeScale);
            return;
        }
        if (FillMode is FillMode.Horizontal or FillMode.Vertical)
        {
            DrawBar(pen, area, FillMode == FillMode.Horizontal ? 0 : 1);
            return;
        }
        var side = (int)FillFrom;
        var (hub, start, turn) = FillMode switch
        {
            FillMode.Radial90 => (corners[side], side * 90f, 90f),
            FillMode.Radial180 => (edges[side], side * 90f - 90, 180f),
            _ => (new Vector2(.5f), (side * 90f + 180) % 360, 360f),
        };
        if (FillsClockwise)
            pen.Fan(area, hub, start + (FillMode == FillMode.Radial360 ? 0 : turn), -turn * fillAmount);
        else
            pen.Fan(area, hub, start, turn * fillAmount);
    }

    /// <summary>Cuts the picture. One with fixed edges is made shorter instead, so that a gauge keeps its round end.</summary>
    void DrawBar(PicturePen pen, Box area, int axis)
    {
        var fromEnd = FillFrom is FillFrom.Right or FillFrom.Top;
        var length = area.Size[axis] * fillAmount;
        // Shadows may reach over the rectangle: the side where the filling begins keeps them.
        Vector2 min = area.Min - new Vector2(1000), max = area.Max + new Vector2(1000);
        if (pen.IsSliced)
        {
            var border = (OverrideSprite ?? sprite)!.Border * EdgeScale;
            length = Math.Max(length, 1);
            var drawn = Math.Min(area.Size[axis], Math.Max(length, axis == 0 ? border.X + border.Z : border.Y + border.W));
            if (drawn > length)
                Cut(ref min, ref max, area, axis, length, fromEnd);
            var low = area.Min;
            var size = area.Size;
            if (fromEnd)
                low[axis] = area.Max[axis] - drawn;
            size[axis] = drawn;
            pen.Clip = new(min, max - min);
            pen.Sliced(new(low, size), EdgeScale);
            return;
        }
        Cut(ref min, ref max, area, axis, length, fromEnd);
        pen.Clip = new(min, max - min);
        pen.Simple(area);
    }

    static void Cut(ref Vector2 min, ref Vector2 max, Box area, int axis, float length, bool fromEnd)
    {
        if (fromEnd)
            min[axis] = area.Max[axis] - length;
        else
            max[axis] = area.Min[axis] + length;
    }
}
