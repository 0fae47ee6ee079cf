/*
 * Registers the Cloud Climb rows and runs their popups. Unlock and start lead to the same start
 * popup through ShowMoonStartAsync, while unclaimed rewards open the main popup. Results tell the
 * registry whether a popup was closed, skipped or failed to grant.
 */
namespace Orbolo;

// The popups of Cloud Climb.
public partial class LevelSceneHandler
{
    void AddMoonRows(List<PopupRegistration> registry)
    {
        var status = ToTheMoonSeasonStatus.Instance;
        RemoveRows(registry, nameof(ShowToTheMoonUpdatePopup));
        InsertAfter(registry, PulseResultRewardKey,
            Row(MoonUnclaimedKey, PopupKind.Reward, _ => ResultSplit.Evaluate(status, true, null), ShowMoonUnclaimedAsync));
        // The older start method has two rows, told apart by their suffix; each gets its own
        // replacement.
        ReplaceRowWith(registry, nameof(ShowToTheMoonStartPopup) + "@first",
            UnlockRow(MoonUnlockKey, MoonStartKey, context => status.EvaluateUnlock(context.DayKey), ShowMoonUnlockAsync, IsMoonPlay));
        ReplaceRowWith(registry, nameof(ShowToTheMoonStartPopup) + "@queue",
            Row(MoonStartKey, CarnivalMoonStartLane, context => status.EvaluateStart(context.DayKey), ShowMoonStartAsync, IsMoonPlay));
    }

    static bool IsMoonPlay(PopupResult result) => result.CloseParam is ToTheMoonStartPopup.ReturnParam { didPressPlay: true };

    /// <summary>After a start the level's popup doesn't open by itself.</summary>
    static void NoteMoonStart(object? answer)
    {
        // This only switches the flag off; other answers leave it as it is.
        if (answer is ToTheMoonStartPopup.ReturnParam { didPressStart: true })
            ForcePopupManager.IsReadyPopupEnabled = false;
    }

    [NonTryCatchable]
    static async Task<PopupResult> ShowMoonUnclaimedAsync(Action? onShown)
    {
        var result = await QueueIf(ToTheMoonManager.Instance.HasUnclaimedReward, nameof(ToTheMoonPopup), null, onShown);
        // A reward still unclaimed after closing turns the result into a failed grant.
        return result.IsClosed && ToTheMoonManager.Instance.HasUnclaimedReward ? MoonGrantFailed : result;
    }

    [NonTryCatchable]
    static async Task<PopupResult> ShowMoonStartAsync(Action? onShown)
    {
        // Tested at opening time, since joining may have ended after the row was evaluated.
        if (!ToTheMoonSeasonStatus.Instance.CanJoinNow)
            return MoonNotShown;
        var moon = ToTheMoonManager.Instance;
        // The chained assignment sets both flags to true, but only when the marking callback runs.
        var result = await Scene.ShowWithOutcomeAsync(
            nameof(ToTheMoonStartPopup), true, Marking(() => moon.IsEnterPopup = moon.ShowFirstToTheMoon = true, onShown));
        NoteMoonStart(result.CloseParam);
        return result;
    }

    [NonTryCatchable]
    Task<PopupResult> ShowMoonUnlockAsync(Action? onShown)
    {
        var status = ToTheMoonSeasonStatus.Instance;
        // A player who has joined or seen the start may be done without a popup; the day key tells
        // whether this flow showed it today.
        return IsPulseCarnivalMoonUnlockDone(status.HasJoined, status.HasSeenStart, WasStartShownByFlow(MoonStartKey, ExposureDayKey))
            ? Task.FromResult(UnlockDoneWithoutShowing)
            : ShowMoonStartAsync(onShown);
    }
}
