/*
 * Shows a slot's points on a gauge, with a reward for each step before the last and a chest for
 * the last one. BuildWhole makes the large bar, which SetValue, SetFillStart and FillToAsync
 * measure against the tier's goal. BuildStage makes the small bar, which SetStageValue measures
 * from one step to the next. These paths set the gauge first and then call RefreshMarks, which
 * takes the claimed state from the slot and may stretch the fill to the end.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

/// <summary>A slot's points against its steps: all of them inside the slot, only the present one on the board.</summary>
public sealed partial class AncientPulseProgressBar : Component
{
    [Bound] internal CheckpointGauge gauge = null!;
    [Bound] internal RectTransform fillTrack = null!, fillMask = null!;
    [Bound] internal Image maskedFill = null!;

    /// <summary>For the steps before the last, whose reward is the chest.</summary>
    internal RewardDrawer[] stepRewardDrawers = [];
    /// <summary>
    /// Shares its index with stepRewardDrawers; RefreshMarks walks the drawers and looks up the
    /// check of the same step.
    /// </summary>
    internal GameObject[] stepClaimedChecks = [];
    /// <summary>
    /// On the large bar this has one entry more than the drawers: the chest's button, at index
    /// LastStep.
    /// </summary>
    internal CustomButton[] stepRewardButtons = [];
    [Bound] internal GameObject chestRoot = null!, chestClaimedCheck = null!;

    /// <summary>On the board: the reward of the next step.</summary>
    [Bound(Optional = true)] internal RewardDrawer? stageRewardDrawer;

    readonly int[] stepAmounts = new int[LastStep];
    Action<int>? onStepRewardClicked;
    /// <summary>
    /// The layout that leaves room for the chest, noted once before any offset is added.
    /// </summary>
    Vector2? chestLayoutPosition, chestLayoutSize;

    public Transform ChestRoot => chestRoot.transform;

    /// <summary>
    /// Read from the gauge and not from the slot, so during a fill it follows the moving value.
    /// </summary>
    public int VisibleEP => (int)MathF.Round(gauge.CurrentValue);

    public void LayoutStepRewards()
    {
        foreach (var (step, cell) in stepRewardDrawers.Index())
            DrawStepReward(cell, step);
    }

    /// <summary>Shows the way to the next step, as the player last saw it.</summary>
    public void SetStageValue(SlotData slot, int tier)
    {
        var ep = slot.GetLastSeenCombinedEP(tier);
        var stage = GetStageIndex(tier, ep);
        // Counts from the previous step. With steps at 100 and 250 and 180 points seen, low is
        // 100, length is 150 and the gauge stands at 80 of 150.
        var low = slot.GetStepPoint(tier, stage - 1);
        var length = Math.Max(0, slot.GetStepPoint(tier, stage) - low);
        gauge.UpdateGaugeImmediate(Math.Clamp(ep - low, 0, length), length);
        RefreshMarks(slot);

        var isStageReward = stage < LastStep && stageRewardDrawer != null;
        stageRewardDrawer.Live()?.gameObject.SetActive(isStageReward);
        // Called for the chest as well, so that a bar that last showed a reward returns to its
        // wider layout.
        ApplyStageRewardLayout(isStageReward);
        if (!isStageReward)
            return;
        // Must come after RefreshMarks, which shows the chest while the last step is unclaimed.
        SetChestVisible(false);
        DrawStepReward(stageRewardDrawer!, stage);
    }

    public void SetValue(SlotData slot, int tier) => SetFillStart(slot, tier, slot.GetCombinedEP(tier));

    public void SetFillStart(SlotData slot, int tier, int fromEP)
    {
        // Without a goal above zero the bar keeps what it shows.
        if (slot.GetGoal(tier) is not (> 0 and var goal))
            return;
        ApplyStepAmounts(slot, tier);
        gauge.UpdateGaugeImmediate(Math.Clamp(fromEP, 0, goal), goal);
        RefreshMarks(slot);
    }

    public async Task FillToAsync(SlotData slot, int tier, int fromEP)
    {
        if (slot.GetGoal(tier) is not (> 0 and var goal))
            return;
        var from = Math.Clamp(fromEP, 0, goal);
        var to = Math.Max(0, slot.GetCombinedEP(tier));
        ApplyStepAmounts(slot, tier);
        gauge.UpdateGaugeImmediate(from, goal);
        // With equal amounts there is neither glow nor wait, only the marks are redrawn.
        if (to != from)
        {
            PlayFillGlow();
            await gauge.UpdateGaugeAsync(to, goal, StepFillDuration).Until(Alive);
        }
        // Comes after the fill, because RefreshMarks can stretch the mask to the track's end and
        // would spoil the motion.
        RefreshMarks(slot);
    }

    public void ApplyStepAmounts(SlotData slot, int tier)
    {
        for (var step = 0; step < stepAmounts.Length; step++)
            stepAmounts[step] = slot.GetStepPoint(tier, step);
        gauge.SetCheckpointAmounts(stepAmounts);
    }

    public void RefreshMarks(SlotData slot)
    {
        // A step shows either its reward or its check. The small bar has no such drawers, so there
        // only the chest is handled.
        foreach (var (step, cell) in stepRewardDrawers.Index())
        {
            cell.gameObject.SetActive(!slot.IsStepClaimed(step));
            stepClaimedChecks[step].SetActive(slot.IsStepClaimed(step));
        }
        var isDone = slot.IsStepClaimed(LastStep);
        SetChestVisible(!isDone);
        chestClaimedCheck.SetActive(isDone);
        // A claimed last step shows a full bar, whatever the gauge's value.
        if (isDone || gauge.IsFull)
            FillToTrackEnd();
    }

    /// <summary>A reward takes less room than the chest.</summary>
    public void ApplyStageRewardLayout(bool isStageReward)
    {
        var rect = gameObject.rect;
        // The offset is added to the noted layout, not to the present one, so repeated calls do
        // not add up: from 10 with an offset of 5 it is 15 each time.
        rect.AnchoredPosition = (chestLayoutPosition ??= rect.AnchoredPosition) + (isStageReward ? SlotStageRewardBarOffset : default);
        rect.SizeDelta = (chestLayoutSize ??= rect.SizeDelta) + (isStageReward ? SlotStageRewardBarSizeDelta : default);
    }

    public void SetChestVisible(bool visible) => chestRoot.SetActive(visible);

    public void SetStepRewardHandler(Action<int>? handler) => onStepRewardClicked = handler;

    public void OnClickStepReward(int stepIndex) => onStepRewardClicked?.Invoke(stepIndex);

    /// <summary>
    /// The small bar has no step buttons, so it can only answer for the last step, with the chest.
    /// Other steps without a button give null.
    /// </summary>
    public Transform? GetStepRewardAnchor(int stepIndex) =>
        stepRewardButtons.ElementAtOrDefault(stepIndex).Live()?.transform.Live() ?? (stepIndex == LastStep ? ChestRoot : null);

    /// <summary>
    /// The picture keeps the width of the whole track while the mask changes, so filling uncovers
    /// it instead of stretching it. A new track width therefore needs a new call.
    /// </summary>
    public void SyncMaskedFillWidth() => maskedFill.Rect.SetWidth(fillTrack.Size.X);

    public void FillToTrackEnd()
    {
        // With no extra size, the mask's width is just the span between its anchors, and the right
        // one now lies at the parent's edge.
        fillMask.AnchorMax = fillMask.AnchorMax with { X = 1 };
        fillMask.SizeDelta = fillMask.SizeDelta with { X = 0 };
    }

    /// <summary>The large bar inside a slot.</summary>
    internal static AncientPulseProgressBar BuildWhole(Component parent, float width)
    {
        var bar = Build(parent, width, 42, Tone.Purple, chestSize: 88);
        RectTransform[] marks = [.. StepRatios[..LastStep].Select(_ => bar.fillTrack.Rect("Step", 64, 64))];
        bar.gauge.checkpoints = [.. marks.Select(static (mark, step) => new CheckpointGauge.Checkpoint(StepRatios[step], Icon: mark))];
        // Plate, reward and check are added in this order, so that each is drawn over the one
        // before.
        foreach (var mark in marks)
            mark.Icon("round_plain", 66).At(0, -2);
        bar.stepRewardDrawers = [.. marks.Select(static mark => mark.RewardCell().At(0, 2).Scaled(.68f))];
        bar.stepClaimedChecks = [.. marks.Select(static mark => mark.Icon("seal_chosen", 66).Off().gameObject)];
        // The chest's parent is appended last, which gives its button the index LastStep.
        bar.stepRewardButtons =
            [.. marks.Append(bar.chestRoot.transform.Parent!).Select(static (mark, step) => mark.TapArea($"Step {step + 1}", 84, 84))];
        bar.gauge.gaugeText!.Sized(190, 36).At(-146, 1, ChildAlign.MiddleRight);
        return bar;
    }

    /// <summary>The small one below a guardian.</summary>
    internal static AncientPulseProgressBar BuildStage(Component parent, float width)
    {
        var bar = Build(parent, width, 24, Tone.Blue, chestSize: 58);
        bar.gauge.gaugeText!.Off();
        bar.stageRewardDrawer = bar.RewardCell().At(26, 17, ChildAlign.MiddleRight).Scaled(.6f);
        bar.chestRoot.transform.Parent!.At(33, 14, ChildAlign.MiddleRight);
        return bar;
    }

    protected override void OnCreate()
    {
        // Each round has its own step variable, so every button reports its own index.
        foreach (var (step, button) in stepRewardButtons.Index())
            button.Clicked.Add(() => OnClickStepReward(step));
    }

    protected override void OnEnable() => SyncMaskedFillWidth();

    protected override void OnResized() => SyncMaskedFillWidth();

    static AncientPulseProgressBar Build(Component parent, float width, float height, Tone tone, float chestSize)
    {
        var bar = parent.Rect("Progress", width, height).Add<AncientPulseProgressBar>();
        bar.gauge = bar.CheckpointGauge(width, tone, height).Fill(4, 4, 4, 4);
        bar.fillTrack = bar.gauge.Track!;
        bar.fillMask = bar.gauge.fillRect;
        bar.fillMask.Add<Mask>().ShowsShape = false;
        // The picture is 8 smaller than the bar, for the gauge's margin of 4 on each side: a
        // height of 42 leaves 34.
        bar.maskedFill = bar.fillMask.Box("gauge_" + tone.Picture(), width - 8, height - 8).Pivot(0, .5f).At(0, 0, ChildAlign.MiddleLeft);

        // Holds the chest and its check together; BuildStage moves both through this parent.
        var goal = bar.Rect("Goal", 0, 0).At(14, 2, ChildAlign.MiddleRight);
        bar.chestRoot = goal.Icon("pulse_step_chest", chestSize).gameObject;
        bar.chestClaimedCheck = goal.Icon("seal_chosen", chestSize * .75f).Off().gameObject;
        return bar;
    }

    static void DrawStepReward(RewardDrawer cell, int step)
    {
        // Only the first reward is drawn. An empty list leaves the cell as it was.
        if (CollectionRewardGate.Resolve(GetStepRewards(step)) is [var first, ..])
            cell.DrawNewReward(first);
    }
}
