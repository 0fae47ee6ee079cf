/*
 * Draws the progress page: title, picture, bar, steps, tabs and button. DrawUI compares the
 * progress shown last with CurrentValue, replays the difference if there is any and then settles
 * the page in DrawBottom, which a claim calls too. DrawCenter has to run before them because it
 * creates eventProgress. Values are either counts of cleared levels or level numbers, as
 * IsCountBased says, and goals must be of the same kind.
 */
namespace Orbolo;

public partial class SeasonalDashProgressPopupHandler
{
    const int Steps = SeasonalDash.StepsPerStage;

    /// <summary>Each step fills a third of the bar.</summary>
    internal static float CalculateProgressBarWidth(int startLv, List<int> sectionLvList, int currentLv)
    {
        if (!Validator.Validate(sectionLvList.Count > 0, "sectionLvList is null or empty"))
            return 0;
        // Pairs each goal with the one before it, the first with startLv; Zip drops the surplus
        // last entry. With start 0, goals 5, 10 and 20 and level 12 the shares are 1, 1 and .2, so
        // 2.2 thirds of maxFillWidth are filled. Goals must rise strictly, as each share divides
        // by the gap.
        var thirds = sectionLvList.Zip(
            [startLv, .. sectionLvList], (goal, from) => Math.Clamp((currentLv - from) / (float)(goal - from), 0, 1));
        return thirds.Sum() * maxFillWidth / Steps;
    }

    List<int> GoalsOf(int stage) =>
        IsCountBased ? SeasonalDash.GetTargetCountsInStageGroup(stage) : SeasonalDash.GetLevelsInStageGroup(stage);

    Vector2 FillSize(int stage, int value)
    {
        // Level goals are level numbers, so the start level is added; counts begin at zero.
        var start = SeasonalDash.TotalBefore(stage) + (IsCountBased ? 0 : SeasonalDash.GetSeasonalDashStartLevelNumber());
        return fillRect.SizeDelta with { X = CalculateProgressBarWidth(start, GoalsOf(stage), value) };
    }

    void DrawTop()
    {
        curResourceData.DressTitle(titleRibbon);
        descText.gameObject.SetActive(!SeasonalDash.IsAllReceived);
        descText.Write(curResourceData.StartPopupDesc);
        descText.Color = curResourceData.ProgressDescColor;
        // A material that can't be loaded leaves the label as it is.
        if (Assets.Load<Material>(curResourceData.DescFontMaterialKey!) is { } material)
            descText.Material = material;
        eventTimer.SetTimer(TimerKeys.SeasonalDash);
    }

    void DrawCenter()
    {
        bg.Sprite = SeasonalDashKit.Find(curResourceData.SeasonalBgSprite) ?? bg.Sprite;
        eventProgress = Templates.Get(curResourceData.SeasonalProgressTemplate!)!.Create<EventProgressController>(centerProgressTr);
    }

    [NonTryCatchable]
    async Task DrawUI(CancellationToken cancellationToken)
    {
        var lastShown = IsCountBased ? SeasonalDash.PrevClearedLevelCount : SeasonalDash.PrevViewPoint;
        var (prevStage, prevStep) = SeasonalDash.GetCurrentStepInfo(lastShown);
        SetCurClearedLvUI(prevStage);
        // Draws the old state first, from which the animation then grows.
        if (lastShown < CurrentValue && !SeasonalDash.IsAllReceived)
        {
            OpenTabs(prevStage);
            eventProgress.ShowObjsUpToStage(prevStage * Steps + prevStep);
            UpdateBottomUI(prevStage, lastShown);
            rewardBox.DrawAll(prevStage, isForceSetting: true);
            await DrawUIWithAnimation(prevStage, lastShown, cancellationToken);
        }
        DrawBottom();
        // Saved last: an exception out of the animation leaves the old value, and the next opening
        // plays it again.
        UpdateProgressState();
    }

    /// <summary>The next opening replays from here.</summary>
    void UpdateProgressState()
    {
        if (IsCountBased)
            SeasonalDash.PrevClearedLevelCount = CurrentValue;
        else
            SeasonalDash.PrevViewPoint = CurrentValue;
    }

