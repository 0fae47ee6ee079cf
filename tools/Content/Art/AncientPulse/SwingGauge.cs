/*
 * Draws the arch in its normal and bonus form, a light for each of its five pieces, the pointer,
 * and a small picture of arch and pointer together. Sector cuts every piece out of one ring,
 * between two angles from Bounds, so frame, pieces and lights fit one another. The coordinates
 * hang from the middle of the arch, with the ring's centre 424 below.
 */
using static Orbolo.Content.Art.AncientPulse.Relics;
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art.AncientPulse;

/// <summary>The arch that the pointer swings along. The origin is the middle of the arch.</summary>
static class SwingGauge
{
    /// <summary>
    /// The ring runs from 424 - 52 = 372 to 424 + 52 = 476 from its centre.
    /// </summary>
    const float Radius = 424, Half = 52;

    /// <summary>Where the scored pieces meet, in degrees from straight up. They follow the gauge's tuning.</summary>
    static readonly float[] Bounds = [-32, -18.7f, -5.5f, 5.5f, 18.7f, 32];

    /// <summary>
    /// The lights share one frame and have the arch's origin as their pivot, so each falls on its
    /// piece when placed where the gauge is.
    /// </summary>
    public static IEnumerable<Picture> Pictures() =>
    [
        About("pulse_gauge", 580, -104, 144, canvas => Arch(canvas, isBonus: false)),
        About("pulse_gauge_bonus", 580, -104, 144, canvas => Arch(canvas, isBonus: true)),
        .. Enumerable.Range(0, 5).Select(piece => About($"pulse_gauge_light_{piece}", 540, -64, 120, canvas => Light(canvas, piece), 1)),
        About("pulse_pointer", 68, -60, 44, Pointer),
        Square("pulse_gauge_small", 150, canvas => canvas.In(() => WithPointer(canvas), down: -6, scale: .26f), 3),
    ];

    static void WithPointer(SKCanvas canvas)
    {
        Arch(canvas, isBonus: false);
        canvas.In(() => Pointer(canvas), down: 120, scale: 1.9f);
    }

    static void Arch(SKCanvas canvas, bool isBonus)
    {
        var frame = isBonus ? ChestArt.Gold : Sandstone;
        var (outer, inner) = isBonus ? (Grape, Coral) : (Sky, Jade);
        // One tone for each gap between the six bounds, the same from both ends inwards. A change
        // in the number of pieces must reach Bounds, this list and the count of lights in
        // Pictures.
        Tone[] tones = [outer, inner, ChestArt.Gold, inner, outer];
        var whole = Sector(Bounds[0], Bounds[^1]);
        // The frame is a stroke around the whole arch, laid down before the pieces, which cover
        // its inner half. The copy 8 lower shows as its shaded edge.
        canvas.Line(whole.Moved(0, 8), frame.Deep, 34);
        canvas.Line(whole, frame.Light, 34);
        canvas.Line(whole, frame.Line, 8);
        for (var index = 0; index < tones.Length; index++)
        {
            var piece = Sector(Bounds[index], Bounds[index + 1]);
            canvas.Fill(piece, Ink.Down(piece.Bounds.Top, piece.Bounds.Bottom, tones[index].Light, tones[index].Base));
            canvas.Line(piece, frame.Line, 4);
        }
        // The bonus arch goes without the mark in the middle: a sliver less than two degrees wide
        // and a small carved diamond.
        if (isBonus)
            return;
        canvas.Fill(Sector(-.9f, .8f), Ink.Down(-Half, Half, Grape.Base, Grape.Light));
        canvas.Carved(Soft(5, 0, -96, 19, -71, 0, -44, -19, -71), Grape, 3);
        Stage.Sparkle(canvas, -4, -75, 9);
    }

    static void Light(SKCanvas canvas, int index)
    {
        var piece = Sector(Bounds[index], Bounds[index + 1]);
        canvas.Fill(piece, White.Fade(.55f));
        canvas.Line(piece, White, 8);
    }

    static void Pointer(SKCanvas canvas)
    {
        var drop = Shape.Svg("M 0 -52 L 23 -6 A 26 26 0 1 1 -23 -6 Z");
        // White border first, around the drop and its lip of 3; the drop then covers the inner
        // half.
        canvas.Line(drop.And(drop.Moved(0, 3)), White, 12);
        canvas.Carved(drop, Coral, 3);
        canvas.Disc(0, 6, 9, White);
    }

    static SKPath Sector(float from, float to)
    {
        // Subtracting 90 turns degrees from straight up into the angles that Shape.At takes. The
        // wedge reaches out to 848 so that its straight far side stays clear of the ring: over the
        // full 64 degrees it comes as near as 848 * cos 32, about 719, still beyond 476.
        var wedge = Shape.Polygon(SKPoint.Empty, Shape.At(from - 90, 2 * Radius), Shape.At(to - 90, 2 * Radius));
        // The ring is cut about its own centre and then moved down by the radius, which puts the
        // middle of the arch on the origin.
        return Shape.Circle(0, 0, Radius + Half).Without(Shape.Circle(0, 0, Radius - Half)).Within(wedge).Moved(0, Radius);
    }
}
