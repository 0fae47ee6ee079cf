/*
 * Builds the atlas of parts that event pages share: ribbons, a sheet, a bar, light effects,
 * plates, a podium step and three medals. Make hands the atlas the sequence from Pictures, which
 * pairs each name and size with a drawing. The drawings use fixed coordinates that match those
 * sizes, so a size and its drawing have to change together.
 */
namespace Orbolo.Content.Art;

/// <summary>What all event pages are made of. White pictures are for the page to tint.</summary>
static class EventKitArt
{
    [Found]
    public static Atlas Make() => new("EventKit", Pictures());

    static IEnumerable<Picture> Pictures()
    {
        foreach (var tone in Glazes.Keys)
            yield return Ribbons.Of(tone);
        // The bottom border is just 4, because the sheet has no corners there; the other three are
        // 50, to clear the corner radius of 40.
        yield return new Picture("event_sheet", 120, 120, Sheet) { Border = new(50, 4, 50, 50) };
        yield return new Picture("event_bar", Stage.Width, 144, Bar) { Pivot = new(.5f, 0), Density = 1.25f };
        yield return new Picture("event_rays", 512, 512, canvas => Stage.Rays(canvas, 256, 256, 256, Palette.White, 1)) { Density = 1 };
        yield return new Picture("event_halo", 128, 128, canvas => Stage.Halo(canvas, 64, 64, 64, Palette.White, 1)) { Density = 1 };
        yield return new Picture("event_cloud", 130, 70, canvas => Paper.Cloud(canvas, 70, 44, 52));
        yield return new Picture("event_plate", 220, 220, Plate) { Density = 1.5f };
        yield return new Picture("event_plate_rim", 220, 220, PlateRim) { Density = 1.5f };
        yield return new Picture("event_arrow", 110, 90, Arrow);
        yield return new Picture("event_cup", 260, 250, canvas => Stage.Cup(canvas, 130, 246, 240, Palette.Red));
        yield return new Picture("podium_step", 196, 330, Step) { Pivot = new(.5f, 1), Density = 1.5f };
        yield return Rosette(1, Glazes.Gold, Palette.Coral, "M-4.5 -5.5 L1.5 -9 V9");
        yield return Rosette(2, Glazes.Silver, Palette.Sky, "M-6 -5 C-4 -11.5 7 -10.5 6 -3.5 C5.5 1 -3 4 -6 9 H6.5");
        yield return Rosette(3, Glazes.Bronze, Palette.Leaf, "M-5.5 -7 C1 -12.5 11 -4 -.5 -.5 C12 0 4 14 -6 7");
    }

    static void Sheet(SKCanvas canvas)
    {
        // Twice as tall as the picture, so the lower corners, which start at 200, fall far outside
        // and the sides run straight off the foot.
        var sheet = Shape.Round(0, 0, 120, 240, 40);
        // A negative distance throws the shadow upwards, over whatever lies above the sheet.
        canvas.Shadow(sheet, -5, 20, .28f);
        canvas.Fill(sheet, Palette.Cream);
        // The inset of 2 is half the line's width, so its outer side meets the edge of the sheet.
        canvas.Line(Shape.Round(2, 2, 116, 240, 38), Palette.White, 4);
    }

    static void Bar(SKCanvas canvas)
    {
        // Reaches 40 units past both sides, which keeps the ends of the bar and their shadow out
        // of view.
        var bar = Shape.Box(new SKRect(-40, 0, Stage.Width + 40, 200));
        // Cuts at the exact width, but leaves 24 units above the bar for its upward shadow.
        canvas.Clipped(Shape.Box(new SKRect(0, -24, Stage.Width, 170)), () =>
        {
            canvas.Shadow(bar, -4, 16, .26f);
            canvas.Fill(bar, Ink.Down(0, 144, Palette.LagoonLight, Palette.Lagoon));
            canvas.Rings(bar, 44, Palette.White.Fade(.045f), 3);
            canvas.Line(-40, 1.5f, Stage.Width + 40, 1.5f, Palette.White.Fade(.35f), 3);
        });
    }

    /// <summary>What a step of the help stands on.</summary>
    static void Plate(SKCanvas canvas)
    {
        var face = Shape.Circle(110, 110, 104);
        canvas.Fill(face, Ink.Out(110, 96, 120, (0, Palette.White), (1, Palette.Sand)));
        canvas.Clipped(face, () => Stage.Rays(canvas, 110, 110, 190, Palette.White, 1, 12));
        // The shadow's edge at 98 lies under the ring of PlateRim, which covers radii 96 to 110,
        // when the two pictures are stacked.
        canvas.InnerShadow(Shape.Circle(110, 110, 98), 4, 8, .22f);
    }

    static void PlateRim(SKCanvas canvas)
    {
        var grey = Palette.Hex(0xB4B4B4);
        // The grey ring sits 5 units lower and is painted first, so it shows as a lip beneath the
        // white one.
        canvas.Ring(110, 115, 103, grey, 14);
        canvas.Ring(110, 110, 103, Ink.Down(0, 220, Palette.White, Palette.Hex(0xE2E2E2)), 14);
    }

    /// <summary>Leads right and down, from one step of the help to the next.</summary>
    static void Arrow(SKCanvas canvas)
    {
        var arrow = Shape.Svg("M6 8 Q74 0 88 50 L106 47 L80 86 L46 56 L64 54 Q52 18 6 16 Z").Softened(5);
        canvas.Outlined(arrow, Ink.Down(0, 86, Palette.Honey.Light, Palette.Honey.Base), Palette.Honey.Line, 3);
    }

    static void Step(SKCanvas canvas)
    {
        var step = Shape.Round(0, 0, 196, 330, 22);
        var shade = Palette.Hex(0xB8B8B8);
        canvas.Shadow(step, 4, 16, .3f);
        // Repeating the light tone in the middle gives a broad bright band instead of a single
        // bright line.
        canvas.Fill(step, Ink.Down(0, 330, shade, Palette.Hex(0xF2F2F2), Palette.Hex(0xF2F2F2), shade));
        canvas.Rings(step, 44, Palette.White.Fade(.4f), 3);
    }

    /// <summary>
    /// The rank is padded to two figures, as in list_medal_01, and the digit is an SVG path that is
    /// stroked, so no font is needed.
    /// </summary>
    static Picture Rosette(int rank, Tone metal, Tone tails, string digit) => new($"list_medal_{rank:00}", 64, 76, canvas => canvas.In(() =>
    {
        var tail = Shape.Svg("M-19 10 L-24 40 L-13 35 L-5 43 L0 14 Z");
        // Twelve circles of radius 7 sit about 12 units apart, closer than their width of 14, so
        // they join into a closed scalloped edge.
        var frill = Shape.United(Enumerable.Range(0, 12).Select(i => Shape.At(i * 30, 23))
            .Select(at => Shape.Circle(at.X, at.Y + 1.5f, 7)));
        // Tails go first, because their upper ends lie inside the disc of radius 24 and have to be
        // hidden by it.
        canvas.Fill(tail.Mirrored(), tails.Deep);
        canvas.Fill(frill, metal.Deep);
        canvas.Disc(0, 0, 24, Ink.Down(-24, 24, metal.Light, metal.Base));
        canvas.Ring(0, 0, 20, Palette.White.Fade(.6f), 1.6f);
        // Stroking the digit at 10.5 and then at 4.8 leaves a dark edge of nearly 3 units around
        // the white.
        canvas.Line(Shape.Svg(digit), metal.Line, 10.5f);
        canvas.Line(Shape.Svg(digit), Palette.White, 4.8f);
    }, 32, 32));
}
