namespace Orbolo.Content.Art;

/// <summary>
/// The lagoon that frames a page: top bars, the launcher's deck, the tabs. All are as wide as the widest content column;
/// a narrower page shows their middle.
/// </summary>
static class Frames
{
    const float Width = 1186, Middle = Width / 2, DeckTop = 1132, DeckFoot = 1280;

    public static IEnumerable<Picture> PlayPictures()
    {
        yield return Wide("hud_top", 147, PlayTop) with { Pivot = new(.5f, 1) };
        yield return Wide("hud_deck", 340, Deck) with { Pivot = new(.5f, 0) };
        yield return new Picture("hud_seat", 132, 96, ThirdSeat) { Pivot = new(.5f, 0) };
        yield return new Picture("hud_moves", 120, 120, Medallion);
    }

    public static IEnumerable<Picture> LobbyPictures()
    {
        yield return Wide("bar_top", 99,
            canvas => Slab(canvas, Shape.Box(new SKRect(-40, -60, Width + 40, 92)), 92)) with { Pivot = new(.5f, 1) };
        yield return Wide("bar_tabs", 112, Tabs) with { Pivot = new(.5f, 0) };
        yield return new Picture("face_frame", 80, 80, FaceFrame);
        yield return new Picture("banner_disc", 90, 96,
            canvas => Keys.Draw(canvas, 90, 96, 45, Palette.Plain, pressed: false, glint: false));
    }

    static Picture Wide(string name, float height, Action<SKCanvas> draw) => new(name, Width, height, draw) { Density = 1.5f };

    /// <summary>The bar with the hollow in which the moves hang.</summary>
    static void PlayTop(SKCanvas canvas)
    {
        var bar = Shape.Box(new SKRect(-40, -60, Width + 40, 96));
        Slab(canvas, Shape.United(bar, Shape.Circle(Middle, 70, 70), Neck(96, 70, 70, 30, hangs: true)), 130);
    }

    static void Slab(SKCanvas canvas, SKPath shape, float foot)
    {
        canvas.Shadow(shape, 10, 18, .24f);
        canvas.Fill(shape.Moved(0, 7), Palette.LagoonDeep);
        canvas.Fill(shape, Ink.Down(0, foot, Palette.LagoonLight, Palette.Lagoon));
        canvas.Rings(shape, 44, Palette.White.Fade(.045f), 3);
    }

    /// <summary>
    /// The deck with the launcher's dome and its two sockets. The loaded bubble sits 280 above the lower edge, the next one 187.
    /// </summary>
    static void Deck(SKCanvas canvas) => canvas.In(() =>
    {
        var deck = DeckShape();
        canvas.Shadow(deck, -4, 20, .26f);
        FillDeck(canvas, deck);
        canvas.Disc(Middle, 1003, 53, Palette.LagoonDark.Fade(.35f));
        canvas.Disc(Middle, 1000, 53, Ink.Down(948, 1052, Palette.Hex(0xFFFDF8), Palette.Hex(0xFFE7CB)));
        canvas.Disc(Middle, 1000, 42, Palette.SandDeep);
        Socket(canvas, Middle);
    }, down: -940);

    /// <summary>A shoulder of the deck's neck with a socket of its own. It lies over the deck.</summary>
    static void ThirdSeat(SKCanvas canvas) => canvas.In(() =>
    {
        const float middle = Middle - 83;
        var shoulder = Shape.Svg(FormattableString.Invariant($"""
            M {middle - 66} {DeckTop + 2} V {DeckTop} A 22 22 0 0 0 {middle - 44} {DeckTop - 22} V 1093
            A 44 44 0 0 1 {middle + 44} 1093 V {DeckTop + 2} Z
            """));
        canvas.Clipped(shoulder, () => FillDeck(canvas, DeckShape().And(shoulder)));
        Socket(canvas, middle);
    }, right: 149 - Middle, down: -1040);

    static SKPath DeckShape() => Shape.United(
        Shape.Box(new SKRect(-40, DeckTop, Width + 40, DeckFoot + 60)), Shape.Circle(Middle, 1034, 92),
        Neck(DeckTop, 1034, 92, 46, hangs: false));

    static void FillDeck(SKCanvas canvas, SKPath deck)
    {
        canvas.Fill(deck, Ink.Down(940, DeckFoot, Palette.LagoonLight, Palette.Lagoon, Palette.Lagoon));
        canvas.Rings(deck, 44, Palette.White.Fade(.045f), 3);
        canvas.Clipped(deck, () => canvas.Line(deck, Ink.Down(940, 1140, Palette.White.Fade(.45f), Palette.White.Fade(.12f)), 6));
    }

    static void Socket(SKCanvas canvas, float middle)
    {
        var socket = Shape.Circle(middle, 1093, 31);
        canvas.Fill(socket, Palette.LagoonDeep);
        canvas.InnerShadow(socket, 3, 6, .5f);
        canvas.Line(socket, Ink.Down(1062, 1124, Palette.White.Fade(0), Palette.White.Fade(.25f)), 2);
    }

    /// <summary>Fills the corners between a bar's edge and a disc that hangs below it or rises above it, with round fillets.</summary>
    static SKPath Neck(float edge, float centre, float radius, float fillet, bool hangs)
    {
        float side = hangs ? 1 : -1, filletY = edge + side * fillet;
        float reach = MathF.Sqrt((radius + fillet) * (radius + fillet) - (filletY - centre) * (filletY - centre));
        float touchX = reach * radius / (radius + fillet), touchY = centre + (filletY - centre) * radius / (radius + fillet);
        int turn = hangs ? 0 : 1, back = 1 - turn;
        return Shape.Svg(FormattableString.Invariant($"""
            M {Middle + reach} {edge - side * 4} V {edge} A {fillet} {fillet} 0 0 {turn} {Middle + touchX} {touchY}
            L {Middle - touchX} {touchY}
            A {fillet} {fillet} 0 0 {turn} {Middle - reach} {edge} V {edge - side * 4} Z
            """));
    }

    static void Medallion(SKCanvas canvas)
    {
        canvas.Disc(60, 63, 57, Palette.LagoonDark.Fade(.35f));
        canvas.Disc(60, 60, 57, Ink.Down(2, 116, Palette.Hex(0xFFFDF8), Palette.Hex(0xFFEBD2)));
        canvas.Ring(60, 60, 54, Palette.White, 3);
    }

    static void Tabs(SKCanvas canvas)
    {
        var bar = Shape.Box(new SKRect(-40, 0, Width + 40, 180));
        canvas.Shadow(bar, -4, 18, .26f);
        canvas.Fill(bar, Ink.Down(0, 112, Palette.LagoonLight, Palette.Lagoon));
        canvas.Rings(bar, 44, Palette.White.Fade(.045f), 3);
        canvas.Line(-40, 1.5f, Width + 40, 1.5f, Palette.White.Fade(.35f), 3);
    }

    /// <summary>The ring round a player's face. The face has a diameter of 64.</summary>
    static void FaceFrame(SKCanvas canvas)
    {
        canvas.Shadow(Shape.Circle(40, 40, 40), 3, 8, .32f);
        canvas.Disc(40, 40, 40, Palette.White);
        canvas.Disc(40, 40, 37, Ink.Down(0, 80, Palette.Honey.Light, Palette.Honey.Base));
        canvas.Disc(40, 40, 32, Palette.Hex(0xCFF1EA));
    }
}
