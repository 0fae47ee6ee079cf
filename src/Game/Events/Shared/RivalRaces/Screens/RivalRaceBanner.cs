namespace Orbolo;

/// <summary>A race in the lobby: its time, the player's rank, and a mark when the final reward waits.</summary>
public abstract class RivalRaceBanner(RivalRaceSeasonStatus status, RivalRaceLook look) : BaseOverlayPack
{
    const int NoRank = 0, UnknownRank = -1;

    [Bound] internal BannerView view = null!;
    [Bound] internal GameObject completeObj = null!;
    [Bound(Optional = true)] internal ItemCollectEffectHandler? collectEffectHandler;

    TweenGroupContext? twGroupContext;

    public bool IsLockedPreview { get; private set; }

    RivalRaceManager Manager => status.Manager;

    public override void Redraw()
    {
        IsLockedPreview = false;
        if (!Manager.IsEnabled)
        {
            gameObject.SetActive(false);
            BadgeWrapper.TryRemoveAndUpdate(Manager.ROOT_BADGE_PATH);
        }
        else if (Manager.IsAvailableLevel)
        {
            DrawSeason();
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
            ShowPopup(Manager.StartPopupName);
            return;
        }

        switch (Manager.ResolveOpenAction())
        {
            case RivalRaceOpenAction.StartPopup when Manager.ResolveEntry() == RivalRaceEnterState.Active:
                Manager.MarkNewRoundBannerSeen();
                ShowPopup(Manager.StartPopupName);
                return;
            case RivalRaceOpenAction.MainPopup:
                Manager.MarkNewRoundBannerSeen();
                ShowPopup(Manager.MainPopupName);
                return;
            case RivalRaceOpenAction.StartPopup:
                ServerUnavailableNotice.ShowEntryBlocked();
                break;
            case RivalRaceOpenAction.ClosedForJoin:
                var ended = LocalizedStringFormatter.Format(
                    "{0} is ended. Please look forward to next event!", LocalizationHelper.GetString(look.Event.Title));
                ToastPopup2.Instance.Live()?.Show(ended, needLocalize: false);
                break;
            default:
                ServerUnavailableNotice.TryShowEntryBlocked();
                break;
        }
        Redraw();
    }

    /// <summary>The points of the last levels jump into the banner; only then it shows the new rank.</summary>
    [SkipExecTimeCheck]
    public virtual async Task<ZelqResult> ShowCollectEffect(int multiplier)
    {
        var gain = Manager.AddedScore;
        if (gain < 1)
            return ZelqResult.Success;

        Manager.AddedScore = 0;
        if (Manager.RankBeforeGain >= 1)
            ShowRank(Manager.RankBeforeGain);
        if (collectEffectHandler != null)
            await collectEffectHandler.ShowEffect(gain, twGroupContext, multiplier);
        if (this != null)
            Redraw();
        return ZelqResult.Success;
    }

    protected static GameObject Build<T>(RivalRaceLook look, Action<T, BannerView> fill) where T : RivalRaceBanner, new() =>
        BannerKit.Build<T>(new(BannerShape.Shield, look.Event.Key, look.Token), (banner, view) =>
        {
            banner.view = view;
            banner.btn = view.Button;
            banner.completeObj = view.Body.Icon("seal_chosen", 34).At(-34, -12).Off().gameObject;
            banner.collectEffectHandler = view.Body.CollectEffect(look.Token);
            view.Timer.onTimerEnd.Add(banner.OnRoundEnd);
            view.PutDotsLeft();
            fill(banner, view);
        });

    protected override void OnCreate()
    {
        base.OnCreate();
        twGroupContext = Get<TweenGroupContext>();
    }

    /// <summary>A player who has let a round go by is shown the time of the next.</summary>
    void OnRoundEnd()
    {
        if (!Manager.HasJoinedSeason)
            Manager.CheckTimer();
        Redraw();
    }

    void DrawSeason()
    {
        gameObject.SetActive(BannerModeResolver.Resolve(status) != BannerMode.Hidden);
        if (!gameObject.ActiveSelf)
            return;
        view.ShowTimer(Manager.TimerKey);
        SetRank();
        completeObj.SetActive(Manager.HasClaimableFinalReward);
        RefreshBadge();
    }

    void DrawLocked()
    {
        IsLockedPreview = !TrovaneHelper.IsServiceUnavailable && Manager.IsEventRunning
            && LiveOpsExposureHelper.IsWithinLockedPreview(Manager.UnlockLevel);
        gameObject.SetActive(IsLockedPreview);
        completeObj.SetActive(false);
        if (IsLockedPreview)
            view.ShowLocked(Manager.UnlockLevel);
    }

    ZelqResult SetRank() => ShowRank(Manager switch
    {
        { HasJoinedSeason: false } => NoRank,
        { IsOnline: false } => UnknownRank,
        { AddedScore: >= 1, RankBeforeGain: >= 1 and var before } => before,
        _ => Manager.GetMyRank(),
    });

    ZelqResult ShowRank(int rank) => view.SetRankOrDash(rank);

    ZelqResult RefreshBadge()
    {
        Manager.RefreshProgressRewardBadges();
        BadgeWrapper.SetDot(Manager.RESULT_BADGE_PATH, Manager.IsSeasonFinished);
        BadgeWrapper.SetDot(Manager.NEW_ROUND_BADGE_PATH, Manager.IsNewRoundBannerUnseen);
        return ZelqResult.Success;
    }

    void ShowPopup(string popupName) => Scene.ShowPopup(popupName, null, _ =>
    {
        this.Live()?.Redraw();
        RewardLobby.Page.Live()?.RefreshBottomMenuAlert();
    });
}
