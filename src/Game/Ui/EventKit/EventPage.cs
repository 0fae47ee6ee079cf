namespace Orbolo;

/// <summary>
/// An event's page, from back to front: scene, <see cref="Stage"/>, sheet, <see cref="Body"/>, bar, <see cref="Head"/>.
/// What belongs to the scene hangs from the top (<see cref="EventKit.FromTop"/>); a tall window makes the sheet longer.
/// </summary>
public sealed class EventPage : EventScreen
{
    public const float Width = 720, BarHeight = 144;

    const float CornerInset = 48;

    readonly RectTransform sheetLayer, barLayer;
    RectTransform? sheet;
    bool hasBar;

    internal EventPage(EventLook look, RectTransform root) : base(look)
    {
        Root = root;
        Scene = root.EventScene(look.Scene);
        // Rays and confetti end with the column.
        var clipped = root.Rect("Scenery").Fill();
        clipped.Add<ClipBox>();
        Stage = Column(clipped, "Stage");
        sheetLayer = root.Rect("Sheet layer").Fill();
        Body = Column(root, "Body");
        barLayer = root.Rect("Bar layer").Fill();
        Head = root.Rect("Head").Fill();
        Title = Head.EventTitle(look).FromTop(0, 68);
        Close = Head.RoundButton("close", Tone.Red).At(-CornerInset, -CornerInset, ChildAlign.UpperRight).Named("Close");
    }

    /// <summary>As wide as the window's column, from 720 to 1186.</summary>
    public RectTransform Root { get; }

    public Image Scene { get; }

    /// <summary>720 wide and as high as the window, behind the sheet: heroes, podiums, scenery that moves.</summary>
    public RectTransform Stage { get; }

    /// <summary>720 wide and as high as the window, in front of the sheet.</summary>
    public RectTransform Body { get; }

    /// <summary>As large as <see cref="Root"/>, in front of everything.</summary>
    public RectTransform Head { get; }

    /// <summary>The event's hero, floating before turning rays.</summary>
    public Image Hero(float y = 320, float size = 290) => Stage.Rect("Hero").FromTop(0, y).Hero(Look.Hero, size, Look.Key.Light);

    /// <summary>Scenery that stands on the foot of a page without a sheet: a picture made with <c>Stage.Foreground</c>.</summary>
    public Image Foreground(string picture) => sheetLayer.Picture(picture).At(0, 0, ChildAlign.LowerCentre);

    /// <summary>The countdown under the title.</summary>
    /// <param name="timerType">The name of a constant of <see cref="TimerKeys"/>; none where the popup sets the key.</param>
    public TimerHolder Timer(string? timerType = null, float x = 0) => Head.Countdown(timerType).FromTop(x, 146);

    /// <summary>The button in the upper left corner that leads to the help.</summary>
    public CustomButton Info() => Head.RoundButton("info").At(CornerInset, -CornerInset, ChildAlign.UpperLeft).Named("Info");

    /// <summary>
    /// The cream sheet, from this far below the top. The answer is the room on it: 720 wide, down to the bar if there is one.
    /// </summary>
    public RectTransform Sheet(float top)
    {
        sheetLayer.Box("event_sheet", 0, 0).Fill(top: top).Named("Sheet");
        sheet = Column(sheetLayer, "On the sheet");
        sheet.OffsetMax = sheet.OffsetMax with { Y = -top };
        return sheet;
    }

    /// <summary>The lagoon bar at the foot. The answer is the room on it.</summary>
    public RectTransform Bar()
    {
        hasBar = true;
        var bar = barLayer.Picture("event_bar").At(0, 0, ChildAlign.LowerCentre).Named("Bar");
        bar.IsRaycastTarget = true;
        return bar.Rect("On the bar", Width, BarHeight);
    }

    /// <summary>The bar with the page's one green button.</summary>
    public CustomButton PlayBar(string text = "Play") => Bar().PlayButton(text);

    /// <summary>That button on the scene, without a bar.</summary>
    public CustomButton PlayButton(string text = "Play") =>
        barLayer.Rect("Foot", Width, BarHeight).At(0, BarHeight / 2 + 8, ChildAlign.LowerCentre).PlayButton(text);

    internal override void Finish()
    {
        base.Finish();
        if (hasBar && sheet != null)
            sheet.OffsetMin = sheet.OffsetMin with { Y = BarHeight };
    }

    static RectTransform Column(RectTransform parent, string name) => parent.Rect(name).Upright(Width);
}
