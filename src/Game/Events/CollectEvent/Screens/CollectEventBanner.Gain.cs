/*
 * Plays the gain of points on the banner: the gauge fills through each step that was passed, and
 * each step's reward is presented on the way. PlayGainAfterBubbleArrival serves a caller that has
 * already flown the token in, while UpdateAndRedrawForClear and PlayGainAnimation show the token
 * themselves. Both ways lead through AnimateGain, which takes the waiting gain, to UpdateGauge and
 * from there to AutoRewardAnim. Callbacks kept in fields let the caller present tickets and packs
 * its own way. The completed look comes last, after the steps have been seen filling.
 */
namespace Orbolo.CollectEvent;

// The gauge fills step by step, and each step's reward pops out of it.
public partial class CollectEventBanner
{
    /// <summary>The rewards of a gain stand beside each other. The first has faded when the sixth pops up in its place.</summary>
    const int RewardsInARow = 5;
    const float RewardSpacing = 84;

    /// <summary>
    /// A press of the pointer sets isFastForwarding, which shortens the fills that start after it;
    /// one that is running keeps its duration. The other fields are set by
    /// PlayGainAfterBubbleArrival and read in AutoRewardAnim.
    /// </summary>
    bool isFastForwarding, showGrandLastStepReward;
    Func<Vector3, int, Task>? doubleTicketFlyAsync;
    Func<Vector3, RewardInfo, Task<bool>>? packOpenAsync;

    /// <summary>The last step's reward, left standing for the final chest.</summary>
    public CollectEventGaugeReward? PendingLastStepRewardEffect { get; set; }

    /// <summary>
    /// A pack opens on the spot only when it is the single reward of the single step passed, and
    /// that step is not the last. With levelUp 2 the answer is false for both steps, so their packs
    /// float away and the gauge isn't held up.
    /// </summary>
    public static bool OpensPackInPlace(int levelUp, bool isLastStep, RewardInfo[] rewards) =>
        levelUp == 1 && !isLastStep && rewards is [var only] && CollectionPackItem.IsPack(only.ItemId);

    [SkipExecTimeCheck]
    public async Task<ZelqResult> PlayGainAfterBubbleArrival(
        bool showGrandReward = false, Func<Vector3, int, Task>? doubleTicketFly = null,
        Func<Vector3, RewardInfo, Task<bool>>? packOpen = null)
    {
        showGrandLastStepReward = showGrandReward;
        doubleTicketFlyAsync = doubleTicketFly;
        packOpenAsync = packOpen;
        Manager.IsNeedToUpdate = false;
        await AnimateGain();
        return CheckAllStepClear();
    }

