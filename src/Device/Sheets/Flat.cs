namespace Orbolo.Device;

/// <summary>The look of the device's own screens: flat, so that nobody takes them for the game.</summary>
static class Flat
{
    internal static readonly Tint
        Ink = Tint.Hex(0x0F3F49), Soft = Tint.Hex(0x46696F), Grey = Tint.Hex(0xE2E2DC), Green = Tint.Hex(0x23823C),
        Teal = Tint.Hex(0x2A9C9C), DeepTeal = Tint.Hex(0x14747C), Mint = Tint.Hex(0xDDF3F0), Link = Tint.Hex(0x0A7CBE),
        Curtain = Tint.Hex(0x073640, 0.74f);

    /// <summary>A canvas above everything that the game shows.</summary>
    internal static GameObject Layer(string name, int order)
    {
        var root = GameObject.Rect(name);
        root.KeepAcrossScenes();
        var canvas = root.Add<Canvas>();
        canvas.Mode = CanvasMode.Overlay;
        canvas.Order = order;
        return root;
    }

    internal static T Make<T>(this Component parent) where T : Component, new() =>
        GameObject.Rect(typeof(T).Name, parent.transform).Add<T>();

    /// <summary>Counts from the upper left corner of the parent, and downwards.</summary>
    internal static T Place<T>(this T part, float x, float y, float width, float height) where T : Component
    {
        var rect = (RectTransform)part.transform;
        rect.AnchorMin = rect.AnchorMax = new(0, 1);
        rect.SizeDelta = new(width, height);
        rect.AnchoredPosition = new(x + width / 2, -y - height / 2);
        return part;
    }

    internal static RoundBox Box(this Component parent, Tint colour, float radius)
    {
        var box = parent.Make<RoundBox>();
        box.Color = colour;
        box.Radius = radius;
        return box;
    }

    internal static Label Write(this Component parent, string text, float size, Tint colour, TextAlign align)
    {
        var label = parent.Make<Label>();
        label.FontSize = size;
        label.Color = colour;
        label.Align = align;
        label.ReadsTags = false;
        label.IsRaycastTarget = false;
        label.IsRightToLeft = Bidi.BeginsToTheLeft(text);
        label.Text = text;
        return label;
    }

    /// <summary>Where the lines of a paragraph begin.</summary>
    internal static TextAlign SideOf(string text) => Bidi.BeginsToTheLeft(text) ? TextAlign.TopRight : TextAlign.TopLeft;

    /// <summary>Lets a line become smaller until it fits.</summary>
    internal static Label Shrinking(this Label label)
    {
        label.FontSizeMin = 16;
        label.FontSizeMax = label.FontSize;
        label.AutoSizes = true;
        label.Overflow = TextOverflow.Ellipsis;
        return label;
    }

    /// <summary>A picture of the content around a point, or an empty place where there is no content.</summary>
    internal static Image Picture(this Component parent, string name, Vector2 centre, float size)
    {
        var image = parent.Make<Image>().Place(centre.X - size / 2, centre.Y - size / 2, size, size);
        image.Sprite = Sprites.Find(name);
        image.KeepsAspect = true;
        image.IsRaycastTarget = false;
        image.Enabled = image.Sprite is not null;
        return image;
    }
}

/// <summary>A flat button that wears a frame while keys or gamepad stand on it.</summary>
sealed class SheetButton : Button
{
    protected override void ShowState(ControlState state)
    {
        if (Get<RoundBox>().Live() is not { } box)
            return;
        box.FrameColor = Flat.Ink;
        box.FrameWidth = state == ControlState.Selected ? 5 : 0;
        box.Shade = state switch
        {
            ControlState.Pressed => new(0.82f, 0.82f, 0.82f),
            ControlState.Highlighted => new(0.94f, 0.94f, 0.94f),
            ControlState.Disabled => new(1, 1, 1, 0.45f),
            _ => Tint.White,
        };
    }
}
