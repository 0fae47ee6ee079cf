/*
 * Holds one shared flag and leaves the display to IndicatorWithMessage. The constructors and the
 * inherited shortcuts end in the LockWith below, which sets IsLock only after the indicator could
 * be shown. Unlock, which Dispose calls too, hides the indicator and resets the shared state, so
 * disposing one token ends the lock for all.
 */
namespace ZelqModule.Core;

/// <summary>The single screen lock: one release ends it, however often it was taken. It shows an indicator of its own.</summary>
public sealed class ScreenLock : ScreenLockToken<ScreenLock>, IScreenLock
{
    static string activeIndicatorName = "";

    public static bool IsLock { get; private set; }

    /// <summary>The message of the indicator on screen.</summary>
    public static string Text
    {
        get => IndicatorWithMessage.Text;
        set => IndicatorWithMessage.Text = value;
    }

    public ScreenLock() => Lock();
    public ScreenLock(string message) => Lock(message);
    public ScreenLock(bool enableCurtain, string message = "Loading...", bool enableIndicator = false) =>
        Lock(enableCurtain, message, enableIndicator);
    public ScreenLock(string indicatorName, string message) => LockWith(indicatorName, message);
    public ScreenLock(string indicatorName, bool enableCurtain, string message, bool enableIndicator) =>
        LockWith(indicatorName, enableCurtain, message, enableIndicator);

    public static int LockWith(string indicatorName, bool enableCurtain, string message, bool enableIndicator)
    {
        var nameBefore = activeIndicatorName;
        // A lock that is already held keeps its indicator: taken with "A" and then with "B", it
        // shows the second message on "A".
        if (!IsLock && !string.IsNullOrEmpty(indicatorName))
            activeIndicatorName = indicatorName;

        LockTrace.Log("@@ ScreenLock Called! @@");
        if (IndicatorWithMessage.Show(activeIndicatorName, enableCurtain, message, enableIndicator) == ZelqConstants.Fail)
        {
            // Otherwise the next lock without a name would ask for the one that just failed.
            activeIndicatorName = nameBefore;
            return ZelqConstants.Fail;
        }

        IsLock = true;
        return ZelqConstants.Success;
    }

    public static int Unlock()
    {
        LockTrace.LogRelease("@@ ScreenLock Unlock @@");
        IndicatorWithMessage.HideCurrent();
        // A lock without a name doesn't overwrite this field, so it has to be emptied here to get
        // the default indicator again.
        activeIndicatorName = "";
        IsLock = false;
        return ZelqConstants.Success;
    }
}
