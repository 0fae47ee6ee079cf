/*
 * BallChange trades the front bubble for a waiting one, at once or in flight. The references
 * change first and the views follow, so during a flight shooter already names the bubble still on
 * its way to the front. ballChangeState stays at Change until the sequence in Rotate completes,
 * which closes the gates for swapping and for the next shot. Three bubbles rotate only with triple
 * swap, three moves left and a third bubble; otherwise two trade places.
 */
namespace Orbolo;

// Swapping the bubbles of the launcher.
partial class PuzzleCtrl
{
    /// <param name="instant">Without motion and report, for automatic play.</param>
    public ZelqResult BallChange(bool instant)
    {
        // The next bubble must be shown, not just present: with one move left it may be there but
        // hidden.
        if (!CanOperateShooterSlot() || nextShooter.Live() is not { gameObject.ActiveSelf: true } || shooter == null)
            return ZelqResult.Success;

        SoundWrapper.Play("bubble_switch");
        HapticHelper.TryPlayHaptic(HapticType.Light);
        if (instant)
            SwapAtOnce();
        else
        {
            ballChangeState = BallChangeState.Change;
            if (isTripleSwap && remainCount >= 3 && thirdShooter != null)
                RotateThree();
            else
                SwapTwo();
            // Runs after the references changed, so the glow goes to the new front bubble.
            SetReadyEffect(shooter, true);
            SetReadyEffect(nextShooter, false);
            SetReadyEffectIfShown(thirdShooter, false);
            onItemReset?.Invoke();
        }
        return ChangeMirrorBubble(shooter.bubbleInfo);
    }

    /// <summary>
    /// Trades the front two even with triple swap on. ballChangeState isn't touched, so the
    /// launcher is free again on return.
    /// </summary>
    void SwapAtOnce()
    {
        (shooter, nextShooter) = (nextShooter, shooter);
        PlaceOnSlot(shooter!, currentPosition, 1);
        PlaceOnSlot(nextShooter!, nextPosition, nextScale);
    }

    static void PlaceOnSlot(BubbleHandler bubble, Transform slot, float scale)
    {
        bubble.transform.Position = slot.Position;
        bubble.transform.LocalScale = new(Coordinate.sizeX * scale);
    }

    void SwapTwo()
    {
        (shooter, nextShooter) = (nextShooter, shooter);
        // The new shooter stood on the next slot until now, so its way starts there.
        Rotate(
            (shooter!, nextPosition, currentPosition, new(0.3f, 0.3f, 0), 1),
            (nextShooter!, currentPosition, nextPosition, new(-0.3f, -0.3f, 0), nextScale));
    }

    void RotateThree()
    {
        (shooter, nextShooter, thirdShooter) = (nextShooter, thirdShooter, shooter);
        // From is the slot each bubble has just left: A, B, C become B, C, A, so B flies to the
        // front, C to the next slot and A to the third. Three such swaps restore the order.
        Rotate(
            (shooter!, nextPosition, currentPosition, new(0.3f, 0.3f, 0), 1),
            (nextShooter!, thirdPosition, nextPosition, new(0, -0.7f, 0), nextScale),
            (thirdShooter!, currentPosition, thirdPosition, new(-0.3f, 0.3f, 0), nextScale));
    }

    [NonTryCatchable]
    void Rotate(params (BubbleHandler Bubble, Transform From, Transform To, Vector3 Bend, float Scale)[] moves)
    {
        var all = Tween.Sequence();
        foreach (var (bubble, from, to, bend, scale) in moves)
        {
            // Who comes to the front keeps its depth on the way.
            var end = to == currentPosition ? to.Position with { Z = bubble.transform.Position.Z } : to.Position;
            // Inserting at 0 lets the flights and scalings run side by side; appended, they would
            // run one after another.
            all.Insert(0, FlyToSlot(bubble, from.Position, end, bend, HandoverSeconds));
            all.Insert(0, Tween.Scale(bubble, Coordinate.sizeX * scale, HandoverSeconds));
        }
        all.OnComplete(() =>
        {
            // Sets the slot's exact position, including the front slot's depth that the flight
            // left out.
            foreach (var (bubble, _, to, _, _) in moves)
                bubble.Live()?.transform.Position = to.Position;
            ballChangeState = BallChangeState.None;
        });
    }
}
