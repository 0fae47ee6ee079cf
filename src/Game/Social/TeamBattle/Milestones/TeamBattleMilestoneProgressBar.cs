/*
 * Replays the points earned since LastSeenPoint as a filling gauge and claims each stage as its
 * end is reached. PlayCatchUpAsync makes a CatchUp, ReplayAsync fills segment after segment, and
 * PassStage claims. FinishCatchUp cuts in and claims the rest without animation. LastSeenPoint
 * moves past a stage's end only when that stage is claimed, so an interrupted replay resumes at
 * the right place. The run collects what it claimed for one summary popup.
 */
using static ZelqPlatform.ZoziDedude.Template.TeamBattleMilestone;
using static ZelqPlatform.ZoziDedude.Template.TeamBattleMilestoneConfig;
using GameReward = Orbolo.RewardInfo;

namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>
/// The gauge of the stage in progress. It replays what was earned since it
/// last showed, and claims each stage that it passes.
/// </summary>
public class TeamBattleMilestoneProgressBar : Component
{
    const float SecondsPerSegment = .5f, MaxTotalSeconds = 5, SpeedUpMultiplier = 2, SummaryPopupDelay = .3f, CheckSeconds = .5f;
    const string StageClearSound = "play_progress";

    /// <summary>One replay, and what it has claimed.</summary>
    sealed class CatchUp(string eventId, int targetPoint)
    {
        public readonly List<GameReward> Claimed = [];
        public int ClaimedStages;
        public bool FinishRequested;

        public int TargetPoint => targetPoint;
        /// <summary>
        /// The id is fixed when the run starts. If another battle takes over meanwhile, the run
        /// stops instead of claiming in the new record.
        /// </summary>
        public bool IsOfThisBattle => eventId == TeamBattleHelper.EventData.EventId;
        public bool ShouldStop => FinishRequested || !IsOfThisBattle;

        public bool Claim(int stage)
        {
            // Taken before the claim, and added to the summary only if the claim succeeds.
            var shown = TeamBattleMilestone.GetStageRewards(stage);
            if (!ClaimStage(stage))
                return false;
            Claimed.AddRange(shown);
            ClaimedStages++;
            return true;
        }
    }

    [Bound] internal MaxAnchorGauge gauge = null!;
    [Bound] internal TeamBattleRewardHolder rewardPreview = null!;
    [Bound] internal GameObject allReached = null!;
    [Bound] internal CustomButton listButton = null!;

    [NotCopied] public Action? OnClickListButton;
    [NotCopied] CatchUp? running;
    float speedMultiplier = 1;

    public bool IsPlaying => running is not null;

    /// <summary>
    /// Capped at the last threshold: 340 points with an end of 300 give 300. Without the cap the
    /// replay would wait for a point that no stage reaches.
    /// </summary>
    static int CurrentTargetPoint => Math.Min(Basketballs, CumulativeThreshold[^1]);

    /// <summary>
    /// A point on a threshold still belongs to the segment it ends, hence toPoint - 1. With
    /// thresholds 10 and 20, going from 5 to 20 spans stages 1 to 2, so 2 segments.
    /// </summary>
    public static int CountSegments(int fromPoint, int toPoint) =>
        fromPoint >= toPoint ? 0 : StageOfPoint(toPoint - 1) - StageOfPoint(fromPoint) + 1;

    /// <summary>
    /// Twenty segments would get 5 / 20 = .25 seconds each. The Max keeps a count of 0 from
    /// dividing by zero.
    /// </summary>
    public static float GetSegmentDuration(int segmentCount) => Math.Min(SecondsPerSegment, MaxTotalSeconds / Math.Max(1, segmentCount));

    /// <summary>
    /// Counts of the same item are added up: 3 and 2 of one item become a single entry of 5.
    /// </summary>
    public static List<GameReward> SumByItemId(IEnumerable<GameReward> rewards) =>
        [.. rewards.GroupBy(
            static reward => reward.ItemId, static (id, same) => new GameReward(id, same.Sum(static reward => reward.Count)))];

