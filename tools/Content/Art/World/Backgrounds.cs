/*
 * Paints the still scenes that lie behind the pages: one for play in a given landscape and one for
 * the title. The public Play and Title only wrap a drawing in a Picture through Scene; the private
 * overloads paint when that drawing is called. Both work from back to front, sky first, then pale
 * discs and clouds, then hills with things set between them, so the order of calls decides what
 * covers what. Land and plants come from Paper, colours from Chapter, and Play gets its props from
 * ChapterProps.
 */
namespace Orbolo.Content.Art;

/// <summary>
/// The whole scenes behind the pages. Each is as wide as the widest content column, with its middle in the middle of the page;
/// a page that is taller than 1280 scales it until it covers.
/// </summary>
static class Backgrounds
{
    /// <summary>
    /// Things are placed by their distance from Middle, 593, but the waves of the hills count from
    /// x = 0. A new Width would therefore shift the land under everything that stands on it.
    /// </summary>
    const float Width = 1186, Height = 1280, Middle = Width / 2;

    public static Picture Play(string name, Chapter chapter, ChapterProps props) => Scene(name, canvas => Play(canvas, chapter, props));
    public static Picture Title() => Scene("bg_title", canvas => Title(canvas, Chapter.Orchard));

    static Picture Scene(string name, Action<SKCanvas> draw) => new(name, Width, Height, draw) { Density = 1.5f, Overhang = 0 };

    /// <summary>Calm and pale, so that eight colours stay clear. Land only below the board.</summary>
    static void Play(SKCanvas canvas, Chapter chapter, ChapterProps props)
    {
        Sky(canvas, Ink.Down(0, Height * .8f, chapter.SkyTop, chapter.SkyLow));
        canvas.Disc(Middle, 700, 330, Palette.White.Fade(.4f));
        // Lies on the wider disc and makes a brighter core: two layers of .4 white cover 1 - .6 *
        // .6 = .64 of the sky.
        canvas.Disc(Middle, 700, 230, Palette.White.Fade(.4f));
        // The band runs from 0 to 233 and its mirror image from 953 to 1186, which leaves 720
        // clear between them.
        canvas.Fill(Shape.Box(new SKRect(0, 0, Middle - 360, Height)).Mirrored(Width), Palette.SandDeep.Fade(.3f));
        foreach (var (x, y, size) in ((float, float, float)[])[(-266, 838, 58), (-128, 902, 32),
            (-480, 600, 62), (478, 470, 66)])
            Paper.Cloud(canvas, Middle + x, y, size, .95f);

        Paper.Hill(canvas, Width, Height, 968, 16, 620, 2.47f, chapter.Land[0], .07f);
        canvas.Faded(.62f, () =>
        {
            Stand(props.Slim, -316, 1010, 124);
            Stand(props.Landmark, -178, 1004, 92);
            Stand(props.Slim, 178, 992, 82);
        });
        Paper.Hill(canvas, Width, Height, 1022, 14, 540, -.22f, chapter.Land[1], .1f);
        Stand(props.Tall, 286, 1076, 156);
        Stand(props.Tall, -496, 1064, 186);
        Stand(props.Slim, 470, 1066, 172);
        Stand(props.Landmark, -424, 1082, 104);
        Stand(props.Small, -316, 1088, 58);
        Stand(props.Small, 204, 1090, 46);
        Paper.Hill(canvas, Width, Height, 1078, 10, 700, 2.16f, chapter.Land[2], .12f);
        Stand(props.Animal, -236, 1122, 46);
        foreach (var (x, y) in ((float, float)[])
        [
            (-330, 1112), (-160, 1106), (190, 1118), (262, 1104), (338, 1122), (-480, 1108), (430, 1114),
        ])
        {
            Stand(props.Speck, x, y, 15);
            canvas.In(() => MapLandmarks.Tuft(canvas), Middle + x + 30, y + 10);
        }
        // The left post spans 219 to 233 and the right one 953 to 967, so their inner sides meet
        // the edges of the sandy bands. Change 367 and the 360 above together.
        foreach (int side in (int[])[-1, 1])
            Post(canvas, Middle + side * 367 - 7);

        // Moves the origin to the foot of the prop, since a Prop draws itself standing on the
        // origin. x counts from the middle, y from the top of the picture.
        void Stand(ChapterProps.Prop prop, float x, float y, float height) => canvas.In(() => prop(canvas, height), Middle + x, y);
    }

    /// <summary>The walls that bubbles bounce off, seen in wide windows.</summary>
    static void Post(SKCanvas canvas, float x)
    {
        // x is the left side. The post ends at 60 + 1240 = 1300, below the picture, so only its
        // upper end looks round.
        var post = Shape.Round(x, 60, 14, 1240, 7);
        canvas.Shadow(post, 3, 10, .22f);
        canvas.Fill(post, Palette.Clay);
        canvas.Fill(Shape.Round(x + 1, 60, 10, 1240, 5), Palette.Hex(0xFFFCF5));
    }

