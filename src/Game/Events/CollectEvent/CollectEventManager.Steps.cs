using Reward = Orbolo.CollectEvent.CollectEventData.Reward;
using Step = Orbolo.CollectEvent.CollectEventData.Step;

namespace Orbolo.CollectEvent;

// Points, steps and what they pay.
public sealed partial class CollectEventManager
{
    /// <summary>Points that are committed, but that the lobby hasn't shown yet.</summary>
    public static int orangeBubbleAnimCount { get; set; }

    public static int GetOrangeBubbleCount => orangeBubbleAnimCount;

    /// <summary>The step that paid a double ticket to a player who had none.</summary>
    public static int TicketFlyTier { get; set; }

    public CollectEventData collectEventData { get; } = new();

    /// <summary>Collected in the level that is being played. Only a clear makes points of it.</summary>
    public int CollectCountInGame { get; set; }

    public bool IsNeedToUpdate { get; set; }

    public int CurrentStep => GetStep(CollectPoint);

    public int CurrentStepForLog => IsAllStepClear() ? collectEventData.MAX_STEP + 1 : CurrentStep;

    Step[] Steps => collectEventData.stepInfos;

    public static bool IsMinigameCurrencyUsable(string itemId) => itemId is not ("pickaxe" or "glove") || MinigameCurrency.IsUsable(itemId);

    public override ZelqResult OnGameStart()
    {
        CollectCountInGame = 0;
        return ZelqResult.Success;
    }

    public ZelqResult OnClearStage()
    {
        if (PlayerInfo.HighestClearedLevelNumber > UnlockLevel && NeedFirstShow && !CheckSeason())
            return ZelqResult.Success;
        if (!IsTimerRunning || IsAllStepClear() || CollectCountInGame == 0)
            return ZelqResult.Success;

        IsNeedToUpdate = true;
        orangeBubbleAnimCount = int.CreateSaturating((long)orangeBubbleAnimCount + CollectCountInGame);
        var result = AddCollectPointWithDataSync(CollectCountInGame);
        SendEventLog("Progress", CurrentStepForLog, CollectCountInGame);
        return result;
    }

    /// <summary>Adds points and pays every step that they pass, as one save.</summary>
    public ZelqResult AddCollectPointWithDataSync(int amount)
    {
        using (Preferences.Together())
        {
            var before = CollectPoint;
            var after = CollectPoint = int.CreateSaturating((long)before + amount);
            foreach (var step in StepsPassed(before, after))
                GiveStepReward(step, after);
        }
        SorvanicWrapper.UploadClientData(SorvanicWrapper.CollectEventKey);
        return ZelqResult.Success;
    }

    /// <summary>What the committed points have paid that the lobby hasn't shown yet.</summary>
    public IEnumerable<RewardInfo> RewardsToShow() =>
        StepsPassed(CollectPoint - orangeBubbleAnimCount, CollectPoint).SelectMany(static step => step.ToRewardInfos());

    /// <summary>The step that is being worked on at so many points; the last one when all are done.</summary>
    public Step GetRewardData(int accumulatedProgress) =>
        Array.Find(Steps, step => step?.AccumulatedGoal > accumulatedProgress) ?? Steps[^1];

    public int GetStep(int progress) => GetRewardData(progress)?.tier ?? 1;

    public bool IsAllStepClear() => IsStepClear(collectEventData.MAX_STEP);

    /// <param name="step">From 1.</param>
    public bool IsStepClear(int step) => CollectPoint >= Steps[step - 1]?.AccumulatedGoal;

    public int GetDisplayGoal(int progress) => GetRewardData(progress).needQuantity;

    public int GetDisplayProgress(int progress)
    {
        var step = GetRewardData(progress);
        return Math.Min(progress, step.AccumulatedGoal) - (step.AccumulatedGoal - step.needQuantity);
    }

    /// <summary>The reward to show for a step.</summary>
    public Reward? ResolveReward(Step? step)
    {
        var reward = step?.reward;
        if (reward is null || IsMinigameCurrencyUsable(reward.name))
            return reward;
        if (step!.fallbackReward is { IsSet: true } fallback)
            return fallback;
        DebugWrapper.LogError(
            $"[CollectEvent] no replacement for a mini-game reward: theme={CurrentTheme} tier={step.tier} reward={reward.name}");
        return reward;
    }

    IEnumerable<Step> StepsPassed(int before, int after) =>
        Steps.Where(step => step?.AccumulatedGoal > before && step.AccumulatedGoal <= after);

    void GiveStepReward(Step step, int collectPoint)
    {
        SendEventLog("Claim", step.tier, collectPoint);
        var rewards = step.ToRewardInfos();
        if (rewards.Length == 0)
        {
            Validator.Validate(false, $"[CollectEvent] tier={step.tier} reward is empty");
            return;
        }
        var isFirstTicket = step.reward is { IsTicket: true } && !DoubleTicketBuffManager.Instance.HasTicket;
        var place = ShouldCountSparkBubble ? "event_dozirazazev" : "event_fillwithorange";
        RewardManager.GiveRewardsEarn(place, place, rewards);
        if (isFirstTicket)
            TicketFlyTier = step.tier;
    }
}
