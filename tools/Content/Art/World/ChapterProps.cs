/*
 * Holds the table of what stands in each landscape and the small factories that fill it. A factory
 * such as Tree or Icon draws nothing: it returns a Prop that remembers its colours or icon and
 * paints when called with a canvas and a height. The caller first moves the origin to the foot of
 * the thing, and the props build upwards from there into negative y.
 */
namespace Orbolo.Content.Art;

/// <summary>What stands about in each of the landscapes, on the map and behind the board.</summary>
/// <param name="Tall">The tallest, as a tree.</param>
/// <param name="Slim">Another tall thing.</param>
/// <param name="Small">A bush, or what lies about.</param>
/// <param name="Speck">A flower.</param>
/// <param name="Landmark">What people built.</param>
/// <param name="Animal">Who lives there.</param>
sealed record ChapterProps(
    string Name, ChapterProps.Prop Tall, ChapterProps.Prop Slim, ChapterProps.Prop Small, ChapterProps.Prop Speck,
    ChapterProps.Prop Landmark, ChapterProps.Prop Animal)
{
    /// <summary>Draws something of that height which stands on the origin.</summary>
    public delegate void Prop(SKCanvas canvas, float height);

    /// <summary>In the order of the levels.</summary>
    public static ChapterProps[] All(Icons icons)
    {
        // A fruit count may be 5 at most, as Paper has five places for them on a tree.
        return
        [
            new("orchard", Tree(0x3FA66B, 0x63C27E, fruit: 4), Tree(0x5DB85C, 0x86D36F, fruit: 3), Bush(0x3FA57C, 0x5CBD8F),
                Flower(0xFFFFFF), Icon("1f3e1"), Icon("1f411")),
            new("blossom", Tree(0xF58FB4, 0xFFBDD4), Tree(0xF9A8C8, 0xFFD6E5), Bush(0x3FA57C, 0x5CBD8F),
                Flower(0xFFBDD4), Icon("26f2", .9f), Icon("1f407", .9f)),
            new("seaside", Icon("1f334"), Icon("26f1", .8f), Icon("1f980"),
                Icon("1f41a", 1.4f), MapLandmarks.Lighthouse, Icon("1f422", .9f)),
            new("autumn", Tree(0xE8762C, 0xFFA245), Tree(0xCF4A3A, 0xF0735A), Icon("1f344"),
                Icon("1f341", 1.5f), Icon("26fa"), Icon("1f994", .9f)),
            new("desert", Icon("1f335", .9f), Icon("1f334"), Icon("1faa8"),
                Flower(0xF9594F), Low(MapLandmarks.Pyramids, .74f), Icon("1f42a", 1.1f)),
            new("snow", Fir(0x3E8F8A), Fir(0x6FB3B5), Icon("26c4", 1.3f),
                Icon("2744", 1.3f), Low(MapLandmarks.Igloo, .56f), Icon("1f98c", 1.1f)),
            new("lavender", Fir(0x4C9A6E), Tree(0x9B6FDB, 0xC0A0F2), Bush(0x8D62D0, 0xB292EC),
                Flower(0xFFF59A), MapLandmarks.Windmill, Icon("1f41d", .7f)),
            new("jungle", Icon("1f334"), Tree(0x1E8A5E, 0x3BAE72, fruit: 2), Bush(0x17795A, 0x2F9E6C),
                Icon("1f33a", 1.6f), Icon("1f6d6", .95f), Icon("1f9a9", 1.1f)),
            new("candy", Icon("1f36d", .8f), Icon("1f366", .85f), Icon("1f9c1", 1.2f),
                Icon("1f36c", 1.6f), Icon("1f3f0"), Icon("1f9f8")),
            new("night", Fir(0x27407A), Tree(0x3A4F9C, 0x5870C4, fruit: 3), Icon("1f344"),
                Icon("2b50", 1.1f), Icon("1f52d", .8f), Icon("1f989")),
        ];

        // The scale changes the height asked for: a speck of 15 with scale 1.5 is drawn at 22.5.
        // The shadow on the ground follows the same size.
        Prop Icon(string code, float scale = 1) => (canvas, height) =>
        {
            Ground(canvas, height * scale);
            icons.Draw(canvas, code, 0, -height * scale * .45f, height * scale, shadow: .15f);
        };
    }

    /// <summary>
    /// A flat oval around the origin, five times as wide as high. It must be painted before the
    /// thing that stands on it.
    /// </summary>
    static void Ground(SKCanvas canvas, float height) =>
        canvas.Fill(Shape.Oval(0, 0, height * .3f, height * .06f), Palette.Shadow.Fade(.14f));

    /// <summary>
    /// Passes on only a part of the height: pyramids asked for at 92 are drawn at 92 * .74, about
    /// 68.
    /// </summary>
    static Prop Low(Prop prop, float part) => (canvas, height) => prop(canvas, height * part);

    /// <summary>
    /// At size 1 the crown of Paper.Tree reaches 1.48 above the foot, so this division makes the
    /// tree as tall as asked. If that crown changes, 1.48 must follow.
    /// </summary>
    static Prop Tree(uint crown, uint light, int fruit = 0) =>
        (canvas, height) => Paper.Tree(canvas, 0, 0, height / 1.48f, (Palette.Hex(crown), Palette.Hex(light)), fruit);

    /// <summary>
    /// Paper.Bush rises .88 of its size, so a bush gets about .63 of the height asked for: some 37
    /// for 58.
    /// </summary>
    static Prop Bush(uint crown, uint light) => (canvas, height) =>
        Paper.Bush(canvas, 0, 0, height * .72f, (Palette.Hex(crown), Palette.Hex(light)));

    /// <summary>
    /// Paper.Flower is drawn around its centre, so it is lifted by half the height to rest on the
    /// origin.
    /// </summary>
    static Prop Flower(uint color) => (canvas, height) => Paper.Flower(canvas, 0, -height / 2, height / 2, Palette.Hex(color));

    static Prop Fir(uint color) => (canvas, height) =>
    {
        // Paper.Tree brings its own shadow on the ground; a fir gets it here.
        Ground(canvas, height);
        Stage.Fir(canvas, 0, 0, height, Palette.Hex(color));
    };
}
