/*
 * Celebrates objects made for the first time: copies fly to the collection button, then the
 * new-item popups and the pass popup open one after another. HandleDiscoveryAsync does this after
 * a move or a placement, while ShowMissedPopupsAsync opens only the popups, for discoveries not
 * yet celebrated. ShouldShowNewItemPopup decides for both, and both keep isBusy set while they
 * work, except during the wait for a tutorial.
 */
using static Orbolo.Merge.MergeMotion.Main;

namespace Orbolo.Merge;

// What follows when an object is made for the first time: its flight to the collection, its popup, and the pass.
public partial class MergePopup
{
    /// <summary>Lower tiers come too fast to be celebrated.</summary>
    const int FirstCelebratedA = 7, FirstCelebratedB = 4;

    /// <summary>
    /// An id without a collection index never gets a popup. A generator object gets one while its
    /// final reward is pending, even if it was shown before. Any other gets one only if not yet
    /// shown and high enough: tier 6 of kind A doesn't, tier 7 does, and other kinds start at tier
    /// 4.
    /// </summary>
    static bool ShouldShowNewItemPopup(MergeObjectId id) => MergeUserData.CollectionIndex(id) is >= 0 and var index
        && (MergeConfig.IsGeneratorObject(id) && Manager.IsFinalRewardPending(id.kind)
            || !Record.newItemShown[index] && id.tier >= (id.kind == MergeKind.A ? FirstCelebratedA : FirstCelebratedB));

    static bool HasFollowUps(List<MergeObjectId> ids) => ids.Exists(ShouldShowNewItemPopup) || Manager.TryGetPassForceShowTier(out _);

    void PlaceWaitingOnOpen()
    {
        if (Manager.PlaceWaiting(out var discovery) is not { } placed)
            return;
        // The placed objects need their views before they can fly, so the board is rebuilt first.
        RebuildBoard();
        FlyPlaced(placed);
        HandleDiscoveryAsync(discovery, null, SpawnFlyDuration).Forget();
    }

    [SkipExecTimeCheck]
    async Task HandleDiscoveryAsync(MergeDiscovery discovery, MergeMoveResult? result, float arriveDelay)
    {
        // Badges and progress are brought up to date before the early return, so they don't depend
        // on there being anything to celebrate.
        RefreshBadges();
        if (discovery.NewObjects.Exists(static id => id.kind == MergeKind.A))
            progressBar.Refresh(Record, Theme, animated: true);
        if (discovery.NewObjects.Count == 0 && discovery.NewPassTiers.Count == 0)
            return;

        isBusy = true;
        try
        {
            // A new object may be one that is still flying in, so the copies wait at least as long
            // as that flight.
            if (result is { Spawned.Count: > 0 } or { Placed.Count: > 0 })
                arriveDelay = Math.Max(arriveDelay, SpawnFlyDuration);
            if (arriveDelay > 0)
                await Wait.Seconds(arriveDelay, Alive);
            // The copies fly together, and positions that have no view are left out.
            await Wait.All(discovery.NewPositions.Select(GetObjectView).OfType<MergeObjectView>().Select(FlyToCollectionAsync));
            if (!HasFollowUps(discovery.NewObjects))
                return;
            if (tutorialActive)
            {
                // The tutorial is played without the busy flag, which is taken again before the
                // popups open.
                isBusy = false;
                await Wait.Until(() => !tutorialActive, Alive);
                isBusy = true;
            }
            await ShowFollowUpPopupsAsync(discovery.NewObjects);
        }
        finally
        {
            isBusy = false;
        }
    }

    [NonTryCatchable]
    async Task FlyToCollectionAsync(MergeObjectView view)
    {
        if (view.Icon.Sprite is not { } sprite)
            return;
        // The image carries its size ratio as a scale, which the copy lacks, so it is multiplied
        // in: 100 at .8 gives 80.
        var size = view.Icon.Rect.Size * view.Icon.Rect.LocalScale.X;
        var book = btnCollection.transform;
        await FlyCopyAsync(
            sprite, size, view.transform.Position, book, CollectionEndScale, CollectionFlyDuration, CollectionEase, delay: 0);
        SoundWrapper.Play("particle", minimumInterval: .05f);
        CreateEffectAt(MergeKit.EffectCheck, book.Position, CollectionCheckEffectScale);
        collectionIconImage.transform.Punch();
    }

    [NonTryCatchable]
    async Task ShowFollowUpPopupsAsync(List<MergeObjectId> ids)
    {
        // Where is lazy: each id is tested only when its turn comes, after the earlier popups have
        // closed, so what they changed in the record counts.
        foreach (var id in ids.Where(ShouldShowNewItemPopup))
        {
            await Scene.ShowAsync(nameof(MergeNewItemPopup), new MergeNewItemPopup.Param(id)).Until(Alive);
            RefreshBadges();
        }
        if (Manager.TryGetPassForceShowTier(out _))
        {
            // Marked before the wait, so that leaving in the middle of the popup doesn't leave it
            // unmarked.
            Manager.MarkPassForceShown();
            await Scene.ShowAsync(nameof(MergePassPopup)).Until(Alive);
        }
        RefreshAfterPass();
    }

    /// <summary>What was due when the board was last left.</summary>
    [SkipExecTimeCheck]
    async Task ShowMissedPopupsAsync()
    {
        // Goes through the whole collection rather than one move's discoveries;
        // ShouldShowNewItemPopup then drops those that need nothing.
        var found = Enumerable.Range(0, MergeConfig.CollectionSlotCount)
            .Select(MergeUserData.CollectionId)
            .Where(Record.IsDiscovered)
            .ToList();
        if (tutorialActive || !HasFollowUps(found))
            return;
        isBusy = true;
        try
        {
            await ShowFollowUpPopupsAsync(found);
        }
        finally
        {
            isBusy = false;
        }
    }
}
