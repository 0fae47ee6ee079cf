/*
 * Builds the atlases Offers and OfferBanners, and holds the two frames that other art classes
 * share, Window and Banner. Window clips a scene to a pane with round corners and moves it
 * sideways, so that scenes can be drawn in page measures. Banner and Hero pass a drawing to
 * StoreArt.Standing with a fixed size, and several drawings from Vessels serve both at different
 * scales. The scenes themselves are painted from far to near, so the order of their calls decides
 * what hides what.
 */
using static Orbolo.Content.Art.ChestArt;
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art.Market;

/// <summary>The windows of the offer popups, and the hero that stands in each.</summary>
static class OfferArt
{
    const float Width = 624, Height = 500;

    /// <summary>
    /// The hard and superhard offers share their drawings and differ by tone, Coral or Grape. The
    /// vault gets a copy of Honey with another Line, because Hall uses Line for the top of its sky.
    /// </summary>
    [Found]
    public static Atlas Bundles(Icons icons) => new("Offers",
    [
        Window("offer_scene_weekend", Picnic),
        Window("offer_scene_hard", canvas => Volcano(canvas, Coral)),
        Window("offer_scene_superhard", canvas => Volcano(canvas, Grape)),
        Window("offer_scene_sea", Sea),
        Window("offer_scene_party", canvas => Hall(canvas, Grape)),
        Window("offer_scene_vault", canvas => Hall(canvas, Honey with { Line = Coral.Deep })),
        Window("offer_scene_beach", Beach, 664, 418),
        Ribbons.Of(Plain with { Base = White, Deep = Off.Deep, Line = Off.Line }),
        Hero("offer_hero_weekend", canvas => Vessels.Basket(canvas, icons)),
        Hero("offer_hero_hard", canvas => Vessels.ToolChest(canvas, icons, Coral)),
        Hero("offer_hero_superhard", canvas => Vessels.ToolChest(canvas, icons, Grape)),
        Hero("img_dontgiveup", canvas => Vessels.LifeRing(canvas, icons)),
        Hero("offer_hero_clear", Vessels.Cup),
        Hero("offer_hero_mega", Vessels.Safe),
        StoreArt.Standing("offer_trio_1", 170, 180, .88f, canvas => Vessels.Pouch(canvas, Coral)),
        StoreArt.Standing("offer_trio_2", 190, 210, .96f, Vessels.Barrel),
        StoreArt.Standing("offer_trio_3", 230, 230, .94f, canvas => Vessels.Chest(canvas, Grape, Yellow)),
        StoreArt.Standing("offer_coins", 150, 110, 1, canvas => Coins.Pack(canvas, 0, -8, 30, 3)),
    ]);

    [Found]
    public static Atlas Banners(Icons icons) => new("OfferBanners",
    [
        Banner("banner_weekend", .25f, canvas => Vessels.Basket(canvas, icons)),
        Banner("banner_levelclear", .23f, Vessels.Cup),
        Banner("banner_trio", .46f, canvas => Vessels.Pouch(canvas, Coral)),
        Banner("banner_holiday", .27f, canvas => Vessels.Present(canvas, icons, Coral, "icons/party")),
        Banner("banner_hardlevel", .25f, canvas => Vessels.ToolChest(canvas, icons, Coral)),
        Banner("banner_fountain", .2f, FountainArt.Fountain),
        new Picture("btn_piggybank1", 84, 84, canvas => canvas.In(() => PiggyArt.Head(canvas), 42, 48, .32f)),
        new Picture("btn_piggybank2", 84, 84, canvas =>
        {
            // The heap goes in before the head, which hides its foot. The head is 3 lower and a
            // little smaller than on btn_piggybank1.
            Coins.Pile(canvas, 42, 30, 62, 32, 12, 3);
            canvas.In(() => PiggyArt.Head(canvas), 42, 51, .31f);
        }),
        new Picture("banner_arcade", 84, 84, canvas => icons.Draw(canvas, "1f579", 42, 42, 78)),
    ]);

    public static Picture Banner(string name, float scale, Action<SKCanvas> draw) => StoreArt.Standing(name, 84, 84, scale, draw);

    /// <summary>Cut paper behind round corners. It is drawn in the measures of the page, from its own top.</summary>
    public static Picture Window(string name, Action<SKCanvas> draw, float width = Width, float height = Height) =>
        new(name, width, height, canvas =>
        {
            var window = Shape.Round(0, 0, width, height, 34);
            // Only x is shifted; y counts from the top of the pane. With a middle of 360, a pane
            // of 624 moves its scene by -48, so x 48 of the page lands on the left edge. The inner
            // shadow follows the clipped scene, so that it lies over the paint.
            canvas.Clipped(window, () => canvas.In(() => draw(canvas), right: width / 2 - Stage.Middle));
            canvas.InnerShadow(window, 4, 8, .25f);
        })
        { Density = 1.25f, Overhang = 0 };

    static Picture Hero(string name, Action<SKCanvas> draw) => StoreArt.Standing(name, 440, 390, 1.05f, draw);

