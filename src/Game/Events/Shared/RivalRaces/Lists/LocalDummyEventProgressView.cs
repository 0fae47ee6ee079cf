/*
 * Feeds the shared gauge of LocalDummyProgressView with the steps, goals and rewards of a bound
 * race. The overrides read the content afresh at each call, so Bind merely stores it and redraws
 * nothing. Without content or a table, numbers come out as 0 and lists as empty.
 */
namespace LocalDummyCommon;

/// <summary>The gauge of a race.</summary>
public class LocalDummyEventProgressView : LocalDummyProgressView
{
    ILocalDummyEventContent? content;

    protected override int CurrentStep => content?.CurrentProgressStep ?? 0;

    protected override int MaxStep => Table?.MaxStep ?? 0;

    /// <summary>
    /// Points within the present step: with 42 points and 30 needed for the steps done, it is 12.
    /// After the last step it equals that step's goal, and a score below the accumulated goal
    /// counts as 0.
    /// </summary>
    protected override int StepProgress => Table is null ? 0
        : CurrentStep >= MaxStep ? GetStepGoal(MaxStep)
        : Math.Max(0, content!.CurrentScore - Table.GetAccumulatedGoal(CurrentStep, content.CurrentTier));

    /// <summary>
    /// The goal of the step being worked on. The cap keeps it at the last step once all are done,
    /// where it matches StepProgress and the gauge reads full.
    /// </summary>
    protected override int StepGoal => GetStepGoal(Math.Min(CurrentStep + 1, MaxStep));

    protected override EventRewardChestKind ChestKind => GetChestKind(content);

    protected override RewardChestNewPopup.TitleSpec RewardPopupTitle => ChestKind == EventRewardChestKind.MoonlitHarvestPersonal
        ? RewardChestNewPopup.TitleSpec.WithBanner("MoonlitHarvestTitle", new("You've reached\nyour berry collection goal!"))
        : RewardChestNewPopup.TitleSpec.WithBanner("ShowdownLiveTitle", new("You've reached\nyour Showdown Ball goal!"));

    LocalDummyProgressTable? Table => content?.ProgressTable;

    /// <summary>
    /// Any other content, and none at all, counts as the Showdown kind. LocalDummyEventCollectItem
    /// uses this too, so list and gauge show the same chest.
    /// </summary>
    public static EventRewardChestKind GetChestKind(ILocalDummyEventContent? content) => content?.PoolKey == MoonlitHarvestManager.EventId
        ? EventRewardChestKind.MoonlitHarvestPersonal
        : EventRewardChestKind.ShowdownLivePersonal;

    /// <summary>The bar between the event's token and the next reward, 664 x 96.</summary>
    public static LocalDummyEventProgressView Build(Component parent, string token, Tone tone)
    {
        var view = parent.Rect("Progress", 664, 96).Add<LocalDummyEventProgressView>();
        view.Card(560, 62).At(-4, 0);
        view.gauge = view.EventGauge(490, tone, 38).At(-8, 2);
        view.Icon(token, 84).At(-286, 2);
        view.nextRewardView = view.Card(92, 92).At(282, 0).RewardCell().Scaled(.76f).At(0, 3);
        if (view.gauge.checkImage.Live() is { } check)
        {
            // Moved out of the gauge to the view, so it can be placed over the reward card, which
            // stands at the same x of 282.
            check.transform.SetParent(view.transform, keepWorld: false);
            check.transform.At(282, 3);
        }
        return view;
    }

    public void Bind(ILocalDummyEventContent? value) => content = value;

    /// <summary>
    /// A table can only come from content, so a non-null Table means content is there as well.
    /// </summary>
    protected override int GetStepGoal(int step) => Table?.GetNeedQuantity(step, content!.CurrentTier) ?? 0;

    protected override IReadOnlyList<RewardInfo> GetStepRewards(int step) => Table is null ? [] : content!.GetProgressRewards(step);

    protected override IReadOnlyList<int> GetClaimableSteps() => content?.GetClaimableProgressSteps() ?? [];

    protected override IReadOnlyList<RewardInfo> ClaimStep(int step) => content?.ClaimProgressStep(step) ?? [];
}
