/*
 * Plans the badge album's popups as rows of the lobby's registry: received badges, set, round and
 * reborn rewards, packs, and the start, completion and end of a season. AddCollectionRows removes
 * the older rows and adds new ones, each with an evaluation that reads the album and a show method
 * that does the work. The show methods look at the album again around their popups, because a
 * closed popup doesn't prove that a reward was paid. They answer CollectionNotShown when nothing
 * was due and CollectionFailed when something is still owed.
 */
namespace Orbolo;

// The badge album in the lobby's plan.
public partial class LevelSceneHandler
{
    public static bool ShowsCollectionCompletionNotice => CollectionCompletionNotice;

    static CollectionUserData Album => CollectionManager.Data;

    /// <summary>The next round clears the claims of the sets, so these come first.</summary>
    static bool IsRoundRewardDue => CollectionRoundRewardFlow.IsPending(Album) && !CollectionRewardClaim.HasPendingSetReward(Album);

    static bool HasCollectionReceives => Album.pendingReceives is { Count: > 0 };

    /// <summary>A season's end that the plan has shown or passed over isn't told again.</summary>
    internal static bool CollectionClearHandledEndNotice(CollectionUserData? data, ExposureLedger? ledger)
    {
        // Only a ledger mark for this very season clears the notice; without a ledger, an ended
        // season or a mark, the data stays untouched and the answer is false.
        if (ledger is null || !CollectionExposureRules.TryGetEndedSeason(data, out var ended)
            || !ledger.TryGetSeasonMark(CollectionSeasonEndKey, ended, out _))
            return false;
        CollectionEndNotice.Clear(data);
        return true;
    }

    [NonTryCatchable]
    void AddCollectionRows(List<PopupRegistration> registry)
    {
        RemoveRows(registry,
            nameof(ShowCollectionReceivePopup), nameof(ShowCollectionSetRewardPopup), nameof(ShowCollectionRoundRewardPopup),
            nameof(ShowCollectionRebornPopup), nameof(ShowCollectionPendingPacks), nameof(ShowCollectionStartPopup),
            nameof(ShowCollectionEndPopup));
        // Each insertion uses the key added just before it as its anchor, which gives the order
        // received badges, set rewards, round reward. Reordering these calls would look for an
        // anchor that isn't there yet.
        InsertAfter(
            registry, "ShowDailyQuestUnclaimedPopup", Reward(CollectionReceiveKey, () => HasCollectionReceives, CollectionReceiveAsync));
        InsertAfter(registry, CollectionReceiveKey,
            Reward(CollectionSetRewardKey, () => CollectionRewardClaim.HasPendingSetReward(Album), CollectionSetRewardAsync));
        InsertAfter(registry, CollectionSetRewardKey,
            Reward(CollectionRoundRewardKey, static () => IsRoundRewardDue, CollectionRoundRewardAsync));
        AppendToLane(registry,
            Reward(CollectionRebornKey, () => CollectionRebornFlow.CanClaimNow(Album), CollectionRebornAsync),
            Reward(CollectionPacksKey, AreCollectionPacksReady, CollectionPacksAsync),
            CollectionRow(CollectionStartKey, PopupKind.Reward, _ => CollectionEvaluateStart(), CollectionStartAsync),
            CollectionRow(CollectionSeasonEndKey, PopupKind.Result, _ => CollectionEvaluateSeasonEnd(), CollectionSeasonEndAsync));
        if (ShowsCollectionCompletionNotice)
            AppendToLane(
                registry,
                CollectionRow(CollectionCompletionKey, PopupKind.Progress, _ => CollectionEvaluateCompletion(), CollectionCompletionAsync));

        // The check runs inside the lambda, so the album is read at each evaluation and not when
        // the row is built.
        static PopupRegistration Reward(string key, Func<bool> isReady, Func<Action, Task<PopupResult>> show) =>
            CollectionRow(key, PopupKind.Reward, _ => CollectionReadyIf(isReady()), show);
    }

    [NonTryCatchable]
    static PopupRegistration CollectionRow(
        string key, LaneRule rule, Func<EntryContext, PopupEvaluation> evaluate, Func<Action, Task<PopupResult>> show) =>
        Row(key, rule, evaluate, show);

