/*
 * Times a popup of thirteen rows from the request until it stands, at rest, and for the memory it
 * leaves. Print registers Build as the template "Sixty" and then takes Open and Close in turns;
 * Open leaves the popup standing, so a Close has to follow before the next one. Both move the game
 * on through Frame, which also fills the shared batch with the draw list, so the cost of preparing
 * the drawing is counted.
 */
using System.Diagnostics;

namespace Orbolo.Bench;

/// <summary>A popup of sixty elements: how long it holds up the frame in which it opens, and what it costs while it stands.</summary>
static class PopupFigures
{
    const int Rows = 13, Openings = 1000;

    static readonly Batch batch = new();
    static double slowestFrame;

    internal static void Print()
    {
        DrawingFigures.Start();
        StaticState.StartOver();
        new ZelqPlatform.Store.TillowInstance().OpenWallet();
        StartupHooks.Run(StartupPhase.SubsystemRegistration);
        ZelqModule.QNSound.QNSoundHelper.EnableSFX = false;
        new GameObject("Camera").Add<Camera>();
        Templates.Register("Sixty", Build);

        // By then the player has seen pages, with their pictures and fonts, and a popup.
        CommonOneButtonPopup.Show("OK", "Yes");
        for (var i = 0; i < 60; i++)
            Frame();
        Close();
        Measure.Print("popup of 60 elements, first opening after another popup", Open() / 1000, "ms");
        Close();
        // Sixty openings that aren't counted, so that compiled code and caches settle before the
        // measured ones.
        for (var i = 0; i < 60; i++)
        {
            Open();
            Close();
        }
        var times = new double[51];
        for (var i = 0; i < times.Length; i++)
        {
            times[i] = Open();
            Close();
        }
        Array.Sort(times);
        // Of 51 sorted times, index 25 is the median. Open answers in microseconds, hence the
        // division.
        Measure.Print("popup of 60 elements, opening", times[times.Length / 2] / 1000, "ms");

        Open();
        Measure.Time("frame with that popup at rest", Frame, repeats: 20);
        Close();

        // A full collection before and after leaves only what is still reachable. The figure is
        // for all the openings together, not for one.
        var before = GC.GetTotalMemory(forceFullCollection: true);
        for (var i = 0; i < Openings; i++)
        {
            Open();
            Close();
        }
        Measure.Print($"memory that {Openings} openings leave behind",
            (GC.GetTotalMemory(forceFullCollection: true) - before) / 1024.0, "KB");
    }

    /// <summary>The slowest frame from the request until the popup stands.</summary>
    static double Open()
    {
        slowestFrame = 0;
        // The clock starts before the request, so ShowPopup and the first frame count as one.
        // Thirty more frames follow, each timed alone, and the longest of the 31 wins.
        var start = Stopwatch.GetTimestamp();
        Scene.ShowPopup("Sixty");
        Frame();
        slowestFrame = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        for (var i = 0; i < 30; i++)
        {
            start = Stopwatch.GetTimestamp();
            Frame();
            slowestFrame = Math.Max(slowestFrame, Stopwatch.GetElapsedTime(start).TotalMicroseconds);
        }
        return slowestFrame;
    }

    static void Close()
    {
        Scene.CloseImmediate();
        // Lets the closing run its course here, outside the timed part of the next opening.
        for (var i = 0; i < 15; i++)
            Frame();
    }

    static void Frame()
    {
        GameLoop.Frame(GameLoop.FixedSeconds);
        batch.Begin();
        DrawList.Fill(batch);
        batch.End();
    }

    static GameObject Build() => PopupFrame.Build<BasePopupHandler>("Yes", new(600, 1000), (_, body) =>
    {
        var list = body.Column(4, 520, 800);
        for (var i = 0; i < Rows; i++)
        {
            var row = list.Card(520, 56);
            row.Icon("icon_gift", 48).At(-220, 0);
            row.Label("Yes", TextLook.Body, 240);
            row.Button("OK", width: 110, height: 56).At(200, 0);
        }
    });
}
