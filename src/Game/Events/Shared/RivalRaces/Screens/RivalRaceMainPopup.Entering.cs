namespace Orbolo;

// Brings the player up to date when the page has opened: the lesson, his way to the new rank, and the steps that pay.
public abstract partial class RivalRaceMainPopup
{
    /// <summary>One message of the lesson, and where it stands.</summary>
    protected readonly record struct Lesson(string Message, Transform Anchor, float OffsetY = 0);

    protected const string ProgressMessage = "Claim bonus rewards as you progress!";

    [Bound] internal Transform tutoMsgPos1 = null!, tutoMsgPos2 = null!;

    /// <summary>Keeps taps from the rows that the lesson lifts.</summary>
    [Bound] internal GameObject tutorial1Blocker = null!;

    protected abstract Lesson RankingLesson { get; }

    protected abstract Lesson ProgressLesson { get; }

    /// <summary>What a race teaches between its ranks and its steps.</summary>
    protected virtual Task TeachOwnRulesAsync() => Task.CompletedTask;

    [NonTryCatchable]
    protected async Task TeachAsync(Lesson lesson, GameObject[] targets, bool showTapToContinue = true)
    {
        await Scene.ShowAsync(nameof(PlayTutorialPopup), new PlayTutorialPopup.Param
        {
            type = PlayTutorialPopup.TutorialType.UI,
            message = lesson.Message,
            targetObjs = targets,
            messageBoxTransform = lesson.Anchor,
            messageBoxOffset = new(0, lesson.OffsetY),
            isHideIndicator = true,
            showTapToContinue = showTapToContinue,
        });
        Alive.ThrowIfCancellationRequested();
    }

    [NonTryCatchable]
    protected async Task DelayBetweenTutorialSteps()
    {
        using (new ScreenMultiLock())
            await Wait.Seconds(.5f, Alive);
    }

    [NonTryCatchable]
    async Task PlayEnterSequenceAsync()
    {
        isPlayingEnterSequence = true;
        try
        {
            await PlayTutorialAsync();
            using (new ScreenMultiLock())
                await PlayRankChangeAsync();
            if (this != null)
                await PlayProgressClaimAsync();
        }
        finally
        {
            isPlayingEnterSequence = false;
        }
    }

    [NonTryCatchable]
    async Task PlayTutorialAsync()
    {
        tutorial1Blocker.SetActive(false);
        if (!isConnected || !Manager.IsSeasonActive || Manager.HasSeenMainTutorial)
            return;

        await DelayBetweenTutorialSteps();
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
            collectPopupView.Live()?.Close();
        }
    }

    [SkipExecTimeCheck]
    async Task PlayProgressClaimAsync()
    {
        if (Manager.HasUnclaimedProgressReward())
            await progressView.PlayClaimSequenceAsync();
    }

    [SkipExecTimeCheck]
    async Task PlayRankChangeAsync()
    {
        var from = Manager.LastShownRank;
        var to = isConnected ? Manager.GetMyRank() : 0;
        if (to < 1)
            return;
        Manager.MarkRankShown(to);
        if (from >= 1 && from != to && !Manager.IsSeasonFinished)
            await tableView.PlayRankChangeAsync(from, to, Alive);
    }
}
