/*
 * Runs the popup from its entry to the claim button. PresentAsync wraps a presentation in a screen
 * lock and shows the button however it ends. PlayInPlaceAsync is such a sequence: it lets
 * EmergeRewardsAsync build one tween in which each cell either flies from its source on the
 * caller's screen or pops, out of the chest's mouth if there is one. The cells must already exist,
 * since places and scales are read from the layout's slots. Title and confetti run unawaited
 * beside it.
 */
namespace Orbolo;

// From the entry to the claim button: the rewards pop out of the chest, pop in place, or fly in.
public partial class RewardChestNewPopup
{
    /// <summary>
    /// The confetti's offset puts it under the popup's canvas but over the curtain, which sits at
    /// -5.
    /// </summary>
    const int SequenceStartFrames = 2, ConfettiSortingOffset = -2, FlyPathPoints = 8;
    const string FlyInSound = "banner_slide";

    /// <summary>Seconds until the chest, or what stands in its place, appears.</summary>
    float ChestStart => TitleLead + (titleAppearTargets.Count > 0 ? tuning.chestAppearGap : 0);

    /// <summary>
    /// A way that hangs below the straight line, most at <paramref name="bendPosition"/>. Its start isn't among the points.
    /// </summary>
    [NonTryCatchable]
    internal static Vector3[] CurvedFlyPath(Vector3 from, Vector3 to, float height, float bendPosition, float bendSharpness)
    {
        var way = to - from;
        // A zero vector can't be normalized, so a way of almost no length counts as pointing
        // right.
        var direction = way.LengthSquared() > 1e-4f ? Vector3.Normalize(way) : Vector3.UnitX;
        // Turned by a quarter to whichever side faces down, so flights to the left and to the
        // right both hang below. A way straight up bends to the right.
        var side = direction.X >= 0 ? new Vector3(direction.Y, -direction.X, 0) : new Vector3(-direction.Y, direction.X, 0);
        var bend = Math.Clamp(bendPosition, 0, 1);
        return [.. Enumerable.Range(1, FlyPathPoints).Select(i => PointAt(i / (float)FlyPathPoints))];

        Vector3 PointAt(float part)
        {
            // The weight rises from 0 to 1 at the bend and falls again; a bend of 1 has its own
            // case because 1 - bend would divide by zero. From (0, 0) to (800, 0) with height 100,
            // bend 0.5 and sharpness 1, the second point is (200, -50), the fourth (400, -100) and
            // the last (800, 0).
            var weight = part < bend ? part / bend : bend >= 1 ? 1 : (1 - part) / (1 - bend);
            return from + way * part + side * height * MathF.Pow(Math.Clamp(weight, 0, 1), bendSharpness);
        }
    }

    /// <summary>The screen is locked meanwhile. However it ends, the player gets the button.</summary>
    [SkipExecTimeCheck]
    async Task PresentAsync(Func<CancellationToken, Task> presentation)
    {
        // Nothing is caught here: an error or a cancellation still reaches the caller, after the
        // lock is released and the finally block has run.
        try
        {
            using var locked = new ScreenMultiLock(enableCurtain: false);
            await presentation(Alive);
            await Pause(tuning.claimButtonDelay, Alive);
        }
        finally
        {
            // On a destroyed popup this comparison is false, and its objects must not be touched
            // any more.
            if (this != null)
            {
                ShowDeferredCurtain();
                btnClaim.SetActive(true);
            }
        }
    }

    [NonTryCatchable]
    async Task PlayInPlaceAsync(CancellationToken ct)
    {
        await Wait.Frames(SequenceStartFrames, ct);
        // Flying rewards start at once and the title follows when they have landed; otherwise they
        // wait until the chest has appeared.
        await EmergeRewardsAsync(IsFlyInMode ? 0 : ChestStart, ct);
        if (!IsFlyInMode)
            return;
        ShowTitle();
        if (popupParam.useConfetti)
            PlayConfettiAsync(TitleLead).Forget();
        await Pause(TitleLead, ct);
    }

    void ShowTitle()
    {
        TitleArea.SetActive(true);
        PlayTitleAppearAsync().Forget();
    }

    [SkipExecTimeCheck]
    async Task PlayConfettiAsync(float delay)
    {
        await Wait.Frames(SequenceStartFrames, Alive);
        await Pause(delay + tuning.confettiDelay, Alive);
        // Copied inactive so that the sorting is set before anything is drawn, which is also why
        // the search below includes inactive children.
        var confetti = confettiTemplate.Copy(confettiParent, active: false);
        confetti.transform.LocalPosition = Vector3.Zero;
        foreach (var graphic in confetti.AllInChildren<Graphic>(includeInactive: true))
        {
            graphic.SortingLayer = Canvas!.SortingLayer;
            graphic.Order = Canvas.Order + ConfettiSortingOffset;
        }
        confetti.SetActive(true);
        popupParam.onConfetti?.Invoke();
    }

