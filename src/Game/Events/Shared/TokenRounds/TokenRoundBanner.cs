/*
 * Keeps a mini-game's lobby banner in step with its round and handles the return from its board.
 * Redraw chooses between hidden, locked, finished and timer looks from the manager's state.
 * ShowCollectEffect plays the gains since the last visit, and OpenLeftoverAsync ends a leftover
 * round once its board is closed. Bind has to supply the view before the first Redraw.
 */
namespace Orbolo;

/// <summary>A token mini-game in the lobby: locked, running, or over with tokens left.</summary>
public abstract class TokenRoundBanner : BaseOverlayPack
{
    /// <summary>A gain reminds the player to use his tokens when he has this many.</summary>
    const int GuideTokenThreshold = 20;

    [Bound] internal BannerView view = null!;
    [Bound] internal ItemCollectEffectHandler collectEffectHandler = null!;
    [Bound] internal EventCurrencyTextBubble useTokensBubble = null!;

    public abstract override IEventSeasonStatus SeasonStatus { get; }

    public bool IsEndedMode => BannerModeResolver.Resolve(SeasonStatus) == BannerMode.Ended;

    protected abstract TokenRoundManager Game { get; }

    public override void Redraw()
    {
        var isOpen = IsEndedMode || Game.IsEventAvailable;
        // A preview needs a round to wait for or tokens left over, a board that isn't finished,
        // and a player near enough to the unlock level.
        IsLockedPreview = !isOpen && (Game.IsTimerRunning || Game.HasExpiredTokens) && !Game.Record.IsFinished
            && LiveOpsExposureHelper.IsWithinLockedPreview(Game.UnlockLevel);
        gameObject.SetActive(isOpen || IsLockedPreview);
        if (IsLockedPreview)
            view.ShowLocked(Game.UnlockLevel);
        // Locked and hidden banners leave the badge as it was.
        if (!isOpen)
            return;
        if (IsEndedMode)
            view.ShowFinished();
        else
            view.ShowTimer(Game.TimerKey);
        RefreshBadge();
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowCollectEffect(int multiplier)
    {
        var count = Game.AddedTokenCount;
        // Taken and zeroed before the wait, so that the same gain isn't shown twice and one that
        // arrives meanwhile is kept for the next call.
        Game.AddedTokenCount = 0;
        // The threshold is compared with all tokens held, not the gain: 18 and 2 more are enough.
        if (await FlyInGainAsync(collectEffectHandler, count, multiplier) && Game.Record.Tokens >= GuideTokenThreshold)
            useTokensBubble.Show(Game.Record.Tokens, 1.5f);
        return ZelqResult.Success;
    }

    [FailureValue(ZelqConstants.Fail)]
    public int RefreshBadge()
    {
        BadgeWrapper.SetDot(Game.BadgePath, Game.Record.Tokens > 0);
        return ZelqConstants.Success;
    }

    protected void Bind(BannerView face, string tokenIcon)
    {
        view = face;
        btn = face.Button;
        collectEffectHandler = face.Body.CollectEffect(tokenIcon);
        useTokensBubble = face.CountBubble(BannerSide.Right, tokenIcon);
    }

    /// <summary>The last chance is one visit.</summary>
    [SkipExecTimeCheck]
    protected async Task OpenLeftoverAsync(string popupName, object? param = null)
    {
        var result = await Scene.ShowWithOutcomeAsync(popupName, param);
        // The round is closed before OnBoardClosed redraws, so the banner shows the state after
        // it.
        if (result.IsClosed)
            Game.CloseRound();
        OnBoardClosed(result.CloseParam);
    }

    /// <param name="closeResult">True when the player wants to play a level.</param>
    protected void OnBoardClosed(object? closeResult)
    {
        // The banner may have been destroyed while the board was open.
        if (this == null)
            return;
        Redraw();
        if (RewardLobby.Page.Live() is not { } lobby)
            return;
        if (!Game.IsEventAvailable)
            lobby.RefreshMinigameRotation();
        // Anything but true, null included, counts as not wanting to play.
        lobby.AfterEventPopup(closeResult is true);
    }
}
