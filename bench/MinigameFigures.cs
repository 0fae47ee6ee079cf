/*
 * Measures two things in the mini-games: the median time to rebuild a large board and draw a frame
 * of it, and the bytes that dragging allocates beyond the same popup at rest. Print brings each
 * game to the wanted state through its manager, opens its popup with Open, and hands it to Build
 * or PrintDrag.
 */
using Orbolo.Journeys;
using Orbolo.TidyMart;

namespace Orbolo.Bench;

/// <summary>Building the largest boards of the mini-games, and what a frame of dragging allocates beyond one at rest.</summary>
sealed class MinigameFigures : Journey
{
    const int Frames = 200;

    internal void Print()
    {
        EngineLog.Output = null;
        Begin(new() { Level = 55, Date = "2027-03-13 12:00" });
        var mart = TidyMartManager.Instance;
        mart.UserData.tutorialCompleted = mart.UserData.stage3TutorialShown = true;
        mart.CheatJumpToStage(10, grantRewards: false);
        var shelves = Open<TidyMartPopup>();
        Measure.Print("Tidy Mart, building stage 10", Build(shelves.RebuildBoard), "ms");
        // Takes the good from a move that the board allows, so that the drag begins on one that
        // can be picked up.
        var (good, _) = BestMove(mart.UserData.board!, new(1));
        PrintDrag("Tidy Mart, dragging a good", PlaceOf(shelves.GetCellView(good.CellIndex)!.Slots[good.SlotIndex].Anchor));

        Pass(days: 3);
        Restart();
        Dismiss();
        WipeUpManager.Instance.UserData.firstViewVfxPlayed = true;
        PrintDrag("Wipe Up, scrolling", PlaceOf(Open<WipeUpMainPopup>().scrollRect.Window));

        var dig = GemDigManager.Instance;
        dig.UserData.tutorialCompleted = true;
        dig.CheatJumpToStage(10, grantRewards: false);
        Measure.Print("Gem Dig, building case 10", Build(Open<GemDigPopup>().RefreshBoard), "ms");
    }

    /// <summary>
    /// The name of the type is also the name under which the popup is shown. Three seconds let it
    /// settle before anything is measured.
    /// </summary>
    T Open<T>() where T : BasePopupHandler
    {
        Scene.CloseImmediate();
        Scene.ShowPopup(typeof(T).Name);
        Seconds(3);
        return Find<T>();
    }

    /// <summary>
    /// Median gives microseconds, hence the division. The frame belongs to the figure, since a
    /// rebuilt board still has to be laid out and drawn.
    /// </summary>
    double Build(Action build) => Measure.Median(21, () =>
    {
        build();
        Frame();
    }) / 1000;

    void PrintDrag(string name, Vector2 from)
    {
        var atRest = Allocated(static _ => { });
        InputQueue.Press(from);
        // A first round of dragging is thrown away, so that what is allocated only once doesn't
        // count.
        Allocated(Move);
        Measure.Print(name, (Allocated(Move) - atRest) / (double)Frames, "B a frame");
        InputQueue.Release(from);
        Seconds(1);

        // Swings 120 units to both sides of the start, about once in 31 frames, so the pointer
        // keeps moving but never strays.
        void Move(int frame) => InputQueue.Move(from + new Vector2(0, 120 * MathF.Sin(frame * .2f)));
    }

    long Allocated(Action<int> input)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < Frames; frame++)
        {
            input(frame);
            Frame();
        }
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
