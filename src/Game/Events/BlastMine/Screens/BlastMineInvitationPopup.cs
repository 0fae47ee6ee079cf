/*
 * The common part of the popups that offer a round: it builds their frame, logs each visit and
 * starts the round. Choose names the popup to open, and Build binds the shared parts before the
 * subclass adds its own. StartRound asks the manager, and on success OpenMainAsync shows the main
 * popup and waits for its answer. hasLogged ties these together: whichever comes first of
 * starting, declining and leaving writes the visit's one entry.
 */
namespace Orbolo;

/// <summary>
/// What the popups before a round share. Once it has started they hide behind its page, and close with that page's answer.
/// </summary>
public abstract class BlastMineInvitationPopup : BasePopupHandler
{
    const float HeadingHeight = 44, NotNowHeight = 72;

    [Bound] internal Image mainIllust = null!;
    [Bound] internal Label titleText = null!, descText = null!;
    [Bound] internal TimerHolder timerHolder = null!;
    [Bound] internal BlastMineStageProgressView stages = null!;
    [Bound] internal CustomButton actionBtn = null!, notNowBtn = null!;

    bool hasLogged;

    protected static BlastMineManager Manager => BlastMineManager.Instance;

    /// <summary>The name of the one that a tap leads to. Today's start then counts as shown.</summary>
    public static string Choose()
    {
        // Marked before the choice is made, so it happens for the transition popup as well.
        Manager.MarkStartPopupShown();
        return Manager.ResolveOpenAction() == BlastMineOpenAction.TransitionPopup
            ? nameof(BlastMineTransitionPopup)
            : nameof(BlastMineStartPopup);
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        // Without this reset, a popup that is shown a second time would log nothing.
        hasLogged = false;
        timerHolder.SetTimer(TimerKeys.BlastMineDaily);
        return base.OnWillEnter(param);
    }

    public override ZelqResult OnDidLeave()
    {
        base.OnDidLeave();
        // Catches the ways of closing that pass neither button; after a start or a "Not Now" the
        // entry exists and this does nothing.
        LogOnce(started: false);
        BlastMineLook.RedrawLobbyBanner();
        return ZelqResult.Success;
    }

    public void OnClickNotNow()
    {
        LogOnce(started: false);
        Scene.CloseByNamePopup(GetType().Name);
    }

    /// <summary>
    /// The callback fill runs last, when the texts, the buttons and the stage view are bound, so a
    /// subclass can use all of them in it.
    /// </summary>
    protected static GameObject Build<T>(Action<T, EventStart> fill) where T : BlastMineInvitationPopup, new() =>
        EventFrame.Start<T>(BlastMineLook.Event, "", (popup, start) =>
        {
            popup.mainIllust = start.Hero;
            popup.actionBtn = start.Button;
            popup.timerHolder = start.Timer().EndsInvitation();
            popup.titleText = start.Panel.Label("", TextLook.Heading with { Size = 32 }, 560).FromTop(0, 502);
            popup.descText = start.Message.FromTop(0, 570).Sized(540, 84);
            popup.stages = BlastMineStageProgressView.Build(start.Room).At(0, -HeadingHeight / 2);
            popup.notNowBtn = start.Panel.Button("Not Now", Tone.Plain, 240, NotNowHeight)
                .At(0, -NotNowHeight / 2 - 14, ChildAlign.LowerCentre);
            popup.notNowBtn.OnClick(popup.OnClickNotNow);
            start.Info().OnClick(BlastMineTutorialPopup.Show);
            fill(popup, start);
        }, button: "Start", room: HeadingHeight + BlastMineStageProgressView.Height);

    protected abstract void Log(bool started);

    protected void StartRound(bool isFromForcePopup, bool isNewJoin)
    {
        // Logged before the outcome is known, so the entry stands for the press and not for a
        // round that really began.
        LogOnce(started: true);
        // A refusal is sorted by cause. Offline brings the server notice; with no round joined,
        // the popup closes and the ended notice appears. If a round is joined already, as after a
        // second press, nothing more happens.
        if (Manager.StartRound(isFromForcePopup, isNewJoin))
            OpenMainAsync().Forget();
        else if (!Manager.IsOnline)
            ServerUnavailableNotice.ShowEntryBlocked();
        else if (!Manager.HasJoinedRound)
        {
            Scene.CloseByNamePopup(GetType().Name);
            EndedNotice.Show(BlastMineLook.Event);
        }
    }

    protected void LogOnce(bool started)
    {
        if (!hasLogged)
            Log(started);
        hasLogged = true;
    }

    protected void SetTexts(string? title, string descriptionKey)
    {
        RtlTextHelper.SetText(titleText, title);
        descText.Write(descriptionKey);
    }

    [SkipExecTimeCheck]
    protected async Task OpenMainAsync()
    {
        // This popup steps aside first and stays alive behind the main one, because the answer has
        // to be passed on through it.
        await StepAsideAsync();
        var answer = await Scene.ShowAsync(nameof(BlastMineMainPopup));
        // The wait lasts as long as the main popup is open, and this one may be gone by then,
        // hence the test.
        if (this != null)
            Scene.CloseByNamePopup(GetType().Name, answer);
    }
}
