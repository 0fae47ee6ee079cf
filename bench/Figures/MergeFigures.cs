/*
 * Measures the merge board by driving its manager and its popup directly. Print sets up a round,
 * goes through opening, dragging, merging and closing once as a warm-up, and then repeats all but
 * the drag 20 times. Dragging and Merging need the popup that Open has shown, as they take the
 * current popup and cast it. The objects in the scene are counted before and after the repeats, to
 * see whether anything stays behind.
 */
using System.Diagnostics;
using Orbolo.Merge;

namespace Orbolo.Bench;

/// <summary>The merge board: opening it, dragging over it, merging on it, and what all that leaves behind.</summary>
static class MergeFigures
{
    static MergeManager Manager => MergeManager.Instance;

    /// <summary>
    /// Counts objects by their transforms, hidden ones included, so that objects kept aside for
    /// reuse count as well.
    /// </summary>
    static int ObjectCount => SceneTree.AllRoots().Sum(root => root.AllInChildren<Transform>(includeInactive: true).Count);

    internal static void Print()
    {
        PopupStage.Begin(new(2027, 3, 16), clearedLevels: 90);
        Manager.Initialize();
        Manager.CheckTimer();
        if (!Manager.CheatSetupScenario(2))
            throw new InvalidOperationException("No round of the merge game runs.");
        // Discoveries, new items and final rewards are marked as dealt with, so that what comes
        // only once doesn't mix with the repeated merges.
        Array.Fill(Manager.UserData.discovered, true);
        Array.Fill(Manager.UserData.newItemShown, true);
        Array.Fill(Manager.UserData.passForceShown, true);
        Manager.UserData.finalRewardAClaimed = true;
        Manager.UserData.finalRewardBClaimed = true;
        Manager.UserData.highestATier = MergeConfig.MaxTierA;

        Open();
        Dragging();
        Merging(100);
        Close();
        // Taken after the warm-up, so that what the first opening creates for good isn't counted
        // as left behind.
        var objects = ObjectCount;
        var openings = new List<double>();
        var merges = new List<double>();
        for (var i = 0; i < 20; i++)
        {
            openings.Add(Open());
            merges.AddRange(Merging(50));
            Close();
        }
        // The median of 20 openings, each of which gives its own longest frame. With an even
        // count, this takes the upper of the two middle values, index 10.
        Measure.Print("merge board, longest frame of an opening", openings.Order().ElementAt(openings.Count / 2), "ms");
        Measure.Print("merge with its save", merges.Order().ElementAt(merges.Count / 2), "ms");
        Measure.Print("objects left by 1,000 merges in 20 openings", ObjectCount - objects, "objects");
    }

    static double Open()
    {
        // The call that shows the popup is timed together with its first frame, as a player would
        // feel both as one pause.
        var first = Milliseconds(() =>
        {
            Scene.ShowPopup(nameof(MergePopup));
            Frame();
        });
        // Looks at 60 more frames, since the slowest one may come after the first.
        return Math.Max(first, Enumerable.Range(0, 60).Max(_ => Milliseconds(Frame)));
    }

    static void Close()
    {
        // Lets running animations end before closing, and then the closing itself, so that neither
        // reaches into the next opening or the count of objects.
        Frames(120);
        Scene.CloseByNamePopup(nameof(MergePopup));
        Frames(60);
    }

    /// <summary>To and fro over five cells, each of which glows.</summary>
    static void Dragging()
    {
        var from = PlaceOf(new(0, 0));
        var to = PlaceOf(new(5, 0));
        var frame = 0;
        InputQueue.Press(from);
        Measure.Time("merge board, frame of a drag", () =>
        {
            // Starts at the far cell, is back at the first after 100 frames and at the far one
            // again after 200.
            InputQueue.Move(Vector2.Lerp(from, to, Math.Abs(frame++ % 200 - 100) / 100f));
            Frame();
        });
        // Let go outside the board, so that the drag doesn't end in a move.
        InputQueue.Release(new(-9, -9));
        Frames(30);
    }

    static List<double> Merging(int count)
    {
        var page = (MergePopup)Scene.CurrentPopup!;
        var times = new List<double>();
        for (var i = 0; i < count; i++)
        {
            // Each merge uses up its pair, so the board is laid out afresh and the page redrawn
            // before the clock starts.
            Manager.CheatSetupScenario(2);
            page.CheatRefresh();
            times.Add(Milliseconds(() => page.HandleDrop(page.GetObjectView(new(0, 6))!, PlaceOf(new(4, 2)))));
            // Proves that the drop from (0, 6) on (4, 2) merged and wasn't refused, which would be
            // far cheaper.
            if (Manager.UserData.board.Get(4, 2).obj!.id != MergeConfig.A(7))
                throw new InvalidOperationException("The objects didn't merge.");
            Frames(35);
        }
        return times;
    }

    static Vector2 PlaceOf(MergePos cell) =>
        CanvasPoint.ToScreen(((MergePopup)Scene.CurrentPopup!).GetSlotView(cell)!.Anchor, Vector2.Zero);

    static double Milliseconds(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static void Frame() => GameLoop.Frame(GameLoop.FixedSeconds);

    static void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Frame();
    }
}
