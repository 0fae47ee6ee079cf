/*
 * Plays the pop of boosters and of covers, and works out the score that goes back to the caller.
 * Both public routines wrap their own steps in Pop, which waits for the offset, hides the shadow,
 * runs the steps and then calls returnPoint. Steps and closing share one PopScore, so a failure
 * before the score is set reports 0. A booster adds haptics, a shake, sound, an effect and the
 * combo, while a cover only waits and returns its bare score.
 */
namespace Orbolo;

// The pop of a booster, with its large effect, and the quiet one of a cover.
partial class BubbleHandler
{
    /// <summary>
    /// Boosters and covers both wait this long, so a change affects the timing of both.
    /// </summary>
    const float SpecialSeconds = 0.11f;

    /// <param name="point">Of no use here.</param>
    public IEnumerator CoAnimationSpecialMatch(float offsetTime, Cell point, bool isScore, Transform effectContainer,
        Func<BubbleHandler, int, ZelqResult>? returnPoint, Func<BoardShaker.ShakeType, bool>? shakeBoard)
    {
        var score = new PopScore();
        return Pop(nameof(CoAnimationSpecialMatch), offsetTime, Steps(), score, returnPoint);

        [NonTryCatchable]
        IEnumerator Steps()
        {
            // Read when the steps start, after the offset, and not when the routine is created.
            var type = bubbleInfo.Kind;
            HapticHelper.TryPlayHaptic(HapticType.Heavy);
            if (IsShakeBoardHeavyType(bubbleInfo.t))
                shakeBoard?.Invoke(BoardShaker.ShakeType.Heavy);

            // Decided before the waits, since moveShooter may have changed when the score is
            // given. Fire and Beam qualify anywhere; Lightning, Rainbow and MiniLightning only as
            // the ball being shot.
            var scoresLikeItem = ScoresLikeItem(type);
            ShowSpecialEffect(type, effectContainer);
            if (type is BubbleType.Lightning or BubbleType.MiniLightning)
                yield return Wait.Seconds(0.15f);
            // Swelling runs alongside the wait below and takes equally long. A magic bomb skips it
            // but still waits.
            if (type != BubbleType.MagicBomb)
                Swell(SpecialSeconds, withSecond: false);
            yield return Wait.Seconds(SpecialSeconds);

            score.Value = scoresLikeItem
                ? ShowComboScore(isScore, BubbleConstants.UseItemScoreFactor, BubbleScoreUseType.USEITEM)
                : ShowComboScore(isScore);
        }
    }

    /// <summary>Item balls score more than the same bubbles on the board.</summary>
    [NonTryCatchable]
    bool ScoresLikeItem(BubbleType type) => type is BubbleType.Fire or BubbleType.Beam
        || type is BubbleType.Lightning or BubbleType.Rainbow or BubbleType.MiniLightning && Coordinate.PC.moveShooter == this;

    /// <summary>Beams have shown theirs on their way.</summary>
    [NonTryCatchable]
    void ShowSpecialEffect(BubbleType type, Transform effectContainer)
    {
        var (sound, effectName) = type switch
        {
            BubbleType.Lightning => ("bubble_lightning", "LightningFull"),
            BubbleType.MiniLightning => ("BubbleRecycler/minilightning_burst", "MiniLightningBurst"),
            BubbleType.Fire => ("bubble_fire", "BurningBig"),
            BubbleType.MiniBomb => ("bubble_fire", "MinibombPang"),
            BubbleType.MagicBomb => ("bubble_fire", "MagicPang"),
            BubbleType.Rainbow => ("bubble_discoball", "CrashConnectedColor"),
            BubbleType.Lava => ("candle_destroy", "LavaCrash"),
            BubbleType.Butterfly => ("butterfly_explosion", "BurningMini"),
            BubbleType.ArrowLeftRight or BubbleType.ArrowLeftUp or BubbleType.ArrowRightUp => ("bubble_lightningarrow", null),
            _ => (null, null),
        };
        // The interval keeps several lava bubbles that burst together from piling up the same
        // sound.
        if (sound is not null)
            SoundWrapper.Play(sound, minimumInterval: type == BubbleType.Lava ? 0.04f : 0);
        // Must come before the return below, because arrows have no effect name and would never
        // get here.
        if (PuzzleCtrl.IsArrowType(type))
            ShowArrow();
        if (effectName is null || Crash(effectName, effectContainer).Live() is not { } effect)
            return;

        // Lightning is centred on the bubble's row, while the mini one stays in place and only
        // loses its depth: from (3, 5, -1) they go to (0, 5, 0) and (3, 5, 0).
        if (type == BubbleType.Lightning)
            effect.transform.Position = new(0, transform.Position.Y, 0);
        else if (type == BubbleType.MiniLightning)
            effect.transform.Position = effect.transform.Position with { Z = 0 };
    }

    /// <summary>
    /// If the pool has no arrow to give, the pop goes on and scores without it.
    /// </summary>
    [NonTryCatchable]
    void ShowArrow()
    {
        var arrow = PoolWrapper.GetItem<CommonEffectHandler>("LightningArrow", transform.Parent);
        if (arrow.HasError())
            return;
        arrow.Data.transform.Position = transform.Position with { Z = -20 };
        arrow.Data.transform.LocalScale = new(Coordinate.sizeX * 1.2f);
        arrow.Data.transform.LocalAngle = GetArrowDirection();
        arrow.Data.PlayAndAbandon(2);
    }

    /// <summary>
    /// This is a list of exceptions, so a newly added type shakes the board unless it is named
    /// here.
    /// </summary>
    public bool IsShakeBoardHeavyType(int bubbleType) =>
        (BubbleType)bubbleType is not (BubbleType.Rainbow or BubbleType.MiniBomb or BubbleType.Lava or BubbleType.Butterfly);

    public IEnumerator CoAnimationCoverMatch(float offsetTime, bool isScore, Func<BubbleHandler, int, ZelqResult>? returnPoint)
    {
        var score = new PopScore();
        return Pop(nameof(CoAnimationCoverMatch), offsetTime, Steps(), score, returnPoint);

        [NonTryCatchable]
        IEnumerator Steps()
        {
            yield return Wait.Seconds(SpecialSeconds);
            // No combo is applied and no number floats up: a matchScore of 10 returns 10 whatever
            // the combo, and a negative one returns 0.
            score.Value = isScore ? Math.Max(matchScore, 0) : 0;
        }
    }
}