    /// <summary>
    /// Takes effect with the next segment, because a segment's duration is set when it starts; each
    /// replay begins at normal speed again.
    /// </summary>
    public void SpeedUp()
    {
        if (IsPlaying)
            speedMultiplier = SpeedUpMultiplier;
    }

    public void Refresh()
    {
        gameObject.SetActive(IsEnabled);
        if (!IsEnabled)
            return;
        ShowPoint(Basketballs);
        rewardPreview.SetShown(UnlockedStage < MaxStage);
        allReached.SetActive(UnlockedStage == MaxStage);
    }

    [SkipExecTimeCheck]
    public async Task PlayCatchUpAsync()
    {
        if (IsPlaying)
            return;
        // Shows the present points without touching LastSeenPoint, so progress that can't be
        // claimed during an outage is replayed later.
        if (!IsEnabled || TrovaneHelper.IsServiceUnavailable || LastSeenPoint >= CurrentTargetPoint)
        {
            Refresh();
            return;
        }
        // The target is fixed here too; points that arrive during the replay don't lengthen it.
        var run = running = new(TeamBattleHelper.EventData.EventId, CurrentTargetPoint);
        try
        {
            gameObject.SetActive(true);
            await ReplayAsync(run);
            // The bar may be destroyed during the wait. The summary below is still shown, as its
            // rewards have been granted.
            if (this != null)
                Refresh();
            if (run.Claimed.Count == 0)
                return;
            using (new ScreenMultiLock())
                await Wait.Seconds(SummaryPopupDelay);
            ShowRewardPopup(run);
        }
        finally
        {
            // Runs after a failure as well; otherwise IsPlaying would stay true and block later
            // replays and the list button.
            running = null;
        }
    }

    /// <summary>The popup is left: the stages that are reached are claimed at once.</summary>
    public void FinishCatchUp()
    {
        if (!IsEnabled)
            return;
        // A running replay lends its run, so these claims join its list and PlayCatchUpAsync shows
        // the one popup. Without a replay the popup is shown here.
        var run = running ?? new(TeamBattleHelper.EventData.EventId, CurrentTargetPoint);
        run.FinishRequested = true;
        // The larger target also covers points that came in after the replay began.
        ClaimRemainingStages(run, Math.Max(CurrentTargetPoint, run.TargetPoint));
        if (!IsPlaying)
            ShowRewardPopup(run);
    }

    [SkipExecTimeCheck]
    async Task ReplayAsync(CatchUp run)
    {
        var duration = GetSegmentDuration(CountSegments(LastSeenPoint, run.TargetPoint));
        speedMultiplier = 1;
        ShowPoint(LastSeenPoint);
        while (LastSeenPoint < run.TargetPoint && !run.ShouldStop)
        {
            var stage = StageOfPoint(LastSeenPoint);
            // From 15 to 25 points with thresholds 10, 20 and 40, the first pass fills stage 2 to
            // 10 of 10 and the second fills stage 3 to 5 of 20.
            var reached = Math.Min(run.TargetPoint, EndOf(stage));
            var filling = gauge.UpdateGaugeAsync(reached - EndOf(stage - 1), StageCost[stage - 1], duration / speedMultiplier);
            // Also ends when the bar is destroyed, so the loop doesn't depend on a gauge that is
            // gone.
            await Wait.Until(() => filling.IsCompleted || this == null);
            if (run.ShouldStop)
                return;
            if (this == null)
            {
                // Nothing is left to animate, so the remaining stages are claimed directly.
                ClaimRemainingStages(run, run.TargetPoint);
                return;
            }
            // The claim comes before the point is stored. If it is refused, LastSeenPoint stays
            // short of the stage's end and a later replay tries again.
            if (reached == EndOf(stage) && !PassStage(run, stage))
                return;
            LastSeenPoint = reached;
        }
    }

