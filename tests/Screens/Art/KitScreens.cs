namespace Orbolo.Screens;

/// <summary>The interface kit as screens use it: which pictures go together, and at which sizes.</summary>
static class KitScreens
{
    static readonly string[] tones = ["leaf", "honey", "coral", "sky", "grape"];

    static Transform Page(params string[] atlases)
    {
        foreach (var name in atlases) Sprites.Add(Assets.Load<SpriteAtlas>(name)!);
        return TextScreens.Page(TextScreens.Cream);
    }

    /// <summary>A picture with its middle at x, y. With a size it is stretched, without one it keeps its own.</summary>
    static Image Show(Transform parent, string picture, float x, float y, float width = 0, float height = 0)
    {
        var image = GameObject.Rect(picture, parent).Add<Image>();
        image.Sprite = Sprites.Get(picture);
        if (width == 0) image.SetNativeSize();
        else (image.Mode, image.Rect.SizeDelta) = (ImageMode.Sliced, new(width, height));
        image.Rect.Pivot = image.Sprite.Pivot;
        image.Rect.AnchoredPosition = new(x, y);
        return image;
    }

    static void Title(Transform parent, string text, float x, float y, float size, uint outline)
    {
        var label = TextScreens.Write(parent, text, y, size, Tint.White, x, 500, size * 1.6f);
        (label.Font, label.Material) = (Assets.Load<FontAsset>("Baloo2-ExtraBold"), FontMaterial.Outlined($"kit {outline:X}", Tint.Hex(outline)));
    }

    [Screen("kit-buttons")]
    internal static void Buttons()
    {
        var page = Page("Kit", "Icons");
        for (var i = 0; i < tones.Length; i++)
        {
            Show(page, $"button_{tones[i]}_72", -220, 550 - i * 90, 200, 72);
            Show(page, $"button_{tones[i]}_72_pressed", 0, 550 - i * 90, 200, 72);
            Show(page, $"round_{tones[i]}", 150, 550 - i * 90);
            Show(page, "mark_check_rim", 150, 553 - i * 90).Color = Tint.Hex(0x14602F);
            Show(page, "mark_check", 150, 553 - i * 90);
            Show(page, $"badge_{(i is 2 ? "alert" : tones[i])}", 230, 550 - i * 90, 36 + i * 14, 36);
            Show(page, $"gauge_{tones[i]}", 310, 550 - i * 90, 60, 28);
        }
        Show(page, "button_hero_ring", -100, 30, 412, 124);
        Show(page, "button_leaf_112", -100, 30, 400, 112);
        Title(page, "Level 12", -100, 36, 46, 0x14602F);
        Show(page, "button_plain_88", 220, 30, 180, 88);
        string[] marks = ["pause", "close", "gear", "back", "next", "info", "question", "search", "edit", "swap", "clock", "sound", "music", "vibrate", "bell", "chat", "mail", "copy", "share", "person", "team", "trash", "flag", "exit"];
        for (var i = 0; i < marks.Length; i++)
        {
            float x = -308 + i % 8 * 88, y = -110 - i / 8 * 90;
            Show(page, "round_plain", x, y);
            Show(page, "mark_" + marks[i], x, y + 3).Color = TextScreens.Ink;
        }
        for (var i = 0; i < 3; i++) Show(page, "gauge" + (i == 1 ? "_dark" : ""), -220 + i * 220, -400, 200, 36 - i * 8);
        Show(page, "gauge_honey", -256, -400, 120, 28);
        Show(page, "toggle_on", -280, -470);
        Show(page, "toggle_knob_on", -260, -470);
        Show(page, "toggle_off", -170, -470);
        Show(page, "toggle_knob_off", -190, -470);
        Show(page, "input", 0, -470, 180, 60);
        Show(page, "input_focus", 210, -470, 180, 60);
        Show(page, "pill_lagoon", -250, -540, 140, 38);
        Show(page, "pill_coral", -90, -540, 120, 38);
        Show(page, "tip", 100, -545, 200, 60);
        Show(page, "tip_arrow", 60, -575);
        Show(page, "toast", 280, -545, 120, 60);
    }

    [Screen("kit-popup")]
    internal static void Popup()
    {
        var page = Page("Kit", "Popups", "Icons");
        var curtain = Show(page, "white", 0, 0, 720, 1280);
        curtain.Color = Tint.Hex(0x073640) with { A = .74f };
        Show(page, "panel", 0, 0, 600, 786);
        Show(page, "well", 0, 200, 520, 150);
        string[] cells = ["cell_chosen", "cell", "cell_locked"], icons = ["icon_bomb", "icon_firecracker", "icon_rainbow"], seals = ["seal_chosen", "seal_plus", "seal_locked"];
        for (var i = 0; i < 3; i++)
        {
            var x = (i - 1) * 183;
            Show(page, cells[i], x, -40, 154, 154);
            Show(page, icons[i], x, -34).transform.LocalScale = new(1.5f, 1.5f, 1);
            Show(page, seals[i], x + 73, i == 1 ? -107 : 33);
        }
        Show(page, "button_leaf_112", 0, -266, 400, 112);
        Title(page, "Play", 0, -258, 47, 0x14602F);
        Show(page, "ribbon_coral", 0, 389, 372, 92);
        Title(page, "Level 12", 0, 392, 46, 0x8C1A2F);
        Show(page, "round_plain", 278, 380).transform.LocalScale = new(1.12f, 1.12f, 1);
        Show(page, "mark_close", 278, 384).Color = TextScreens.Ink;
        for (var i = -1; i <= 1; i++) Show(page, "star_big", i * 170, 540 + (i == 0 ? 20 : 0)).transform.LocalScale = new(i == 0 ? .9f : .7f, i == 0 ? .9f : .7f, 1);
    }
}
