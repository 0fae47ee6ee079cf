/*
 * Changes the type or colour in bubbleInfo and plays the motion that goes with it. The record and
 * the picture don't change at the same moment: some methods write the record before their wait,
 * others after it, so code that reads the type in between may be ahead of what is shown. After a
 * wait the bubble may be another one, which is why several methods check again. Ghosts and colour
 * changers share isChange, which lets them sit out one call.
 */
namespace Orbolo;

// Bubbles that change from turn to turn. Most begin after an offset, so that the changes of a turn come one after another.
partial class BubbleHandler
{
    /// <summary>The shutter opens or closes.</summary>
    public IEnumerator CoChangeMetalBubble(bool withAnimation)
    {
        // The record flips at once, before the animation, so the rest of the turn already sees the
        // new state.
        var closes = bubbleInfo.Kind == BubbleType.ShutterOpen;
        bubbleInfo.t = (int)(closes ? BubbleType.ShutterClose : BubbleType.ShutterOpen);
        if (withAnimation)
        {
            animator.Live()?.Play(closes ? CloseState : OpenState);
            yield return Wait.Seconds(0.33f);
        }
        // Played in both cases; without animation the shutter jumps straight to its resting look.
        animator.Live()?.Play(closes ? CloseIdleState : OpenIdleState);
    }

    /// <summary>Left-right, then left-up, then right-up. On the top line it only goes left-right.</summary>
    public IEnumerator CoChangeArrowBubble(float offset)
    {
        if (animator == null)
            yield break;
        yield return Wait.Seconds(offset);

        // Chosen now but written only after the tweens, so until then the arrow still counts as
        // its old type.
        var next = bubbleInfo.Kind switch
        {
            _ when Coordinate.PC.grid.IsOnHighestRow(bubbleInfo.x, bubbleInfo.y) => BubbleType.ArrowLeftRight,
            BubbleType.ArrowLeftRight => BubbleType.ArrowLeftUp,
            BubbleType.ArrowLeftUp => BubbleType.ArrowRightUp,
            _ => BubbleType.ArrowLeftRight,
        };
        // Shrinks to 0.6, swells to 1.4 and settles at 1, with the new direction put in at the
        // largest size.
        ScaleArrow(0.6f);
        yield return Wait.Seconds(0.1f);
        ScaleArrow(1.4f);
        yield return Wait.Seconds(0.1f);
        // It may have been popped in the meantime.
        if (animator == null)
            yield break;
        bubbleInfo.t = (int)next;
        SetArrowDirection();
        ScaleArrow(1);
    }

    [NonTryCatchable]
    void ScaleArrow(float scale)
    {
        Tween.Scale(bubbleInTr, scale, 0.1f);
        Tween.Scale(animator, scale, 0.1f);
    }

    public ZelqResult SetArrowDirection()
    {
        animator!.transform.LocalAngle = GetArrowDirection();
        return ZelqResult.Success;
    }

    /// <summary>
    /// Degrees from pointing up, positive towards the left, as in Angles.FromUp: an arrow to the
    /// upper left lies at 120 degrees, and 120 - 90 = 30.
    /// </summary>
    [NonTryCatchable]
    public float GetArrowDirection() => bubbleInfo.Kind switch
    {
        BubbleType.ArrowLeftRight => 90,
        BubbleType.ArrowLeftUp => 30,
        BubbleType.ArrowRightUp => -30,
        _ => 0,
    };

    public IEnumerator CoChangePlusMinusBubble(float offset)
    {
        // The type flips before the wait, while the picture follows once the old one has shrunk to
        // nothing.
        bubbleInfo.t = (int)(bubbleInfo.Kind == BubbleType.Plus ? BubbleType.Minus : BubbleType.Plus);
        yield return Wait.Seconds(offset);
        Tween.Scale(spriteTr, 0, 0.2f);
        yield return Wait.Seconds(0.2f);
        SetPlusMinus();
        // Half size is the normal scale of the sprite, as DoDataExchange sets it.
        Tween.Scale(spriteTr, 0.5f, 0.1f);
    }

    /// <summary>One move fewer. At none it becomes a plain bubble.</summary>
    public IEnumerator CoChangeBonusMoveBubble(float offset)
    {
        // Started without waiting for it; the value is looked at after the offset.
        bonusMove!.UpdateAddMoveValue(isTest: false).Forget();
        Coordinate.PC.CheckBonusMoveBubble(this);
        yield return Wait.Seconds(offset);
        // It may have been popped in the meantime.
        if (bonusMove == null || bonusMove.AddMoveValue >= 1)
            yield break;
        // Redraws at once, but the full rebinding, which also resets scores and scales, waits
        // another 0.6 seconds.
        DrawSprites(isSuper: false, isShooter: false);
        yield return Wait.Seconds(0.6f);
        DoDataExchange(isSuper: false, isShooter: false);
    }

