/*
 * Makes the blot jump to its target in 0.6 seconds and returns that time to the caller at once,
 * while the tween goes on. At landing it plays a sound and goes back to the pool.
 */
namespace Orbolo;

/// <summary>A blot of colour that jumps to its target.</summary>
public class ColorSplashPlayHandler : FairyPlayHandler
{
    /// <param name="offset">Of no use here.</param>
    [FailureValue(0f)]
    public override float PlayAndGetDuration(BubbleHandler hitBubbles, float offset, bool isSpecialBubble)
    {
        // Comes first, as the jump's goal is a local position and only fits once the blot hangs
        // under the grid.
        Prepare(hitBubbles, isSpecialBubble);
        return Tween.Sequence().LinkTo(this)
            .Insert(0, Tween.Jump(this, hitBubbles.transform.LocalPosition, height: 3, jumps: 1, 0.6f, local: true).Ease(Ease.Linear))
            .Insert(0.1f, Tween.Scale(this, 1.3f, 0.25f).Ease(Ease.OutBack, overshoot: 8))
            .Insert(0.4f, Tween.Scale(this, 0.7f, 0.2f))
            .OnComplete(() =>
            {
                SoundWrapper.Play("bubble_colorsplash_arrived");
                FinishAndRecycle();
            })
            .Duration;
    }
}
