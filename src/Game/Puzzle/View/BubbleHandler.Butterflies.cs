/*
 * Hides a butterfly behind a bubble picture until RevealButterfly shrinks that picture away and
 * starts the animation; isButterflyRevealed lets this happen once for each preparation.
 */
namespace Orbolo;

// A butterfly that comes into view first looks like a plain bubble.
partial class BubbleHandler
{
    public ZelqResult PrepareButterflyForReveal()
    {
        if (butterflyHandler == null)
            return ZelqResult.Failure;

        isButterflyRevealed = false;
        // RandomColor is no index into the names, so yellow stands in for it.
        sprite.Sprite = PictureOf(bubbleName[bubbleInfo.c == RandomColor ? (int)BubbleColor.Yellow : bubbleInfo.c]);
        spriteGo!.SetActive(true);
        animator.Live()?.Play("off");
        return ZelqResult.Success;
    }

    public IEnumerator RevealButterfly(float delay)
    {
        if (isButterflyRevealed || butterflyHandler == null)
            yield break;
        // Set before the wait, so that a second call during the delay ends at once.
        isButterflyRevealed = true;
        if (delay > 0)
            yield return Wait.Seconds(delay);

        var shade = shadow.transform;
        Tween.Scale(shade, 0, 0.2f);
        Tween.Scale(spriteTr, 0, 0.2f).OnComplete(() =>
        {
            // Runs only once the picture has shrunk to nothing, so the swap isn't seen.
            Tween.Scale(shade, 1, 0.25f);
            spriteGo!.SetActive(false);
            spriteTr!.LocalScale = Vector3.One;
            animator.Live()?.Play("appear");
        });
    }
}
