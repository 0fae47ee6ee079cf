/*
 * Draws the travel season's scenery into one atlas, together with the set icons from TravelBadges.
 * Coast is painted twice: as a scene of its own and, shifted, behind the poster, so a change to it
 * shows in both. Its layers go from back to front, and the later ones cover the foot of those
 * before.
 */
using static Orbolo.Content.Art.Glazes;
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>The scenery of the travel season: a coast, a plane and a hanging sign.</summary>
static class TravelTheme
{
    /// <summary>
    /// The coast ends in this flat colour and travel_depth is filled with it, so the two can meet
    /// without a seam.
    /// </summary>
    static readonly SKColor sea = Hex(0x147FA0);

    [Found]
    public static Atlas Theme(Icons icons) => new("CachedCollectionThemeAtlas_S1", TravelBadges.SetIcons(icons),
    [
        Stage.Scene("travel_coast", 440, Coast),
        new("travel_sea", 128, 128, canvas =>
        {
            // The rings sit at 32 and 96, half a tile of 128 apart both ways, so the staggered
            // pattern carries on evenly if the tile is repeated.
            foreach (var at in (float[])[32, 96])
                canvas.Ring(at, at, 15, White.Fade(.06f), 4);
        }) { Overhang = 0 },
        new("travel_depth", 8, 8, canvas => canvas.Clear(sea)) { Overhang = 0 },
        new("travel_plane", 112, 112, canvas => icons.Draw(canvas, "2708", 56, 56, 108, 6)),
        new("travel_sign", 388, 166, Sign) { Border = new(48, 56, 48, 48), Density = 1.5f },
        new("travel_ropes", 300, 100, canvas =>
        {
            foreach (var x in (float[])[16, 284])
                canvas.Line(x, 0, x, 100, Wood.Deep, 7);
        }) { Density = 1 },
        new("travel_poster", 580, 440, canvas =>
            canvas.Clipped(Shape.Round(0, 0, 580, 440, 32), () => Poster(canvas, icons))) { Density = 1.25f, Overhang = 0 },
        new("travel_chat", 124, 124,
            canvas => canvas.Fill(Shape.Round(0, 0, 124, 124, 22), Ink.Down(0, 124, Hex(0x8FD9F8), Hex(0xD8F6FF)))),
    ]);

    static void Coast(SKCanvas canvas)
    {
        canvas.Fill(Stage.Band(0, 300), Ink.Down(0, 260, Hex(0x56C3F2), Hex(0xD8F6FF)));
        foreach (var (x, y, size) in ((float, float, float)[])[(-140, 80, 36), (60, 160, 44), (560, 60, 30), (840, 130, 42)])
            Paper.Cloud(canvas, x, y, size);
        Stage.Layer(canvas, Shape.Svg("M-240 270 L-130 196 L-50 240 L70 172 Q82 162 94 174 L140 216 L180 186 Q190 180 200 190 L300 270Z"),
            Hex(0x86B6E0));
        Stage.Layer(canvas, Shape.Svg("M420 270 Q520 172 600 220 Q670 180 750 230 Q860 170 980 240 V270Z"), Hex(0x8FD5A2));
        Stage.Hill(canvas, 246, Hex(0x45BFD3), 5, 120, 0);
        Stage.Hill(canvas, 286, Hex(0x1E97B4), 6, 140, 2);
        // The nearest wave and the band under it share the sea colour; the band makes the rows
        // from 410 to 440 plain, down to the bottom edge of the scene.
        Stage.Hill(canvas, 380, sea, 6, 160, 1, .02f);
        canvas.Fill(Stage.Band(410, 440), sea);
    }

    static void Sign(SKCanvas canvas)
    {
        var board = Shape.Round(2, 2, 384, 154, 34);
        canvas.Shadow(board, 10, 18, .4f);
        canvas.Outlined(board.Moved(0, 8), Wood.Deep, Wood.Line, 6);
        canvas.Glazed(board, Coral, 6);
        canvas.Line(Shape.Round(14, 14, 360, 130, 24), Cream.Fade(.85f), 3);
    }

    static void Poster(SKCanvas canvas, Icons icons)
    {
        // Moving the coast 70 left shows its stretch from 70 to 650 in the 580 wide poster. The
        // medal goes last, over the beams.
        canvas.In(() => Coast(canvas), right: -70);
        canvas.Sunbeams(290, 240, 330, 14, White, .6f);
        foreach (var (code, x, y, turn) in ((string, float, float, float)[])
                 [("2708", 110, 100, 0), ("1f3a1", 476, 130, 6), ("1f9f3", 96, 320, -10), ("1f3dd", 484, 330, 0)])
            icons.Draw(canvas, code, x, y, 128, turn);
        canvas.In(() => AlbumArt.GlobeMedal(canvas, icons), 290, 236, 1.25f);
    }
}
