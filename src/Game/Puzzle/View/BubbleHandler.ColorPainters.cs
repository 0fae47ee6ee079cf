/*
 * Paints bubbles whose pictures follow from bubbleInfo.c. DrawSprites picks the painter by type;
 * the painter gets its pictures from PictureOf, puts them on sprite, sprite2 or bubbleIn and
 * switches on the objects it needs. SetNormal, SetGhost and SetButterfly also switch off or reuse
 * what an earlier call left, since a bubble can be painted again in place. RandomColor is handled
 * apart and isn't looked up in the name tables.
 */
namespace Orbolo;

// Bubbles whose look is their colour. They can also be painted anew in place.
partial class BubbleHandler
{
    const string NeutralBubble = "bubble_6";
    const float DisabledGhostAlpha = 120 / 255f;

    ZelqResult SetNormal()
    {
        var color = bubbleInfo.c;
        // Off before the colour is looked at, so a bubble that goes from two colours to one
        // doesn't keep its second half.
        sprite2Go!.SetActive(false);
        // A colour from 100 up is reported, and the bubble is shown with the picture it had.
        if (color >= 100)
        {
            spriteGo!.SetActive(true);
            return ReportColor("bubble color is not match - ", color);
        }

        // Tested before the ranges below, so that RandomColor is neither split as a pair nor used
        // as a key.
        if (color == RandomColor)
            sprite.Sprite = PictureOf(NeutralBubble);
        else if (color >= 10)
        {
            // From 10 up the value holds two colours, which DuoColor takes apart. 9 is still
            // looked up as a single colour, 10 is the first pair.
            sprite.Sprite = PictureOf(bubbleName[DuoColor.First(color)]);
            sprite2.Sprite = PictureOf(bubbleDuoName[DuoColor.Second(color)]);
            sprite2Go.SetActive(true);
        }
        else
            sprite.Sprite = PictureOf(bubbleName[color]);
        spriteGo!.SetActive(true);
        return ZelqResult.Success;
    }

    ZelqResult SetJar()
    {
        var color = bubbleInfo.c;
        // Of a pair, the first colour alone picks the jar.
        sprite.Sprite = PictureOf(color == RandomColor ? "jar_random" : bubbleJarName[DuoColor.First(color)]);
        spriteGo!.SetActive(true);
        return ZelqResult.Success;
    }

    /// <summary>The level editor's placeholder for a bubble of two colours that are drawn later.</summary>
    ZelqResult SetDuo()
    {
        if (bubbleInfo.c != RandomColor)
            return ReportColor("SetDuo color is error- ", bubbleInfo.c);
        spriteTr!.LocalScale = new(0.5f);
        sprite.Sprite = PictureOf("bbl_purple");
        sprite2.Sprite = PictureOf("edit_bbl_grey_duo");
        spriteGo!.SetActive(true);
        sprite2Go!.SetActive(true);
        return ZelqResult.Success;
    }

    /// <summary>
    /// The message is put together inside the lambda. The painters pass the Fail result on, but
    /// DrawSprites discards it, so the assert is what makes a bad colour known.
    /// </summary>
    [NonTryCatchable]
    static ZelqResult ReportColor(string message, int color)
    {
        DebugWrapper.CheckAssert(false, () => message + color);
        return new(ZelqResultType.Fail, "Have To Monitor");
    }

    ZelqResult SetPlusMinus() => SetOverlay();

    ZelqResult SetPaint() => SetOverlay();

    ZelqResult SetMorph() => SetOverlay();

    /// <summary>The type's mark over its coloured bubble.</summary>
    [NonTryCatchable]
    ZelqResult SetOverlay()
    {
        // The colour goes on the inner bubble and the mark on the main picture, so both objects
        // have to be on.
        ShowInnerBubble();
        sprite.Sprite = PictureOf(GetObjSpriteName(bubbleInfo.Kind, isShooter: false));
        spriteGo!.SetActive(true);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    void ShowInnerBubble()
    {
        bubbleInGo!.SetActive(true);
        bubbleIn.Sprite = PictureOf(bubbleInfo.c == RandomColor ? NeutralBubble : bubbleName[bubbleInfo.c]);
    }

    ZelqResult SetGhost()
    {
        var color = bubbleInfo.c;
        // Opaque when enabled, otherwise 120 / 255, about 0.47.
        var faded = Tint.White with { A = bubbleInfo.Kind == BubbleType.GhostEnable ? 1 : DisabledGhostAlpha };
        var hasColor = color != RandomColor;
        bubbleInGo!.SetActive(hasColor);
        if (hasColor)
        {
            bubbleIn.Sprite = PictureOf(bubbleName[color]);
            bubbleIn.Color = faded;
        }
        spriteGo!.SetActive(true);
        sprite.Sprite = PictureOf(hasColor ? bubbleGhostName[color] : "ghost");
        // With a colour, the inner bubble carries the fade and the ghost over it stays opaque.
        // Without one there is no inner bubble, so the ghost itself fades.
        sprite.Color = hasColor ? Tint.White : faded;
        return ZelqResult.Success;
    }

    ZelqResult SetButterfly()
    {
        var color = (BubbleColor)(bubbleInfo.c == RandomColor ? (int)BubbleColor.Yellow : bubbleInfo.c);
        // A butterfly that is already here just gets its new colour. Going on would take a second
        // one from the pool.
        if (butterflyHandler != null)
            return butterflyHandler.SetSprite(color);

        butterflyHandler = PoolWrapper.GetItem<ButterflyHandler>("ButterFly", transform).Data;
        butterflyHandler.SetSprite(color);
        animator = butterflyHandler.GetAnimator;
        // A butterfly without an animator is not placed, and rendererController stays as it was.
        if (animator != null)
        {
            Place(animator, 1, new(0, 0, -1));
            animator.Play(IdleState);
            rendererController = butterflyHandler.Get<BubbleRendererController>();
        }
        return ZelqResult.Success;
    }

    /// <summary>Puts a part from a pool upright.</summary>
    [NonTryCatchable]
    static void Place(Component part, float scale, Vector3 position)
    {
        // All three are set, because a part from a pool can still have the transform of its last
        // use.
        part.transform.LocalAngles = Vector3.Zero;
        part.transform.LocalScale = new(scale);
        part.transform.LocalPosition = position;
    }
}
