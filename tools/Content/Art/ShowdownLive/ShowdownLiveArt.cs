/*
 * Draws the studio of the live show in two atlases: one with the backdrop, the opening picture,
 * the marquee and the empty tubes, the other with the balls, the multiplier bar and the chests.
 * Ball and Tube are the shared building blocks. Ball works in units of its radius and Tube is
 * measured from its foot, so Hero can combine them at other sizes than the single pictures.
 * RankChests is public and takes token and emblem from its caller; it names three chests, numbered
 * from 1.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>A television studio: spotlights, a marquee, and glass tubes that fill with star balls.</summary>
static class ShowdownLiveArt
{
    /// <summary>
    /// The violet of the set, shared by the marquee, the tubes' feet, the lamps' stands, the
    /// multiplier bar and the stars on the balls.
    /// </summary>
    static readonly Tone Studio = Glazes.Of("studio", 0xE274E8, 0xA838C8, 0x6E1C9C, 0x430F68);
    static readonly SKColor Beam = Hex(0xFF9BE8);

    [Found]
    public static Atlas Make(Icons icons) => new("CachedShowdownLiveAtlas",
    [
        Stage.Scene("img_bg_showdownlive", 620, Scene),
        new("bg_showdownlive_open", 300, 300, Hero),
        new("showdown_marquee", 500, 120, canvas => Stage.Marquee(canvas, Studio)),
        new("showdown_tube", 220, 300, canvas => Tube(canvas, 110, 220, 172, 210)),
        new("showdown_tube_small", 220, 300, canvas => Tube(canvas, 110, 220, 142, 168)),
    ]);

    /// <summary>What the lobby and the level's popups show too.</summary>
    [Found]
    public static Atlas MakeTokens(Icons icons) => new("ShowdownLive",
    [
        BallPicture("showdown_ball", Yellow),
        BallPicture("showdown_ball_sky", SkyBlue),
        BallPicture("showdown_ball_pink", Pink),
        new("showdown_multipliers", 632, 84, Multipliers),
        new("showdown_multiplier_frame", 136, 96, Frame),
        .. RankChests("showdown_ball", "glowing_star", icons),
    ]);

    /// <summary>The chests in the first three rows of a race.</summary>
    public static IEnumerable<Picture> RankChests(string token, string emblem, Icons icons) =>
        ((Tone[])[Coral, Sky, Leaf])
            .Select((tone, i) => ChestArt.Icon($"{token}_chest{i + 1}", new(tone, Purple, emblem), icons, width: 96));

    static Picture BallPicture(string name, Glass glass) => new(name, 128, 128, canvas => Ball(canvas, 64, 64, 64, glass));

    /// <summary>
    /// The numbers inside are fractions of the radius, as the outer call moves and scales the lot.
    /// The white disc and its star sit slightly right of and below the centre.
    /// </summary>
    static void Ball(SKCanvas canvas, float x, float y, float radius, Glass glass) => canvas.In(() =>
    {
        GlassArt.Orb(canvas, glass);
        canvas.Disc(.06f, .1f, .5f, White);
        canvas.Fill(Shape.Star(5, .4f, .19f).Moved(.06f, .11f), Studio.Base);
    }, x, y, radius);

    static void Scene(SKCanvas canvas)
    {
        Stage.Sky(canvas, 600, Hex(0x260A52), Hex(0x6A1CA0), Hex(0xD840A8));
        // Radii grow from 170 to 540 while the opacity falls from .2 to .05. With more than seven
        // rings it would drop below zero.
        for (var ring = 0; ring < 6; ring++)
            canvas.Ring(360, 470, 170 + ring * 74, Beam.Fade(.2f - ring * .03f), 26);
        Stage.Stars(canvas, 150, 440, 50, seed: 11);
        Stage.BothSides(canvas, () =>
        {
            // The beam starts at the lamp and widens towards the middle, fading to nothing at 560,
            // where its lowest corner lies.
            canvas.Fill(Shape.Corners(40, 196, 72, 170, 440, 470, 190, 560), Ink.Down(170, 560, Beam.Fade(.75f), Beam.Fade(0)));
            canvas.Line(Stage.Left, 100, 40, 160, Studio.Line, 10);
            Stage.Halo(canvas, 58, 186, 70, Hex(0xFFE0F6), .9f);
            // The lamp is modelled facing straight down, with the white oval as its lit opening.
            // The turn of -40 points it down and inwards, along the beam.
            canvas.In(() =>
            {
                Stage.Clay(canvas, Shape.Corners(-18, -28, 18, -28, 28, 22, -28, 22).Softened(8), Glazes.Gold, 3);
                canvas.Fill(Shape.Oval(0, 25, 26, 9), White);
            }, 40, 164, turn: -40);
        });
    }

    static void Hero(SKCanvas canvas)
    {
        // Rows of four and three alternate from the bottom up, 18 balls in all. Neighbours are 42
        // apart, twice the radius, so they touch, and the step of 36 lets each row settle into the
        // gaps below. The lowest row rests at 209 + 21 = 230, the tube's foot.
        for (var row = 0; row < 5; row++)
        {
            var across = 4 - row % 2;
            for (var i = 0; i < across; i++)
                Ball(canvas, 150 + (i - (across - 1) / 2f) * 42, 209 - row * 36, 21,
                    ((Glass[])[Yellow, Pink, Yellow, SkyBlue])[(i + row * 3) % 4]);
        }
        // Has to follow the balls, whose rows of four span 66 to 234, inside the glass from 58 to
        // 242.
        Tube(canvas, 150, 230, 184, 212);
        Ball(canvas, 44, 250, 42, SkyBlue);
        Ball(canvas, 256, 250, 42, Pink);
    }

    /// <summary>The glass lies over the balls.</summary>
    static void Tube(SKCanvas canvas, float x, float foot, float width, float height)
    {
        // The foot is the height at which the glass enters its base, and the base goes a further
        // 66 below it. The picture must leave that room: a foot of 220 ends at 286 of 300.
        var left = x - width / 2;
        // The glass is 20 longer than asked for, so that its round lower corners vanish behind the
        // base drawn later.
        var glass = Shape.Round(left, foot - height, width, height + 20, 26);
        canvas.Fill(glass, Ink.Down(foot - height, foot, White.Fade(.1f), White.Fade(.16f)));
        canvas.Line(glass, White.Fade(.75f), 4);
        canvas.Line(left + 16, foot - height + 34, left + 16, foot - height * .5f, White.Fade(.6f), 7);
        Stage.Clay(canvas, Shape.Round(left - 8, foot - height - 6, width + 16, 18, 9), Glazes.Gold, 4);
        Stage.Clay(canvas, Shape.Round(left - 14, foot, width + 28, 66, 14), Studio, 6, .4f);
        Stage.Clay(canvas, Shape.Round(left - 18, foot - 2, width + 36, 14, 7), Glazes.Gold, 4);
        Stage.Bulbs(canvas, Shape.Through(new(left + 4, foot + 38), new(left + width, foot + 38)), 30, 5);
    }

    static void Multipliers(SKCanvas canvas)
    {
        // The well is 614 wide. The four chevrons, 122 apart from 131 on, divide it into five
        // nearly equal fields.
        var well = Shape.Round(9, 9, 614, 62, 31);
        Stage.Clay(canvas, Shape.Round(0, 0, 632, 80, 40), Glazes.Gold, 6, .5f);
        canvas.Fill(well, Studio.Line);
        canvas.InnerShadow(well, 3, 6, .5f);
        for (var i = 0; i < 4; i++)
            canvas.Line(Shape.Svg("M-4 -8 L4 0 L-4 8").Moved(131 + i * 122, 40), Studio.Light.Fade(.6f), 4);
    }

    static void Frame(SKCanvas canvas)
    {
        // The pink plate covers 5 to 131 across and 5 to 85 down, so the white rim is 5 wide at
        // the top and sides and 11 at the bottom.
        var rim = Shape.Round(0, 0, 136, 96, 31);
        canvas.Shadow(rim, 3, 10, .35f);
        canvas.Fill(rim, White);
        Stage.Clay(canvas, Shape.Round(5, 5, 126, 80, 26), Glazes.Pink, 7, 0);
    }
}
