/*
 * Runs one lobby popup session at a time and serves as the host that PopupPlanRunner is built
 * with. LevelSceneHandler awaits BeginSessionAsync, makes and plays its plan if that returns true,
 * and then has to call FinishSessionAsync, which frees the session and may open the ready popup.
 * The flag isShowing is the claim that keeps a second session out, and ct, taken over from the
 * caller, tells whether the session was cut short. In between, the host members answer whether a
 * popup may show now, or wait until it may.
 */
namespace Orbolo;

/// <summary>
/// Hosts the popups that open by themselves when the player comes to the lobby: one session at a time, which waits until
/// nothing else is open and may end with the popup before the next level. It stands on the lobby page's own object.
/// </summary>
public partial class ForcePopupManager : Component, IPopupPlanHost
{
    const string LogTag = "[ForcePopup]", PlaySceneSource = "플레이씬 복귀";
    const int SettlePreEntranceDelayMs = 800, SettleReadyPopupDelayMs = 300;
    /// <summary>
    /// Unscaled seconds before a blocked wait logs a warning. It is no timeout, as the wait goes on
    /// afterwards.
    /// </summary>
    const float ForceShowBlockWarnSec = 30;

    LevelSceneHandler? levelSceneHandler;
    CancellationToken ct;
    /// <summary>
    /// PopupUtility.RequestCount as the session starts. FinishSessionAsync subtracts it for the
    /// log: 12 at the start and 15 at the end give 3.
    /// </summary>
    int sessionRequestStart;
    bool isShowing;

    public bool IsSessionActive => isShowing;

    /// <summary>Its session has been cut short, and is still clearing up.</summary>
    internal bool IsEnding => isShowing && ct.IsCancellationRequested;

    public bool ShouldStop => this == null || levelSceneHandler == null || Scene.IsInPlayScene || Scene.IsChanging;

    public bool IsServiceUnavailable => TrovaneHelper.IsServiceUnavailable;

    public bool IsShowBlocked => IsForceShowBlocked();

    /// <summary>
    /// Strictly below Debug, so at Debug itself the flow lines stay out of the log.
    /// </summary>
    static bool IsFlowLogEnabled => ZelqLogger.CurrentLogLevel < LogLevel.Debug;

    /// <summary>
    /// A missing handler counts as "no" here, while in IsForceShowBlocked it counts as "not
    /// blocked".
    /// </summary>
    bool MayOpenReadyPopup => IsReadyPopupEnabled && levelSceneHandler.Live()?.IsHomeTab == true;

    protected override void OnCreate()
    {
        ZelqLogger.Log("ForcePopupManager.OnCreate");
        levelSceneHandler = Get<LevelSceneHandler>();
        // CheckAssert returns true when the condition fails, hence the negation: the lists are
        // filled only with a handler at hand.
        if (!DebugWrapper.CheckAssert(
            levelSceneHandler != null, static () => "ForcePopupManager.OnCreate::no LevelSceneHandler on this object"))
            FillLegacyLists(levelSceneHandler);
    }

    protected override void OnDestroy()
    {
        ZelqLogger.Log("ForcePopupManager.OnDestroy");
        popupQueueList = null;
        popupsForcedFromPlayScene = popupsToAlwaysOpenAtFirst = popupsToAlwaysOpenAtLast = null;
        levelSceneHandler = null;
    }

    /// <summary>
    /// Drops only the claim. The next session that starts replaces ct and sessionRequestStart.
    /// </summary>
    public void ResetSessionStateOnEnter() => isShowing = false;

