namespace ZelqModule.Core;

/// <summary>A lock whose state is shared by all its tokens.</summary>
public interface IScreenLock
{
    static abstract int LockWith(string indicatorName, bool enableCurtain, string message, bool enableIndicator);
    static abstract int Unlock();
}

/// <summary>
/// The short ways to take a screen lock. A token takes it when made and releases it when disposed; the same calls exist
/// as static ones for holders that release it elsewhere.
/// </summary>
public abstract class ScreenLockToken<TLock> : IDisposable where TLock : IScreenLock
{
    public void Dispose() => TLock.Unlock();

    public static int Lock() => Lock(false, "");
    public static int Lock(string message) => Lock(true, message, true);
    public static int Lock(bool enableCurtain, string message = "Loading...", bool enableIndicator = false) =>
        TLock.LockWith("", enableCurtain, message, enableIndicator);
    public static int LockWith(string indicatorName) => TLock.LockWith(indicatorName, false, "", false);
    public static int LockWith(string indicatorName, string message) => TLock.LockWith(indicatorName, true, message, true);
}
