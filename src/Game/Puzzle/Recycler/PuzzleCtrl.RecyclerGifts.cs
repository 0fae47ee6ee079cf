/*
 * Plays the gift scene as a chain of callbacks. PlayRecyclerGift clears an earlier scene, marks
 * the recycler busy and shows a light and a bubble for each gift. When a tween has waited out
 * their appearance and hover, SendRecyclerGift charges the machine with one gift after another.
 * FinishRecyclerGift ends the chain, also after an error: it clears the busy mark, gives the
 * bubbles back to the pool and calls the caller's onDone. The arrays giftBubbles and
 * giftAppearLights hold what is on screen in between.
 */
using static Orbolo.BubbleConstants;

namespace Orbolo;

// Bubbles that the player gets for the recycler when it is introduced: they appear, hover, and fly into the machine.
partial class PuzzleCtrl
{
    public static float GiftBubbleScale => BubbleRecyclerVfxTuning.Instance.giftBubbleScale;
    public static float GiftBubbleSpacing => BubbleRecyclerVfxTuning.Instance.giftBubbleSpacing;
    public static float GiftHoldDuration => BubbleRecyclerVfxTuning.Instance.giftHoldDuration;

    /// <summary>The middle of the picture, at the depth of the launcher.</summary>
    public Vector3 RecyclerGiftCenter =>
        (viewCamera.Live()?.ViewportToWorld(new(0.5f, 0.5f, 0)) ?? default) with { Z = currentPosition.Live()?.Position.Z ?? 0 };

    /// <param name="sortingLayerId">With the order: where the popup is that tells about it.</param>
    public ZelqResult PlayRecyclerGift(int sortingLayerId, int sortingOrder, Action? onDone)
    {
        // Also kills the hold tween of an earlier scene, which would otherwise send the new gifts
        // too early.
        ReleaseRecyclerGiftBubbles();
        recyclerState.SetBusy(true);
        if (ShowGifts(sortingLayerId, sortingOrder).HasError())
            return FinishRecyclerGift(onDone);

        var tuning = BubbleRecyclerVfxTuning.Instance;
        // Growing and settling take the first two durations, so the hover is counted from the
        // moment the bubbles have their final size.
        giftHoldTween = Tween.Call(tuning.giftAppearGrowDuration + tuning.giftAppearSettleDuration + tuning.giftHoldDuration,
            () => SendRecyclerGift(0, onDone)).LinkTo(this);
        return ZelqResult.Success;
    }

    ZelqResult ShowGifts(int sortingLayerId, int sortingOrder)
    {
        var colors = PickRecyclerGiftColors();
        // Bubbles and lights are children of this transform and are placed by local position, so
        // the world point is converted first.
        var center = transform.ToLocal(RecyclerGiftCenter);
        for (var i = 0; i < giftBubbles.Length; i++)
        {
            // Spreads the gifts evenly around the centre: with two, i - 0.5 gives -0.5 and 0.5, so
            // they stand one spacing apart.
            var position = center with { X = center.X + Coordinate.sizeX * GiftBubbleSpacing * (i - (giftBubbles.Length - 1) / 2f) };
            giftAppearLights[i] = CreateRecyclerGiftLight(position, sortingLayerId, sortingOrder);
            // The bubble sorts one above its light. The modulo lets both gifts share the colour
            // when there is only one.
            giftBubbles[i] = CreateRecyclerGiftBubble(colors[i % colors.Count], position, sortingLayerId, sortingOrder + 1);
        }
        return ZelqResult.Success;
    }

    /// <summary>Colours that the launcher could get, shuffled as far as they are needed.</summary>
    public List<int> PickRecyclerGiftColors()
    {
        // The fallback is copied into a new list, so the shuffle below can't reorder the level's
        // own colours.
        var colors = CheckShooterColors();
        if (colors is not { Count: > 0 })
            colors = [.. currentLevel.boardCondition.color];
        // Swaps a random later entry, or the same one, into each place that a gift will read. With
        // five colours, place 0 draws from entries 0 to 4 and place 1 from 1 to 4; with two
        // colours a single swap is enough.
        for (var i = 0; i < giftBubbles.Length && i < colors.Count - 1; i++)
        {
            var other = Rng.Range(i, colors.Count);
            (colors[i], colors[other]) = (colors[other], colors[i]);
        }
        return colors;
    }

