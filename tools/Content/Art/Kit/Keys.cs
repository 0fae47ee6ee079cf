/*
 * Paints the clay buttons as pictures: wide keys that stretch, fixed discs, a booster key and a
 * ring. Pictures pairs names with sizes and tones, Wide and Disc wrap Draw in a Picture, and Draw
 * layers shadow, lip, face, edge light and glint in that order. Lip sets both the thickness of the
 * lip and how far a pressed face sinks, so a pressed button keeps the outer size of its resting
 * twin and the two can be swapped in place.
 */
namespace Orbolo.Content.Art;

/// <summary>Buttons of glazed clay: a shining face on a lip. Radius and lip follow the height.</summary>
static class Keys
{
    /// <summary>The heights that screens use: the main button of a popup, two middle sizes, the smallest that a finger meets.</summary>
    static readonly int[] Heights = [112, 88, 72, 56];

    public static IEnumerable<Picture> Pictures()
    {
        foreach (int height in Heights)
        {
            foreach (var tone in (Tone[])[.. Palette.Bright, Palette.Plain])
            {
                yield return Wide($"button_{tone.Name}_{height}", height, tone, pressed: false);
                yield return Wide($"button_{tone.Name}_{height}_pressed", height, tone, pressed: true);
            }
            yield return Wide($"button_off_{height}", height, Palette.Off, pressed: false);
        }
        foreach (var tone in (Tone[])[.. Palette.Bright, Palette.Plain])
        {
            yield return Disc($"round_{tone.Name}", tone, pressed: false);
            yield return Disc($"round_{tone.Name}_pressed", tone, pressed: true);
        }
        yield return Disc("round_off", Palette.Off, pressed: false);
        yield return new Picture("button_booster", 112, 112,
            canvas => Draw(canvas, 112, 112, 34, Palette.Plain, pressed: false, glint: false));
        yield return new Picture("button_booster_pressed", 112, 112,
            canvas => Draw(canvas, 112, 112, 34, Palette.Plain, pressed: true, glint: false));
        yield return HeroRing();
    }

    static Picture Wide(string name, int height, Tone tone, bool pressed)
    {
        // The border keeps the corners and glint out of the part that stretches. At height 112 the
        // radius is 35.84, so side is 36 + 8 = 44, the picture is 90 wide, and borders of 44 and
        // 55 leave a middle of 2 by 2.
        float radius = height * .32f, side = MathF.Ceiling(radius) + 8; // room for the glint
        return new Picture(name, side * 2 + 2, height, canvas => Draw(canvas, side * 2 + 2, height, radius, tone, pressed))
        {
            Border = new(side, height / 2 - 1, side, height / 2 - 1),
        };
    }

    static Picture Disc(string name, Tone tone, bool pressed) => new(name, 64, 64, canvas => Draw(canvas, 64, 64, 32, tone, pressed));

    /// <summary>
    /// The white ring around the one button of a screen that says what to do next. It stands 6 out on each side of a button of 112.
    /// </summary>
    static Picture HeroRing() => new("button_hero_ring", 94, 124, canvas =>
    {
        // Filled whole, so it looks like a ring only while a button covers its middle. Radius 42
        // is about the button's 35.84 plus the 6 that stand out.
        var ring = Shape.Round(0, 0, 94, 124, 42);
        canvas.Shadow(ring, 6, 14, .26f);
        canvas.Fill(ring, Palette.White);
    })
    { Border = new(46, 60, 46, 60) };

    /// <summary>
    /// Height 112 gives 11.2, held to 11; height 56 gives 5.6, rounded to 6.
    /// </summary>
    public static float Lip(float height) => MathF.Round(Math.Clamp(height * .1f, 5, 11));

    public static void Draw(SKCanvas canvas, float width, float height, float radius, Tone tone, bool pressed, bool glint = true)
    {
        bool off = tone == Palette.Off;
        // At height 112 the lip is 11 and a pressed face sinks by 8. The body then starts at 8 but
        // still ends at 112, with 3 of the lip left showing.
        float lip = Lip(height), sunk = pressed ? MathF.Round(lip * .7f) : 0, faceHeight = height - lip;
        var body = Shape.Round(0, sunk, width, height - sunk, radius);
        if (!off)
            canvas.Shadow(body, pressed ? 2 : 5, pressed ? 4 : 10, .3f);
        canvas.Fill(body, tone.Deep);

        var top = pressed ? tone.Light.To(tone.Base, .7f) : tone.Light;
        var foot = pressed ? tone.Base.To(tone.Deep, .18f) : tone.Base;
        canvas.Fill(Shape.Round(0, sunk, width, faceHeight, radius),
            Ink.Down(sunk, sunk + faceHeight, (0, top), (.55f, top.To(foot, .75f)), (1, foot)));

        // A line straddles its path, so half its width plus 1 keeps it 1 inside the rim of the
        // face.
        float edge = height > 70 ? 3 : 2, inset = edge / 2 + 1;
        canvas.Line(Shape.Round(inset, sunk + inset, width - 2 * inset, faceHeight - 2 * inset, radius - inset),
            Ink.Down(sunk, sunk + height * .6f, Palette.White.Fade(pressed || off ? .3f : .75f), Palette.White.Fade(0)), edge);
        if (glint && !pressed && !off)
            Glint(canvas, height, radius);
    }

    static void Glint(SKCanvas canvas, float height, float radius)
    {
        // A radius of at least half the height, less a tolerance of 1, counts as round and gets a
        // thinner, shorter glint. The disc has 64 >= 63; a wide key of 112 has 71.68 < 111.
        float width = Math.Clamp(height * .055f, 3, 6), reach = radius - Math.Max(9, radius * .22f);
        bool round = radius * 2 >= height - 1;
        canvas.Glint(radius, radius, reach, round ? width * .85f : width, round ? 200 : 194, round ? 38 : 54, .85f);
    }
}
