/*
 * Pops a matched bubble and returns it with its score. CoAnimationMatch first settles whether a
 * bubble of two colours survives, then wraps MatchSteps so that ReturnPoint is called at the end.
 * MatchSteps plays sound and effect, waits, redraws a survivor in its remaining colour and sets
 * the score. For most kinds the effect comes from Burst, which chooses by the type of the hit
 * first and by the bubble's kind and state after that.
 */
namespace Orbolo;

// The pop of a bubble in a match.
partial class BubbleHandler
{
    const float MatchSeconds = 0.09f;
    const float PoppedScale = 0.75f;

    public IEnumerator CoAnimationMatch(AnimationMatchParams matchParams)
    {
        // CoAnimationMatch isn't an iterator, so the colour is taken from the record as soon as it
        // is called, before OffsetTime has passed.
        var score = new PopScore();
        // A rainbow also takes the only colour of a bubble. That one goes: drawn anew it would flash up once more.
        var isDuoMatch = bubbleInfo.c >= 10 && IsDuoMatch(matchParams.HitType, matchParams.MatchColor);
        return WithClosing(PopSteps(matchParams.OffsetTime, MatchSteps(matchParams, isDuoMatch, score)), isSuccess =>
        {
            // Called after a failure too, so that the bubble isn't lost to its owner; the check
            // that reports comes second.
            matchParams.ReturnPoint?.Invoke(this, score.Value, matchParams.IsHitBeam);
            CheckSuccess(isSuccess, nameof(CoAnimationMatch));
        });
    }

    [NonTryCatchable]
    IEnumerator MatchSteps(AnimationMatchParams matchParams, bool isDuoMatch, PopScore score)
    {
        PlayMatchSound(matchParams.HitType, matchParams.SoundIndex);
        // Brings the bubble in front of its neighbours while it bursts. A survivor is put back by
        // the same 5 below.
        transform.Position -= new Vector3(0, 0, 5);
        seasonIcon.Live()?.GetAnimation();

        switch (bubbleInfo.Kind)
        {
            case BubbleType.Mirror:
                SoundWrapper.Play("mirror_crash");
                Crash("CrystalMirrorCrash", matchParams.EffectContainer);
                break;
            case BubbleType.Plus or BubbleType.Minus:
                ShowPlusMinusEffect(matchParams.EffectContainer);
                break;
            case BubbleType.RubberDuck:
                AnimationRubberDuckCrash();
                break;
            // Paint has no effect of its own here and must not fall through to the ordinary burst.
            case BubbleType.Paint:
                break;
            default:
                Burst(matchParams);
                break;
        }
        yield return Wait.Seconds(bubbleInfo.Kind == BubbleType.RubberDuck ? 0 : MatchSeconds);

        if (isDuoMatch)
        {
            // Its other colour stays on the board.
            SetData(bubbleInfo, BubbleState.Stay, isSuper: false, isShooter: false);
            transform.Position += new Vector3(0, 0, 5);
        }
        score.Value = ShowComboScore(matchParams.IsScore);
    }

    [NonTryCatchable]
    void Burst(in AnimationMatchParams matchParams)
    {
        var hitType = matchParams.HitType;
        var effectContainer = matchParams.EffectContainer;
        // Lava neither thins the skin nor shakes the board. A butterfly or a colour splash leaves
        // the skin alone too, but doesn't block the effects further down.
        if (hitType != BubbleType.Lava)
        {
            if (hitType != BubbleType.Butterfly && !matchParams.IsColorSplash)
                Swell(MatchSeconds, withSecond: true);
            if (hitType == BubbleType.Rainbow)
                matchParams.ShakeBoard?.Invoke(BoardShaker.ShakeType.Light);
        }

        // The first match wins, so the order matters: an effect named for the hit type comes
        // before the bubble's own look, and burning comes before ice. An ice bubble in FireMatch,
        // hit by a type without a named effect, shows the small fire and not the ice crash.
        if (BubbleEffectHandler.GetEffectTemplateName(hitType) is { } effectName)
        {
            Crash(effectName, effectContainer);
            if (hitType == BubbleType.Lava)
                ShowLavaHit(effectContainer);
        }
        else if (bubbleInfo.Kind == BubbleType.Jar)
            AnimationJarCrash();
        else if (state is BubbleState.FireMatch or BubbleState.MagicMatch
            || ForceDestroy && !PuzzleCtrl.IsDestroyType(bubbleInfo.Kind))
            ShowBurningSmallEffect(effectContainer);
        else if (bubbleInfo.Kind == BubbleType.Ice)
            AnimationIceCrash(effectContainer);
        else
            ShowMatchAnimation(hitType, matchParams.MatchColor, matchParams.Intensity, effectContainer);
    }

