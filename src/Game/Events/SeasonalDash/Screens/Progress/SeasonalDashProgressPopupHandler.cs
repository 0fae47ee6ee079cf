/*
 * Runs the page of the dash from entry to leaving. OnWillEnter checks the season, draws the top
 * and the globe, finds the current stage and step, and starts the asynchronous drawing on a token
 * that lives as long as the visit. Taps on the tabs, the help and the way out first go to an open
 * reward bubble, and act further when there was none. The recap uses the same token, so leaving
 * the page cancels it too.
 */
namespace Orbolo;

/// <summary>
/// The page of the dash: the globe, the steps of a stage and its gift. It replays what was passed since it was last open.
/// </summary>
public partial class SeasonalDashProgressPopupHandler : BasePopupHandler
{
    public const string TemplateName = "SeasonalDashProgressPopup";

    public class Param
    {
        /// <summary>All stages that wait are claimed together.</summary>
        public bool mergeReachedRewards;
    }

    SeasonalDashData curResourceData = null!;
    EventProgressController eventProgress = null!;
    CancellationTokenSource? popupLifecycleCts;
    Tween toastSequence;
    bool mergeReachedRewards, isCanGetReward, isRecapping;
    int getRewardIndex = -1, curStage, curStep;

    public override bool UseBlocker => false;
    public override bool NeedSubCamera => true;

    bool IsCountBased => curResourceData.isCountBased;

    /// <summary>A count or a level, as the season has it.</summary>
    int CurrentValue => IsCountBased ? SeasonalDash.ClearedLevelCount : SeasonalDash.GetLastLevelNumber();

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        mergeReachedRewards = param is Param { mergeReachedRewards: true };
        // One pattern turns away both a missing season and one that is no longer active, so data
        // is not null below.
        if (SeasonHelper.CurrentSeasonalDashData is not { IsSeasonalDashActive: true } data)
        {
            DebugWrapper.LogWarning("Seasonal Dash Data is null!!");
            return Refuse();
        }
        // Must be set before anything asks for IsCountBased or CurrentValue, which read it without
        // a null check.
        curResourceData = data;
        SeasonalDash.NoteOpeningSeen();
        DrawTop();
        DrawCenter();
        (curStage, curStep) = SeasonalDash.GetCurrentStepInfo(-1);
        // Stage -1 means no current step was found. The page is refused before a token exists, so
        // no asynchronous drawing is left behind.
        if (curStage == -1)
        {
            DebugWrapper.LogError("Seasonal Dash current Data is error!!");
            return Refuse();
        }
        CtsHelper.ReAllocate(ref popupLifecycleCts);
        DrawUI(popupLifecycleCts!.Token).Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        toastSequence.Kill();
        CtsHelper.TryRelease(ref popupLifecycleCts);
        return base.OnWillLeave();
    }

    public override void OnClickEscape()
    {
        HapticHelper.TryPlayHaptic(HapticType.Light);
        if (CanEscape())
            CheckClosePopup();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // Covers a page that is destroyed without having left first; its running tasks are
        // cancelled here.
        CtsHelper.TryRelease(ref popupLifecycleCts);
    }

    static ZelqResult Refuse()
    {
        Scene.CloseByNamePopup(TemplateName);
        return ZelqResult.Failure;
    }

    /// <summary>A reward that waits is claimed first.</summary>
    void CheckClosePopup()
    {
        // A tap that closes the bubble is used up by that, so leaving takes a second tap.
        if (TryCloseBubble())
            return;
        if (isCanGetReward)
            ShowRewardPopup();
        else
            Scene.CloseByNamePopup(TemplateName);
    }

    void ShowTutorialPopup()
    {
        if (!TryCloseBubble())
            Scene.ShowPopup(SeasonalDashKit.TutorialPopup);
    }

    void HandleTabToggle(int index)
    {
        if (TryCloseBubble())
            return;
        var tab = tabBtn[index];
        SoundWrapper.Play(tab.IsOpenState ? "common_button" : "wrong");
        // The index counts from 0 and the text from 1, so the bare index names the stage before:
        // tab 1 asks for Stage 1, tab 2 for Stage 2.
        if (!tab.IsOpenState)
            ShowToast(LocalizedStringFormatter.Format("Complete Stage {0} to unlock!", index));
        else if (!tab.IsSelected)
            UpdateBottomUI(index, CurrentValue);
    }

    bool TryCloseBubble()
    {
        // Read before the bubble is killed, since the answer tells the caller whether this tap was
        // spent on it.
        var isOpen = rewardBox.GetStateRewardBubble();
        rewardBox.KillAndAbandonBubble();
        return isOpen;
    }

    void ShowToast(string message)
    {
        // The old toast must stop first, or its completion would hide the new message early. The
        // text then starts again from 110.
        toastSequence.Kill();
        toastText.Rect.AnchoredPosition = new(0, 110);
        RtlTextHelper.SetText(toastText, message);
        toastText.gameObject.SetActive(true);
        toastSequence = Tween.MoveAnchoredY(toastText.Rect, 210, 2).LinkTo(this).OnComplete(() => toastText.gameObject.SetActive(false));
    }

    void PlayRecap()
    {
        if (isRecapping || popupLifecycleCts is null)
            return;
        isRecapping = true;
        eventProgress.ShowObjsUpToStage(0);
        PlayRecapAsync(popupLifecycleCts.Token).Forget();
    }

    [NonTryCatchable]
    async Task PlayRecapAsync(CancellationToken token)
    {
        // Held until the method ends, also when the token cancels one of the awaits, so input
        // comes back in either case.
        using var _ = new ScreenMultiLock(enableCurtain: false);
        await Slide(hudUIMoveDuration, topDestYPos, bottomDestYPos);
        await eventProgress.ShowObjsUpToStageWithAnim(0, SeasonalDash.StepCount, token);
        await eventProgress.FinalObjectWithAnim(token);
        await Slide(.2f, 0, 0);

        // Waits, then moves both parts together, as Join ties the bottom to the move of the head.
        // The way out takes .4 + .4 = .8 seconds, the way back .2 + .4 = .6.
        Task Slide(float delay, float top, float bottom) => Tween.Sequence().LinkTo(this)
            .Wait(delay)
            .Append(Tween.MoveAnchoredY(topRect, top, hudUIMoveDuration))
            .Join(Tween.MoveAnchoredY(bottomRect, bottom, hudUIMoveDuration))
            .Await(token);
    }
}
