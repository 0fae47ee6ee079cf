/*
 * Times frames full of spinning objects, short tweens and particles. Each of the three parts
 * begins with DrawingFigures.Start, so that the objects of the one before don't weigh on it.
 */
namespace Orbolo.Bench;

/// <summary>What moving things cost, without drawing.</summary>
static class MotionFigures
{
    internal static void Print()
    {
        DrawingFigures.Start();
        for (var i = 0; i < 1000; i++)
        {
            var node = new GameObject("Star");
            // Endless loops keep all 1,000 tweens running however many frames are timed.
            Tween.Spin(node, 360, 2).Ease(Ease.Linear).Loops(-1);
        }
        Measure.Time("frame with 1000 spinning objects", () => GameLoop.Frame(GameLoop.FixedSeconds), repeats: 10);

        DrawingFigures.Start();
        var star = new GameObject("Star");
        Measure.Time("100 tweens started, run and ended", () =>
        {
            // With a length of 0, the single frame below ends all 100, so none pile up from run to
            // run.
            for (var i = 0; i < 100; i++)
                Tween.Scale(star, from: 2, to: 1, 0).Ease(Ease.OutBack);
            GameLoop.Frame(GameLoop.FixedSeconds);
        });

        DrawingFigures.Start();
        // 20 fountains × 100 particles a second × 1 second of life make 2,000 in a steady stream.
        for (var i = 0; i < 20; i++)
            new GameObject("Fountain").Add<Particles>().Stream(100).Life(1).Speed(1, 3).Gravity(9).Shrink();
        Measure.Time("frame with 2000 particles", () => GameLoop.Frame(GameLoop.FixedSeconds));
    }
}
