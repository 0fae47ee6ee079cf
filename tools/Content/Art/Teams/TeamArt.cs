/*
 * Builds the atlas for the team screens: camp scenes, a hero group of badges, and the chat's
 * bubbles and banners. Make lists the pictures, and Bubble adds a body and a tail for each style
 * it is called with. Sky, Tent and the two hill colours are shared, so the camp, the strip and the
 * chat header look like one place. The scenes go from sky to hills to tents, with the later layers
 * covering the feet of the earlier ones.
 */
namespace Orbolo.Content.Art;

/// <summary>The camp above the team tab, and the bubbles and banners of the chat.</summary>
static class TeamArt
{
    /// <summary>
    /// ChatHeader is where the header ends inside a scene of StripHeight + 20 = 340 units, which
    /// leaves 46 units of paper below it.
    /// </summary>
    const float CampHeight = 530, StripHeight = 320, ChatHeader = 294;

    static readonly SKColor
        FarHill = Palette.Leaf.Light.To(Palette.Cream, .55f),
        NearHill = Palette.Leaf.Base.To(Palette.Mint, .5f);

    [Found]
    public static Atlas Make(Icons icons) => new("Teams",
    [
        Stage.Scene("team_sky", CampHeight, canvas => Sky(canvas, 420)),
        Stage.Scene("team_camp", CampHeight, Camp),
        Stage.Scene("team_strip", StripHeight, Strip),
        Stage.Scene("team_chat_scene", StripHeight + 20, ChatScene),
        new("team_bunting", Stage.Width, 90, canvas => canvas.In(() => Stage.Bunting(canvas, 14), right: -Stage.Left)) { Density = 1.5f },
        new("team_hero", 400, 210, canvas => Hero(canvas, icons)),
        .. Bubble("plain", Palette.White, Palette.SandDeep),
        .. Bubble("leaf", Palette.Leaf.Light.To(Palette.White, .78f), Palette.Leaf.Light),
        .. Bubble("honey", Palette.Honey.Light.To(Palette.White, .62f), Palette.Honey.Base),
        .. Bubble("grape", Palette.Grape.Light.To(Palette.White, .8f), Palette.Grape.Light),
        Banner("teammatch", Palette.Sky.Line.To(Palette.Grape.Line, .55f), Palette.Sky.Base, icons, "1f3c0"),
        Banner("cookoff", Palette.Lagoon, Palette.Mint, icons, "1f373"),
        Banner("chest", Palette.Grape.Line, Palette.Coral.Light, icons, "1f3ee"),
    ]);

    static void Sky(SKCanvas canvas, float horizon) =>
        Stage.Sky(canvas, horizon, Palette.Sky.Base, Palette.Sky.Base.To(Palette.Sky.Light, .6f), Palette.Sky.Light.To(Palette.White, .5f));

    /// <summary>
    /// No sky is painted here: team_sky holds it at the same CampHeight, so the two layers line up
    /// when laid over each other.
    /// </summary>
    static void Camp(SKCanvas canvas)
    {
        Stage.Hill(canvas, 380, FarHill);
        Stage.Hill(canvas, 424, NearHill, phase: 2.4f);
        Tent(canvas, -140, 452, 70, Palette.Grape);
        Tent(canvas, 66, 446, 96, Palette.Coral);
        Tent(canvas, 656, 446, 96, Palette.Honey);
        Tent(canvas, 860, 452, 70, Palette.Sky);
    }

    static void Strip(SKCanvas canvas)
    {
        Sky(canvas, 270);
        Stage.Hill(canvas, 236, FarHill, swing: 8);
        Stage.Hill(canvas, 256, NearHill, swing: 6, phase: 2.4f);
        Tent(canvas, 62, 260, 50, Palette.Coral);
        Tent(canvas, 658, 260, 50, Palette.Honey);
    }

    /// <summary>The header, and below it the paper on which the messages lie.</summary>
    static void ChatScene(SKCanvas canvas)
    {
        // The band starts 40 units above the picture, which keeps its upper edge and the shadow
        // there out of sight.
        var header = Stage.Band(-40, ChatHeader);
        canvas.Fill(Stage.Band(0, StripHeight + 40), Palette.CreamDim);
        canvas.Shadow(header, 4, 12, .22f);
        // The paper and the header's shadow must already lie there. The sky and hills run on below
        // 294, and this clip cuts them to the header's straight lower edge.
        canvas.Clipped(header, () =>
        {
            Sky(canvas, 330);
            Stage.Hill(canvas, 266, FarHill, swing: 8);
            Stage.Hill(canvas, 282, NearHill, swing: 4, phase: 2.4f);
            Tent(canvas, 510, 288, 44, Palette.Coral);
            Tent(canvas, 584, 290, 32, Palette.Honey);
        });
    }

