/*
 * Measures the memory that frames allocate in nine situations of play. Each scene method starts a
 * game, brings up its screen and may leave an action in step, which Play then runs before every
 * frame. RunFrame adds up what the frames allocate, and Measured plays several rounds and prints
 * the totals of the last. Every scene gets a player of its own, which is disposed of before the
 * next one starts.
 */
using Orbolo.Leaderboard;
using Orbolo.Merge;
using Orbolo.TidyMart;

namespace Orbolo.Bench;

/// <summary>
/// What the frames allocate in which a player scrolls, drags, aims or only looks, once everything was on the screen before.
/// </summary>
sealed class GarbageFigures : Journey
{
    /// <summary>The first rounds fill pools and compile the code; the last is the figure.</summary>
    const int Rounds = 3;

    /// <summary>
    /// Both the length of a round and the period of Scroll, which goes down and back up once in it.
    /// </summary>
    const int Frames = 600;

    /// <summary>
    /// The name is what gets printed. The action only prepares the scene; the measuring comes after
    /// it.
    /// </summary>
    static readonly Dictionary<string, Action<GarbageFigures>> scenes = new()
    {
        ["idle lobby"] = static player => player.Idle(),
        ["leaderboard"] = static player => player.Leaderboard(),
        ["season pass"] = static player => player.SeasonPass(),
        ["race ranks"] = static player => player.RaceRanks(),
        ["clouds"] = static player => player.Clouds(),
        ["merge board"] = static player => player.MergeBoard(),
        ["Tidy Mart"] = static player => player.Shelves(),
        ["Wipe Up"] = static player => player.Building(),
        ["aiming"] = static player => player.Aiming(),
    };

    /// <summary>What the player does in each frame.</summary>
    Action<int> step = static _ => { };
    /// <summary>
    /// Both counters belong to one round. Play clears them, so frames run while a scene is set up
    /// don't count.
    /// </summary>
    long allocated;
    int busyFrames;

    internal static void Print()
    {
        foreach (var (name, show) in scenes)
        {
            using var player = new GarbageFigures();
            show(player);
            player.Measured(name);
        }
    }

