/*
 * Measures in milliseconds how long the store popup takes to open and to scroll. RunFrame keeps
 * the longest frame in one shared field, which Open and Measured set anew before they read it.
 */
namespace Orbolo.Bench;

/// <summary>Opening the store on a day with every kind of row, and dragging its list.</summary>
sealed class StoreFigures : Journey
{
    double longest;

    internal static void Print()
    {
        using var player = new StoreFigures();
        player.Measured();
    }

    void Measured()
    {
        EngineLog.Output = null;
        Begin(new() { Level = 95, Date = "2027-03-13 12:00" });
        // Not counted: the first opening also pays for compiling. Of the nine that follow, sorted,
        // index 4 is the median.
        Open();
        Measure.Print("store, longest frame of an opening", Enumerable.Range(0, 9).Select(_ => Open()).Order().ElementAt(4), "ms");

        var middle = Screen.Size / 2;
        longest = 0;
        for (var drag = 0; drag < 10; drag++)
        {
            Drag(middle, middle + new Vector2(0, drag < 5 ? middle.Y : -middle.Y) * .8f);
            Seconds(.5f);
        }
        Measure.Print("store, longest frame of scrolling", longest, "ms");
    }

    protected override void RunFrame()
    {
        var start = ThreadClock.Seconds;
        base.RunFrame();
        longest = Math.Max(longest, (ThreadClock.Seconds - start) * 1000);
    }

    double Open()
    {
        Dismiss();
        var start = ThreadClock.Seconds;
        Scene.ShowPopup(StorePopupHandler.PopupName, new StorePopupHandler.Param("bench", 0));
        Frame();
        // Replaces what earlier frames left, so that ShowPopup and its first frame count as one;
        // the second that follows can only raise it.
        longest = (ThreadClock.Seconds - start) * 1000;
        Seconds(1);
        return longest;
    }
}