    /// <returns>Whether the session has begun; it then lasts until <see cref="FinishSessionAsync"/>.</returns>
    [SkipExecTimeCheck]
    public async Task<bool> BeginSessionAsync(CancellationToken ct, bool isForcedFromPlayScene)
    {
        ZelqLogger.Log("ForcePopupManager.BeginSessionAsync");
        // This return stays outside the try, or the finally below would clear the flag of the
        // session that is running.
        if (isShowing)
        {
            LogFlow("세션 시작 안 함 · 이미 진행 중");
            return false;
        }
        // Claimed before the first await, so that a second call during the wait below is turned
        // away.
        isShowing = true;
        var hasBegun = false;
        try
        {
            if (!CheckValidation(ct))
                return false;
            IsReadyPopupEnabled = true;
            this.ct = ct;
            sessionRequestStart = PopupUtility.RequestCount;
            var orMore = HasReachedEnterCountLimitToday ? " 이상" : "";
            LogFlow($"세션 시작 · 오늘 {LevelSceneEnterCountToday}번째{orMore} 진입 · {(isForcedFromPlayScene ? PlaySceneSource : "일반 진입")}");
            // A destroyed component ends the wait too, and the next line then reports false
            // instead of a session without an owner.
            await Wait.Until(() => this == null || !Scene.IsPopupBusy && !Scene.IsCollectionTutorialActive, ct);
            return hasBegun = this != null;
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        finally
        {
            // A refusal, a cancellation or a fault gives the claim back here. Only a begun session
            // keeps it, for FinishSessionAsync to release.
            if (!hasBegun)
                isShowing = false;
        }
    }

    /// <summary>
    /// OnDestroy nulls both fields, so no session starts after it. A token that is already
    /// cancelled refuses the session without an assert.
    /// </summary>
    bool CheckValidation(CancellationToken token) =>
        !DebugWrapper.CheckAssert(popupQueueList is not null, static () => "ForcePopupManager.BeginSessionAsync::popupQueueList is null")
        && !DebugWrapper.CheckAssert(
            levelSceneHandler != null, static () => "ForcePopupManager.BeginSessionAsync::levelSceneHandler is null")
        && !token.IsCancellationRequested;

    /// <param name="forceReadyPopup">Opens the popup before the next level, unless the player has gone elsewhere.</param>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> FinishSessionAsync(bool forceReadyPopup, bool settleBeforeReadyPopup)
    {
        ZelqLogger.Log("ForcePopupManager.FinishSessionAsync");
        try
        {
            // With the component gone there is nothing to log or open, but the finally still
            // releases the claim and the delay.
            if (this == null)
                return ZelqResult.Success;
            var cutShort = ct.IsCancellationRequested ? " · 레벨 입장 등으로 끊김" : "";
            LogFlow($"세션 끝 · 이번 진입에 요청된 팝업 {PopupUtility.RequestCount - sessionRequestStart}개{cutShort}");
            if (!forceReadyPopup || ct.IsCancellationRequested || !MayOpenReadyPopup)
                return ZelqResult.Success;

            if (BannerTextBubble.AnyVisible)
                await Wait.Until(static () => !BannerTextBubble.AnyVisible, ct);
            // The popup may have been opened while the bubble was waited for, and must not open
            // twice.
            if (Scene.CurrentPopup.Live() is ReadyPopup)
                return ZelqResult.Success;
            if (settleBeforeReadyPopup)
                await Wait.UnscaledSeconds(SettleReadyPopupDelayMs / 1000f, ct);
            // Asked again because the player may have changed tabs during the waits above. The
            // callback lets the handler repeat the question later, during its own work.
            if (MayOpenReadyPopup)
                await levelSceneHandler!.ResolveAndOpenReadyPopupAsync(true, () => MayOpenReadyPopup);
            return ZelqResult.Success;
        }
        catch (OperationCanceledException)
        {
            return ZelqResult.Success;
        }
        finally
        {
            // Runs on each way out, so the next session can begin and no entrance delay is left
            // for popups outside a session.
            isShowing = false;
            SetEntranceDelay(false);
        }
    }

    /// <summary>
    /// Only a definite "not heading for the home tab" blocks. Without a live handler the comparison
    /// is null == false, which is false.
    /// </summary>
    public bool IsForceShowBlocked() =>
        Scene.IsPopupBusy || Scene.IsCollectionTutorialActive || levelSceneHandler.Live()?.IsHomeTabIntent == false;

    /// <summary>It has no end of its own: the player may stay on another tab for as long as he likes.</summary>
    [NonTryCatchable]
    public async Task WaitUntilForceShowAllowedAsync(CancellationToken token)
    {
        var warnAt = ZelqTime.UnscaledTime + ForceShowBlockWarnSec;
        // Ends when showing is allowed or the time is up, so the state is checked again below. If
        // blocked at second 100, it warns once at 130 and waits on; if freed at 112, it returns
        // without a warning.
        await Wait.Until(() => !IsForceShowBlocked() || ZelqTime.UnscaledTime >= warnAt, token);
        if (!IsForceShowBlocked())
            return;
        var isHome = levelSceneHandler.Live()?.IsHomeTabIntent == true;
        DebugWrapper.LogWarning(
            $"ForcePopupManager::force popup deferred over {ForceShowBlockWarnSec}s (popupBusy={Scene.IsPopupBusy}, "
                + $"homeTabIntent={isHome})");
        await Wait.Until(() => !IsForceShowBlocked(), token);
    }

    [NonTryCatchable]
    public Task WaitUntilShowAllowedAsync(CancellationToken token) => WaitUntilForceShowAllowedAsync(token);

    public void SetEntranceDelay(bool enabled) => PopupUtility.PendingPreEntranceDelayMs = enabled ? SettlePreEntranceDelayMs : 0;

    /// <summary>A chest on the marker's way opens first.</summary>
    [NonTryCatchable]
    public async Task OpenReadyPopupAsync()
    {
        if (levelSceneHandler.Live() is { NeedToShowEpisodeAnimation: true } lobby)
            await lobby.MoveNavigatorToNextAsync();
        // Checked afresh, since the page may have gone while the marker moved. Unlike
        // FinishSessionAsync, this passes no condition to ask again.
        if (levelSceneHandler != null)
            await levelSceneHandler.ResolveAndOpenReadyPopupAsync(false, null);
    }

    [NonTryCatchable]
    public void Save(ExposureLedger ledger) => ExposureLedgerStore.Save(ledger);

    static void LogFlow(string message)
    {
        if (IsFlowLogEnabled)
            ZelqLogger.Log($"{LogTag} {message}");
    }
}
