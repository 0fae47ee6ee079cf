/*
 * Puts an unlock row and a start row for the carnival in place of one registry row. The season
 * status evaluates both, and both open the same start popup through ShowCarnivalStartAsync; the
 * unlock row first checks whether it is already done.
 */
namespace Orbolo;

// The popups of Dart Fair.
public partial class LevelSceneHandler
{
    /// <summary>On one entry only one of the two streak events starts.</summary>
    static LaneRule CarnivalMoonStartLane => (LaneRule)PopupKind.Start with { Group = CarnivalMoonStartGroup };

    /// <summary>The player has joined, or has found the start by himself.</summary>
    static bool IsPulseCarnivalMoonUnlockDone(bool hasJoined, bool hasSeenStart, bool wasShownByFlow) =>
        hasJoined || hasSeenStart && !wasShownByFlow;

    void AddCarnivalRows(List<PopupRegistration> registry)
    {
        var status = CarnivalMidwaySeasonStatus.Instance;
        ReplaceRowWith(registry, nameof(ShowCarnivalMidwayStartPopup),
            UnlockRow(CarnivalUnlockKey, CarnivalStartKey, context => status.EvaluateUnlock(context.DayKey), ShowCarnivalUnlockAsync),
            Row(CarnivalStartKey, CarnivalMoonStartLane, context => status.EvaluateStart(context.DayKey), ShowCarnivalStartAsync));
    }

    static void MarkCarnivalStartShown()
    {
        CarnivalMidwayManager.Instance.IsEnterPopup = true;
        CarnivalMidwayManager.Instance.OnBannerTapped();
    }

    [NonTryCatchable]
    static async Task<PopupResult> ShowCarnivalStartAsync(Action? onShown)
    {
        // Asked again here, because the season may have closed to new players since the row was
        // evaluated.
        if (!CarnivalMidwaySeasonStatus.Instance.CanJoinNow)
            return CarnivalNotShown;
        var result = await Scene.ShowWithOutcomeAsync(nameof(CarnivalMidwayStartPopup), null, Marking(MarkCarnivalStartShown, onShown));
        // The overlay is looked up after the wait, since it may have gone or changed while the
        // popup was open.
        CurrentOverlay.Live()?.RefreshCarnivalMidwayBanner();
        return result;
    }

    /// <summary>
    /// With a start that was seen but not joined, the answer depends on who showed it: if this flow
    /// did, the popup is tried again, otherwise the unlock is done without one.
    /// </summary>
    [NonTryCatchable]
    Task<PopupResult> ShowCarnivalUnlockAsync(Action? onShown)
    {
        var status = CarnivalMidwaySeasonStatus.Instance;
        return IsPulseCarnivalMoonUnlockDone(status.HasJoined, status.HasSeenStart, WasStartShownByFlow(CarnivalStartKey, ExposureDayKey))
            ? Task.FromResult(UnlockDoneWithoutShowing)
            : ShowCarnivalStartAsync(onShown);
    }
}
