/*
 * Builds the pop routines of special bubbles. Nearly all hand Hit an opening action, a delay and a
 * function that earns the score; Hit makes steps of them and gives these to Pop together with
 * returnPoint and a PopScore. The steps write the score into that object last, which is how it
 * leaves an iterator that can't return a value. CoAnimationBonusMove joins PopSteps and
 * WithClosing itself, as it has its own failure report and passes endsTweens: false.
 */
namespace Orbolo;

// Special bubbles that are hit. Each shows the hit, waits, scores, and gives itself back.
partial class BubbleHandler
{
    const float HitSeconds = 0.5f;

    /// <param name="hit">What shows at first.</param>
    /// <param name="seconds">Until the score; 0 for at once.</param>
    /// <param name="earn">Shows the score and answers with it.</param>
    IEnumerator Hit(string name, float offsetTime, Func<BubbleHandler, int, ZelqResult>? returnPoint, Action hit,
        float seconds, Func<int> earn)
    {
        // One object is shared by the steps, which fill it, and Pop, which is given it before any
        // score is known.
        var score = new PopScore();
        return Pop(name, offsetTime, Steps(), score, returnPoint);

        [NonTryCatchable]
        IEnumerator Steps()
        {
            // As Steps is an iterator, this runs only when the steps are reached, not when Hit is
            // called. The actions therefore see the bubble's position and record as they are at
            // that moment.
            hit();
            // With 0 there is no yield at all, so the hit and its score fall in the same step.
            if (seconds > 0)
                yield return Wait.Seconds(seconds);
            score.Value = earn();
        }
    }

    [NonTryCatchable]
    static void PlayIf(int soundIndex, string sound, float minimumInterval = 0)
    {
        // An index below 1 means silence, so a caller that pops many bubbles can let just some of
        // them sound.
        if (soundIndex >= 1)
            SoundWrapper.Play(sound, minimumInterval);
    }

    /// <summary>
    /// Used as earn by bubbles that are worth nothing: they still go through the wait and the
    /// return, with 0 as their score.
    /// </summary>
    [NonTryCatchable]
    static int NoScore() => 0;

    public IEnumerator CoAnimationCloud(float offsetTime, Cell point, int soundIndex, bool isScore,
        Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) =>
        Hit(nameof(CoAnimationCloud), offsetTime, returnPoint, () =>
        {
            Tween.Scale(animator, 0, 0.2f);
            // A copy plays in effectContainer and the bubble's own particle is left as it was,
            // ready for the next use. The copy isn't pooled, so it has to be destroyed once its
            // longest part has played.
            var puff = cloudDeathParticle.gameObject.Copy(effectContainer);
            // A smaller z lies nearer to the viewer, so the puff is drawn in front of the bubble.
            puff.transform.Position = transform.Position - new Vector3(0, 0, 5);
            puff.SetActive(true);
            Destroy(puff, cloudDeathParticle.LongestSeconds);
            PlayIf(soundIndex, "cloud", 0.04f);
        }, HitSeconds, () => ShowComboScore(isScore));

    public IEnumerator CoAnimationWood(float offsetTime, Cell point, int soundIndex, bool isScore,
        Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) =>
        Hit(nameof(CoAnimationWood), offsetTime, returnPoint, () =>
        {
            // The sprite goes off before the crash effect starts, so that the whole bubble isn't
            // seen behind its own pieces. The score follows in the same step, since the delay is
            // 0.
            spriteGo!.SetActive(false);
            AnimationWoodCrash(effectContainer);
            PlayIf(soundIndex, "wood", 0.04f);
        }, 0, () => ShowComboScore(isScore));

    /// <summary>
    /// The crash shows at once and the score half a second later. It comes from ShowRawComboScore,
    /// as it does for the capsule, spark ball and water balloon, while most others use
    /// ShowComboScore.
    /// </summary>
    public IEnumerator CoAnimationLuckyPouch(float offsetTime, Cell point, int soundIndex,
        bool isScore, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) =>
        Hit(nameof(CoAnimationLuckyPouch), offsetTime, returnPoint,
            () => AnimationLuckyPouchCrash(effectContainer), HitSeconds, () => ShowRawComboScore(isScore));

