/*
 * Lays the pictures of the interface kit on mock pages, to be checked by eye. Buttons sets out the
 * single parts in rows, and Popup puts them together as a popup would. Both place things by hand
 * through Mock, from the middle of the page with y upwards, and what is laid later covers what
 * came before, so the order of the calls matters.
 */
namespace Orbolo.Screens;

/// <summary>The interface kit as screens use it: which pictures go together, and at which sizes.</summary>
static class KitScreens
{
    /// <summary>
    /// These are parts of picture names, and the place in the array decides the row and the badge's
    /// width.
    /// </summary>
    static readonly string[] tones = ["leaf", "honey", "coral", "sky", "grape"];

    [Screen("kit-buttons")]
    internal static void Buttons()
    {
        var page = new Mock("Kit", "Icons");
        for (var i = 0; i < tones.Length; i++)
        {
            page.Stretch($"button_{tones[i]}_72", -220, 550 - i * 90, 200, 72);
            page.Stretch($"button_{tones[i]}_72_pressed", 0, 550 - i * 90, 200, 72);
            page.Show($"round_{tones[i]}", 150, 550 - i * 90);
            // The dark rim goes down before the mark, so that it shows only around it.
            page.Show("mark_check_rim", 150, 553 - i * 90).Color = Tint.Hex(0x14602F);
            page.Show("mark_check", 150, 553 - i * 90);
            // The widths grow from 36 to 92 in steps of 14, to try the stretching. Row 2 shows the
            // alert badge in place of a coral one.
            page.Stretch($"badge_{(i is 2 ? "alert" : tones[i])}", 230, 550 - i * 90, 36 + i * 14, 36);
            page.Stretch($"gauge_{tones[i]}", 310, 550 - i * 90, 60, 28);
        }
        page.Stretch("button_hero_ring", -100, 30, 412, 124);
        page.Stretch("button_leaf_112", -100, 30, 400, 112);
        page.Title("Level 12", -100, 36, 46, 0x14602F);
        page.Stretch("button_plain_88", 220, 30, 180, 88);
        string[] marks =
        [
            "pause", "close", "gear", "back", "next", "info", "question", "search", "edit", "swap", "clock", "sound",
            "music", "vibrate", "bell", "chat", "mail", "copy", "share", "person", "team", "trash", "flag", "exit",
        ];
        for (var i = 0; i < marks.Length; i++)
        {
            // Eight to a row, with i / 8 as a whole number: mark 9 stands in column 1 of row 1, at
            // x -220 and y -200.
            float x = -308 + i % 8 * 88, y = -110 - i / 8 * 90;
            page.Show("round_plain", x, y);
            page.Show("mark_" + marks[i], x, y + 3).Color = TextScreens.Ink;
        }
        for (var i = 0; i < 3; i++)
            page.Stretch("gauge" + (i == 1 ? "_dark" : ""), -220 + i * 220, -400, 200, 36 - i * 8);
        // Lies in the first gauge as its filling: 28 high in 36, and with both pivots in the
        // middle its left end is 4 inside the gauge's.
        page.Stretch("gauge_honey", -256, -400, 120, 28);
        page.Show("toggle_on", -280, -470);
        page.Show("toggle_knob_on", -260, -470);
        page.Show("toggle_off", -170, -470);
        page.Show("toggle_knob_off", -190, -470);
        page.Stretch("input", 0, -470, 180, 60);
        page.Stretch("input_focus", 210, -470, 180, 60);
        page.Stretch("pill_lagoon", -250, -540, 140, 38);
        page.Stretch("pill_coral", -90, -540, 120, 38);
        page.Stretch("tip", 100, -545, 200, 60);
        page.Show("tip_arrow", 60, -575);
        page.Stretch("toast", 280, -545, 120, 60);
    }

    [Screen("kit-popup")]
    internal static void Popup()
    {
        var page = new Mock("Kit", "Popups", "Icons");
        // Laid before the panel, so it darkens the page but not the popup.
        var curtain = page.Stretch("white", 0, 0, 720, 1280);
        curtain.Color = Tint.Hex(0x073640) with { A = .74f };
        page.Stretch("panel", 0, 0, 600, 786);
        page.Stretch("well", 0, 200, 520, 150);
        string[] cells = ["cell_chosen", "cell", "cell_locked"],
            icons = ["icon_bomb", "icon_firecracker", "icon_rainbow"], seals = ["seal_chosen", "seal_plus", "seal_locked"];
        for (var i = 0; i < 3; i++)
        {
            var x = (i - 1) * 183;
            page.Stretch(cells[i], x, -40, 154, 154);
            page.Show(icons[i], x, -34, 1.5f);
            // The middle cell carries its seal at the lower right corner, the outer two at the
            // upper right.
            page.Show(seals[i], x + 73, i == 1 ? -107 : 33);
        }
        page.Stretch("button_leaf_112", 0, -266, 400, 112);
        page.Title("Play", 0, -258, 47, 0x14602F);
        page.Stretch("ribbon_coral", 0, 389, 372, 92);
        page.Title("Level 12", 0, 392, 46, 0x8C1A2F);
        page.Show("round_plain", 278, 380, 1.12f);
        page.Show("mark_close", 278, 384).Color = TextScreens.Ink;
        for (var i = -1; i <= 1; i++)
            page.Show("star_big", i * 170, 540 + (i == 0 ? 20 : 0), i == 0 ? .9f : .7f);
    }
}