    /// <summary>
    /// Compares the thread's allocation counter before and after the frame. Work on other threads
    /// is left out, and so is what step allocates, since Play calls it outside the frame.
    /// </summary>
    protected override void RunFrame()
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        base.RunFrame();
        var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        allocated += bytes;
        // Counted apart from the bytes, to tell one big allocation from a steady trickle: 6,000
        // bytes give 10 bytes a frame whether one frame made them or all 600 did.
        busyFrames += bytes > 0 ? 1 : 0;
    }

    /// <summary>
    /// Needs a scene to have been shown first. Play starts its counters anew, so after the loop
    /// they hold the last round alone.
    /// </summary>
    void Measured(string name)
    {
        for (var round = 0; round < Rounds; round++)
            Play();
        Measure.Print($"{name}, garbage", allocated / (double)Frames, "bytes a frame");
        Measure.Print($"{name}, frames with garbage", busyFrames, $"of {Frames}");
    }

    void Play()
    {
        allocated = 0;
        busyFrames = 0;
        for (var frame = 0; frame < Frames; frame++)
        {
            // Input goes in before the frame, so that this same frame answers it.
            step(frame);
            Frame();
        }
    }

    /// <summary>
    /// Leaves step as it is, so the frames are measured with no input at all.
    /// </summary>
    void Idle()
    {
        Begin(new() { Level = 120, HasServer = false });
        Seconds(5);
    }

    void Leaderboard()
    {
        Begin(new() { Level = 20 });
        Tap(Find<LevelSceneMenu>().Leaderboard);
        Seconds(1);
        Tap("Players");
        Seconds(3);
        Scroll(Find<LeaderboardTableView>().tableView);
    }

    void SeasonPass()
    {
        Begin(new() { Level = 113 });
        Scene.ShowPopup(nameof(SeasonPassPopup), new SeasonPassPopup.Param());
        Seconds(2);
        Scroll(Find<SeasonPassPopup>().tableView);
    }

    void RaceRanks()
    {
        Begin(new() { Level = 62, Date = "2027-03-19 09:00" });
        MoonlitHarvestManager.Instance.ResolveEntry();
        Pass(hours: 20);
        Dismiss();
        Tap<MoonlitHarvestBanner>();
        Scroll(WaitFor<MoonlitHarvestMainPopup>().tableView.tableView);
    }

    void Clouds()
    {
        Begin(new() { Level = 72, Date = "2027-03-13 12:00" });
        Tap<ToTheMoonBanner>();
        Tap("Start");
        WaitFor<ToTheMoonLookingPlayerPopup>();
        Seconds(4);
        Tap("Tap anywhere");
        var page = WaitFor<ToTheMoonPopup>();
        Seconds(3);
        Scroll(page.scrollRect);
    }

    void MergeBoard()
    {
        Begin(new() { Level = 90, Date = "2027-03-16 12:00" });
        var manager = MergeManager.Instance;
        manager.CheatSetupScenario(2);
        Scene.CloseImmediate();
        Scene.ShowPopup(nameof(MergePopup));
        Seconds(3);
        var page = Find<MergePopup>();
        var from = PlaceOf(page.GetSlotView(new(0, 0))!.Anchor);
        var to = PlaceOf(page.GetSlotView(new(5, 0))!.Anchor);
        // Pressed once and not released here: the moves in step continue this one drag through all
        // rounds.
        InputQueue.Press(from);
        // Goes to and fro between the two slots every 200 frames: the share is 1 at frame 0, which
        // is the far slot, 0 at frame 100 and 1 again at frame 200.
        step = frame => InputQueue.Move(Vector2.Lerp(from, to, Math.Abs(frame % 200 - 100) / 100f));
    }

    void Shelves()
    {
        Begin(new() { Level = 55, Date = "2027-03-13 12:00" });
        var mart = TidyMartManager.Instance;
        // Marked as done before the popup opens, so that no tutorial stands in the way of the
        // drag.
        mart.UserData.tutorialCompleted = mart.UserData.stage3TutorialShown = true;
        mart.CheatJumpToStage(10, grantRewards: false);
        Scene.CloseImmediate();
        Scene.ShowPopup(nameof(TidyMartPopup));
        Seconds(3);
        // The move is only used to find an object that can be picked up. The drag swings around
        // its place and doesn't carry the move out.
        var (good, _) = BestMove(mart.UserData.board!, new(1));
        DragFrom(PlaceOf(Find<TidyMartPopup>().GetCellView(good.CellIndex)!.Slots[good.SlotIndex].Anchor));
    }

    void Building()
    {
        Begin(new() { Level = 55, Date = "2027-03-16 12:00" });
        WipeUpManager.Instance.UserData.firstViewVfxPlayed = true;
        Scene.CloseImmediate();
        Scene.ShowPopup(nameof(WipeUpMainPopup));
        Seconds(3);
        DragFrom(PlaceOf(Find<WipeUpMainPopup>().scrollRect.Window));
    }

    void Aiming()
    {
        Begin(new() { Level = 600, Date = "2027-03-16 12:00" });
        StartLevel();
        var place = Screen.Size * new Vector2(.4f, .6f);
        InputQueue.Press(place);
        Seconds(3);
        // Swings the aim 60 to either side of the pressed place, once in about 126 frames (2π /
        // 0.05).
        step = frame => InputQueue.Move(place + new Vector2(60 * MathF.Sin(frame * .05f), 0));
    }

    void Scroll(ScrollView list)
    {
        // How far the content can travel: its height less that of the window. Content must be set
        // by now, and its height is read only once.
        var length = list.Content!.Size.Y - list.Window.Size.Y;
        step = frame =>
        {
            // Rises from 0 to 1 at frame 300 and falls again, so frame 150 and frame 450 both give
            // 0.5. Each round thereby begins near where the last one ended.
            var part = 1 - Math.Abs(frame - Frames / 2) / (Frames / 2f);
            list.Content.AnchoredPosition = list.Content.AnchoredPosition with { Y = length * part };
        };
    }

    /// <summary>
    /// Moves up and down by 120 around the pressed place, once in about 31 frames (2π / 0.2).
    /// </summary>
    void DragFrom(Vector2 from)
    {
        InputQueue.Press(from);
        step = frame => InputQueue.Move(from + new Vector2(0, 120 * MathF.Sin(frame * .2f)));
    }
}
