/*
 * Measures the text and the scaled icon, then places both so that together they fill one group
 * inside this rectangle. Apply does all the work; it runs on enabling and whenever the label is
 * rebuilt, and other code must call it after changing a setting. Values that already fit are not
 * written again, so repeated runs settle.
 */
namespace Orbolo;

/// <summary>
/// Keeps an icon and a text side by side as one group, whatever the text
/// is. In languages that run from right to left they change places.
/// </summary>
public class IconTextAligner : Component
{
    public enum IconSide { Left = 0, Right = 1 }

    public enum GroupAlignment { Center = 0, Left = 1, Right = 2 }

    [Bound] internal RectTransform icon = null!;
    [Bound] internal Label text = null!;
    internal IconSide iconSide;
    internal GroupAlignment alignment;
    internal float iconScale = 1, spacing = 8, groupOffsetX;

    /// <summary>0 for no limit.</summary>
    internal float maxTextWidth;
    internal bool flipOnRtl = true;

    public RectTransform SelfRect => (RectTransform)transform;

    public ZelqResult Apply()
    {
        if (icon.Live() is not { } picture || text.Live() is not { } label)
            return ZelqResult.Success;
        // A negative scale counts as 0, which leaves the icon no width, though the spacing stays.
        var scale = Math.Max(iconScale, 0);
        if (picture.LocalScale.X != scale || picture.LocalScale.Y != scale)
            picture.LocalScale = picture.LocalScale with { X = scale, Y = scale };

        var textWidth = label.SizeFor(label.Text, maxTextWidth > 0 ? maxTextWidth : float.PositiveInfinity).X;
        if (maxTextWidth > 0)
            textWidth = Math.Min(textWidth, maxTextWidth);
        var iconWidth = scale * picture.Size.X;
        // Both must be centred before widths and places are set: with the anchors together,
        // SizeDelta is the width itself and x counts from the middle.
        Centre(picture);
        Centre(label.Rect);
        if (label.Rect.SizeDelta.X != textWidth)
            label.Rect.SizeDelta = label.Rect.SizeDelta with { X = textWidth };

        var group = textWidth + iconWidth + spacing;
        var room = SelfRect.Size.X;
        // The left edge of the group. Text 100, icon 40 and spacing 8 make 148, so centred it
        // starts at -74: the icon goes to -54 and the text to 24. With the text first, the text
        // goes to -24 and the icon to 54.
        var left = groupOffsetX + alignment switch
        {
            GroupAlignment.Left => -room / 2,
            GroupAlignment.Right => room / 2 - group,
            _ => -group / 2,
        };
        // Right-to-left text swaps the chosen side: a left icon comes second, a right icon first.
        var isIconFirst = iconSide == IconSide.Left != (flipOnRtl && RtlTextHelper.IsRtl(label.Text));
        MoveTo(picture, isIconFirst ? left + iconWidth / 2 : left + textWidth + spacing + iconWidth / 2);
        MoveTo(label.Rect, isIconFirst ? left + iconWidth + spacing + textWidth / 2 : left + textWidth / 2);
        return ZelqResult.Success;
    }

    /// <summary>Ties it to the middle of the group, as high as it stood.</summary>
    static void Centre(RectTransform rect)
    {
        var middle = new Vector2(.5f);
        if (rect.AnchorMin == middle && rect.AnchorMax == middle && rect.Pivot == middle)
            return;
        // Read before the anchors move, because the same SizeDelta means another size under other
        // anchors.
        var size = rect.Size;
        rect.AnchorMin = middle;
        rect.AnchorMax = middle;
        rect.Pivot = middle;
        rect.SetSize(size);
    }

    static void MoveTo(RectTransform rect, float x)
    {
        if (MathF.Abs(rect.AnchoredPosition.X - x) > .001f)
            rect.AnchoredPosition = rect.AnchoredPosition with { X = x };
    }

    void OnRebuilt(Label changed)
    {
        // The event reports other labels too.
        if (ReferenceEquals(changed, text))
            Apply();
    }

    protected override void OnEnable()
    {
        Engine.Label.Rebuilt += OnRebuilt;
        Apply();
    }

    protected override void OnDisable() => Engine.Label.Rebuilt -= OnRebuilt;
}
