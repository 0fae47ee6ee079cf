namespace Orbolo;

/// <summary>How a text of a <see cref="DebugGui"/> looks.</summary>
public sealed record GuiStyle(float Size, TextAlign Align, Padding Padding = default)
{
    public Tint Colour { get; init; } = Tint.White;
}

/// <summary>
/// An immediate-mode interface over the game: <see cref="Draw"/> says in every frame what there is, and a button answers whether
/// it was clicked. Areas count from the upper left corner, on a screen <see cref="Width"/> across; a window that is wider than 9:16
/// gets more room instead of larger type. The objects behind it are used again by the order of the calls.
/// </summary>
public abstract class DebugGui : Component
{
    protected static readonly Tint Shade = new(0, 0, 0, .88f);

    readonly List<Component> parts = [];
    RectTransform screen = null!, parent = null!;
    Label ruler = null!;
    Button? clicked;
    int used;

    protected virtual float Width => 1080;

    protected Vector2 ScreenSize => Screen.Size / UnitPixels;

    /// <summary>Pixels in one of its units.</summary>
    protected float UnitPixels => screen.Get<Canvas>()!.ScaleFactor;

    protected abstract void Draw();

    protected override void OnLateUpdate()
    {
        if (screen == null)
            MakeScreen();
        used = 0;
        parent = screen!;
        Draw();
        for (var i = used; i < parts.Count; i++)
            parts[i].Live()?.gameObject.SetActive(false);
        clicked = null;
    }

    protected void Fill(Box area, Tint colour) =>
        Next(area, static parent => parent.Rect("Area").Add<Image>()).Tinted(colour).IsRaycastTarget = false;

    protected void Text(Box area, string text, GuiStyle style) => Apply(Next(area, static parent => parent.FlatNote("")), text, style);

    protected float HeightOf(string text, float width, GuiStyle style) => Apply(ruler, text, style).HeightAt(width);

    /// <param name="tint">Colours its grey.</param>
    protected bool Button(Box area, string text, float size = 26, Tint? tint = null)
    {
        var button = Next(area, MakeButton);
        button.Get<RoundBox>()!.Color = new Tint(.45f, .45f, .45f, .95f) * (tint ?? Tint.White);
        var label = button.GetInChildren<Label>()!;
        label.Text = text;
        label.FontSizeMax = size;
        return button == clicked;
    }

    /// <summary>Answers the text with what was typed.</summary>
    protected string Field(Box area, string text)
    {
        var input = Next(area, static parent => parent.FlatField());
        if (!input.IsTyping)
            input.SetWithoutEvent(text);
        return input.Text;
    }

    /// <summary>What <paramref name="draw"/> draws, from (0, 0), is seen through this area. It answers how high that is.</summary>
    [NonTryCatchable]
    protected void Scrolling(Box area, Func<float> draw)
    {
        var view = Next(area, MakeScrollView);
        parent = view.Content!;
        view.Content!.SetHeight(draw());
        parent = screen;
    }

    T Next<T>(Box area, Func<Component, T> make) where T : Component
    {
        if (used == parts.Count || parts[used].Live() is not T || parts[used].transform.Parent != parent)
        {
            // From here on the frame differs from the last one.
            foreach (var stale in parts.Skip(used))
                Destroy(stale.Live()?.Off().gameObject);
            parts.RemoveRange(used, parts.Count - used);
            parts.Add(make(parent));
        }
        var part = (T)parts[used++];
        part.gameObject.SetActive(true);
        return part.Pivot(0, 1).At(area.X, -area.Y, ChildAlign.UpperLeft).Sized(area.Width, area.Height);
    }

    /// <summary>Replaces the one sign that no font has and that is no emoji.</summary>
    internal static string Drawable(string text) => text.Replace('✗', '×');

    static Label Apply(Label label, string text, GuiStyle style)
    {
        label.Preprocessor ??= Drawable;
        label.Text = text;
        label.FontSize = style.Size;
        label.Align = style.Align;
        label.Margin = style.Padding;
        label.Color = style.Colour;
        return label;
    }

    void MakeScreen()
    {
        var canvas = this.FlatCanvas(Flat.WindowOrder);
        canvas.ReferenceSize = new(Width, Width * 16 / 9);
        screen = (RectTransform)canvas.transform;
        ruler = screen.FlatNote("").Named("Ruler").Off();
    }

    Button MakeButton(Component on)
    {
        var box = on.FlatBox(Tint.White).Named("Button");
        box.FlatText("", colour: Tint.White).Aligned(TextAlign.Centre).Fill(4, 0, 4, 0);
        var button = box.Add<Button>();
        button.PressedTint = new(.6f, .6f, .6f);
        return button.OnClick(() => clicked = button);
    }

    static ScrollView MakeScrollView(Component on)
    {
        var window = on.Rect("Scroll").Add<Image>().Tinted(Tint.Clear);
        window.Add<ClipBox>();
        var view = window.Add<ScrollView>();
        view.Content = window.Rect("Content").AlongTop(0);
        view.Horizontal = false;
        view.Movement = ScrollMovement.Clamped;
        return view;
    }
}