    static void Tent(SKCanvas canvas, float x, float foot, float half, Tone tone)
    {
        // Nearly all sizes follow from half the width, so one number scales the tent: a half of 96
        // with its foot at 446 puts the top 120 higher, at 326.
        var top = foot - half * 1.25f;
        canvas.Line(x, top + 6, x, top - half * .26f, Palette.Clay, half * .05f);
        canvas.Fill(Shape.Corners(x, top - half * .28f, x + half * .32f, top - half * .18f, x, top - half * .08f), tone.Deep);
        var cloth = Shape.Corners(x - half, foot, x, top, x + half, foot).Softened(half * .14f);
        canvas.Shadow(cloth, 3, 10, .18f);
        canvas.Fill(Shape.Oval(x, foot, half * 1.08f, half * .09f), Palette.Shadow.Fade(.18f));
        canvas.Fill(cloth, tone.Base);
        canvas.Fill(Shape.Corners(x - half * .62f, foot, x, top + half * .06f, x + half * .62f, foot), Palette.Cream);
        canvas.Fill(Shape.Corners(x - half * .3f, foot, x, top + half * .44f, x + half * .3f, foot), tone.Line);
        // The shade comes last, so it darkens the right side of cloth, trim and opening together.
        // It stops at .94 of the half width to stay clear of the rounded corner.
        canvas.Fill(Shape.Corners(x, top + half * .06f, x + half * .94f, foot, x, foot), tone.Line.Fade(.12f));
    }

    static void Hero(SKCanvas canvas, Icons icons)
    {
        Badge(0, Palette.Coral, "icons/crown", 76, 128, 132, -12);
        Badge(3, Palette.Leaf, "faces/bee", 324, 128, 132, 12);
        // The large badge in the middle is drawn last because it overlaps the inner edges of the
        // two beside it.
        Badge(0, Palette.Sky, "faces/fox", 200, 104, 196, 0);

        // The icon is drawn by a callback in the badge's own units, so the same 56 serves badges
        // of 132 and 196. It has to use the canvas passed as sign.
        void Badge(int shape, Tone tone, string icon, float x, float y, float size, float turn) =>
            TeamBadges.Draw(canvas, shape, tone, sign => icons.Draw(sign, icon, 0, -1, 56), x, y, size, turn);
    }

    /// <summary>
    /// The border of 29 is the corner radius of 24 plus the lip of 5, so it takes in a whole lower
    /// corner. Change either and the border must follow.
    /// </summary>
    static Picture[] Bubble(string name, SKColor face, SKColor lip) =>
    [
        new("chat_bubble_" + name, 64, 64, canvas =>
        {
            var body = Shape.Round(0, 0, 64, 64, 24);
            canvas.Shadow(body, 3, 7, .14f);
            canvas.Fill(body, lip);
            canvas.Fill(Shape.Round(0, 0, 64, 59, 24), face);
        })
        { Border = 29 },
        new("chat_tail_" + name, 20, 26, canvas => canvas.Fill(Shape.Corners(20, -2, -2, 13, 20, 28).Softened(5), face)),
    ];

    static Picture Banner(string theme, SKColor ground, SKColor light, Icons icons, string icon) =>
        new("chat_banner_" + theme, 680, 116, canvas =>
    {
        var body = Shape.Round(0, 0, 680, 116, 26);
        // The face is 6 units shorter than the body, whose darker colour shows below it as a lip.
        // Rays and icon share the centre 68, 55, and 55 is half the face's height, not the
        // picture's.
        var face = Shape.Round(0, 0, 680, 110, 26);
        canvas.Shadow(body, 3, 8, .2f);
        canvas.Fill(body, ground.To(Palette.LagoonDark, .6f));
        canvas.Fill(face, ground);
        canvas.Clipped(face, () => Stage.Rays(canvas, 68, 55, 330, light, .5f));
        icons.Draw(canvas, icon, 68, 55, 88);
    })
    { Density = 1.5f };
}
