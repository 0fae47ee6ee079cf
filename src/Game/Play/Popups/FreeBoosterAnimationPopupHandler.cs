/*
 * Plays a short timed show: the booster appears, flies along a curve to a point near the launcher,
 * and the popup closes. OnWillEnter reads its parameters from a dictionary and places the two end
 * points, Play picks the picture and animation, and CoAnimation keeps the time and calls Fly. The
 * waits add up to 0.7 + 0.9 + 0.7 = 2.3 seconds, and the caller's onComplete runs after 1.6 of
 * them.
 */
namespace Orbolo;

/// <summary>
/// Shows the booster that a level begins with, and flies it down to the launcher. It closes itself. No flow opens it: no level
/// begins with such a present.
/// </summary>
public class FreeBoosterAnimationPopupHandler : BasePopupHandler
{
    static readonly int
        FireState = Animator.Hash("fire"),
        BeamState = Animator.Hash("beam"),
        RainbowState = Animator.Hash("rainbow"),
        LightningState = Animator.Hash("lightning");

    [Bound] internal Animator animator = null!;

    /// <summary>Only there until the flight.</summary>
    [Bound] internal GameObject effect = null!;
    [Bound] internal GameObject bg = null!;

    /// <summary>Where the flight ends, a little under the launcher.</summary>
    [Bound] internal GameObject dest = null!;
    [Bound] internal SpriteView bomb = null!;
    [Bound] internal SpriteView rocket = null!;
    [Bound] internal SpriteView rainbow = null!;
    [Bound] internal SpriteView lightning = null!;

    /// <summary>Glows where it has arrived.</summary>
    [Bound] internal GameObject GetEffectObject = null!;

    /// <summary>What flies.</summary>
    [Bound] internal SpriteView item = null!;

    /// <summary>How far the way swings out to a side.</summary>
    internal float[] ran = [-1, 1];

    public override bool UseBlocker => false;
    public override bool HandleEscapeKey => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // When a bound field is missing the popup closes at once, and onComplete isn't called.
        if (!Validator.ValidateSerializeFields(this))
        {
            Scene.CloseByNamePopup("FreeBoosterAnimationPopup");
            return ZelqResult.Success;
        }
        // "destination" and "rewardItem" must be there with exactly these types, or the lookup or
        // cast throws; "onComplete" may be left out.
        var values = (Dictionary<string, object>)param!;
        var destination = (Vector3)values["destination"];
        // For a destination at y = -5 the flight ends at -6.7 and the glow stands at -4.7.
        dest.transform.Position = destination - new Vector3(0, 1.7f, 0);
        GetEffectObject.transform.Position = destination + new Vector3(0, 0.3f, 0);
        return Play((BubbleItems)values["rewardItem"], (Action?)values.GetValueOrDefault("onComplete"));
    }

    public ZelqResult Play(BubbleItems rewardItem, Action? onComplete)
    {
        animator.gameObject.SetActive(true);
        GetEffectObject.SetActive(false);
        SoundWrapper.Play("bonusbubble_appear");

        item.transform.LocalPosition = new(0, 0, -1);
        item.transform.LocalScale = new(2.5f);
        item.Color = Tint.White;
        // Any other booster gets no picture and no animator state, but the sound, the waits, the
        // flight and the callback still take place.
        var (picture, state) = rewardItem switch
        {
            BubbleItems.Fire => (bomb, FireState),
            BubbleItems.Beam => (rocket, BeamState),
            BubbleItems.Rainbow => (rainbow, RainbowState),
            BubbleItems.Lightning => (lightning, LightningState),
            _ => (null, 0),
        };
        if (picture != null)
        {
            item.Sprite = picture.Sprite;
            picture.gameObject.SetActive(true);
            animator.Play(state);
        }
        CoAnimation(onComplete).Forget();
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    async Task CoAnimation(Action? onComplete)
    {
        // Input stays locked through the last wait. The using block also releases it when a wait
        // throws.
        using (new ScreenMultiLock(enableCurtain: false))
        {
            await Wait.Seconds(0.7f, Alive);
            animator.gameObject.SetActive(false);
            item.gameObject.SetActive(true);
            effect.SetActive(false);
            bg.SetActive(false);
            Fly();

            // This is 0.1 seconds shorter than the flight, so onComplete runs just before the
            // sound and the glow of the arrival.
            await Wait.Seconds(0.9f, Alive);
            item.gameObject.SetActive(false);
            onComplete?.Invoke();
            await Wait.Seconds(0.7f, Alive);
        }
        Scene.CloseImmediate();
    }

    void Fly()
    {
        var from = item.transform.Position;
        var to = dest.transform.Position;
        // The way has a middle point and an end. From x = 0 to x = 2 the middle is 1, moved by -1
        // or 1 to 0 or 2. Both points keep the item's own z, so its depth doesn't change.
        Vector3[] way = [new((from.X + to.X) / 2 + ran[Rng.Range(0, ran.Length)], (from.Y + to.Y) / 2, from.Z), new(to.X, to.Y, from.Z)];
        Tween.Sequence().LinkTo(this)
            .Insert(0, Tween.Path(item, way, 1).Ease(Ease.InQuart))
            .Insert(0, Tween.Scale(item, 1.2f, 1))
            .Insert(0.9f, Tween.Color(item, Tint.White with { A = 0.5f }, 0.1f))
            .OnComplete(() =>
            {
                SoundWrapper.Play("bonusbubble_add");
                GetEffectObject.SetActive(true);
            });
    }
}
