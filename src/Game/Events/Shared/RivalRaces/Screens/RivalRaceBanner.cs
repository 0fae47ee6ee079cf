/*
 * Draws a race's banner and decides what a tap on it does. A tap asks the manager for an action,
 * joins the round if that is possible, and then opens a popup or shows a notice. Drawing reads the
 * same manager for the timer, the rank, the final reward and the red dots.
 */
namespace Orbolo;

/// <summary>A race in the lobby: its time, the player's rank, and a mark when the final reward waits.</summary>
public abstract class RivalRaceBanner(RivalRaceSeasonStatus status, RivalRaceLook look) : RivalBoardBanner
{
    [Bound] internal GameObject completeObj = null!;

    public override IEventSeasonStatus SeasonStatus => status;

    protected override IRivalRound Round => Manager;

    protected override string RootBadgePath => Manager.ROOT_BADGE_PATH;

    protected override bool HasPreview => Manager.IsEventRunning;

    RivalRaceManager Manager => status.Manager;

    public override void OnClickBtn()
    {
        // Below the unlock level the start popup opens without an attempt to join.
        if (!Manager.IsAvailableLevel)
        {
            ShowPopup(Manager.StartPopupName);
            return;
        }

        switch (Manager.ResolveOpenAction())
        {
            // The guard itself joins the round, and runs just for this action. If the join doesn't
            // end in Active, control goes on to the second StartPopup case below, which shows the
            // notice.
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
                EndedNotice.Show(look.Event);
                break;
            default:
                ServerUnavailableNotice.TryShowEntryBlocked();
                break;
        }
        // Reached when no popup was opened, as the state may have changed since the banner was
        // drawn.
        Redraw();
    }

    [SkipExecTimeCheck]
    public override Task<ZelqResult> ShowCollectEffect(int multiplier)
    {
        // Puts the old rank back before the effect plays, so that the gain starts from it.
        if (Manager is { AddedScore: >= 1, RankBeforeGain: >= 1 and var before })
            ShowRank(before);
        return base.ShowCollectEffect(multiplier);
    }

    protected static GameObject Build<T>(RivalRaceLook look, Action<T, BannerView> fill) where T : RivalRaceBanner, new() =>
        Build<T>(new BannerLook(BannerShape.Shield, look.Event.Key, look.Token), (banner, view) =>
        {
            // Made before fill runs, so a race's own layout can already use it.
            banner.completeObj = view.Body.Icon("seal_chosen", 34).At(-34, -12).Off().gameObject;
            fill(banner, view);
        });

    protected override void DrawOpen()
    {
        gameObject.SetActive(BannerModeResolver.Resolve(status) != BannerMode.Hidden);
        if (!gameObject.ActiveSelf)
            return;
        view.ShowTimer(Manager.TimerKey);
        SetRank();
        completeObj.SetActive(Manager.HasClaimableFinalReward);
        RefreshBadge();
    }

    protected override void DrawLocked()
    {
        base.DrawLocked();
        completeObj.SetActive(false);
    }

    /// <summary>
    /// The first match wins: no round, then no connection, then the rank before a gain that is
    /// still to be shown, and last the current rank.
    /// </summary>
    ZelqResult SetRank() => ShowRank(Manager switch
    {
        { HasJoinedSeason: false } => NoRank,
        { IsOnline: false } => UnknownRank,
        { AddedScore: >= 1, RankBeforeGain: >= 1 and var before } => before,
        _ => Manager.GetMyRank(),
    });

    ZelqResult RefreshBadge()
    {
        // Goes first because it can remove the root path under which the next two dots lie.
        Manager.RefreshProgressRewardBadges();
        BadgeWrapper.SetDot(Manager.RESULT_BADGE_PATH, Manager.IsSeasonFinished);
        BadgeWrapper.SetDot(Manager.NEW_ROUND_BADGE_PATH, Manager.IsNewRoundBannerUnseen);
        return ZelqResult.Success;
    }
}
