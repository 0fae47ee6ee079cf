/*
 * Decides when a queued pack may take the screen and runs its presentation. OpenPendingAsync works
 * through the queue with ShowNextAsync, one pack at a time, while a pack shown from a reward goes
 * through OpenFromRewardAsync, at times after floating over its cell. Both reserve the pack and
 * end in ShowReservedAsync, which gives the popup a callback that opens it. The static flags tie
 * the paths together, so each must be reset in a finally block.
 */
namespace Orbolo;

// When and how queued packs are shown.
public static partial class CollectionPackInbox
{
    const float FloatSeconds = .4f, FloatRise = 60, LongestPop = 1;

    /// <summary>
    /// The first keeps a second queue run from starting, the second is set while that run waits for
    /// a free screen, and the third marks an opening without popups.
    /// </summary>
    static bool opening, waitingToShow, presentingReward;
    /// <summary>
    /// A count and not a flag, as several rewards can float at the same time.
    /// </summary>
    static int floatingWaiting;
    static CollectionPackOrigin? rewardOrigin;

    /// <summary>A pack would open now if the screen were free: the lobby holds back what it can.</summary>
    public static bool IsWaitingToShow => waitingToShow && !IsPresenting && !Scene.IsCollectionTutorialActive;

    public static bool IsPresentingReward => IsPresenting || floatingWaiting > 0;

    static bool IsPresenting => presentingReward || CollectionPackPopups.IsPresenting;

    [SkipExecTimeCheck]
    public static async Task OpenPendingAfterExposureFlowAsync(string place)
    {
        // If the page goes away, the pattern no longer matches and the wait ends.
        while (RewardLobby.Page.Live() is { HasExposureSession: true, IsHomeTabIntent: true })
            await Wait.NextFrame();
        await OpenPendingAsync(place);
    }

    /// <summary>Opens all packs, the lowest first, each when the screen is free. Never on the play page.</summary>
    /// <returns>How many were shown.</returns>
    [SkipExecTimeCheck, FailureValue(0)]
    public static async Task<int> OpenPendingAsync(string place)
    {
        // A second caller can leave at once: the running loop reads the queue anew for each pack,
        // so it also finds packs added meanwhile.
        if (opening)
            return 0;
        opening = true;
        var opened = 0;
        try
        {
            while (await ShowNextAsync(place))
                opened++;
            return opened;
        }
        finally
        {
            // Runs on errors too. If opening stayed set, no later call would show a pack.
            rewardOrigin = null;
            opening = waitingToShow = false;
        }
    }

    /// <summary>Shows a pack that has been granted already, and leaves what it completes to the inbox.</summary>
    [NonTryCatchable]
    public static async Task<bool> OpenFromRewardAsync(
        string? itemId, string? place = null, bool appearInPlace = false, CollectionPackOrigin? origin = null)
    {
        if (!CollectionRewardGate.IsPackUsable() || !CollectionPackItem.TryParse(itemId, out var grade))
            return false;
        // A given origin wins over the marked one. The mark is cleared either way, so that it
        // can't be used for a later pack.
        origin ??= TakeRewardOrigin(grade);
        rewardOrigin = null;
        // Reserve gives null when no free pack of this grade is queued, and then nothing is shown.
        return Reserve(CollectionManager.Data, grade, place) is { } pack
            && await ShowReservedAsync(pack, Place(pack.place, place), appearInPlace, deferCompletion: true, origin);
    }

    /// <returns>How many were opened.</returns>
    [FailureValue(0)]
    public static int OpenWithoutPresentation(string? itemId, int count, IReadOnlyList<CollectionPendingPack?>? packs)
    {
        if (IsPresenting || count < 1 || packs is null || !CollectionStarBoxFlow.IsAvailable()
            || !CollectionPackItem.TryParse(itemId, out var grade))
            return 0;
        // Makes IsPresenting true for the length of the run, which also turns away a nested call.
        presentingReward = true;
        try
        {
            return ConsumeWithoutPresentation(grade, count, packs, static (grade, place) => CollectionPackFlow.Open(grade, place).Success);
        }
        finally
        {
            presentingReward = false;
        }
    }

    /// <summary>The next pack of this kind sets out from this cell.</summary>
    public static void MarkRewardOrigin(RewardDrawer? drawer) => rewardOrigin = CollectionPackOrigin.Capture(drawer);

    public static CollectionPackOrigin? TakeRewardOrigin(CollectionPackGrade grade)
    {
        // The mark is used up even when its item doesn't match the grade; the caller then gets
        // null.
        var origin = rewardOrigin;
        rewardOrigin = null;
        return origin?.ItemId == CollectionPackItem.ItemIdOf(grade) ? origin : null;
    }

