/*
 * Hands what features ask for on to PopupUtility and ScreenMultiLock, mostly with a line in the
 * log. Show methods open a popup over the others, Queue methods let it wait its turn. The methods
 * here that return a ZelqResult answer Success as soon as the call comes back, whatever became of
 * the popup or the lock. Who needs to know how a popup ended awaits one of the Async methods
 * instead.
 */
namespace Orbolo;

/// <summary>Where every feature changes the page and opens and closes popups.</summary>
public static partial class Scene
{
    /// <summary>
    /// A null or empty message takes the lock without a message.
    /// </summary>
    public static ZelqResult Lock(string? message = null)
    {
        ZelqLogger.Log("Scene.Lock");
        if (string.IsNullOrEmpty(message))
            ScreenMultiLock.Lock();
        else
            ScreenMultiLock.Lock(message);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Takes no message, even when the lock was set with one.
    /// </summary>
    public static ZelqResult Unlock()
    {
        ZelqLogger.Log("Scene.Unlock");
        ScreenMultiLock.Unlock();
        return ZelqResult.Success;
    }

    public static bool IsLocked() => ScreenMultiLock.IsLock;

    public static bool HasReachedAdUnlockLevel => PlayerInfo.HasReachedUnlockAdLevel;

    // Popups, by the names of their templates

    /// <summary>Opens over everything that is open.</summary>
    public static ZelqResult ShowPopup(string name, object? param = null, Action<object?>? closeCallback = null)
    {
        ZelqLogger.Log($"Scene.ShowPopup({name}, {param})");
        PopupUtility.Show(name, param, closeCallback);
        return ZelqResult.Success;
    }

    /// <summary>Opens when no other popup is open.</summary>
    public static ZelqResult QueuePopup(string name, object? param = null, Action<object?>? closeCallback = null)
    {
        ZelqLogger.Log($"Scene.QueuePopup({name}, {param})");
        PopupUtility.Queue(name, param, closeCallback);
        return ZelqResult.Success;
    }

    /// <summary>Ends with what the popup was closed with; with null when it never came.</summary>
    [SkipExecTimeCheck]
    public static Task<object?> ShowAsync(string name, object? param = null, Action<object?>? closeCallback = null) =>
        PopupUtility.ShowAsync(name, param, closeCallback);

    /// <inheritdoc cref="ShowAsync"/>
    [SkipExecTimeCheck]
    public static Task<object?> QueueAsync(string name, object? param = null, Action<object?>? closeCallback = null) =>
        PopupUtility.QueueAsync(name, param, closeCallback);

    /// <summary>
    /// Ends with a PopupResult instead of the bare closing value. With ShowAsync a null can mean
    /// two things: the popup never came, or it was closed with null. There is no closeCallback
    /// here; onShown is handed on in its place.
    /// </summary>
    [SkipExecTimeCheck]
    public static Task<PopupResult> ShowWithOutcomeAsync(string name, object? param = null, Action? onShown = null) =>
        PopupUtility.ShowWithOutcomeAsync(name, param, onShown);

    /// <summary>
    /// The same answer as ShowWithOutcomeAsync, but the request waits in the queue, so the task can
    /// stay open for as long as other popups do.
    /// </summary>
    [SkipExecTimeCheck]
    public static Task<PopupResult> QueueWithOutcomeAsync(string name, object? param = null, Action? onShown = null) =>
        PopupUtility.QueueWithOutcomeAsync(name, param, onShown);

    /// <summary>Closes the popup in front, whatever its name is.</summary>
    public static ZelqResult ClosePopup(string? name = null, object? param = null)
    {
        // The name goes no further than this log line. With "A" open over "B", ClosePopup("B")
        // closes "A"; CloseByNamePopup is the one that passes the name on.
        ZelqLogger.Log($"Scene.ClosePopup({name}, {param})");
        PopupUtility.Close(param);
        return ZelqResult.Success;
    }

    public static ZelqResult CloseByNamePopup(string name, object? param = null)
    {
        ZelqLogger.Log($"Scene.CloseByNamePopup({name}, {param})");
        PopupUtility.CloseByName(name, param);
        return ZelqResult.Success;
    }

    /// <summary>Closes the popup in front.</summary>
    public static void CloseImmediate(object? param = null)
    {
        ZelqLogger.Log($"Scene.CloseImmediate({param})");
        PopupUtility.Close(param);
    }

    public static void ClearPopupQueue() => PopupUtility.ClearQueue();
    public static void HoldForcedPopups() => PopupUtility.HoldForcedRequests();
    public static void ReleaseForcedPopups() => PopupUtility.ReleaseForcedRequests();
    /// <summary>
    /// Keep the answer and dispose it on every way out, also after an exception: the count behind
    /// it falls only in Dispose, and until then other popups are held back.
    /// </summary>
    public static IDisposable BeginCollectionTutorial() => PopupUtility.BeginCollectionTutorial();
    /// <summary>
    /// Keep the number: EndUserPopupOpen asks for it.
    /// </summary>
    public static int BeginUserPopupOpen() => PopupUtility.BeginUserPopupOpen();
    public static void EndUserPopupOpen(int handle) => PopupUtility.EndUserPopupOpen(handle);
    public static void ResetPopupGateSignals() => PopupUtility.ResetPopupGateSignals();

    /// <summary>
    /// Null when no popup is open.
    /// </summary>
    public static BasePopupHandler? CurrentPopup => PopupUtility.CurrentPopup;
    /// <summary>
    /// Also true when the tutorial popup lies beneath another one, since the whole stack is
    /// searched.
    /// </summary>
    public static bool IsCollectionTutorialActive => PopupUtility.IsCollectionTutorialActive;
    public static Transform FloatingBannerParent => PopupUtility.FloatingBannerParent;

    public static int PendingPopupEntranceDelayMs
    {
        get => PopupUtility.PendingPreEntranceDelayMs;
        set => PopupUtility.PendingPreEntranceDelayMs = value;
    }

    /// <summary>A popup is open, about to open, or still leaving.</summary>
    public static bool IsPopupBusy => PopupUtility.GetPopupStackCount() > 0 || PopupUtility.HasPendingUserPopup
        || PopupUtility.IsClosingPopup;
}