    public IEnumerator CoAnimationBalloon(float offsetTime, Cell point, int soundIndex,
        bool isScore, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) =>
        Hit(nameof(CoAnimationBalloon), offsetTime, returnPoint, () =>
        {
            spriteGo!.SetActive(false);
            AnimationBalloonCrash(effectContainer);
            PlayIf(soundIndex, "balloonpop_pop", 0.04f);
        }, 0, () => ShowComboScore(isScore));

    /// <summary>
    /// There is no isScore to pass on, so the default of ShowRawComboScore applies.
    /// </summary>
    public IEnumerator CoAnimationCapsule(float offsetTime, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) =>
        Hit(nameof(CoAnimationCapsule), offsetTime, returnPoint, () =>
        {
            HapticHelper.TryPlayHaptic(HapticType.Light);
            AnimationCapsuleCrash(effectContainer);
        }, 0, () => ShowRawComboScore());

    public IEnumerator CoAnimationBulb(float offsetTime, Cell point, int soundIndex, bool isScore,
        Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) =>
        Hit(nameof(CoAnimationBulb), offsetTime, returnPoint, () =>
        {
            spriteGo!.SetActive(false);
            // For a bulb, the record's c is handed on as its life, not as a colour.
            AnimationBulbCrash(effectContainer, bubbleInfo.c);
            PlayIf(soundIndex, "lightbulb", 0.04f);
        }, 0, () => ShowComboScore(isScore));

    public IEnumerator CoAnimationBonusMove(float offsetTime, Cell point, int soundIndex, bool isScore,
        Func<BubbleHandler, int, ZelqResult>? returnPoint)
    {
        var score = new PopScore();
        // The closing action gives the bubble back whether or not the steps succeeded, and does so
        // before it reports. A failed animation thus still returns the bubble, with whatever score
        // had been set by then.
        return WithClosing(PopSteps(offsetTime, Steps(), endsTweens: false), isSuccess =>
        {
            returnPoint?.Invoke(this, score.Value);
            if (!isSuccess)
                ReportFailure($"[Coroutine]BubbleHandler.CoAnimationBonusMove::ExceptionOccured/{GetBubbleInfoForAssertLog()}/{bonusMove}");
        });

        [NonTryCatchable]
        IEnumerator Steps()
        {
            // The bonusMove object shows the hit itself, so it must be set for this kind before
            // the routine runs.
            bonusMove!.OnHit();
            yield return Wait.Seconds(HitSeconds);
            score.Value = ShowComboScore(isScore);
        }
    }

    public IEnumerator CoAnimationChain(float offsetTime, Cell point, int soundIndex, bool isScore,
        Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) =>
        Hit(nameof(CoAnimationChain), offsetTime, returnPoint, () =>
        {
            spriteGo!.SetActive(false);
            Crash("ChainCracker", effectContainer);
        }, HitSeconds, () => ShowComboScore(isScore));

    /// <summary>
    /// Shows the crash and still waits HitSeconds, but returns the bubble with a score of 0.
    /// </summary>
    public IEnumerator CoAnimationLeaves(float offsetTime, int soundIndex, Transform effectContainer,
        Func<BubbleHandler, int, ZelqResult>? returnPoint) =>
        Hit(nameof(CoAnimationLeaves), offsetTime, returnPoint, () =>
        {
            spriteGo!.SetActive(false);
            Crash("LadybugBubbleCrash", effectContainer);
            PlayIf(soundIndex, "leaves");
        }, HitSeconds, NoScore);

    public IEnumerator CoAnimationSpiderWeb(float offsetTime, int soundIndex, Transform effectContainer,
        Func<BubbleHandler, int, ZelqResult>? returnPoint) =>
        Hit(nameof(CoAnimationSpiderWeb), offsetTime, returnPoint, () =>
        {
            spriteGo!.SetActive(false);
            var web = PoolWrapper.GetItem<CommonEffectHandler>("WebCrash", effectContainer);
            // The pool may fail to give a web. Then only this part is left out; the sound, the
            // second effect and the return of the bubble go ahead.
            if (!web.HasError())
            {
                web.Data.transform.Position = transform.Position - new Vector3(0, 0, 5);
                web.Data.transform.LocalScale = new(1.5f);
                web.Data.PlayAndAbandon(2);
            }
            PlayIf(soundIndex, "bubble_web");
            Crash("WebCrashEffect", effectContainer);
        }, HitSeconds, NoScore);

