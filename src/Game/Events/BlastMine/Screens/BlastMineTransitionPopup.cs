/*
 * Leads the player from a claimed round to what comes next. OnWillEnter settles the kind from the
 * manager's state and dresses the popup for it: stages and a start button for another round, or a
 * cup and "Continue" at the end of the day. OnClickAction and Log then go by that stored kind, so
 * they match what was shown.
 */
namespace Orbolo;

public enum BlastMineTransitionKind { NextStage = 0, Retry = 1, End = 2 }

/// <summary>Between rounds: the next stage, another try, or the end of the day. Its parameter is the rank just claimed.</summary>
public class BlastMineTransitionPopup : BlastMineInvitationPopup
{
    /// <summary>What stands in place of the stages at the end of the day.</summary>
    [Bound] internal GameObject cup = null!;

    BlastMineTransitionKind kind;
    int prevRank;

    /// <summary>
    /// The end of the day is tested first and wins over the attempt. Otherwise attempt 1 means a
    /// stage not yet tried, and attempt 2, for example, means a retry.
    /// </summary>
    public static BlastMineTransitionKind ResolveKind() =>
        Manager.TodayFinished ? BlastMineTransitionKind.End
        : Manager.CurrentAttempt != 1 ? BlastMineTransitionKind.Retry
        : BlastMineTransitionKind.NextStage;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Falls back to 0 when no rank was passed. It is kept only for the retry report.
        prevRank = param as int? ?? 0;
        // Fixed once at opening, since the manager's state can move on while the popup is up.
        kind = ResolveKind();
        var isEnd = kind == BlastMineTransitionKind.End;
        BlastMineIllust.Apply(mainIllust, BlastMineIllust.Load(isEnd ? BlastMineIllust.FinishName : BlastMineIllust.OpenName));
        actionBtn.UpdateText(isEnd ? "Continue" : "Start");
        notNowBtn.gameObject.SetActive(!isEnd);
        cup.SetActive(isEnd);
        stages.gameObject.SetActive(!isEnd);
        // Only a retry asks for the retry glow; otherwise the stage view may announce a newly
        // reached stage.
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
                // No further round follows today, so the countdown is stopped and then put into
                // its finished look.
                timerHolder.StopTimer();
                timerHolder.SetTimerFinished();
                // The end is reported on opening, whatever the player does next.
                BlastMineLogger.SendEnd(Manager.CurrentStage, Manager.CurrentTier, clearedStage3: true);
                break;
        }
        return ZelqResult.Success;
    }

    public void OnClickAction()
    {
        // Another round is started as a continuation, with isNewJoin false, unlike the day's first
        // one. At the end the button merely closes the popup.
        if (kind != BlastMineTransitionKind.End)
        {
            StartRound(isFromForcePopup: false, isNewJoin: false);
            return;
        }
        LogOnce(started: true);
        Scene.CloseByNamePopup(nameof(BlastMineTransitionPopup));
    }

    /// <summary>
    /// Has no case for the end of the day, because OnWillEnter has already reported it.
    /// </summary>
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
