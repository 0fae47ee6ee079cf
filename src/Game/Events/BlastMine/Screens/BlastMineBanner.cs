namespace Orbolo;

public class BlastMineNoticeBadgeInitializer() : RedDotInitializer(BlastMineManager.NOTICE_BADGE_PATH);

/// <summary>Blast Mine in the lobby: the time of the round or of the day, and the player's rank.</summary>
public class BlastMineBanner : BaseOverlayPack
{
    const int NoRank = 0, UnknownRank = -1;

    [Bound] internal BannerView view = null!;
    [Bound] internal ItemCollectEffectHandler collectEffectHandler = null!;

    public bool IsLockedPreview { get; private set; }

    static BlastMineManager Manager => BlastMineManager.Instance;

    static bool IsOpenNow => BlastMineSchedule.CanStartRound(TimeHelper.NowUtc);

    public override void Redraw()
    {
        IsLockedPreview = false;
        if (!Manager.IsEnabled)
        {
            gameObject.SetActive(false);
            BadgeWrapper.TryRemoveAndUpdate(BlastMineManager.ROOT_BADGE_PATH);
        }
        else if (Manager.IsAvailableLevel)
        {
            DrawOpen();
        }
        else
        {
            DrawLocked();
        }
    }

    public override void OnClickBtn()
    {
        if (!Manager.IsAvailableLevel)
        {
            ShowPopup(nameof(BlastMineStartPopup));
            return;
        }

        switch (Manager.ResolveOpenAction())
        {
            case BlastMineOpenAction.MainPopup:
                ShowPopup(nameof(BlastMineMainPopup));
                return;
            case BlastMineOpenAction.StartPopup or BlastMineOpenAction.TransitionPopup:
                ShowPopup(BlastMineInvitationPopup.Choose());
                return;
            case BlastMineOpenAction.ClosedForJoin:
                var closed = LocalizedStringFormatter.Format(
                    "{0} is only available on weekdays.", LocalizationHelper.GetString("Blast Mine"));
                ToastPopup2.Instance.Live()?.Show(closed, needLocalize: false);
                break;
            default:
                ServerUnavailableNotice.TryShowEntryBlocked();
                break;
        }
        Redraw();
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowCollectEffect(int multiplier)
    {
        var gain = Manager.AddedScore;
        if (gain < 1)
            return ZelqResult.Success;
        Manager.AddedScore = 0;
        await FlyInGainAsync(collectEffectHandler, gain, multiplier);
        return ZelqResult.Success;
    }

    /// <summary>Also the end of a day, after which the timers are set anew.</summary>
    public void OnRoundTimerEnd()
    {
        if (!Manager.HasJoinedRound)
            Manager.CheckTimer();
        Manager.RefreshIfOnline();
        Redraw();
    }

    public ZelqResult ShowRank(int rank) => view.SetRankOrDash(rank);

    [Template(nameof(BlastMineBanner))]
    static GameObject Build() => BannerKit.Build<BlastMineBanner>(new(BannerShape.Shield, KeyColour.Orange, BlastMineLook.Token), (banner, view) =>
    {
        banner.view = view;
        banner.btn = view.Button;
        banner.collectEffectHandler = view.Body.CollectEffect(BlastMineLook.Token);
        view.Timer.onTimerEnd.Add(banner.OnRoundTimerEnd);
        view.PutDotsLeft();
        view.RedDot<BlastMineNoticeBadgeInitializer>();
    });

    void DrawOpen()
    {
        var isJoined = Manager.HasJoinedRound;
        gameObject.SetActive((isJoined || IsOpenNow && !Manager.TodayFinished)
            && (!BlastMineManager.ClaimAndGiveWay() || BannerModeResolver.Resolve(BlastMineSeasonStatus.Instance) == BannerMode.Ended));
        if (!gameObject.ActiveSelf)
            return;
        view.ShowTimer(isJoined ? TimerKeys.BlastMine : TimerKeys.BlastMineDaily);
        ShowRank(!isJoined ? NoRank : Manager.IsOnline ? Manager.GetMyRank() : UnknownRank);
        Manager.RefreshResultBadge();
    }

    void DrawLocked()
    {
        IsLockedPreview = !TrovaneHelper.IsServiceUnavailable && IsOpenNow
            && LiveOpsExposureHelper.IsWithinLockedPreview(Manager.UnlockLevel)
            && !BlastMineManager.ClaimAndGiveWay();
        gameObject.SetActive(IsLockedPreview);
        if (IsLockedPreview)
            view.ShowLocked(Manager.UnlockLevel);
    }

    void ShowPopup(string popupName) => Scene.ShowPopup(popupName, null, answer =>
    {
        this.Live()?.Redraw();
        if (RewardLobby.Page.Live() is not { } lobby)
            return;
        lobby.RefreshBottomMenuAlert();
        if (answer is BlastMineMainPopup.ReturnValue.PressedPlay)
            lobby.ResolveAndOpenReadyPopupAsync().Forget();
    });
}
