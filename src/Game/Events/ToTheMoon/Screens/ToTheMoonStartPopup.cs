/*
 * Lets the player start a run, or shows a retry countdown while a loss is being waited out. Build
 * wires the buttons, and OnWillEnter resets the state of one opening and has RefreshPopup choose
 * between the two looks. The start button leads through StartRunAsync, which resets the saved run,
 * shows the looking-for-players popup and closes this one with returnParam. The countdown loop
 * lives on cts, which is renewed on entering and released in OnDestroy.
 */
namespace Orbolo;

/// <summary>
/// Invites to a run and begins it; after a loss it counts down to the next. Its parameter is true when it opened by itself.
/// </summary>
public class ToTheMoonStartPopup : BasePopupHandler
{
    /// <summary>What it closes with after a start.</summary>
    public class ReturnParam
    {
        /// <summary>
        /// didPressStart also guards against a second press while the start is under way.
        /// didPressPlay is true when the popup shown after the start answered true.
        /// </summary>
        public bool didPressStart, didPressPlay;
    }

    [Bound] internal CustomButton btnStart = null!;
    [Bound] internal GameObject btnOk = null!;
    [Bound] internal Label desc = null!;
    [Bound] internal TimerHolder timer = null!;
    [Bound] internal LockedStart lockedStateRoot = null!;

    ReturnParam returnParam = new();
    CancellationTokenSource? cts;
    bool isFromAuto;

    static ToTheMoonManager Manager => ToTheMoonManager.Instance;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        var isLocked = lockedStateRoot.ShowFor(Manager);
        returnParam = new();
        isFromAuto = param is true;
        // A fresh token for this opening, which must exist before RefreshPopup hands it to the
        // countdown.
        CtsHelper.ReAllocate(ref cts);
        RefreshPopup(cts!.Token);
        // A locked showing leaves here, so it neither counts as today's showing nor marks the
        // season badge as viewed.
        if (isLocked)
            return ZelqResult.Success;

        Manager.DidShowToTheMoonStartPopupToday = true;
        if (!ToTheMoonManager.isRunningFail && Manager.NeedToShowSeasonOpenBadge())
        {
            Manager.SetSeasonOpenBadgeAsViewed();
            BadgeWrapper.TryRemoveAndUpdate(ToTheMoonManager.BadgePath);
        }
        return ZelqResult.Success;
    }

    public override void OnClickEscape()
    {
        OnClickCloseButton();
        base.OnClickEscape();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        CtsHelper.TryRelease(ref cts);
    }

    [Template(nameof(ToTheMoonStartPopup))]
    static GameObject Build() => EventFrame.Start<ToTheMoonStartPopup>(
        ToTheMoonLook.Look, "Win 20 levels in a row and share the coins in the clouds!",
        (popup, start) =>
        {
            popup.desc = start.Message;
            popup.timer = start.Timer().EndsInvitation();
            popup.btnStart = start.Button.OnClick(popup.OnClickStartButton);
            // Built hidden. Its being active later marks the countdown look, which
            // OnClickCloseButton tests.
            popup.btnOk = start.Button.transform.Parent!.Button("OK", Tone.Green, 380, 104).OnClick(popup.OnClickClose).Off().gameObject;
            popup.lockedStateRoot = LockedStart.Build(start);
            start.Info().OnClick(popup.OnClickTutorialPopup);
            // Two handlers on one button: the first logs the close, the second closes.
            start.TakeClose().OnClick(popup.OnClickCloseButton).OnClick(popup.OnClickClose);
        }, button: "Start");

    static string FailText()
    {
        if (!LocalTimerManager.TryGetTimer(TimerKeys.ToTheMoonFail, out var wait) || !ToTheMoonManager.IsInEventPeriod())
            return LocalizationHelper.GetString("You failed the event.\nIt will start again soon!")!;
        // A timer that has run out can leave a negative span, which would print minus signs, so it
        // is held at 00:00. With 4 minutes and 5 seconds left the text reads 04:05.
        var left = wait.Span > TimeSpan.Zero ? wait.Span : TimeSpan.Zero;
        var time =
            $"<color=white><material=\"MikadoBold_Normal_Blue_Outline_Shadow_Thin\">{left.Minutes:00}:{left.Seconds:00}</material></color>";
        return LocalizedStringFormatter.Format("You failed the event.\nYou can retry in {0}", time);
    }

    void RefreshPopup(CancellationToken token)
    {
        if (!ToTheMoonManager.isRunningFail)
        {
            timer.SetTimer(ToTheMoonManager.isRunning ? TimerKeys.ToTheMoon : TimerKeys.ToTheMoonDaily);
            return;
        }
        timer.gameObject.SetActive(false);
        btnStart.gameObject.SetActive(false);
        btnOk.SetActive(true);
        LoopTextChangeAsync(token).Forget();
    }

    [NonTryCatchable]
    async Task LoopTextChangeAsync(CancellationToken token)
    {
        // The text is set before the first wait, so the invitation text doesn't linger for a
        // second. Cancelling the token ends the loop.
        while (!token.IsCancellationRequested)
        {
            RtlTextHelper.SetText(desc, FailText());
            await Wait.Seconds(1, token);
        }
    }

    void OnClickTutorialPopup() => Scene.ShowPopup(ToTheMoonInfoPopup.TemplateName);

    void OnClickStartButton()
    {
        // Checked at the press, because the period may have ended while the popup stood open. Then
        // it logs a close, closes and shows the notice instead of starting.
        if (!ToTheMoonManager.IsInEventPeriod())
        {
            OnClickCloseButton();
            OnClickClose();
            EndedNotice.Show(ToTheMoonLook.Look);
        }
        else if (!returnParam.didPressStart)
            StartRunAsync().Forget();
    }

    [SkipExecTimeCheck]
    async Task StartRunAsync()
    {
        // Set before the first await, so that another press finds it true and starts nothing.
        returnParam.didPressStart = true;
        using (Preferences.Together())
        {
            Manager.CheckTimer();
            Manager.UserData.isFailEvent = false;
            Manager.ResetEvent(dataSync: true);
        }

        await StepAsideAsync();
        returnParam.didPressPlay = await Scene.ShowAsync(nameof(ToTheMoonLookingPlayerPopup)) is true;
        LogEvent(isStart: true);
        // Raised after LogEvent, so the logged count leaves out the run that is just starting.
        Manager.TodayToTheMoonTryCount++;
        Scene.CloseByNamePopup(nameof(ToTheMoonStartPopup), returnParam);
    }

    void OnClickCloseButton()
    {
        // Closing the countdown is not logged as a declined start.
        if (!btnOk.ActiveSelf)
            LogEvent(isStart: false);
    }

    void LogEvent(bool isStart)
    {
        LogHelper.AnalyticsLog(
            "event_tothemoon_start", isStart ? "start" : "close", isFromAuto ? "auto" : "manual", Manager.TodayToTheMoonTryCount);
        // Beyond the analytics line, a start records the run's season through LogJoin.
        if (isStart)
            Manager.LogJoin(isFromAuto);
    }
}
