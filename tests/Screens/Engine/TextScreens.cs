/*
 * Puts texts on a canvas to show scripts, font looks, line breaking, tags and right-to-left
 * writing. A screen first calls Page for a camera and a canvas, then Write for each text, and
 * changes the returned Label where a case needs more than the defaults. The shared colours and
 * Write also serve canvases outside this class. Heights are set by hand, so a text that is put in
 * between means moving those below it.
 */
namespace Orbolo.Screens;

/// <summary>Texts: looks, sizes, breaking, tags, directions.</summary>
static class TextScreens
{
    internal static readonly Tint Ink = Tint.Hex(0x0F3F49), InkSoft = Tint.Hex(0x46696F), Cream = Tint.Hex(0xFFF8EB),
        Sand = Tint.Hex(0xF8E3C6);

    internal static Transform Page(Tint background)
    {
        new GameObject("Camera").Add<Camera>().Background = background;
        var canvas = GameObject.Rect("Canvas").Add<Canvas>();
        canvas.Add<UiRaycaster>();
        return canvas.transform;
    }

    /// <summary>
    /// The position and size are those of the label's box, not of the letters. A text that sets no
    /// font keeps the one that a new Label has.
    /// </summary>
    internal static Label Write(
        Transform parent, string text, float y, float size, Tint colour, float x = 0, float width = 660, float height = 60)
    {
        // Only the object's name is cut to 20 characters, the label gets the whole text below.
        var label = GameObject.Rect(text.Length > 20 ? text[..20] : text, parent).Add<Label>();
        label.Rect.SizeDelta = new(width, height);
        label.Rect.AnchoredPosition = new(x, y);
        label.Text = text;
        label.FontSize = size;
        label.Color = colour;
        return label;
    }

    /// <summary>Every script that the game speaks, each from its own font.</summary>
    [Screen("languages")]
    internal static void Languages()
    {
        var page = Page(Cream);
        // The fallbacks go into a copy, so the Baloo2-Bold that other screens load does not get
        // them too.
        var font = Assets.Load<FontAsset>("Baloo2-Bold")!.Copy("All scripts");
        // A font that can't be loaded is left out without an error. Its script then has no font of
        // its own here, which only the picture tells.
        foreach (var name in (string[])["BalooBhaijaan2-ExtraBold", "Mitr-Bold", "Jua-Regular", "NotoSansSC-ExtraBold"])
            if (Assets.Load<FontAsset>(name) is { } other) font.Fallbacks.Add(other);
        string[] lines =
        [
            "Play now! Übung macht den Meister", "À bientôt, ça ira! ¡Mañana más!", "Żółć, ďábel, őrült, İstanbul, Ş",
            "Chơi ngay bây giờ nhé!",
            "Играть сейчас! Ещё один уровень", "今すぐプレイ！あと三つの星", "지금 플레이하세요! 별 세 개 더", "立即开始！还差三颗星星", "เล่นเลย! อีกสามดวงดาว",
        ];
        // Nine lines, 80 apart, run from 560 down to -80. A tenth would come to -160 and crowd the
        // Arabic line at -190.
        for (var i = 0; i < lines.Length; i++) Write(page, lines[i], 560 - i * 80, 36, Ink).Font = font;
        var arabic = Write(page, "العب الآن! بقي 3 نجوم في Orbolo", -190, 36, Ink);
        arabic.Font = font;
        // The direction is set by hand for this label. The mixed line after it holds Arabic too
        // but keeps the default direction.
        arabic.IsRightToLeft = true;
        var outlined = Write(page, "지금 立即 العب เล่น", -290, 60, Tint.White, height: 100);
        outlined.Font = font;
        outlined.Material = FontMaterial.Outlined("all", Tint.Hex(0x14602F));
    }