    [NonTryCatchable]
    async Task EmergeRewardsAsync(float delay, CancellationToken ct)
    {
        // The cells must stand on their sources before onFlyStart tells the caller that the flight
        // begins.
        var sources = PlaceFlyInStarts(IsFlyInMode);
        if (IsFlyInMode)
            popupParam.onFlyStart?.Invoke();
        // Null marks a cell without a source; the starting X of the others lets the slots be
        // shared out from left to right.
        float?[] startX = [.. rewardDrawers.Select((cell, i) => sources[i] >= 0 ? cell.transform.LocalPosition.X : (float?)null)];
        var targets = RewardRowLayout.KeepLeftToRight(rewardSlots, startX);
        await Pause(delay, ct);
        ShowPlate();

        // Read after the delay, so that it matches where the chest stands when the rewards come
        // out.
        Vector3? mouth = chest != null ? InPlane(ChestMouth()) : null;
        var stagger = chest == null || chest is TreasureChest ? tuning.itemStagger : tuning.giftBoxItemStagger;
        rewardsEmerge = Tween.Sequence().LinkTo(this);
        if (IsFlyInMode)
            _ = rewardsEmerge.InsertCall(0, PlayFlyInCue);
        foreach (var (index, cell) in rewardDrawers.Index())
        {
            var at = stagger * index;
            // The slot comes from targets, not from the cell's own index, as flying cells may swap
            // places.
            var place = SlotLocalPosition(targets[index]);
            var scale = SlotScale(targets[index]);
            if (sources[index] >= 0)
                InsertFlyIn(rewardsEmerge, at, cell.transform, place, scale);
            else
                InsertPop(rewardsEmerge.InsertCall(at, () => DrawRewardCell(index)), at, cell.transform, place, scale, mouth);
        }
        await rewardsEmerge.Await(ct);
    }

    static void PlayFlyInCue()
    {
        SoundWrapper.Play(FlyInSound);
        HapticHelper.TryPlayHaptic(HapticType.Light);
    }

    /// <returns>For each cell the source on which it now stands, or -1.</returns>
    [NonTryCatchable]
    int[] PlaceFlyInStarts(bool flyIn)
    {
        // Fly-in mode requires flyFrom. Otherwise the list is empty, no cell finds a source, and
        // all of them pop.
        var from = flyIn ? popupParam.flyFrom! : [];
        var sources = RewardRowLayout.PairSameItems(orderedRewards.ConvertAll(static reward => reward.ItemId),
            [.. from.Select(static source => source.itemId)]);
        var planeScale = Plane.WorldScale.X;
        for (var i = 0; i < sources.Length; i++)
        {
            if (sources[i] < 0)
                continue;
            DrawRewardCell(i);
            var source = from[sources[i]];
            var cell = rewardDrawers[i].transform;
            cell.LocalPosition = InPlane(source.position);
            // The source's world scale is divided by the plane's: 0.5 on a plane scaled by 2 gives
            // 0.25. Without a source scale, or on a plane of almost no scale, the cell starts at a
            // share of its final size.
            cell.LocalScale = new(source.lossyScale is { } scale && planeScale > float.Epsilon
                ? scale.X / planeScale
                : SlotScale(i) * tuning.flyInStartScale);
        }
        return sources;
    }

    void InsertFlyIn(Tween sequence, float at, Transform cell, Vector3 target, float scale)
    {
        var start = cell.LocalPosition;
        // The caller's path goes before the tuning's, but a cell that starts almost above or below
        // its target flies straight even when a curve was asked for.
        var isStraight = (popupParam.flyPath is { } path ? path == FlyPath.Straight : tuning.flyInStraight)
            || Math.Abs(start.X - target.X) < tuning.flyInStraightWithinX;
        var (seconds, ease) = isStraight ? (tuning.straightFlyInDuration, tuning.straightFlyInEase) : (tuning.flyInDuration, Ease.OutSine);
        var move = isStraight
            ? Tween.MoveLocal(cell, target, seconds)
            : Tween.Path(cell, CurvedFlyPath(start, target, tuning.flyInCurveHeight, tuning.flyInBendPosition, tuning.flyInBendSharpness),
                seconds, local: true);
        sequence.Insert(at, move.Ease(ease)).Insert(at, Tween.Scale(cell, scale, seconds).Ease(ease));
    }

    /// <summary>Out of a chest a cell shoots a little beyond its place; in place it grows a little beyond its size.</summary>
    void InsertPop(Tween sequence, float at, Transform cell, Vector3 target, float scale, Vector3? mouth)
    {
        var pop = tuning.itemPopDuration;
        var settle = tuning.itemSettleDuration;
        var beyond = tuning.itemOvershoot;
        var small = tuning.itemStartScale * scale;
        // With an overshoot of 0.1, a cell going from 0 to 100 reaches 110 and settles back to
        // 100. Without a mouth only the scale overshoots, from 1 to 1.1 and back.
        if (mouth is { } from)
        {
            sequence.Insert(at, Tween.MoveLocal(cell, from, target + (target - from) * beyond, pop).Ease(Ease.OutQuad))
                .Insert(at, Tween.Scale(cell, small, scale, pop).Ease(Ease.OutQuad))
                .Insert(at + pop, Tween.MoveLocal(cell, target, settle).Ease(Ease.InOutQuad));
        }
        else
        {
            sequence.Insert(at, Tween.Scale(cell, small, (1 + beyond) * scale, pop).Ease(Ease.OutQuad))
                .Insert(at + pop, Tween.Scale(cell, scale, settle).Ease(Ease.InOutQuad));
        }
    }

    /// <summary>No time costs no frame.</summary>
    [NonTryCatchable]
    static async Task Pause(float seconds, CancellationToken ct)
    {
        // Checked first, so that a cancelled sequence stops here even when there is no time to
        // wait.
        ct.ThrowIfCancellationRequested();
        if (seconds > 0)
            await Wait.Seconds(seconds, ct);
    }

    static void PlaySoundIfAny(string? sound)
    {
        if (!string.IsNullOrEmpty(sound))
            SoundWrapper.Play(sound);
    }
}
