/*
 * Moves goal icons from the board to the panel. The plain icon flies straight in PlayAnimation and
 * reports its arrival through a callback; the butterfly adds a coloured, animated figure and
 * FlyAlong, which follows given points and turns the figure as it goes. Neither counts nor
 * destroys itself: that is left to the caller.
 */
namespace Orbolo;

/// <summary>An icon that flies to the goal's panel.</summary>
public class MissionIconHandler : Component
{
    [Bound(Optional = true)] internal Image? img;

    /// <summary>
    /// Reading without an image answers null; writing needs img to be bound.
    /// </summary>
    public Sprite? Sprite { get => img.Live()?.Sprite; set => img!.Sprite = value; }

    public virtual ZelqResult FaceDirection(Vector3 direction) => ZelqResult.Success;

    /// <param name="destination">In the world.</param>
    public virtual ZelqResult PlayAnimation(Vector3 destination, Action callback)
    {
        // The whole takes one and a half times this. At 0.6 the icon grows until 0.3 s, shrinks
        // until 0.6 s, moves from 0.3 to 0.9 s and then calls back.
        var seconds = Rng.Range(0.5f, 0.7f);
        Tween.Sequence().LinkTo(this)
            .Insert(0, Tween.Scale(this, 2, seconds / 2))
            .Insert(seconds / 2, Tween.Scale(this, 1.5f, seconds / 2))
            .Insert(seconds / 2, Tween.Move(this, destination - new Vector3(0, 0, 10), seconds).Ease(Ease.InOutQuint))
            .OnComplete(callback);
        return ZelqResult.Success;
    }
}

/// <summary>A butterfly on its way to the panel.</summary>
public class ButterflyMissionIconHandler : MissionIconHandler
{
    [Bound] internal ButterflyHandler butterfly = null!;
    [Bound(Optional = true)] internal GameObject? particle;

    public ButterflyHandler Butterfly => butterfly;
    public Transform? ButterflyTransform => butterfly.Live()?.transform;

    public ZelqResult SetMissionIcon(BubbleType type, BubbleColor color)
    {
        if (type != BubbleType.Butterfly)
            return ZelqResult.Success;
        butterfly.gameObject.SetActive(true);
        butterfly.SetImage(color);
        butterfly.GetAnimator.Live()?.SetTrigger("fly");
        return ZelqResult.Success;
    }

    /// <summary>Flies with its head in front.</summary>
    /// <param name="before">Where it was before, which tells the first direction.</param>
    [NonTryCatchable]
    internal Tween FlyAlong(Vector3[] way, float seconds, Ease ease, Vector3 before) =>
        Tween.Path(this, way, seconds).Ease(ease).OnUpdate(() =>
        {
            // The captured parameter holds the place of the last turn. Steps of up to 0.01 units
            // are skipped without moving it, so slow motion adds up until its direction is clear.
            var step = transform.Position - before;
            if (step.LengthSquared() <= 0.0001f)
                return;
            butterfly.Live()?.FaceDirection(step);
            before = transform.Position;
        });
}
