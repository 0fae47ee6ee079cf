namespace Orbolo.Engine;

/// <summary>One of several texts, chosen from a list that opens over everything else. A subclass draws the list.</summary>
public abstract class Dropdown : Selectable, IPointerClick, ISubmit, ICancel
{
    const float ScreenMargin = 8;
    const int ListOrder = 50000;

    string[] options = [];
    int value;
    [NotCopied] GameObject? list;

    /// <summary>Shows the chosen text.</summary>
    public Label? Caption { get; set; }

    public Signal<int> Changed { get; private set; } = new();

    public IReadOnlyList<string> Options => options;

    /// <summary>The number of the chosen option; one that isn't there becomes the nearest that is.</summary>
    public int Value { get => value; set => Set(value, tell: true); }

    public bool IsOpen => list != null;

    /// <summary>How high the list is with all its rows.</summary>
    protected abstract float ListHeight { get; }

    /// <summary>Replaces the options and chooses the first, without an event.</summary>
    public void SetOptions(IEnumerable<string> texts)
    {
        Close();
        options = [.. texts];
        Set(0, tell: false);
    }

    public void SetWithoutEvent(int index) => Set(index, tell: false);

    /// <summary>What a row of the list does.</summary>
    public void Choose(int index)
    {
        Close();
        Value = index;
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (e.IsPrimary)
            Open();
    }

    public void OnSubmit() => Open();

    public void OnCancel() => Close();

    public void Open()
    {
        if (IsOpen || !IsActiveAndEnabled || !IsInteractable || options is [])
            return;
        list = GameObject.Rect("Dropdown list");
        var canvas = list.Add<Canvas>();
        canvas.Mode = CanvasMode.Overlay;
        canvas.Order = ListOrder;
        if (Canvas.Of(transform) is { } own)
            canvas.ReferenceSize = own.Root.ReferenceSize;
        list.Add<UiRaycaster>();

        var outside = GameObject.Rect("Outside", list.transform);
        outside.rect.Stretch();
        outside.Add<Image>().Color = Tint.Clear;
        outside.Add<Button>().Clicked.Add(Close);
        DrawList(PlaceList(list.rect));
    }

    public void Close()
    {
        Destroy(list);
        list = null;
    }

    /// <summary>Fills the area with a row for each option, which calls <see cref="Choose"/>.</summary>
    protected abstract void DrawList(RectTransform area);

    /// <summary>Below the control, or above it where more of the list fits there.</summary>
    RectTransform PlaceList(RectTransform screen)
    {
        var own = (RectTransform)transform;
        var low = CanvasPoint.ToLocal(screen, CanvasPoint.ToScreen(own, own.Rect.Min));
        var high = CanvasPoint.ToLocal(screen, CanvasPoint.ToScreen(own, own.Rect.Max));
        var below = low.Y - screen.Rect.Y - ScreenMargin;
        var above = screen.Rect.Max.Y - high.Y - ScreenMargin;
        var opensDown = below >= Math.Min(ListHeight, above);
        var area = GameObject.Rect("List", screen).rect;
        area.Pivot = new(0, opensDown ? 1 : 0);
        area.SizeDelta = new(high.X - low.X, Math.Min(ListHeight, opensDown ? below : above));
        area.AnchoredPosition = new(low.X, opensDown ? low.Y : high.Y);
        return area;
    }

    void Set(int index, bool tell)
    {
        var old = value;
        value = Math.Clamp(index, 0, Math.Max(0, options.Length - 1));
        if (Caption.Live() is { } caption)
            caption.Text = options is [] ? "" : options[value];
        if (tell && value != old)
            Changed.Raise(value);
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        Close();
    }
}
