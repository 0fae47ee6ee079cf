/*
 * Times two boards: one of 110 bubbles of many kinds at rest, and one on which 60 bubbles pop
 * while 40 fall, over and over. Start wipes the static state and builds a new stage, so the second
 * board owes nothing to the first. Turn plays one such turn and tells each frame's time through a
 * callback, from which Print makes a table of frames by turns. Frame runs the game and fills the
 * shared batch, so the cost of preparing the drawing is counted too.
 */
using System.Diagnostics;

namespace Orbolo.Bench;

/// <summary>A board full of bubbles, and a turn in which very many of them pop and fall.</summary>
static class PuzzleFigures
{
    const int Pops = 60, Falls = 40, FramesOfTurn = 45, WarmUps = 30, Turns = 31;

    static readonly Batch batch = new();

    internal static void Print()
    {
        var stage = Start();
        // A new member of the enum joins the board by itself unless it is excluded here or is a
        // cover.
        var kinds = Enum.GetValues<BubbleType>()
            .Where(type => type is not (BubbleType.None or BubbleType.RandomAssists or BubbleType.Event or BubbleType.Duo
            or BubbleType.Wolf or BubbleType.WolfNeighbor) && !PuzzleCtrl.IsCoverType(type)).ToArray();
        // Every third place gets the next special kind: 0 the first, 3 the second. That makes 37
        // such places, so kinds beyond the 37th wouldn't appear.
        for (var i = 0; i < 110; i++)
            Add(stage, i % 3 == 0 ? kinds[i / 3 % kinds.Length] : BubbleType.Normal, i);
        for (var i = 0; i < 30; i++)
            GameLoop.Frame(GameLoop.FixedSeconds);
        Measure.Time("frame with a board of all kinds", Frame);
        // Read before another Frame fills the batch anew.
        Measure.Print("draw calls for it", batch.Steps.Count, "calls");

        stage = Start();
        long bytes = 0;
        // One row for each frame of a turn and one column for each counted turn, so that a frame
        // is compared with the same frame of other turns.
        var frames = Enumerable.Range(0, FramesOfTurn).Select(_ => new double[Turns]).ToArray();
        // Turns 0 to 29 only warm up, and turn 30 fills column 0. The bytes are those of the last
        // turn alone.
        for (var turn = 0; turn < WarmUps + Turns; turn++)
            bytes = Turn(stage, (frame, time) => { if (turn >= WarmUps) frames[frame][turn - WarmUps] = time; });
        foreach (var times in frames)
            Array.Sort(times);
        // Index 15 of 31 is a frame's median over the turns. A chance delay in one turn drops out,
        // while a frame that is slow in most turns stays and can be the maximum.
        Measure.Print($"slowest frame while {Pops} pop and {Falls} fall", frames.Max(times => times[Turns / 2]), "us");
        Measure.Print("memory of such a frame", bytes / (double)FramesOfTurn, "bytes");
    }

    static void Frame()
    {
        GameLoop.Frame(GameLoop.FixedSeconds);
        batch.Begin();
        DrawList.Fill(batch);
        batch.End();
    }

    static PuzzleCtrl Start()
    {
        DrawingFigures.Start();
        StaticState.StartOver();
        new ZelqPlatform.Store.TillowInstance().OpenWallet();
        ZelqModule.ResourceCacheSystem.RegistryAssets.Register();
        SpriteCacheWrapper.AddSpriteCacheScriptable(SpriteCacheWrapper.BaseSpriteCacheScriptableName);
        ZelqModule.QNSound.QNSoundHelper.EnableSFX = false;
        new GameObject("Camera").Add<Camera>();
        var stage = new GameObject("Stage").Add<PuzzleCtrl>();
        stage.Enabled = false;
        var grid = new GameObject("Grid", stage.transform);
        grid.Add<BoardShaker>();
        stage.grid = grid.Add<BubbleGrid>();
        stage.effectContainer = new GameObject("Effects", stage.transform).transform;
        return stage;
    }

    static BubbleHandler Add(PuzzleCtrl stage, BubbleType type, int index)
    {
        var bubble = BubblePoolManager.Instance.GetItem(stage.grid.transform)!;
        // Eleven to a row: index 25 goes to column 3 of row 2.
        var x = index % 11;
        var y = index / 11;
        bubble.transform.LocalPosition = Coordinate.PuzzleToWorld(x, y);
        bubble.SetData(new((int)type, x, y, index % 8), BubbleState.Stay, isSuper: false, isShooter: false);
        return bubble;
    }

    /// <summary>
    /// Tells the time of each frame after the first one, in which everything starts, and answers with the memory of all of them.
    /// </summary>
    static long Turn(PuzzleCtrl stage, Action<int, double> tell)
    {
        for (var i = 0; i < Pops + Falls; i++)
        {
            var bubble = Add(stage, BubbleType.Normal, i);
            // The first 60 match and the rest drop. Their times go up in eight steps, from 0.05 to
            // 0.26 and from 0 to 0.21, so the bubbles don't all move in the same frame. Either way
            // the end gives the bubble back to the pool, from which the next turn takes its own.
            stage.StartRoutine(i < Pops
                ? bubble.CoAnimationMatch(new(BubbleType.Normal, 1, true, i % 8, 1, stage.effectContainer, static (view, _, _) =>
                    BubblePoolManager.Instance.Abandon(view), 0.05f + i % 8 * 0.03f, false, false, null))
                : bubble.CoAnimationDrop(null, i % 8 * 0.03f, new(0, -14, 0), 14, static view => BubblePoolManager.Instance.Abandon(view)));
        }
        Frame();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < FramesOfTurn; i++)
        {
            var start = Stopwatch.GetTimestamp();
            Frame();
            tell(i, Stopwatch.GetElapsedTime(start).TotalMicroseconds);
        }
        var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        // Three more seconds' worth of frames, untimed, let the animations run out before the next
        // turn puts bubbles in the same places.
        for (var i = 0; i < 180; i++)
            Frame();
        return bytes;
    }
}
