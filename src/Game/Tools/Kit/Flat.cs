namespace Orbolo;

/// <summary>
/// The parts of the developer tools: flat, dense, and never translated. Inside a <see cref="FlatRow"/> or <see cref="FlatColumn"/>
/// a part without a width shares the room that is left; anywhere else it is placed like any other, with <c>At</c> or <c>Fill</c>.
/// </summary>
public static partial class Flat
{
    public const float Radius = 8, Gap = 7, RowHeight = 44, ButtonHeight = 56, TextSize = 21, SmallSize = 18;

    /// <summary>What stands over what, above all of the game and the sides of a wide window.</summary>
    public const int WindowOrder = 40000, PadOrder = 40100, FloatingOrder = 40200, KeyListOrder = 40300;

    const float SmallestSize = 13;

    public static readonly Tint Sky = Tint.Hex(0x2DAAEB), Coral = Tint.Hex(0xF9594F), CoralDeep = Tint.Hex(0xC22F3C);
    public static readonly Tint Leaf = Tint.Hex(0x43B649), Honey = Tint.Hex(0xFFD75A);

    /// <summary>A canvas over the game that takes clicks, on which 720 x 720 always fit.</summary>
    public static Canvas FlatCanvas(this Component owner, int order)
    {
        var canvas = owner.CanvasBelow();
        canvas.Mode = CanvasMode.Overlay;
        canvas.Order = order;
        canvas.ReferenceSize = new(Screen.LayoutWidth);
        return canvas;
    }

    /// <summary>Whether a tool over the game takes the clicks at this point of the screen.</summary>
    public static bool Covers(Vector2 pixel)
    {
        var hits = new List<CanvasGraphic>();
        EventSystem.FindHits(pixel, hits);
        return hits is [var top, ..] && top.Canvas!.Root.Live() is { Mode: CanvasMode.Overlay, Order: >= WindowOrder };
    }

    /// <summary>A plain area, which also keeps clicks from what lies behind it.</summary>
    public static RoundBox FlatBox(this Component parent, Tint colour, float width = 100, float height = 100, Tint? frame = null)
    {
        var box = parent.Rect("Box", width, height).Add<RoundBox>().Tinted(colour);
        box.Radius = Radius;
        if (frame is { } line)
        {
            box.FrameWidth = 1.5f;
            box.FrameColor = line;
        }
        return box;
    }

    /// <summary>An area with sharp corners that fills its parent.</summary>
    public static Image FlatBackground(this Component parent, Tint colour) => parent.Rect("Background").Fill().Add<Image>().Tinted(colour);

    /// <summary>One line at the left of its box, which shrinks until it fits.</summary>
    public static Label FlatText(this Component parent, string text, float size = TextSize, Tint? colour = null, float width = 0)
    {
        var label = parent.Label("", new(size, colour ?? Pal.Ink), Math.Max(width, 100)).Aligned(TextAlign.Left);
        label.Text = text;
        label.FontSizeMin = Math.Min(size, SmallestSize);
        return label.Taking(width, size * 1.4f);
    }

    /// <summary>A text of any length, which is as high in a column as it needs.</summary>
    public static Label FlatNote(this Component parent, string text, float size = SmallSize, Tint? colour = null)
    {
        var label = parent.Label("", new(size, colour ?? Pal.Ink, IsHeavy: false), 100, lines: 2).Aligned(TextAlign.TopLeft);
        label.Text = text;
        label.AutoSizes = false;
        label.Overflow = TextOverflow.Show;
        return label;
    }

    /// <summary>A label followed by its name in the code, in small type.</summary>
    public static string Captioned(string label, string code) =>
        code is "" || code == label ? label : $"{label}  <size=80%><color=#46696F>{code}</color></size>";

