/*
 * Builds sample pages out of the engine's own controls, without the game, so that changes in
 * drawing show up in a picture. Make creates any component at a place and size, Picture adds a
 * sprite to that, and Button, Field and List assemble whole controls from both. The two screen
 * methods load the Kit atlas before anything else, because the builders look their sprites up by
 * name.
 */
namespace Orbolo.Screens;

/// <summary>Pictures on a canvas and what can be used: buttons, toggles, fields, lists.</summary>
static class ControlScreens
{
    static T Make<T>(Transform parent, float x, float y, float width, float height) where T : Component, new()
    {
        var made = GameObject.Rect(typeof(T).Name, parent).Add<T>();
        made.gameObject.rect.SizeDelta = new(width, height);
        made.gameObject.rect.AnchoredPosition = new(x, y);
        return made;
    }

    /// <summary>
    /// A width of 0 means the sprite's own size, and the height is then ignored. With a width the
    /// sprite is sliced, so callers who want it filled, tiled or simple set the mode afterwards.
    /// </summary>
    static Image Picture(Transform parent, string sprite, float x, float y, float width = 0, float height = 0)
    {
        var image = Make<Image>(parent, x, y, width, height);
        image.Sprite = Sprites.Get(sprite);
        if (width == 0) image.SetNativeSize();
        else image.Mode = ImageMode.Sliced;
        return image;
    }

    /// <summary>
    /// Colour and height together form the sprite names, so leaf with 72 needs button_leaf_72 and
    /// button_leaf_72_pressed as well as button_off_72. The text scales with the height: at 72 its
    /// size is about 30 and it sits 3.6 above the middle.
    /// </summary>
    static Button Button(Transform parent, string colour, string text, uint line, float x, float y, float width, int height)
    {
        var picture = Picture(parent, $"button_{colour}_{height}", x, y, width, height);
        var button = picture.Add<Button>();
        button.Look = ControlLook.Sprites;
        button.PressedSprite = Sprites.Get($"button_{colour}_{height}_pressed");
        button.DisabledSprite = Sprites.Get($"button_off_{height}");
        var label = TextScreens.Write(picture.transform, text, height * .05f, height * .42f, Tint.White, width: width - 20);
        label.Font = Assets.Load<FontAsset>("Baloo2-ExtraBold");
        label.Material = FontMaterial.Outlined(colour, Tint.Hex(line));
        // Lets the pointer through to the button beneath the text.
        label.IsRaycastTarget = false;
        return button;
    }

    /// <summary>Edges that keep their size, gauges, turning fills, plain round boxes.</summary>
    [Screen("images")]
    internal static void Images()
    {
        Sprites.Add(Assets.Load<SpriteAtlas>("Kit")!);
        var page = TextScreens.Page(TextScreens.Cream);
        Picture(page, "card", -170, 560, 300, 80);
        Picture(page, "well", 170, 560, 300, 80);
        // Nearly empty, partly full and full; the tiny share shows what becomes of the rounded
        // ends.
        float[] parts = [.04f, .62f, 1];
        for (var i = 0; i < parts.Length; i++)
        {
            Picture(page, "gauge", -170, 480 - i * 50, 300, 36);
            // Four units smaller than the gauge on every side, which leaves a rim around the fill.
            var fill = Picture(page, i == 1 ? "gauge_honey" : "gauge_leaf", -170, 480 - i * 50, 292, 28);
            fill.Mode = ImageMode.Filled;
            fill.FillAmount = parts[i];
        }
        (FillMode Mode, FillFrom From, bool Clockwise, float Amount)[] turns =
        [
            (FillMode.Radial360, FillFrom.Top, true, .3f), (FillMode.Radial360, FillFrom.Bottom, false, .8f),
            (FillMode.Radial180, FillFrom.Bottom, true, .6f),
            (FillMode.Radial180, FillFrom.Left, false, .3f), (FillMode.Radial90, FillFrom.Left, true, .5f),
            (FillMode.Vertical, FillFrom.Top, true, .6f),
        ];
        for (var i = 0; i < turns.Length; i++)
        {
            var coin = Picture(page, "coin", -285 + i * 114, 280);
            // A faint whole coin lies under each turned one, so the part that is cut away can
            // still be made out.
            coin.Alpha = .25f;
            var turned = Picture(page, "coin", -285 + i * 114, 280);
            turned.Mode = ImageMode.Filled;
            turned.FillMode = turns[i].Mode;
            turned.FillFrom = turns[i].From;
            turned.FillsClockwise = turns[i].Clockwise;
            turned.FillAmount = turns[i].Amount;
        }
        var stars = Picture(page, "star", 0, 160, 320, 64);
        stars.Mode = ImageMode.Tiled;
        var kept = Picture(page, "star", 250, 160, 120, 60);
        kept.Mode = ImageMode.Simple;
        // The box is twice as wide as high, so a sprite of another shape has to keep its
        // proportions inside it.
        kept.KeepsAspect = true;
        var mirrored = Picture(page, "button_leaf_72", -270, 160, 120, 72);
        mirrored.transform.LocalScale = new(-1, 1, 1);
        var box = Make<RoundBox>(page, -220, 20, 200, 120);
        box.Color = Tint.Hex(0xFFFCF5);
        box.FootColor = Tint.Hex(0xFFE3B0);
        box.FrameWidth = 6;
        box.FrameColor = Tint.Hex(0x43B649);
        var pill = Make<RoundBox>(page, 0, 20, 200, 56);
        pill.Color = Tint.Hex(0x14747C);
        // More than half the height of 56, so this shows a radius that cannot fit as asked.
        pill.Radius = 100;
        var frame = Make<RoundBox>(page, 220, 20, 200, 120);
        frame.IsHollow = true;
        frame.FrameWidth = 3;
        frame.FrameColor = Tint.Hex(0x2DAAEB);
        frame.Radius = 12;
        // Everything in a group fades as one value.
        var group = Make<CanvasGroup>(page, 0, -140, 660, 120);
        group.Alpha = .5f;
        Picture(group.transform, "card_leaf", -170, 0, 300, 100);
        TextScreens.Write(group.transform, "half seen", 0, 34, TextScreens.Ink, -170, 300);
        // A shape cuts what lies below it.
        var shape = Make<RoundBox>(page, 170, -140, 300, 100);
        shape.Radius = 50;
        shape.Color = TextScreens.Sand;
        shape.Add<Mask>();
        // The first coin is centred ten units from the left edge of the shape, so the mask has
        // something to cut.
        for (var i = 0; i < 4; i++) Picture(shape.transform, "coin", -140 + i * 90, 20);
    }

