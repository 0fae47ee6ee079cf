namespace Orbolo;

/// <summary>An event with a board of rivals in the lobby: its time and the player's rank.</summary>
public abstract class RivalBoardBanner : BaseOverlayPack, IContestBanner
{
    protected const int NoRank = 0, UnknownRank = -1;

    [Bound] internal BannerView view = null!;
    [Bound] internal ItemCollectEffectHandler collectEffectHandler = null!;

    protected abstract IRivalRound Round { get; }

    protected abstract string RootBadgePath { get; }

    /// <summary>Whether a player who hasn't unlocked the event may see its banner now.</summary>
    protected abstract bool HasPreview { get; }

    public override void Redraw()
    {
        IsLockedPreview = false;
        if (!Round.IsEnabled)
        {
            gameObject.SetActive(false);
            BadgeWrapper.TryRemoveAndUpdate(RootBadgePath);
        }
        else if (Round.IsAvailableLevel)
        {
            DrawOpen();
        }
        else
        {
            DrawLocked();
        }
    }

    /// <summary>The points of the last levels jump into the banner; only then it shows the new rank.</summary>
    [SkipExecTimeCheck]
    public virtual async Task<ZelqResult> ShowCollectEffect(int multiplier)
    {
        var gain = Round.AddedScore;
        Round.AddedScore = 0;
        await FlyInGainAsync(collectEffectHandler, gain, multiplier);
        return ZelqResult.Success;
    }

    protected static GameObject Build<T>(BannerLook look, Action<T, BannerView> fill) where T : RivalBoardBanner, new() =>
        BannerKit.Build<T>(look, (banner, view) =>
        {
            banner.view = view;
            banner.btn = view.Button;
            banner.collectEffectHandler = view.Body.CollectEffect(look.Hero);
            view.Timer.onTimerEnd.Add(banner.OnRoundTimerEnd);
            view.PutDotsLeft();
            fill(banner, view);
        });

    protected abstract void DrawOpen();

    protected virtual void DrawLocked()
    {
        IsLockedPreview = !TrovaneHelper.IsServiceUnavailable
            && LiveOpsExposureHelper.IsWithinLockedPreview(Round.UnlockLevel) && HasPreview;
        gameObject.SetActive(IsLockedPreview);
        if (IsLockedPreview)
            view.ShowLocked(Round.UnlockLevel);
    }

    protected ZelqResult ShowRank(int rank) => view.SetRankOrDash(rank);

    protected void ShowPopup(string popupName) => Scene.ShowPopup(popupName, null, OnPopupClosed);

    protected virtual void OnPopupClosed(object? answer)
    {
        this.Live()?.Redraw();
        RewardLobby.Page.Live()?.RefreshBottomMenuAlert();
    }

    /// <summary>Who was in the round is shown his final rank, and who let it go by, the time of the next.</summary>
    void OnRoundTimerEnd()
    {
        if (!Round.HasJoinedRound)
            Round.CheckTimer();
        Round.RefreshIfOnline();
        Redraw();
    }
}
