namespace ZelqModule.Core;

/// <summary>
/// The counted screen lock of the whole game: an indicator covers the screen, touches and the back key are ignored
/// until every holder has let go. As a token it holds the lock for one block: <c>using var _ = new ScreenMultiLock();</c>
/// </summary>
public sealed class ScreenMultiLock : ScreenLockToken<ScreenMultiLock>, IScreenLock
{
    static readonly IndicatorShelf indicators = new();
    static int lockCount;
    static string activeIndicatorName = "";

    public static bool IsLock => lockCount > 0;

    /// <summary>The message of the indicator on screen.</summary>
    public static string Text
    {
        get => indicators.Current.Live()?.InternalText ?? "";
        set => indicators.Current.Live()?.InternalText = value;
    }

    public ScreenMultiLock() => Lock();
    public ScreenMultiLock(string message) => Lock(message);
    public ScreenMultiLock(bool enableCurtain, string message = "Loading...", bool enableIndicator = false) =>
        Lock(enableCurtain, message, enableIndicator);
    public ScreenMultiLock(string indicatorName, string message) => LockWith(indicatorName, message);
    public ScreenMultiLock(string indicatorName, bool enableCurtain, string message, bool enableIndicator) =>
        LockWith(indicatorName, enableCurtain, message, enableIndicator);

    /// <summary>Only the first holder chooses the indicator; the settings are always those of the latest one.</summary>
    public static int LockWith(string indicatorName, bool enableCurtain, string message, bool enableIndicator)
    {
        var nameBefore = activeIndicatorName;
        if (!IsLock && !string.IsNullOrEmpty(indicatorName))
            activeIndicatorName = indicatorName;

        LockTrace.Log("@@ ScreenMultiLock Called! @@");
        if (!indicators.TrySelect(activeIndicatorName))
        {
            activeIndicatorName = nameBefore;
            return ZelqConstants.Fail;
        }

        lockCount++;
        indicators.Current!.ShowInternal(enableCurtain, message, enableIndicator);
        return ZelqConstants.Success;
    }

    public static int Unlock()
    {
        LockTrace.LogRelease("@@ ScreenMultiLock Unlock @@");
        if (lockCount == 0)
        {
            Debugger.Verbose("Cannot Unlock: check your Lock,Unlock pair");
            return ZelqConstants.Success;
        }

        if (--lockCount == 0)
        {
            indicators.Hide();
            activeIndicatorName = "";
        }
        return ZelqConstants.Success;
    }
}