    /// <summary>All states of controls, as after some use.</summary>
    [Screen("controls")]
    internal static void Controls()
    {
        Sprites.Add(Assets.Load<SpriteAtlas>("Kit")!);
        var page = TextScreens.Page(TextScreens.Cream);
        Button(page, "leaf", "Play", 0x14602F, -220, 540, 200, 72);
        var pressed = Button(page, "leaf", "Pressed", 0x14602F, 0, 540, 200, 72);
        // Called directly and never followed by a release, so the button stays pressed for the
        // picture.
        pressed.OnPointerDown(new());
        Button(page, "leaf", "Off", 0x7F8D8C, 220, 540, 200, 72).Interactable = false;
        Button(page, "coral", "Leave", 0x8C1A2F, -150, 420, 300, 112);
        Button(page, "sky", "Invite", 0x0D4F86, 130, 420, 190, 88);
        for (var i = 0; i < 2; i++)
        {
            var track = Picture(page, "toggle_off", -220 + i * 120, 300);
            var on = Picture(track.transform, "toggle_on", 0, 0);
            // The marks let the pointer through, so a tap reaches the track, which carries the
            // toggle.
            on.IsRaycastTarget = false;
            Picture(on.transform, "toggle_knob_on", 20, 0).IsRaycastTarget = false;
            var off = Picture(track.transform, "toggle_knob_off", -20, 0);
            off.IsRaycastTarget = false;
            var toggle = track.Add<Toggle>();
            // The lit track with its own knob is one mark and the bare knob the other, so the
            // toggle swaps them as a pair.
            toggle.Mark = on.gameObject;
            toggle.OffMark = off.gameObject;
            // The first toggle starts on and the second off, without telling any listener.
            toggle.SetWithoutEvent(i == 0);
        }
        Field(page, -170, 200, "Team name", "");
        var typed = Field(page, 170, 200, "Team name", "Happy Foxes are a long name");
        // Puts the field into its focused state, so the selected frame and a text too long for the
        // window are seen together.
        typed.Activate();
        List(page, -190);
    }

    static TextField Field(Transform page, float x, float y, string hint, string text)
    {
        var frame = Picture(page, "input", x, y, 300, 64);
        // Clips text that is wider than 256, leaving 22 units of the frame free on either side.
        var window = Make<ClipBox>(frame.transform, 0, 0, 256, 56);
        var label = TextScreens.Write(window.transform, text, 0, 26, TextScreens.Ink, width: 256);
        var placeholder = TextScreens.Write(window.transform, hint, 0, 26, Tint.Hex(0x8FA3A3), width: 256);
        label.Align = placeholder.Align = TextAlign.Left;
        var field = frame.Add<TextField>();
        field.Look = ControlLook.Sprites;
        field.SelectedSprite = Sprites.Get("input_focus");
        field.TextLabel = label;
        field.Placeholder = placeholder;
        // Set after both labels are assigned, since the field shows its text through them.
        field.Text = text;
        return field;
    }

    /// <summary>A list in a window: the column makes the content as high as its rows.</summary>
    static void List(Transform page, float y)
    {
        var view = Picture(page, "well", 0, y, 660, 560).Add<ScrollView>();
        view.Horizontal = false;
        var window = Make<ClipBox>(view.transform, 0, 0, 640, 540);
        view.Viewport = window.gameObject.rect;
        var column = Make<ColumnLayout>(window.transform, 0, 0, 640, 0);
        var content = column.gameObject.rect;
        // Anchors and pivot at the top centre make the content grow downward from the window's
        // upper edge as rows are added.
        content.AnchorMin = new(.5f, 1);
        content.AnchorMax = new(.5f, 1);
        content.Pivot = new(.5f, 1);
        content.AnchoredPosition = default;
        column.Spacing = 12;
        column.Padding = Padding.All(12);
        column.Align = ChildAlign.UpperCentre;
        // Takes over the height, which is why the column was made with 0. Twelve rows of 80,
        // eleven gaps of 12 and twice 12 of padding come to 1116, about twice the window's 540, so
        // the list can scroll.
        column.Add<SizeFitter>().Height = Fit.Preferred;
        view.Content = content;
        for (var i = 0; i < 12; i++)
        {
            var row = Picture(content, i == 2 ? "card_mine" : "card", 0, 0, 600, 80);
            TextScreens.Write(row.transform, $"{i + 1}", 2, 26, TextScreens.InkSoft, -260, 60);
            TextScreens.Write(
                row.transform, $"<b>Player {i + 1}</b> has <color=#23823C>{412 - i * 14}</color> stars", 2, 26, TextScreens.Ink);
        }
        // Comes last, once the content and its rows are there to be scrolled.
        view.VerticalPosition = .8f;
    }
}
