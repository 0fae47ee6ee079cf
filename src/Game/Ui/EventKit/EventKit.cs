namespace Orbolo;

/// <summary>
/// The parts that events repeat, made like those of <see cref="Kit"/>. They also serve outside of <see cref="EventFrame"/>.
/// </summary>
public static partial class EventKit
{
    /// <summary>Puts something this far right of the middle and this far below the top, as a scene is measured.</summary>
    public static T FromTop<T>(this T part, float x, float y) where T : Component => part.At(x, -y, ChildAlign.UpperCentre);

    /// <summary>Makes something as high as its parent, and this wide in the middle of it.</summary>
    public static T Upright<T>(this T part, float width) where T : Component
    {
        var rect = (RectTransform)part.transform;
        rect.AnchorMin = new(.5f, 0);
        rect.AnchorMax = new(.5f, 1);
        rect.SizeDelta = new(width, 0);
        rect.AnchoredPosition = Vector2.Zero;
        return part;
    }

    /// <summary>A scene that hangs from the parent's top and goes on to its foot. It takes the touches for what lies behind.</summary>
    public static Image EventScene(this Component parent, string scene) =>
        parent.Box(scene, 0, 0).Upright(ScreenContentArea.MaximumWidth).Named("Scene");

    /// <summary>A window with round corners on the part of a scene where its hero stands. What is put in it is cut too.</summary>
    public static RectTransform SceneWindow(this Component parent, string scene, float width, float height)
    {
        const float heroY = 320, pageWidth = 720;
        var shape = parent.Box("well", width, height).Named("Window");
        shape.Add<Mask>().ShowsShape = false;
        var scale = Math.Max(width / pageWidth, height / 2 / heroY);
        var page = shape.Rect("Page", pageWidth, 1280).Pivot(.5f, 1).At(0, heroY * scale).Scaled(scale);
        page.EventScene(scene).IsRaycastTarget = false;
        return shape.Rect;
    }

    /// <summary>The name of an event, on a ribbon or as a wordmark.</summary>
    public static TitleHolder EventTitle(this Component parent, EventLook look, float maxWidth = 440)
    {
        if (look.HasWordmark)
            return parent.Wordmark(look.Title, look.Key, width: maxWidth + 60);
        var title = parent.Ribbon(look.Title, width: Math.Min(maxWidth, look.Title.Length > 12 ? 440 : 400));
        title.Get<Image>()!.Sprite = Sprites.Get("ribbon_" + look.Key.Name);
        title.titleText.Material = look.Key.Letters;
        return title;
    }

    /// <summary>Thick letters that run from white into a tint, with an outline and a white rim.</summary>
    public static TitleHolder Wordmark(this Component parent, string title, KeyColour key, float size = 70, float width = 520)
    {
        var mark = parent.Rect("Wordmark", width, size * 1.5f);
        var rim = mark.Label("", new(size, Pal.White), width).Named("Rim");
        rim.Material = FontMaterial.Outlined("Wordmark_rim", Pal.White, FontMaterial.WidestOutline, drop: .08f);
        var face = mark.Label(title, new(size, Pal.White), width).Named("Title");
        face.Material = FontMaterial.Outlined("Wordmark_" + key.Name, key.Line, outline: .1f, drop: .07f)
            .Set(FontMaterial.Foot, Tint.Lerp(key.Light, Pal.White, .25f));
        rim.With<TextEcho>(echo => echo.source = face);
        var holder = mark.Add<TitleHolder>();
        holder.titleText = face;
        return holder;
    }

    /// <summary>White words with an outline, which can be read on any scene.</summary>
    public static Label Words(this Component parent, string text, float size, KeyColour key, float width = 640, int lines = 1)
    {
        var label = parent.Label(text, new(size, Pal.White), width, lines);
        label.Material = key.Letters;
        return label;
    }

    /// <summary>The pill that tells how long an event still runs.</summary>
    /// <param name="timerType">The name of a constant of <see cref="TimerKeys"/>; none where the popup sets the key.</param>
    public static TimerHolder Countdown(this Component parent, string? timerType = null)
    {
        var timer = parent.TimerPill().Named("Timer");
        timer.timerType = timerType;
        return timer;
    }

    /// <summary>A number in a hollow with the event's token on its left end, as at the end of a row.</summary>
    public static Label TokenCount(this Component parent, string token, float x, float y,
        ChildAlign from = ChildAlign.Middle, float width = 124)
    {
        var well = parent.Well(width, 48).At(x, y, from).Named("Tokens");
        well.IsRaycastTarget = false;
        well.Icon(token, 52).At(4, 0, ChildAlign.MiddleLeft).Named("Token");
        return well.Label("0", new(28, Pal.Ink), width - 42).At(13, 0);
    }

    /// <summary>The green button in its white ring, breathing.</summary>
    public static CustomButton PlayButton(this Component parent, string text = "Play")
    {
        var breath = parent.Rect("Breath", 380, 104);
        breath.Add<Animator>().State("idle", Clip.Loop(2.4f).Scale((0, 1), (1.2f, 1.03f), (2.4f, 1)));
        var button = breath.Button(text, Tone.Green, 380, 104);
        var ring = button.Rect("Ring").Fill(-5, -5, -5, -5).Add<RoundBox>();
        ring.IsHollow = true;
        ring.Radius = 39;
        ring.FrameWidth = 6;
        ring.FrameColor = Pal.Cream;
        ring.IsRaycastTarget = false;
        return button;
    }

    /// <summary>For the "Play" of a page whose time has run out: from now on it does what the close button does.</summary>
    public static void OnlyCloses(this CustomButton play, Action close)
    {
        play.UpdateText("Close");
        play.Clicked.Clear();
        play.OnClick(close);
    }
}