    /// <summary>False when the stage can't be claimed now.</summary>
    bool PassStage(CatchUp run, int stage)
    {
        // False also for a stage claimed earlier; that one is passed without sound or effect, and
        // its reward isn't counted twice.
        var isNew = run.Claim(stage);
        if (isNew)
        {
            SoundWrapper.Play(StageClearSound);
            gauge.PlayRewardEffect();
            rewardPreview.PlayCollectAsync().Forget();
        }
        if (IsClaimed(stage) && EndOf(stage) < run.TargetPoint)
        {
            SetPreview(stage + 1, appear: isNew);
            // The array counts from 0, so StageCost[stage] is the cost of the next stage. The
            // check above keeps the last stage from getting here.
            gauge.UpdateGaugeImmediate(0, StageCost[stage]);
        }
        return IsClaimed(stage);
    }

    static void ClaimRemainingStages(CatchUp run, int toPoint)
    {
        while (run.IsOfThisBattle && LastSeenPoint < toPoint)
        {
            var stage = StageOfPoint(LastSeenPoint);
            // A claim that fails because the stage is already claimed doesn't stop the loop; any
            // other failure does.
            if (toPoint >= EndOf(stage) && !run.Claim(stage) && !IsClaimed(stage))
                return;
            LastSeenPoint = Math.Min(toPoint, EndOf(stage));
            // No stage follows, so a toPoint beyond the end would otherwise loop without moving.
            if (stage == MaxStage)
                return;
        }
    }

    /// <summary>
    /// Stage 0 gives index -1 and so 0, which is the start of stage 1.
    /// </summary>
    static int EndOf(int stage) => CumulativeThreshold.ElementAtOrDefault(stage - 1);

    static void ShowRewardPopup(CatchUp run)
    {
        if (run.Claimed.Count == 0)
            return;
        var title = TeamBattleHelper.MilestoneRewardTitle(TeamBattleHelper.CurrentTheme, run.ClaimedStages);
        Scene.ShowPopup(
            nameof(RewardChestNewPopup), new RewardChestNewPopup.Param(SumByItemId(run.Claimed), title, RewardChestNewPopup.Body.None));
    }

    void ShowPoint(int point)
    {
        var stage = StageOfPoint(point);
        // The clamp matters past the end: 340 points in a last stage from 250 to 300 would be 90,
        // and show as 50 of 50.
        gauge.UpdateGaugeImmediate(Math.Clamp(point - EndOf(stage - 1), 0, StageCost[stage - 1]), StageCost[stage - 1]);
        gauge.ActiveCheckImage(false, CheckSeconds);
        SetPreview(stage, appear: false);
    }

    void SetPreview(int stage, bool appear)
    {
        if (TeamBattleMilestone.GetStageRewards(stage) is not [var reward, ..])
            return;
        rewardPreview.SetReward(reward.ItemId, reward.Count);
        if (appear)
            rewardPreview.PlayAppear();
        else
            rewardPreview.ShowImmediate();
    }

    void OnClickList()
    {
        // The list can't be opened during a replay, while stages are still being claimed.
        if (IsEnabled && !IsPlaying)
            OnClickListButton?.Invoke();
    }

    /// <summary>For templates: 665 x 80.</summary>
    internal static TeamBattleMilestoneProgressBar Build(Component parent, TeamBattleKit.Look look)
    {
        var bar = parent.Rect("Milestones", ListLayout.ItemWidth, 80).Add<TeamBattleMilestoneProgressBar>();
        bar.gauge = bar.EventGauge(480, Tone.Yellow, 42).At(-54, 0);
        bar.Icon(look.Token, 66).At(-294, 0);
        var card = bar.Card(84, 84).At(210, 0);
        bar.rewardPreview = TeamBattleRewardHolder.Build(card, 68).At(0, 3);
        bar.allReached = card.Icon("seal_chosen", 72).At(0, 2).Off().gameObject;
        bar.listButton = bar.RoundButton("next", size: 58).At(302, 0).Named("All stages").OnClick(bar.OnClickList);
        return bar;
    }
}
