using System.Runtime.CompilerServices;

namespace Orbolo;

// An opener looks whether its popup is due, opens it, waits for it, and writes what keeps it from coming back.
//
// A step takes `onShown` and answers how its popup ended. It writes its marks when the popup has shown or closed, so that
// one that never came stays due. Aborted leaves its row due, Closed completes it, and Failed puts a reward first in line.
//
// An older popup method takes `isFirst`, writes its marks beforehand, and answers whether the player pressed Play.
public partial class LevelSceneHandler
{
    static readonly PopupResult
        ExposureNotShown = new(PopupOutcome.Aborted, null),
        UnlockDoneWithoutShowing = new(PopupOutcome.Closed, null),
        ExposureFailed = new(PopupOutcome.Failed, null);

    // The same three, by the names of the features that answer with them.
    internal static readonly PopupResult
        ProductNotShown = ExposureNotShown,
        PulseNotShown = ExposureNotShown,
        PulseGrantFailed = ExposureFailed,
        BlastMineNotShown = ExposureNotShown,
        CarnivalNotShown = ExposureNotShown,
        CollectEventNotShown = ExposureNotShown,
        CollectionNotShown = ExposureNotShown,
        CollectionDone = UnlockDoneWithoutShowing,
        CollectionFailed = ExposureFailed,
        DigMartNotShown = ExposureNotShown,
        MergeLuckyDrawNotShown = ExposureNotShown,
        RaceNotShown = ExposureNotShown,
        RaceClosed = UnlockDoneWithoutShowing,
        RaceFailed = ExposureFailed,
        SeasonDashNotShown = ExposureNotShown,
        SeasonDashFailed = ExposureFailed,
        RushNotShown = ExposureNotShown,
        ShowdownMoonlitNotShown = ExposureNotShown,
        TeamNotShown = ExposureNotShown,
        MoonNotShown = ExposureNotShown,
        MoonGrantFailed = ExposureFailed,
        WipeUpNotShown = ExposureNotShown,
        WipeUpUnfinished = ExposureFailed;

    /// <summary>The banners, while the lobby is the current page.</summary>
    static LevelSceneOverlayHandler? CurrentOverlay => (Scene.CurrentScene() as LevelSceneHandler).Live()?.overlayHandler;

    /// <summary>After a wait for the server: the player is still here, and hasn't gone on to a level.</summary>
    internal bool MayStillOpen => this != null && !Scene.IsInPlayScene && !Scene.IsChanging && CanOpenAfterServerWait();

    /// <summary>The whole of most steps.</summary>
    [NonTryCatchable]
    internal static Task<PopupResult> QueueIf(bool isDue, string popup, object? param, Action? onShown) =>
        isDue ? Scene.QueueWithOutcomeAsync(popup, param, onShown) : Task.FromResult(ExposureNotShown);

    /// <summary>Writes a mark at the moment the popup appears, before the plan hears of it.</summary>
    internal static Action Marking(Action mark, Action? onShown) => mark + onShown;

    /// <summary>The popup was closed with a true, and nothing else.</summary>
    internal static bool IsPlay(PopupResult result) => result.CloseParam is true;

    /// <summary>A reward that is still owed after its popup has closed comes first on the next entry.</summary>
    internal static PopupResult FailedIfOwed(PopupResult result, bool isOwed) =>
        result.IsClosed && isOwed ? new(PopupOutcome.Failed, result.CloseParam) : result;

    /// <summary>Waits for the server, behind a lock where the player couldn't skip the popup anyway.</summary>
    [NonTryCatchable]
    internal async Task<T> AskServer<T>(Func<Task<T>> ask)
    {
        using var _ = ShouldLockWhileServerWait ? new ScreenMultiLock(enableCurtain: false, "", enableIndicator: true) : null;
        return await ask();
    }

    /// <summary>The first line of most older popup methods.</summary>
    static void LogOpener([CallerMemberName] string name = "") => ZelqLogger.Log("LevelSceneHandler." + name);

    /// <summary>The whole of most older popup methods, whose popups never lead to a level.</summary>
    [NonTryCatchable]
    static async Task<bool> QueueLegacyIf(
        bool isDue, string popup, object? param = null, Action? mark = null, Action<object?>? onClosed = null)
    {
        if (!isDue)
            return false;
        mark?.Invoke();
        await Scene.QueueAsync(popup, param, onClosed);
        return false;
    }
}
