/*
 * Runs at most one server exchange at a time: a claim or a completion holds connecting until its
 * finally block, and meanwhile further claims, quitting and the season-end refresh return early.
 * The main button claims the current tab's kind of reward, fetches the data again and redraws, and
 * completes by itself once nothing claimable is left. Quitting either takes that same completion
 * path or closes first and leaves the claims to a background run.
 */
namespace ZelqPlatform.ZoziDedude.Template;

// Claiming and leaving. A result that is left with rewards in it has them claimed behind the closed popup.
partial class TeamBattlePopup
{
    /// <summary>A claim or the completion talks to the server.</summary>
    bool connecting;

    /// <summary>
    /// Both fields date from the last RefreshUIs, so while a battle runs this is false even if the
    /// list has entries.
    /// </summary>
    public bool HasClaimableFrom(RewardFrom from) => isRewardable && receivableRewards.Exists(reward => reward.from == from);

    public RewardFrom CurrentTabRewardFrom() =>
        Standings.CurrentTabNodeType == TeamBattleTabNodeType.Team ? RewardFrom.Team : RewardFrom.Contribution;

    public override void OnClickEscape()
    {
        if (CanEscape())
            OnClickQuitButton();
    }

    [SkipExecTimeCheck]
    public async Task<int> ClaimRewardAsync(RewardFrom from)
    {
        // Returns before the try, so a second tap can't clear the flag that the first claim holds.
        if (connecting)
            return ZelqConstants.Fail;
        if (TeamBattleApi.Offline)
        {
            SetOfflineOverlay(loading: false);
            return ZelqConstants.Fail;
        }
        connecting = true;
        try
        {
            if (!await TeamBattleRewardClaimSequence.ClaimAsync(from, receivableRewards, BuildRewardAnchors(), Token))
                return ZelqConstants.Fail;
            // RefreshUIs reads the receivable rewards from the handler, so the fetch has to come
            // before it.
            await handler!.UpdateAsync(Token);
            // The claim went through, so this is still a success, but a popup that was left
            // meanwhile must not be redrawn.
            if (Token.IsCancellationRequested)
                return ZelqConstants.Success;
            RefreshUIs(handler.EventData);
            // With team and contribution rewards due, claiming one keeps the popup open for the
            // other; the second claim ends here.
            if (!isRewardable)
                await CompleteAndCloseAsync();
            return ZelqConstants.Success;
        }
        finally
        {
            connecting = false;
        }
    }

    bool HasClaimableOnCurrentTab() => HasClaimableFrom(CurrentTabRewardFrom());

    TeamBattleRewardClaimSequence.Anchors BuildRewardAnchors() =>
        new(top.rewardHolder.transform.Position, Standings.FocusMyMemberRewardAsync);

    void OnClickMainButton() => ClaimRewardAsync(CurrentTabRewardFrom()).Forget();

    void OnClickQuitButton()
    {
        if (connecting)
            return;
        if (isRewardable)
            CloseAndClaimTheRest();
        else
            CompleteAndCloseAsync().Forget();
    }

    /// <summary>
    /// Doesn't test connecting, because ClaimRewardAsync calls it with the flag still set.
    /// </summary>
    [SkipExecTimeCheck]
    async Task CompleteAndCloseAsync()
    {
        if (!isResultPopup)
            Close();
        else if (handler?.EventData is not { ShouldDeferResult: false } data)
        {
            ZelqLogger.Log(Log + "the result hasn't arrived, the completion is put off");
            Close();
        }
        else if (data.CanParticipate && data.GetMyReceivableRewards().Count > 0)
        {
            // Asks the data again instead of trusting isRewardable, so that no completion is sent
            // while rewards are due.
            ZelqLogger.LogWarning(Log + "rewards are left that the popup didn't show");
            CloseAndClaimTheRest();
        }
        else
            await CompleteAsync();
    }

    [SkipExecTimeCheck]
    async Task CompleteAsync()
    {
        connecting = true;
        try
        {
            MilestoneBar.Live()?.FinishCatchUp();
            await TeamBattleRewardClaimSequence.CompleteWithRetryAsync(Token);
        }
        finally
        {
            // Runs on failure and cancellation too, so the popup closes whatever the completion
            // does.
            connecting = false;
            Close();
            MoveToHomeTab();
        }
    }

    void CloseAndClaimTheRest()
    {
        MilestoneBar.Live()?.FinishCatchUp();
        Close();
        // Gets no popup token, since closing cancels that one.
        TeamBattleRewardClaimSequence.RunPendingAsync().Forget();
    }

    static void MoveToHomeTab()
    {
        if (Scene.CurrentScene() is LevelSceneHandler lobby)
            lobby.OnClickMenuItem(LevelSceneMenu.TYPE.HOME);
    }

    static void Close() => Scene.CloseByNamePopup(nameof(TeamBattlePopup));
}
