/*
 * Draws a race's step track on a gauge and plays the paying of reached steps, while subclasses
 * supply the numbers and do the paying through the abstract members. RefreshImmediate sets the
 * picture at once; it parks the gauge at the start of the first claimable step, from which
 * PlayClaimSequenceAsync fills, claims and moves on step by step. Steps count from 1, and points
 * and goals are those of a single step, not of the whole track. The claiming flag and the speed
 * multiplier are shared between the sequence and OnUpdate, where a press hastens the fills.
 */
namespace LocalDummyCommon;

/// <summary>
/// The gauge of a track of steps, with the next reward beside it. It pays
/// reached steps one by one, and sums them up in a popup.
/// </summary>
public abstract class LocalDummyProgressView : Component
{
    const string ProgressSound = "play_progress";
    const float GainFadeDuration = 2.5f, GainMoveHeight = 50, GainSpreadX = 70, SummaryPopupDelay = .3f, SpeedUpMultiplier = 2;

    [Bound] internal MaxAnchorGauge gauge = null!;
    [Bound(Optional = true)] internal RewardDrawer? nextRewardView;
    [Bound(Optional = true)] internal Transform? rewardEffectRoot;
    internal float gaugeDuration = .5f;

    bool isClaiming;
    /// <summary>
    /// A press raises this to 2 until the next sequence resets it, so a fill of 0.5 s takes 0.25 s;
    /// one already running keeps its length.
    /// </summary>
    float speedMultiplier = 1;

    /// <summary>Every step is reached, claimed or not.</summary>
    public bool IsAllStepCleared => MaxStep >= 1 && CurrentStep >= MaxStep;

    protected abstract int CurrentStep { get; }

    protected abstract int MaxStep { get; }

    /// <summary>The points inside the step that is worked on.</summary>
    protected abstract int StepProgress { get; }

    protected abstract int StepGoal { get; }

    protected abstract EventRewardChestKind ChestKind { get; }

    protected abstract RewardChestNewPopup.TitleSpec RewardPopupTitle { get; }

    public ZelqResult RefreshImmediate()
    {
        if (gauge == null)
            return ZelqResult.Failure;

        // Claimable steps win even when all are reached: with steps 2 and 3 unclaimed, the gauge
        // shows 0 of step 2's goal.
        if (GetClaimableSteps() is [var first, ..])
        {
            ShowStep(first, 0);
        }
        else if (IsAllStepCleared)
        {
            gauge.UpdateGaugeImmediate(1, 1);
            ShowComplete(0);
        }
        else
        {
            ShowStep(CurrentStep + 1, StepProgress);
        }
        return ZelqResult.Success;
    }

    /// <param name="claimedOut">Gets what was paid.</param>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> PlayClaimSequenceAsync(List<RewardInfo>? claimedOut = null)
    {
        // A second call while one runs pays nothing and leaves claimedOut untouched.
        if (isClaiming)
            return ZelqResult.Success;
        if (gauge == null)
            return ZelqResult.Failure;

        isClaiming = true;
        speedMultiplier = 1;
        try
        {
            return await Quietly.Run(() => ClaimStepsAsync(claimedOut));
        }
        finally
        {
            isClaiming = false;
        }
    }

    protected abstract IReadOnlyList<RewardInfo> GetStepRewards(int step);

    protected abstract int GetStepGoal(int step);

    /// <summary>
    /// Needs the lowest step first, as the sequence stops at the first one that is MaxStep or
    /// above, and a list that ClaimStep doesn't alter, as it is being enumerated meanwhile.
    /// </summary>
    protected abstract IReadOnlyList<int> GetClaimableSteps();

    protected abstract IReadOnlyList<RewardInfo> ClaimStep(int step);

    protected override void OnUpdate()
    {
        if (isClaiming && GamepadInput.PointerDown)
            speedMultiplier = SpeedUpMultiplier;
    }

