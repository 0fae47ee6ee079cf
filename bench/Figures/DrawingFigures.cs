/*
 * Times an idle frame of a scene without objects, then puts 10,000 sprites in front of a camera
 * and times how their batch is copied, filled and sorted. Start gives it an engine with a fixed
 * clock and seed and a new data folder. ListFigures and MotionFigures call Start too, before they
 * build their own objects.
 */
using System.Runtime.InteropServices;

namespace Orbolo.Bench;

/// <summary>How fast the frame is put together, without a graphics card.</summary>
static class DrawingFigures
{
    const int SpriteCount = 10_000;

    internal static void Print()
    {
        Start();
        Measure.Time("idle frame", () => GameLoop.Frame(GameLoop.FixedSeconds), repeats: 100);

        new GameObject("Camera").Add<Camera>();
        for (var i = 0; i < SpriteCount; i++)
        {
            var view = new GameObject("Sprite").Add<SpriteView>();
            view.Sprite = Sprites.White;
            // The remainder is the column and the whole-number quotient the row: sprite 250 stands
            // at (5, 0.2).
            view.transform.LocalPosition = new(i % 100 * .1f, i / 100 * .1f, 0);
        }
        var batch = new Batch();
        void Fill()
        {
            batch.Begin();
            DrawList.Fill(batch);
        }
        // Filled once untimed, because the copy below needs the vertices.
        Fill();
        var from = MemoryMarshal.AsBytes(batch.Vertices).ToArray();
        var to = new byte[from.Length];
        Measure.Time("copy of the bytes of 10000 sprites", () => from.CopyTo(to, 0));
        Measure.Time("batch of 10000 sprites", Fill);
        Measure.Time("order of 10000 sprites", DrawList.Sort);
    }

    internal static void Start()
    {
        EngineLog.Output = null;
        GameLoop.Begin(new()
        {
            DataFolder = Scratch.NewFolder(),
            Clock = new StepClock(DateTime.UnixEpoch),
            Seed = 1,
        });
        SceneTree.Begin("Bench");
    }
}
