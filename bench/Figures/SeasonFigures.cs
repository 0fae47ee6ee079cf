/*
 * Measures the popups of the season features, the garbage of scrolling the season pass and the
 * objects that cleared levels leave behind. Print sets the stage at level 113, and Join then
 * starts each feature, which has to come before the popups that show them. Open times one popup,
 * while ScrollPass and Collect count bytes and objects. All of them move the game on through
 * Frames, and each closes its popups or waits for them to go, because the next one expects none.
 */
using System.Diagnostics;
using Orbolo.CollectEvent;
using Orbolo.LuckyBox;

namespace Orbolo.Bench;

/// <summary>What the season pass, the quests, the dash, the collect event and the lucky box cost.</summary>
static class SeasonFigures
{
    const int Level = 113;

    internal static void Print()
    {
        PopupStage.Begin(new(2027, 12, 14), Level);
        Join();

        Open(nameof(SeasonPassPopup), new SeasonPassPopup.Param());
        Open(nameof(DailyQuestMainPopup));
        Open(SeasonalDashProgressPopupHandler.TemplateName);
        Open(nameof(CollectEventPopup));
        Open(nameof(LuckyBoxPopup), new LuckyBoxPopup.Param(How.ICON_TOUCH, false));
        ScrollPass();
        Collect();
    }

    static void Join()
    {
        SeasonPassManager.Instance.Initialize();
        SeasonPassManager.Instance.CheckTimer();
        SeasonPassManager.Instance.UserData.lastCheckedProgress = 0;
        DailyQuestManager.Init();
        DailyQuestManager.MarkTutorialSeen(DailyQuestManager.GetActiveSeasonType());
        SeasonHelper.InitOrRefresh();
        SeasonalDash.CheckSeasonalDash();
        CollectEventManager.Instance.Initialize();
        CollectEventManager.Instance.AutoJoin(isJustUnlocked: true);
    }

    static void Open(string popup, object? param = null)
    {
        // Eleven openings, each reduced to its longest frame. The median of those is printed, so a
        // slow first opening doesn't decide the figure.
        var longest = new double[11];
        for (var i = 0; i < longest.Length; i++)
        {
            var start = Stopwatch.GetTimestamp();
            Scene.ShowPopup(popup, param);
            // The first frame's time includes ShowPopup, since the clock started before it. The
            // loop's last part starts the clock anew for each later frame.
            for (var frame = 0; frame < 240; frame++, start = Stopwatch.GetTimestamp())
            {
                Frames(1);
                longest[i] = Math.Max(longest[i], Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            // Exactly one popup may stand, and it must be the one asked for. Otherwise the time
            // would belong to something else, so it stops here and prints nothing.
            if (PopupUtility.GetPopupStack() is not [var opened] || opened.GetName() != popup)
                throw new InvalidOperationException($"{popup} isn't the one open popup.");
            Scene.CloseByNamePopup(popup);
            Frames(60);
        }
        Measure.Print($"{popup}, longest frame of an opening", longest.Order().ElementAt(longest.Length / 2), "ms");
    }

    static void ScrollPass()
    {
        Scene.ShowPopup(nameof(SeasonPassPopup), new SeasonPassPopup.Param());
        Frames(120);
        var list = ((SeasonPassPopup)Scene.CurrentPopup!).tableView;
        // Two rounds that aren't counted make what is made only once. The third shows what
        // scrolling costs every time.
        ThereAndBack();
        ThereAndBack();
        var before = GC.GetAllocatedBytesForCurrentThread();
        ThereAndBack();
        Measure.Print("season pass, scrolled to its end and back", GC.GetAllocatedBytesForCurrentThread() - before, "B");
        Scene.CloseByNamePopup(nameof(SeasonPassPopup));
        Frames(60);

        void ThereAndBack()
        {
            var length = list.Content!.Size.Y - list.Window.Size.Y;
            // From the start of the list to its end and back in 201 frames: the factor is 0 at
            // -100, 0.5 at -50, 1 at 0 and 0 again at 100. The length is the content's height less
            // the window's, which is as far as it can scroll.
            for (var frame = -100; frame <= 100; frame++)
            {
                list.Content.AnchoredPosition = new(0, length * (1 - Math.Abs(frame) / 100f));
                Frames(1);
            }
        }
    }

    /// <summary>Each level's tokens over the board, and its gain in the banner.</summary>
    static void Collect()
    {
        var manager = CollectEventManager.Instance;
        var board = new GameObject("Board").transform;
        // Twenty levels fill the pools first, since the count takes in inactive objects too. What
        // 200 more add is then real growth.
        Levels(20);
        var before = CountObjects();
        Levels(200);
        Measure.Print("collect event, objects left by 200 levels", CountObjects() - before, "objects");

        void Levels(int count)
        {
            for (var level = 0; level < count; level++)
            {
                // Going back to zero points keeps the steps from running on over the 220 levels.
                if (manager.CurrentStep > 10)
                    manager.CollectPoint = 0;
                manager.CollectCountInGame = 15;
                // Isn't awaited: the frames below carry it on beside the popup.
                PoolWrapper.GetItem<CollectEventObject>(nameof(CollectEventObject), board).Data.Play(15).Forget();
                manager.OnClearStage();
                Scene.ShowPopup(nameof(CollectEventGainPopup), new CollectEventGainPopup.Param { updateGaugeInternally = true });
                // Nothing here closes the popup; it has to go by itself within 20 rounds of 60
                // frames. If one still stands after 180 more, this throws, because its objects
                // would be counted as left behind.
                for (var second = 0; second < 20 && PopupUtility.GetPopupStack().Any(); second++)
                    Frames(60);
                Frames(180);
                if (PopupUtility.GetPopupStack().Any())
                    throw new InvalidOperationException($"{Scene.CurrentPopup!.GetName()} is still shown.");
            }
        }

        static int CountObjects() => SceneTree.AllRoots().Sum(static root => root.AllInChildren<Transform>(includeInactive: true).Count);
    }

    static void Frames(int count)
    {
        for (var frame = 0; frame < count; frame++)
            GameLoop.Frame(GameLoop.FixedSeconds);
    }
}
