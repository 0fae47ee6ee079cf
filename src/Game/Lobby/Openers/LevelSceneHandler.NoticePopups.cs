using Orbolo.UserSurvey;

namespace Orbolo;

// The steps of the game's own notices, and of the daily reward.
public partial class LevelSceneHandler
{
    // Set by their popups once they have paid, and cleared when those have closed: a kill in between pays nothing twice.
    static readonly GrantedFlag
        NoticeGranted = new("SHOW_NOTICE_POPUP_GRANTED_" + NoticeTargetVersion),
        WelcomeBackGranted = new(WelcomeBackHelper.GrantedKey);

    bool showingUserSurveyClaim;

    /// <summary>Only those see it who had cleared enough levels when they updated.</summary>
    static bool DeservesUpdateNotice => PlayerInfo.LastClearedLevelOnUpdate >= UpdateNoticeMinClearedLevel;

    [NonTryCatchable]
    static async Task<PopupResult> ShowUpdateNoticeExposureAsync(Action? onShown)
    {
        var isShown = DeservesUpdateNotice;
        var result = isShown ? await Scene.ShowWithOutcomeAsync(nameof(UpdatePopup), null, onShown) : ExposureNotShown;
        if (result.IsClosed || !isShown)
        {
            SawUpdatePopupVersion = UpdateNoticeTargetVersion;
            Preferences.Save();
        }
        return result;
    }

    [NonTryCatchable]
    static async Task<PopupResult> ShowNoticeExposureAsync(Action? onShown)
    {
        var wasGranted = NoticeGranted.IsGranted;
        var rewards = NoticeRewards();
        var notice = new NoticePopup.Param { Rewards = rewards, IsGranted = wasGranted, OnGranted = NoticeGranted.MarkGranted };
        var result = await Scene.QueueWithOutcomeAsync(nameof(NoticePopup), notice, onShown);
        if (!result.IsClosed)
            return result;
        SawNoticePopupVersion = NoticeTargetVersion;
        NoticeGranted.Clear();
        Preferences.Save();
        if (!wasGranted)
            FlyRewards(rewards);
        return result;
    }

    /// <summary>Only the first sync tells whether he has played on another computer. Without it he is greeted next time.</summary>
    [NonTryCatchable]
    async Task<PopupResult> ShowWelcomeBackExposureAsync(Action? onShown)
    {
        const float LongestWait = 5;
        if (SorvanicHelper.IsSyncAwaited
            && (!await Deadline.Until(static () => !SorvanicHelper.IsSyncAwaited, LongestWait, Alive)
                || !IsWelcomeBackDue() || !CanOpenAfterServerWait()))
            return ExposureNotShown;
        var welcome = PrepareWelcomeBack();
        welcome.OnGranted = WelcomeBackGranted.MarkGranted;
        var coinsBefore = Wallet.GetItemCount(Common.ITEM_COIN);
        var result = await Scene.QueueWithOutcomeAsync(nameof(WelcomeBackPopup), welcome, onShown);
        if (!result.IsClosed)
            return result;

        WelcomeBackHelper.NotConnectedDay = Math.Min(welcome.BonusMoves, WelcomeBackPopup.MaxWelcomeBackDays);
        WelcomeBackHelper.ShowPopup = 0;
        WelcomeBackGranted.Clear();
        Preferences.Save();
        SorvanicWrapper.UploadClientData(SorvanicWrapper.UserDataKey);
        if (this == null)
            return result;
        if (!welcome.IsGranted)
            FlyRewards(welcome.Rewards, coinsBefore);
        await ShowBonusMovesAsync();
        return result;
    }

    [NonTryCatchable]
    static WelcomeBackPopup.Param PrepareWelcomeBack()
    {
        var daysAway = WelcomeBackHelper.NotConnectedDay;
        DynamicDifficultyManager.ResetForWelcomeBackUser();
        return new()
        {
            Rewards = WelcomeBackRewards(daysAway, PlayerInfo.IsRich),
            BonusMoves = daysAway,
            IsGranted = WelcomeBackGranted.IsGranted,
        };
    }

