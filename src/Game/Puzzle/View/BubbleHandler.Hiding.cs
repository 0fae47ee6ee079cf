/*
 * Redraws bubbles when colour-blind mode changes, and fades what covers a symbol while that mode
 * is on. HideUI and ShowUI are a pair that share isHiding: the first sets it and fades out, the
 * second clears it and fades back in. HasShell picks the kinds whose sprite fades; a Spark has its
 * fairy faded instead.
 */
namespace Orbolo;

// Colour-blind mode: its symbols, and shells that fade while the player aims so that the symbol below can be read.
partial class BubbleHandler
{
    const float FadeSeconds = 0.5f;
    const float HiddenAlpha = 0.2f;

    /// <summary>Draws those anew that show a colour.</summary>
    public ZelqResult OnColorBlindValueChanged(bool enabled)
    {
        if (bubbleInfo is null)
            return ZelqResult.Success;

        return bubbleInfo.Kind switch
        {
            BubbleType.Normal or BubbleType.ColorSparkBall1 or BubbleType.ColorSparkBall2 or BubbleType.ColorSparkBall3 => SetNormal(),
            BubbleType.Chain => SetChain(),
            BubbleType.Morph => SetMorph(),
            BubbleType.Duo => SetDuo(),
            BubbleType.GhostEnable or BubbleType.GhostDisable => SetGhost(),
            BubbleType.Jar => SetJar(),
            BubbleType.Plus or BubbleType.Minus => SetPlusMinus(),
            BubbleType.Paint => SetPaint(),
            BubbleType.Butterfly => SetButterfly(),
            BubbleType.Mirror =>
                animator.Live()?.Get<CrystalMirrorHandler>().Live()?.DoDataExchange(CrystalMirrorHandler.MirrorState.Change)
                ?? ZelqResult.Success,
            _ => ZelqResult.Success,
        };
    }

    public ZelqResult HideUI()
    {
        // Without the isHiding check a repeated call would start the fade from full alpha again
        // and the shell would flicker.
        if (bubbleInfo is null || !PlayerInfo.EnableColorBlind || isHiding)
            return ZelqResult.Success;

        if (HasShell)
        {
            isHiding = true;
            // The fade carries the sprite as its id, so this ends a fade back in that is still
            // running, which would otherwise pull the alpha the other way.
            Tweens.Kill(sprite);
            Tween.Alpha(sprite, 1, HiddenAlpha, FadeSeconds).Id(sprite);
        }
        else if (bubbleInfo.Kind == BubbleType.Spark)
        {
            isHiding = true;
            fairyHandler.Live()?.FadeFairy(false);
        }
        return ZelqResult.Success;
    }

    public ZelqResult ShowUI()
    {
        if (bubbleInfo is null || !PlayerInfo.EnableColorBlind)
            return ZelqResult.Success;

        if (HasShell)
        {
            isHiding = false;
            Tweens.Kill(sprite);
            // No start value is given here, unlike in HideUI, so a shell caught halfway through
            // its fade goes on from there.
            Tween.Alpha(sprite, 1, FadeSeconds).Id(sprite);
        }
        else if (bubbleInfo.Kind == BubbleType.Spark)
        {
            isHiding = false;
            fairyHandler.Live()?.FadeFairy(true);
        }
        return ZelqResult.Success;
    }

    bool HasShell => bubbleInfo.Kind is
        BubbleType.Morph or BubbleType.GhostEnable or BubbleType.GhostDisable or BubbleType.SpiderWeb or BubbleType.Mud
        or BubbleType.Plus or BubbleType.Minus or BubbleType.Paint;
}