    /// <summary>
    /// The score comes after 0.3 seconds, sooner than the usual HitSeconds. The shake is skipped if
    /// the animator is gone, and the wait stays the same.
    /// </summary>
    public IEnumerator CoAnimationMysteryHat(float offsetTime, int soundIndex, Func<BubbleHandler, int, ZelqResult>? returnPoint) =>
        Hit(nameof(CoAnimationMysteryHat), offsetTime, returnPoint, () =>
        {
            spriteGo!.SetActive(false);
            animator.Live()?.Play("shake");
            PlayIf(soundIndex, "MysteryHat_hit");
        }, 0.3f, () => ShowComboScore());

    /// <summary>
    /// Nothing is shown here, so the opening action is empty and the routine only scores.
    /// </summary>
    public IEnumerator CoAnimationOrb(float offsetTime, int soundIndex, bool isScore, Func<BubbleHandler, int, ZelqResult>? returnPoint) =>
        Hit(nameof(CoAnimationOrb), offsetTime, returnPoint, static () => { }, 0, () => ShowComboScore(isScore));

    public IEnumerator CoAnimationFireball(float offsetTime, int soundIndex, bool isScore,
        Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) =>
        Hit(nameof(CoAnimationFireball), offsetTime, returnPoint, () =>
        {
            HapticHelper.TryPlayHaptic(HapticType.Light);
            AnimationFireball(effectContainer);
        }, HitSeconds, () => ShowComboScore(isScore));

    /// <summary>
    /// The effect comes in two stages: the hit animation at first, and the wheel's own effect after
    /// HitSeconds. The second stage sits in the earn function because that is the one part that
    /// runs after the wait. The sound plays whatever soundIndex is.
    /// </summary>
    public IEnumerator CoAnimationColorPinWheel(Cell point, float offsetTime, int soundIndex,
        bool isScore, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) =>
        Hit(nameof(CoAnimationColorPinWheel), offsetTime, returnPoint, () =>
        {
            animator.Live()?.Play("hit");
            SoundWrapper.Play("bubble_colorbomb");
        }, HitSeconds, () =>
        {
            AnimationColorPinWheel(effectContainer);
            return ShowComboScore(isScore);
        });

    /// <summary>Its score isn't shown.</summary>
    public IEnumerator CoAnimationMud(float offsetTime, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) =>
        Hit(nameof(CoAnimationMud), offsetTime, returnPoint, () =>
        {
            Crash("MudCrash", effectContainer, nearer: 5);
            SoundWrapper.Play("mud_jump");
        }, 0, () => matchScore);

    public IEnumerator CoAnimationSparkBall(float offsetTime, int soundIndex, bool isScore,
        Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) =>
        Hit(nameof(CoAnimationSparkBall), offsetTime, returnPoint, () =>
        {
            // Only colour spark balls hide their sprite, and only while Coordinate.PC is set.
            // Other kinds keep it for the half second until the score.
            if (Coordinate.PC != null && PuzzleCtrl.IsColorSparkBall(bubbleInfo.Kind))
                spriteGo!.SetActive(false);
            AnimationSparkball(effectContainer);
            HapticHelper.TryPlayHaptic(HapticType.Light);
        }, HitSeconds, () => ShowRawComboScore(isScore));

    /// <summary>
    /// This sound isn't tied to a sound index, so its minimum interval of 0.02 seconds is what
    /// holds it back when several burst together.
    /// </summary>
    public IEnumerator CoAnimationWaterBalloon(float offsetTime, Cell point, bool isScore,
        Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) =>
        Hit(nameof(CoAnimationWaterBalloon), offsetTime, returnPoint, () =>
        {
            SoundWrapper.Play("bubble_magic", minimumInterval: 0.02f);
            Crash("WaterBalloonPang", effectContainer);
        }, 0, () => ShowRawComboScore(isScore));
}
