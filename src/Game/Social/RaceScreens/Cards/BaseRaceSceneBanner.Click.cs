/*
 * Turns a tap on the banner into a chain of popups, each awaited before the next. OpenAsync first
 * checks the network and the season, then sends the standing, loads the race and picks a path by
 * its state: the invitation, the progress popup, or the settling of a finished race. A season that
 * is over takes its own path before that. The paths that reach their end refresh the banner and
 * report through Answer whether the player pressed Play.
 */
using EnterType = ZelqPlatform.VantrelRace.Template.BaseRaceEnterPopup.VantrelEnterType;

namespace ZelqPlatform.VantrelRace.Template;

// A tap opens the popups that the moment calls for.
partial class BaseRaceSceneBanner
{
    /// <param name="closeCallback">Hears whether the player pressed Play. It isn't called after a refusal or a failure.</param>
    public ZelqResult OnClickBanner(Action<bool>? closeCallback)
    {
        // Success says only that the chain has started; its outcome reaches the caller through the
        // callback.
        ClickBannerAsync(closeCallback).Forget();
        return ZelqResult.Success;
    }

    /// <inheritdoc cref="OnClickBanner"/>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> ClickBannerAsync(Action<bool>? closeCallback)
    {
        // Stays set while the popups are awaited, because a join from the invitation happens
        // within that time. The finally clears it after a failure too.
        RaceHelper.IsBannerClicked = true;
        try
        {
            // CheckAssert answers true when its condition does not hold, so this branch is the
            // failure.
            if (DebugWrapper.CheckAssert(cts is not null, () => $"{GetType().Name} :: OnClickBanner : cts is null"))
                return ZelqResult.Failure;
            return await OpenAsync(closeCallback, cts.Token);
        }
        finally
        {
            RaceHelper.IsBannerClicked = false;
        }
    }

    [NonTryCatchable]
    async Task<ZelqResult> OpenAsync(Action<bool>? closeCallback, CancellationToken token)
    {
        if (!Reachability.IsOnline)
        {
            ToastPopup2.Instance.Live()?.Show(Contests.NeedsInternetText);
            return ZelqResult.Success;
        }
        if (!await Contests.MayOpenAsync(() => RaceHelper.HasLocalJoinRecord))
            return ZelqResult.Success;
        // Asked before the ordinary load, since an ended season leads to the end card whatever
        // state the leaderboard has.
        if (RaceHelper.IsSeasonOver())
            return await HandleSeasonOverClickAsync(closeCallback, token);

        if (!TrovaneHelper.IsServiceUnavailable)
        {
            // The lock keeps a second tap from opening everything twice.
            using var _ = new ScreenMultiLock(enableCurtain: false, "");
            // Sent before the load below, so that the leaderboard can reflect it. The outcome
            // isn't looked at, and the lock ends with this block, before the load takes its own.
            var submit = RaceHelper.SubmitWithoutIncreaseScoreAsync();
            await ServerUnavailableNotice.TryAwaitAsync(submit, "BaseRaceSceneBanner.SubmitWithoutIncreaseScore");
        }
        var data = await RaceHelper.GetVantrelRaceDataWithScreenLockAsync(false, token);
        if (DebugWrapper.CheckAssert(data is not null, () => $"{GetType().Name} :: ClickBannerAsync : Invalid vantrelRaceData"))
            return ZelqResult.Failure;

        var state = RaceFlows.StateOf(data);
        if (state == LeaderBoardState.Finished)
            return await HandleFinishedClickAsync(data, closeCallback, token);

        // NotJoined normally leads to the invitation. During an outage a remembered join outweighs
        // it, as the leaderboard may just be out of reach, and the player sees his progress popup
        // instead of being asked to join again.
        var pressedPlay = state == LeaderBoardState.NotJoined && !(TrovaneHelper.IsServiceUnavailable && RaceHelper.HasLocalJoinRecord)
            ? await Scene.ShowAsync(EnterPopupName, EnterType.START) is true
            : await Scene.ShowAsync(ProgressPopupName, data) is BaseRaceProgressPopup.ReturnParam { clickedPlayButton: true };
        // Not awaited, so the callback doesn't have to wait for the redraw.
        UpdateAndRedrawAsync(OnCompleteAction).Forget();
        return Answer(closeCallback, pressedPlay);
    }

    [NonTryCatchable]
    async Task<ZelqResult> HandleSeasonOverClickAsync(Action<bool>? closeCallback, CancellationToken token)
    {
        // The last standings are shown if they can be loaded; the end card follows in either case.
        if (await RaceHelper.GetVantrelRaceDataWithScreenLockAsync(true, token) is { } data)
            await Scene.ShowAsync(ProgressPopupName, data);
        Answer(closeCallback, await Scene.ShowAsync(EnterPopupName, EnterType.END_POPUP) is true);
        // The banner may have been destroyed while the popups were open, and its object can't be
        // touched then.
        if (this != null)
            gameObject.SetActive(false);
        UpdateAndRedrawAsync(OnCompleteAction).Forget();
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    async Task<ZelqResult> HandleFinishedClickAsync(VantrelRaceData data, Action<bool>? closeCallback, CancellationToken token)
    {
        var param = await Scene.ShowAsync(ProgressPopupName, data);
        // Checked after the awaits of this method: a cancelled token ends the chain without
        // calling the callback.
        if (token.IsCancellationRequested)
            return ZelqResult.Failure;
        // A finished race can't be settled during an outage, so it is left as it is for a later
        // tap.
        if (TrovaneHelper.IsServiceUnavailable)
            return Answer(closeCallback, false);
        if (RaceFlows.CardAfter(RaceHelper, data, param) is not { } card)
        {
            // Lanes that closed without an answer have told the player themselves.
            if (param is not null)
                await ServerUnavailableNotice.ShowRequestFailedAsync();
            return ZelqResult.Failure;
        }

        // Without a reward there is no claim, so the race is closed here. It comes before the card
        // because the card's Start button just closes the popup while the old race still counts as
        // joined.
        if (card == EnterType.FINISH_NO_GET_REWARD)
            await RaceHelper.ConfirmAsync(token);
        if (token.IsCancellationRequested)
            return ZelqResult.Failure;
        var pressedPlay = await Scene.ShowAsync(EnterPopupName, card) is true;
        if (token.IsCancellationRequested)
            return ZelqResult.Failure;

        // Forced, since the player may have joined another race from the card. Here the redraw is
        // awaited, so the callback finds the banner up to date.
        await RaceHelper.GetVantrelRaceDataAsync(true, token);
        await UpdateAndRedrawAsync(OnCompleteAction);
        return Answer(closeCallback, pressedPlay);
    }

    /// <summary>
    /// A destroyed banner no longer calls back, but the result is Success all the same.
    /// </summary>
    ZelqResult Answer(Action<bool>? closeCallback, bool pressedPlay)
    {
        if (this != null)
            closeCallback?.Invoke(pressedPlay);
        return ZelqResult.Success;
    }
}
