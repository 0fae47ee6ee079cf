/*
 * Builds two palettes indexed by colour number, LineColors for the tail and GoalColors for the
 * burst on arrival. The handlers cap the number at the last index, so 11 becomes 8, the white
 * entry; white must therefore stay last in both lists.
 */
namespace Orbolo;

/// <summary>The colours of what flies to the fire gauge. A ninth entry serves bubbles without a colour.</summary>
static class DropTailColors
{
    /// <summary>
    /// The alpha keys must stay above the palettes: static fields are initialised in textual order,
    /// and Line and Goal read these while the lists are built.
    /// </summary>
    static readonly (float Time, float Alpha)[] LineColorAlphaKey = [(0, 1), (0.124f, 185 / 255f), (0.279f, 1), (0.797f, 0)];
    /// <summary>
    /// Half of the alphas above or nearly so, such as 90 instead of 185 of 255, which makes the
    /// white tail fainter.
    /// </summary>
    static readonly (float Time, float Alpha)[] LineColorWhiteAlphaKey = [(0, 0.5f), (0.124f, 90 / 255f), (0.279f, 0.5f), (0.797f, 0)];
    static readonly (float Time, float Alpha)[] GoalColorAlphaKey = [(0, 168 / 255f), (1, 121 / 255f)];

    public static readonly IReadOnlyList<Gradient> LineColors =
    [
        Line((255, 9, 0), (255, 114, 109), (255, 214, 213)),
        Line((6, 173, 0), (119, 255, 109), (213, 255, 255)),
        Line((16, 0, 255), (109, 146, 255), (213, 218, 255)),
        Line((185, 108, 0), (255, 145, 0), (255, 241, 213)),
        Line((255, 0, 231), (255, 109, 233), (255, 213, 253)),
        Line((0, 182, 255), (109, 252, 255), (213, 255, 255)),
        Line((255, 201, 0), (255, 145, 4), (255, 241, 213)),
        Line((116, 0, 255), (176, 109, 255), (231, 213, 255)),
        new Gradient((0, Tint.White)).WithAlpha(LineColorWhiteAlphaKey),
    ];

    public static readonly IReadOnlyList<Gradient> GoalColors =
    [
        Goal(248, 42, 20), Goal(85, 229, 55), Goal(20, 55, 227), Goal(254, 150, 34),
        Goal(255, 0, 172), Goal(0, 185, 207), Goal(250, 192, 0), Goal(194, 19, 251), Goal(255, 255, 255),
    ];

    static Gradient Line((int R, int G, int B) start, (int R, int G, int B) late, (int R, int G, int B) end) =>
        new Gradient((0, Color(start)), (0.785f, Color(late)), (1, Color(end))).WithAlpha(LineColorAlphaKey);

    /// <summary>
    /// With a single colour key the hue stays the same throughout; only alpha falls, from about
    /// 0.66 to 0.47.
    /// </summary>
    static Gradient Goal(int r, int g, int b) => new Gradient((0.5f, Tint.Bytes(r, g, b))).WithAlpha(GoalColorAlphaKey);

    static Tint Color((int R, int G, int B) bytes) => Tint.Bytes(bytes.R, bytes.G, bytes.B);
}
