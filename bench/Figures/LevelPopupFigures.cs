/*
 * Opens four popups again and again and prints the median time of the call that shows each one
 * together with the frame after it. Print sets the stage once and builds the parameters, which all
 * openings of a popup share. Open does the timing, and between openings it lets frames pass so
 * that the popup can settle and go away.
 */
using System.Diagnostics;

namespace Orbolo.Bench;

/// <summary>How long the most seen popups hold up the frame in which they open, once they have been open before.</summary>
static class LevelPopupFigures
{
    internal static void Print()
    {
        PopupStage.Begin(new(2027, 3, 10), clearedLevels: 45);

        var level = new Data.Level { levelNumber = 46 };
        RewardInfo[] nine = [.. Enumerable.Repeat(RewardInfo.Fire(2), 9)];
        Open("ReadyPopup", new ReadyPopup.Param(level, GameMode.Normal));
        Open("ClearPopup", new ClearPopupHandler.Param(level, new() { score = 24680, star = 3 }, 3, GameMode.Normal, 1, false, true));
        Open("ContinuePopup", new ContinuePopupHandler.Parameter(level, 1, 0, 0, "", GameMode.Normal, true, false));
        Open("RewardChestNewPopup",
            new RewardChestNewPopup.Param(nine,
                RewardChestNewPopup.TitleSpec.TextOnly(new("Congratulations!"), new("Claim your rewards!"))));
    }

    static void Open(string popup, object param)
    {
        // The odd number gives a true middle, index 10 after sorting. The first slow openings end
        // up behind it and don't move the figure.
        var times = new double[21];
        for (var i = 0; i < times.Length; i++)
        {
            var start = Stopwatch.GetTimestamp();
            Scene.ShowPopup(popup, param);
            GameLoop.Frame(GameLoop.FixedSeconds);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // Exactly one popup of this name must be open, or the time would belong to something
            // else.
            if (PopupUtility.GetPopupStack() is not [var opened] || opened.GetName() != popup)
                throw new InvalidOperationException($"{popup} isn't the one open popup after a frame.");
            // Untimed. Without the waits, the next opening would overlap with the animations of
            // this one.
            Pass(seconds: 4);
            Scene.CloseByNamePopup(popup);
            Pass(seconds: 1);
        }
        Array.Sort(times);
        Measure.Print($"{popup}, first frame", times[times.Length / 2], "ms");
    }

    static void Pass(int seconds)
    {
        // Counts 60 frames as a second, so 4 seconds are 240 frames, run without waiting.
        for (var frame = 0; frame < seconds * 60; frame++)
            GameLoop.Frame(GameLoop.FixedSeconds);
    }
}