    static void Picnic(SKCanvas canvas)
    {
        var land = Chapter.Orchard;
        Stage.Sky(canvas, 370, Sky.Base, Sky.Light, Sky.Light.To(White, .7f));
        Paper.Cloud(canvas, 606, 214, 40);
        Stage.Bunting(canvas, 70);
        Stage.Hill(canvas, 318, land.Land[1], swing: 18, length: 560);
        Paper.Bush(canvas, 104, 384, 46, (land.Crown, land.CrownLight));
        Paper.Tree(canvas, 630, 376, 92, (land.Crown, land.CrownLight), fruit: 4);
        Stage.Hill(canvas, 376, land.Land[2].To(Leaf.Light, .5f), length: 640, phase: 3.4f);
        // Wider in front, 608 against 360, for depth. The front edge at 528 lies below the pane's
        // height of 500, so the cloth runs out of the picture.
        var blanket = Shape.Corners(180, 394, 540, 394, 664, 528, 56, 528).Softened(14);
        Stage.Layer(canvas, blanket, White);
        // Halving the height lays the checks flat on the ground, and the clip trims them to the
        // blanket. The start at 342 is half of 36 to the left of the blanket's middle, 360.
        canvas.Clipped(blanket, () => canvas.In(() =>
        {
            canvas.Scale(1, .5f);
            Vessels.Gingham(canvas, 36);
        }, 342, 394));
        Stage.BothSides(canvas, () => Paper.Flower(canvas, 84, 440, 10, White));
        Coins.Stack(canvas, 160, 468, 27, 4);
        Coins.Stack(canvas, 560, 470, 27, 3);
    }

    static void Volcano(SKCanvas canvas, Tone tone)
    {
        var rock = tone.Line.To(Shadow, .5f);
        Stage.Sky(canvas, 400, tone.Line, tone.Deep, Glazes.Orange.Base, Honey.Light);
        Stage.Stars(canvas, 0, 220, 40, sparkles: false);
        Stage.Halo(canvas, 560, 150, 150, Honey.Light);
        var cone = Shape.Svg("M330 420Q470 330 522 160H598Q650 330 790 420Z");
        Stage.Layer(canvas, cone, rock, tone.Line);
        // The lava shares its top edge, 522 to 598 at a height of 160, with the cone, so the two
        // must move together.
        canvas.Fill(Shape.Svg("M522 160H598L610 200Q594 236 584 200Q570 290 556 204Q540 240 510 198Z"),
            Ink.Down(160, 260, Honey.Light, Glazes.Orange.Base));
        Paper.Cloud(canvas, 580, 120, 44, .5f);
        Stage.Layer(canvas, Shape.Svg("M-20 420L110 250L170 310L210 280L330 420Z"), tone.Line, rock);
        Stage.Hill(canvas, 396, rock.To(tone.Deep, .4f), swing: 10, length: 300);
        Stage.Hill(canvas, 446, rock, swing: 8, phase: 3);
    }

    static void Sea(SKCanvas canvas)
    {
        Stage.Sky(canvas, 330, Sky.Base, Sky.Light, Cream);
        Stage.Rainbow(canvas, Stage.Middle, 350, 270);
        Paper.Cloud(canvas, 110, 300, 56);
        Paper.Cloud(canvas, 620, 280, 48);
        // Three rows, each lower and closer to the full sky colour, cover one another from the
        // back. The shift moves the crests of the middle row aside.
        Stage.Waves(canvas, 330, Sky.Light);
        Stage.Waves(canvas, 380, Sky.Light.To(Sky.Base, .6f), shift: 45);
        Stage.Waves(canvas, 446, Sky.Base);
    }

    static void Hall(SKCanvas canvas, Tone tone)
    {
        Stage.Sky(canvas, 400, tone.Line, tone.Deep, tone.Base, tone.Light);
        Stage.Floor(canvas, 396, tone with { Light = tone.Deep });
        Stage.BothSides(canvas, () => Stage.Spotlight(canvas, 110, 330, 460));
        Stage.Confetti(canvas, 40, 380);
    }

    static void Beach(SKCanvas canvas)
    {
        Stage.Sky(canvas, 260, Glazes.Pink.Light, Glazes.Orange.Light.To(White, .2f), Gold.Light);
        Stage.Rays(canvas, 360, 248, 420, White, .6f, 14);
        canvas.Disc(360, 248, 118, White.Fade(.35f));
        canvas.Disc(360, 248, 92, White.Fade(.55f));
        Paper.Cloud(canvas, 226, 156, 32, .9f);
        Paper.Cloud(canvas, 490, 130, 26, .9f);
        // Covers the lower half of the sun, whose discs are centred at 248, so that it seems to
        // set in the sea.
        Stage.Hill(canvas, 250, Sky.Light, swing: 3, length: 120);
        Stage.Hill(canvas, 284, Sky.Light.To(Sky.Base, .55f), swing: 5, length: 150, phase: 2);
        Stage.Hill(canvas, 322, Sky.Base, swing: 6, length: 180, phase: 4);
        // Foam: its top lies at 334 and that of the sand at 344, which leaves a white rim of 10
        // along the water.
        canvas.Fill(Shape.Oval(360, 432, 430, 98), White.Fade(.8f));
        canvas.Fill(Shape.Oval(360, 436, 416, 92), Ink.Down(344, 520, Gold.Light, SandDeep));
        canvas.In(() => Palm(canvas), 56, 390);
    }

    static void Palm(SKCanvas canvas)
    {
        canvas.Line(Shape.Svg("M0 0Q-6 -110 40 -200"), Wood.Deep, 18);
        for (var i = 0; i < 6; i++)
        {
            // Three turns, -44, -6 and 32, first as drawn and then mirrored. Both steps work round
            // the origin, so the move to the top of the trunk must come last. The colours
            // alternate with i, so a frond and its mirror image, such as 0 and 3, differ in shade.
            var frond = Shape.Svg("M0 0Q50 -46 112 4Q56 -8 0 0Z").Turned(-44 + i % 3 * 38).Scaled(i < 3 ? 1 : -1, 1);
            canvas.Fill(frond.Moved(40, -200), i % 2 == 0 ? Chapter.Orchard.Crown : Chapter.Orchard.CrownLight);
        }
        canvas.Disc(32, -192, 10, Wood.Line);
        canvas.Disc(49, -189, 10, Wood.Line);
    }
}