    static PopupEvaluation CollectionReadyIf(bool ready) => PopupEvaluation.ReadyIf(ready);

    /// <summary>A pack from the collect event opens from that event's own show.</summary>
    static bool AreCollectionPacksReady() =>
        CollectionRewardGate.IsPackUsable() && CollectionPackInbox.PendingCount(Album) > 0 && CollectEventManager.GetOrangeBubbleCount < 1;

    static PopupEvaluation CollectionEvaluateStart()
    {
        var now = TimeHelper.NowUtc;
        // With an implausible clock the season can't be judged, so the answer is Unknown rather
        // than "not ready".
        if (!CollectionSeasonFlow.IsPlausible(now))
            return PopupEvaluation.Unknown;
        var seasons = CollectionSeasonSchedule.Seasons;
        var level = PlayerInfo.HighestClearedLevelNumber;
        // A start pack that is left over keeps the row ready after the notice itself was shown;
        // CollectionStartAsync has a branch for each case.
        return CollectionReadyIf(
            CollectionExposureRules.IsStartNoticeDue(Album, seasons, now, level)
                || CollectionExposureRules.IsStartPackLeft(Album, seasons, now, level));
    }

    static PopupEvaluation CollectionEvaluateCompletion() => PopupEvaluation.ReadyIf(
        CollectionExposureRules.IsCompletionNoticeDue(Album, PlayerInfo.HighestClearedLevelNumber), Album.seasonId,
        CollectionCompletionPoint);

    /// <summary>
    /// The first argument is evaluated first and fills the season that the second one passes on.
    /// </summary>
    static PopupEvaluation CollectionEvaluateSeasonEnd() =>
        PopupEvaluation.ReadyIf(CollectionExposureRules.TryGetEndedSeason(Album, out var ended), ended);

    [NonTryCatchable]
    async Task<PopupResult> CollectionReceiveAsync(Action? onShown)
    {
        // The older receive method may be working through the same pending list, so this row stays
        // out of its way.
        if (showingCollectionReceives || !HasCollectionReceives)
            return CollectionNotShown;
        var received = CollectionReceive.ProcessPending();
        // Entries that remain after processing count as a failure, and none of the processed
        // badges is shown then.
        if (HasCollectionReceives)
            return CollectionFailed;
        var result = CollectionNotShown;
        // The last outcome stands for the batch. With three badges whose second popup doesn't
        // close, the third isn't queued and the second's result is returned.
        foreach (var badge in received)
            if (!(result = await Scene.QueueWithOutcomeAsync(nameof(CollectionReceivePopup), badge, onShown)).IsClosed)
                break;
        return result;
    }

    [NonTryCatchable]
    static async Task<PopupResult> CollectionSetRewardAsync(Action? onShown)
    {
        var result = CollectionNotShown;
        foreach (var setIndex in CollectionSetRewardFlow.Pending(Album))
        {
            result = await Scene.QueueWithOutcomeAsync(
                nameof(CollectionSetCompletePopup), new CollectionSetCompletePopup.KeepPendingParam(setIndex), onShown);
            if (!result.IsClosed)
                break;
            // A popup that closed without its set being claimed ends the loop as a failure, before
            // the next set is offered.
            if (!Album.IsSetRewardClaimed(setIndex))
                return CollectionFailed;
        }
        return result;
    }

    [NonTryCatchable]
    static async Task<PopupResult> CollectionRoundRewardAsync(Action? onShown)
    {
        if (!IsRoundRewardDue)
            return CollectionNotShown;
        // Starts as true so that only a claim that was tried and refused turns the result into a
        // failure; if the callback never runs, the popup's own result stands.
        var isPaid = true;
        var chest = CollectionRoundRewardPresentation.CreateParam(Album.round, () => isPaid = CollectionRoundRewardFlow.TryClaim());
        var result = await Scene.QueueWithOutcomeAsync(nameof(RewardChestNewPopup), chest, onShown);
        return isPaid ? result : CollectionFailed;
    }

