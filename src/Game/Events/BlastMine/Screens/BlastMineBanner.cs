/*
 * Shows the event in the lobby and leads a tap to the right popup. DrawOpen settles whether the
 * banner is visible and which timer and rank it bears, and OnClickBtn follows the manager's
 * ResolveOpenAction. If the main popup closes because Play was pressed, OnPopupClosed passes on to
 * the lobby's ready popup.
 */
namespace Orbolo;

public class BlastMineNoticeBadgeInitializer() : RedDotInitializer(BlastMineManager.NOTICE_BADGE_PATH);

/// <summary>Blast Mine in the lobby: the time of the round or of the day, and the player's rank.</summary>
public class BlastMineBanner : RivalBoardBanner
{
    public override IEventSeasonStatus SeasonStatus => BlastMineSeasonStatus.Instance;

    protected override IRivalRound Round => Manager;

    protected override string RootBadgePath => BlastMineManager.ROOT_BADGE_PATH;

    /// <summary>
    /// The order matters, because ClaimAndGiveWay enters a claim: it must not be called while no
    /// round can start.
    /// </summary>
    protected override bool HasPreview => IsOpenNow && !BlastMineManager.ClaimAndGiveWay();

    static BlastMineManager Manager => BlastMineManager.Instance;

    static bool IsOpenNow => BlastMineSchedule.CanStartRound(TimeHelper.NowUtc);

    public override void OnClickBtn()
    {
        // Caught first, because ResolveOpenAction answers None for a locked event, which would
        // bring up the server notice below instead.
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
                // Choose also marks today's start popup as shown, so it should be called only when
                // a popup really opens.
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
        // Only the cases that open no popup get here. The banner may still show a state that has
        // passed, so it is drawn again.
        Redraw();
    }

    protected override void DrawOpen()
    {
        var isJoined = Manager.HasJoinedRound;
        // A joined round shows whatever the schedule says. Giving way to another event has one
        // exception, the Ended mode, which keeps a finished round within reach. A banner that the
        // first condition hides enters no claim.
        gameObject.SetActive((isJoined || IsOpenNow && !Manager.TodayFinished)
            && (!BlastMineManager.ClaimAndGiveWay() || BannerModeResolver.Resolve(BlastMineSeasonStatus.Instance) == BannerMode.Ended));
        if (!gameObject.ActiveSelf)
            return;
        view.ShowTimer(isJoined ? TimerKeys.BlastMine : TimerKeys.BlastMineDaily);
        // Offline, a joined round shows the rank as unknown rather than one that may be out of
        // date.
        ShowRank(!isJoined ? NoRank : Manager.IsOnline ? Manager.GetMyRank() : UnknownRank);
        Manager.RefreshResultBadge();
    }

    protected override void OnPopupClosed(object? answer)
    {
        base.OnPopupClosed(answer);
        if (answer is BlastMineMainPopup.ReturnValue.PressedPlay)
            RewardLobby.Page.Live()?.ResolveAndOpenReadyPopupAsync().Forget();
    }

    [Template(nameof(BlastMineBanner))]
    static GameObject Build() => Build<BlastMineBanner>(
        new BannerLook(BannerShape.Shield, KeyColour.Orange, BlastMineLook.Token),
        (_, view) => view.RedDot<BlastMineNoticeBadgeInitializer>());
}
