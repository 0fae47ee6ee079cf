/*
 * Makes the two pictures behind the leaderboard as one atlas. Sky paints only the backdrop; Peaks
 * paints mountains, the summit and clouds without a backdrop, so that what lies beneath shows
 * through. Both have the same height, which lets them be laid over each other without shifting.
 */
namespace Orbolo.Content.Art;

/// <summary>The summit above the leaderboard, in two layers: the rays turn between them.</summary>
static class LeaderboardArt
{
    const float Height = 470;

    [Found]
    public static Atlas Make() =>
        new("Leaderboard", [Stage.Scene("leaderboard_sky", Height, Sky), Stage.Scene("leaderboard_peaks", Height, Peaks)]);

    static void Sky(SKCanvas canvas) =>
        Stage.Sky(canvas, Height, Palette.Sky.Base, Palette.Sky.Base.To(Palette.Sky.Light, .55f),
            Palette.Sky.Light.To(Palette.White, .62f));

    static void Peaks(SKCanvas canvas)
    {
        // Painted in this order, so later mountains overlap earlier ones; the last number is the
        // share of violet.
        foreach (var (x, top, half, violet) in ((float, float, float, float)[])
        [
            (-130, 280, 210, .6f), (850, 296, 200, .45f), (80, 318, 170, .35f), (290, 300, 200, .6f),
        ])
            Stage.Mountain(canvas, x, top, half, Palette.Sky.Light.To(Palette.Grape.Light, violet));
        Summit(canvas, 556, 356);
        Paper.Cloud(canvas, 190, 402, 46);
        Paper.Cloud(canvas, 420, 408, 38);
    }

    /// <summary>A peak with a flat top, for the cup.</summary>
    static void Summit(SKCanvas canvas, float x, float top)
    {
        var rock = Shape.Corners(x - 230, top + 130, x - 84, top - 6, x + 84, top - 6, x + 230, top + 130).Softened(22);
        canvas.Shadow(rock, -4, 16, .16f);
        canvas.Fill(rock, Palette.Sky.Deep.To(Palette.Grape.Base, .35f));
        // The clip keeps the snow on the rock. Even steps hang at top + 14 and odd ones at top +
        // 6, which gives a ragged edge.
        canvas.Clipped(rock, () =>
        {
            canvas.Fill(Shape.Round(x - 130, top - 10, 260, 22, 0), Palette.White);
            for (var i = -3; i <= 3; i++)
                canvas.Disc(x + i * 34, top + (i % 2 == 0 ? 14 : 6), 21, Palette.White);
        });
    }
}
