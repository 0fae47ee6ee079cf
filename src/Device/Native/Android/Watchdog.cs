using System.Text;

namespace Orbolo.Device.Android;

/// <summary>
/// Notices from a thread of its own that no new frame came for a while, and leaves a note of it for the next run.
/// </summary>
public sealed class Watchdog
{
    const int LooksPerTimeout = 4;

    readonly string note = Storage.PathOf("last-hang.txt");
    readonly string lastHang;
    System.Threading.Timer? timer;
    double timeout;
    double lastProgress;
    int lastFrame;
    bool isNoted;

    public Watchdog()
    {
        lastHang = Storage.Read(note) is { } bytes ? Encoding.UTF8.GetString(bytes) : "";
        if (lastHang != "")
            System.IO.File.Delete(note);
    }

    public void setContext(Activity activity) { }

    public void startWatchdog(long milliseconds)
    {
        lastProgress = Time.Real;
        timer = new(_ => Look());
        setTimeout(milliseconds);
    }

    public void setTimeout(long milliseconds)
    {
        timeout = milliseconds / 1000.0;
        var pause = TimeSpan.FromMilliseconds(Math.Max(1, milliseconds / LooksPerTimeout));
        timer?.Change(pause, pause);
    }

    /// <summary>What the run before left; empty when it never hung.</summary>
    public string getStacktrace() => lastHang;

    void Look()
    {
        // The clock of a test stands still between frames, and moves by hours in one.
        if (Time.Clock is not SystemClock)
            return;
        if (Time.Frame != lastFrame || GameLoop.IsPaused)
        {
            lastFrame = Time.Frame;
            lastProgress = Time.Real;
            isNoted = false;
            return;
        }

        var waited = Time.Real - lastProgress;
        if (waited < timeout || isNoted)
            return;
        isNoted = true;
        Storage.Write(note, Encoding.UTF8.GetBytes($"{Time.UtcNow:u} frame {lastFrame}: no new frame for {waited:F1} s"));
    }
}