    /// <summary>Parts side by side.</summary>
    public static RowLayout FlatRow(this Component parent, float height = RowHeight, float spacing = Gap)
    {
        var row = parent.Rect("Row").Add<RowLayout>();
        row.Spacing = spacing;
        row.Align = ChildAlign.MiddleLeft;
        row.SetsWidths = true;
        row.SetsHeights = true;
        return row.Taking(0, height);
    }

    /// <summary>A row whose left half names the control that is added to it.</summary>
    public static RowLayout FlatLine(this Component parent, string label, string code = "")
    {
        var row = parent.FlatRow();
        row.FlatText(Captioned(label, code));
        return row;
    }

    /// <summary>Parts one below the other, each as wide as the column.</summary>
    public static ColumnLayout FlatColumn(this Component parent, float padding = 0, float spacing = Gap) =>
        parent.Rect("Column").AsColumn(padding, spacing);

    /// <summary>A cream column.</summary>
    public static ColumnLayout FlatCard(this Component parent) => parent.FlatBox(Pal.Cream).Named("Card").AsColumn(padding: 16, Gap);

    /// <summary>A title with a rule under it, and at its right a name in the code.</summary>
    public static Label FlatHeading(this Component column, string title, string code = "")
    {
        var row = column.FlatRow(32);
        var label = row.FlatText(title, 24);
        if (code != "")
            row.FlatText(code, SmallSize, Pal.InkSoft, 280).Aligned(TextAlign.Right);
        column.Rect("Rule").Add<Image>().Tinted(Pal.SandDeep).Taking(0, 1.5f);
        return label;
    }

    /// <summary>
    /// A window that fills its parent, on a column that may be longer. Parts go below its <see cref="ScrollView.Content"/>.
    /// </summary>
    public static ScrollView FlatScroll(this Component parent, float spacing = Gap)
    {
        var window = parent.FlatBackground(Tint.Clear).Named("Scroll");
        window.Add<ClipBox>();
        var column = window.FlatColumn(spacing: spacing).AlongTop(0);
        column.Add<SizeFitter>().Height = Fit.Preferred;
        var view = window.Add<ScrollView>();
        view.Content = (RectTransform)column.transform;
        view.Horizontal = false;
        view.Movement = ScrollMovement.Clamped;
        return view;
    }

    /// <summary>As wide as the parent but for a margin, and this far below its upper edge.</summary>
    public static T AlongTop<T>(this T part, float height, float below = 0, float margin = 0) where T : Component
    {
        var rect = (RectTransform)part.transform;
        rect.AnchorMin = new(0, 1);
        rect.AnchorMax = new(1, 1);
        rect.Pivot = new(.5f, 1);
        rect.SizeDelta = new(-2 * margin, height);
        rect.AnchoredPosition = new(0, -below);
        return part;
    }

    /// <summary>Its size, also in a row or column; there a width of 0 shares the free room.</summary>
    public static T Taking<T>(this T part, float width, float height) where T : Component
    {
        var element = part.gameObject.GetOrAdd<LayoutElement>();
        element.MinWidth = width;
        element.PreferredWidth = width;
        element.FlexibleWidth = width > 0 ? 0 : 1;
        element.MinHeight = height;
        element.PreferredHeight = height;
        element.FlexibleHeight = 0;
        return part.Sized(width > 0 ? width : 200, height);
    }

    /// <summary>Makes a template of a single part, which the kit can only build below a parent.</summary>
    public static GameObject Detached(Func<Component, Component> build)
    {
        var holder = GameObject.Rect("Holder");
        var part = build(holder.transform);
        part.transform.SetParent(null, keepWorld: false);
        EngineObject.DestroyNow(holder);
        return part.gameObject;
    }

    internal static ColumnLayout AsColumn(this Component part, float padding, float spacing)
    {
        var column = part.Add<ColumnLayout>();
        column.Spacing = spacing;
        column.Padding = Padding.All(padding);
        column.SetsWidths = true;
        column.SetsHeights = true;
        column.ExpandsWidths = true;
        return column;
    }
}
