namespace Orbolo;

/// <summary>The strip under the popup before a level: an invitation, or the joined round's board in small.</summary>
public class BlastMinePopupBanner : Component
{
    internal const float Width = 600, Height = 170;

    [Bound] internal GameObject notJoinedInfo = null!;
    [Bound] internal TimerHolder dailyTimer = null!;
    [Bound] internal BlastMinePopupBannerProgress joinedProgress = null!;

    /// <summary>A popup that it has opened is still there.</summary>
    bool isClicked;

    /// <summary>Without a connection the board stays as it was drawn.</summary>
    bool hasBoard;

    static BlastMineManager Manager => BlastMineManager.Instance;

    public void Redraw()
    {
        var action = TrovaneHelper.IsServiceUnavailable ? BlastMineOpenAction.None : Manager.ResolveOpenAction();
        gameObject.SetActive(action is not (BlastMineOpenAction.None or BlastMineOpenAction.ClosedForJoin) && !BlastMineManager.ClaimAndGiveWay());
        if (!gameObject.ActiveSelf)
            return;

        var isJoined = action == BlastMineOpenAction.MainPopup;
        notJoinedInfo.SetActive(!isJoined);
        joinedProgress.gameObject.SetActive(isJoined);
        if (!isJoined)
        {
            dailyTimer.SetTimer(TimerKeys.BlastMineDaily);
            return;
        }
        if (hasBoard && !Manager.IsOnline)
            return;
        hasBoard = true;
        Manager.RefreshIfOnline();
        joinedProgress.SetData(Manager.GetLeaderboard());
    }

    public void OnClickStart() => Open(BlastMineInvitationPopup.Choose);

    public void OnClickProgress() => Open(() => nameof(BlastMineMainPopup));

    [Template(nameof(BlastMinePopupBanner))]
    static GameObject Build()
    {
        var banner = GameObject.Rect(nameof(BlastMinePopupBanner)).rect.Sized(Width, Height).Add<BlastMinePopupBanner>();
        var card = banner.Panel(Width, Height);
        var info = card.Rect("Invitation", Width, Height);
        info.Icon(BlastMineIllust.OpenName, 134).At(-212, 6);
        info.Label("Blow up the most bubbles with Bombs!", TextLook.Body with { Size = 24 }, 250, lines: 2).At(-14, 30);
        info.Button("Join", Tone.Green, 150, 76).At(200, 2).OnClick(banner.OnClickStart);
        banner.dailyTimer = info.Countdown().At(-14, -34);
        banner.notJoinedInfo = info.gameObject;

        banner.joinedProgress = BlastMinePopupBannerProgress.Build(card).Off();
        var touch = banner.joinedProgress.Add<Image>().Tinted(Tint.Clear).Add<Button>().OnClick(banner.OnClickProgress);
        touch.Look = ControlLook.None;
        return banner.gameObject;
    }

    void Open(Func<string> choosePopup)
    {
        if (isClicked)
            return;
        isClicked = true;
        var shown = Scene.ShowPopup(choosePopup(), null, _ =>
        {
            isClicked = false;
            this.Live()?.Redraw();
        });
        isClicked &= !shown.HasError();
    }
}