    static void Title(SKCanvas canvas, Chapter chapter)
    {
        var near = (chapter.Crown, chapter.CrownLight);
        Sky(canvas, Ink.Down(0, Height * .8f, Palette.Hex(0xBFECE6), chapter.SkyTop, chapter.SkyLow));
        Stage.Rays(canvas, Middle, 470, 760, Palette.White, .5f, 20);
        canvas.Disc(Middle, 470, 330, Palette.White.Fade(.38f));
        canvas.Disc(Middle, 470, 240, Palette.White.Fade(.38f));
        foreach (var (x, y, size) in ((float, float, float)[])[(-236, 150, 66), (240, 226, 54), (-270, 660, 46),
            (284, 610, 40), (-500, 380, 60), (490, 420, 66)])
            Paper.Cloud(canvas, Middle + x, y, size);
        Paper.Hill(canvas, Width, Height, 790, 26, 620, -1.16f, chapter.Land[0], .08f);
        canvas.Faded(.75f, () => canvas.In(() => MapLandmarks.Windmill(canvas, 132), Middle + 122, 812));
        // Far trees take a crown blended towards Land[1]; the smaller one behind goes further, .65
        // instead of .5.
        Paper.Tree(canvas, Middle - 200, 812, 96, chapter.Faded(.5f));
        Paper.Tree(canvas, Middle - 118, 800, 66, chapter.Faded(.65f));
        Paper.Tree(canvas, Middle + 186, 830, 70, chapter.Faded(.5f));
        Paper.Tree(canvas, Middle - 440, 806, 100, chapter.Faded(.5f));
        Paper.Hill(canvas, Width, Height, 872, 26, 560, .59f, chapter.Land[1], .11f);
        Paper.Tree(canvas, Middle + 258, 936, 190, near, 5, 1);
        Paper.Tree(canvas, Middle - 286, 950, 160, near, 5, 2);
        Paper.Tree(canvas, Middle + 500, 930, 150, near, 4, 0);
        Paper.Tree(canvas, Middle - 510, 940, 170, near, 4, 3);
        Paper.Hill(canvas, Width, Height, 968, 22, 640, 2.71f, chapter.Land[2], .13f);
        Meadow(canvas, 1000, 1070, 26, near);
        Paper.Hill(canvas, Width, Height, 1088, 18, 600, -1.44f, chapter.Land[3], .14f);
        Meadow(canvas, 1130, 1270, 34, near);
        (float X, float Y, Glass Glass)[] heap =
        [
            (-128, 1010, Palette.Green), (0, 1010, Palette.Yellow), (128, 1010, Palette.Purple),
            (-64, 899, Palette.Pink), (64, 899, Palette.SkyBlue), (0, 788, Palette.Red),
        ];
        // The bottom row comes first in the heap, and only its three orbs touch the ground. Keep
        // that order, or the wrong orbs get a ground shadow.
        foreach (var (x, y, _) in heap.Take(3))
            canvas.Shadow(Shape.Oval(Middle + x, y + 59, 62, 15), 0, 10, .2f);
        // Rows are 111 apart, about 128 * √3 / 2, so each orb is as far from those it rests on as
        // from its neighbour in the row. Going upwards lets the shadow of an orb fall on those
        // already drawn.
        foreach (var (x, y, glass) in heap)
        {
            canvas.Shadow(Shape.Circle(Middle + x, y, 60), 8, 13, .3f);
            canvas.In(() => GlassArt.Orb(canvas, glass), Middle + x, y, 64);
        }
    }

    /// <summary>Grass, flowers and a bush here and there, between two heights. The middle stays free for what stands there.</summary>
    static void Meadow(SKCanvas canvas, float top, float foot, int count, (SKColor, SKColor) bushes)
    {
        // A fixed seed gives the same meadow on each run. Another count, or one more draw from
        // chance in the loop, rearranges the plants.
        var chance = new Random(count);
        SKColor[] petals = [Palette.White, Palette.Hex(0xFFB3C7), Palette.Hex(0xFFE08A)];
        for (var i = 0; i < count; i++)
        {
            // Plants come from far to near, so a nearer one covers those behind. The last stays
            // short of foot: from 1130 to 1270 with 34 plants it stands near 1266.
            var y = top + (foot - top) * i / count;
            // From 210 to 589, as Next leaves out its limit; with Middle at 593 each plant's x
            // stays inside the picture.
            var away = 210 + chance.Next(380);
            var x = Middle + (i % 2 == 0 ? -away : away);
            // Tested before the flowers, as 6 would also pass i % 3 == 0. Of 26 plants, numbers 6
            // and 19 become bushes.
            if (i % 13 == 6)
                Paper.Bush(canvas, x, y, 34 + chance.Next(14), bushes);
            else if (i % 3 == 0)
                Paper.Flower(canvas, x, y, 7 + chance.Next(4), petals[chance.Next(petals.Length)]);
            else
                canvas.In(() => MapLandmarks.Tuft(canvas), x, y, .8f + chance.NextSingle() * .5f);
        }
    }

    static void Sky(SKCanvas canvas, Ink ink) => canvas.Fill(Shape.Box(new SKRect(0, 0, Width, Height)), ink);

    /// <summary>A shape and its image on the other side of a picture of the given width.</summary>
    static SKPath Mirrored(this SKPath path, float width) => path.And(path.Scaled(-1, 1).Moved(width, 0));
}
