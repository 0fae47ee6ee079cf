/*
 * Draws the event's strip and opens the matching popup when it is tapped. Redraw asks the manager
 * which action is open, hides the strip if there is none, and otherwise shows either the
 * invitation or the small board. A tap on either half goes through Open, which admits one popup at
 * a time and redraws the strip when that popup closes. The info class holds the invitation's look
 * and passes its button on to the strip.
 */
namespace Orbolo;

/// <summary>The strip under the popup before a level: an invitation, or the joined round's board in small.</summary>
public class BlastMinePopupBanner : Component
{
    internal const float Width = 600, Height = 170;

    [Bound] internal BlastMinePopupBannerInfo notJoinedInfo = null!;
    [Bound] internal BlastMinePopupBannerProgress joinedProgress = null!;

    /// <summary>A popup that it has opened is still there.</summary>
    bool isClicked;

    /// <summary>Without a connection the board stays as it was drawn.</summary>
    bool hasBoard;

    static BlastMineManager Manager => BlastMineManager.Instance;

    public void Redraw()
    {
        var action = TrovaneHelper.IsServiceUnavailable ? BlastMineOpenAction.None : Manager.ResolveOpenAction();
        // ClaimAndGiveWay is reached only when the action itself would let the strip show, as &&
        // stops early. If it answers true, the strip stays hidden.
        gameObject.SetActive(action is not (BlastMineOpenAction.None or BlastMineOpenAction.ClosedForJoin)
            && !BlastMineManager.ClaimAndGiveWay());
        if (!gameObject.ActiveSelf)
            return;
        if (action == BlastMineOpenAction.MainPopup)
            ShowProgress();
        else
            ShowNotJoined();
    }

    public void OnClickStart() => Open(BlastMineInvitationPopup.Choose);

    public void OnClickProgress() => Open(() => nameof(BlastMineMainPopup));

    [Template(nameof(BlastMinePopupBanner))]
    static GameObject Build()
    {
        var banner = GameObject.Rect(nameof(BlastMinePopupBanner)).rect.Sized(Width, Height).Add<BlastMinePopupBanner>();
        var card = banner.Panel(Width, Height);
        banner.notJoinedInfo = BlastMinePopupBannerInfo.Build(card);
        banner.joinedProgress = BlastMinePopupBannerProgress.Build(card).Off();
        // The clear image gives the button a surface to receive touches across the board without
        // covering the picture.
        var touch = banner.joinedProgress.Add<Image>().Tinted(Tint.Clear).Add<Button>().OnClick(banner.OnClickProgress);
        touch.Look = ControlLook.None;
        return banner.gameObject;
    }

    void ShowNotJoined()
    {
        joinedProgress.gameObject.SetActive(false);
        notJoinedInfo.gameObject.SetActive(true);
        notJoinedInfo.SetButtonAction(OnClickStart);
        notJoinedInfo.SetTimer();
    }

    void ShowProgress()
    {
        notJoinedInfo.gameObject.SetActive(false);
        joinedProgress.gameObject.SetActive(true);
        // The first draw happens even offline, so the strip is not left empty. After that an
        // offline redraw returns here and keeps the old rows.
        if (hasBoard && !Manager.IsOnline)
            return;
        hasBoard = true;
        Manager.RefreshIfOnline();
        joinedProgress.SetData(Manager.GetLeaderboard());
    }

    /// <summary>
    /// Takes a function rather than a name, so the popup is chosen at the moment of an accepted tap
    /// and not at all for an ignored one.
    /// </summary>
    void Open(Func<string> choosePopup)
    {
        if (isClicked)
            return;
        // Set before the popup is shown, so a second tap during opening is turned away.
        isClicked = true;
        var shown = Scene.ShowPopup(choosePopup(), null, _ =>
        {
            isClicked = false;
            // The strip may be gone by the time the popup closes, hence the check before
            // redrawing.
            this.Live()?.Redraw();
        });
        // A popup that failed to open must not leave the strip deaf to taps. With &= the flag can
        // only be cleared: if the closing callback has already run and set false, a plain
        // assignment would set it to true again.
        isClicked &= !shown.HasError();
    }
}

/// <summary>The strip's invitation, with the time that is left of the day.</summary>
public class BlastMinePopupBannerInfo : Component
{
    [Bound] internal TimerHolder timerHolder = null!;

    /// <summary>
    /// Overwritten at each redraw, so "Join" runs one handler however often the strip is drawn.
    /// </summary>
    Action? buttonAction;

    public static BlastMinePopupBannerInfo Build(Component parent)
    {
        var info = parent.Rect("Invitation", BlastMinePopupBanner.Width, BlastMinePopupBanner.Height).Add<BlastMinePopupBannerInfo>();
        info.Icon(BlastMineIllust.OpenName, 134).At(-212, 6);
        info.Label("Blow up the most bubbles with Bombs!", TextLook.Body with { Size = 24 }, 250, lines: 2).At(-14, 30);
        info.Button("Join", Tone.Green, 150, 76).At(200, 2).OnClick(info.OnClickButton);
        info.timerHolder = info.Countdown().At(-14, -34);
        return info;
    }

    public void SetButtonAction(Action action) => buttonAction = action;

    public void SetTimer() => timerHolder.SetTimer(TimerKeys.BlastMineDaily);

    void OnClickButton() => buttonAction?.Invoke();
}
