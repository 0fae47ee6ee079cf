/*
 * Runs the album's popups one after another, each awaited until it closes. ShowAsync plays a pack
 * in two popups, one that opens it and one that reveals its badges, then passes on to
 * ShowCompletionAsync, which goes through completed sets, the round's chest and the next round.
 * Two static fields keep these runs from overlapping: a count of packs on show and a flag for the
 * completion run. When a round was completed or a new one began, ReturnToCollectionAsync closes
 * the popups and leads the lobby to the album.
 */
namespace Orbolo;

public sealed class CollectionPackOpenParam
{
    public CollectionPackGrade Grade;
    public string Place = "";

    /// <summary>It stands in the middle from the start.</summary>
    public bool AppearInPlace;

    public CollectionPackOrigin? Origin;

    /// <summary>The caller sees to the sets that the pack completes.</summary>
    public bool DeferCompletion;

    public Func<CollectionPackOutcome>? Open;
}

/// <summary>
/// The pack popup closes with this as its result, and ShowAsync hands it on to the reveal popup.
/// Any other result means that there is nothing to reveal.
/// </summary>
public sealed class CollectionRevealParam
{
    public CollectionPackGrade Grade;
    public CollectionBadgeGain[]? Gains;
    public bool SkipAnimation;
    public string Place = "";
}

/// <summary>The order of the album's popups: a pack, its badges, completed sets, the round's chest, and the next round.</summary>
public static class CollectionPackPopups
{
    /// <summary>
    /// Held for the whole completion run, including the return to the album, so that a second call
    /// leaves at once.
    /// </summary>
    static bool presentingCompletion;
    /// <summary>
    /// A count and not a flag, since one pack's show may begin before another has ended.
    /// </summary>
    static int presentingPacks;

    public static bool IsPresenting => presentingPacks > 0;

    static CollectionUserData Album => CollectionManager.Data;

    /// <summary>
    /// As <see cref="Scene.ShowAsync"/>, but who waits goes on in the frame that closes the popup: no other may open before his next.
    /// </summary>
    [NonTryCatchable]
    public static Task<object?> ShowAndWaitAsync(string name, object? param = null)
    {
        // Completed from the popup's own result callback, or cancelled by its other one, in which
        // case the caller's await throws.
        var closed = new Completion<object?>();
        PopupUtility.ShowInternalAsync(
            new(name, param, result => closed.TrySetResult(result), (_, _) => closed.TrySetCanceled())).Forget();
        return closed.Task;
    }

    /// <summary>Closes a popup as soon as nothing covers it.</summary>
    [SkipExecTimeCheck]
    public static async Task CloseWhenCurrentAsync(BasePopupHandler popup, object? result = null)
    {
        // Closing acts on the popup on top, so closing earlier would take away the one that covers
        // it. If the popup goes away by itself in the meantime, nothing is closed.
        while (popup != null && Scene.CurrentPopup != popup)
            await Wait.NextFrame();
        if (popup != null)
            Scene.CloseImmediate(result);
    }

    /// <param name="open">Without one, a pack is made for the occasion.</param>
    public static Task<bool> ShowPackAsync(
        CollectionPackGrade grade, string place, Func<CollectionPackOutcome>? open = null, bool appearInPlace = false,
        bool deferCompletion = false,
        CollectionPackOrigin? origin = null) =>
        ShowAsync(new()
        {
            Grade = grade,
            Place = place,
            AppearInPlace = appearInPlace,
            DeferCompletion = deferCompletion,
            Origin = origin,
            Open = open ?? (() => CollectionPackFlow.Open(grade, place)),
        });

    /// <returns>Whether the pack was opened and revealed.</returns>
    [SkipExecTimeCheck]
    public static async Task<bool> ShowAsync(CollectionPackOpenParam? param)
    {
        if (param is null)
            return false;
        // Taken before the pack's popup opens, to tell popups that were there already from those
        // that came with the pack.
        var parents = PopupUtility.GetPopupStack();
        presentingPacks++;
        try
        {
            CollectionArtAtlas.Refresh();
            if (await ShowAndWaitAsync(nameof(CollectionPackRewardPopup), param) is not CollectionRevealParam reveal)
                return false;
            // The reveal waits until no popup is closing and the top is either empty or one that
            // stood there before the pack.
            while (PopupUtility.IsClosingPopup || Scene.CurrentPopup.Live() is { } top && !parents.Contains(top))
                await Wait.NextFrame();
            await ShowAndWaitAsync(nameof(CollectionPackRevealPopup), reveal);
        }
        finally
        {
            // Must come before ShowCompletionAsync below, which would otherwise find a pack still
            // on show and turn to the inbox instead of the completed sets.
            presentingPacks--;
        }
        if (!param.DeferCompletion)
            await ShowCompletionAsync();
        return true;
    }

    public static List<CollectionPackGrade> OrderForPlayback(IEnumerable<CollectionPackGrade>? grades) =>
        [.. CollectionProgress.OrderPacks(grades)];

    /// <summary>Opens packs that aren't in the inbox.</summary>
    [SkipExecTimeCheck, FailureValue(0)]
    public static async Task<int> ShowPacksAsync(IEnumerable<CollectionPackGrade>? grades, string place)
    {
        var shown = 0;
        foreach (var grade in OrderForPlayback(grades))
        {
            // The first pack that isn't shown ends the run; the result counts only those before
            // it.
            if (!await ShowPackAsync(grade, place))
                break;
            shown++;
        }
        return shown;
    }

