/*
 * Spins the swap control in an endless routine and, apart from that, fades two arrows in and out
 * by a timer. OnUpdate counts time up to a second and calls StartShine, whose end calls
 * StartAnimation to begin the count again. The flag isAnimation holds the timer still both during
 * a shine and after StopAnimation.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>Turns the launcher's swap control, and lets its two arrows shine while the player thinks.</summary>
public class ChangeShine : Component
{
    static readonly Tint Hidden = Tint.White with { A = 0 };

    [Bound] internal SpriteView arrow1 = null!;
    [Bound] internal SpriteView arrow2 = null!;

    /// <summary>Seconds since the last shine.</summary>
    internal float time;

    /// <summary>It shines, or is stopped.</summary>
    internal bool isAnimation;

    /// <summary>
    /// StartShine and StopShine share this id, so each ends the other's sequence before it moves
    /// the same arrows. It comes from InstanceId, which keeps other controls' tweens out of reach.
    /// </summary>
    string tweenId = "";
    Routine? turning;

    protected override void OnCreate() => tweenId = InstanceId.ToString(CultureInfo.InvariantCulture);

    protected override void OnEnable()
    {
        turning = StartRoutine(CoAnimateShine());
        arrow1.Color = arrow2.Color = Hidden;
        StopShine();
    }

    /// <summary>
    /// Without this stop, the next OnEnable would start a second spin beside the first.
    /// </summary>
    protected override void OnDisable() => turning?.Stop();

    protected override void OnUpdate()
    {
        if (isAnimation)
            return;
        if (time <= 1)
        {
            time += Time.Delta;
            return;
        }
        StartShine();
        isAnimation = true;
    }

    /// <summary>The next shine comes in a second.</summary>
    public ZelqResult StartAnimation()
    {
        time = 0;
        isAnimation = false;
        return ZelqResult.Success;
    }

    public ZelqResult StopAnimation()
    {
        // The flag stays set after the arrows have faded, so no shine comes until StartAnimation
        // clears it.
        isAnimation = true;
        return StopShine();
    }

    ZelqResult StartShine()
    {
        Tweens.Kill(tweenId);
        var shining = Tint.White with { A = 0.7f };
        // The arrows fade in from 0 to 1 s, hold until 5 s and are gone at 6 s. With the second
        // that OnUpdate then counts, a shine begins about every 7 s.
        Tween.Sequence().Id(tweenId).LinkTo(this)
            .Insert(0, To(arrow1, shining)).Insert(0, To(arrow2, shining))
            .Insert(5, To(arrow1, Hidden)).Insert(5, To(arrow2, Hidden))
            .OnComplete(() => StartAnimation());
        return ZelqResult.Success;
    }

    ZelqResult StopShine()
    {
        Tweens.Kill(tweenId);
        Tween.Sequence().Id(tweenId).LinkTo(this)
            .Insert(0, To(arrow1, Hidden)).Insert(0, To(arrow2, Hidden))
            .OnComplete(() => time = 0);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static Tween To(SpriteView arrow, Tint color) => Tween.Color(arrow, color, 1).Ease(Ease.Linear);

    IEnumerator CoAnimateShine()
    {
        const float Turn = 2;
        while (gameObject.ActiveSelf)
        {
            Tween.Spin(this, 180, Turn).Ease(Ease.Linear);
            yield return Wait.Seconds(Turn); // to yield the tween itself would leave garbage behind while the player aims
        }
    }
}