    /// <summary>The skin grows thin before it bursts.</summary>
    [NonTryCatchable]
    void Swell(float seconds, bool withSecond)
    {
        Swell(sprite, seconds);
        Swell(bubbleIn, seconds);
        if (withSecond)
            Swell(sprite2, seconds);
    }

    [NonTryCatchable]
    static void Swell(SpriteView face, float seconds)
    {
        // InCubic starts slowly, so most of the fading comes at the end: halfway through, only an
        // eighth of the way is done, and a face that began at alpha 1 is still at about 0.92.
        const float Thin = 0.35f;
        Tween.Scale(face, PoppedScale, seconds);
        Tween.Alpha(face, Thin, seconds).Ease(Ease.InCubic);
    }

    [NonTryCatchable]
    void ShowLavaHit(Transform effectContainer)
    {
        var hit = PoolWrapper.GetItem<CommonEffectHandler>("LavaBulletHit", effectContainer);
        // Without a pooled effect only this extra is lost; the lava's main crash has already been
        // started by Burst.
        if (hit.HasError())
            return;
        hit.Data.transform.Position = transform.Position - new Vector3(0, 0, 20);
        hit.Data.transform.LocalScale = Vector3.One;
        hit.Data.PlayAndAbandon(2);
    }

    /// <summary>A bubble of two colours loses the one that matched, and stays.</summary>
    public bool IsDuoMatch(BubbleType hitType, int matchColor)
    {
        // The limit of 10 isn't checked for a rainbow: with c = 3 a Normal hit returns false, but
        // a Rainbow goes on and changes the record. CoAnimationMatch therefore tests c itself
        // before it calls.
        var color = bubbleInfo.c;
        if (hitType != BubbleType.Rainbow && (color < 10 || !PuzzleCtrl.IsColorType((int)hitType, ignoreMirror: false)))
            return false;
        // This is more than a question: the record changes here, so calling it twice for one hit
        // would swap the colour again.
        bubbleInfo.c = DuoColor.Other(color, matchColor);
        return true;
    }

    /// <param name="soundIndex">Below 1 for a silent pop.</param>
    ZelqResult PlayMatchSound(BubbleType hitType, int soundIndex)
    {
        if (soundIndex >= 1)
        {
            if (hitType == BubbleType.Lava)
                SoundWrapper.Play("candle_hit");
            else
                SoundWrapper.Play("bubble_pop1", minimumInterval: 0.04f);
        }
        // Stands apart from the sound index, so a silent pop can still be felt.
        if (hitType is BubbleType.Normal or BubbleType.Rainbow || PuzzleCtrl.IsDelayedBoosterType(hitType))
            HapticHelper.TryPlayHaptic(HapticType.Light);
        return ZelqResult.Success;
    }

    /// <param name="intensity">1 for the usual burst, others for the large one.</param>
    ZelqResult ShowMatchAnimation(BubbleType hitType, int matchColor, int intensity, Transform effectContainer)
    {
        var burst = CrashEffectManager.Instance.GetEffectHandler<MatchAnimationHandler>(intensity == 1
            ? "MatchAnimation"
            : "MatchAnimationMega", effectContainer);
        var showsOwnColor = hitType is BubbleType.Lightning or BubbleType.Beam or BubbleType.MagicBomb or BubbleType.LuckyPouch
            or BubbleType.ArrowLeftRight or BubbleType.ArrowLeftUp or BubbleType.ArrowRightUp or BubbleType.MiniLightning;
        // A kind without colour gets 0. Hits such as Beam or Lightning bring no matching colour,
        // so the bubble's first colour is used; otherwise the burst takes the colour that was
        // matched.
        var color = !PuzzleCtrl.IsColorType(bubbleInfo.t, ignoreMirror: false) ? 0
            : showsOwnColor ? DuoColor.First(bubbleInfo.c)
            : matchColor;
        burst!.StartAnimation(color);
        return burst.Play(transform.Position);
    }

    ZelqResult ShowPlusMinusEffect(Transform effectContainer)
    {
        var sign = PoolWrapper.GetItem<PlusMinusHandler>("PlusMinus", effectContainer);
        // The pool's error is returned as it is, before any sound. MatchSteps ignores it, so the
        // pop goes on without the sign.
        if (sign.HasError())
            return sign;
        SoundWrapper.Play("plusminusbubble");
        // Half a unit above the bubble and far in front, so that bursts nearby don't cover the
        // sign.
        sign.Data.transform.Position = transform.Position + new Vector3(0, 0.5f, -50);
        return sign.Data.SetData(bubbleInfo.Kind);
    }

    ZelqResult ShowBurningSmallEffect(Transform effectContainer)
    {
        Crash("BurningSmall", effectContainer);
        return ZelqResult.Success;
    }
}