    GameObject? CreateRecyclerGiftLight(Vector3 localPosition, int sortingLayerId, int sortingOrder)
    {
        // A missing template costs only the light; the gift itself still appears and charges the
        // machine.
        if (Templates.Get(BubbleRecycler.GiftAppearEffect) is not { } template)
        {
            DebugWrapper.LogError("PuzzleCtrl :: Resources 에 선물 등장 빛 ShineEffect 이 없다");
            return null;
        }
        var light = template.Create(transform);
        light.transform.LocalPosition = localPosition;
        light.transform.LocalScale = new(Coordinate.sizeX * BubbleRecyclerVfxTuning.Instance.giftAppearLightScale);
        SetSorting(light, sortingLayerId, sortingOrder);
        Destroy(light, GiftAppearLightLifetime);
        return light;
    }

    [NonTryCatchable]
    static void SetSorting(GameObject target, int sortingLayerId, int sortingOrder)
    {
        var group = target.GetOrAdd<SortingGroup>();
        group.SortingLayer = SortingLayers.NameOf(sortingLayerId);
        group.Order = sortingOrder;
    }

    BubbleHandler? CreateRecyclerGiftBubble(int color, Vector3 localPosition, int sortingLayerId, int sortingOrder)
    {
        // With no bubble from the pool the slot stays null, but SendGift still adds its charge.
        if (BubblePoolManager.Instance.GetItem(transform).Live() is not { } bubble)
            return null;
        var tuning = BubbleRecyclerVfxTuning.Instance;
        var size = Coordinate.sizeX * tuning.giftBubbleScale;
        bubble.SetData(new() { Kind = BubbleType.Normal, c = color }, BubbleState.Stay, isSuper: false, isShooter: false);
        bubble.transform.LocalPosition = localPosition;
        bubble.transform.LocalScale = new(size * tuning.giftAppearStartScale);
        // Grows from the start scale past the final size to the peak, then settles. The id ties
        // the sequence to the bubble, so that the release can kill it before the bubble goes back
        // to the pool.
        Tween.Sequence().Id(bubble).LinkTo(bubble)
            .Append(Tween.Scale(bubble, size * tuning.giftAppearPeakScale, tuning.giftAppearGrowDuration).Ease(tuning.giftAppearEase))
            .Append(Tween.Scale(bubble, size, tuning.giftAppearSettleDuration).Ease(tuning.giftAppearEase));
        SetSorting(bubble.gameObject, sortingLayerId, sortingOrder);
        return bubble;
    }

    /// <summary>Sends one gift; the next follows as soon as the machine can take it.</summary>
    ZelqResult SendRecyclerGift(int index, Action? onDone)
    {
        // Index 0 and 1 send the two gifts; index 2 is past the end and finishes the scene, as
        // does an error on the way.
        if (index >= giftBubbles.Length || SendGift(index, () => SendRecyclerGift(index + 1, onDone)).HasError())
            return FinishRecyclerGift(onDone);
        return ZelqResult.Success;
    }

    ZelqResult SendGift(int index, Action next)
    {
        // The charge is added before any animation, so it counts even without a view. In that case
        // next runs at once and the whole chain ends within this call.
        var becameFull = recyclerState.AddCharge();
        if (RecyclerView == null)
        {
            next();
            return ZelqResult.Success;
        }
        var arriveScale = Coordinate.sizeX * BubbleRecyclerVfxTuning.Instance.giftArriveScale;
        // The first gift passes next as the ready callback, so the second can start while the
        // first is still finishing. The last one passes it as the done callback, because finishing
        // releases the bubbles and must wait for the animation.
        var isLast = index == giftBubbles.Length - 1;
        var onReadyForNext = isLast ? null : next;
        var onDone = isLast ? next : null;
        RecyclerView.PlayGiftInsert(giftBubbles[index], recyclerState.Charge, becameFull, arriveScale, onReadyForNext, onDone);
        return ZelqResult.Success;
    }

    ZelqResult FinishRecyclerGift(Action? onDone)
    {
        // The busy mark is cleared and the bubbles are released before onDone, so the caller gets
        // control with the scene fully over.
        recyclerState.SetBusy(false);
        RefreshRecyclerView();
        ReleaseRecyclerGiftBubbles();
        onDone?.Invoke();
        return ZelqResult.Success;
    }

    ZelqResult ReleaseRecyclerGiftBubbles()
    {
        giftHoldTween?.Kill();
        giftHoldTween = null;
        for (var i = 0; i < giftBubbles.Length; i++)
        {
            Destroy(giftAppearLights[i]);
            giftAppearLights[i] = null;
            if (giftBubbles[i].Live() is { } gift)
            {
                Tweens.Kill(gift);
                // The bubble returns to a shared pool, so the popup's sorting group is removed at
                // once and the scale reset; a later user would otherwise inherit both.
                DestroyNow(gift.Get<SortingGroup>());
                gift.transform.LocalScale = new(Coordinate.sizeX);
                BubblePoolManager.Instance.Abandon(gift);
            }
            giftBubbles[i] = null;
        }
        return ZelqResult.Success;
    }
}
