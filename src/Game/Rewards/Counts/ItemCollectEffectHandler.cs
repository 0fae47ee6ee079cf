/*
 * Shows a collected item with its count beside a banner's circle and lets it jump in. Both
 * ShowEffect overloads end in JumpAsync, which places the item, optionally lets it stand while a
 * tag multiplies the count, and plays the punch and shine on arrival. The item is one reused
 * object, so it is hidden and put back at its starting place at the end.
 */
namespace Orbolo;

/// <summary>
/// What a level brought for an event appears beside its banner and jumps into it: <c>circle.CollectEffect("icon_key")</c>.
/// </summary>
public class ItemCollectEffectHandler : Component
{
    const float StartDistance = 120, EndScale = 1.3f, AppearSeconds = .2f;
    const int StayMilliseconds = 500;

    [Bound] internal Transform item = null!;
    [Bound] internal Transform bannerCircleRoot = null!;
    [Bound] internal Particles shineAfterArrive = null!;
    [Bound] internal DoubleTagText doubleTagText = null!;

    /// <summary>
    /// Used by the ShowEffect overload that takes no count; it stays 1 until one is set.
    /// </summary>
    int collectedCount = 1;

    public ZelqResult SetCollectedCount(int collectedCount)
    {
        this.collectedCount = collectedCount;
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowEffect(
        int collectedCount, TweenGroupContext? twGroupContext, int multiplier = 1, bool needPredelay = false)
    {
        SetCollectedCount(collectedCount);
        await ShowEffect(twGroupContext, multiplier, needPredelay);
        return ZelqResult.Success;
    }

    /// <param name="multiplier">From 2 on a tag jumps onto the count and multiplies it.</param>
    /// <param name="needPredelay">The item stands for a moment before it jumps.</param>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowEffect(TweenGroupContext? twGroupContext, int multiplier = 1, bool needPredelay = false)
    {
        // A missing reference is logged and still answered with Success, so callers can't tell
        // from the result that nothing was shown.
        if (item == null || bannerCircleRoot == null || shineAfterArrive == null || doubleTagText == null)
        {
            DebugWrapper.LogError($"{GetType().Name}::ItemCollectEffectHandler reference is missing.");
            return ZelqResult.Success;
        }
        // A multiplier of 2 or more makes the item stand first even when no delay was asked for,
        // because the tag needs that time to land.
        return await Quietly.Run(() => JumpAsync(twGroupContext.Live()?.GroupId ?? "", multiplier, needPredelay || multiplier >= 2));
    }

    [NonTryCatchable]
    async Task JumpAsync(string groupId, int multiplier, bool standsFirst)
    {
        // Read before the item is moved, and needed again at the end; otherwise the next run would
        // start from a shifted place.
        var home = item.LocalPosition;
        shineAfterArrive.gameObject.SetActive(false);
        var canMirror = TryGetBannerOnRightHalf(out var onRightHalf);
        item.LocalPosition = ResolveStartLocalPos(home, canMirror, onRightHalf);
        item.LocalScale = new(EndScale);
        item.gameObject.SetActive(true);
        doubleTagText.SetData(collectedCount, multiplier, "+{0}");

        if (standsFirst)
        {
            await Tween.Scale(item, 0, EndScale, AppearSeconds).ApplyGroupSpeed(groupId).LinkTo(this).Await(Alive);
            // Not awaited: the tag jumps while the item stands for its 500 milliseconds. It comes
            // from the left when the item stands left of a banner on the right half.
            if (multiplier >= 2)
                doubleTagText.StartJumpAnimation(groupId, startFromLeft: canMirror && onRightHalf, Alive).Forget();
            await RewardAnimator.ControllableDelay(StayMilliseconds, Alive);
            // Stops here if the component went away during the pause, before the jump touches its
            // objects.
            Alive.ThrowIfCancellationRequested();
        }
        // An item that has already stood is at full size, so only one that skipped the pause grows
        // from zero.
        await item.ItemCollectPuddingJump(bannerCircleRoot.Position, scaleFromZero: !standsFirst)
            .ApplyGroupSpeed(groupId)
            .LinkTo(this)
            .Await(Alive);

        _ = bannerCircleRoot.CustomPunchScale().ApplyGroupSpeed(groupId).LinkTo(this);
        shineAfterArrive.gameObject.SetActive(true);
        shineAfterArrive.Play();
        // Hidden before it moves home, so the return isn't seen.
        item.gameObject.SetActive(false);
        item.LocalPosition = home;
    }

    bool TryGetBannerOnRightHalf(out bool onRightHalf)
    {
        // The sign of X tells the half, which relies on the root canvas having its origin in the
        // middle. Without a canvas the item starts from its home instead.
        var screen = Canvas.Of(transform).Live()?.Root.transform;
        onRightHalf = screen != null && screen.ToLocal(bannerCircleRoot.Position).X > 0;
        return screen != null;
    }

    /// <summary>Beside the circle, towards the middle of the screen.</summary>
    [FailureValue(Member = nameof(originPos))]
    Vector3 ResolveStartLocalPos(Vector3 originPos, bool canMirror, bool onRightHalf)
    {
        if (!canMirror)
            return originPos;
        // Worked out in the space of the item's parent, as the result becomes its LocalPosition. A
        // circle at X 300 on the right half gives 180; one at -300 on the left gives -180.
        var circle = item.Parent!.ToLocal(bannerCircleRoot.Position);
        return new(circle.X + (onRightHalf ? -StartDistance : StartDistance), circle.Y, originPos.Z);
    }
}