    [NonTryCatchable]
    static async Task<PopupResult> CollectionRebornAsync(Action? onShown)
    {
        if (!CollectionRebornFlow.CanClaimNow(Album))
            return CollectionNotShown;
        // With no stars to preview there is nothing to show, so the claim is made without a popup
        // and onShown isn't called.
        if (CollectionRebornFlow.PreviewStars(Album) == 0)
            return CollectionRebornFlow.Claim(out _) ? CollectionDone : CollectionFailed;
        var result = await Scene.QueueWithOutcomeAsync(nameof(CollectionRebornPopup), null, onShown);
        // The pending state is read after the popup, so it tells whether the claim is still owed.
        return FailedIfOwed(result, CollectionRebornFlow.IsPending(Album));
    }

    [NonTryCatchable]
    static async Task<PopupResult> CollectionPacksAsync(Action? onShown)
    {
        if (CollectionPackInbox.PendingCount(Album) == 0)
            return CollectionNotShown;
        if (await CollectionPackInbox.OpenPendingAsync(CollectionPackInbox.DefaultPlace) > 0)
            onShown?.Invoke();
        // What is left decides, not what was opened: if one pack is still pending after others
        // opened, the step has failed.
        return CollectionPackInbox.PendingCount(Album) > 0 ? CollectionFailed : CollectionDone;
    }

    [NonTryCatchable]
    async Task<PopupResult> CollectionStartAsync(Action? onShown)
    {
        // The start popup was seen before, so only its pack can still be due, and it is opened
        // without the popup.
        if (Album.startPopupShown)
        {
            if (!CollectionStartPack.IsPending(Album))
                return CollectionNotShown;
            await CollectionPackPopups.ShowStartPackAsync();
            return CollectionStartPack.IsPending(Album) ? CollectionFailed : CollectionDone;
        }
        if (CollectionSeasonFlow.Sync(out var season) != CollectionSeasonNotice.Start)
            return CollectionNotShown;
        var result = await ShowCollectionStartAsync(season, PopupUtility.GetPopupStackCount(), onShown);
        // Going on from the start popup promises the pack, so a pack still pending then is a
        // failure. Any other way of closing keeps its result.
        return result.CloseParam is CollectionOpenPopup.ContinueResult && CollectionStartPack.IsPending(Album) ? CollectionFailed : result;
    }

    /// <summary>The start popup, the first pack, and the way to the album. Later rounds begin in front of the album itself.</summary>
    [NonTryCatchable]
    async Task<PopupResult> ShowCollectionStartAsync(CollectionSeasonInfo season, int baseDepth, Action? onShown)
    {
        if (CollectionOpenPopup.IsDeluxeRound)
            await CollectionPackPopups.ReturnToCollectionAsync(baseDepth);
        var result = await Scene.QueueWithOutcomeAsync(nameof(CollectionOpenPopup), season, onShown);
        // Only ContinueResult leads on to the pack and the tab guide.
        if (!result.IsClosed || result.CloseParam is not CollectionOpenPopup.ContinueResult)
            return result;
        await CollectionPackPopups.ShowStartPackAsync();
        if (CollectionOpenPopup.IsDeluxeRound)
            await CollectionPackPopups.ReturnToCollectionAsync(baseDepth);
        if (!Album.tutorialCompleted && bottomMenu != null)
            CollectionTabGuide.Show(
                bottomMenu.CollectionTabButton, CollectionTabView.TabGuideKey, 180, () => OnClickMenuItem(LevelSceneMenu.TYPE.COLLECTION));
        return result;
    }

    [NonTryCatchable]
    static Task<PopupResult> CollectionSeasonEndAsync(Action? onShown) =>
        QueueIf(
            CollectionExposureRules.TryGetEndedSeason(Album, out _), nameof(CollectionEndPopup), CollectionEndNotice.Read(Album), onShown);

    [NonTryCatchable]
    static async Task<PopupResult> CollectionCompletionAsync(Action? onShown)
    {
        if (!CollectionExposureRules.IsCompletionNoticeDue(Album, PlayerInfo.HighestClearedLevelNumber))
            return CollectionNotShown;
        // The notice is marked before the popup is queued, because Read below takes the popup's
        // parameter from the same album.
        CollectionEndNotice.Mark(Album, Album.seasonId, Album.round);
        Album.endNoticePending = true;
        return await Scene.QueueWithOutcomeAsync(nameof(CollectionEndPopup), CollectionEndNotice.Read(Album), onShown);
    }
}