    /// <summary>A black hole is switched on or off.</summary>
    public IEnumerator CoChangeSpikeBubble(float offset)
    {
        yield return Wait.Seconds(offset);
        // Read after the wait, so a bubble that has become something else meanwhile is left alone.
        var type = bubbleInfo.Kind;
        if (type is not (BubbleType.BlackHoleEnable or BubbleType.BlackHoleDisable))
            yield break;
        type = type == BubbleType.BlackHoleDisable ? BubbleType.BlackHoleEnable : BubbleType.BlackHoleDisable;
        bubbleInfo.t = (int)type;
        blackhole!.SetEffect(GetObjSpriteName(type, isShooter: false)!, type == BubbleType.BlackHoleEnable);
    }

    public IEnumerator CoChangeGhostBubble(float offset)
    {
        // A false isChange costs one call: the first only sets it to true, the second changes the
        // ghost. Release sets it to true as well.
        if (!isChange)
        {
            isChange = true;
            yield break;
        }
        if (bubbleInfo.Kind is not (BubbleType.GhostEnable or BubbleType.GhostDisable))
            yield break;

        var fades = bubbleInfo.Kind == BubbleType.GhostEnable;
        // The ghost counts as changed from here on, although the fade starts only after the
        // offset.
        bubbleInfo.t = (int)(fades ? BubbleType.GhostDisable : BubbleType.GhostEnable);
        yield return Wait.Seconds(offset);
        if (fades)
            Tween.Alpha(bubbleIn, 1, DisabledGhostAlpha, 0.3f);
        else
            Tween.Alpha(bubbleIn, DisabledGhostAlpha, 1, 0.3f);
    }

    /// <summary>Drips down on another bubble, or into nothing.</summary>
    /// <param name="down">Lines to there.</param>
    /// <param name="fade">There is nothing to hit.</param>
    public IEnumerator CoChangeLavaBubble(int down, bool fade)
    {
        if (animator == null)
            yield break;
        animator.Play(DropState);
        yield return Wait.Seconds(LavaAnimationDelay);

        var drop = PoolWrapper.GetItem<LavaBulletHandler>("LavaBullet", transform).Data;
        drop.transform.Position = transform.Position + new Vector3(0, 0.5f, -5);
        drop.transform.LocalScale = Vector3.One;
        // The target is relative to where the drop starts. One line down adds nothing, three lines
        // down give sizeY * (1 - 3), two lines lower.
        drop.Play(drop.transform.LocalPosition + new Vector3(0, Coordinate.sizeY * (1 - down), 0), fade);
        // The rest of LavaPreDelay, so that the whole wait since the drop animation began is
        // exactly that long.
        yield return Wait.Seconds(LavaPreDelay - LavaAnimationDelay);
        if (fade)
            SoundWrapper.Play("candle_drop");
    }

    /// <summary>A colour changer takes its next colour.</summary>
    public ZelqResult ChangeMorphBubble(float offset, int color)
    {
        // Sits out one call in the same way as a ghost.
        if (!isChange)
        {
            isChange = true;
            return ZelqResult.Success;
        }
        // Matches by the new colour at once; the picture changes only after the offset and the 0.2
        // seconds of shrinking.
        bubbleInfo.c = color;
        // The id lets Release end this sequence, which it does without callbacks.
        Tween.Sequence().Id(TweenId).LinkTo(this)
            .Wait(offset)
            .Append(Tween.Scale(bubbleInTr, 0, 0.2f))
            .Call(() => bubbleIn.Sprite = PictureOf(bubbleName[color]))
            .Append(Tween.Scale(bubbleInTr, 0.5f, 0.1f));
        return ZelqResult.Success;
    }

    /// <summary>The mirror shows a bubble and matches like it; null for none.</summary>
    public ZelqResult ChangeMirror(Data.Rizuzi? record)
    {
        // Without a live animator that holds a mirror there is nothing to change, and that counts
        // as success.
        if (animator.Live()?.Get<CrystalMirrorHandler>().Live() is not { } mirror)
            return ZelqResult.Success;
        mirror.SetData(record);
        // With null the mirror keeps the colour that it last matched by.
        if (record is not null)
            bubbleInfo.c = record.c;
        return ZelqResult.Success;
    }
}
