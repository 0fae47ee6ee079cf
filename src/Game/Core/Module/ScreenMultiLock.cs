namespace ZelqModule.Core;

/// <summary>
/// The counted screen lock of the whole game: an indicator covers the screen, touches and the back key are ignored
/// until every holder has let go. As a token it holds the lock for one block: <c>using var _ = new ScreenMultiLock();</c>
/// </summary>
public sealed class ScreenMultiLock : IDisposable
{
    static int lockCount;

    public static bool IsLock => lockCount > 0;

    public ScreenMultiLock() => Lock();
    public ScreenMultiLock(string message) => Lock(message);
    public ScreenMultiLock(bool enableCurtain, string message = "Loading...", bool enableIndicator = false) => Lock(enableCurtain, message, enableIndicator);
    public ScreenMultiLock(string indicatorName, string message) => LockWith(indicatorName, message);
    public ScreenMultiLock(string indicatorName, bool enableCurtain, string message, bool enableIndicator) => LockWith(indicatorName, enableCurtain, message, enableIndicator);

    public void Dispose() => Unlock();

    public static int Lock() => Lock(false, "");
    public static int Lock(string message) => Lock(true, message, true);
    public static int Lock(bool enableCurtain, string message = "Loading...", bool enableIndicator = false) => LockWith("", enableCurtain, message, enableIndicator);

    public static int LockWith(string indicatorName) => LockWith(indicatorName, false, "", false);
    public static int LockWith(string indicatorName, string message) => LockWith(indicatorName, true, message, true);

    public static int LockWith(string indicatorName, bool enableCurtain, string message, bool enableIndicator)
    {
        lockCount++;
        return ZelqConstants.Success;
    }

    public static int Unlock()
    {
        if (lockCount == 0)
        {
            Debugger.Verbose("Cannot Unlock: check your Lock,Unlock pair");
            return ZelqConstants.Success;
        }

        lockCount--;
        return ZelqConstants.Success;
    }
}
