namespace Orbolo;

// The popups of Cloud Climb.
public partial class LevelSceneHandler
{
    [SkipExecTimeCheck]
    public async Task<bool> ShowToTheMoonStartPopup(bool isFirst)
    {
        LogOpener();
        var moon = ToTheMoonManager.Instance;
        var level = PlayerInfo.HighestClearedLevelNumber;
        if (level < moon.UnlockLevel || ToTheMoonManager.isRunningFail)
            return false;

        var isItsEntry = moon.TodayToTheMoonTryCount == 0
            ? ForcePopupManager.LevelSceneEnterCountToday == 3
            : ForcePopupManager.HasReachedEnterCountLimitToday;
        var needToForceOpen = isItsEntry && moon.CanShowEnterPopup;
        if (isFirst)
        {
            if (moon.ShowFirstToTheMoon || level != moon.UnlockLevel)
                return false;
            moon.ShowFirstToTheMoon = true;
            Preferences.Save();
        }
        if (moon.IsEnterPopup && !needToForceOpen)
            return false;

        moon.IsEnterPopup = true;
        await moon.ShowToTheMoonUnClaimedReward();
        var answer = await moon.ShowToTheMoonStartPopupAsync(needToForceOpen);
        NoteMoonStart(answer);
        return answer is ToTheMoonStartPopup.ReturnParam { didPressPlay: true };
    }

    /// <summary>Opens nothing: it only closes the run of an old installation.</summary>
    [FailureText("[LevelSceneHandler] ShowToTheMoonUpdatePopup failed: {0}")]
    public Task<bool> ShowToTheMoonUpdatePopup(bool isFirst)
    {
        ToTheMoonManager.Instance.MigrateUpdateUserOnEntry();
        return Task.FromResult(false);
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowToTheMoonPrevSeasonResultPopup(bool isFirst)
    {
        LogOpener();
        await ToTheMoonManager.Instance.ShowPrevSeasonResultPopup();
        return false;
    }

    void AddMoonRows(List<PopupRegistration> registry)
    {
        var status = ToTheMoonSeasonStatus.Instance;
        RemoveRows(registry, nameof(ShowToTheMoonUpdatePopup));
        InsertAfter(registry, PulseResultRewardKey,
            Row(MoonUnclaimedKey, PopupKind.Reward, _ => ResultSplit.Evaluate(status, true, null), ShowMoonUnclaimedAsync));
        ReplaceRowWith(registry, nameof(ShowToTheMoonStartPopup) + "@first",
            UnlockRow(MoonUnlockKey, MoonStartKey, context => status.EvaluateUnlock(context.DayKey), ShowMoonUnlockAsync, IsMoonPlay));
        ReplaceRowWith(registry, nameof(ShowToTheMoonStartPopup) + "@queue",
            Row(MoonStartKey, CarnivalMoonStartLane, context => status.EvaluateStart(context.DayKey), ShowMoonStartAsync, IsMoonPlay));
    }

    static bool IsMoonPlay(PopupResult result) => result.CloseParam is ToTheMoonStartPopup.ReturnParam { didPressPlay: true };

    /// <summary>After a start the level's popup doesn't open by itself.</summary>
    static void NoteMoonStart(object? answer)
    {
        if (answer is ToTheMoonStartPopup.ReturnParam { didPressStart: true })
            ForcePopupManager.IsReadyPopupEnabled = false;
    }

    [NonTryCatchable]
    static async Task<PopupResult> ShowMoonUnclaimedAsync(Action? onShown)
    {
        var result = await QueueIf(ToTheMoonManager.Instance.HasUnclaimedReward, nameof(ToTheMoonPopup), null, onShown);
        return result.IsClosed && ToTheMoonManager.Instance.HasUnclaimedReward ? MoonGrantFailed : result;
    }

    [NonTryCatchable]
    static async Task<PopupResult> ShowMoonStartAsync(Action? onShown)
    {
        if (!ToTheMoonSeasonStatus.Instance.CanJoinNow)
            return MoonNotShown;
        var moon = ToTheMoonManager.Instance;
        var result = await Scene.ShowWithOutcomeAsync(
            nameof(ToTheMoonStartPopup), true, Marking(() => moon.IsEnterPopup = moon.ShowFirstToTheMoon = true, onShown));
        NoteMoonStart(result.CloseParam);
        return result;
    }

    [NonTryCatchable]
    Task<PopupResult> ShowMoonUnlockAsync(Action? onShown)
    {
        var status = ToTheMoonSeasonStatus.Instance;
        return IsPulseCarnivalMoonUnlockDone(status.HasJoined, status.HasSeenStart, WasStartShownByFlow(MoonStartKey, ExposureDayKey))
            ? Task.FromResult(UnlockDoneWithoutShowing)
            : ShowMoonStartAsync(onShown);
    }
}
