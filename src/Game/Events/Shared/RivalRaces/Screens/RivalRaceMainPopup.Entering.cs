/*
 * Runs what follows the opening of the main popup: a tutorial in up to three parts, and the claim
 * of steps that are due. The tutorial teaches the ranks, then the race's own rules, then the
 * steps.
 */
namespace Orbolo;

// Brings the player up to date when the page has opened: the lesson, and the steps that pay.
public abstract partial class RivalRaceMainPopup
{
    protected const string ProgressMessage = "Claim bonus rewards as you progress!";

    protected abstract Lesson RankingLesson { get; }

    protected abstract Lesson ProgressLesson { get; }

    /// <summary>What a race teaches between its ranks and its steps.</summary>
    protected virtual Task TeachOwnRulesAsync() => Task.CompletedTask;

    [NonTryCatchable]
    protected override async Task PlayTutorialAsync()
    {
        tutorial1Blocker.SetActive(false);
        if (!isConnected || !Manager.IsSeasonActive || Manager.HasSeenMainTutorial)
            return;

        await DelayBetweenTutorialSteps();
        // Marked before the first lesson, so a tutorial that is broken off does not start again.
        // The checks above come earlier, so opening the page offline doesn't use it up.
        Manager.MarkMainTutorialSeen();
        if (tableView.GetTopRankTutorialTargets() is { Length: > 0 } leaders)
        {
            tutorial1Blocker.SetActive(true);
            await TeachAsync(RankingLesson, [.. leaders, tutorial1Blocker]);
        }
        await DelayBetweenTutorialSteps();
        tutorial1Blocker.SetActive(false);
        await TeachOwnRulesAsync();

        if (!OpenSteps(playTutorialScroll: true))
            return;
        try
        {
            await Wait.EndOfFrame(Alive);
            await TeachAsync(ProgressLesson, [progressView.gameObject, collectPopupView!.TutorialTargetObject], showTapToContinue: false);
        }
        finally
        {
            // Closes the popup that OpenSteps opened even when the lesson throws.
            collectPopupView.Live()?.Close();
        }
    }

    [SkipExecTimeCheck]
    protected override async Task PlayProgressClaimAsync()
    {
        if (Manager.HasUnclaimedProgressReward())
            await progressView.PlayClaimSequenceAsync();
    }
}