    [SkipExecTimeCheck]
    public static async Task<bool> ShowStartPackAsync()
    {
        if (!CollectionStartPack.IsPending(Album))
            return false;
        if (CollectionLiveOps.StartPackGrade is { } grade)
            return await ShowPackAsync(grade, CollectionStartPack.Place, Open);
        // Without a grade to show, the pack is opened with no popup, and the result is false
        // because nothing was played.
        Open();
        return false;

        static CollectionPackOutcome Open() => CollectionStartPack.TryOpen(new CollectionRandom(), out var outcome) ? outcome : default;
    }

    /// <summary>All that badges may have completed, each step only when the one before is claimed.</summary>
    [NonTryCatchable]
    public static async Task ShowCompletionAsync()
    {
        // While a pack is on show, completion isn't played here; the inbox is started without
        // waiting for it.
        if (IsPresenting)
        {
            CollectionPackInbox.OpenPendingAsync(CollectionPackInbox.DefaultPlace).Forget();
            return;
        }
        if (presentingCompletion)
            return;
        presentingCompletion = true;
        // Taken before this run opens anything: the depth to come back to, and the round against
        // which a new one is recognized.
        var baseDepth = PopupUtility.GetPopupStackCount();
        var roundBefore = Album.round;
        var completedRound = false;
        try
        {
            foreach (var setIndex in CollectionSetRewardFlow.Pending(Album))
                await ShowAndWaitAsync(nameof(CollectionSetCompletePopup), setIndex);
            // A set left unclaimed stops the run before the chest. The finally block still frees
            // the flag.
            if (CollectionRewardClaim.HasPendingSetReward(Album))
                return;
            if (CollectionRoundRewardFlow.IsPending(Album))
            {
                await ShowAndWaitAsync(nameof(RewardChestNewPopup),
                    CollectionRoundRewardPresentation.CreateParam(Album.round, CollectionRoundRewardFlow.Claim));
                completedRound = Album.roundRewardClaimed;
            }
            if (CollectionRebornFlow.CanClaimNow(Album))
                await ShowNextRoundAsync(baseDepth, roundBefore);
        }
        finally
        {
            // The inner finally frees the flag even when the return to the album throws; otherwise
            // no completion could be shown again.
            try
            {
                if (completedRound || Album.round > roundBefore)
                    await ReturnToCollectionAsync(baseDepth);
            }
            finally
            {
                presentingCompletion = false;
            }
        }
    }

    /// <summary>Closes what is open in the lobby, and goes to the album.</summary>
    /// <param name="keepDepth">So many popups stay while the lobby's own plan runs.</param>
    [NonTryCatchable]
    public static async Task ReturnToCollectionAsync(int keepDepth)
    {
        if (RewardLobby.Page.Live() is not { } lobby)
            return;
        // Read once, so that the whole return follows one rule even if the session ends while
        // popups are closing.
        var isExposureFlow = lobby.HasExposureSession;
        using var _ = new ScreenMultiLock();
        while (RewardLobby.Page == lobby)
        {
            ClearQueueForReturn(isExposureFlow);
            var depth = PopupUtility.GetPopupStackCount();
            var top = Scene.CurrentPopup;
            // In an exposure session with a keepDepth of 1, a stack of 3 loses two popups; outside
            // one, all of them go.
            if (depth <= (isExposureFlow ? keepDepth : 0))
                break;
            Scene.CloseImmediate();
            // Neither the depth nor the top changed, so the popup didn't close. Going on would
            // repeat the same attempt forever.
            if (depth == PopupUtility.GetPopupStackCount() && top == Scene.CurrentPopup)
            {
                DebugWrapper.LogError("CollectionPackPopups::컬렉션 복귀 중 팝업을 닫지 못했다");
                return;
            }
            await Wait.NextFrame();
            if (RewardLobby.Page != lobby)
                break;
            // Done again after the frame, for popups queued while the last one was closing.
            ClearQueueForReturn(isExposureFlow);
            await Wait.Until(() => !PopupUtility.IsClosingPopup || RewardLobby.Page != lobby);
        }
        if (lobby != null && RewardLobby.Page == lobby)
            lobby.OnClickMenuItem(LevelSceneMenu.TYPE.COLLECTION);
    }

    public static void ClearQueueForReturn(bool isExposureFlow)
    {
        if (isExposureFlow)
            Scene.HoldForcedPopups();
        else
            Scene.ClearPopupQueue();
    }

    [NonTryCatchable]
    static async Task ShowNextRoundAsync(int baseDepth, int roundBefore)
    {
        // With stars to carry over, the popup is shown; with none, the round is claimed right here
        // without one.
        if (CollectionRebornFlow.PreviewStars(Album) != 0)
            await ShowAndWaitAsync(nameof(CollectionRebornPopup));
        else if (!CollectionRebornFlow.Claim(out _))
            return;
        if (CollectionSeasonFlow.Sync(out var season) != CollectionSeasonNotice.Start)
            return;
        // The album has to be in view before the popup of the new round opens over it.
        // ShowCompletionAsync returns there once more when its run ends.
        if (Album.round > roundBefore)
            await ReturnToCollectionAsync(baseDepth);
        // The start pack's own call to ShowCompletionAsync does nothing, as the completion flag is
        // still held here.
        if (await ShowAndWaitAsync(nameof(CollectionOpenPopup), season) is CollectionOpenPopup.ContinueResult)
            await ShowStartPackAsync();
    }
}
