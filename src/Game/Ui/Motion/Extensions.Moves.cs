/*
 * Builds ready-made tweens for scaling, jumping, counting and shaking, and returns them so that
 * callers can await, join or kill them. The two pudding jumps share JumpTo for the flight and
 * PlayAdded for the sound at the end; most scale steps go through Linear.
 */
using System.Globalization;

namespace Orbolo;

// The movements that many screens share, with their fixed times.
public static partial class Extensions
{
    const float SoftOvershoot = 1.2f;

    /// <summary>A quick swell that says: look here.</summary>
    public static Tween CustomPunchScale(this Transform node, Vector3? orgScale = null)
    {
        // Pass orgScale when the node may still be swollen from an earlier punch, or that size
        // would become its resting one. A scale of 2 goes to 2.4, 1.8, 2.1 and back to 2 in .41
        // seconds.
        var s = orgScale ?? node.LocalScale;
        return Tween.Sequence()
            .Append(Linear(node, 1.2f * s, .15f).From(s))
            .Append(Linear(node, .9f * s, .1f))
            .Append(Linear(node, 1.05f * s, .08f))
            .Append(Linear(node, s, .08f));
    }

    /// <summary>Swells, crouches and jumps to a place in the world, where it is counted.</summary>
    public static Tween ItemCollectPuddingJump(this Transform node, Vector3 destination, bool scaleFromZero = false)
    {
        var s = node.LocalScale;
        // Times are absolute. Bounces fill the first half second; at .6 the node flattens and
        // sinks by 10, at .7 it stretches and takes off. The jump lasts .4 seconds, so the sound
        // comes at 1.1.
        return Tween.Sequence()
            .Insert(0, Tween.Scale(node, 1.1f * s, .2f).From(scaleFromZero ? Vector3.Zero : s).Ease(Ease.OutQuad))
            .Insert(.2f, Linear(node, .9f * s, .1f))
            .Insert(.3f, Linear(node, 1.05f * s, .1f))
            .Insert(.4f, Linear(node, s, .1f))
            .Insert(.6f, Linear(node, s * new Vector3(1.2f, .8f, 1), .1f))
            .Insert(.6f, Tween.MoveLocalY(node, -10, .1f).Relative().Ease(Ease.Linear))
            .Insert(.7f, Linear(node, s * new Vector3(.8f, 1.2f, 1), .1f))
            .Insert(.7f, JumpTo(node, destination, 70))
            .Insert(.8f, Linear(node, s, .2f))
            .OnComplete(PlayAdded);
    }

    /// <summary>The same for a smaller thing, without the first bounces.</summary>
    public static Tween DoubleTagPuddingJump(this Transform node, Vector3 destination, bool scaleFromZero = false)
    {
        // The steps work from 70% of the present size, and the node stays that small when it
        // lands, .7 seconds after the start.
        var b = .7f * node.LocalScale;
        return Tween.Sequence()
            .Insert(0, Tween.Scale(node, 1.1f * b, .12f).From(scaleFromZero ? Vector3.Zero : node.LocalScale).Ease(Ease.OutQuad))
            .Insert(.12f, Linear(node, b, .08f))
            .Insert(.2f, Linear(node, b * new Vector3(1.2f, .8f, 1), .1f))
            .Insert(.3f, Linear(node, b * new Vector3(.8f, 1.2f, 1), .1f))
            .Insert(.3f, JumpTo(node, destination, 50))
            .Insert(.4f, Linear(node, b, .2f))
            .OnComplete(PlayAdded);
    }

    /// <param name="delay">Seconds.</param>
    public static Tween CustomEnlarge(this Transform node, float targetScale, int delay = 0)
    {
        // Set at once, not by the tween, so that the node stays unseen during the delay. The
        // target is a scale of its own, not a factor of the former one.
        node.LocalScale = Vector3.Zero;
        return Tween.Scale(node, targetScale, .25f).Ease(Ease.OutBack, SoftOvershoot).Delay(delay);
    }

    public static Tween CustomShrink(this Transform node, float duration = .25f) =>
        Tween.Scale(node, 0, duration).Ease(Ease.InBack, SoftOvershoot);

    /// <summary>Counts a label on from the number that it shows.</summary>
    public static Tween DoCount(this Label label, int endValue, float duration)
    {
        // Text that isn't a plain whole number, such as "1,200" or an empty label, counts from 0.
        var start = int.TryParse(label.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var shown) ? shown : 0;
        return Tween.Count(start, endValue, duration, value => label.Text = value.ToString(CultureInfo.InvariantCulture))
            .Ease(Ease.Linear).LinkTo(label);
    }

    /// <summary>A rattle that says: closed.</summary>
    public static Tween DoShakeLock(this Transform node)
    {
        var shake = Tween.Sequence();
        // The last angle, 0, sets the node upright again; five turns of .1 make half a second.
        foreach (var angle in (float[])[15, -15, 15, -15, 0])
            shake.Append(Tween.Rotate(node, angle, .1f));
        return shake;
    }

    static Tween Linear(Transform node, Vector3 scale, float seconds) => Tween.Scale(node, scale, seconds).Ease(Ease.Linear);

    /// <summary>
    /// The jump runs in local coordinates, so the world destination is converted through the
    /// parent; without a parent the two are the same.
    /// </summary>
    static Tween JumpTo(Transform node, Vector3 destination, float height) =>
        Tween.Jump(node, node.Parent != null ? node.Parent.ToLocal(destination) : destination, height, 1, .4f,
            local: true).Ease(Ease.Linear);

    static void PlayAdded() => SoundWrapper.Play("icon_add");
}
