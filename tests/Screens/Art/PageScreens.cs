/*
 * Builds still pictures of the play page and the lobby page from sprites and texts at fixed
 * positions, without starting the game. Both methods make a Mock, lay down the background and then
 * add the rest piece by piece. The order of calls is the order of layers, so a piece that must lie
 * on top has to be shown later. Positions count from the middle of the page with y upward, which
 * puts the top bar at y 640 and the bottom bar at -640.
 */
namespace Orbolo.Screens;

/// <summary>Where the frames of the large pages belong, and what stands on them.</summary>
static class PageScreens
{
    static readonly Tint Mint = Tint.Hex(0xBFEBE4);

    [Screen("page-play")]
    internal static void Play()
    {
        var page = new Mock("Kit", "Icons", "Bubbles", "Play", "PlayBackground");
        page.Show("bg_play", 0, 0);
        string[] colours = ["red", "green", "blue", "orange", "pink", "sky", "yellow", "purple"];
        for (var pass = 0; pass < 2; pass++) // first all shadows, then all bubbles
            for (var row = 0; row < 6; row++)
                for (var column = 0; column < 11 - row % 2; column++)
                {
                    // Odd rows hold ten bubbles instead of eleven and start half a bubble further
                    // right: row 0 runs from -320 to 320, row 1 from -288 to 288. The row step of
                    // 55.43 is 64 times the sine of 60 degrees, so round bubbles 64 wide touch
                    // without overlapping.
                    float x = -320 + column * 64 + row % 2 * 32, y = 435 - row * 55.43f;
                    if (pass == 0)
                        page.Show("bubble_shadow", x, y);
                    else
                        page.Show("bbl_" + colours[(column / 2 + row) % 8], x, y, .5f);
                }
        // The dots climb from (92, -311) to (292, -199), roughly along a ray from the loaded
        // bubble at (0, -360). Change them together with the angle of the pointer.
        for (var i = 0; i < 9; i++)
            page.Show("obj_guideline_yellow", 92 + i * 25, -311 + i * 14);

        page.Show("hud_top", 0, 640);
        page.Show("hud_moves", 0, 570);
        page.Write("24", 0, 578, 60, TextScreens.Ink);
        page.Write("moves", 0, 541, 20, TextScreens.InkSoft);
        page.Stretch("pill_well", -234, 590, 212, 60);
        page.Show("icon_butterflycount_l", -306, 590, .4f);
        page.Write("Free", -246, 590, 22, Mint);
        page.Write("3", -156, 590, 40, Tint.White);
        page.Write("18,450", 175, 613, 24, Tint.White);
        page.Stretch("gauge_dark", 175, 581, 174, 26);
        // The centre moves with the width to keep the left end in place: 154 - 63 is 91, three
        // units inside the dark gauge, which starts at 175 - 87 = 88. The fill ends at 217, past
        // the second star at 199 and short of the empty one at 244.
        page.Stretch("gauge_honey", 154, 581, 126, 20);
        for (var i = 0; i < 3; i++)
            page.Show(i < 2 ? "star" : "star_empty", 154 + i * 45, 580, .68f);
        page.Show("round_plain", 314, 591);
        page.Show("mark_pause", 314, 594).Color = TextScreens.Ink;

        page.Show("hud_deck", 0, -640);
        page.Show("bbl_yellow", 0, -360, .6f);
        page.Show("hud_pointer", 0, -360).transform.LocalAngle = -60;
        page.Show("bbl_sky", 0, -453, .38f);
        page.Show("mark_swap", 56, -453).Color = Mint;
        string[] boosters = ["icon_bomb_ingame", "icon_firecracker", "icon_rainbow"];
        for (var i = 0; i < 3; i++)
        {
            var x = (i - 1) * 180;
            page.Show("button_booster", x, -566);
            page.Show(boosters[i], x, -561);
            page.Show(i == 2 ? "badge_leaf" : "badge_sky", x + 44, -604);
            if (i < 2)
                page.Title($"{3 - i * 2}", x + 44, -603, 24, 0x0D4F86);
            else
                page.Show("mark_plus", x + 44, -604, .6f);
        }
    }

    [Screen("page-lobby")]
    internal static void Lobby()
    {
        var page = new Mock("Kit", "Icons", "Faces", "Lobby", "MapBackground");
        page.Show("bg_map", 0, 0);
        (float X, float Y, string Node)[] levels =
        [
            (-110, 928, "honey"), (52, 884, "honey"), (96, 752, "leaf"), (-48, 694, "plain"),
            (-124, 580, "coral"), (14, 524, "plain"), (114, 424, "grape"), (-8, 344, "plain"), (-98, 258, "plain"),
        ];
        // Runs backwards so that lower levels are drawn later and lie over higher ones. The
        // heights in the table count from the bottom bar's side as 640 - y, so 928 lands at -288.
        for (var i = levels.Length - 1; i >= 0; i--)
        {
            var (x, y, node) = levels[i];
            page.Show("node_" + node, x, 640 - y);
            if (node == "plain")
                page.Write($"{i + 10}", x, 645 - y, 32, TextScreens.InkSoft);
            else
                page.Title($"{i + 10}", x, 645 - y, node == "leaf" ? 46 : 34, node switch
                {
                    "honey" => 0x9A4C00,
                    "leaf" => 0x14602F,
                    "coral" => 0x8C1A2F,
                    _ => 0x431880,
                });
        }
        page.Show("face_pin", 96, -32);
        page.Show("face_frame_coral", 96, 0);
        page.Show("face_fox", 96, -3, .74f);
        string[] icons = ["gift", "target", "puzzle", "tickets", "rocket", "trophy"];
        for (var i = 0; i < 6; i++)
        {
            // The first three icons go down the left side and the other three down the right, both
            // at heights 447, 311 and 175.
            float x = i < 3 ? -296 : 296, y = 447 - i % 3 * 136;
            page.Show("banner_disc", x, y);
            page.Show("icon_" + icons[i], x, y + 7);
            page.Stretch("pill_lagoon", x, y - 47, 92, 30);
            page.Write("2d 4h", x, y - 47, 19, Tint.White);
        }
        page.Show("bar_top", 0, 640);
        page.Stretch("pill_well", -192, 592, 232, 52);
        page.Show("face_frame", -304, 592);
        page.Show("face_fox", -304, 589, .74f);
        page.Stretch("pill_well", 151, 592, 214, 52);
        page.Show("coin", 48, 593, .6f);
        page.Write("2,450", 154, 592, 28, Tint.White);
        page.Show("round_plain", 312, 591);
        page.Show("mark_gear", 312, 594).Color = TextScreens.Ink;
        page.Stretch("button_hero_ring", 0, -428, 392, 120);
        page.Stretch("button_leaf_112", 0, -428, 380, 108);
        page.Title("Level 12", 0, -421, 45, 0x14602F);

        page.Show("bar_tabs", 0, -640);
        string[] tabs = ["store", "trophy", "home", "handshake", "album"];
        for (var i = 0; i < 5; i++)
        {
            var x = (i - 2) * 144;
            // The raised tab has to be shown before its icon, or it would cover it.
            if (i == 2)
                page.Show("tab_raised", x, -640);
            page.Show("icon_" + tabs[i], x, i == 2 ? -555 : -570, i == 2 ? 1.14f : .83f);
        }
    }
}
