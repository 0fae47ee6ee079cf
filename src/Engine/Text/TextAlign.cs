namespace Orbolo.Engine;

public enum HorizontalAlign { Left, Centre, Right, Justified }

/// <summary>Middle centres a text on its capitals, which is what the eye expects.</summary>
public enum VerticalAlign { Top, Middle, Bottom, Baseline }

/// <summary>Where a text stands in its rectangle.</summary>
public readonly record struct TextAlign(HorizontalAlign Horizontal, VerticalAlign Vertical)
{
    public static readonly TextAlign TopLeft = new(HorizontalAlign.Left, VerticalAlign.Top);
    public static readonly TextAlign Top = new(HorizontalAlign.Centre, VerticalAlign.Top);
    public static readonly TextAlign TopRight = new(HorizontalAlign.Right, VerticalAlign.Top);
    public static readonly TextAlign Left = new(HorizontalAlign.Left, VerticalAlign.Middle);
    public static readonly TextAlign Centre = new(HorizontalAlign.Centre, VerticalAlign.Middle);
    public static readonly TextAlign Right = new(HorizontalAlign.Right, VerticalAlign.Middle);
    public static readonly TextAlign BottomLeft = new(HorizontalAlign.Left, VerticalAlign.Bottom);
    public static readonly TextAlign Bottom = new(HorizontalAlign.Centre, VerticalAlign.Bottom);
    public static readonly TextAlign BottomRight = new(HorizontalAlign.Right, VerticalAlign.Bottom);
}

/// <summary>What happens to the part of a text that doesn't fit.</summary>
public enum TextOverflow
{
    /// <summary>It reaches over the rectangle.</summary>
    Show,
    /// <summary>It is left out.</summary>
    Truncate,
    /// <summary>It is left out, and three dots say so.</summary>
    Ellipsis,
}

/// <summary>Colours of the four corners of each letter, multiplied with the text's colour.</summary>
public readonly record struct TextGradient(Tint TopLeft, Tint TopRight, Tint BottomLeft, Tint BottomRight)
{
    public TextGradient(Tint top, Tint bottom) : this(top, top, bottom, bottom) { }
}