    /// <summary>Lets a copy of a pack's picture pop out of its cell.</summary>
    [FailureValue(Neutral.Zero)]
    public static (RewardDrawer? Icon, Tween Pop) SpawnFloatingPack(string itemId, RewardDrawer? source, Vector3 worldOffset)
    {
        // A source without height can't give a scale. When any part is missing, the result is a
        // null icon and an empty tween.
        if (source == null || source.VisualWorldHeight <= 0 || !CollectionRewardGate.IsPackUsable()
            || source.GetInParents<Canvas>(includeInactive: true).Live() is not { } canvas
            || PoolWrapper.GetItem<RewardDrawer>(RewardDrawer.PoolName, canvas.transform).Data.Live() is not { } icon)
            return default;
        icon.gameObject.SetActive(true);
        icon.Get<CanvasGroup>().Live()?.Alpha = 1;
        icon.DrawNewReward(new(itemId, 1), glow: true, hideText: true);
        icon.transform.SetAsLastSibling();
        // The scale is reset before the icon is measured, since the ratio below is relative to
        // full size: a source 1.5 high and an icon 1 high give a scale of 1.5.
        icon.transform.LocalScale = Vector3.One;
        icon.transform.Position = source.VisualPosition;
        if (icon.VisualWorldHeight > 0)
            icon.transform.LocalScale *= source.VisualWorldHeight / icon.VisualWorldHeight;
        // The offset is given in world units but the tween moves in the canvas's own, so it is
        // converted before the rise is added.
        var offset = canvas.transform.ToLocal(canvas.transform.Position + worldOffset) + new Vector3(0, FloatRise, 0);
        return (icon, icon.transform.DoRewardPop(offset, FloatSeconds));
    }

    /// <summary>A pack floats over its reward until the screen is free, and opens from there.</summary>
    /// <param name="adopt">The cell itself floats, and is gone afterwards.</param>
    [SkipExecTimeCheck]
    public static async Task PresentFloatingRewardAsync(
        string itemId, RewardDrawer? source, Vector3 worldOffset = default, bool adopt = false, Task? appearAfter = null)
    {
        // Raised before the first wait, so IsPresentingReward is true from the start.
        floatingWaiting++;
        RewardDrawer? icon = null;
        try
        {
            if (appearAfter is not null)
                await appearAfter.Quietly();
            (icon, var pop) = adopt ? (source, default) : SpawnFloatingPack(itemId, source, worldOffset);
            await Wait.NextFrame();
            // Waits for the pop for at most a second of unscaled time, so a tween that stays
            // active can't hold the pack back.
            var latest = Time.Unscaled + LongestPop;
            while (pop.IsActive && Time.Unscaled < latest)
                await Wait.NextFrame();
            while (ScreenMultiLock.IsLock || IsPresenting)
                await Wait.NextFrame();
            // The origin is captured only now, because the icon has moved since it appeared.
            // Without an icon the pack is still opened.
            await OpenFromRewardAsync(itemId, origin: CollectionPackOrigin.Capture(icon));
        }
        finally
        {
            floatingWaiting--;
            EngineObject.Destroy(icon.Live()?.gameObject);
        }
    }

    /// <returns>Whether a pack was shown. Without a pack it shows what waits to be completed.</returns>
    [SkipExecTimeCheck]
    static async Task<bool> ShowNextAsync(string place)
    {
        // Stays set when the method returns early; OpenPendingAsync clears it.
        waitingToShow = true;
        do
        {
            await Wait.NextFrame();
            // Checked again after every frame, as the scene, the album or the queue may change
            // during the wait. False ends the caller's loop.
            if (Scene.IsInPlayScene || !CollectionRewardGate.IsPackUsable() || !HasSomethingToShow(CollectionManager.Data))
                return false;
        }
        while (Scene.IsPopupBusy || Scene.IsCollectionTutorialActive || IsPresenting);
        waitingToShow = false;

        // If every pack of the lowest grade is already reserved, this returns false and the run
        // ends without going on to a higher grade.
        if (TryPeekLowest(CollectionManager.Data, out var grade, out var queuedPlace))
            return Reserve(CollectionManager.Data, grade) is { } pack
                && await ShowReservedAsync(
                    pack, Place(queuedPlace, place), appearInPlace: false, deferCompletion: false, TakeRewardOrigin(grade));
        // Reached with an empty queue. Returning false keeps the completion from being counted as
        // a pack.
        await CollectionPackPopups.ShowCompletionAsync();
        return false;
    }

    static bool HasSomethingToShow(CollectionUserData data) =>
        PendingCount(data) > 0 || CollectionRewardClaim.HasPendingSetReward(data) || CollectionRoundRewardFlow.IsPending(data)
        || CollectionRebornFlow.IsPending(data);

    [NonTryCatchable]
    static async Task<bool> ShowReservedAsync(
        CollectionPendingPack pack, string place, bool appearInPlace, bool deferCompletion, CollectionPackOrigin? origin)
    {
        var grade = (CollectionPackGrade)pack.grade;
        try
        {
            return await CollectionPackPopups.ShowPackAsync(grade, place, Open, appearInPlace, deferCompletion, origin);
        }
        finally
        {
            // Frees the pack if the popup ended without opening it, so it can be shown again.
            // After an opening the reservation is already gone and this does nothing.
            reservedPacks.Remove(pack);
        }

        // Gives the popup control over the moment of opening, while openReserved checks that the
        // pack may still be opened.
        CollectionPackOutcome Open() => openReserved(CollectionManager.Data, pack, () => CollectionPackFlow.Open(grade, place));
    }
}