    [NonTryCatchable]
    async Task ClaimStepsAsync(List<RewardInfo>? claimedOut)
    {
        List<RewardInfo> claimed = [];
        foreach (var step in GetClaimableSteps())
        {
            // The fill comes before the claim, so a cancellation during it leaves this step
            // unclaimed, while claimedOut already holds the earlier ones.
            await FillAsync(GetStepGoal(step), GetStepGoal(step));
            var shown = EventRewardChestPreview.ResolveRewards(ClaimStep(step));
            claimed.AddRange(shown);
            claimedOut?.AddRange(shown);
            SoundWrapper.Play(ProgressSound);
            PlayGainEffect(shown);
            if (step >= MaxStep)
            {
                ShowComplete(.5f);
                break;
            }
            ShowStep(step + 1, 0);
        }

        // With steps left, the gauge runs on to the points inside the present step; after the last
        // one it keeps its finished look.
        if (!IsAllStepCleared)
            await FillAsync(StepProgress, StepGoal);
        if (claimed.Count == 0)
            return;

        // The lock covers only this pause and is released before the popup opens.
        using (new ScreenMultiLock())
            await Wait.Seconds(SummaryPopupDelay, Alive);
        var summary = new RewardChestNewPopup.Param(
            CollectionRewardGate.MergeSameItems(claimed), RewardPopupTitle, RewardChestNewPopup.Body.None);
        await Scene.ShowAsync(nameof(RewardChestNewPopup), summary);
    }

    [NonTryCatchable]
    async Task FillAsync(int value, int goal)
    {
        using (new ScreenMultiLock())
            await gauge.UpdateGaugeAsync(value, goal, gaugeDuration / speedMultiplier, Alive);
        // Stops the sequence when Alive was cancelled during the fill, before the caller can go on
        // to claim.
        Alive.ThrowIfCancellationRequested();
    }

    void ShowStep(int step, int points)
    {
        gauge.UpdateGaugeImmediate(points, GetStepGoal(step));
        DrawNextReward(step);
    }

    void ShowComplete(float seconds)
    {
        gauge.ActiveCheckImage(true, seconds);
        gauge.UpdateText("");
        nextRewardView.Live()?.gameObject.SetActive(false);
    }

    ZelqResult DrawNextReward(int step)
    {
        nextRewardView.Live()?.DrawStepRewards(GetStepRewards(step), ChestKind, glow: true);
        return ZelqResult.Success;
    }

    /// <summary>What a step paid fans out over the icon, and floats away.</summary>
    ZelqResult PlayGainEffect(List<RewardInfo> rewards)
    {
        if (rewards.Count == 0 || nextRewardView == null)
            return ZelqResult.Success;

        var icon = nextRewardView.transform;
        foreach (var (i, reward) in rewards.Index())
        {
            // Only the local position is copied, so rewardEffectRoot must share the coordinate
            // space of the icon's parent for the clones to start over the icon.
            var clone = nextRewardView.gameObject.Copy(rewardEffectRoot.Live() ?? icon.Parent);
            clone.transform.LocalPosition = icon.LocalPosition;
            clone.Get<RewardDrawer>()!.DrawNewReward(reward);
            clone.transform.Halo(170, Pal.White with { A = .7f }).transform.SetAsFirstSibling();
            clone.GetOrAdd<CanvasGroup>().BlocksInput = false;

            // Centred on the icon: three rewards land at x offsets of -70, 0 and 70, two at -35
            // and 35.
            var spread = icon.LocalPosition + new Vector3((i - (rewards.Count - 1) * .5f) * GainSpreadX, 60, 0);
            Tween.Sequence().LinkTo(clone)
                .Append(Tween.Scale(clone, Vector3.Zero, icon.LocalScale, .4f).Ease(Ease.OutBack))
                .Join(Tween.MoveLocal(clone, spread, .4f).Ease(Ease.OutBack))
                .Append(Tween.Alpha(clone.Get<CanvasGroup>(), 0, GainFadeDuration).Ease(Ease.InOutCubic))
                .Join(Tween.MoveLocalY(clone, spread.Y + GainMoveHeight, GainFadeDuration).Ease(Ease.OutQuart))
                .OnComplete(() => Destroy(clone));
        }
        gauge.PlayRewardEffect();
        HapticHelper.TryPlayHaptic(HapticType.Light);
        return ZelqResult.Success;
    }
}

public static class StepRewards
{
    /// <summary>Shows one reward as itself and several as the event's chest; a cell with none is switched off.</summary>
    public static void DrawStepRewards(
        this RewardDrawer cell, IReadOnlyList<RewardInfo> rewards, EventRewardChestKind kind, bool glow = false)
    {
        var shown = EventRewardChestPreview.ResolveRewards(rewards);
        // Also brings back a cell that ShowComplete switched off.
        cell.gameObject.SetActive(shown.Count > 0);
        if (shown.Count > 0 && !cell.DrawEventChest(shown, kind, rank: 1))
            cell.DrawNewReward(shown[0], glow);
    }
}
