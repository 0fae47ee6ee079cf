namespace Orbolo;

// Brings the player up to date when the page has opened: the lesson of his first visit, and his way to the new rank.
public abstract partial class RivalBoardPopup
{
    /// <summary>One message of the lesson, and where it stands.</summary>
    protected readonly record struct Lesson(string Message, Transform Anchor, float OffsetY = 0);

    [Bound] internal Transform tutoMsgPos1 = null!, tutoMsgPos2 = null!;

    /// <summary>Keeps taps from the rows that the lesson lifts.</summary>
    [Bound] internal GameObject tutorial1Blocker = null!;

    bool isPlayingEnterSequence;

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        PlayEnterSequenceAsync().Forget();
        return ZelqResult.Success;
    }

    protected abstract Task PlayTutorialAsync();

    /// <summary>What follows once the rank stands.</summary>
    protected virtual Task PlayProgressClaimAsync() => Task.CompletedTask;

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
            isTapBelowMessage = true,
        });
        Alive.ThrowIfCancellationRequested();
    }

    [NonTryCatchable]
    protected Task DelayBetweenTutorialSteps() => StreakEvents.HoldInput(.5f, Alive);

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

    [SkipExecTimeCheck]
    async Task PlayRankChangeAsync()
    {
        var from = Round.LastShownRank;
        var to = isConnected ? Round.GetMyRank() : 0;
        if (to < 1)
            return;
        Round.MarkRankShown(to);
        if (from >= 1 && from != to && !HasEnded)
            await Board.PlayRankChangeAsync(from, to, Alive);
    }
}