    /// <summary>The moves that the player has won by being away fly to the Play button. It ends quietly with the page.</summary>
    [NonTryCatchable]
    async Task ShowBonusMovesAsync()
    {
        if (overlayHandler.Live() is not { } overlay)
            return;
        overlay.welcomebackBubble.SetActive(true);
        overlay.welcomebackBubbleCount.Text = $"+{WelcomeBackHelper.NotConnectedDay}";
        overlay.SetLocationWelcomebackBubbleStartPosition();
        try
        {
            await overlay.WelcomeBackAni().Until(Alive);
        }
        catch (OperationCanceledException)
        {
            // The page is gone.
        }
    }

    /// <summary>Shows rewards that are in the wallet already. Nobody waits for it.</summary>
    [NonTryCatchable]
    static void FlyRewards(List<RewardInfo>? rewards, int coinsBefore = -1)
    {
        if (rewards is { Count: > 0 })
            Scene.ShowPopup(nameof(RewardAnimationPopup), new RewardAnimationPopup.Param(rewards, coinStartOverride: coinsBefore));
    }

    [NonTryCatchable]
    static Task<PopupResult> ShowDailyRewardAsync(Action? onShown) => QueueIf(IsDailyRewardDueToday(), "DailyPopup", null, onShown);

    [NonTryCatchable]
    static Task<PopupResult> ShowDailyRewardFirstAsync(Action? onShown) =>
        PlayerInfo.HighestClearedLevelNumber == DailyRewardLevel ? ShowDailyRewardAsync(onShown) : Task.FromResult(ExposureNotShown);

    /// <summary>The claim never opens twice, whether by its row, by its banner or when the game comes back.</summary>
    [NonTryCatchable]
    async Task<PopupResult> ShowUserSurveyClaimAsync(Action? onShown)
    {
        if (showingUserSurveyClaim || !UserSurveyManager.HasPendingClaim || PopupUtility.GetPopupStack().OfType<UserSurveyPopup>().Any())
            return ExposureNotShown;
        showingUserSurveyClaim = true;
        try
        {
            return await Scene.QueueWithOutcomeAsync(nameof(UserSurveyPopup), null, onShown);
        }
        catch (Exception error)
        {
            DebugWrapper.LogError(error.ToString());
            return ExposureFailed;
        }
        finally
        {
            showingUserSurveyClaim = false;
            overlayHandler.Live()?.userSurveyBanner.Live()?.Redraw();
        }
    }

    public void ShowPendingUserSurveyOnResume()
    {
        if (IsHomeTabIntent && UserSurveyManager.HasPendingClaim)
            ShowUserSurveyClaimAsync(null).Forget();
    }

    public void RefreshBannersOnResume()
    {
        if (IsHomeTabIntent)
            overlayHandler.Live()?.RefreshAllBanners();
    }

    /// <summary>For the play page, between a clear and the lobby.</summary>
    /// <returns>Whether the popup showed and was closed.</returns>
    [NonTryCatchable]
    public static async Task<bool> ShowSuperBoosterApplyAfterClearAsync()
    {
        var booster = SuperBoosterManager.Instance;
        if (!booster.IsAvailableLevel || !booster.IsNeedToUpdate)
            return false;
        var isFull = booster.IsBoosterFull();
        if (isFull)
        {
            var result = await Scene.ShowWithOutcomeAsync(nameof(SuperBoosterApplyPopup),
                new SuperBoosterApplyPopup.Param(SuperBoosterApplyPopup.State.Active, null));
            if (!result.IsClosed)
                return false;
        }
        BoosterLowerApplyFlag();
        return isFull;
    }

    /// <summary>The super booster's gauge counts as seen.</summary>
    static void BoosterLowerApplyFlag()
    {
        var booster = SuperBoosterManager.Instance;
        booster.IsNeedToUpdate = false;
        booster.LastShownSuperBoosterGauge = booster.SuperBoosterGauge;
    }
}