    /// <summary>The gain without its popup: a token jumps into the banner, and the steps fill.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> PlayGainAnimation(int multiplier = 1)
    {
        // The token must be shown first: AnimateGain clears the waiting count, and PendingGain is
        // read here for the effect.
        await collectEffectHandler.ShowEffect(PendingGain, Get<TweenGroupContext>(), multiplier);
        return await AnimateGain();
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> UpdateAndRedrawForClear(int multiplier = 1, bool isPlayScene = false)
    {
        if (PendingGain < 1)
            return ZelqResult.Success;
        // Input is locked while the gain plays, except in the play scene; using accepts null and
        // then releases nothing.
        using (isPlayScene ? null : new ScreenMultiLock(enableCurtain: false))
            await PlayGainAnimation(multiplier);
        return CheckAllStepClear();
    }

    public ZelqResult FastForward()
    {
        isFastForwarding = true;
        return ZelqResult.Success;
    }

    protected override void OnUpdate()
    {
        if (GamepadInput.PointerDown)
            FastForward();
    }

    /// <summary>Takes the gain that waits.</summary>
    static (int Before, int After) GetPoint()
    {
        // CollectPoint already includes the gain, so the old value is found by subtraction: 30
        // points with 12 waiting give (18, 30). It must be worked out before the count is cleared
        // below.
        var before = Manager.CollectPoint - PendingGain;
        CollectEventManager.orangeBubbleAnimCount = 0;
        return (before, Manager.CollectPoint);
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> AnimateGain()
    {
        var (before, after) = GetPoint();
        await UpdateGauge(before, after);
        await Wait.Seconds(.2f, Alive);
        return ZelqResult.Success;
    }

    /// <summary>A level's end that was hurried hurries it too.</summary>
    float GaugeDuration()
    {
        var isHurried = Scene.IsInPlayScene
            && TweenGroupManager.TryGetTimeScale(Get<TweenGroupContext>().Live()?.GroupId, out var speed) && speed > 1;
        return isFastForwarding || isHurried ? .3f : .5f;
    }

    /// <summary>
    /// Needs a caller that can fly tickets; without the callback a ticket floats away like other
    /// rewards.
    /// </summary>
    bool FliesAsTicket(CollectEventData.Step step) =>
        doubleTicketFlyAsync is not null && step.reward is { IsTicket: true } && step.tier == CollectEventManager.TicketFlyTier;

    [SkipExecTimeCheck]
    async Task<ZelqResult> UpdateGauge(int before, int current)
    {
        if (before == current)
            return ZelqResult.Success;
        var steps = Manager.collectEventData.stepInfos;
        // GetStep counts from 1 and the list from 0. Going from step 2 to step 4 gives first = 1
        // and levelUp = 2: steps[1] and steps[2] pay out, and steps[3] is left partly filled.
        // Clearing the last step adds one, since no later step exists to show that it was passed.
        var first = Manager.GetStep(before) - 1;
        var levelUp = Manager.GetStep(current) - 1 - first + (Manager.IsAllStepClear() ? 1 : 0);
        await Fill(steps[first], isPassed: levelUp >= 1);
        for (var i = 0; i < levelUp; i++)
        {
            var step = steps[first + i];
            SoundWrapper.Play("play_progress", playHaptic: true);
            var isLast = i == levelUp - 1 && Manager.IsAllStepClear();
            await AutoRewardAnim(step, isLast, OpensPackInPlace(levelUp, isLast, step.ToRewardInfos()), i % RewardsInARow);
            // After the last step of the ladder there is nothing more to fill, so the gauge stays
            // full.
            if (steps.ElementAtOrDefault(first + i + 1) is not { } next)
                break;
            rewardInfo.SetData(next, isBanner: true);
            // The gauge starts the next step empty and with its own goal; otherwise the fill would
            // begin from the full bar of the step before.
            maxAnchorGauge.UpdateGaugeImmediate(0, next.needQuantity);
            await Fill(next, isPassed: i < levelUp - 1);
        }
        return ZelqResult.Success;

        Task Fill(CollectEventData.Step step, bool isPassed) =>
            maxAnchorGauge.UpdateGaugeAsync(
                isPassed ? step.needQuantity : Manager.GetDisplayProgress(current), step.needQuantity, GaugeDuration());
    }

    /// <summary>Waits for a pack that opens and a ticket that flies; all else floats away while the gauge goes on.</summary>
    [SkipExecTimeCheck]
    async Task<ZelqResult> AutoRewardAnim(CollectEventData.Step step, bool isLastStep, bool openPackInPlace, int placeInRow)
    {
        // The first reward alone decides between pack, ticket and floating; a step without rewards
        // is passed over silently.
        if (step.ToRewardInfos() is not [var reward, ..])
            return ZelqResult.Success;
        maxAnchorGauge.PlayRewardEffect();
        HapticHelper.TryPlayHaptic(HapticType.Light);

        var place = GaugeRewardIconTf.Position;
        var isPresented = false;
        rewardInfo.SetVisible(false);
        // The callback may answer false when the pack was not opened. The reward then floats away
        // below, as it would without a callback.
        if (openPackInPlace && packOpenAsync is not null)
        {
            isPresented = await packOpenAsync(place, reward);
        }
        else if (!(isLastStep && showGrandLastStepReward) && FliesAsTicket(step))
        {
            await doubleTicketFlyAsync!(place, reward.Count);
            isPresented = true;
        }
        // The banner can be destroyed while a callback is awaited.
        if (this == null)
            return ZelqResult.Success;
        rewardInfo.SetVisible(true);
        if (isPresented)
            return ZelqResult.Success;

        // A copy floats, because UpdateGauge gives rewardInfo the next step's data at once. Copies
        // shift by their place in the row: place 0 stays at 0, place 3 goes to -252. The copy of a
        // grand last step is kept still instead, for the caller to collect.
        var copy = CollectEventGaugeReward.Build(maxAnchorGauge);
        copy.transform.LocalPosition = rewardInfo.transform.LocalPosition;
        copy.SetData(step, isBanner: true);
        if (isLastStep && showGrandLastStepReward)
            PendingLastStepRewardEffect = copy;
        else
            copy.GainAnimationAndDestroy(duration: 1.5f, fadeDelay: 1, moveHeight: 80, aside: -placeInRow * RewardSpacing).Forget();
        return ZelqResult.Success;
    }
}