    [Screen("text")]
    internal static void Text()
    {
        var page = Page(Cream);
        var heavy = Assets.Load<FontAsset>("Baloo2-ExtraBold");
        (string Name, Tint Line, float Size)[] looks =
        [
            ("Super hard", Tint.Hex(0x431880), 76),
            ("Title", Tint.Hex(0x8C1A2F), 46),
            ("Play 900", Tint.Hex(0x14602F), 40),
            ("Badge 27", Tint.Hex(0x0D4F86), 24),
        ];
        var y = 570f;
        foreach (var (name, line, size) in looks)
        {
            var label = Write(page, name, y, size, Tint.White, height: 100);
            label.Font = heavy;
            label.Material = FontMaterial.Outlined(name, line);
            // The step grows with the size of the text just written: 570, 456, 387, 327, and 291
            // after the last one, right where the heading at 290 goes on.
            y -= size * 1.5f;
        }
        Write(page, "Heading in ink, 34", 290, 34, Ink).Font = heavy;
        Write(page, "Body text, 26: how many orbs fell?", 245, 26, Ink);
        Write(page, "Label, 22. Small things need care.", 210, 22, InkSoft);
        Write(page, "Small, 18: 0123456789 Qq &@#%", 180, 18, Ink);
        // Hard cases for the tag reader: a tag that is to be shown as text, a lone less-than sign,
        // and a closing tag at the end that has no opening one, as the only other <b> stands
        // inside noparse.
        Write(page,
            "Tags: <color=#F74600>colour</color>, <size=150%>large</size> <size=18>small</size>, <b>bold</b>, "
                + "<noparse><b></noparse>, 3 < 4 </b>",
            130, 26, Ink);
        // The box is only 300 wide, so the text has to break, and the hyphen in the middle of a
        // word offers one more place for it.
        var box = Write(page,
            "A longer text breaks its lines where there is room, between words and after a hy-phen. Éclair, naïve, Größe.",
            30, 26, Ink, -170, 300, 150);
        box.Align = TextAlign.TopLeft;
        var justified = Write(page, "Justified lines fill the whole width, except for the last one of them.", 30, 26, Ink, 170, 300, 150);
        justified.Align = new(HorizontalAlign.Justified, VerticalAlign.Top);
        var auto = Write(page, "This one shrinks until it fits", -90, 26, Ink, -170, 300, 60);
        auto.AutoSizes = true;
        // The upper limit for the size, well above the 26 given to Write. At 60 the text is too
        // long for a box of 300 by 60, so it has to shrink.
        auto.FontSizeMax = 60;
        var cut = Write(page, "This one ends with three dots", -90, 26, Ink, 170, 220, 36);
        cut.Overflow = TextOverflow.Ellipsis;
        // Without wrapping the text must run over its 220 units, and that is what brings the dots.
        cut.Wraps = false;
        // Left-to-right and right-to-left words in one line with the default direction; the next
        // text has the direction turned round.
        Write(page, "日本語のテキスト、ひらがなとカタカナ。Привет! שלום 123 עולם", -150, 26, Ink);
        Write(page, "שלום עולם, Orbolo 42!", -190, 26, Ink).IsRightToLeft = true;
        var golden = Write(page, "Golden", -270, 90, Tint.White, height: 100);
        (golden.Font, golden.Material) = (heavy, FontMaterial.Outlined("Golden", Tint.Hex(0x9A4C00))
            .Set(FontMaterial.Face, Tint.Hex(0xFFF0A0)).Set(FontMaterial.Foot, Tint.Hex(0xFFB020)));
        var soft = Write(page, "Soft shadow", -360, 60, Tint.White, height: 100);
        (soft.Font, soft.Material) = (heavy, FontMaterial.Make("Soft").Set(FontMaterial.Drop, .08f)
            .Set(FontMaterial.DropSoftness, .06f).Set(FontMaterial.DropColour, Ink with { A = .8f }));
        // The same number five times with alpha 1, .8, .6, .4 and .2, to show whether the outline
        // fades along with the face. The boxes are 200 wide but stand 130 apart, so they overlap
        // while the short texts do not.
        for (var i = 0; i < 5; i++)
        {
            var fading = Write(page, "600", -560, 44, Tint.White with { A = 1 - i * .2f }, -260 + i * 130, 200, 100);
            fading.Font = heavy;
            fading.Material = FontMaterial.Outlined("Fading", Tint.Hex(0x0F3F49));
        }
        var turned = Write(page, "Turned and grown", -480, 30, Ink);
        turned.transform.LocalAngle = 8;
        // The transform grows the text and not its font size, so 30 looks like 48.
        turned.transform.LocalScale = new(1.6f, 1.6f, 1);
    }
}