    [NonTryCatchable]
    async Task DrawUIWithAnimation(int stage, int lastShown, CancellationToken cancellationToken)
    {
        using var _ = new ScreenMultiLock(enableCurtain: false);
        await Tween.Size(fillRect, FillSize(stage, CurrentValue), .5f).Ease(Ease.OutQuad).LinkTo(this).Await(cancellationToken);
        await Wait.Seconds(.05f, cancellationToken);
        foreach (var (i, goal) in GoalsOf(stage).Index())
        {
            // Only goals passed since the last showing get a check: with 5 shown and 10 reached,
            // goal 10 counts and goal 5 doesn't. Goals of later stages aren't animated here;
            // DrawBottom draws the final state.
            if (goal <= lastShown || goal > CurrentValue)
                continue;
            // Steps count from one over all stages: stage 1 with i = 0 is step 4.
            var step = stage * Steps + i + 1;
            SeasonalDash.SendEventLog("Progress", step);
            await sectionObj[i].ShowCheckWithAnim(cancellationToken);
            await eventProgress.ShowObjsUpToStageWithAnim(step - 1, step, cancellationToken);
        }
        if (SeasonalDash.GetReceiveItemIndex() == SeasonalDash.StageInfos.Count)
            await eventProgress.FinalObjectWithAnim(cancellationToken);
        await Wait.Seconds(.3f, cancellationToken);
    }

    void DrawBottom()
    {
        var isDone = SeasonalDash.IsAllReceived;
        var waiting = SeasonalDash.ClaimableStages();
        isCanGetReward = waiting.Count > 0;
        // Stages count from one and the index from zero. With stages 1 and 2 waiting in that
        // order, merging takes index 1, otherwise index 0.
        getRewardIndex = isCanGetReward ? waiting[mergeReachedRewards ? ^1 : 0] - 1 : curStage;
        NameButton();
        // While a reward waits, the picture is complete up to its stage and no further, index 1
        // giving 6 steps. Otherwise stage 1 with 2 steps passed gives 5.
        eventProgress.ShowObjsUpToStage(isCanGetReward
            ? (getRewardIndex + 1) * Steps
            : isDone ? SeasonalDash.StepCount : curStage * Steps + curStep);
        // Has to precede UpdateBottomUI, because opening the tabs clears the choice.
        OpenTabs(getRewardIndex);
        UpdateBottomUI(getRewardIndex, CurrentValue);
        SetCurClearedLvUI(getRewardIndex);

        completeObj.SetActive(isDone);
        inCompleteObj.SetActive(!isDone);
        tabParentObj.SetActive(!isDone);
        recapText.Write(curResourceData.CompleteObjectDesc is { Length: > 0 } words ? words : "You've completed the seasonal object!");
    }

    void NameButton() => btnPlay.UpdateText(
        isCanGetReward ? "Claim" : SeasonalDash.IsAllReceived || !SeasonalDash.IsTimerRunning ? "Close" : "Play");

    void OpenTabs(int lastOpen)
    {
        foreach (var tab in tabBtn)
            tab.InitOpenState(lastOpen >= tab.index);
    }

    void UpdateBottomUI(int tabIndex, int value)
    {
        if (!Validator.Validate(GoalsOf(tabIndex).Count >= Steps, $"SeasonalDash.GetLevelsInStageGroup({tabIndex})가 3개 미만의 데이터를 반환했습니다."))
            return;
        foreach (var tab in tabBtn)
            tab.UpdateToggleState(tab.index == tabIndex);
        foreach (var (step, goal) in GoalsOf(tabIndex).Index())
        {
            var icon = SeasonalDashKit.Find($"{curResourceData.SeasonalLevelDecoSprite}{tabIndex + 1}_{step + 1}");
            // Counts run on over the stages, so the label shows only this stage's part: goal 12
            // after 10 earlier ones reads 2, while the check compares the full 12.
            var shown = IsCountBased ? goal - SeasonalDash.TotalBefore(tabIndex) : goal;
            sectionObj[step].SetSectionState(icon, $"{shown}", value >= goal, IsCountBased);
        }
        fillRect.SizeDelta = FillSize(tabIndex, value);
        rewardBox.DrawAll(tabIndex, isForceSetting: false);
    }

    void SetCurClearedLvUI(int stage)
    {
        curLvCount.transform.Parent!.gameObject.SetActive(IsCountBased);
        curLvCount.Text = $"{SeasonalDash.ClearedLevelCount - SeasonalDash.TotalBefore(stage)}";
    }
}
