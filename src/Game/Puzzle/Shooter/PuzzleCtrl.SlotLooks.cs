/*
 * Redraws launcher bubbles, sets the glow of item balls and puts bubbles back at rest.
 * ResyncShooterActiveState notes which slots are hidden, lets the moves left decide what shows,
 * then seats those that came back. The note has to be taken first, because afterwards a returned
 * bubble looks like one that was there all along.
 */
namespace Orbolo;

// How the bubbles of the launcher show.
partial class PuzzleCtrl
{
    public ZelqResult RedrawShooterSlot(BubbleHandler slot, Data.Rizuzi info)
    {
        // isSuperBeam outlives the arming, so it is applied to a beam only; other bubbles are
        // drawn plain.
        ShowAsShooter(slot, info, isSuperBeam && info.Kind == BubbleType.Beam);
        return ZelqResult.Success;
    }

    /// <summary>Item balls glow while it is their turn.</summary>
    public ZelqResult SetReadyEffect(BubbleHandler? bubble, bool isActive)
    {
        // An empty slot gives null here and matches no case, which is why the cases may use the
        // bubble without a check.
        switch ((BubbleType?)bubble.Live()?.bubbleInfo?.t)
        {
            case BubbleType.Fire or BubbleType.Rainbow or BubbleType.Lightning:
                bubble!.etc.Live()?.SetActive(isActive);
                break;
            case BubbleType.Beam:
                bubble!.animator.Live()?.gameObject.SetActive(isActive);
                break;
        }
        return ZelqResult.Success;
    }

    /// <summary>Shows what the moves left allow, and seats bubbles that come back.</summary>
    public ZelqResult ResyncShooterActiveState()
    {
        var wasHidden = IsHidden(shooter);
        var wasNextHidden = IsHidden(nextShooter);
        var wasThirdHidden = IsHidden(thirdShooter);
        // CheckActiveShooter switches only the waiting slots on or off, so the front bubble is
        // shown here.
        if (wasHidden && remainCount > 0 && shooter!.bubbleInfo is not null)
            shooter.gameObject.SetActive(true);
        CheckActiveShooter();
        // A bubble that was visible all along may be in flight, and seating it would cut its tween
        // short.
        if (wasHidden)
            RestoreShooterRestTransform(shooter, currentPosition, 1);
        if (wasNextHidden)
            RestoreShooterRestTransform(nextShooter, nextPosition, nextScale);
        if (wasThirdHidden)
            RestoreShooterRestTransform(thirdShooter, thirdPosition, nextScale);
        return ZelqResult.Success;
    }

    /// <summary>
    /// An empty slot is not hidden, so it isn't seated later.
    /// </summary>
    [NonTryCatchable]
    static bool IsHidden(BubbleHandler? slot) => slot.Live() is { gameObject.ActiveSelf: false };

    ZelqResult RestoreShooterRestTransform(BubbleHandler? slot, Transform? anchor, float scale)
    {
        if (slot.Live() is not { gameObject.ActiveSelf: true } bubble || anchor == null)
            return ZelqResult.Success;
        // A tween still running would write over the position and scale set next.
        Tweens.Kill(bubble);
        bubble.transform.Position = anchor.Position;
        bubble.transform.LocalScale = new(Coordinate.sizeX * scale);
        RedrawSparkBall(bubble);
        return ZelqResult.Success;
    }
}
