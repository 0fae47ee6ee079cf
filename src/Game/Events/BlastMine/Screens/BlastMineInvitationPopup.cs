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
        Manager.MarkStartPopupShown();
        return Manager.ResolveOpenAction() == BlastMineOpenAction.TransitionPopup
            ? nameof(BlastMineTransitionPopup)
            : nameof(BlastMineStartPopup);
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        hasLogged = false;
        timerHolder.SetTimer(TimerKeys.BlastMineDaily);
        return base.OnWillEnter(param);
    }

    public override ZelqResult OnDidLeave()
    {
        base.OnDidLeave();
        LogOnce(started: false);
        BlastMineLook.RedrawLobbyBanner();
        return ZelqResult.Success;
    }

    public void OnClickNotNow()
    {
        LogOnce(started: false);
        Scene.CloseByNamePopup(GetType().Name);
    }

    protected static GameObject Build<T>(Action<T, EventStart> fill) where T : BlastMineInvitationPopup, new() =>
        EventFrame.Start<T>(BlastMineLook.Event, "", (popup, start) =>
        {
            popup.mainIllust = start.Hero;
            popup.actionBtn = start.Button;
            popup.timerHolder = start.Timer();
            popup.titleText = start.Panel.Label("", TextLook.Heading with { Size = 32 }, 560).FromTop(0, 502);
            popup.descText = start.Message.FromTop(0, 570).Sized(540, 84);
            popup.stages = BlastMineStageProgressView.Build(start.Room).At(0, -HeadingHeight / 2);
            popup.notNowBtn = start.Panel.Button("Not Now", Tone.Plain, 240, NotNowHeight).At(0, -NotNowHeight / 2 - 14, ChildAlign.LowerCentre);
            popup.notNowBtn.OnClick(popup.OnClickNotNow);
            start.Info().OnClick(BlastMineTutorialPopup.Show);
            fill(popup, start);
        }, button: "Start", room: HeadingHeight + BlastMineStageProgressView.Height);

    protected abstract void Log(bool started);

    protected void LogOnce(bool started)
    {
        if (!hasLogged)
            Log(started);
        hasLogged = true;
    }

    protected void SetTexts(string? title, string descriptionKey)
    {
        RtlTextHelper.SetText(titleText, title);
        RtlTextHelper.SetText(descText, LocalizationHelper.GetString(descriptionKey));
    }

    [SkipExecTimeCheck]
    protected async Task OpenMainAsync()
    {
        gameObject.SetActive(false);
        var answer = await Scene.ShowAsync(nameof(BlastMineMainPopup));
        if (this != null)
            Scene.CloseByNamePopup(GetType().Name, answer);
    }
}

/// <summary>Invites to the day's first round. Its parameter is true when it opens by itself.</summary>
public class BlastMineStartPopup : BlastMineInvitationPopup
{
    [Bound] internal LockedStart lockedStateRoot = null!;

    bool isLocked, isFromForcePopup;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        isFromForcePopup = param is true;
        SetTexts(LocalizationHelper.GetString(BlastMineTexts.StartTitle), BlastMineTexts.StartDesc);
        isLocked = lockedStateRoot.ShowFor(Manager);
        notNowBtn.gameObject.SetActive(!isLocked);
        stages.Apply(Manager.CurrentStage, isRetry: false);
        return ZelqResult.Success;
    }

    public void OnClickStart()
    {
        if (isLocked)
        {
            lockedStateRoot.Shake();
            return;
        }
        LogOnce(started: true);
        if (Manager.StartRound(isFromForcePopup, isNewJoin: true))
            OpenMainAsync().Forget();
        else
            ServerUnavailableNotice.ShowEntryBlocked();
    }

    protected override void Log(bool started)
    {
        if (isFromForcePopup && !isLocked)
            BlastMineLogger.SendStart(Manager.CurrentStage, Manager.CurrentTier, started);
    }

    [Template(nameof(BlastMineStartPopup))]
    static GameObject Build() => Build<BlastMineStartPopup>((popup, start) =>
    {
        start.Button.OnClick(popup.OnClickStart);
        popup.lockedStateRoot = LockedStart.Build(start);
        popup.lockedStateRoot.lockedClickArea.OnClick(popup.OnClickStart);
    });
}

public enum BlastMineTransitionKind { NextStage = 0, Retry = 1, End = 2 }

/// <summary>Between rounds: the next stage, another try, or the end of the day. Its parameter is the rank just claimed.</summary>
public class BlastMineTransitionPopup : BlastMineInvitationPopup
{
    /// <summary>What stands in place of the stages at the end of the day.</summary>
    [Bound] internal GameObject cup = null!;

    BlastMineTransitionKind kind;
    int prevRank;

    public static BlastMineTransitionKind ResolveKind() =>
        Manager.TodayFinished ? BlastMineTransitionKind.End
        : Manager.CurrentAttempt != 1 ? BlastMineTransitionKind.Retry
        : BlastMineTransitionKind.NextStage;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        prevRank = param as int? ?? 0;
        kind = ResolveKind();
        var isEnd = kind == BlastMineTransitionKind.End;
        BlastMineIllust.Apply(mainIllust, BlastMineIllust.Load(isEnd ? BlastMineIllust.FinishName : BlastMineIllust.OpenName));
        actionBtn.UpdateText(isEnd ? "Continue" : "Start");
        notNowBtn.gameObject.SetActive(!isEnd);
        cup.SetActive(isEnd);
        stages.gameObject.SetActive(!isEnd);
        stages.Apply(Manager.CurrentStage, kind == BlastMineTransitionKind.Retry);

        switch (kind)
        {
            case BlastMineTransitionKind.NextStage:
                SetTexts(
                    LocalizedStringFormatter.Format(BlastMineTexts.NextStageTitleFormat, Manager.CurrentStage),
                    BlastMineTexts.NextStageDesc);
                break;
            case BlastMineTransitionKind.Retry:
                SetTexts(LocalizationHelper.GetString(BlastMineTexts.RetryTitle), BlastMineTexts.RetryDesc);
                break;
            default:
                SetTexts(LocalizationHelper.GetString(BlastMineTexts.EndClearedTitle), BlastMineTexts.EndClearedDesc);
                timerHolder.StopTimer();
                timerHolder.SetTimerFinished();
                BlastMineLogger.SendEnd(Manager.CurrentStage, Manager.CurrentTier, clearedStage3: true);
                break;
        }
        return ZelqResult.Success;
    }

    public void OnClickAction()
    {
        LogOnce(started: true);
        if (kind == BlastMineTransitionKind.End)
            Scene.CloseByNamePopup(nameof(BlastMineTransitionPopup));
        else if (Manager.StartRound(isFromForcePopup: false, isNewJoin: false))
            OpenMainAsync().Forget();
    }

    protected override void Log(bool started)
    {
        if (kind == BlastMineTransitionKind.Retry)
            BlastMineLogger.SendRetry(Manager.CurrentStage, Manager.CurrentTier, started, prevRank);
        else if (kind == BlastMineTransitionKind.NextStage)
            BlastMineLogger.SendNext(Manager.CurrentStage, Manager.CurrentTier, started);
    }

    [Template(nameof(BlastMineTransitionPopup))]
    static GameObject Build() => Build<BlastMineTransitionPopup>((popup, start) =>
    {
        start.Button.OnClick(popup.OnClickAction);
        popup.cup = start.Room.Icon("event_cup", 160).At(0, -10).gameObject;
    });
}
